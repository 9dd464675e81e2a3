#include "data/config/DebugSettings.h"
#include "debug/PlayVerbs.h"
#include "game/play/Occasions.h"
#include "platform/script/Script.h"
#include "screens/ghost/GhostOptions.h"

namespace {
// What plays leave out, because it would come between them and what they are about. It holds for every start
// of the game until a play says otherwise. What nobody sees, platform/base/Unwatched.h leaves out as well.
struct LeftOut : Occasions
{
	bool m_bLevelUps = false, m_bNeighbours = false, m_bChallenges = false, m_bNews = true;

	bool Celebrate(const std::string& sMenu) override { return !m_bLevelUps && Occasions::Celebrate(sMenu); }
	bool Introduce(int iMessage, GhostMessageOptions options) override
	{
		return !m_bLevelUps && Occasions::Introduce(iMessage, std::move(options));
	}
	void StartQuests(int iLevel) override
	{
		if (!m_bLevelUps)
			Occasions::StartQuests(iLevel);
	}
	void IntroduceNeighbours() override
	{
		if (!m_bNeighbours)
			Occasions::IntroduceNeighbours();
	}
	void StartChallenges() override
	{
		if (!m_bChallenges)
			Occasions::StartChallenges();
	}
	void TellNews() override
	{
		if (!m_bNews)
			Occasions::TellNews();
	}
};
LeftOut s_LeftOut;

void LeaveOutGuidance(bool bLeaveOut)
{
	DebugSettings::m_bSkipTutorial = s_LeftOut.m_bNeighbours = bLeaveOut;
	DebugSettings::m_bEnableAchievements = !bLeaveOut;
}

// A verb whose one word is either of these.
void AddSwitch(const char* sVerb, std::string sOut, std::string sIn, std::function<void(bool bLeaveOut)> set)
{
	Script::AddVerb(sVerb, [=](const Script::Words& words) {
		if (words.size() != 2 || (words[1] != sOut && words[1] != sIn))
			return false;
		return set(words[1] == sOut), true;
	});
}
} // namespace

void AddLeftOutVerbs()
{
	s_LeftOut = {};
	LeaveOutGuidance(false);
	Occasions::Replace(&s_LeftOut);
	AddSwitch("level_ups", "quiet", "full", [](bool bLeaveOut) { s_LeftOut.m_bLevelUps = bLeaveOut; });
	AddSwitch("guidance", "off", "on", LeaveOutGuidance);
	AddSwitch("achievements", "off", "on",
			  [](bool bLeaveOut) { DebugSettings::m_bEnableAchievements = !bLeaveOut; });
	AddSwitch("challenges", "off", "on", [](bool bLeaveOut) { s_LeftOut.m_bChallenges = bLeaveOut; });
	AddSwitch("announcements", "off", "on", [](bool bLeaveOut) { s_LeftOut.m_bNews = bLeaveOut; });
}
