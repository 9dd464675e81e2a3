/*
 * Brings three tabs of the functional room shop into view by passing false to HideTab.
 */
#include "debug/PlayVerbs.h"
#include "platform/script/Script.h"
#include "screens/shop/FunctionalRoomShop.h"

void AddShopVerbs()
{
	Script::AddVerb("all_shop_tabs", [](const Script::Words&) {
		for (const char* sTab : {"Spray", "XPCollector", "RentCollector"})
			FunctionalRoomShop::Instance()->HideTab(sTab, false);
		return true;
	});
}
