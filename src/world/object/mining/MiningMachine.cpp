/*
 * Drives the robot miner from the tap to its return. The dialog's confirmation calls StartRun, and
 * from there a run is a chain of steps: finished tweens and dismissed messages lead to Next, and
 * Update carries out the one waiting step when its delay is over and MayNow allows it. The chain
 * goes to a door, asks for TNT, blasts, gathers treasure and then metal, and drives home.
 * m_bCleaningInProgress holds throughout; once EndRun clears it, late callbacks find that Next
 * does nothing.
 */
#include "world/object/mining/MiningMachine.h"

#include "data/player/inventory/Inventory.h"
#include "engine/audio/SoundManager.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "platform/motion/Tween.h"
#include "screens/WhatIsOpen.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/CaveRoomShop.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/blasting/TNT.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/special/grounds/CavesRoom.h"
#include "world/object/mining/CaveBlast.h"
#include "world/object/mining/MetalSeam.h"
#include "world/object/mining/MiningMachineDialog.h"
#include "world/object/mining/MiningRobot.h"

namespace {
constexpr double kfRobotLane = 120; // below its place, where it clears what stands at the wall

CrystalCaves& Maze() { return *CrystalCaves::Instance(); }

int32_t HouseItem(int32_t iType) { return Inventory::Instance()->GetNumHouseItem(iType); }

Vec2F RobotExitAt(const Door& door)
{
	// Side doors need the robot's corner moved left and up: an entry point of (600, 500) in the
	// left wall gives (550, 300).
	const Vec2F vShift =
		!door.IsOnSideWall() ? Vec2F() : Vec2F(-50, door.GetDoorWall() == Room::kiWallLeft ? -200 : -250);
	return door.GetDoorEntryPos().Add(vShift);
}
} // namespace

// ---- The service

int MiningMachine::GetOwnedRow() { return std::max(0, HouseItem(InventoryItem::kiMiningService)) - 1; }
int32_t MiningMachine::GetPurchaseTime() { return HouseItem(InventoryItem::kiMiningServiceTS); }

void MiningMachine::EndService()
{
	Inventory::Instance()->SetNumItems(InventoryItem::kiMiningServiceTS, 0);
	Inventory::Instance()->SetNumItems(InventoryItem::kiMiningService, 0);
}

MiningMachine::MiningMachine(int x, int y, double fSeconds)
	: GameObject(x, y),
	  m_pRobot(New<MiningRobot>(GetOwnedRow() == 0 ? "MINING_ROBOT_OLD" : "MINING_ROBOT_NEW")),
	  m_fTimeRemaining(fSeconds)
{
	m_pRobot->SetPos(m_vPosition);
	addChild(m_pRobot);
}

MiningMachine::~MiningMachine() = default;

void MiningMachine::dispose()
{
	// Dropping the blast lets its destructor put the shaken view back.
	m_pBlast = nullptr;
	GameObject::dispose();
}

void MiningMachine::refreshSprite() { m_pRobot->refreshSprite(); }

bool MiningMachine::IsInside(double x, double y) { return m_pRobot->bounds(this).contains(x, y); }

void MiningMachine::MouseClick(const Vec2F&)
{
	if (m_bCleaningInProgress || !MayNow(Want::Question))
		return;
	if (HasExpired())
		Ghost::Instance()->ShowQuestion(
			"Your mining machine time has expired, would you like to recharge it?",
			Bind(this, &MiningMachine::RechargeAnswered));
	else if (GetEligibleDoors().empty())
		Ghost::Instance()->ShowText(
			"You need to manually blow up one door before you can use the Robot Miner.");
	else
		HudManager::Instance()->QueueDialog(New<MiningMachineDialog>(this));
}

void MiningMachine::RechargeAnswered(int iAnswer)
{
	Ghost::Instance()->Dismiss();
	if (iAnswer == Ghost::kiArg_Yes)
		return CaveRoomShop::Instance()->Show();
	// Any answer but yes gives the service up. The removal comes last, as it concerns this very
	// object.
	EndService();
	TheHouse().GetCavesRoom()->RemoveMiningMachine();
}

std::vector<int> MiningMachine::GetEligibleDoors()
{
	std::vector<int> aEligible;
	const std::vector<CaveRoomDoor>& aDoors = Maze().GetCurrentRoom()->GetDoors();
	for (int i = 0; i < std::ssize(aDoors); ++i)
		if (Maze().FindLockedDoorBeyond(aDoors[i]))
			aEligible.push_back(i);
	return aEligible;
}

