/*
 * Shows the partner advert and sees to it that a showing ends once. Both buttons go through
 * Leave(), which logs the way out, counts it in the inventory with the time, closes the menu and
 * then calls the callback given to displayAd().
 */
#include "screens/menu/jewels/CrossPromotionAd.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/widgets/UIButton.h"
#include "game/QMR.h"
#include "online/ad/PartnerSettings.h"
#include "online/server/ServerManager.h"
#include "platform/device/Device.h"

void CrossPromotionAd::displayAd(int, Action onClosed)
{
	constexpr double kfWidth = 680, kfHeight = 510;
	m_OnClosed = std::move(onClosed);
	setPosition(std::round((QMR::kiScreenWidth - kfWidth) / 2),
				std::round((QMR::kiScreenHeight - kfHeight) / 2));
	AddBlackBackground();
	Put(New<Sprite>(), 0, 0)->LoadSprite("hud/CrossPromotionAd/PONDLE_2.png");
	AddText("Pondle", 80, {90, 40, 500, 110});
	AddText("Look after a pond of your own!", 28, {90, 150, 500, 44});
	AddButton({.sLabel = "PLAY PONDLE", .action = Bind(this, &CrossPromotionAd::StorePressed), .fWidth = 300},
			  190, 370);
	const char* pCross = "CloseButton";
	Put(New<UIButton>(Bind(this, &CrossPromotionAd::Leave, "promo_dismiss"), pCross, pCross, pCross),
		kfWidth - 44, -20);
}

void CrossPromotionAd::StorePressed()
{
	if (!IsOpen())
		return;
	// Leave() closes the menu, so the check above has to come first: without it a second tap would
	// open the store page again.
	Leave("promo_click");
	Device::OpenPage(PartnerSettings::Instance()->m_sStorePage);
}

void CrossPromotionAd::Leave(const char* pLog)
{
	if (!IsOpen())
		return;
	ServerManager::Instance()->AddCrossPromotionalAdLog(pLog, 0, 0);
	Inventory::Instance()->AddItem(InventoryItem::kiCrossPromotionAdDismissed, 1);
	Inventory::Instance()->SetItem(InventoryItem::kiCrossPromotionAdTimestamp,
								   int32_t(PlayerStats::Instance()->GetEstimatedServerTime()));
	Close();
	// Taken out of the member before it is called, so the callback runs once and may itself set up
	// another showing.
	if (Action onClosed = std::exchange(m_OnClosed, nullptr))
		onClosed();
}
