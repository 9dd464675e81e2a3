#pragma once

// The one place that knows what is open. Whoever wants to open something over the house, or to act on a
// touch, finds its row in the table of wants and asks MayNow.

// All that can lie over the house or hold the player. WhatIsOpen.cpp asks for each.
struct Over
{
	enum Thing : uint32_t
	{
		GhostsWord = 1 << 0,   // or what somebody of the family says in his place
		GhostsLesson = 1 << 1, // his word in the tutorial, which tells the player what to touch
		Dialog = 1 << 2,
		FamilyDialog = 1 << 3, // and a newcomer's welcome
		Panel = 1 << 4,		   // the daily welcome, the end of an upgrade
		QuestPage = 1 << 5,
		Menu = 1 << 6,
		Browser = 1 << 7, // a shop, an inventory, what an appliance offers
		Scrapbook = 1 << 8,
		RoomEditor = 1 << 9,
		Camera = 1 << 10,
		HeldPlay = 1 << 11, // by any dialog, a notice or the avatar editor
		Ceremony = 1 << 12, // somebody rests, or the family gathers at the fire
		Party = 1 << 13,
		OwnersHold = 1 << 14,	// something goes on that keeps the owner in place: a robot at work, a photo
		RoomChange = 1 << 15,	// the black between two rooms
		QueuedDialog = 1 << 16, // it waits for its turn
		Popup = 1 << 17,		// it is about to come up

		Dialogs = GhostsWord | Dialog | FamilyDialog | Panel,
		Windows = Dialogs | Menu | Browser,
		Tools = Scrapbook | RoomEditor | Camera,
		Anything = Windows | Tools | QuestPage | HeldPlay | Ceremony,
	};
};

// The table: who wants something, and all that they wait for.
enum class Want : uint32_t
{
	// What the player does.
	Control = Over::Anything, // a button of the HUD, or a thing in the room that opens or pays something
	Question = Control | Over::QueuedDialog, // the same if it asks first: nothing is asked twice
	BuildTool = Control & ~Over::RoomEditor,
	// The finger is down; the player may look about while the ghost speaks. Then it is lifted.
	TouchRoom = Over::HeldPlay | Over::QuestPage | (Over::Windows & ~Over::GhostsWord),
	TapRoom = Over::Anything & ~Over::Tools,
	TapInSearch = TapRoom & ~(Over::Dialogs | Over::Browser), // an odd job's request stays on the screen
	TouchWindow = Over::Dialogs, // a tile, a tab or a button of the window that is open
	Browser = Over::Dialog,

	// What follows from it.
	NextStep = Control | Over::GhostsLesson, // of something that takes its time, and speaks
	PartysEnd = Control,
	NextLesson = Control | Over::Popup,
	QueuedDialog = Over::Windows | Over::Popup | Over::RoomChange,
	QuestProgress = Question | Over::GhostsLesson,

	// What comes at a moment that the player did not choose.
	// A celebration, the daily welcome, a gift, a notice. It may lead the player away.
	News = Over::Anything | Over::Party | Over::OwnersHold | Over::RoomChange,
	GhostsNews = News | Over::GhostsLesson, // the same if he tells it
	TipFirst = GhostsNews | Over::Popup,	// what opens after the tip can't wait with it
	TipInMenu = Over::GhostsWord | Over::GhostsLesson | Over::Party,

	// What steps aside while something lies over it.
	DoorMenu = Over::Windows,
	DoorMenuInSearch = DoorMenu & ~Over::GhostsWord, // it stands below an odd job's request
	AvatarEditor = Over::Windows,
	RoomName = Over::Windows & ~Over::GhostsWord,
};

bool MayNow(Want eWant);

// Any of these things. Who wants to open or do something asks MayNow.
bool IsOpen(uint32_t uiThings);
