#pragma once

#include "world/functionalObject/wishes/WishTemplate.h"

// A small goal with a reward, which lapses unless it comes true in time. The inventory keeps which it is,
// since when, and how far it has come.
class Wish : public Object, public WishConstants
{
public:
	// The one that was stored, else a new one.
	explicit Wish(Kind eKind);

	// Index -1: any of its kind.
	void CreateWish(bool bSave, int iIndex = -1);
	void Update(double fSeconds);
	void UpdateProgress(int iTrigger, int iAmount);
	// Only one that has come true pays, and only once.
	void AwardWish();

	Kind GetType() const { return m_Type; }
	bool IsComplete() const { return m_State == STATE_COMPLETED; }
	bool IsIdle() const { return m_State == STATE_IDLE; }
	int GetTimeRemaining() const { return int(m_TimeRemaining); }

	// For its card.
	std::string GetTypeText() const;
	std::string GetTitleText() const;
	std::string GetDetailText() const;
	std::string GetProgressText() const;
	std::string GetTimeRemainingText() const;
	std::string GetSpriteSheetName() const;
	std::string GetSpriteName() const;

private:
	enum State
	{
		STATE_IN_PROGRESS,
		STATE_COLLECTING,
		STATE_COMPLETED,
		STATE_IDLE,
	};

	void Restore(int iIndex);
	void Store(int32_t iHourlyItem, int32_t iValue) const;
	void SetProgress(int64_t iProgress);
	void VisitWell();
	void PayTokens(double fSeconds);
	void GrantService() const;

	Kind m_Type;
	WishTemplate m_Template{};
	State m_State = STATE_IDLE;
	double m_TimeRemaining = 0, m_GiftTimer = 0;
	int m_TriggerProgress = 0, m_PreviousHouseValue = 0, m_RewardLeft = 0;
};
