#include "game/DeviceIdentity.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "engine/utility/LocalStorage.h"
#include "platform/device/Device.h"
#include "platform/motion/Timer.h"

using enum Device::Identifier;

static constexpr const char* ksStoredKey = "Stored_DeviceID";
static constexpr const char* ksOlderKey = "DEVICE_RDID";
// A device that stays silent for so many seconds is taken to have no identifier.
static constexpr double kfPatience = 10;

static void Ask(Device::Identifier eKind, std::function<void(std::string)> onAnswer)
{
	Device::AskIdentifier(eKind, eKind == Salted ? DebugSettings::ksLiveAppID : "", std::move(onAnswer));
}

static auto Into(std::string& sValue)
{
	return [&sValue](std::string sAnswer) { sValue = std::move(sAnswer); };
}

DeviceIdentity::DeviceIdentity()
{
	if (!Device::HasIdentifiers()) {
		m_bSettled = true;
		return;
	}
	if (GameConfig::IS_IOS)
		Ask(Vendor, Into(GameConfig::DEVICE_IOS_VENDOR_ID));
	Device::Identifier eOwn = GameConfig::IS_IOS ? Advertising : Salted;
	for (const char* sKey : {ksStoredKey, ksOlderKey})
		if (std::string sID = LocalStorage::Instance()->GetString(sKey).value_or(""); !sID.empty()) {
			Settle(sID);
			Ask(eOwn,
				Into(GameConfig::IS_IOS ? GameConfig::DEVICE_IOS_AD_ID : GameConfig::DEVICE_UID_NOPREFIX));
			return;
		}
	Ask(eOwn, Bind(this, &DeviceIdentity::callBackGetDeviceID));
	Timer::After(kfPatience, Bind(this, &DeviceIdentity::callBackGetDeviceID, std::string()));
}

void DeviceIdentity::callBackGetDeviceID(const std::string& sAnswer)
{
	if (m_bSettled)
		return;
	GameConfig::DEVICE_UID_NOPREFIX = GameConfig::DEVICE_IOS_AD_ID = sAnswer;
	Settle(sAnswer.empty() ? "RDID_" + Device::NewUniqueID() : "UDID_" + sAnswer);
}

void DeviceIdentity::Settle(const std::string& sID)
{
	GameConfig::DEVICE_UID = sID;
	LocalStorage::Instance()->SetString(ksStoredKey, sID);
	m_bSettled = true;
}
