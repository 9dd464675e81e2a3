#pragma once

#include "world/functionalObject/stock/StockSlots.h"
#include "world/functionalObject/upgrade/UpgradeSettings.h"
#include "world/object/GameObject.h"

class ObjectUpgrade;
class UpgradeSign;
class ProgressBar;
class SkeletalSprite;
class StockBrowser;
struct StockBrowserOptions;

// A working object: an appliance that is stocked, a producer with a job, a thing that rests between two uses.
// The house has one of each kind (docs/working-objects.md says how to add one). It works on whether or not
// its room is shown, and saves no time that is left: only what it holds, and since when.
//
// The object itself stays at the origin of its room, so all that it shows is placed in the room's space.
class FunctionalObject : public GameObject, public StockSlots
{
public:
	// Saved. A kind may have further states of its own.
	static constexpr int kiStateIdle = 0, kiStateUpgrading = 1, kiStateActive = 2, kiStateStocked = 3;

	FunctionalObject(int x, int y, std::string sID = "", int iType = -1);

	// Quests know the object by it.
	const std::string& GetID() const { return m_ID; }
	int GetType() const { return m_iType; }
	// Its room is the one on the screen.
	bool IsOnScreen() const { return m_bVisible; }

	void EnterBeforeFade() override;
	void ExitAfterFade() override;
	void Update(double fSeconds) override;

	// ---- Its look

	// Once the house is built, before the saved record is applied.
	virtual void SetupAnimation() {}
	// The pictures are taken again from the room's sheet, which comes and goes with the room.
	virtual void RefreshSprites();
	virtual void onSpriteSheetLoaded() { RefreshSprites(); }
	// For the kinds that begin broken: their quest is done.
	virtual void SetFixed() {}
	// Out of its box, in a room that is open, and repaired.
	virtual bool IsInOrder() const;

	// Where what it shows touches the floor.
	double GetFootY() const;

	// ---- Taps, at points of the room. The room asks in this order; each is true when it took the tap.

	virtual bool ClickUpgradeButton(double x, double y);
	virtual bool ClickSkipUpgradeButton(double x, double y);
	virtual bool ClickSkipButton(double x, double y);
	bool IsInside(double x, double y) override;
	// Shows the browser that the kind has made.
	void MouseClick(const Vec2F& vTap) override;

	// What every kind asks first.
	virtual bool CanOpen() const;
	// The same for a kind that is upgraded: from its crate it only says so, whatever it holds.
	bool AnswersTap() const;

	// ---- Choosing and stocking a row of its table

	bool MenuActive() const;
	void CloseBrowser();
	// Tests the purse and the energy, asks before it spends jewels, and then pays.
	virtual void Stock(int iRow);
	// The row is counted from 1. The player is told what is missing.
	bool CanStock(int iRowFromOne) const;
	// In jewels where the row has such a price, else in coins.
	int GetCostToStock(int iRow, int iCount = 1) const;
	int GetStockIndex() const { return m_iStockIndex; }
	// -1 for a name that no row has.
	int GetStockIndexFromID(const std::string& sName) const;
	std::string GetStockItemIconFromIndex(int iRow) const;
	// Such a row is left out of the browser.
	virtual bool IsQuestLocked(const ConsumableSettings& row) const { return false; }

	bool IsStockingReminderNecessary() const;
	void ResetInactiveTimer();

	// ---- The job of a producer

	virtual void Cook(int iRow) {}
	virtual bool IsCookedOrCooking(int iRow = -1) const { return false; }
	virtual void StartTimer();
	ProgressBar* GetProgressBar() const { return m_pProgressBar; }
	// The answer to the ghost's offer to end the wait for a few jewels.
	virtual void SkipCallback(int iAnswer);

	// ---- Upgrades

	// From 0 to 2.
	int GetUpgradeLevel() const { return m_iUpgradeState; }
	// It has that level now, and the look that goes with it.
	void Upgrade(int iLevel);
	// Begins the next upgrade; unpaid, it takes up a saved one.
	virtual void UpgradeObject(bool bPay = true);
	// From its start until the player completes it.
	bool IsUpgrading() const;
	// When it will offer the next one; empty unless its work is in the way.
	std::string GetUpgradeDelay() const;
	// The offer of the next model, or of the end of the wait; none when there is neither.
	UpgradeSign* GetUpgradeSign() const;

	// ---- The saved record

