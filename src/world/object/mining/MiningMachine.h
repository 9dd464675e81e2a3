#pragma once

#include "world/object/GameObject.h"

class CaveBlast;
class CaveRoomDoor;
class MiningRobot;

// The hired robot at the foot of the ladder, which spares the player the walk through the maze. For a stick
// of TNT it drives off through an open door, blasts a chamber somewhere beyond it, and comes back with all
// the treasure and ore that lay about in the open ones.
class MiningMachine : public GameObject
{
public:
	// ---- The service, of the house that is shown

	// Its row in the table; -1 without one.
	static int GetOwnedRow();
	static int32_t GetPurchaseTime();
	static void EndService();

	MiningMachine(int x, int y, double fSeconds);

	void EnableInfiniteDuration() { m_bIsInfinite = true; }
	bool isInfiniteDuration() const { return m_bIsInfinite; }
	double timeRemainingInSeconds() const { return m_fTimeRemaining; }
	bool HasExpired() const { return !m_bIsInfinite && m_fTimeRemaining <= 0; }
	// Wherever the player is.
	void UpdateLite(double fSeconds) { m_fTimeRemaining -= fSeconds; }

	// ---- A run

	void StartRun();
	bool isCleaningInProgress() const { return m_bCleaningInProgress; }

	bool IsInside(double x, double y) override;
	void MouseClick(const Vec2F& vTap) override;
	void Update(double fSeconds) override;
	// A run ends where it is. What it has not brought in stays in its chambers.
	void Exit() override { EndRun(); }
	void refreshSprite() override;
	void dispose() override;

protected:
	~MiningMachine() override;

private:
	using Step = void (MiningMachine::*)();

	// Those of this chamber behind which something is left to blast, by their places in its list.
	static std::vector<int> GetEligibleDoors();
	void RechargeAnswered(int iAnswer);

	// That step comes after so many seconds, and not before the ghost and the screen are free.
	void Next(Step pStep, double fDelay);
	std::function<void()> Then(Step pStep) { return Bind(this, &MiningMachine::Next, pStep, 0.0); }
	void MoveToLayer(int iLayer);

	void OnReachedDoor();
	void OnTNTPrompt();
	void OnGhostAnswerMine(int iAnswer);
	void GoShopping();
	void MineRoom();
	void Blast(const CaveRoomDoor& door);
	void getNextTreasure();
	void ShowTreasure();
	void getNextMetal();
	void CollectMetal();
	void DriveHome();
	void EndRun();

	Ref<MiningRobot> m_pRobot;
	Ref<CaveBlast> m_pBlast;
	const CaveRoomDoor* m_TargetDoor = nullptr;
	Step m_pNextStep = nullptr;
	double m_fTimeRemaining, m_fStepDelay = 0;
	int m_iPrevRenderLayer = 0;
	bool m_bIsInfinite = false, m_bCleaningInProgress = false;
};
