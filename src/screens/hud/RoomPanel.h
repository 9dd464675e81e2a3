#pragma once

#include "engine/sprite/Sprite.h"

class Grid9Sprite;
class Room;
class TextObject;
class UITextButton;

// The little box that hangs under the rent bank in a family room: what the room is worth, its stars, and the
// button that upgrades it; while the builders are in, their countdown and the button that skips it. It
// follows its room, whoever changes that.
class RoomPanel : public Sprite
{
public:
	static constexpr int ROOM_PANEL_WIDTH = 149, ROOM_PANEL_HEIGHT = 79;

	// The banner is the HUD's label across the screen, which shows while the room is being upgraded.
	RoomPanel(std::function<void()> onUpgrade, std::function<void()> onSkip, TextObject* pBanner);

	// It drops into view for a room, and rises for none.
	void SetRoom(Room* pRoom);
	Room* GetRoom() const;
	void Update();
	void GreyButtons(bool bGreyed);

protected:
	~RoomPanel() override;

private:
	enum class Mode
	{
		Upgrading,
		Upgradable,
		Neither,
	};
	static Mode ModeOf(const Room& room);
	Ref<UITextButton> AddButton(const char* sLabel, std::function<void()> onClick);
	void SetMode(Mode eMode);
	void UpdateRoomLevelSprite();
	void UpdateBackground();
	void ShowValue(int iValue);

	Weak<Room> activeRoom;
	Ref<Grid9Sprite> m_pBackground;
	Ref<Sprite> roomLevelSprite, roomUpgradingSprite;
	std::vector<Ref<Sprite>> m_aStars; // bronze, silver, gold
	Ref<TextObject> roomText, roomValueText, roomLevelText, roomUpgradeTimeText, m_pBanner;
	Ref<UITextButton> roomUpgradeButton, roomSkipButton;
	// What is shown; a text is written only when it changes.
	std::optional<Mode> m_eMode;
	int m_iLevel = -1, m_iValue = -1, m_iSeconds = -1;
};
