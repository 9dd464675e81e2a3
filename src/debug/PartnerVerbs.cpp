#include "debug/PartnerVerbs.h"

#include "online/ad/CrossPromotionalManager.h"
#include "online/ad/PartnerSettings.h"
#include "online/ad/PlayfabManager.h"
#include "online/ad/TapJoyHandler.h"
#include "platform/motion/Timer.h"
#include "platform/script/Script.h"

namespace {
// Whatever it shows is over in a second and has earned the same. It says so twice, as a real one may.
class OfferServiceDouble : public OfferService
{
public:
	explicit OfferServiceDouble(int iReward) : m_iReward(iReward) {}

	// Must come before the other calls, which all answer through the listener kept here. It is
	// stored before onConnected, so a request made from inside that callback already finds it.
	void Connect(const std::string&, Listener listener) override
	{
		m_Listener = std::move(listener);
		m_Listener.onConnected();
	}
	void RequestContent(const std::string& sPlacement) override { m_Listener.onContent(sPlacement, true); }
	void ShowContent(const std::string& sPlacement) override
	{
		// The placement is compared now and only the result is handed on, so the string need not
		// outlive the call.
		Timer::After(1, Bind(this, &OfferServiceDouble::Finish, sPlacement == ksVideo));
	}
	void AskBalance() override { m_Listener.onBalance(m_iBalance); }
	void Spend(int iAmount) override { Timer::After(0.2, Bind(this, &OfferServiceDouble::Deduct, iAmount)); }

private:
	void Finish(bool bVideo)
	{
		// Added once although the credit is announced twice, and before the announcements, so a
		// listener that asks for the balance from there gets the new sum. With a reward of 50, two
		// shows make 100.
		m_iBalance += m_iReward;
		m_Listener.onCreditExpected();
		m_Listener.onCreditExpected();
		(bVideo ? m_Listener.onVideoDismissed : m_Listener.onWallDismissed)();
	}
	void Deduct(int iAmount)
	{
		// Deducted before onSpent, so a balance asked for in that callback is already the lower
		// one: 50 less 30 gives 20.
		m_iBalance -= iAmount;
		m_Listener.onSpent();
	}

	Listener m_Listener;
	int m_iReward, m_iBalance = 0;
};

class PartnerAccountDouble : public PartnerAccount
{
public:
	void Fetch(std::function<void(const Record&)> onRecord) override { onRecord(m_Record); }
	void SaveClaimed(const std::string& sBits, std::function<void()> onStored) override
	{
		Trace("PartnerAccount : claimed " + sBits);
		// When answers are off, onStored is not called, which plays a service that stays silent.
		// The trace is written either way.
		if (m_bAnswers)
			onStored();
	}

	Record m_Record;
	bool m_bAnswers = true;
};

bool ConnectOfferDouble(const Script::Words& words)
{
	if (words.size() != 2)
		return false;
	// The key and the service are put in place before init, which is called last.
	PartnerSettings::Instance()->m_sOfferKey = "key of the double";
	TapJoyHandler::Instance()->SetService(New<OfferServiceDouble>(std::atoi(words[1].c_str())));
	TapJoyHandler::Instance()->init();
	return true;
}

bool LinkPartnerDouble(const Script::Words& words)
{
	if (words.size() < 4)
		return false;
	Ref<PartnerAccountDouble> account = New<PartnerAccountDouble>();
	// Read as 64-bit numbers and then narrowed, so the whole unsigned 32-bit range fits, up to
	// 4294967295. A word that is no number counts as 0.
	account->m_Record = {.sID = "double",
						 .bHasApp = true,
						 .uiComplete = uint32_t(std::atoll(words[1].c_str())),
						 .uiClaimed = uint32_t(std::atoll(words[2].c_str())),
						 .sAwards = words[3]};
	// Looks at the last word, so "silent" can follow the awards as an extra word.
	account->m_bAnswers = words.back() != "silent";
	PlayfabManager::Instance()->Link(account);
	return true;
}
} // namespace

void AddPartnerVerbs()
{
	Script::AddVerb("offers", ConnectOfferDouble);
	Script::AddVerb("partner_tasks", LinkPartnerDouble);
	Script::AddVerb("promotion", [](const Script::Words&) {
		return CrossPromotionalManager::Instance()->ShowCrossPromoAd(), true;
	});
}
