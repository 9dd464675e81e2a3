/*
 * Shows a lost thing in a room and ends the odd job when a tap hits it. One table, indexed by the
 * kind, gives the picture and both speeches, and its path serves to request the bitmap and later
 * to destroy it. An object can be found once, since the first hit clears its active flag.
 */
#include "world/object/HiddenObject.h"

#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapContainer.h"
#include "engine/sprite/SpriteContainer.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "world/house/room/Room.h"

namespace {
struct LostThing
{
	const char *sPicture = "", *sRequest = "", *sThanks = "";
};

// The entries must keep the order of the Kind enum, which indexes them.
constexpr LostThing kaLostThings[HiddenObject::kiMaxHiddenObjects] = {
	{"minigames/LostObjects/DUCKY.png", "I've misplaced my ducky! I'm lost without it.",
	 "Oh ducky, how I've missed you!"},
	{"minigames/LostObjects/KEYS.png", "I can't find my keys anywhere, I'm going to be late!",
	 "You found my keys! Thank you."},
	{"minigames/LostObjects/PHONE.png",
	 "I've left my phone somewhere and it's on silent! What am I going to do?",
	 "You found it! ...17 Missed calls: typical."},
	{"minigames/LostObjects/TEETH.png",
	 "Rotten luck! I've lost a set of joke teeth. Can you find them for me?",
	 "Thanks! What a tooth sleuth you are!"},
	{"minigames/LostObjects/pants_1.png", "I can't find my underpants! Can you get them for me?",
	 "Thanks! My favourite underpants!"},
};

LostThing LostThingOf(int iKind)
{
	// A kind outside 0 to 4 gets empty strings instead of a read past the table.
	return iKind >= 0 && iKind < HiddenObject::kiMaxHiddenObjects ? kaLostThings[iKind] : LostThing();
}
} // namespace

HiddenObject::HiddenObject(int x, int y, int iKind) : GameObject(x, y), m_iType(iKind)
{
	m_pSpriteContainer->addChild(
		AssetManager::Instance()->RequestBitmapContainer(LostThingOf(iKind).sPicture));
}

std::string HiddenObject::GetStartText() const { return LostThingOf(m_iType).sRequest; }
std::string HiddenObject::GetEndText(int iKind) { return LostThingOf(iKind).sThanks; }

bool HiddenObject::MouseClickTest(double x, double y)
{
	const Vec2F vSize = GetSize();
	if (!m_bActive || !display::Rectangle{m_vPosition.x, m_vPosition.y, vSize.x, vSize.y}.contains(x, y))
		return false;
	// Ending the quest or leaving the room may release the object, whose members are still needed
	// below.
	Ref<HiddenObject> held = this;
	m_bActive = false;
	Quests().EndRandomQuest();
	m_pSpriteContainer->dispose();
	AssetManager::Instance()->DestroyTexAndBMP(LostThingOf(m_iType).sPicture);
	if (m_Room)
		m_Room->RemoveHiddenObject();
	return true;
}
