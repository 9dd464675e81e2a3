#pragma once

class FurnitureObject;
struct CoolDown;

// The nap or the rest that brings the player three energy, once an hour. The player's own person is held in
// place meanwhile.
class RestCeremony
{
public:
	struct Kind
	{
		CoolDown* (*pCoolDown)(); // one for all pieces of the kind
		const char *sWaitLabel, *sOverText, *sOverSound;
		const char* sQuestCategory;
		uint32_t uiAchievementAction;
	};

	RestCeremony(FurnitureObject& piece, const Kind& kind) : m_Piece(piece), m_Kind(kind) {}

	// Before the hour is over the piece says how long it takes yet.
	bool TryStart();
	// True at the moment when it ends.
	bool Update(double fSeconds);
	// Lets the player go before the time, when the piece goes out of sight. True if it was playing.
	bool BreakOff();
	bool IsPlaying() const { return m_bCeremonyPlaying; }
	bool IsReady() const;

private:
	void End();

	FurnitureObject& m_Piece;
	const Kind& m_Kind;
	bool m_bCeremonyPlaying = false;
	double m_fCeremonyTimer = 0; // since the last energy
	int m_iEnergyReleased = 0;
};
