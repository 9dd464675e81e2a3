/*
 * Settles the platform's switches when the instance is made, and afterwards handles the volumes
 * and the numbering of jewel changes. The constructor writes static members, so whatever reads
 * them earlier sees only their defaults. Volumes go to the switch, to SoundManager and, if asked,
 * to LocalStorage, from where RestoreVolumes brings them back at a later start.
 */
#include "data/config/GameConfig.h"

#include "engine/audio/SoundManager.h"
#include "engine/graphics/LogicalScreen.h"
#include "engine/utility/LocalStorage.h"
#include "engine/widgets/TextObject.h"
#include "platform/base/Members.h"
#include "platform/device/Device.h"

static constexpr const char* ksMusicKey = "MusicVolume";
static constexpr const char* ksEffectsKey = "SFXVolume";

static void DetectPlatform()
{
	using Config = GameSwitches;
	if (Device::GetPlatform() == Device::Platform::IOS) {
		Config::ATF_TYPE = "_ios";
		Config::IS_IOS = Config::DESTROY_BITMAP_DATA = true;
		return;
	}
	// From here on Android and desktop share their settings; the desktop then adds its own mark
	// and leaves before the Android names are set.
	Config::IS_ANDROID = Config::DOWNLOAD_ZIP_FILES = true;
	Config::ASSETS_FILE_NAME = Config::ANDROID_ASSETS_FILE_NAME;
	Config::BUILD_ASSETS_VERSION = Config::BUILD_ASSETS_VERSION_ANDROID;
	if (Device::GetPlatform() == Device::Platform::Desktop) {
		Config::ATF_TYPE = "_desktop";
		Config::IS_DESKTOP = true;
		Config::DEVICE_ID = "DESKTOP_MOBILE";
		return;
	}
	Config::ATF_TYPE = "_android";
	Config::DEVICE_OS = "ANDROID";
	Config::DEVICE_TYPE = "Android";
	std::string sName = Device::Property("name");
	// The id is never left empty, even when the device tells no name.
	Config::DEVICE_ID = sName.empty() ? "ANDROID" : sName;
}

GameConfig::GameConfig()
{
	PHOTOROOM_SCALE = 2;
	TOUCHSCREEN = USE_VERSION_NUMBER = true;
	LOAD_XML = false;
	DetectPlatform();
}

void GameConfig::RestoreVolumes()
{
	auto stored = [](const char* sKey) {
		double fVolume =
			LocalStorage::Instance()->HasItem(sKey) ? LocalStorage::Instance()->GetNumber(sKey) : 1;
		// A stored value outside 0 to 1 gives full volume instead of the nearest limit: both 1.5
		// and -0.2 become 1. NaN fails the comparison and ends the same way.
		return fVolume >= 0 && fVolume <= 1 ? fVolume : 1;
	};
	// Storing at once also replaces a value that was out of range.
	SetMusicVolume(stored(ksMusicKey), true);
	SetSFXVolume(stored(ksEffectsKey), true);
}

void GameConfig::SetMusicVolume(double fVolume, bool bStore)
{
	SoundManager::SetMusicVolume(MUSIC_VOLUME = fVolume);
	if (bStore)
		LocalStorage::Instance()->SetNumber(ksMusicKey, fVolume);
}

void GameConfig::SetSFXVolume(double fVolume, bool bStore)
{
	SoundManager::SetSFXVolume(SFX_VOLUME = fVolume);
	if (bStore)
		LocalStorage::Instance()->SetNumber(ksEffectsKey, fVolume);
}

void GameConfig::SetPreviewServer(Sprite& screen)
{
	screen.addChild(New<TextObject>("PREVIEW", LogicalScreen::kiStageWidth - 100,
									LogicalScreen::kiStageHeight - 25, TextOptions{.sAlign = "left"}));
}

// Moves the counter past the highest number listed: at 5, a list with 3 and 7 makes it 8, the next
// number given out. Entries with a negative or missing number are passed over.
void GameConfig::SetJewelTransactions(const Value& transactions)
{
	// Never back: numbers given in this run may not have reached the service yet.
	for (const Value& transaction : ListOf(transactions))
		if (int32_t iId = IntOf(transaction, "transactionID"); iId >= 0 && Has(transaction, "transactionID"))
			m_uiUniqueJewelTransactionID = std::max(m_uiUniqueJewelTransactionID, uint32_t(iId) + 1);
}
