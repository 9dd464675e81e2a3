#pragma once

// The words in which everybody speaks of what a person does; callers say AIController::kiActionDance.
struct AIConstants
{
	// Who decides what the person does next.
	enum Control : int
	{
		kiAIControlNone = -1,	  // nobody: the person has not been placed yet
		kiAIControlAIControl,	  // they roam the whole house
		kiAIControlPlayerControl, // the house owner
		kiAIControlAvatarEditor,  // they stand and wave
		kiAIControlSwimming,
		kiAIControlNPC,		   // staff, who stroll about their room
		kiAIControlStayInRoom, // those whose clothes are only loaded with their room
	};

	// From the line-up on, a room or a game has borrowed the person, who chooses nothing.
	enum Mode : int
	{
		kiAIModeHome,
		kiAIModeWandering,
		kiAIModeFollowing,
		kiAIModeHallwayLineUp,
		kiAIModeHiding,
		kiAIModeSwimming,
		kiAIModeSittingCinema, // or on the gym's equipment
		kiAIModeSittingCar,
	};

	// What is done at the goal; GoalActions.cpp says how.
	enum Action : int
	{
		kiActionNone,
		kiActionIdle,
		kiActionIdleWithWave,
		kiActionTalk,
		kiActionHug,
		kiActionGreet,
		kiActionSleep,
		kiActionSit,
		kiWaveToPlayer,
		kiActionGenericWalk,
		kiActionWelcomeWave,
		kiActionRunCallback, // on the way to what serves a need
		kiActionDealingWithNeed,
		kiActionJustWave,
		kiActionGotoRoom,
		kiActionDance,
		kiActionGoingToHide,
		kiActionHiding,
		kiActionEnterPool,
		kiActionBath,
		kiActionUseToilet,
		kiActionCarryBaby,
		kiActionIll,
		kiActionEndSleep, // the last seconds in bed after an illness
		kiActionEnterCar,
	};
	static constexpr int kiSecondaryActionNone = 0, kiSecondaryActionWatchTV = 1;

	// Across the room, in pixels a second.
	static constexpr int kiPlayerWalkSpeed = 600, kiNPCWalkSpeed = 450, kiSwimSpeed = 600;
};
