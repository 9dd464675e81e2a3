#pragma once

#include "engine/sprite/Sprite.h"
#include "world/pets/PetBody.h"
#include "world/pets/PetConstants.h"
#include "world/pets/PetReward.h"
#include "world/pets/PetWalk.h"
#include "world/services/RewardStream.h"

class FoodBowl;
class Person;
class PetBath;
class Room;
struct PetKind;
struct PetRoutine;
struct PetSpecies;
struct PetStep;

struct PetOwnerOptions
{
	bool bSave = true;
};

// An animal that lives in the house. What it does of its own accord is its species' table (species/), which
// PetLife.cpp works through; what it is called to do is in PetServices.cpp. It stands at its feet.
class Pet : public Sprite, public PetConstants
{
public:
	const int m_iType;
	int m_iID = 0; // from 1

	// ---- Who it is

	void SetName(std::string sName) { m_Name = std::move(sName); }
	// That of its kind until it is given one.
	std::string petName() const;
	// The folder of its pictures, "thumbs/thumb.png" among them.
	std::string bitmapPath() const;
	// The garden's pigs and goats: never saved, tapped or dormant.
	bool IsNPC() const;
	void SetOwner(Person* pPerson, const PetOwnerOptions& options = {});
	Person* GetOwner() const;
	bool IsOwnerElsewhere() const;
	PetBody& GetBody() const { return *m_pBody; }
	Ref<Pixels> GetFullShot() const;

	// ---- Where it is. Location and layer are the room's to set.

	Room* GetLocation() const;
	void SetLocation(Room* pRoom);
	Vec2F GetPosition() const { return Vec2F(x(), y()); }
	void SetPosition(const Vec2F& vPosition);
	int GetRoomRenderLayer() const { return m_iRoomRenderLayer; }
	void SetRoomRenderLayer(int iLayer) { m_iRoomRenderLayer = iLayer; }
	void KeepInRoom() { m_Walk.m_bCanLeaveRoom = false; }
	void AllowRoaming() { m_Walk.m_bCanLeaveRoom = true; }

	// ---- Its own life

	// It comes into view, or leaves it; then it finishes what it does and turns dormant.
	void Activate();
	void Deactivate();
	void Tick(double fSeconds);
	int GetState() const { return m_iState; }

	// ---- The player's touch, and the gift of the day

	// The point is in the room's space.
	virtual bool MouseClickTest(double x, double y);
	void PlayerTouched();
	void RunToPlayer() { SetState(kiWalkToPlayer); }
	// When the gift was last taken; 0 for never. It gives the pet its star.
	void SetTimeStamp(int32_t iSeconds);
	int32_t GetTimeStamp() const { return m_pReward->GetTimeStamp(); }
	double GetInteractionTimeLeft() const { return m_pReward->GetTimeLeft(); }
	// The gift is taken, and that is saved. Whoever took it pays it out.
	void StartInteractionTimer();
	void RewardXP();

	// ---- Being called. It takes no taps meanwhile.

	// It is there at once; the caller says what for.
	void CallToRoom(Room* pRoom);
	void EatFromBowl(FoodBowl* pBowl);
	void GoToBath(PetBath* pBath);
	void BeginLineUp(const Vec2F& vSpot);
	void EndLineUp() { SetState(kiStateChangeRoom); }

protected:
	// The type has to be that of a kind whose species there is.
	explicit Pet(int iType);
	~Pet() override;
	void SetState(int iState);

private:
	static constexpr double DORMANT_LEAVE_ROOM_INTERVAL = 10; // seconds

	bool IsSeen() const;
	void Save();
	Vec2F OnScreen() const;

	void SetupNextState();
	bool SetOff();
	void BeginStep(size_t iStep);
	bool TickStep(const PetStep& step, double fSeconds);
	void TickRoutine(double fSeconds);
	void TurnDormant();
	void DormantTryToLeaveRoom(double fSeconds);

	bool IsCalled() const { return m_iState >= kiStateWalkToBowl && m_iState <= kiStateLineUp; }
	void ComeTo(const Vec2F& vSpot, int iState);
	void PromiseTreat();
	void Arrive();
	void TickService(double fSeconds);
	void LeaveBowl();
	void LeaveBath();

	const PetKind& m_Kind;
	const PetSpecies& m_Species;
	Ref<PetBody> m_pBody;
	Ref<PetReward> m_pReward = New<PetReward>();
	PetWalk m_Walk{*this};

	std::string m_Name;
	Weak<Person> m_pOwner;
	Weak<Room> m_Room;
	int m_iRoomRenderLayer = -1;

	int m_iState = kiStateDormant;
	const PetRoutine* m_pRoutine = nullptr; // none while it is dormant or called
	size_t m_iStep = 0;
	double m_fStateTimer = 0;
	double m_fDormantInterval = DORMANT_LEAVE_ROOM_INTERVAL;
	bool m_bDeactivate = false;
	bool m_bPlayerTouched = false; // it answers one tap in each state

	Weak<FoodBowl> m_FoodBowl;
	Weak<PetBath> m_PetBath;
	RewardStream m_Treat; // what the meal or the bath has yet to bring
};
