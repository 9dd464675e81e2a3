/*
 * Makes the keys for gift links, and brings each gift that arrives to the popup. Gifts from links
 * and notifications pass through StartCheck, and however their check goes, EndCheck puts them in
 * the waiting queue, refused ones included. The login gift joins the queue directly. TakeNextGift
 * then moves the first one into m_Shown, which the popup's texts and AwardGift work from, so it
 * has to be called before them.
 */
#include "online/facebookUtil/GiftHandler.h"

#include "data/player/PlayerStats.h"
#include "engine/utility/LocalStorage.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/tutorial/Tutorial.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/facebookUtil/GiftCipher.h"
#include "online/facebookUtil/LinkSettings.h"
#include "online/server/ServerManager.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Members.h"
#include "platform/base/Random.h"
#include "platform/motion/Timer.h"

// Seconds. Play doesn't begin before a link's check has ended.
static constexpr double kfGiftCheckPatience = 10;
// In the local store from the notification's check until its gift is shown.
static constexpr const char* ksComeBackGiftDue = "ComeBackGiftDue";

// Shared by the timer and the service's callbacks, and alive until the last of them lets go.
// bEnded makes the first outcome the one that counts.
struct GiftHandler::Check
{
	Gift gift;
	Callback onChecked;
	bool bEnded = false;
};

static GiftCipher CipherOfBuild()
{
	return {LinkSettings::Instance()->m_sGiftKey, LinkSettings::Instance()->m_sGiftAlphabet};
}

static ServerManager::Parameters GiftRecord(const Gift& gift)
{
	// The list has one element, the record itself, which AwardGift takes out again with [0].
	return ServerManager::Parameters(1, Value{{"GiftUserID", gift.sSender}, {"GiftID", gift.sID}});
}

// ---- Giving

uint32_t GiftHandler::GenerateGiftID() { return m_uiLastGiftID = uint32_t(Random::Next() * UINT32_MAX); }

std::string GiftHandler::GenerateGiftURLKey(const std::string& sType, int iAmount, int iNumLeft)
{
	// The order of the fields must match what Gift::FromPayload reads. 50 coins from user "u1"
	// under id 77 become "u1,77,coins,50,0" before they are enciphered.
	return CipherOfBuild().Encipher(FacebookAPI::Instance()->GetUserID() + "," +
									std::to_string(GenerateGiftID()) + "," + sType + "," +
									std::to_string(iAmount) + "," + std::to_string(iNumLeft));
}

// ---- Getting

void GiftHandler::SetAwardURL(const std::string& sQuery)
{
	// The gift's key is taken only from the front of the query, and other text leaves an earlier
	// key in place. Parameters that follow it stay attached, for Decipher to cut off.
	if (sQuery.starts_with("GiftID=") || sQuery.starts_with("&GiftID="))
		m_sLinkKey = sQuery.substr(sQuery.find('=') + 1);
}

void GiftHandler::FollowLink(const std::string& sLink)
{
	SetAwardURL(QMR::GiftQuery(sLink).value_or(""));
	if (m_sLinkKey)
		CheckAwardGift([] {});
}

void GiftHandler::CheckAwardGift(Callback onChecked)
{
	// A check that was begun in the last house is still out.
	if (!m_sLinkKey) {
		Timer::After(0, std::move(onChecked));
		return;
	}
	// Taking the key out means that it is checked once. A key that can't be deciphered becomes an
	// empty payload, which FromPayload turns into a refused gift, so the player still gets an
	// answer.
	Gift gift = Gift::FromPayload(CipherOfBuild().Decipher(*std::exchange(m_sLinkKey, {})).value_or(""));
	if (gift.Is("jewels")) // no link pays what costs money
		return onChecked();
	// Only a gift that made sense is tested further, so a ServerError keeps its own message.
	if (gift.eRefusal == Gift::Refusal::None && Tutorial::Instance()->Running())
		gift.eRefusal = Gift::Refusal::InTutorial;
	else if (gift.eRefusal == Gift::Refusal::None && gift.sSender == FacebookAPI::Instance()->GetUserID())
		gift.eRefusal = Gift::Refusal::OwnLink;
	// This must come before StartCheck, which ends the check of a refused gift at once, and
	// EndCheck then takes one off the count.
	++m_iLinksInCheck;
	StartCheck(std::move(gift), std::move(onChecked));
}

void GiftHandler::AddFacebookLoginGift()
{
	// No request is sent for this one. Pay knows it by its source and not by its type.
	m_aWaiting.push_back({.eSource = Gift::Source::SocialLogin, .sType = "Jewels", .iAmount = 50});
}

void GiftHandler::AddNotificationGift(const std::string& sGift, double fTimestamp)
{
	// Text that makes no gift is turned away here, which is why UpdateCRMReward may use the result
	// of FromNotification without testing it.
	if (m_bComeBackAdded || !Gift::FromNotification(sGift))
		return;
	m_bComeBackAdded = true;
	m_sComeBack = sGift;
	// From seconds to milliseconds. A time of 0 stays 0, and UpdateCRMReward then skips the test
	// of the timestamp.
	m_fComeBackTime = fTimestamp * 1000;
}

void GiftHandler::RecallComeBackGift()
{
	if (const auto sGift = LocalStorage::Instance()->GetString(ksComeBackGiftDue))
		AddNotificationGift(*sGift);
}

