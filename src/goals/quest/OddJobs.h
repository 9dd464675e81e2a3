#pragma once

// Every few minutes somebody of a large enough family has a small favour to ask: a game of hide and seek, a
// lost thing, a missing relative. This decides when, who and what; the asker's Character plays it out and
// pays. Nothing of it is saved.
class OddJobs
{
public:
	static constexpr double kfFirstWait = 60, kfWait = 300;

	void Update(double fSeconds);
	// The person gets a question mark over their head. The kind is one of QuestManager's.
	void Give(uint32_t uiPersonID, int iKind);
	// The player has touched the question mark.
	void SetTakenUp(bool bTakenUp);
	void End(bool bFailed);

	bool IsRunning() const { return m_bRandomQuestRunning; }
	bool IsTakenUp() const { return m_bRandomQuestActive; }
	uint32_t GetOwnerID() const { return m_iRandomQuestOwner; }
	int GetKind() const { return m_iCurrentRandomQuest; }

	int m_iFindPersonID = 0;

private:
	void TriggerRandomQuest();

	double m_fRandomQuestTimer = kfFirstWait;
	uint32_t m_iRandomQuestOwner = 0;
	int m_iCurrentRandomQuest = 0;
	bool m_bRandomQuestRunning = false, m_bRandomQuestActive = false, m_bEnding = false;
};
