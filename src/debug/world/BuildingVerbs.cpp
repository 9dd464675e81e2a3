/*
 * Gives scripts the building work on rooms, the money in their banks and a few facts about the
 * house. The room is looked up by name through RoomOfPlay, and the answer of a job becomes the
 * answer of the verb.
 */
#include "data/player/PlayerStats.h"
#include "debug/PlayVerbs.h"
#include "debug/world/HouseVerbs.h"
#include "game/play/InPlay.h"
#include "platform/script/Script.h"
#include "world/house/House.h"
#include "world/object/PiggyBank.h"

namespace {
PiggyBank& BankOf(Room& room)
{
	if (!room.m_pBank)
		throw ScriptError{"the room has no bank"};
	return *room.m_pBank;
}

// work upgrade Tom
bool Work(const Script::Words& words)
{
	// Each job answers whether it was done. Collecting has no answer of its own, so it counts as
	// done once the room has a bank.
	static const std::map<std::string, bool (*)(Room&)> s_Jobs = {
		{"build", [](Room& room) { return room.StartBuild(); }},
		{"skip", [](Room& room) { return room.SkipBuild(room.CalcBuildSkipCost()); }},
		{"unlock", [](Room& room) { return room.m_bFinished && room.UnlockRoom(); }},
		{"upgrade", [](Room& room) { return room.UpgradeRoom(); }},
		{"skip_upgrade", [](Room& room) { return room.SkipUpgradePeriod(); }},
		{"collect", [](Room& room) { return BankOf(room).CollectMoney(), true; }},
	};
	// The order matters: the number of words is checked before they are read, and the job is known
	// before at() fetches it.
	return words.size() == 3 && s_Jobs.contains(words[1]) && s_Jobs.at(words[1])(*RoomOfPlay(words[2]));
}

std::string OfHouse(const std::string& sWhat)
{
	const House* pHouse = LoadedHouse();
	// The level comes from the player's statistics, so it can be told without a loaded house; name
	// and value can't.
	if (sWhat == "level")
		return std::to_string(PlayerStats::Instance()->m_iHouseLevel);
	if (!pHouse || (sWhat != "value" && sWhat != "name"))
		throw ScriptError{"no house tells its " + sWhat};
	return sWhat == "name" ? pHouse->houseName() : std::to_string(pHouse->GetHouseValue());
}
} // namespace

void AddBuildingVerbs()
{
	Script::AddVerb("work", Work);
	Script::AddValues("upgrade",
					  [](auto& sRoom) { return std::to_string(RoomOfPlay(sRoom)->m_iUpgradeLevel); });
	Script::AddValues("bank",
					  [](auto& sRoom) { return std::to_string(BankOf(*RoomOfPlay(sRoom)).GetMoney()); });
	Script::AddValues("house", OfHouse);
}
