#pragma once

#include <functional>

// The ghost's moods and his place. Others name them through Ghost.
struct GhostConstants
{
	static constexpr int kiEmotionThinking = 0, kiEmotionBegging = 1, kiEmotionSad = 2, kiEmotionSmile = 3,
						 kiEmotionSurprise = 4, kiEmotionBeaming = 5;
	// The usual place of his bubble.
	static constexpr int kiBubbleX = 120, kiBubbleY = 15;
};

struct GhostTextOptions
{
	bool bModal = true; // holds the game until its OK; any other has no button and stays until Dismiss
	int iBubbleX = GhostConstants::kiBubbleX, iBubbleY = GhostConstants::kiBubbleY;
	bool bMirrored = false;
	double fDelay = 0;
	std::function<void()> onDismissed = {};
	bool bEntrance = false, bOutro = false; // he comes, and goes, in a puff of mist
	int iEmotion = GhostConstants::kiEmotionSmile;
	bool bKeepGameState = false;	  // closing it leaves the game's state alone, for a text over a dialog
	bool bStandsClear = false;		  // of what he speaks of, which stays bright when it is on a card
	bool bLetsTouchesThrough = false; // for a text without buttons, which may cover what it asks to be tapped
};

struct GhostPagesOptions
{
	bool bModal = true;
	int iBubbleX = GhostConstants::kiBubbleX, iBubbleY = GhostConstants::kiBubbleY;
	bool bMirrored = false;
	double fDelay = 0;
	bool bEntrance = true, bOutro = true;
};

struct GhostQuestionOptions
{
	bool bMirrored = false;
	bool bBuyMode = false; // BUY and CANCEL in place of YES and NO
	int iEmotion = GhostConstants::kiEmotionSmile;
};

struct GhostPersonOptions
{
	bool bRandomQuestIntro = true;
	bool bWhiteBubble = true;
	bool bWithOK = false; // an odd job's introduction has no CANCEL then
};

struct GhostMessageOptions
{
	bool bRememberNow = false; // it counts as had from now on
	bool bShowOverMenus = false;
	double fDelay = 0.5;
	std::function<void()> onEnded = {};
};

struct GhostFigureOptions
{
	int iEmotion = GhostConstants::kiEmotionThinking;
	bool bEntrance = true, bOutro = true;
};
