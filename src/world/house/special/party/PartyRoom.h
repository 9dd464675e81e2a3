#pragma once

#include "world/house/special/SpecialRoom.h"

class SoundChannel;

// A room that is found run-down, is restored by quests and then holds parties. They all go alike: the player
// is shut in, the guests are fetched, the party plays and pays, and everybody is let go. Nothing of a party
// is saved but its end, after which its starter has to rest.
class PartyRoom : public SpecialRoom
{
public:
	// From the tap on the starter until the doors open again.
	bool IsPartyOn() const { return m_bPartyOn; }
	// The player is shut in at one.
	static bool IsPlayerAtParty();
	bool IsRestored() const { return m_bRestored; }
	// Somebody who is elsewhere is put outside the door, so that they have only to step in.
	void BringToDoor(Person& guest);

	std::string GetFunctionalRoomBGName() override;
	void Update(double fSeconds) override;
	// Whatever takes the player away ends the party.
	void Exit() override;

protected:
	using Guests = std::vector<Person*>;
	struct Venue
	{
		uint32_t uiRestoringQuest = 0;
		const char* pRunDownBackground = "";
		uint32_t uiAnteroom = 0; // the guests come through it
		int iStarter = -1;		 // the kind of the working object that starts a party, and then rests
	};

	PartyRoom(uint32_t uiID, const std::string& sName, int iType, const Venue& venue);
	~PartyRoom() override;

	// Shows what the room's quests have repaired so far. Asked every frame.
	virtual void CheckRepairs() = 0;
	void DrawRoom(bool bLoad = false) override;

	void BeginParty();
	virtual void UpdateParty(double fSeconds) = 0;
	void EndParty();
	// The room's own share of the end, which can come at any moment of the party.
	virtual void LetGo() = 0;

	// Lots are drawn when there are too many; the rest keep their order.
	static Guests AtMost(size_t uiMost, Guests aCandidates);
	// The party ends with it.
	void PlayDanceTrack();
	// Counts down the twenty seconds of a film or a swim; true once they are over.
	bool CeremonyOver(double fSeconds);
	// Pays everybody who earns, every five seconds.
	void UpdatePayout(double fSeconds);
	virtual bool Earns(const Character&) const { return true; }

private:
	bool NoticeRestoration();
	void StopDanceTrack();

	Venue m_Venue;
	Ref<SoundChannel> m_MusicPlaying;
	std::optional<double> m_fSilenceLeft; // in place of a track that could not be played
	double m_fCeremonyLength = 0, m_fGenerateXPTimer = 0;
	bool m_bRestored = false, m_bPartyOn = false;
};
