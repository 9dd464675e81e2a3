#pragma once

#include "world/functionalObject/FunctionalObject.h"
#include "world/functionalObject/producers/ProducerSettings.h"

class JobPanel;
class ParticleEmitter;
class SoundChannel;
struct GoodsKind;
struct Purchase;

// Makes one row of its table at a time. The player chooses it, waits or skips the wait, and collects:
//
//     idle --Cook--> working (m_bStocking) --time or jewels--> ready (m_bInStock) --ReturnToIdle--> idle
//
// A kind says how the row is chosen and where the product goes; the rest is in its settings, and in
// GoodsKinds.h its name and its table.
class Producer : public FunctionalObject
{
public:
	void EnterBeforeFade() override;
	void Enter() override;
	void Exit() override;
	void ExitAfterFade() override;
	void Update(double fSeconds) override;
	void SetupAnimation() override { ShowState(); }
	void RefreshSprites() override;
	bool IsInOrder() const override;
	bool ClickSkipButton(double x, double y) override;
	bool IsInside(double x, double y) override;

	// ---- The job

	bool IsIdle() const { return !m_bStocking && !m_bInStock && !IsUpgrading(); }
	// Only an idle one begins.
	void Cook(int iRow) override;
	// Without a row: whether it is at work. With one: whether that is the row that it had last.
	bool IsCookedOrCooking(int iRow = -1) const override;
	double GetCookTimeRemaining() const;
	// Seconds; 0 for a row that the table doesn't have.
	virtual double GetTimeToCookItem(int iRow) const;
	bool HasConsumables(int iSlot = kiAnySlot) const override;
	bool HasConsumable(int iRow, int iSlot = kiAnySlot) const override;
	void Stock(int) override {}

	// ---- The saved record

	int GetItemIndex() const override { return m_iStockIndex + m_Settings.record.iCodeOfFirstRow; }
	void SetItemIndex(int iCode, Table = {}) override;
	void Restore() override;
	void ProgressTime(int iSeconds) override;

protected:
	Producer(int x, int y, int iType, ProducerSettings settings);
	~Producer() override;

	// ---- What a kind says

	// The button of a finished product. As it stands it opens the menu with one choice, to store it.
	virtual void RunStoreMenu();
	virtual void StoreFood();
	virtual std::string GetProductPicture(const ConsumableSettings& row) const;
	// The job has begun or ended, or the product has gone.
	virtual void ShowState();
	virtual bool IsWorkingState(int iState) const { return iState == m_Settings.record.iWorkingState; }
	// The time is up. True when the job goes on with another phase.
	virtual bool BeginNextPhase() { return false; }
	virtual std::string GetSkipQuestion() const { return m_Settings.skip.sQuestion; }
	double GetTimeInUse() const override { return GetCookTimeRemaining(); }

	// ---- What it has for that

	const ConsumableSettings& GetProduct() const { return *GetRow(m_iStockIndex); }
	// Sets the bar going with the whole length of the job.
	void StartTimer() override;
	// Nothing runs and nothing waits. The state is the caller's to set.
	void DropJob();
	// The product has been handed over: idle again, and saved together with it.
	void ReturnToIdle(const ProducerSettings::LogLine& line);
	// A picture of its sheet, which moves about its foot.
	void StandPicture(const std::string& sImage);
	// For a panel that shows on a tap.
	void TogglePanel();
	void PlayCraftingSound(int iTimes);
	std::string Worded(std::string sText) const;
	static std::string PickSmoke();

	const GoodsKind& m_Goods;
	const ProducerSettings m_Settings;

private:
	void Finish();
	void Log(const ProducerSettings::LogLine& line) const;
	int NotificationID() const;
	void ScheduleNotification() const;

	void SkipCookingClick();
	Purchase SkipFor(int iJewels);
	void ConfirmSkipCooking(int iJewels);
	bool SkipJob();

	void PlaceBar(const Vec2F& vOnPanel);
	void UpdatePanel(double fSeconds);
	void SetSmoking(bool bSmoking);
	void StopCraftingSound();

	Ref<JobPanel> m_pPanel; // only while its room is shown
	Ref<SpriteAnimator> m_Animator;
	Ref<Sprite> m_pSky; // for the smoke, behind all else
	Ref<ParticleEmitter> m_smokeEmitter;
	Ref<SoundChannel> m_pCookingSound;
	double m_textTimer = 0; // until a panel that a tap has brought goes again
};
