#pragma once

#include "engine/sprite/Sprite.h"
#include "world/functionalObject/upgrade/UpgradeSettings.h"

class FunctionalObject;
class FunctionalObjectUpgradeBox;
class ProgressBar;
class UpgradeSign;
struct FunctionalObjectStats;
struct Purchase;

// How a working object becomes a better model: a sign offers it, a crate hides the object while the work goes
// on, and the player completes it, or skips the wait for jewels.
class ObjectUpgrade : public Object
{
public:
	static constexpr int kiTopLevel = 2;

	ObjectUpgrade(FunctionalObject& object, const UpgradeSettings& settings);

	void Update(double fSeconds);
	void Progress(double fSeconds);
	bool IsUnderWay() const { return m_eStep == Step::Working || m_eStep == Step::Done; }
	bool IsOfferedOrUnderWay() const { return m_eStep != Step::None; }
	const ProgressBar* GetCountdown() const { return m_pCountdown; }
	UpgradeSign* GetSign() const { return m_pSign.get(); }

	// At points of the room.
	bool ClickUpgradeButton(double x, double y);
	bool ClickSkipUpgradeButton(double x, double y);
	bool HitsCrate(double x, double y) const;

	void Buy();
	// With the whole period still to go.
	void Begin();

	// Level and countdown as older saves have them.
	uint32_t GetWord() const;
	void SetWord(uint32_t uiWord);

protected:
	~ObjectUpgrade() override;

private:
	enum class Step
	{
		None,
		Offered,
		Working,
		Done, // waits to be completed
	};

	const UpgradeSettings::Model& NextModel() const;
	FunctionalObjectStats NextStats() const;
	int GetUpgradeSkipPrice() const;
	void ShowSign(const std::array<std::string, 3>& asLines);
	void HangSign();
	void RemoveButtons();

	void Offer();
	Purchase NextUpgrade();
	bool ConfirmUpgrade();
	void UpdateWork(double fSeconds);
	Purchase Skip();
	void ConfirmSkipCallback();
	bool SkipUpgradePeriod();
	void FinishWork();
	void ShowUpgradeCompleteDialog();
	void UpgradeCompleteGotoRoom();
	void completeClicked();
	void CompleteUpgrade();

	FunctionalObject& m_Object;
	UpgradeSettings m_Settings;
	Step m_eStep = Step::None;
	Ref<ProgressBar> m_pCountdown; // never shown: the sign tells its time
	Ref<FunctionalObjectUpgradeBox> m_UpgradeBox;
	Ref<UpgradeSign> m_pSign;
	Ref<Sprite> m_pCompleteUpgradeButton;
	int m_iSecondsShown = -1;
	bool m_bToAnnounce = false;
};
