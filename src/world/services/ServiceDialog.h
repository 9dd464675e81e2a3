#pragma once

#include "screens/dialogs/DialogCard.h"

class TextObject;

// What a hired service says when it is tapped: how long it stays, what there is to do, and whether it shall.
// The words follow the house while it shows, and the owner waits.
class ServiceDialog : public DialogCard
{
public:
	// For one whose time is up: the ghost offers the shop's tab.
	static void OfferRecharge(const std::string& sWho, const std::string& sShopTab,
							  std::function<void()> onDeclined);

protected:
	struct Offer
	{
		std::string sTime{}, sInformation{};
		std::string sPrompt{}; // none: there is nothing to do
	};

	~ServiceDialog() override;

	// From the descendant's constructor.
	void Open(const std::string& sTitle, double fInformationHeight = 100);

	virtual Offer GetOffer() const = 0;
	virtual void Confirm() = 0;

	static std::string TimeLine(const std::string& sBefore, std::optional<double> fSecondsLeft);

private:
	void Refresh();
	void Answered(bool bConfirmed);

	Ref<TextObject> m_pTime, m_pInformation, m_pPrompt;
};
