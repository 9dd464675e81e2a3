#pragma once

#include "engine/widgets/TextObject.h"

struct Appearance;
class GiveWay;

// The name above a head: it shows for a moment and fades. The text box exists only while the body is active.
class NameLabel
{
public:
	void Attach(Sprite* pBody, const Appearance& looks);
	void Detach();

	void SetText(const std::string& sText);
	void Show();
	void Hide() { SetOpacity(m_fLabelTimer = 0); }
	// While the person is selected the name stays.
	void SetHeld(bool bHeld);
	bool IsHeld() const { return m_bHeld; }
	void Update(double fSeconds);
	// A baby lies wherever its cot stands, and its name goes with its face.
	void KeepAbove(display::Node& face);
	void KeepClearOf(GiveWay& nearer);

	bool m_bDisabled = false;

private:
	void SetOpacity(double fAlpha);

	Ref<TextObject> m_pBox;
	std::string m_sText;
	double m_fLabelTimer = 0;
	bool m_bHeld = false;
};
