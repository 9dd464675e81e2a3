#pragma once

#include "engine/utility/Vec2F.h"
#include "game/play/GameSide.h"
#include "game/play/InPlay.h"

class FamilyDate;
class Person;
class Room;

// The people whom the player is dealing with: their own self, the one they have touched, the one whom the
// view follows.
class GamePeople : GameSide
{
public:
	using GameSide::GameSide;

	// The player's own person; none in a new game.
	Person* GetHouseOwner() const { return m_HouseOwner; }
	void SetHouseOwner(Person* pPerson);
	// Without a position: in the middle of the screen. With bTraverse the view goes along.
	void MoveOwnerToRoom(Room* pRoom, bool bTraverse = false, std::optional<Vec2F> vPosition = {});
	void TraverseToMyRoom();
	void LockCharacter(bool bLock, const LockOptions& options = {});
	bool OwnerIsLocked() const;
	// Whoever is on the way to a door stops there.
	void KeepOwnerInRoom();
	// Whether the owner's arms are full, which the ghost then points out.
	bool CarryBaby(bool bSpeak = true);

	// Selects the person, or lets go of the one who was selected.
	void PersonClicked(Person* pPerson);
	void CancelPersonSelection();
	Person* GetSelectedPerson() const { return m_SelectedPerson; }
	// The view goes wherever that person goes, for as long as the following stays switched on.
	void SetTrackedPerson(Person* pPerson);
	Weak<Person> m_TrackedPerson;
	bool m_bTrackingPerson = false;

	// The owner of the room in view is called home.
	void HUDGoToRoomClicked();

	// The times by which people are dressed and their rooms decorated.
	enum Era : int32_t
	{
		kiEraNone = -1,
		kiEraContemporary,
		kiEra80s90s,
		kiEra60s70s,
		kiEra40s50s,
		kiEra20s30s,
		kiEra00s10s,
		kiEra1800s,
		kiEra1700s,
		kiNumEras,
	};
	static int32_t GetEraFromYear(int iYear);
	static int32_t GetEraFromDate(const FamilyDate& date);

protected:
	void ForgetPeople();
	void FollowTrackedPerson();

private:
	Weak<Person> m_HouseOwner, m_SelectedPerson;
};
