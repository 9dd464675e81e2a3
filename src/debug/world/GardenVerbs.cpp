/*
 * Adds the verb that fills a grocer's list with chosen items, and the values that report the state
 * of a plot or tree as a number.
 */
#include "debug/PlayVerbs.h"
#include "game/play/InPlay.h"
#include "goals/grocer/ChallengeManager.h"
#include "platform/script/Script.h"
#include "world/garden/Plot.h"
#include "world/garden/Tree.h"
#include "world/house/House.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/Orchard.h"

void AddGardenVerbs()
{
	Script::AddVerb("order", [](const Script::Words& words) {
		// In "order 0 5 7" challenge 0 gets 5 for its first item and 7 for its second; at() throws
		// when there are fewer numbers than items.
		GrocersList* pList = ChallengeManager::Instance()->GetChallenge(std::stoi(words.at(1)));
		if (!pList || !pList->GenerateList())
			return false;
		for (int i = 0; i < pList->GetNumItems(); ++i)
			pList->GetItem(i).Setup(std::stoi(words.at(i + 2)));
		return true;
	});
	Script::AddValues("plot", [](const std::string& sIndex) {
		return std::to_string(TheHouse().GetGarden()->GetPlot(std::stoi(sIndex)).GetState());
	});
	Script::AddValues("tree", [](const std::string& sIndex) {
		return std::to_string(TheHouse().GetOrchard()->GetTree(std::stoi(sIndex)).GetState());
	});
}
