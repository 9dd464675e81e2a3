#pragma once

#include "game/play/GameSide.h"

// What other screens offer on the side: the list of things for the party, and jewels for watching a video.
class GameExtras : GameSide
{
public:
	using GameSide::GameSide;

	// Ticks off one of the nine things; the last one starts the party.
	void ShowChecklist(int iItem);
	static std::string GetChecklistItemNameLarge(int iItem);
	void StartParty();
	// A party that the last game ended in front of, or in the middle of, is offered again.
	void OfferMissedParty();

	bool VideoAvailable() const;
	void LaunchVideo();
	// The ghost tells of the videos once, as soon as there is one. Gives whether he does so now.
	bool ShowGhostVideoMessage(std::function<void()> onDismissed);
	bool ShowVideoButton() const;
};
