/*
 * Lets the room wear a makeover before it is paid for. Begin notes the old wallpaper, stops the
 * saving and puts the new one on; Ask puts the question, and Answer leads to ConfirmRoomUpgrade or
 * CancelRoomUpgrade. These turn the saving on again if the room still exists, so a preview that
 * has begun has to end in one of them.
 */
#include "screens/shop/goods/MakeoverPreview.h"

#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "goals/tutorial/Tutorial.h"
#include "screens/dialogs/PurchaseConfirmationDialog.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/ShopWindow.h"
#include "world/house/room/Room.h"

std::vector<RoomUpgradeStats> MakeoverPreview::AllOf(const Room& room)
{
	const std::string sRoom = room.GetFunctionalRoomName();
	std::vector<RoomUpgradeStats> aMakeovers;
	std::ranges::copy_if(GameStats::Instance()->m_RoomUpgradeStats, std::back_inserter(aMakeovers),
						 [&](const RoomUpgradeStats& makeover) { return makeover.room == sRoom; });
	return aMakeovers;
}

void MakeoverPreview::Begin(ShopWindow& shop, const RoomUpgradeStats& makeover, int iWallpaper,
							const ShopPrice& price)
{
	Room& room = *HudManager::CurrentRoom();
	if (room.GetWallpaper() == iWallpaper)
		return;
	// Made before the wallpaper changes, because the constructor notes the one to go back to.
	// Saving stops before the change too, so that the trial is not saved.
	Ref<MakeoverPreview> preview = New<MakeoverPreview>(shop, room, makeover, price);
	room.DisableServerSaving();
	room.ChangeWallpaper(iWallpaper, {.bLoad = true});
	// While the tutorial runs there is no question: the purchase is made at once.
	if (Tutorial::Instance()->Running())
		preview->ConfirmRoomUpgrade();
	else
		preview->Ask();
}

MakeoverPreview::MakeoverPreview(ShopWindow& shop, Room& room, RoomUpgradeStats makeover,
								 const ShopPrice& price)
	: m_pShop(&shop),
	  m_pRoom(&room),
	  roomUpgradeStats(std::move(makeover)),
	  m_Price(price),
	  previousRoomWallpaper(room.GetWallpaper())
{}

MakeoverPreview::~MakeoverPreview() = default;

void MakeoverPreview::Ask()
{
	constexpr double kfBelowTheWalls = 400; // which are what the player wants to see
	// The preview lasts as long as its question.
	auto answer = [this](bool bKeep) { return [preview = Ref(this), bKeep] { preview->Answer(bKeep); }; };
	Ref<ConfirmationDialog> question;
	if (m_Price.IsFree())
		question = New<ConfirmationDialog>("Would you like to use this item?", answer(true), answer(false));
	else
		question = New<PurchaseConfirmationDialog>("Would you like to keep this item?", m_Price.bJewels,
												   m_Price.iAmount, answer(true), answer(false));
	question->SetToDefaultPosition();
	question->setY(kfBelowTheWalls);
	m_pShop->HideShopfront();
	// At once, or the player could walk out of the room before it came.
	HudManager::Instance()->QueueDialog(question, {.bAtFront = true, .bShowNow = true});
}

void MakeoverPreview::Answer(bool bKeep)
{
	HudManager::Instance()->RemoveDialog();
	if (bKeep)
		return ConfirmRoomUpgrade();
	CancelRoomUpgrade();
	m_pShop->ShowShopFront();
}

void MakeoverPreview::ConfirmRoomUpgrade()
{
	Purchase purchase{
		.price = m_Price, .sReason = "Purchase Room BG: " + roomUpgradeStats.nameString, .deliver = [this] {
			// With the room gone there is nothing to deliver, and CancelRoomUpgrade finds nothing
			// to undo.
			if (!m_pRoom)
				return false;
			m_pRoom->EnableServerSaving();
			// Makeovers gives an owned one no price, so a free one needs no new entry.
			if (!m_Price.IsFree())
				Inventory::Instance()->AddRoomUpgradeItem(roomUpgradeStats.index);
			return true;
		}};
	// A purchase that fails puts the old wallpaper back but still closes the shop, whereas a no in
	// Answer brings the shopfront back.
	if (!purchase.Complete())
		CancelRoomUpgrade();
	m_pShop->Close();
}

void MakeoverPreview::CancelRoomUpgrade()
{
	if (!m_pRoom)
		return;
	// The old wallpaper returns before the saving does, so the one tried on is not what gets
	// saved.
	m_pRoom->ChangeWallpaper(previousRoomWallpaper, {.bLoad = true});
	m_pRoom->EnableServerSaving();
}
