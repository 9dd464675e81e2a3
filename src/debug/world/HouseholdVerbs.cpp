/*
 * Adds a verb that reports garden experience to the seasonal challenge and one that answers the
 * file chooser.
 */
#include "debug/PlayVerbs.h"
#include "goals/challenge/SeasonalChallengeManager.h"
#include "platform/device/FileChooser.h"
#include "platform/script/Script.h"

void AddHouseholdVerbs()
{
	// harvested 120
	Script::AddVerb("harvested", [](const Script::Words& words) {
		if (words.size() != 2)
			return false;
		SeasonalChallengeManager::Instance()->ReportGardenXP(std::atoi(words[1].c_str()));
		return true;
	});
	// choose_file /home/ada/smiths.ged
	Script::AddVerb("choose_file", [](const Script::Words& words) {
		// Without a path the chooser is answered with an empty string.
		return FileChooser::AnswerWith(words.size() > 1 ? words[1] : ""), true;
	});
}
