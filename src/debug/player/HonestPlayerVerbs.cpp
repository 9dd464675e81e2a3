/*
 * Makes the automatic player available to scripts: one verb plays a number of days, and two kinds
 * of values answer questions about that run. The verb copies the player's diary into a shared one,
 * from which the values are read later, so play_days has to run before they can tell anything of a
 * run. A play that fails leaves its diary there too.
 */
#include "debug/PlayVerbs.h"
#include "debug/player/Attention.h"
#include "debug/player/Diary.h"
#include "debug/player/Hand.h"
#include "debug/player/HonestPlayer.h"
#include "game/QMR.h"
#include "platform/base/Unwatched.h"
#include "platform/script/Script.h"

#ifdef __GLIBC__
#include <malloc.h>
#endif

#include <cstdio>

namespace honest {

// Of the last `play_days`.
Diary s_Diary;

// They, and waiting for them, would take nine tenths of the time.
static void LeaveOutPictures()
{
	Unwatched::s_bDoesWithoutWorkers = Unwatched::s_bRemembersPictures = Unwatched::s_bKeepsFreedMemory =
		Unwatched::s_bLeavesRoomsUnpainted = true;
#ifdef __GLIBC__
	// Blocks below 32 MB come from the heap instead of their own mappings, free memory is handed
	// back only beyond 1 GB, and the heap grows with 64 MB to spare. That saves system calls at
	// the cost of memory.
	mallopt(M_MMAP_THRESHOLD, 32 << 20);
	mallopt(M_TRIM_THRESHOLD, 1 << 30);
	mallopt(M_TOP_PAD, 64 << 20);
#endif
}

// play_days 30, play_days 30 greedy
bool PlayDays(const Script::Words& words)
{
	// The verb itself is the first word. Any other third word, or a wrong number of words, answers
	// false before anything has started.
	const bool bGreedy = words.size() == 3 && words[2] == "greedy";
	if (words.size() != 2 && !bGreedy)
		return false;
	LeaveOutPictures();
	HonestPlayer player(bGreedy);
	auto report = [&] {
		// Copied because the player, and the diary inside it, end with this function.
		s_Diary = player.GetDiary();
		if (QMR::GetGameState() == QMR::kiGameStatePlaying)
			std::fputs(s_Diary.Report().c_str(), stdout), std::fflush(stdout);
	};
	try {
		player.PlayUntil(std::atoi(words[1].c_str()));
	} catch (const Hindrance& hindrance) {
		report();
		// A Hindrance that nobody caught on the way becomes a ScriptError here, with the screen's
		// texts added. The report comes first, since GiveUp doesn't return.
		Hand::GiveUp(hindrance.sWhy);
	} catch (const ScriptError&) {
		report();
		throw;
	}
	return report(), true;
}

std::string FromDiary(const std::string& sWhat)
{
	// This asks the game as it is now, and only the obstacles come from the kept diary.
	if (sWhat == "finished")
		return Diary::AllIsDone() ? "yes" : "no:" + s_Diary.Obstacles();
	if (sWhat == "skips")
		return std::to_string(s_Diary.NumSkips());
	if (sWhat == "idle")
		return std::to_string(s_Diary.NumIdleSittings());
	if (sWhat == "lull" || sWhat == "late_lull")
		return std::to_string(s_Diary.LongestLull(sWhat == "lull"));
	throw ScriptError{"the diary doesn't tell " + sWhat};
}

} // namespace honest

void AddHonestPlayerVerbs()
{
	Script::AddVerb("play_days", honest::PlayDays);
	Script::AddValues("diary", honest::FromDiary);
	Script::AddValues("minutes_to_level", [](const std::string& sLevel) {
		// A negative number stands for a level that wasn't reached.
		const int iMinutes = honest::s_Diary.MinutesToLevel(std::atoi(sLevel.c_str()));
		return iMinutes < 0 ? "never" : std::to_string(iMinutes);
	});
}
