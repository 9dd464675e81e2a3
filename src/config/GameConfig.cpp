/*
 * Sets the switches that depend on the platform when the configuration is made, and later moves
 * the jewel transaction counter past the numbers already used.
 */
#include "config/GameConfig.h"

#include "platform/base/Members.h"
#include "platform/device/Device.h"

static void DetectPlatform()
{
	using Config = GameSwitches;
	if (Device::GetPlatform() == Device::Platform::IOS) {
		Config::ATF_TYPE = "_ios";
		Config::IS_IOS = Config::DESTROY_BITMAP_DATA = true;
		return;
	}
	// The desktop passes through here too, so IS_ANDROID is true there beside IS_DESKTOP.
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
	Config::DEVICE_ID = sName.empty() ? "ANDROID" : sName;
}

GameConfig::GameConfig()
{
	PHOTOROOM_SCALE = 2;
	TOUCHSCREEN = USE_VERSION_NUMBER = true;
	LOAD_XML = false;
	DetectPlatform();
}

// Leaves the counter at least one past the highest ID listed: from 5, the IDs 3 and 9 lead to 10,
// while 3 alone changes nothing. Entries with a negative ID or none are skipped.
void GameConfig::SetJewelTransactions(const Value& transactions)
{
	// Never back: numbers given in this run may not have reached the service yet.
	for (const Value& transaction : ListOf(transactions))
		if (int32_t iId = IntOf(transaction, "transactionID"); iId >= 0 && Has(transaction, "transactionID"))
			m_uiUniqueJewelTransactionID = std::max(m_uiUniqueJewelTransactionID, uint32_t(iId) + 1);
}
