/*
 * Stacks one panel per room under the title and shows at most maxPanels of them at a time. SizeFor
 * fixes the size from the number of rooms, wider when there must be space for arrows. Scroll moves
 * the offset and places the panels, and the constructor calls it with 0 for the first layout. A
 * visit reaches RoomChosen, which tells m_OnSelected and then leaves by Exit.
 */
#include "screens/hud/doors/HudDoorContextMenu.h"

#include <numbers>

#include "engine/sprite/SSSprite.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/doors/HudDoorContextMenuPanel.h"
#include "world/house/door/Door.h"
#include "world/house/room/Room.h"

namespace {
using Menu = HudDoorContextMenu;
constexpr int kiPanelWidth = Menu::MENU_WIDTH_STANDARD - 2 * Menu::PANEL_BORDER_SIZE;
constexpr int kiSlotHeight = Menu::PANEL_HEIGHT + Menu::PANEL_SPACING;

Vec2F SizeFor(const std::vector<Weak<Room>>& aRooms, int iMaxPanels)
{
	const int iPanels = int(aRooms.size());
	// 6 rooms with iMaxPanels at 4 give a menu 270 wide, and as high as the title plus 4 * 89.
	return Vec2F(iPanels > iMaxPanels ? Menu::MENU_WIDTH_SCROLLING : Menu::MENU_WIDTH_STANDARD,
				 Menu::MENU_TITLE_HEIGHT + std::min(iPanels, iMaxPanels) * kiSlotHeight);
}
} // namespace

HudDoorContextMenu::HudDoorContextMenu(const std::string& sTitle, Door* pDoor, std::vector<Weak<Room>> aRooms,
									   Selected onSelected, int iMaxPanels)
	: HudContextMenu(sTitle, SizeFor(aRooms, iMaxPanels).x, SizeFor(aRooms, iMaxPanels).y),
	  m_Door(pDoor),
	  m_OnSelected(std::move(onSelected)),
	  m_vSize(SizeFor(aRooms, iMaxPanels)),
	  maxPanels(iMaxPanels)
{
	for (Room* pRoom : aRooms) {
		panelArray.push_back(New<HudDoorContextMenuPanel>(pDoor, pRoom, kiPanelWidth, PANEL_HEIGHT,
														  Bind(this, &Menu::RoomChosen),
														  Bind(this, &Menu::Exit)));
		addChild(panelArray.back());
	}
	addChild(exitButton); // over the corner of the first panel
	m_pUpArrow = AddArrow("rooms_up", -1, MENU_TITLE_HEIGHT + kiSlotHeight / 2);
	m_pDownArrow = AddArrow("rooms_down", 1, m_vSize.y - kiSlotHeight / 2);
	Scroll(0);
}

HudDoorContextMenu::~HudDoorContextMenu() = default;

Ref<Sprite> HudDoorContextMenu::AddArrow(const char* sName, int iStep, double y)
{
	constexpr double kfSize = MENU_WIDTH_SCROLLING - MENU_WIDTH_STANDARD + 2;
	Ref<Sprite> pArrow = New<SSSprite>("hud", "FriendsBar/friends_bar_left_arrow");
	pArrow->setName(sName);
	pArrow->centrePivot();
	pArrow->setScale(kfSize / pArrow->width());
	// The picture points left: a step of -1 turns it a quarter clockwise to point up, and a step
	// of 1 the other way to point down.
	pArrow->setRotation(-iStep * std::numbers::pi / 2);
	// Centred in the strip to the right of the panels: (5 + 230 + 270) / 2 = 252.5.
	pArrow->setPosition((PANEL_BORDER_SIZE + kiPanelWidth + MENU_WIDTH_SCROLLING) / 2, y);
	pArrow->AddTouchEvent(Bind(this, &Menu::Scroll, iStep));
	addChild(pArrow);
	return pArrow;
}

void HudDoorContextMenu::Scroll(int iStep)
{
	// 6 rooms and 4 slots give 2; if all the rooms fit it is 0, which hides both arrows.
	int iLast = std::max(0, int(panelArray.size()) - maxPanels);
	panelOffsetIndex = std::clamp(panelOffsetIndex + iStep, 0, iLast);
	m_pUpArrow->setVisible(panelOffsetIndex > 0);
	m_pDownArrow->setVisible(panelOffsetIndex < iLast);
	// At offset 1 the first panel falls in slot -1 and is hidden.
	for (int iSlot = -panelOffsetIndex; Sprite * pPanel : panelArray) {
		pPanel->setVisible(iSlot >= 0 && iSlot < maxPanels);
		pPanel->setPosition(PANEL_BORDER_SIZE, MENU_TITLE_HEIGHT + iSlot++ * kiSlotHeight);
	}
}

void HudDoorContextMenu::RoomChosen(Room* pRoom)
{
	m_OnSelected(m_Door, pRoom);
	Exit();
}

void HudDoorContextMenu::Close()
{
	HudManager::Instance()->RemoveContextMenu(this);
	HudContextMenu::Close();
}
