#pragma once

#include "world/house/special/party/PartyPlaces.h"
#include "world/house/special/party/PartyRoom.h"

class InteractionAnimation;

// The gym behind the pool, where the grown-ups work out for as long as a record plays.
class GymRoom : public PartyRoom
{
public:
	GymRoom(uint32_t uiID, const std::string& sName, int iType);

	void StartParty();
	void spriteSheetLoaded() override;
	void EnterAtHome() override;
	void Update(double fSeconds) override;
	void ExitAfterFade() override;

protected:
	~GymRoom() override;

private:
	void CheckRepairs() override;
	void UpdateParty(double fSeconds) override;
	void LetGo() override;
	void DeleteAnim();

	PartyPlaces m_Objects;
	Ref<InteractionAnimation> m_Animation; // the banner
	bool m_bWorkingOut = false;
};
