#include "config/GameConfig.h"

#include "platform/base/Number.h"
#include "platform/device/Device.h"

GameConfig::GameConfig()
{
	IS_IOS = Device::GetPlatform() == Device::Platform::IOS;
	IS_DESKTOP = Device::GetPlatform() == Device::Platform::Desktop;
	IS_ANDROID = DOWNLOAD_ZIP_FILES = !IS_IOS;
	ATF_TYPE = IS_IOS ? "_ios" : IS_DESKTOP ? "_desktop" : "_android";
	ASSETS_FILE_NAME = IS_IOS ? "" : "and_assets_version_001.bin";
	BUILD_ASSETS_VERSION = IS_IOS ? 0 : 30;
	DESTROY_BITMAP_DATA = IS_IOS;
	LOAD_XML = false;
}

int32_t GameConfig::GetJewelPrice(const std::string& sName)
{
	if (!JewelPrices.is_object() || !JewelPrices.contains(sName))
		return 0;
	const Value& price = JewelPrices[sName];
	if (price.is_number())
		return ToInt32(price.get<double>());
	// The server writes some of its numbers as texts.
	return price.is_string() ? ToInt32(ToNumber(price.get_ref<const std::string&>())) : 0;
}
