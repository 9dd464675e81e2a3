/*
 * Hangs the room's panel in the bank counter and runs the questions that come before an upgrade.
 * SetRoomData picks the room that panel and counter serve, or none. A tap goes through CanAsk to
 * Ask, which queues a dialog; YES reaches Confirm, which closes the question and then runs the
 * chosen deed on the room, while NO only closes it. Between BeginQuestion and EndQuestion
 * m_bAsking is set, and TickRoomPanel greys the buttons.
 */
#include "screens/hud/HudRoomPanel.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/tables/GameStats.h"
#include "game/play/InPlay.h"
#include "goals/tutorial/Tutorial.h"
#include "screens/WhatIsOpen.h"
#include "screens/dialogs/AlertDialog.h"
#include "screens/dialogs/PurchaseConfirmationDialog.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/RoomPanel.h"
#include "screens/shop/Purchase.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"
#include "world/object/PiggyBank.h"

static int BankSizeOf(const Room* pRoom)
{
	return pRoom && pRoom->m_pBank ? pRoom->m_pBank->GetBankSize() : PiggyBank::BANK_SIZE_NOT_SET;
}

// False for the large bank, and also for a missing room or bank, since BankSizeOf then gives
// BANK_SIZE_NOT_SET.
static bool BankCanGrow(const Room* pRoom)
{
	return BankSizeOf(pRoom) == PiggyBank::BANK_SIZE_SMALL ||
		   BankSizeOf(pRoom) == PiggyBank::BANK_SIZE_MEDIUM;
}

static int BankUpgradeCostOf(const Room* pRoom)
{
	// From medium to large costs 4 times the multiplier; any other size gives 2 times. With a
	// multiplier of 5 that would be 20 and 10 jewels.
	return (BankSizeOf(pRoom) == PiggyBank::BANK_SIZE_MEDIUM ? 4 : 2) * GameConfig::JEWEL_MULTIPLIER;
}

HudRoomPanel::HudRoomPanel(HudManager& hud) : m_Hud(hud) {}

HudRoomPanel::~HudRoomPanel() = default;

void HudRoomPanel::SetupRoomPanel()
{
	roomPanel = New<RoomPanel>(Bind(&m_Hud, &HudRoomPanel::ShowRoomUpgradeConfirmationDialog),
							   Bind(&m_Hud, &HudRoomPanel::ShowSkipRoomUpgradeConfirmationDialog),
							   m_Hud.m_UpgradingRoomText);
	// As a child of the bank counter the panel moves, fades and leaves the screen with it. Index 0
	// puts it behind the counter's other parts.
	m_Hud.m_pHudBank->addChildAt(roomPanel, 0);
	m_HouseValueButton = New<HudHouseValueButton>(Vec2F(80, 500));
}

void HudRoomPanel::SetRoomData(Room* pRoom)
{
	if (!roomPanel)
		return;
	// Rooms that get no panel are treated as no room at all, so the panel is emptied and the
	// counters close up in the same way as for null.
	if (!pRoom || !pRoom->IsFamilyRoom() || m_Hud.PurchasingDisabled() ||
		PlayerStats::Instance()->m_iTutorialState < Tutorial::kiTutorialStateBuildKitchen)
		pRoom = nullptr;
	roomPanel->SetRoom(pRoom);
	m_Hud.ShowBankOf(pRoom);
	UpdateBankUpgradeButton();
}

void HudRoomPanel::TickRoomPanel()
{
	roomPanel->setVisible(!m_Hud.ContainsBrowsers()); // or a strip of it would show beside the window
	roomPanel->Update();
	// A question greys the buttons but leaves the panel touchable; only the editor makes touches
	// pass through it.
	const bool bEditing = HudControls::AreHeldByEditor(), bHeld = m_bAsking || bEditing;
	roomPanel->GreyButtons(bHeld);
	roomPanel->setTouchable(!bEditing); // what hangs behind it can be picked up
	m_Hud.m_pHudBank->GreyButton(bHeld);
}

// ---- The room

void HudRoomPanel::ShowRoomUpgradeConfirmationDialog()
{
	if (!CanAsk())
		return;
	const Room* pRoom = roomPanel->GetRoom();
	// Both must have been changed. If either is still the default, the alert appears instead, and
	// its callback only ends the question.
	if (pRoom->GetWallpaper() != Room::kiDefaultWallpaper && pRoom->GetFlooring() != Room::kiDefaultFlooring)
		return Ask("Do you want to expand this room so it can hold more items?",
				   ShopPrice::Coins(pRoom->GetUpgradeCost(pRoom->m_iUpgradeLevel)),
				   &HudRoomPanel::ConfirmRoomUpgrade);
	BeginQuestion(New<AlertDialog>("You must purchase wallpaper and flooring before you can upgrade",
								   Bind(&m_Hud, &HudRoomPanel::EndQuestion)));
}

