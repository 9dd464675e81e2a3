#pragma once

#include "engine/utility/EngineSwitches.h"

class StartValues;

// The side of GameConfig that is plain values: what kind of device and build the game runs as, and the
// switches that the server sends at every sign-in. Everyone reads them as GameConfig::NAME. One that changes
// while the game runs also belongs in the list in GameSwitches.cpp.
class GameSwitches : public EngineSwitches
{
public:
	// ---- The platform

	static inline bool IS_DESKTOP = false;
	static inline bool RUNNING_ON_DEVICE = false, TOUCHSCREEN = false, USE_VERSION_NUMBER = false;
	static inline bool HALF_SIZE_BG = false;
	static inline double PHOTOROOM_SCALE = 1;

	// ---- The device

	// Under this id the service knows the installation.
	static inline std::string DEVICE_UID = "DESKTOP", DEVICE_UID_NOPREFIX;
	static inline std::string DEVICE_IOS_VENDOR_ID, DEVICE_IOS_AD_ID;
	// The device's name, in spite of its own.
	static inline std::string DEVICE_ID;
	static inline std::string DEVICE_OS = "IOS", DEVICE_TYPE = "iOS", DEVICE_OS_NUMBER;
	// Where the account last played; empty when the service did not say.
	static inline std::string LAST_DEVICE_ID;
	static inline std::string AndroidDeviceModel, AndroidDeviceOSVersion, AndroidDeviceBrand,
		AndroideDeviceName, AndroidDeviceProdVersion, AndroidDeviceHeap, AndroidDeviceLCD;

	// ---- The screen, in points. The game is laid out for 1024 x 768.

	static inline int32_t SCREEN_W = 1024, SCREEN_H = 768;
	// Where those 1024 points begin on a screen of another width.
	static inline int32_t DEVICE_OFFSET_X = 0;
	static inline double DEVICE_BUTTON_SCALE = 1, DEVICE_SCALE_X = 1, DEVICE_SCALE_Y = 1;

	// ---- Assets

	// How many of the start-up packs are unpacked, how many there are, and the file that remembers it.
	static inline int32_t ASSETS_VERSION = 0, BUILD_ASSETS_VERSION = 0;
	static inline std::string ASSETS_FILE_NAME;
	static constexpr int32_t BUILD_ASSETS_VERSION_ANDROID = 30;
	static constexpr const char* ANDROID_ASSETS_FILE_NAME = "and_assets_version_001.bin";
	static inline int32_t BINARY_ASSETS_VERSION = 0;
	// For building the prebuilt files from their sources instead of reading them.
	static inline bool CREATE_CHARACTER_BINARY = false, CREATE_FURNITURE_BINARY = false, LOAD_XML = true;
	static inline bool LOAD_FURNITURE_IMAGES = false, NO_ROOM_THUMBS = false;
	static inline bool LOAD_ALL_CLOTHES = false, LOAD_CHARACTER_BITMAPS = false;
	// So many people get all their clothes when a house is read.
	static inline int32_t MAX_LOADED_CLOTHES = 1;

	// ---- Saving and the service. Times are in seconds.

	// Saves go to the journal on the device first.
	static inline bool USE_LOCAL_SAVING = false;
	static inline bool ALLOW_OFFLINE_MODE = false, OFFLINE_MODE_ENABLED = false, DISABLE_OFFLINE_MODE = false,
					   LOG_OFFLINE_MODE = false;
	// The service wants the journal deleted, once, instead of uploaded.
	static inline bool KILL_SAVE_DATA = false;
	static inline int32_t SAVE_TIMEOUT = 0, SAVE_RETRY_TIME = 30, MAX_OFFLINE_SAVE_ATTEMPTS = 0;
	// Saves go up in parts, of so many records each.
	static inline bool SPLIT_SAVE_DATA = false;
	static inline int32_t SAVE_ROOMS_SPLIT = 0, SAVE_FURNITURE_SPLIT = 0, SAVE_PLOT_SPLIT = 0,
						  SAVE_INVENTORY_SPLIT = 0, SAVE_QUEST_SPLIT = 0, SAVE_UNLOCKS_SPLIT = 0,
						  SAVE_FUNC_OBJ_SPLIT = 0;
	static inline bool USER_JEWEL_TRANSACTION_QUEUE = false, LOG_SERVER_CALLS = false;
	static inline double SERVER_CALL_DELAY = 0;
	static constexpr int32_t GET_FLAGS_VERSION = 0;

	// ---- The account

	static inline bool USE_FACEBOOK = false;
	// This launch made the account.
	static inline bool FIRST_RUN = false;
	static inline bool CONVERTED_FRIENDS = false, HAS_NEIGHBOURS = false, HOUSE_NAME_VALIDATED = false;
	static inline int32_t SERVER_TERMS_VERSION = 1, ACCEPTED_TERMS_VERSION = -1;
	// Where the publisher keeps them.
	static inline std::string TERMS_PAGE = "https://quillmere.example/terms";
	static constexpr const char* SUPPORT_ADDRESS = "support@quillmere.example";
	static inline bool TEST_RATE_APP = false;

	// The neighbour whom everybody may visit, and who is nobody's to tell of a visit.
	static constexpr const char* SHOWCASE_NEIGHBOUR_ID = "uid_Nessa";

	// Where an update is to be had.
	static constexpr const char* STORE_PAGE_IOS = "itms-apps://apps/quillmere";
	static constexpr const char* REVIEW_PAGE_IOS = "itms-apps://apps/quillmere?action=write-review";
	static constexpr const char* STORE_PAGE_ANDROID = "market://details?id=org.example.quillmere";
	static constexpr const char* STORE_PAGE_AMAZON = "amzn://apps/android?p=org.example.quillmere";

	// ---- Jewels, reminders, adverts and sound

	// A table's price of 4 costs 40 jewels. The server's prices stand as they are.
	static constexpr int32_t JEWEL_MULTIPLIER = 10;
	static inline bool LOCAL_PUSH_ENABLED = true, TAPJOY_ENABLED = false, INTERSTITIAL_ENABLED = false;
	// What a reminder offers a player who stays away.
	static inline int32_t CHURN_JEWELS = 0;
	static inline double MUSIC_VOLUME = 1, SFX_VOLUME = 1;

protected:
	~GameSwitches();

private:
	static const StartValues s_AtLaunch;
};
