/*
 * Declares a party room whose showings advance through the stages of Showing, sharing the seats,
 * the dimmer and the sound timer.
 */
#pragma once

#include "world/house/special/party/PartyPlaces.h"
#include "world/house/special/party/PartyRoom.h"

// The family's own cinema. The audience faces the player, who sits where the screen would be.
class CinemaRoom : public PartyRoom
{
public:
	CinemaRoom(uint32_t uiID, const std::string& sName, int iType);

	void StartParty();
	void spriteSheetLoaded() override;
	void EnterAtHome() override;

protected:
	~CinemaRoom() override;

private:
	// Passed through in this order; sounds and payouts belong to Running alone.
	enum class Showing
	{
		WaitingForPeople,
		WaitingForLights,
		Running,
		Finished,
	};

	void CheckRepairs() override;
	void UpdateParty(double fSeconds) override;
	void BeginFade();
	void LightsDimmed();
	void UpdateFilmSound(double fSeconds);
	void soundFinished() { m_bSoundPlaying = false; }
	void StopParty();
	void LetGo() override;
	void RemoveDimmer();

	PartyPlaces m_Seats;
	// Set from BeginFade until RemoveDimmer, otherwise null.
	Ref<Sprite> m_LightDimmer;
	Showing m_eShowing = Showing::Finished;
	// Seconds of silence left before the next film sound.
	double m_soundTimer = 0;
	bool m_bSoundPlaying = false;
};
