#pragma once

#include "game/play/GameSide.h"

class TextField;

// A word to the player in passing: from the ghost, or written across the screen.
class GameMessages : GameSide
{
public:
	using GameSide::GameSide;

	// The ghost says it as soon as he is free. False, and the text is dropped, while another one waits.
	bool ShowPopup(const std::string& sText, bool bMirror = false, std::function<void()> onDismissed = {});
	bool IsShowingPopup() const;
	// In the middle of the screen, from where it fades.
	void AddMessage(const std::string& sText);

protected:
	void FadeMessages(double fSeconds);
	void ClearMessages();

private:
	void ShowPopupCallback(std::string sText, bool bMirror, std::function<void()> onDismissed);

	std::vector<Ref<TextField>> m_Messages;
};
