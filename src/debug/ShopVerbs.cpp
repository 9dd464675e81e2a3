#include "debug/PlayVerbs.h"
#include "platform/script/Script.h"
#include "screens/hud/HudAnnouncementDialog.h"
#include "screens/shop/FunctionalRoomShop.h"

void AddShopVerbs()
{
	HudAnnouncementDialog::s_bLeftOut = true;
	// announcements on
	Script::AddVerb("announcements", [](const Script::Words& words) {
		if (words.size() == 2)
			HudAnnouncementDialog::s_bLeftOut = words[1] == "off";
		return words.size() == 2;
	});
	Script::AddVerb("all_shop_tabs", [](const Script::Words&) {
		for (const char* sTab : {"Spray", "XPCollector", "RentCollector"})
			FunctionalRoomShop::Instance()->HideTab(sTab, false);
		return true;
	});
}
