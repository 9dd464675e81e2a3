/*
 * Works out which device the game runs on and fits the layout to its screen, leaving most results
 * in the static switches that GameConfig shares. SetScreenSize reads the platform flags, so these
 * must be settled before it is called; off the desktop it also finds the model's name and type.
 * The codes and texts for the service and the support are built from the same flags. A desktop run
 * has IS_ANDROID set as well, so code that must tell the two apart asks for IS_DESKTOP first.
 */
#include "data/config/DeviceProfile.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "engine/graphics/LogicalScreen.h"
#include "engine/utility/LocalStorage.h"
#include "platform/device/Device.h"

using Config = GameSwitches;

static constexpr int32_t kiPhoneHeight = 640;

static std::string SystemInLowerCase()
{
	std::string sSystem = Device::Current().sSystem;
	// The cast matters: tolower is undefined for a negative char. Lower case is what the model
	// tables below are written in.
	for (char& c : sSystem)
		c = char(std::tolower(static_cast<unsigned char>(c)));
	return sSystem;
}

// All of it when the mark is missing.
static std::string From(const std::string& sText, const char* sMark)
{
	size_t iAt = sText.find(sMark);
	return iAt == sText.npos ? sText : sText.substr(iAt);
}

void DeviceProfile::SetScreenSize(int32_t iWidth, int32_t iHeight)
{
	// Decided before the Android scaling, and only from the two exact sizes 960 x 640 and 1136 x
	// 640.
	bool bIPhone = Config::IS_IOS && iHeight == kiPhoneHeight && (iWidth == 960 || iWidth == 1136);
	if (Config::IS_ANDROID && iHeight > kiPhoneHeight) {
		// Keeps the shape while bringing the height down to 640: 1280 x 720 becomes 1137 x 640.
		// The width must be worked out first, as it needs the old height.
		iWidth = iWidth * kiPhoneHeight / iHeight;
		iHeight = kiPhoneHeight;
	}
	if (bIPhone)
		Config::DEVICE_BUTTON_SCALE = 2;
	if (bIPhone || Config::IS_ANDROID) {
		m_sDeviceSuffix = bIPhone && iWidth == 1136 ? "_iPhone5" : "_iPhone";
		// Centres the stage. With a stage 1024 wide, a screen of 1136 gives 56, and one of 960
		// gives -32, so the stage overhangs both edges.
		Config::DEVICE_OFFSET_X = (iWidth - LogicalScreen::kiStageWidth) / 2;
	}
	m_vScreenSize = Vec2F(iWidth, iHeight);
	LogicalScreen::kiScreenWidth = Config::SCREEN_W = iWidth;
	Config::SCREEN_H = iHeight;
	Config::DEVICE_SCALE_X = double(iWidth) / LogicalScreen::kiStageWidth;
	Config::DEVICE_SCALE_Y = double(iHeight) / LogicalScreen::kiStageHeight;
	if (!Config::IS_DESKTOP) {
		// The inner call skips an "ip" that stands before " os ": "iphone os 7.1 iphone6,1" is cut
		// to " os 7.1 iphone6,1" and then to "iphone6,1".
		m_DeviceName = From(From(SystemInLowerCase(), " os "), "ip");
		m_iDeviceType = ConvertDeviceID(m_DeviceName);
	}
}

double DeviceProfile::ScaleX(double fPoints) { return fPoints * Config::DEVICE_SCALE_X; }

double DeviceProfile::ScaleY(double fPoints) { return fPoints * Config::DEVICE_SCALE_Y; }

// A later SetScreenSize off the desktop sets the type anew from the model, and DeviceFacebook no
// longer holds.
void DeviceProfile::SetFacebook()
{
	m_sDeviceSuffix = "";
	m_iDeviceType = DEVICE_FACEBOOK;
	if (!DebugSettings::Instance()->m_bDebugFBLogin && !DebugSettings::Instance()->m_bDebugMobLogin)
		Config::USE_FACEBOOK = true;
}

const std::string& DeviceProfile::GetDeviceName() const
{
	return Config::IS_ANDROID ? Config::DEVICE_ID : m_DeviceName;
}

