#include "screens/menu/system/RedeemMenu.h"

#include "data/player/PlayerStats.h"
#include "goals/tutorial/Tutorial.h"
#include "online/server/ServerManager.h"
#include "platform/base/Members.h"
#include "platform/motion/Timer.h"
#include "platform/text/Capitals.h"
#include "screens/menu/kit/NameField.h"

static constexpr const char* ksRedeemFailed =
	"Sorry, but I could not check that code. Please try again later.";

RedeemMenu::RedeemMenu() : BaseMenu(ksName) {}

RedeemMenu::~RedeemMenu() = default;

void RedeemMenu::Create()
{
	AddFrame({.sTitle = "REDEEM OFFER", .fHeight = 300});
	NameFieldOptions field{.sHint = "Enter Code"};
	m_pCode = Put(New<NameField>("", field), (m_fFrameWidth - field.fWidth) / 2, 130);
	m_pSearchButton = AddButtons({{"SEARCH", Bind(this, &RedeemMenu::SearchTouched)}})[0];
}

void RedeemMenu::SetWaiting(bool bWaiting)
{
	if (!IsOpen())
		return;
	m_pSearchButton->SetIsGreyed(bWaiting);
	m_pExitButton->SetIsGreyed(bWaiting);
}

void RedeemMenu::Tell(const std::string& sText)
{
	m_pPatience->stop();
	if (IsOpen())
		Say(sText, Bind(this, &RedeemMenu::SetWaiting, false));
}

void RedeemMenu::SearchTouched()
{
	constexpr double kfPatience = 15; // seconds; without an answer the request goes on, and still pays
	SetWaiting(true);
	m_pPatience = Timer::After(kfPatience, Bind(this, &RedeemMenu::Tell, ksRedeemFailed));
	std::string sCode = ToUpperCase(m_pCode->GetText());
	const auto onAnswer = [tell = Bind(this, &RedeemMenu::Tell)](const Value& reply) mutable {
		tell(TakeOffer(reply));
	};
	if (sCode.empty())
		Tell("You must enter a code.");
	else if (std::exchange(m_sAsked, sCode) == sCode)
		return; // a second question would be told that the first has redeemed it
	else if (ServerManager::Instance()->AddRequest(ServerManager::kiRedeemOffer, {sCode},
												   Bind(this, &RedeemMenu::RequestEnded), onAnswer) < 0)
		Tell(ksRedeemFailed);
}

void RedeemMenu::RequestEnded(int iResult)
{
	m_sAsked.clear();
	if (iResult != ServerManager::kiRequestSuccess && m_pPatience->running()) // or they were told already
		Tell(ksRedeemFailed);
}

// The menu may be gone by now, with the house in which it was opened. It pays wherever the player is.
std::string RedeemMenu::TakeOffer(const Value& reply)
{
	static constexpr std::pair<const char*, const char*> kaRefusals[] = {
		{"NoOffer", "This code is not recognised."},
		{"AlreadyRedeemed", "Sorry, but you've already redeemed this offer."},
		{"Expired", "Sorry, but this offer has expired."}};
	for (auto [pFlag, pText] : kaRefusals)
		if (FlagOf(reply, pFlag))
			return pText;

	const Value& offer = Member(reply, "offer");
	int32_t iJewels = IntOf(offer, "amount");
	if (TextOf(offer, "award") != "jewels" || iJewels <= 0)
		return ksRedeemFailed;
	std::string sAmount = std::to_string(iJewels), sMessage = TextOf(offer, "msg");
	// The tutorial saves nothing before its next checkpoint, so the service hears of them at once. Up to the
	// first one that is no use, since each start sets the jewels back: they come with its save, and whoever
	// is cut short before it has the code again.
	PlayerStats* pPlayer = PlayerStats::Instance();
	const bool bAtOnce =
		Tutorial::Instance()->Running() && pPlayer->m_iTutorialState != Tutorial::kiTutorialStateStart;
	pPlayer->AddPremiumCurrency(iJewels,
								"Redeemed " + sAmount + " jewels from offer code: " + TextOf(offer, "name"),
								{.bImmediate = bAtOnce});
	// The ghost says no empty text, and the buttons wait for him.
	return sMessage.empty() ? "You have received " + sAmount + " jewels." : sMessage;
}
