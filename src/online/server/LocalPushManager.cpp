/*
 * Schedules and cancels the device's notifications and handles the one that brings a gift. Init
 * has to run first: it turns LOCAL_PUSH_ENABLED off where the device doesn't allow notifications,
 * and scheduling, cancelling and opening check that switch. ScheduleChurnMessage plans the
 * reminders for a player who stays away, one of them with jewels; Opened reads that gift back from
 * the payload and passes it to GiftHandler.
 */
#include "online/server/LocalPushManager.h"

#include "data/config/GameConfig.h"
#include "engine/utility/LocalStorage.h"
#include "game/QMR.h"
#include "online/facebookUtil/GiftHandler.h"
#include "platform/base/Clock.h"
#include "platform/base/Date.h"
#include "platform/base/Members.h"
#include "platform/device/Notifier.h"

static constexpr const char* ksComeBackGiftKey = "ChurnJewelsID";

static void RenewComeBackGift()
{
	// The cast keeps the low 32 bits: an ID of 3000000000 is stored as -1294967296, and the
	// uint32_t cast in ScheduleChurnMessage turns it back.
	LocalStorage::Instance()->SetInt(ksComeBackGiftKey, int32_t(GiftHandler::Instance()->GenerateGiftID()));
}

// Takes and gives seconds of the epoch. 22:00 is already quiet and 8:00 no longer: 23:15:20 on the
// 5th moves to 8:00:20 on the 6th, and 3:10:05 to 8:00:05 on the same day.
static double OutOfQuietHours(double fTime)
{
	constexpr int kiEvening = 22, kiMorning = 8;
	const Date due(fTime * Date::kfSecond);
	if (due.hours() >= kiMorning && due.hours() < kiEvening)
		return fTime;
	const int iDay = due.date() + (due.hours() >= kiEvening);
	return Date(due.year(), due.month(), iDay, kiMorning, 0, due.seconds()).time() / Date::kfSecond;
}

double LocalPushManager::futureTimeSeconds(double fSeconds)
{
	return Clock::Now() / Date::kfSecond + fSeconds;
}

void LocalPushManager::Init()
{
	using enum Notifier::Permission;
	Notifier* pDevice = Notifier::Instance();
	if (pDevice->m_ePermission == Denied || pDevice->m_ePermission == Unsupported)
		GameConfig::LOCAL_PUSH_ENABLED = false;
	if (!GameConfig::LOCAL_PUSH_ENABLED)
		return;
	pDevice->m_OnOpened = Bind(this, &LocalPushManager::Opened);
	pDevice->SetChannel("quillmere_channel", "Quillmere Channel");
	if (pDevice->m_ePermission == NotAsked)
		pDevice->AskPermission();
}

void LocalPushManager::ScheduleNotification(int iID, int iDelaySeconds, const std::string& sTitle,
											const std::string& sBody, const Value& payload)
{
	// Noted even while pushes are off, so the set holds what the game asked for, not what the
	// device has.
	m_aAskedFor.insert(iID);
	if (GameConfig::LOCAL_PUSH_ENABLED)
		Notifier::Instance()->Schedule({.iID = iID,
										.fFireTime = OutOfQuietHours(futureTimeSeconds(iDelaySeconds)),
										.sTitle = sTitle,
										.sBody = sBody,
										.sPayload = payload.is_null() ? "" : payload.dump()});
}

void LocalPushManager::cancelNotification(int iID)
{
	if (QMR::m_bVisitingMode) // what is ready there goes by the id of the player's own
		return;
	m_aAskedFor.erase(iID);
	if (GameConfig::LOCAL_PUSH_ENABLED)
		Notifier::Instance()->Cancel(iID);
}

void LocalPushManager::ScheduleChurnMessage(bool)
{
	if (!GameConfig::LOCAL_PUSH_ENABLED)
		return;
	// The ID stays the same however often the message is scheduled, until one is opened, so the
	// repeats all carry one gift ID.
	if (!LocalStorage::Instance()->HasItem(ksComeBackGiftKey))
		RenewComeBackGift();
	if (GameConfig::CHURN_JEWELS > 0) {
		const std::string sAmount = std::to_string(GameConfig::CHURN_JEWELS);
		const std::string sID = std::to_string(uint32_t(LocalStorage::Instance()->GetInt(ksComeBackGiftKey)));
		const Value payload = {
			{"gift", std::to_string(GiftHandler::kiCRM_REWARD_JEWELS) + ":" + sAmount + ":" + sID},
			{"timestamp", futureTimeSeconds(14 * DAY)},
			{"isChurnMesage", true}};
		ScheduleNotification(NOTIFICATION_NO_RETURN, 14 * DAY, "Free Jewels!",
							 "Get " + sAmount + " Free Quill Jewels for your Quillmere!", payload);
	}
	ScheduleNotification(NOTIFICATION_NO_RETURN_2, 36 * HOUR, "Come Back!",
						 "Visit your house now to see what daily rewards you've earned!");
	ScheduleNotification(NOTIFICATION_NO_RETURN_3, 3 * DAY, "Come Back!",
						 "Please come back! Your family miss you!");
}

void LocalPushManager::Opened(const std::string& sPayload)
{
	const Value payload = Value::parse(sPayload, nullptr, false);
	// The key has to match the one in ScheduleChurnMessage letter for letter, also for messages
	// that the device already holds.
	if (!GameConfig::LOCAL_PUSH_ENABLED || !FlagOf(payload, "isChurnMesage"))
		return;
	// The opened gift has its ID in the payload, so the new one counts for the next message.
	RenewComeBackGift();
	if (const std::string sGift = TextOf(payload, "gift"); !sGift.empty())
		GiftHandler::Instance()->AddNotificationGift(sGift, RealOf(payload, "timestamp"));
}
