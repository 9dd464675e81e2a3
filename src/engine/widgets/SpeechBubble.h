#pragma once

#include "engine/sprite/Sprite.h"

enum SpeechBubbleType
{
	SPEECH_BUBBLE_TYPE_POPUP,
	SPEECH_BUBBLE_TYPE_GHOST,
	SPEECH_BUBBLE_TYPE_GHOST_BLUE,
	SPEECH_BUBBLE_TYPE_COLLECT_MENU,
	SPEECH_BUBBLE_TYPE_CHALLENGE,
};

// The bubble behind what the ghost and the popups say. Its owner adds the text.
class SpeechBubble : public Sprite
{
public:
	explicit SpeechBubble(int iType);

	// To that share of its height. It stays as wide unless told, and its corners stay round.
	void Lower(double fShare) { Lower(fShare, width()); }
	void Lower(double fShare, double fWidth);
};
