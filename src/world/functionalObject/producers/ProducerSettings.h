#pragma once

#include "engine/sprite/SpriteAnimator.h"
#include "world/functionalObject/SkipFees.h"

// All that producers differ in, as far as it can be said without code.
struct ProducerSettings
{
	static constexpr int kiStill = -1; // in place of a motion
	static constexpr int kiNoLog = -1;

	struct Record
	{
		int iCodeOfFirstRow = 1;
		int iWorkingState = 2;
		// Otherwise the record goes on saying when the job began, and each load runs it out again.
		bool bSavesEnd = false;
		bool bStockedAtEnd = true; // otherwise only a skip brings that state
	};
	struct Skip
	{
		int (*fee)(double fSecondsLeft) = SkipFees::ByTheHour;
		std::string sLabel = "Skip", sQuestion = "Are you sure you want to skip?",
					sReason = "Skip Crafting Time";
		bool bTestsPurseFirst = false; // as well as on the yes
		bool bChargedWhenLate = false; // though the job has ended under the question
	};
	// Places are offsets from the producer's own.
	struct Look
	{
		std::string sSheet{};
		Vec2F vFoot{};	// the middle of a picture's lower edge
		Vec2F vPanel{}; // the middle of the button's upper edge
		std::optional<Vec2F> vSmoke{};
		int iIdle = SpriteAnimator::kiBob, iWorking = SpriteAnimator::kiBounce, iReady = kiStill;
		std::string sCollectLabel = "Collect";
		bool bPanelOnTap = false; // caption and skip button show only for a moment
	};
	struct Sounds
	{
		std::string sStart = "ItemStocked.mp3", sWork{};
		int iWorkTimes = 1;
	};
	// In these texts "{producer}" stands for its name, "{name}" for the product's and "{row}" for its row.
	struct Notification
	{
		int iID = 0; // without one it has that of its number
		std::string sTitle = "{producer} Ready", sText = "Your {name} is ready";
	};
	struct LogLine
	{
		std::string sText{};
		int iType = kiNoLog;
	};

	std::optional<uint32_t> uiQuest{}; // that brings or repairs it
	std::string sCaption = "{name}";   // over it while it works
	bool bHoldsFromStart = true;	   // for quests; otherwise it holds only what is finished
	Record record{};
	Skip skip{};
	Look look{};
	Sounds sounds{};
	Notification ready{};
	LogLine started{}, finished{}, stored{};
};
