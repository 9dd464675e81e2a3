#pragma once

#include <array>
#include <deque>
#include <set>

#include "online/facebookUtil/Gift.h"
#include "platform/base/ValueFwd.h"

class Timer;

// Gifts that come by a link, with the come-back notification or for the first social login. Each is checked
// with the service, waits for its turn in the gift popup, and is paid as that announces it.
class GiftHandler : public Single<GiftHandler>
{
public:
	using Callback = std::function<void()>;
	// The kinds of a notification's gift.
	static constexpr int kiCRM_REWARD_NONE = 0, kiCRM_REWARD_XP = 1, kiCRM_REWARD_JEWELS = 2,
						 kiCRM_REWARD_COINS = 3, kiCRM_REWARD_ENERGY = 4, kiCRM_REWARD_BIRD_TABLE = 5;
	// In the local store from the first social login until its gift is paid: who has logged in.
	static constexpr const char* ksLoginGiftDue = "LoginGiftDue";

	// ---- Giving

	uint32_t GenerateGiftID();
	uint32_t GetLastGiftID() const { return m_uiLastGiftID; }
	void SetGiftID(uint32_t uiGift) { m_uiLastGiftID = uiGift; }
	// Under a new gift id.
	std::string GenerateGiftURLKey(const std::string& sType, int iAmount, int iNumLeft = 0);

	// ---- Getting

	// The text after the "?" of the link that opened the app.
	void SetAwardURL(const std::string& sQuery);
	// False while such a link waits for its check, or for the service's answer.
	bool GiftChecked() const { return !m_sLinkKey && m_iLinksInCheck == 0; }
	// Always calls back: at once, or within some seconds.
	void CheckAwardGift(Callback onChecked);
	// A link that the player follows during play.
	void FollowLink(const std::string& sLink);
	void AddFacebookLoginGift();
	// "kind:amount:gift id", and when it was due in seconds. Only the first of a run counts.
	void AddNotificationGift(const std::string& sGift, double fTimestamp = 0);
	// One that was not shown before the last run ended.
	void RecallComeBackGift();
	void UpdateCRMReward();

	// ---- The popup

	// One waits to be shown.
	bool GiftAwarded() const { return !m_aWaiting.empty(); }
	// And there is only bad news of it.
	bool IsNextRefused() const { return GiftAwarded() && m_aWaiting[0].eRefusal != Gift::Refusal::None; }
	// The next one is the one that is shown.
	void TakeNextGift();
	std::string GetGiftAwardHeaderText() const { return m_Shown ? m_Shown->Header() : ""; }
	std::string GetGiftAwardText() const { return m_Shown ? m_Shown->Text() : ""; }
	// As it is shown. The word to the service that it is taken goes into the same save, so a game that ends
	// now has both or neither.
	void AwardGift();

private:
	struct Check;
	using CheckRef = std::shared_ptr<Check>;

	void StartCheck(Gift gift, Callback onChecked);
	void CheckAwardResult(CheckRef pCheck, const Value& reply);
	void ClaimGift(CheckRef pCheck, const Value& reply);
	void CheckGiftCallback(CheckRef pCheck, int iResult);
	void EndCheck(CheckRef pCheck, Gift::Refusal eRefusal);

	uint32_t m_uiLastGiftID = 0;
	std::optional<std::string> m_sLinkKey;
	int m_iLinksInCheck = 0;

	std::optional<std::string> m_sComeBack; // as the notification has it
	double m_fComeBackTime = 0;				// milliseconds
	bool m_bComeBackAdded = false;

	std::deque<Gift> m_aWaiting;
	std::set<std::array<std::string, 3>> m_Accepted; // in this run: who took it, who sent it, and its id
	std::optional<Gift> m_Shown;
};