void HudRoomPanel::ConfirmRoomUpgrade(Room& room) { room.UpgradeRoom(); }

void HudRoomPanel::ShowSkipRoomUpgradeConfirmationDialog()
{
	if (CanAsk())
		Ask("Are you sure you want to skip?", ShopPrice::Jewels(roomPanel->GetRoom()->GetUpgradeSkipFee()),
			&HudRoomPanel::ConfirmRoomUpgradeSkip);
}

void HudRoomPanel::ConfirmRoomUpgradeSkip(Room& room) { room.SkipUpgradePeriod(); }

// ---- Its bank

void HudRoomPanel::SetupBankUpgrade()
{
	if (!roomPanel)
		return;
	m_Hud.m_pHudBank->AddBankUpgrade(Bind(&m_Hud, &HudRoomPanel::UpgradeBankClicked));
	UpdateBankUpgradeButton();
}

void HudRoomPanel::UpdateBankUpgradeButton()
{
	// Without a room the button stays as it was; SetRoomData sets it again for the next one.
	if (const Room* pRoom = roomPanel->GetRoom())
		m_Hud.m_pHudBank->HideUpgradeButton(!BankCanGrow(pRoom));
}

int HudRoomPanel::GetBankUpgradeCost() const { return BankUpgradeCostOf(roomPanel->GetRoom()); }

void HudRoomPanel::UpgradeBankClicked()
{
	// CanAsk comes first because it also makes sure that there is a room.
	if (!CanAsk() || !BankCanGrow(roomPanel->GetRoom()))
		return;
	const GameStats* pStats = GameStats::Instance();
	bool bMedium = BankSizeOf(roomPanel->GetRoom()) == PiggyBank::BANK_SIZE_MEDIUM;
	Ask("Do you want to upgrade the bank to hold " +
			std::to_string(bMedium ? pStats->m_iBankLargeCap : pStats->m_iBankMedCap) + " coins?",
		ShopPrice::Jewels(GetBankUpgradeCost()), &HudRoomPanel::ConfirmBankUpgrade);
}

void HudRoomPanel::ConfirmBankUpgrade(Room& room)
{
	// Price and reason are worked out here, while the bank still has its old size; the upgrade
	// happens only in deliver.
	const Purchase upgrade{.price = ShopPrice::Jewels(BankUpgradeCostOf(&room)),
						   .sReason = "Bank Upgrade Level " + std::to_string(BankSizeOf(&room) + 1),
						   .deliver = [&room] { return room.m_pBank->Upgrade(), true; }};
	// The size is checked again before Complete, so a bank that can no longer grow costs nothing.
	if (!BankCanGrow(&room) || !upgrade.Complete())
		return;
	// Shows the room now in view, which need not be the one upgraded. ShowBankOf also forces the
	// numbers to be written again, which a new cap with unchanged money would not do by itself.
	m_Hud.ShowBankOf(roomPanel->GetRoom());
	UpdateBankUpgradeButton();
	Ghost::Instance()->ShowText("Well done - You've upgraded the piggy bank for this room!");
}

// ---- Asking

bool HudRoomPanel::CanAsk() const
{
	return roomPanel->GetRoom() && MayNow(Want::Question) && !TheHouse().IsTransitioningRooms();
}

void HudRoomPanel::Ask(const std::string& sQuestion, const ShopPrice& price, Deed pOnYes)
{
	// The room is held weakly, so an open question does not keep it alive.
	BeginQuestion(New<PurchaseConfirmationDialog>(
		sQuestion, price.bJewels, price.iAmount,
		Bind(&m_Hud, &HudRoomPanel::Confirm, pOnYes, Weak(roomPanel->GetRoom())),
		Bind(&m_Hud, &HudRoomPanel::EndQuestion)));
}

void HudRoomPanel::BeginQuestion(Sprite* pDialog)
{
	LockCharacter(true);
	m_bAsking = true;
	ConfirmationDialog::PlaceAsUsual(pDialog);
	m_Hud.QueueDialog(pDialog, {.bAtFront = true});
	m_Hud.HideButtons();
}

// Undoes BeginQuestion step by step. Both answers and the alert come through here, or the
// character would stay locked and the buttons grey.
void HudRoomPanel::EndQuestion()
{
	LockCharacter(false);
	m_bAsking = false;
	m_Hud.RemoveDialog();
	m_Hud.ShowButtons();
}

void HudRoomPanel::Confirm(Deed pDeed, const Weak<Room>& room)
{
	// The question is closed first, so that the deed can put up something of its own, such as the
	// ghost's text. If the room is gone by now, the deed is dropped.
	EndQuestion();
	if (room)
		(this->*pDeed)(*room);
	roomPanel->Update();
}
