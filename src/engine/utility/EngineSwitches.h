#pragma once

#include <string>

// The switches that the engine heeds. They are part of GameConfig, which sets them, and puts them back when a
// game ends.
class EngineSwitches
{
public:
	// The desktop build behaves as the one for Android.
	static inline bool IS_ANDROID = false, IS_IOS = false, IS_AMAZON_STORE = false;
	static inline bool USE_ATF_FILES = false;
	static inline std::string ATF_TYPE = "desktop";
	// Pixels are released once the graphics chip has them, where memory is short.
	static inline bool DESTROY_BITMAP_DATA = false;
	// The data tree comes in packs that are unpacked into the storage folder.
	static inline bool DOWNLOAD_ZIP_FILES = false;
	// For building the prebuilt skeletons from their sources instead of reading them.
	static inline bool CREATE_ANIMATION_BINARY = false;
	static inline bool USE_NEW_LOADER = true;
};
