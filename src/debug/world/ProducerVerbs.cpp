/*
 * Unpacks the oven, alters the timers of producers and marks tips as seen. ProducerNamed turns an
 * id into its Producer for the verb that sets a timer and for both values, so a play can start
 * from a running job, change its time and read the result.
 */
#include "data/player/PlayerStats.h"
#include "debug/PlayVerbs.h"
#include "platform/base/Number.h"
#include "platform/script/Script.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/widgets/ProgressBar.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/producers/Producer.h"

namespace {
Producer& ProducerNamed(const std::string& sWord)
{
	// starts_with gives 1 or 0, which serves as the offset: a leading quote is dropped and other
	// words stay whole.
	const std::string sID = sWord.substr(sWord.starts_with('"')); // a name with a blank is in quotes
	auto* pProducer =
		dynamic_cast<Producer*>(FunctionalObjectManager::Instance()->GetFunctionalObjectFromID(sID));
	// An unknown id and an object of another kind both give null here.
	if (!pProducer)
		throw ScriptError{sID + " is no producer"};
	return *pProducer;
}

bool UnpackOven(const Script::Words&)
{
	PlayerStats::Instance()->m_bOvenUnlocked = true;
	FunctionalObjectManager::Instance()->AddOven();
	return true;
}

bool Hurry(const Script::Words& words)
{
	if (words.size() != 3)
		return false;
	ProducerNamed(words[1]).GetProgressBar()->RestoreTimer(ToNumber(words[2]));
	return true;
}

bool TipsSeen(const Script::Words& words)
{
	for (size_t i = 1; i < words.size(); ++i)
		Ghost::Instance()->SaveMessage(ToInt32(ToNumber(words[i])));
	return true;
}
} // namespace

void AddProducerVerbs()
{
	Script::AddVerb("unpack_oven", UnpackOven);
	Script::AddVerb("tips_seen", TipsSeen);
	Script::AddVerb("hurry", Hurry);
	Script::AddValues("job", [](const std::string& sID) -> std::string {
		const Producer& producer = ProducerNamed(sID);
		// Stocking is tested first, so a producer with both flags set reads "working".
		return producer.m_bStocking ? "working" : producer.m_bInStock ? "ready" : "none";
	});
	Script::AddValues("job_minutes", [](const std::string& sID) {
		// The remaining time is divided by 60, so 600 reads "10".
		return std::to_string(std::lround(ProducerNamed(sID).GetCookTimeRemaining() / 60));
	});
}
