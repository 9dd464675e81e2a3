#pragma once

#include "screens/ghost/Ghost.h"
#include "screens/ghost/GhostDialog.h"

// All that the ghost needs to know to say something.
struct Ghost::Speech
{
	std::vector<GhostText> aPages = {};
	bool bModal = true; // holds the game, and has OK
	GhostDialog::Staging staging = {};
	double fDelay = 0;
	AnswerCallback onAnswer = {}; // none: an answer turns the page, and at last closes the text
	Action onDismissed = {};
	bool bKeepGameState = false, bStandsClear = false;
};
