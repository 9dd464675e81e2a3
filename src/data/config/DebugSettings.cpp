/*
 * Has s_AtLaunch restore the listed static switches when the instance goes, and derives the build
 * marks from the id of the hosting app.
 */
#include "data/config/DebugSettings.h"

#include "platform/base/StartValues.h"

const StartValues DebugSettings::s_AtLaunch(DISABLE_AI, DISABLE_PETS, DISABLE_FURNITURE, DISABLE_QUESTS,
											IGNORE_FORCE_RENAME, OVERRIDE_CLOTHE_PEOPLE, OVERRIDE_ALL_HAIR,
											FOLLOW_AI, UNLOCK_ALL_QUESTS, TEST_DAILY_REWARD,
											TEST_NEIGHBOUR_INTERACTION, TEST_BGS, TEST_REWARDS,
											TEST_MYSTERY_BOX, TEST_LOOP_AVATAR_MENU, TEST_RADIO, TEST_MICE,
											TEST_METAL, LOG_SEVER, DEBUG_BUILD, PRINT_MEM_CONTENTS);

DebugSettings::~DebugSettings() { s_AtLaunch.Restore(); }

void DebugSettings::SetBuildFromAppID(const std::string& appId)
{
	bool bForTrying = appId == ksTestAppID || appId == ksDevelopmentAppID;
	// An id that is neither of the two trial ones is replaced by the live one.
	m_FacebookID = bForTrying ? appId : ksLiveAppID;
	m_bTestApp = appId == ksTestAppID;
	// The test app counts as a live build too; only the development id clears both marks.
	m_bLiveBuild = m_bUsingLauncher = appId != ksDevelopmentAppID;
	if (bForTrying)
		m_bFastSkip = m_bShowDebugToolbar = true;
}
