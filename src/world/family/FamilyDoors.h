#pragma once

class Person;
class Relationship;

// The family tree is the house: parents live behind the rear wall, children down in front, partners and
// siblings to the sides. All relatives of one kind share a door.
class FamilyDoors
{
public:
	static constexpr int kiWallToBeChosen = -1;

	// Both doors between the two people's rooms. Partners and siblings may bring the walls that were saved.
	static void Join(const Relationship& relationship, int iWall1 = kiWallToBeChosen,
					 int iWall2 = kiWallToBeChosen);
	// The owner's room lies above the living room.
	static void JoinOwner(const Person& owner);
	// A friend's room opens on the living room and on the friends' wing.
	static void JoinFriend(const Person& person);
};
