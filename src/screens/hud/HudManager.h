#pragma once

#include "engine/sprite/Sprite.h"
#include "platform/text/TextFormat.h"
#include "screens/hud/HudBuildBar.h"
#include "screens/hud/HudControls.h"
#include "screens/hud/HudDialogQueue.h"
#include "screens/hud/HudLabels.h"
#include "screens/hud/HudModeButtons.h"
#include "screens/hud/HudRoomPanel.h"
#include "screens/hud/HudStatBar.h"
#include "screens/hud/HudWindows.h"
#include "screens/hud/friends/HudFriends.h"

class TextField;

// Everything that lies over the house: the counters at the top, the buttons at the bottom, the room's name,
// and every window that holds the player. Others put their own passing things on it too. Every house that is
// loaded gets a new one; until Initialise it is empty, and what would change its parts does nothing.
class HudManager : public Single<HudManager, Sprite>,
				   public HudDialogQueue,
				   public HudWindows,
				   public HudStatBar,
				   public HudControls,
				   public HudLabels,
				   public HudRoomPanel,
				   public HudBuildBar,
				   public HudModeButtons,
				   public HudFriends
{
public:
	using Action = std::function<void()>;

	HudManager();
	~HudManager() override;

	// Builds the HUD. Of the actions only the last two have a button.
	void Initialise(Action addRelation, Action goToRoom, Action callFamily, Action help, Action familyButton,
					Action houseButton);
	void Enter();
	void Exit();
	void Tick(double fSeconds);
	// True when the touch began on one of the HUD's own icons, and so is not for the room.
	bool onTouch(display::TouchEvent& event);

	// Something modal is on the screen: the ghost's text, a menu, a dialog, a browser. Whoever wants to open
	// or to do something asks MayNow (screens/WhatIsOpen.h).
	bool IsShowingDialogue(bool bIgnoreMenusAndBrowsers = false) const;
	// The scrapbook, the room editor or the camera is on the screen.
	bool OptionsShowing(bool bIgnoreEditor = false) const;
	// Takes every window off before a restart, silently and without a callback.
	void removeAllDialog();
	// Beneath everything else on the HUD.
	void AddObjectBelowFriendsBar(display::Node* pObject) { addChildAt(pObject, 0); }

	// None while no house is in play.
	static Room* CurrentRoom();
	// The game's font.
	static TextFormat Format(double fSize, uint32_t uiColour, const std::string& sAlign = "center");
	// A short text that takes no touches.
	static Ref<TextField> CreateTextField(const std::string& sText, double fWidth, double fHeight,
										  const TextFormat& format);
	// The same in the HUD's own look: light, with a dark outline.
	static Ref<TextField> CreateLabel(const std::string& sText, double fSize, const display::Rectangle& box);

private:
	bool m_bInitialised = false;
};
