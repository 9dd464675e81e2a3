/*
 * Shows the bar of furniture tools and passes the chosen one to the RoomEditor. CreateBuildBar
 * makes the bar once, and showing or hiding it only adds it to the HUD or takes it off. A tap goes
 * through ToolClicked, which marks the tool with SelectTool and then sets the editor's mode, so
 * that highlight, hint and mode agree. The inventory is no mode: it puts the tool away and opens
 * the shop's store of furniture.
 */
#include "screens/hud/HudBuildBar.h"

#include "engine/widgets/TextObject.h"
#include "game/QMR.h"
#include "screens/WhatIsOpen.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/widgets/ControlButton.h"
#include "screens/hud/widgets/UIActionButton.h"
#include "screens/shop/furniture/FurnitureShop.h"
#include "world/furniture/FurnitureManager.h"
#include "world/furniture/RoomEditor.h"
#include "world/house/room/Room.h"

namespace {
// By their numbers.
constexpr struct
{
	const char *sImage, *sCaption, *sHint;
	int iPlace;
} kaBuildTools[] = {
	{"move_1", "Move", "Pick the furniture you want to move", 0},
	{"storage_1", "Storage", "Pick the furniture you want to store away", 2},
	{"Inventory_2", "Inventory", "", 1},
	{"sell_1", "Sell", "Pick the furniture you want to sell", 3},
};
constexpr int kiBuildToolSpacing = 144, kiBuildToolHeight = 105;
} // namespace

HudBuildBar::HudBuildBar(HudManager& hud) : m_Hud(hud) {}
HudBuildBar::~HudBuildBar() = default;

void HudBuildBar::CreateBuildBar()
{
	m_BuildBar = New<Sprite>();
	// On a narrow screen it leaves room for the row of buttons beside it.
	const double fRoom = QMR::kiScreenWidth - 5 * ControlButton::kiSpacing - 4;
	// Four tools of 144 need 576. With room for 432 the scale is 0.75, and the bar then starts
	// 78.75 above the bottom edge. It never grows beyond 1.
	const double fScale = std::min(fRoom / (std::size(kaBuildTools) * kiBuildToolSpacing), 1.0);
	m_BuildBar->setScale(fScale);
	m_BuildBar->setY(QMR::kiScreenHeight - kiBuildToolHeight * fScale);
	// iTool must follow the HUD_BUTTON numbers, while iPlace only says where the button stands:
	// Inventory is number 2 but stands second from the left, before Storage.
	for (int iTool = 0; const auto& tool : kaBuildTools) {
		m_aTools[iTool] = New<UIActionButton>(Bind(&m_Hud, &HudBuildBar::ToolClicked, iTool), "hud",
											  tool.sImage, tool.sCaption);
		m_aTools[iTool]->setName(std::string("Tool_") + tool.sCaption);
		m_aTools[iTool]->setX(tool.iPlace * kiBuildToolSpacing);
		m_BuildBar->addChild(m_aTools[iTool++]);
	}
	m_pHint = New<TextObject>("", 8, -32, TextOptions{.iWidth = 1024, .iHeight = 32, .sAlign = "left"});
	TextLook::PutOnPlate(m_pHint->GetTextField());
	m_BuildBar->addChild(m_pHint);
}

void HudBuildBar::BuildButtonClick()
{
	if (m_BuildIconsVisible)
		HideBuildButtons();
	else if (MayNow(Want::BuildTool))
		ShowBuildButtons();
}

void HudBuildBar::ShowBuildButtons()
{
	// The exchange sets the flag and returns its old value, so a second call does nothing. Without
	// a bar the flag stays untouched.
	if (!m_BuildBar || std::exchange(m_BuildIconsVisible, true))
		return;
	m_Hud.m_BuildButton->SetHighlight(true);
	m_Hud.addChild(m_BuildBar);
}

void HudBuildBar::HideBuildButtons(bool bEndEditor)
{
	if (!m_BuildIconsVisible)
		return;
	if (bEndEditor)
		RoomEditor::Instance()->Exit();
	m_BuildIconsVisible = false;
	SelectTool(kiNoTool);
	m_Hud.m_BuildButton->SetHighlight(false);
	m_BuildBar->removeFromParent();
}

void HudBuildBar::SetButtonEnabled(int iButton, bool bEnabled)
{
	// As size_t, a negative number becomes huge, so one comparison rejects both ends.
	if (size_t(iButton) >= m_aTools.size() || !m_aTools[iButton])
		return;
	m_aTools[iButton]->setTouchable(bEnabled);
	m_aTools[iButton]->setAlpha(bEnabled ? 1 : 0.5);
}

void HudBuildBar::OnMoveObjectComplete()
{
	m_Hud.ShowButtons();
	ShowBuildButtons();
	SelectTool(kiNoTool);
}

// ---- The tools

void HudBuildBar::SelectTool(int iTool)
{
	m_SelectedBuildItem = iTool;
	for (int i = 0; i < int(m_aTools.size()); ++i)
		m_aTools[i]->SetSelected(i == iTool);
	m_pHint->SetText(iTool == kiNoTool ? "" : kaBuildTools[iTool].sHint);
}

void HudBuildBar::ToolClicked(int iTool)
{
	if (!m_BuildIconsVisible) // the finger rested on it while the player went to another room
		return;
	if (iTool == HUD_BUTTON_INVENTORY)
		return InventoryClickCallback();
	RoomEditor* pEditor = RoomEditor::Instance();
	// A tap on the tool already in hand gives kiNoTool, which falls to the default below and
	// leaves the editor.
	SelectTool(iTool == m_SelectedBuildItem ? kiNoTool : iTool);
	switch (m_SelectedBuildItem) {
	case HUD_BUTTON_MOVE:
		return pEditor->EnableMoveMode(Bind(&m_Hud, &HudBuildBar::OnMoveObjectComplete));
	case HUD_BUTTON_STORAGE:
		return pEditor->EnableStoreMode();
	case HUD_BUTTON_SELL:
		return pEditor->EnableSellMode();
	default:
		return pEditor->Exit();
	}
}

void HudBuildBar::InventoryClickCallback()
{
	// Whatever comes of it, the tool that was in hand is put away: no tap may sell what no hint warns of.
	SelectTool(kiNoTool);
	RoomEditor::Instance()->Exit();
	if (!FurnitureManager::Instance()->CanPlaceFurniture())
		return;
	m_Hud.HideButtons();
	auto open = Bind(FurnitureShop::Instance(), &FurnitureShop::EnterInventory);
	// The tip is tried only outside family rooms. If ShowMessage returns true, opening is left to
	// onEnded; otherwise the inventory opens at once, so it does not open twice.
	const bool bAfterTip =
		!HudManager::CurrentRoom()->IsFamilyRoom() && MayNow(Want::TipFirst) &&
		Ghost::Instance()->ShowMessage(Ghost::kiFunctionalRoomInventory,
									   {.bRememberNow = true, .fDelay = 0.1, .onEnded = open});
	if (!bAfterTip)
		open();
}