	// Stamps the change and has it saved. The rent is banked first, for it may change with the object.
	virtual void SetDirty();
	// True once for any number of changes.
	bool Dirty() { return std::exchange(m_bDirty, false); }
	int GetUpgradeState() const { return m_iUpgradeState; }
	int GetState() const { return m_iState; }
	double GetTimeStamp() const { return m_uiTimeStamp; }

	// A record is applied in this order, with SetItemIndex after the first.
	virtual void SetUpgradeState(int iLevel);
	virtual void SetTimeStamp(double fSeconds) { m_uiTimeStamp = fSeconds; }
	virtual void SetState(int iState) { m_iState = iState; }
	virtual void Restore();

	// The word in which older saves keep the upgrade.
	virtual uint32_t GetFlags() const;
	virtual void SetFlags(uint32_t uiWord);
	// Those words tell the time that is left. After them the object takes the state and the stamp that say
	// the same in a record.
	virtual void AdoptLegacyState();

	// ---- Catching up with an absence

	// From its stamp to that time. What a long absence has beyond its limit is lost to the object for good.
	void ProgressTo(double fServerTime, double fSecondsLost = 0);
	// A step from that time on. What of it lies before the object's own stamp does not count.
	void ProgressStep(int iSeconds);
	virtual void ProgressTime(int iSeconds);

	bool m_bStocking = false; // a producer is at work
	bool m_bInStock = false;  // what it has made waits to be collected
	bool m_bHasExclamationIcon = false;
	Ref<Sprite> m_pExclamationIcon; // calls for stock; placed by its middle

protected:
	~FunctionalObject() override;

	// One of these two is what the player sees and taps. It replaces what was shown; the offset is that of
	// its upper left corner from the object's place.
	void ShowPicture(const std::string& sSheet, const std::string& sImage, const Vec2F& vOffset = {});
	struct Figure
	{
		std::string sSkeleton{}, sSheet{}, sSubPath{};
		Vec2F vOffset{};
		std::map<std::string, std::string>
			boneImages{}; // for bones that don't show the picture of their own name
	};
	void ShowFigure(const Figure& figure);
	// Whether a point of the room lies on something that the object shows.
	bool Hits(display::Node* pShown, double x, double y) const;

	void OfferUpgrades(const UpgradeSettings& settings);
	// No upgrade is offered meanwhile. A supply that lasts for ever doesn't keep one away.
	virtual bool IsInUse() const
	{
		return (HasConsumables() && !IsForeverMode()) || m_bStocking || m_bInStock;
	}
	// Seconds; 0 when it doesn't end by itself.
	virtual double GetTimeInUse() const { return GetConsumableTimeRemaining(); }

	// For MouseClick to show; each opening gets a new one.
	void CreateConsumablesBrowser(StockBrowserOptions options);
	// For coins at once, for jewels once the player has agreed. The service is told what the jewels went for.
	void Buy(int iRow, const std::string& sReason);
	// Hands over the row that is being bought, just before it is paid. False when there is no room for it.
	virtual bool completeStock();
	virtual void PlayStockSound() const;
	// The ghost says why not.
	static void Refuse(const std::string& sWhy);
	// Always the same reward, flying from the object.
	void AddXP() const;
	// Of the middle of what it shows.
	Vec2F GetScreenPosition() const;
	// Nothing is logged of a neighbour's house.
	static void Log(const std::string& sText, int iLogType);
	// For SkipCallback: a wait that is over already costs nothing.
	void SkipWait(int iAnswer, int iJewels);

	Ref<Sprite> m_pLook;				// holds the picture or the figure
	Ref<Sprite> m_pPicture;				// none with a figure
	Ref<SkeletalSprite> m_pFlashSprite; // none with a picture; the kind moves it on
	Ref<StockBrowser> m_pConsumablesBrowser;
	Ref<ObjectUpgrade> m_pUpgrade; // none for a kind that offers none
	Ref<ProgressBar> m_pProgressBar;
	std::string m_title; // of the browser
	std::string m_SkipString = "Skipped something in functional object";
	double m_uiTimeStamp = 0;
	int m_iState = kiStateIdle, m_iUpgradeState = 0, m_iStockIndex = 0;
	bool m_bTimerEnabled = false, m_bVisible = false, m_bDirty = false;

private:
	friend class ObjectUpgrade;

	void DressLook();
	bool EndWait();
	void UpdateJob(double fSeconds);
	void RanOut(const std::string& sLogEnding);
	int InactiveTimeItem() const;

	Figure m_Shown; // of a picture only the sheet, and its name as the path
	std::string m_ID;
	int m_iType;
	int m_InactiveTimer = 0;  // seconds
	double m_fStampAhead = 0; // of the time that the catch-up has reached
};
