/*
 * Builds the records that describe the device and the player to the service. The device records
 * grow in steps from one common core, while the two that only concern the social account are
 * written out in full. What goes under "DeviceUDID" depends on the occasion: the device's own id
 * for a new account, the social user's id for sign-up and sign-in, and the id of this start for
 * the details. Nothing is kept between calls, so a record shows the configuration and the managers
 * as they are at that moment.
 */
#include "game/start/SignInRecords.h"

#include "data/config/GameConfig.h"
#include "game/QMR.h"
#include "online/ad/PlayfabManager.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/server/ServiceSettings.h"
#include "platform/base/Value.h"
#include "platform/device/Device.h"

static const std::string& OwnSocialID() { return FacebookAPI::Instance()->GetUserID(); }

static Value OfDevice(const std::string& sID)
{
	return {{"DeviceUDID", sID},
			{"DeviceName", GameConfig::Instance()->GetDeviceName()},
			{"platform", GameConfig::DEVICE_TYPE},
			{"referrer", AnalyticsManager::Instance()->GetRefferalID()},
			{"version", QMR::BuildVersion()}};
}

static Value OfDeviceAndSystem(const std::string& sID)
{
	Value record = OfDevice(sID);
	record["DeviceOS"] = GameConfig::DEVICE_OS_NUMBER;
	return record;
}

Value SignInRecords::NewAccount() { return OfDevice(GameConfig::DEVICE_UID); }

Value SignInRecords::DeviceSignUp() { return OfDeviceAndSystem(OwnSocialID()); }

Value SignInRecords::SocialSignIn()
{
	Value record = OfDeviceAndSystem(OwnSocialID());
	record["FacebookID"] = OwnSocialID();
	record["Email"] = FacebookAPI::Instance()->GetUserEmail();
	return record;
}

Value SignInRecords::SocialSignInAfterSwitch()
{
	// Here "platform" is the fixed word "Facebook" and not the device type, and no "DeviceUDID" is
	// given.
	return {{"FacebookID", OwnSocialID()},
			{"DeviceName", GameConfig::Instance()->GetDeviceName()},
			{"platform", "Facebook"},
			{"version", QMR::BuildVersion()},
			{"Email", FacebookAPI::Instance()->GetUserEmail()}};
}

Value SignInRecords::SocialRegistration()
{
	return {{"pass_hash", ""},
			{"HouseName", ""},
			{"UserID", OwnSocialID()},
			{"email", FacebookAPI::Instance()->GetUserEmail()},
			{"FacebookID", OwnSocialID()}};
}

// Two computers can have one id, since a copy of the storage folder, or of its spare, leads to the same
// house. So each start there has a mark of its own, by which it sees that the other has played meanwhile.
static std::string IDOfThisStart()
{
	// A local service gets the bare device id. Otherwise a fresh id follows a slash, so two starts
	// with the same device id still differ.
	return ServiceSettings::Instance()->IsLocal() ? GameConfig::DEVICE_UID
												  : GameConfig::DEVICE_UID + "/" + Device::NewUniqueID();
}

Value SignInRecords::DeviceDetails()
{
	Value record = OfDeviceAndSystem(IDOfThisStart());
	record["AndroidDeviceID"] = GameConfig::DEVICE_UID_NOPREFIX;
	PlayfabManager* pPartner = PlayfabManager::Instance();
	record["ConnectedToPlayfab"] = pPartner->HasPondle();
	// The record holds either the id or the last error, so a reader must look at
	// "ConnectedToPlayfab" first.
	if (pPartner->HasPondle())
		record["PlayfabID"] = pPartner->GetPlayfabID();
	else
		record["LastPlayfabError"] = pPartner->GetLastError();
	record["Brand"] = GameConfig::AndroidDeviceBrand;
	record["product_name"] = GameConfig::AndroideDeviceName;
	record["product_version"] = GameConfig::AndroidDeviceProdVersion;
	record["heap"] = GameConfig::AndroidDeviceHeap;
	record["lcd"] = GameConfig::AndroidDeviceLCD;
	return record;
}
