#pragma once

#include "engine/sprite/Sprite.h"
#include "platform/classic/Event.h"

// A game of timing: the player stops a sliding needle on its target.
// Not built yet: there is no meter, and a game is lost as soon as it starts.
class SliderMiniGame : public Sprite
{
public:
	SliderMiniGame(const std::string& sSheet, const std::string& sPicture, bool bBabyGame) {}

	void StartGame(const std::function<void(bool bSuccess)>& onEnded) { onEnded(false); }
	// True when it used the press or the release.
	bool MouseClickHandler(const classic::Event& event, double fRoomX) { return false; }
};