void GiftHandler::UpdateCRMReward()
{
	if (!m_sComeBack)
		return;
	const std::string sGift = *std::exchange(m_sComeBack, {});
	const PlayerStats* pPlayer = PlayerStats::Instance();
	// The gift has already been taken out of m_sComeBack, so one that fails here is dropped
	// without a popup.
	if (pPlayer->DetectTimeCheat() || (m_fComeBackTime != 0 && !pPlayer->TimestampValid(m_fComeBackTime)))
		return;
	// Stored before the check begins and deleted in TakeNextGift, so that RecallComeBackGift can
	// find it if the run ends in between.
	LocalStorage::Instance()->SetString(ksComeBackGiftDue, sGift);
	Gift gift = *Gift::FromNotification(sGift);
	gift.sSender = ServerManager::Instance()->GetUserID();
	StartCheck(std::move(gift), [] {});
}

// ---- The check

void GiftHandler::StartCheck(Gift gift, Callback onChecked)
{
	const CheckRef pCheck = std::make_shared<Check>(Check{gift, std::move(onChecked)});
	if (gift.eRefusal != Gift::Refusal::None)
		return EndCheck(pCheck, gift.eRefusal);
	// Only links get a time limit, since play waits for them. If the check has ended by then,
	// EndCheck ignores the timer.
	if (gift.eSource == Gift::Source::Link)
		Timer::After(kfGiftCheckPatience,
					 Bind(this, &GiftHandler::EndCheck, pCheck, Gift::Refusal::ServerError));
	ServerManager::Instance()->AddRequest(ServerManager::kiRequestCheckGift, GiftRecord(gift),
										  Bind(this, &GiftHandler::CheckGiftCallback, pCheck),
										  Bind(this, &GiftHandler::CheckAwardResult, pCheck));
}

void GiftHandler::CheckAwardResult(CheckRef pCheck, const Value& reply)
{
	// A record in the reply means that this gift was taken before. Other gifts end here, but a
	// quest item is limited in number and needs a claim as well. After the time limit no claim is
	// sent, because the gift is already queued as refused.
	if (!ListOf(reply, "gifts").empty())
		EndCheck(pCheck, Gift::Refusal::AlreadyAccepted);
	else if (!pCheck->gift.iQuestItem)
		EndCheck(pCheck, Gift::Refusal::None);
	else if (!pCheck->bEnded)
		ServerManager::Instance()->AddRequest(ServerManager::kiRequestClaimGift, GiftRecord(pCheck->gift),
											  Bind(this, &GiftHandler::CheckGiftCallback, pCheck),
											  Bind(this, &GiftHandler::ClaimGift, pCheck));
}

void GiftHandler::ClaimGift(CheckRef pCheck, const Value& reply)
{
	const std::string sState = TextOf(reply, "gift_state");
	EndCheck(pCheck, sState == "gift available"		  ? Gift::Refusal::None
					 : sState == "gift not available" ? Gift::Refusal::RanOut
													  : Gift::Refusal::ServerError);
}

void GiftHandler::CheckGiftCallback(CheckRef pCheck, int iResult)
{
	// Success needs nothing here, as the handler of the reply carries the check on.
	if (iResult != ServerManager::kiRequestSuccess)
		EndCheck(pCheck, Gift::Refusal::ServerError);
}

void GiftHandler::EndCheck(CheckRef pCheck, Gift::Refusal eRefusal)
{
	// The timer, a failed request and a reply can each arrive here, and a second call would queue
	// the gift twice and spoil the count.
	if (std::exchange(pCheck->bEnded, true))
		return;
	pCheck->gift.eRefusal = eRefusal;
	// Takes off 1 for a link and 0 for a come-back gift, which was never counted.
	m_iLinksInCheck -= pCheck->gift.eSource == Gift::Source::Link;
	// Queued before the callback runs, so that GiftAwarded is already true for whoever was
	// waiting.
	m_aWaiting.push_back(pCheck->gift);
	pCheck->onChecked();
}

// ---- The popup

void GiftHandler::TakeNextGift()
{
	// The queue must not be empty, so GiftAwarded has to be asked first.
	m_Shown = std::move(m_aWaiting.front());
	m_aWaiting.pop_front();
	if (m_Shown->eSource == Gift::Source::ComeBack)
		LocalStorage::Instance()->DeleteItem(ksComeBackGiftDue);
	// A link may have been followed again before its gift was taken.
	if (m_Shown->eRefusal == Gift::Refusal::None && m_Shown->eSource != Gift::Source::SocialLogin &&
		!m_Accepted.insert({ServerManager::Instance()->GetUserID(), m_Shown->sSender, m_Shown->sID}).second)
		m_Shown->eRefusal = Gift::Refusal::AlreadyAccepted;
}

void GiftHandler::AwardGift()
{
	// m_Shown stays set after payment, so that its texts can still be read. A second call for the
	// same gift would pay again, so one call belongs to each TakeNextGift.
	if (!m_Shown || m_Shown->eRefusal != Gift::Refusal::None)
		return;
	// The login gift has no sender or id, so there is nothing to report to the service.
	if (m_Shown->eSource != Gift::Source::SocialLogin)
		GameDataManager::Instance()->AcceptGift(GiftRecord(*m_Shown)[0]);
	m_Shown->Pay();
	PerformSave();
}
