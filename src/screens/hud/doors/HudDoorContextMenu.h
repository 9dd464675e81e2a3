#pragma once

#include "screens/hud/HudContextMenu.h"

class Door;
class HudDoorContextMenuPanel;
class Room;

// The menu beside a door: one panel for each room behind it, from which the room is built or visited.
class HudDoorContextMenu : public HudContextMenu
{
public:
	static constexpr int MENU_WIDTH_STANDARD = 240, MENU_WIDTH_SCROLLING = 270,
						 MENU_TITLE_HEIGHT = kiTitleHeight;
	static constexpr int PANEL_HEIGHT = 85, PANEL_BORDER_SIZE = 5, PANEL_SPACING = 4;
	using Selected = std::function<void(Door*, Room*)>;

	// In a neighbour's house only the rooms that are complete are listed.
	HudDoorContextMenu(const std::string& sTitle, Door* pDoor, std::vector<Weak<Room>> aRooms,
					   Selected onSelected, int iMaxPanels = 4);

	// Fades out and closes.
	void Exit() { Hide(true); }
	double GetWidth() const override { return m_vSize.x; }
	double GetHeight() const override { return m_vSize.y; }

protected:
	~HudDoorContextMenu() override;
	void Close() override;

private:
	Ref<Sprite> AddArrow(const char* sName, int iStep, double y);
	void Scroll(int iStep);
	void RoomChosen(Room* pRoom);

	Weak<Door> m_Door;
	Selected m_OnSelected;
	std::vector<Ref<HudDoorContextMenuPanel>> panelArray;
	Ref<Sprite> m_pUpArrow, m_pDownArrow;
	Vec2F m_vSize;
	int maxPanels, panelOffsetIndex = 0;
};
