/*
 * Adds up what the house has ready and, in a separate call, marks it as taken. Experience comes
 * from premium pieces and pets whose timer has run out, rent from the rooms' banks. Read the
 * amounts before taking: the take restarts the timers and empties the banks that the sums are
 * drawn from.
 */
#include "world/services/HouseYield.h"

#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"
#include "world/object/PiggyBank.h"
#include "world/pets/Pet.h"
#include "world/pets/PetManager.h"

namespace HouseYield {

static const std::vector<Ref<Room>>& AllRooms() { return TheHouse().GetRooms(); }

bool IsPremium(const FurnitureObject& piece)
{
	// Fireplaces pass on their category alone; the limits on seats and beds apply to the other
	// pieces.
	return piece.GetCategory() == "Fireplaces" ||
		   (piece.m_Settings.IsPremium() && !piece.IsSeat() && piece.GetCategory() != "Beds");
}

static std::vector<FurnitureObject*> ReadyPieces()
{
	std::vector<FurnitureObject*> aPieces;
	for (const Room* pRoom : AllRooms())
		for (FurnitureObject* pPiece : pRoom->GetFurniture())
			if (!pPiece->m_bStored && IsPremium(*pPiece) && pPiece->GetInteractionTimeLeft() <= 0)
				aPieces.push_back(pPiece);
	return aPieces;
}

static std::vector<Pet*> ReadyPets()
{
	std::vector<Pet*> aPets;
	for (Pet* pPet : HousePets().GetAllPets())
		if (!pPet->IsNPC() && pPet->GetInteractionTimeLeft() <= 0)
			aPets.push_back(pPet);
	return aPets;
}

Yield Experience()
{
	const int iPets = int(ReadyPets().size());
	// Two pets and two pieces worth 10 and 15 give 2 * kiXPToGift + 25 from 4 sources.
	Yield yield{.iAmount = iPets * Pet::kiXPToGift, .iSources = iPets};
	for (const FurnitureObject* pPiece : ReadyPieces()) {
		yield.iAmount += pPiece->m_Settings.CalculateXpGiven();
		++yield.iSources;
	}
	return yield;
}

void TakeExperience()
{
	constexpr size_t kuSavedOneByOne = 5; // for more, the save has one word
	const std::vector<FurnitureObject*> aPieces = ReadyPieces();
	const bool bOneByOne = aPieces.size() <= kuSavedOneByOne;
	// With 5 pieces each timer is started with true; with 6 they get false, and one call after the
	// loop saves them all.
	for (FurnitureObject* pPiece : aPieces)
		pPiece->StartInteractionTimer(bOneByOne);
	if (!bOneByOne)
		GameMain::Instance()->SaveAllFurnitureTS();
	for (Pet* pPet : ReadyPets())
		pPet->StartInteractionTimer();
}

Yield Rent()
{
	Yield yield;
	for (const Room* pRoom : AllRooms())
		if (pRoom->m_pBank) {
			yield.iAmount += pRoom->m_pBank->GetMoney();
			++yield.iSources;
		}
	return yield;
}

void TakeRent()
{
	// Each room is emptied without a save, so that one save at the end covers the whole house.
	for (Room* pRoom : AllRooms())
		pRoom->SetMoneyWithoutSaving(0);
	GameMain::Instance()->SaveAllRoomMoney();
}

} // namespace HouseYield