// ---- A run, step by step

void MiningMachine::Update(double fSeconds)
{
	m_pRobot->Update(fSeconds);
	// The return below holds back a waiting step while the blast lasts, so the treasure that
	// MineRoom queues waits for the last rock to go.
	if (m_pBlast) {
		m_pBlast->Update(fSeconds);
		if (!m_pBlast->IsOver())
			return;
		m_pBlast = nullptr;
		if (TNT* pTNT = FunctionalObjectManager::Instance()->m_pTNT)
			pTNT->StartTimerNoAnim();
	}
	// The slot is emptied before the step is called, because the step may fill it again through
	// Next.
	if (m_pNextStep && (m_fStepDelay -= fSeconds) <= 0 && MayNow(Want::NextStep)) {
		LockCharacter(true); // the chest's window has let the owner go
		(this->*std::exchange(m_pNextStep, nullptr))();
	}
}

void MiningMachine::Next(Step pStep, double fDelay)
{
	// There is one slot, so a second call replaces the waiting step.
	if (m_bCleaningInProgress)
		m_pNextStep = pStep, m_fStepDelay = fDelay;
}

void MiningMachine::MoveToLayer(int iLayer)
{
	SetRoomRenderLayer(iLayer);
	GetRoom()->DepthSortPeopleInLayer(iLayer);
}

void MiningMachine::StartRun()
{
	const std::vector<int> aDoors = GetEligibleDoors();
	// The flag is set only if there is a door to go to, since || stops at an empty list. A second
	// start during a run is turned away here too.
	if (aDoors.empty() || std::exchange(m_bCleaningInProgress, true))
		return;
	const int iDoor = MathsHelper::AnyOf(aDoors);
	// This points into the maze's own list and is used again in MineRoom, so that list must not be
	// rebuilt during the run.
	m_TargetDoor = &Maze().GetCurrentRoom()->GetDoors()[iDoor];
	// The same index is used for the maze's doors and the room's, so both lists must have the same
	// order.
	const Vec2F vExit = RobotExitAt(*GetRoom()->GetAllDoors()[iDoor]);
	m_iPrevRenderLayer = GetRoomRenderLayer();
	LockCharacter(true);

	m_pRobot->StartEngine();
	m_pRobot->Face(vExit.x < m_vPosition.x);
	m_pRobot->Rev();
	// Rev fills the first second; the move down to the lane runs from 1 to 2.1 seconds, and the
	// drive to the door from 2 to 4.
	Tween::To(m_pRobot, 1.1)
		->y(m_vPosition.y + kfRobotLane)
		->delay(1)
		->onStart(Bind(this, &MiningMachine::MoveToLayer, Room::kiRoomLayerMid));
	Tween::To(m_pRobot, 2)
		->x(vExit.x)
		->y(vExit.y)
		->delay(2)
		->onComplete(Bind(this, &MiningMachine::OnReachedDoor));
}

void MiningMachine::OnReachedDoor()
{
	m_pRobot->SetInSight(false);
	m_pRobot->RaiseDust();
	SoundManager::PlayOneOfThree("CharsEnterOrLeaveRoom");
	// The robot stays out of sight for three seconds before it reports.
	Next(&MiningMachine::OnTNTPrompt, 3);
}

void MiningMachine::OnTNTPrompt()
{
	const std::string sFound = "The mining machine has found a new area to blast into. ";
	const int iSticks = Inventory::Instance()->GetNumItem(InventoryItem::kiItemTNT);
	if (iSticks <= 0)
		return Ghost::Instance()->ShowText(sFound +
											   "However, you’re out of TNT! You can buy more in the store.",
										   {.onDismissed = Then(&MiningMachine::GoShopping)});
	Ghost::Instance()->ShowQuestion(sFound + "Blast through by using 1 stick of TNT? You have " +
										std::to_string(iSticks) +
										(iSticks == 1 ? " stick left." : " sticks left."),
									Bind(this, &MiningMachine::OnGhostAnswerMine));
}

void MiningMachine::OnGhostAnswerMine(int iAnswer)
{
	Ghost::Instance()->Dismiss();
	// Even with no delay the step waits for Update, and so for the ghost to be gone. Refusing
	// costs no TNT.
	Next(iAnswer == Ghost::kiArg_Yes ? &MiningMachine::MineRoom : &MiningMachine::DriveHome, 0);
}

