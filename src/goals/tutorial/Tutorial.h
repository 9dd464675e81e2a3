#pragma once

class Room;

// Leads a new player through the first minutes.
// Not built yet: it is over as soon as it would begin.
class Tutorial : public Single<Tutorial>
{
public:
	static constexpr int kiTutorialStateStart = 0, kiTutorialStateAddedResident = 1,
						 kiTutorialStateBuildKitchen = 5, kiTutorialStateFinished = 7;

	void Init();
	void Update(double fSeconds) {}
	bool Running() const { return false; }
	bool DisableMove() const { return false; }
	Room* GetStartingRoom(int iState) const { return nullptr; }

	bool m_bBlockBuildOptions = false;
};
