#pragma once

class Room;
class TutorialGuide;

// Leads a new player through the first minutes, on rails. It knows how far they have come and what the game
// holds back meanwhile; what is said and shown is in TutorialScript.cpp, and the TutorialGuide plays it.
class Tutorial : public Single<Tutorial>
{
public:
	// The checkpoints, which are all that is saved.
	static constexpr int kiTutorialStateStart = 0, kiTutorialStateAddedResident = 1,
						 kiTutorialStateBuiltResidentRoom = 2, kiTutorialStateDVDPlayer = 3,
						 kiTutorialStateIncreaseRoomValue = 4, kiTutorialStateBuildKitchen = 5,
						 kiTutorialStateCollectRent = 6, kiTutorialStateFinished = 7;
	// The steps. Analytics know them by these numbers.
	enum Step
	{
		kiTutorialStart,
		kiTutorialWelcome,
		kiTutorialEnterHouse,
		kiTutorialInsideHouse,
		kiTutorialEnterLivingRoom,
		kiTutorialInsideLivingRoom,
		kiTutorialClickDust,
		kiTutorialWaitDust,
		kiTutorialCleanedRoom,
		kiTutorialInsideRoom = 10,
		kiTutorialFinishedRoom,
		kiTutorialBuildResidentRoom,
		kiTutorialBuyResidentBed,
		kiTutorialSetupDVDPlayer,
		kiTutorialIncreaseRoomValue,
		kiTutorialBuildKitchen,
		kiTutorialCollectRent,
		kiTutorialFinished,
	};

	Tutorial();
	~Tutorial() override;

	// Play is entered, or a new house has got its owner: it goes on from the last checkpoint.
	void Init();
	void Update(double fSeconds);
	// From the very start of a new house, before Init too.
	bool Running() const;
	int GetState() const { return m_iStep; }
	// The other buttons are only greyed while they are not wanted; there is no quest log before its lesson.
	bool ShowsQuestButton() const;
	// The room's view cannot be dragged.
	bool DisableMove() const;
	// Where play goes on from that checkpoint.
	Room* GetStartingRoom(int iState) const;
	// The room of the relative who moves in first; none before that.
	static Room* GetRelativesRoom();

	// ---- For the script

	TutorialGuide& Guide() const { return *m_pGuide; }
	void Checkpoint(int iState);
	void UnlockKitchen();
	void FinishTutorial();
	bool m_bDisableMouseMove = false;

private:
	void SetState(int iStep);
	void Resume(int iState);
	void OpenHouse();

	Ref<TutorialGuide> m_pGuide; // while the script runs
	int m_iStep = kiTutorialStart;
};
