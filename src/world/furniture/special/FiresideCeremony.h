#pragma once

class Character;
class FurnitureObject;
class Person;
class Room;
class SoundChannel;

// How a fire is lit: a music box plays, the player's own person walks up to the hearth, and when they are
// there it burns, and the family gathers and dances.
class FiresideCeremony : public Object
{
public:
	static constexpr int MAX_PEOPLE = 5; // besides the owner
	static constexpr double CEREMONY_TIME = 20;

	explicit FiresideCeremony(FurnitureObject& hearth);
	~FiresideCeremony() override;

	void SendOwnerToFire();
	void Update(double fSeconds);
	// At any point; the game is the player's again.
	void End();
	// The owner is on the way, or the dance is on.
	bool IsUnderWay() const { return m_eState != State::None; }

private:
	enum class State
	{
		None,
		OwnerComing,
		OwnerThere,
		Dancing,
	};
	void PlayTune();
	void OwnerArrived();
	void OwnerSentElsewhere();
	void StartCeremony(Room& room);
	void FetchGuests(Room& room);
	void CallToFire(Character& guest, Room& room);
	void Arrived(Character* pDancer);

	FurnitureObject& m_Hearth; // which owns it
	State m_eState = State::None;
	double m_fTimeLeft = 0;
	std::vector<Weak<Character>> m_aDancers;
	std::string m_sTune;
	Ref<SoundChannel> m_pMusicBox;
};