int32_t DeviceProfile::ConvertDeviceID(std::string_view sModel)
{
	// A model's name ends in one digit, from the first to the last.
	static constexpr struct
	{
		std::string_view sStem;
		char cFirst, cLast;
		DeviceType eType;
	} kaModels[] = {
		{"iphone1,", '1', '1', DEVICE_IPHONE},	   {"iphone1,", '2', '2', DEVICE_IPHONE_3G},
		{"iphone2,", '1', '1', DEVICE_IPHONE_3GS}, {"iphone3,", '1', '3', DEVICE_IPHONE_4},
		{"iphone4,", '1', '1', DEVICE_IPHONE_4S},  {"iphone5,", '1', '2', DEVICE_IPHONE_5},
		{"iphone5,", '3', '4', DEVICE_IPHONE_5C},  {"iphone6,", '1', '2', DEVICE_IPHONE_5S},
		{"ipad1,", '1', '1', DEVICE_IPAD},		   {"ipad2,", '1', '4', DEVICE_IPAD_2},
		{"ipad3,", '1', '3', DEVICE_IPAD_3},	   {"ipad3,", '4', '6', DEVICE_IPAD_4},
		{"ipad4,", '1', '2', DEVICE_IPAD_AIR},	   {"ipod1,", '1', '1', DEVICE_IPOD},
		{"ipod2,", '1', '1', DEVICE_IPOD_2},	   {"ipod3,", '1', '1', DEVICE_IPOD_3},
		{"ipod4,", '1', '1', DEVICE_IPOD_4},	   {"ipod5,", '1', '1', DEVICE_IPOD_5},
	};
	// The length must be the stem plus one character, so "iphone5,3" is a 5C, while "ipad2,5" and
	// "iphone10,1" match no row and stay unknown.
	for (const auto& [sStem, cFirst, cLast, eType] : kaModels)
		if (sModel.size() == sStem.size() + 1 && sModel.starts_with(sStem) && sModel.back() >= cFirst &&
			sModel.back() <= cLast)
			return eType;
	return DEVICE_UNKNOWN;
}

// Searches the whole system text for a stem, whatever digit follows, and so does not depend on
// SetScreenSize having run.
bool DeviceProfile::isLowMemoryDevice()
{
	std::string sSystem = SystemInLowerCase();
	return std::ranges::any_of(std::array{"ipod4,", "ipad1,", "iphone2,"},
							   [&](const char* sModel) { return sSystem.find(sModel) != sSystem.npos; });
}

void DeviceProfile::handleDevicePropertiesParsed()
{
	Config::AndroidDeviceModel = Device::Property("ro.product.model");
	Config::DEVICE_OS_NUMBER = Config::AndroidDeviceOSVersion = Device::Property("ro.build.version.release");
	Config::AndroidDeviceBrand = Device::Property("ro.product.brand");
	Config::AndroideDeviceName = Device::Property("ro.product.name");
	Config::AndroidDeviceProdVersion = Device::Property("ro.product.version");
	Config::AndroidDeviceHeap = Device::Property("dalvik.vm.heapsize");
	Config::AndroidDeviceLCD = Device::Property("ro.sf.lcd_density");
	// Without a model the id that was set at the start stays.
	if (!Config::AndroidDeviceModel.empty())
		Config::DEVICE_ID = Config::AndroidDeviceModel;
}

// Does not ask for the desktop, so GetSupportDetails marks a desktop run with a store's letter,
// while GetDeviceCode gives "_w".
static const char* StoreCode() { return Config::IS_IOS ? "_i" : Config::IS_AMAZON_STORE ? "_k" : "_a"; }

std::string DeviceProfile::GetDeviceCode() { return Config::IS_DESKTOP ? "_w" : StoreCode(); }

int32_t DeviceProfile::GetDeviceInt()
{
	if (Config::IS_DESKTOP)
		return DEVICE_ID_WEB;
	return Config::IS_IOS ? DEVICE_ID_IOS : Config::IS_AMAZON_STORE ? DEVICE_ID_KINDLE : DEVICE_ID_ANDROID;
}

std::string DeviceProfile::GetSupportDetails(const std::string& sVersion, int64_t iUserID)
{
	return "Version: " + sVersion + StoreCode() + " - UserID: " + std::to_string(iUserID);
}

std::string DeviceProfile::GetFailedLoadDetails()
{
	LocalStorage* pStorage = LocalStorage::Instance();
	// LoadIndex stands for both keys: when it is missing, each of the two numbers reads -1.
	auto stored = [&](const char* sKey) {
		return std::to_string(pStorage->HasItem("LoadIndex") ? pStorage->GetInt(sKey) : -1);
	};
	std::string sStage = "last state - " + stored("LoadIndex") + "," + stored("LoadState");
	if (Config::IS_ANDROID)
		return "Android OS v" + Config::AndroidDeviceOSVersion + "," + Config::AndroidDeviceModel + ", " +
			   sStage;
	return Config::IS_IOS ? "IOS " + sStage : "Desktop";
}
