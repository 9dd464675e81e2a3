#pragma once

#include "world/house/special/party/PartyRoom.h"

class PoolWater;

// The indoor swimming pool. It is full only for a party, which is over when the last swimmer is out.
class PoolRoom : public PartyRoom
{
public:
	PoolRoom(uint32_t uiID, const std::string& sName, int iType);

	void StartParty();
	// Nobody swims.
	bool PoolEmpty() const;

	void AddPersonToRoom(Person* pPerson, Door* pDoor = nullptr, std::optional<Vec2F> vSpot = {}) override;
	void spriteSheetLoaded() override;
	void EnterAtHome() override;
	void Update(double fSeconds) override;
	void ExitAfterFade() override;
	bool MouseUpHandler(const classic::Event& event) override;

protected:
	~PoolRoom() override;

private:
	void CheckRepairs() override;
	void UpdateWater(double fSeconds);
	void RemoveWater();
	bool OwnerSwims() const;
	bool MayScroll() const override;
	void TapTouched(const Vec2F& vOnScreen);
	void PoolTouched(const Vec2F& vInRoom);

	void UpdateParty(double fSeconds) override;
	bool Earns(const Character& character) const override;
	void BringInNextGuest();
	void GuestArrived(Character* pGuest);
	void CallSwimmersOut();
	void LetGo() override;

	Ref<PoolWater> m_pWater;
	Ref<SoundChannel> m_waterAmbience;
	std::vector<Weak<Person>> m_PartyPeople; // in the order in which they come
	size_t m_uiBroughtIn = 0;
	double m_AddPersonTimer = 0;
	bool m_bTimeIsUp = false, m_bOwnerSwam = false;
};
