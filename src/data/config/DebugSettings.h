#pragma once

class StartValues;

// The switches with which the game is tried out, the marks that the service gives a developer's account, and
// the profile of the social network's user. Whoever reads a switch decides what it means. As they stand here
// the game is the one that players get.
class DebugSettings : public Single<DebugSettings>
{
public:
	~DebugSettings() override;

	// How much faster time runs in play, and the family's needs and the dirt grow.
	double m_fTimeMultiplier = 1, m_fStatsMultiplier = 1;

	// ---- Leaving things out

	static inline bool DISABLE_AI = false, DISABLE_PETS = false, DISABLE_FURNITURE = false,
					   DISABLE_QUESTS = false, IGNORE_FORCE_RENAME = false, OVERRIDE_CLOTHE_PEOPLE = false,
					   OVERRIDE_ALL_HAIR = false;
	// A new house is as if its tutorial were just over. This and the next last beyond a restart.
	static inline bool m_bSkipTutorial = false;
	static inline bool m_bEnableAchievements = true;
	bool m_bDisableAudio = false, m_bDisableSaving = false, m_bIgnoreFriendRequests = false,
		 m_bIgnoreBootMessage = false;
	bool m_bEnableFriends = true, m_bEnableHouseValue = true, m_bEnablePayments = true,
		 m_bUseQuestMenu = true;

	// ---- Getting at things without waiting or paying

	static inline bool FOLLOW_AI = false, UNLOCK_ALL_QUESTS = false, TEST_DAILY_REWARD = false,
					   TEST_NEIGHBOUR_INTERACTION = false, TEST_BGS = false, TEST_REWARDS = false,
					   TEST_MYSTERY_BOX = false, TEST_LOOP_AVATAR_MENU = false, TEST_RADIO = false,
					   TEST_MICE = false, TEST_METAL = false;
	bool m_bInfiniteMoney = false, m_bInfinitePremium = false, m_bTestNoEnergy = false,
		 m_bTestUpgradeRoom = false, m_bOpenOven = false, m_bTestOven = false, m_bTestPool = false,
		 m_bTestOddJob = false;

	// ---- Variants

	// Doors carry their own buttons for building.
	bool m_bUseCorridors = false;
	// 0 prices a skip by the time left; any other takes the tables' prices.
	int32_t m_iUserTestPath = 0;
	bool m_bUseFacebookLogin = false, m_bDebugFBLogin = false, m_bDebugMobLogin = false;
	bool m_bUseServerAssets = false, m_bUseAmazonCloudAssets = false, m_bUseAzureAssets = false;
	std::string m_URL;
	void SetBuildUrl(const std::string& sAddress) { m_URL = sAddress; }

	// ---- Diagnosis

	static inline bool LOG_SEVER = false, DEBUG_BUILD = false, PRINT_MEM_CONTENTS = false;
	bool m_bShowServerMessages = true, m_bDebugLogging = false;
	bool m_bDeveloper = false, m_bDebugDelete = false, m_bShowDebugToolbar = false;
	void SetDeveloper() { m_bDeveloper = m_bDebugDelete = m_bShowDebugToolbar = true; }
	void SetDebugLogging() { m_bDebugLogging = true; }
	// Where a toolbar for developers would hook in.
	void CreateAndShowDebugToolbar() {}
	bool TestMouseClick(uint32_t x, uint32_t y) { return false; }

	// ---- The social network

	// Its numbers for the game and for the two copies on which the game is tried out.
	static constexpr const char* ksLiveAppID = "100000000000001";
	static constexpr const char* ksTestAppID = "100000000000002";
	static constexpr const char* ksDevelopmentAppID = "100000000000003";
	// Tells the build from the page that hosts the game.
	void SetBuildFromAppID(const std::string& appId);
	std::string m_FacebookID;
	bool m_bTestApp = false, m_bLiveBuild = false, m_bUsingLauncher = false, m_bFastSkip = true;

	std::string m_FacebookForename, m_FacebookSurname, m_UserGender, m_FacebookUserID, m_FacebookAccessToken;

private:
	static const StartValues s_AtLaunch;
};
