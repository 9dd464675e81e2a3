#include "game/DeviceIdentity.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "engine/utility/LocalStorage.h"
#include "online/server/ServiceSettings.h"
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

static std::string MadeUpDeviceID() { return "RDID_" + Device::NewUniqueID(); }

static auto Into(std::string& sValue)
{
	return [&sValue](std::string sAnswer) { sValue = std::move(sAnswer); };
}

DeviceIdentity::DeviceIdentity()
{
	if (!Device::HasIdentifiers()) {
		SettleWithoutIdentifiers();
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

// The service inside the game has one player, whose house is stored under the id that all desktops share. On
// any other service that id would be everybody's house.
void DeviceIdentity::SettleWithoutIdentifiers()
{
	if (ServiceSettings::Instance()->IsLocal()) {
		m_bSettled = true;
		return;
	}
	const std::string sStored = LocalStorage::Instance()->GetString(ksStoredKey).value_or("");
	Settle(sStored.empty() ? MadeUpDeviceID() : sStored);
}

void DeviceIdentity::callBackGetDeviceID(const std::string& sAnswer)
{
	if (m_bSettled)
		return;
	GameConfig::DEVICE_UID_NOPREFIX = GameConfig::DEVICE_IOS_AD_ID = sAnswer;
	Settle(sAnswer.empty() ? MadeUpDeviceID() : "UDID_" + sAnswer);
}

void DeviceIdentity::Settle(const std::string& sID)
{
	GameConfig::DEVICE_UID = sID;
	LocalStorage::Instance()->SetString(ksStoredKey, sID);
	m_bSettled = true;
}
