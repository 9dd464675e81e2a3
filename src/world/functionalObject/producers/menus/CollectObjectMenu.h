#pragma once

#include "screens/menu/BaseMenu.h"

// A finished product, and what the player may do with it.
struct CollectOffer
{
	struct Choice
	{
		std::string sLabel{};
		std::function<void()> action{};
	};

	std::string sPicture{}, sText{};
	std::function<void()> store{};
	Choice other{};				 // to serve it or give it away
	bool bClosingStores = false; // otherwise the cross leaves it in its producer
	bool bCraftsman = false;	 // presents it in place of the ghost; his sheet has to be there
};

// Celebrates a finished product. It runs one choice at most, after it has closed.
class CollectObjectMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Collect Object";
	CollectObjectMenu() : BaseMenu(ksName) {}

	static void Run(CollectOffer offer);

	void Create() override;
	void Show() override;

private:
	void AddSpeaker();
	void ShowProduct();
	void Choose(Action choice);

	CollectOffer m_Offer;
	Weak<Sprite> m_itemImage;
};
