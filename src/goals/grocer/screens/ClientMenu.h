#pragma once

#include "screens/menu/BaseMenu.h"

struct OrderDescription;

// A menu in which the client of an order list speaks from the top of the card.
class ClientMenu : public BaseMenu
{
public:
	using BaseMenu::BaseMenu;

	// A picture of a sheet, as large as fits the box.
	static Ref<Sprite> Fitted(const std::string& sSheet, const std::string& sImage,
							  const display::Rectangle& box);

	void Create() override { AddFrame({.fWidth = 714, .fHeight = 565}); }

protected:
	void AddClient(const OrderDescription& list);
	void SetSpeech(const std::string& sText);

private:
	Weak<TextObject> m_pSpeech;
};