void MiningMachine::GoShopping()
{
	// The way home consists of tweens and has no step waiting for a free screen, so it can begin
	// before the shop opens.
	DriveHome();
	CaveRoomShop::Instance()->Show("TNT");
}

void MiningMachine::MineRoom()
{
	// Looked up before the stick is used, so that a run with nothing left to blast costs none.
	const CaveRoomDoor* pLocked = Maze().FindLockedDoorBeyond(*m_TargetDoor);
	if (!pLocked) {
		DriveHome();
		return Ghost::Instance()->ShowText("Oh Dear! It looks like you've run out of rooms to mine.");
	}
	Inventory::Instance()->UseItem(InventoryItem::kiItemTNT, 1);
	m_pBlast = New<CaveBlast>(&PlayScreen());
	Blast(*pLocked);
	// The same stick also opens whatever doors of chamber 0 are still locked.
	for (const CaveRoomDoor& door : Maze().GetRoomWithID(0)->GetDoors())
		if (door.Locked())
			Blast(door);
	Next(&MiningMachine::getNextTreasure, 0);
}

// A door of the chamber on the screen is seen to burst.
void MiningMachine::Blast(const CaveRoomDoor& door)
{
	Maze().UnlockRoomByID(door.GetConnectedRoomID());
	const std::vector<CaveRoomDoor>& aShown = Maze().GetCurrentRoom()->GetDoors();
	// Doors are matched by address, so the argument has to be an element of the maze's lists and
	// not a copy. A door of another chamber is unlocked without being shown.
	for (size_t i = 0; i < aShown.size(); ++i)
		if (&aShown[i] == &door)
			GetRoom()->GetAllDoors()[i]->BlowCaveDoor();
}

void MiningMachine::getNextTreasure()
{
	// This takes turns with ShowTreasure, one chamber at a time, until no treasure is left and the
	// metal follows.
	if (Maze().GetNextTreasureRoom() == CrystalCaves::kiNoRoom)
		return getNextMetal();
	Ghost::Instance()->ShowText("The mining machine has found some treasure!",
								{.onDismissed = Then(&MiningMachine::ShowTreasure)});
}

void MiningMachine::ShowTreasure()
{
	// If no reward is shown, the run moves on to the metal instead of trying the same chamber
	// again.
	if (!Maze().ShowReward(Maze().GetNextTreasureRoom(), Then(&MiningMachine::getNextTreasure)))
		getNextMetal();
}

void MiningMachine::getNextMetal()
{
	// Takes turns with CollectMetal, one message for each seam, and is the usual way to the drive
	// home.
	if (Maze().GetNextMetal() == CrystalCaves::kiNoRoom)
		return DriveHome();
	Ghost::Instance()->ShowText("The mining machine has found some metal!",
								{.onDismissed = Then(&MiningMachine::CollectMetal)});
}

void MiningMachine::CollectMetal()
{
	// Kept in a local because the maze, asked again after collecting, could name another chamber.
	MetalSeam seam(Maze().GetNextMetal());
	seam.CollectByMachine();
	Ghost::Instance()->ShowText(seam.DescribeCollected(),
								{.onDismissed = Then(&MiningMachine::getNextMetal)});
}

void MiningMachine::DriveHome()
{
	SoundManager::PlaySound("MovingFromRoomToRoomV01.mp3");
	m_pRobot->SetInSight(true);
	m_pRobot->Face(m_vPosition.x < m_pRobot->x());
	// Two seconds back to the lane, then from 2.1 seconds one more up to its place, in the layer
	// it had before the run.
	Tween::To(m_pRobot, 2)->x(m_vPosition.x)->y(m_vPosition.y + kfRobotLane);
	Tween::To(m_pRobot, 1)
		->y(m_vPosition.y)
		->delay(2.1)
		->onStart(Bind(this, &MiningMachine::MoveToLayer, m_iPrevRenderLayer))
		->onComplete(Bind(this, &MiningMachine::EndRun));
}

void MiningMachine::EndRun()
{
	// Both the last tween and Exit come here. The flag makes a call outside a run do nothing, so
	// it can't unlock a character that something else has locked.
	if (!std::exchange(m_bCleaningInProgress, false))
		return;
	m_pNextStep = nullptr;
	m_pBlast = nullptr;
	// The engine stops before the robot is placed, because StopEngine kills the tweens that would
	// go on moving it.
	m_pRobot->StopEngine();
	m_pRobot->SetPos(m_vPosition);
	MoveToLayer(m_iPrevRenderLayer);
	LockCharacter(false);
}
