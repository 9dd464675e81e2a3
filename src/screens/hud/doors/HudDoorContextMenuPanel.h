#pragma once

#include "engine/sprite/Sprite.h"

class Door;
class Room;
class TextObject;

// One room in a door's menu: whose it is, and the one thing that can be done with it now.
class HudDoorContextMenuPanel : public Sprite
{
public:
	// The same as the room's build states.
	enum State
	{
		PANEL_STATE_NOT_BUILT,
		PANEL_STATE_BUILDING,
		PANEL_STATE_LOCKED,
		PANEL_STATE_COMPLETE
	};

	HudDoorContextMenuPanel(Door* pDoor, Room* pRoom, int iWidth, int iHeight,
							std::function<void(Room*)> onVisit, std::function<void()> onExit);

protected:
	~HudDoorContextMenuPanel() override;

private:
	void AddPortrait();
	void MugshotLoaded();
	void SetState(int iState);
	void AddButton(const char* sImage, void (HudDoorContextMenuPanel::*pOnClick)());
	TextObject* AddLabel(const std::string& sText, int iSize, int x, int y, const char* sAlign = "center");
	void AddIcon(const char* sImage, int x, int y);
	void Update();
	void UpdateBuildProgress();

	void BuildButtonClick();
	void SkipButtonClick();
	void UnlockButtonClick();
	void PanelClick();

	Weak<Door> m_Door;
	Weak<Room> m_Room;
	std::function<void(Room*)> m_OnVisit;
	std::function<void()> m_OnExit;
	Ref<Sprite> m_pButton, mugShotSprite, noEntryBitmap;
	Weak<TextObject> m_skipCostText, buildProgressTimer;
	Weak<Sprite> m_SkipDialog; // while the confirmation waits or shows
	int m_iWidth, m_iHeight;
	int m_iState = -1, m_iSecondsShown = -1;
};
