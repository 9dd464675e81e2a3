#pragma once

#include "world/house/special/SpecialRoom.h"

class CardboardBox;
class HouseCleaner;
class MysteryBox;
class Party;
class Radio;
class SitterErrand;

// The entrance hall, where the household's helpers wait, presents arrive and the housewarming is held.
class Hall : public SpecialRoom
{
public:
	static constexpr int RADIO_UNLOCK_LEVEL = 4, GIFT_UNLOCK_LEVEL = 6;

	Hall(uint32_t uiID, const std::string& sName, int iType);

	// ---- The helpers
	HouseCleaner* GetHouseCleaner() const;
	// The one that is hired; none while a house sitter does its work.
	void PlaceHouseCleaner();
	// In place of the one that it has.
	void AddHouseCleaner(double fSeconds);
	void SendSitter(Character& sitter);

	// ---- The radio and the party
	// Its box has been opened.
	void RevealRadio();
	Radio* GetRadio() const { return m_pRadio; }
	// Once in a house's load.
	void StartParty();
	// None unless it is running.
	Party* GetParty() const { return m_pParty; }

	void PostLoadInit() override;
	void EnterBeforeFade() override;
	void spriteSheetLoaded() override;
	void FurnishAtHome() override;
	void Enter() override;
	void EnterAtHome() override;
	void Exit() override;
	void ExitAfterFade() override;
	void UpdateLoop(double fSeconds) override;
	void Update(double fSeconds) override;
	void MouseDownHandler(const classic::Event& event) override;
	bool MouseUpHandler(const classic::Event& event) override;

protected:
	~Hall() override;

private:
	void RemoveHouseCleaner();

	void Greet();
	bool TellOfMysteryBox();
	bool TellOfIllness();
	static void TellOfSecondHome();

	void PlaceCabinet();
	void PlaceMysteryBox();
	void PlaceRadio();
	void RemoveMysteryBox();
	void DogRevealed();
	// As soon as news may come.
	void IntroduceDog(int iDog);
	void EndParty();

	bool IsBusy() const;
	bool TapOwnThings(const Vec2F& vPoint);

	Weak<HouseCleaner> m_pHouseCleaner;
	Ref<SitterErrand> m_pErrand;
	Weak<CardboardBox> m_pRadioBox;
	Ref<Radio> m_pRadio;
	Ref<MysteryBox> m_pMysteryBox;
	Ref<Party> m_pParty;
	Ref<Sprite> m_pRadioTable, m_pDisplayCabinet;
	bool m_bRadioBoxPlaced = false, m_bPartyStarted = false, m_bShownIllMessage = false;
};
