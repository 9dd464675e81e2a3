#pragma once

#include "tests/world/house/HouseGame.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"

// Ada's house, in which time can pass for the people alone: nothing is drawn and nothing saved.
class LivelyHouse : public HouseGame
{
protected:
	using AI = AIController;

	static Person* Who(const std::string& sName) { return R(sName)->GetOwner(); }
	static Character& BodyOf(const std::string& sName) { return *Who(sName)->GetCharacter(); }
	static AI& MindOf(const std::string& sName) { return *BodyOf(sName).GetAIController(); }

	static void Live(double fSeconds, double fStep = 0.05)
	{
		for (; fSeconds > fStep / 2; fSeconds -= fStep) {
			for (Room* pRoom : TheHouse().GetRooms())
				pRoom->UpdateLoop(fStep);
			FamilyManager::Instance()->Tick(fStep);
		}
	}
	// False when it hasn't come about in that time.
	static bool LiveUntil(const std::function<bool()>& hasHappened, double fAtMost = 30)
	{
		for (; !hasHappened() && fAtMost > 0; fAtMost -= 0.05)
			Live(0.05);
		return hasHappened();
	}
	static bool LiveUntilDoing(const std::string& sName, int iAction, double fAtMost = 30)
	{
		AI& mind = MindOf(sName);
		return LiveUntil([&] { return mind.GetCurrentGoalAction() == iAction && mind.GetIsInGoalPosition(); },
						 fAtMost);
	}
	static bool StandsAt(const std::string& sName, const Vec2F& vSpot)
	{
		return BodyOf(sName).GetPosition().DistanceFrom(vSpot) < 0.01;
	}
};
