#include "debug/PlayVerbs.h"
#include "goals/minigames/CrystalCaves.h"
#include "platform/script/Script.h"
#include "screens/shop/FunctionalRoomShop.h"

void AddShopVerbs()
{
	Script::AddVerb("all_shop_tabs", [](const Script::Words&) {
		for (const char* sTab : {"Spray", "XPCollector", "RentCollector"})
			FunctionalRoomShop::Instance()->HideTab(sTab, false);
		return true;
	});
	Script::AddVerb("in_caves",
					[](const Script::Words&) { return CrystalCaves::Instance()->SetInCaves(true), true; });
}
