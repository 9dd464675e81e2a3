#pragma once

#include "world/house/special/party/PartyRoom.h"

// The room for dances, which last as long as the gramophone's record. It pays nothing itself: whoever dances
// earns by dancing.
class BallRoom : public PartyRoom
{
public:
	BallRoom(uint32_t uiID, const std::string& sName, int iType);

	void StartParty();
	void spriteSheetLoaded() override;
	void EnterAtHome() override;

private:
	void CheckRepairs() override;
	void Invite(Person& guest);
	void JoinDance(Character* pDancer);
	void UpdateParty(double fSeconds) override;
	void LetGo() override;

	Ref<Sprite> m_Chandelier;
	std::vector<Weak<Person>> m_aFetched;
};
