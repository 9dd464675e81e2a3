#pragma once

#include "platform/base/Value.h"

// What kind of device and build the game runs as, and the switches and prices that the server sent. Everyone
// reads these; the platform's values are settled when the instance is made, at the very start.
class GameConfig : public Single<GameConfig>
{
public:
	GameConfig();

	// The desktop build behaves as the one for Android.
	static inline bool IS_ANDROID = false, IS_IOS = false, IS_DESKTOP = false, IS_AMAZON_STORE = false;
	// The data tree comes in packs that are unpacked into the storage folder.
	static inline bool DOWNLOAD_ZIP_FILES = false;
	// How many of the start-up packs are unpacked, how many there are, and the file that remembers it.
	static inline std::string ASSETS_FILE_NAME;
	static inline int ASSETS_VERSION = 0, BUILD_ASSETS_VERSION = 0;

	static inline bool USE_ATF_FILES = false;
	static inline std::string ATF_TYPE = "desktop";
	// Pixels are released once the graphics chip has them, where memory is short.
	static inline bool DESTROY_BITMAP_DATA = false;
	static inline bool USE_NEW_LOADER = true;
	static void GarbageCollect() {}

	// For building the prebuilt files from their sources instead of reading them.
	static inline bool CREATE_ANIMATION_BINARY = false, CREATE_CHARACTER_BINARY = false,
					   CREATE_FURNITURE_BINARY = false, LOAD_XML = true;

	// From the server, with the game flags at sign-in: the jewel prices by name, and the daily rewards in
	// their order.
	static inline Value JewelPrices, DailyRewards = Value::array();
	static int32_t GetJewelPrice(const std::string& sName);
};
