/*
 * Builds a card of three text rows with two buttons, and keeps its words in step with what the
 * descendant's GetOffer returns. Open lays out empty rows, fills them through Refresh and then has
 * Refresh run frame by frame. A button leads to Answered, which undoes the character lock taken in
 * Open and calls Confirm for CONFIRM alone.
 */
#include "world/services/ServiceDialog.h"

#include "engine/utility/TimeFormatter.h"
#include "engine/widgets/TextObject.h"
#include "game/play/InPlay.h"
#include "screens/ghost/Ghost.h"
#include "screens/shop/FunctionalRoomShop.h"

void ServiceDialog::OfferRecharge(const std::string& sWho, const std::string& sShopTab,
								  std::function<void()> onDeclined)
{
	Ghost::Instance()->ShowQuestion("Your " + sWho + " has expired, would you like to recharge it?",
									[=](int iAnswer) {
										Ghost::Instance()->Dismiss();
										if (iAnswer == Ghost::kiArg_Yes)
											FunctionalRoomShop::Instance()->Show(sShopTab);
										else
											onDeclined();
									});
}

ServiceDialog::~ServiceDialog() = default;

void ServiceDialog::Open(const std::string& sTitle, double fInformationHeight)
{
	using namespace dialog;
	// The row builder captures the member by reference, so that building the row sets the very
	// pointer that Refresh writes through.
	auto Line = [](Ref<TextObject>& text, int iSize, double fHeight) -> Row {
		return [&text, iSize, fHeight](DialogCard&, double fWidth) -> Ref<Sprite> {
			return text = CreateCardText("", iSize, {0, 0, fWidth, fHeight}, "center", 14);
		};
	};
	Describe({
		.title = sTitle,
		.width = 563,
		.rows = {Line(m_pTime, 18, 52), Line(m_pInformation, 24, fInformationHeight),
				 Line(m_pPrompt, 22, 62)},
		.wayOut = {Button{"CANCEL", Bind(this, &ServiceDialog::Answered, false),
						  UITextButton::kiButtonColourRed},
				   Button{"CONFIRM", Bind(this, &ServiceDialog::Answered, true),
						  UITextButton::kiButtonColourGreen}},
	});
	// This calls the descendant's GetOffer while its constructor is still running, so whatever
	// GetOffer reads must be set before Open.
	Refresh();
	addFrameListener(Bind(this, &ServiceDialog::Refresh));
	LockCharacter(true);
}

std::string ServiceDialog::TimeLine(const std::string& sBefore, std::optional<double> fSecondsLeft)
{
	return fSecondsLeft ? sBefore + TimeFormatter::FormatTimeWithSeconds(std::max(*fSecondsLeft, 0.0))
						: "Permanent";
}

void ServiceDialog::Refresh()
{
	// Position in the wayOut list of Open: CANCEL is 0, CONFIRM is 1.
	constexpr int kiConfirmButton = 1;
	if (m_aCustomButtons.empty()) // answered
		return;
	auto Write = [](TextObject* pText, const std::string& sText) {
		if (pText->text() != sText)
			pText->SetText(sText);
	};
	const Offer offer = GetOffer();
	Write(m_pTime, offer.sTime);
	Write(m_pInformation, offer.sInformation);
	Write(m_pPrompt, offer.sPrompt.empty() ? "Please come back again soon." : offer.sPrompt);
	if (offer.sPrompt.empty())
		SetCustomButtonGreyed(kiConfirmButton, true);
}

void ServiceDialog::Answered(bool bConfirmed)
{
	// Unlocked before Confirm, so that a lock which Confirm takes for its own work is not undone
	// here.
	LockCharacter(false);
	if (bConfirmed)
		Confirm();
}
