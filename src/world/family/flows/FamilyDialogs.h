#pragma once

class DialogBase;

// The one place on the screen for the dialogs about people. While one is open the game is held by it and the
// room takes no touches.
class FamilyDialogs : public Object
{
public:
	~FamilyDialogs() override;

	// Whether a chain of dialogs may begin: only while the player is free.
	static bool MayBegin(const char* sWhat);
	// By one of GameMain's dialog ids.
	static void HoldPlay(int32_t iDialog);

	// In place of the one that is open.
	void Show(int32_t iDialog, Ref<DialogBase> pDialog);
	// Something else follows.
	void Close();
	// Nothing follows: the HUD's buttons come back too.
	void Finish();
	// Only off the screen.
	void Drop();
	bool IsOpen() const { return m_pDialog != nullptr; }
	void Tick(double fSeconds);

private:
	Ref<DialogBase> m_pDialog;
	int32_t m_iDialog = 0;
	bool m_bCovered = false;
};
