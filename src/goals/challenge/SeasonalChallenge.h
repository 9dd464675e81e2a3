#pragma once

#include "platform/base/Object.h"
#include "platform/base/Value.h"

class HudSeasonalChallengeButton;

// One garden contest, for this player. Its weeks follow each other from their first contact with it; a week's
// harvests earn a stamp and a gift, and enough stamps the grand prize. All that lasts lies in the inventory.
// Weeks are numbered from 1; a task is a week's place from 0.
class SeasonalChallenge : public Object
{
public:
	static constexpr int kiMostWeeks = 11; // as many as the page holds
	static constexpr int kiStampsForGrandPrize = 8;

	// The definition comes from outside.
	static bool MakesSense(const Value& definition);
	// The player joins if the time for that has come and not passed.
	explicit SeasonalChallenge(Value definition);
	~SeasonalChallenge() override;

	bool ShowIntro();
	void Tick(double fSeconds);
	void ReportXP(int iXP);

	bool ActiveInRoom(const std::string& sRoom) const;
	void DisplayIcon(bool bShow);
	bool TouchIcon(double x, double y);

	// ---- How it stands

	const Value& GetChallengeObject() const { return m_ChallengeObject; }
	int GetNumTasks() const;
	int GetActiveTaskNumber() const;
	int GetXPToGain(int iTask) const;
	// Never above the target.
	int GetXPGained(int iTask) const;
	bool IsTaskComplete(int iTask) const { return GetXPGained(iTask) >= GetXPToGain(iTask); }
	bool IsTaskAwarded(int iTask) const;
	bool CurrentTaskComplete() const { return IsTaskComplete(ActiveTask()); }
	bool CurrentTaskAwarded() const { return IsTaskAwarded(ActiveTask()); }
	int GetActiveTaskXPGained() const { return GetXPGained(ActiveTask()); }
	int GetActiveTaskXPTarget() const { return GetXPToGain(ActiveTask()); }
	std::string GetActiveTaskTimeLeft() const;
	const Value& GetRewardItems() const;
	int CountStamps() const;
	// The last week is over, or its gift given.
	bool IsDecided() const;
	bool CompletedChallenge() const { return IsDecided() && CountStamps() >= kiStampsForGrandPrize; }
	bool FailedChallenge() const { return IsDecided() && !CompletedChallenge(); }

	// ---- For its screens

	void AwardGifts();
	void AwardGrandPrize();
	void EndChallenge();
	static void Log(const std::string& sWhat);

private:
	int ActiveTask() const { return GetActiveTaskNumber() - 1; }
	int32_t Saved(int32_t iItem) const;
	void Save(int32_t iItem, int32_t iValue);
	bool IsRunning() const;
	int64_t SecondsIntoWeek() const;
	void SetupFirstTask();
	void ProgressTime();
	void StartDueCeremony();
	static void AwardItem(const Value& item);

	Value m_ChallengeObject;
	int32_t m_ChallengeOffset;
	Ref<HudSeasonalChallengeButton> m_ChallengeIcon;
};
