/*
 * Adds the play verbs that put furniture into a house, and the values that count and inspect it.
 * The verbs find their room through RoomOfPlay and hand pieces to FurnitureManager. The values
 * read the rooms back, so a play can place a piece and then ask where it stands.
 */
#include "debug/PlayVerbs.h"
#include "debug/world/HouseVerbs.h"
#include "game/play/InPlay.h"
#include "platform/script/Script.h"
#include "screens/hud/HudManager.h"
#include "world/furniture/CardboardBox.h"
#include "world/furniture/FurnitureManager.h"
#include "world/house/House.h"

namespace {
// furnish Ada Sofas 0 6 5
bool Furnish(const Script::Words& words)
{
	// The verb itself is words[0], so five arguments make six words.
	if (words.size() != 6)
		return false;
	FurnitureManager* pManager = FurnitureManager::Instance();
	// The play gives the category's row before column and row, but the call takes it third: "Sofas
	// 0 6 5" is column 6, row 5, catalogue row 0.
	Ref<FurnitureObject> piece = pManager->CreateFurnitureObject(
		std::atoi(words[4].c_str()), std::atoi(words[5].c_str()), std::atoi(words[3].c_str()),
		pManager->AllocateIDForNewFurnitureObject(), words[2]);
	if (!piece)
		throw ScriptError{"the catalogue has no such piece"};
	RoomOfPlay(words[1])->AddFurniture(piece);
	pManager->AddFurnitureObjectToServerList(piece);
	return true;
}

// gift_furniture Beds 3
bool GiveFurniture(const Script::Words& words)
{
	if (words.size() == 3)
		FurnitureManager::Instance()->CreateFurnitureItem(std::atoi(words[2].c_str()), words[1]);
	return words.size() == 3;
}

// parcel Ada 5 2 Sofas 1
bool SendParcel(const Script::Words& words)
{
	if (words.size() == 6)
		New<CardboardBox>(std::atoi(words[2].c_str()), std::atoi(words[3].c_str()),
						  std::atoi(words[5].c_str()), RoomOfPlay(words[1]), words[4]);
	return words.size() == 6;
}

std::string CountFurniture(const std::string& sWhere)
{
	// Every word but "stored" is taken for a room, and an unknown one throws from RoomOfPlay.
	if (sWhere != "stored")
		return std::to_string(RoomOfPlay(sWhere)->GetNumFurnitureInRoom());
	int iStored = 0;
	for (const Room* pRoom : TheHouse().GetRooms())
		for (const FurnitureObject* pPiece : pRoom->GetFurniture())
			iStored += pPiece->m_bStored;
	return std::to_string(iStored);
}

// Sofas/column
std::string OfPiece(const std::string& sPath)
{
	// Without a slash uSlash is npos and npos + 1 wraps to 0, so category and key are both the
	// whole word.
	const size_t uSlash = sPath.find('/');
	for (const FurnitureObject* p : HudManager::CurrentRoom()->GetFurniture()) {
		if (p->m_bStored || p->GetCategory() != sPath.substr(0, uSlash))
			continue;
		const std::map<std::string, double> values = {{"x", p->m_vPosition.x},
													  {"foot", p->m_vPosition.y + p->GetHeight()},
													  {"column", p->m_iXPos},
													  {"row", p->m_iYPos},
													  {"index", p->GetIndex()},
													  {"flipped", p->isFlipped()},
													  {"wait", p->GetInteractionTimeLeft()}};
		// An unknown key falls through to the next piece and ends as "none". Fractions are cut
		// off: 412.9 reads "412".
		if (auto found = values.find(sPath.substr(uSlash + 1)); found != values.end())
			return std::to_string(int(found->second));
	}
	return "none";
}
} // namespace

void AddFurnitureVerbs()
{
	Script::AddVerb("furnish", Furnish);
	Script::AddVerb("gift_furniture", GiveFurniture);
	Script::AddVerb("parcel", SendParcel);
	Script::AddValues("furniture", CountFurniture);
	Script::AddValues("piece", OfPiece);
}
