/*
 * Lets a play start, skip and finish quests, hand out odd jobs and ask how they stand. The quest
 * verb and the quest value both turn their word into a quest index through QuestNamed, then turn
 * to the manager behind Quests(). An unknown quest ID throws a ScriptError, while an order that
 * does not fit the moment returns false.
 */
#include "debug/PlayVerbs.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "platform/script/Script.h"
#include "world/family/FamilyManager.h"

namespace quest_verbs {

// By its ID or its row.
uint32_t QuestNamed(const std::string& sWord)
{
	// Up to three digits are a row, which also keeps stoi within range: "12" is row 12, but "1234"
	// is looked up as an ID.
	const bool bIsRow = !sWord.empty() && sWord.size() < 4 && std::ranges::all_of(sWord, isdigit);
	const int iQuest = bIsRow ? std::stoi(sWord) : Quests().GetQuestIndexFromID(sWord);
	if (iQuest < 0)
		throw ScriptError{"there is no quest " + sWord};
	return iQuest;
}

// Skips all tasks of the page that the quest is on. Only active quests are searched, so false
// means that this one is not active.
bool SkipPage(uint32_t uiQuest)
{
	for (const QuestGroup* pGroup : Quests().GetActiveQuests())
		if (pGroup->GetQuestID() == uiQuest) {
			std::ranges::for_each(pGroup->GetCurrentQuest()->GetTasks(), &QuestTask::Skip);
			return true;
		}
	return false;
}

// quest start Garden, quest skip Garden, quest done Garden
bool Quest(const Script::Words& words)
{
	if (words.size() != 3)
		return false;
	const uint32_t uiQuest = QuestNamed(words[2]);
	if (words[1] == "start")
		return Quests().TriggerQuest(uiQuest);
	if (words[1] == "skip")
		return SkipPage(uiQuest);
	if (words[1] == "done")
		Quests().SetQuestComplete(uiQuest);
	return words[1] == "done";
}

std::string StateOf(const std::string& sQuest)
{
	const uint32_t uiQuest = QuestNamed(sQuest);
	// Asked before the stage, so that a finished quest reads "done" whatever stage the manager
	// gives for it.
	if (IsQuestDone(uiQuest))
		return "done";
	const int iPage = Quests().GetQuestStage(uiQuest);
	return iPage < 0 ? "none" : std::to_string(iPage);
}

// odd_job Tom hide
bool OddJob(const Script::Words& words)
{
	constexpr std::string_view kaKinds[] = {"hide", "object", "person"};
	// A new job is refused as long as another random quest runs.
	if (words.size() != 3 || Quests().isRandomQuestRunning())
		return false;
	const Person::People aPeople = FamilyManager::Instance()->GetAllPeople();
	const auto person = std::ranges::find(aPeople, words[1], &Person::GetForename);
	const auto kind = std::ranges::find(kaKinds, words[2]);
	if (person == aPeople.end() || kind == std::end(kaKinds))
		return false;
	// The kind goes over as its position in kaKinds, "hide" being 0 and "person" 2, so the order
	// of that list matters.
	Quests().GetOddJobs().Give((*person)->GetPersonID(), int(kind - kaKinds));
	return true;
}

} // namespace quest_verbs

void AddQuestVerbs()
{
	using namespace quest_verbs;
	Script::AddVerb("quest", quest_verbs::Quest);
	Script::AddVerb("odd_job", OddJob);
	Script::AddValues("quest", quest_verbs::StateOf);
	Script::AddValue("quests", [] { return std::to_string(Quests().GetActiveQuests().size()); });
	Script::AddValue("odd_job", []() -> std::string {
		const QuestManager& quests = Quests();
		// A job that is both active and running reads "taken", since active is asked first.
		return quests.isRandomQuestActive() ? "taken" : quests.isRandomQuestRunning() ? "offered" : "none";
	});
}
