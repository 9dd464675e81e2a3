/*
 * Announces the points for a filled order and then opens the list menu to show them rise. Create
 * builds what is the same for all lists; Setup adds the icon and the number, and keeps the list
 * and points for Continue.
 */
#include "goals/grocer/screens/GrocerItemCompleteCeremony.h"

#include "game/play/InPlay.h"
#include "goals/grocer/GrocersList.h"
#include "goals/grocer/screens/GrocerListMenu.h"

void GrocerItemCompleteCeremony::Create()
{
	// The cross and OK both lead onward, so the points ceremony follows either way.
	const Action onward = Bind(this, &GrocerItemCompleteCeremony::Continue);
	AddFrame({.sTitle = "Order Complete!", .fWidth = 426, .fHeight = 405, .onCross = onward});
	AddText("Well Done! You've earned", 26, {20, 66, 386, 42});
	AddButtons({{"OK", onward, UITextButton::kiButtonColourYellow}});
}

void GrocerItemCompleteCeremony::Setup(GrocersList& list, int iPoints)
{
	m_pList = &list;
	m_iPoints = iPoints;
	const OrderDescription& description = list.GetDescription();
	addChild(ClientMenu::Fitted(description.pSheet, description.pPointsIcon, {138, 122, 150, 150}));
	AddText("+ " + std::to_string(iPoints) + " " + description.pPointsName, 36, {20, 286, 386, 56});
}

void GrocerItemCompleteCeremony::Continue()
{
	Close();
	if (auto* pMenu = RunMenu<GrocerListMenu>()) {
		// Setup must come first: it makes the thermometer that the ceremony moves.
		pMenu->Setup(*m_pList);
		pMenu->beginPointsCeremony(m_iPoints);
	}
}
