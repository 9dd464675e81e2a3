/*
 * Finds an uncollected seam of the wanted metal and sets the drill going, blasting locked chambers
 * open until one turns up. Each blast needs TNT, which is bought with jewels when none is held.
 * Walking, blasting and buying act on the caves themselves, so every step reads the current
 * chamber and the locks afresh, and a Hindrance ends the attempt wherever it is thrown.
 */
#include "debug/player/Miner.h"

#include "data/player/inventory/Inventory.h"
#include "data/player/inventory/InventoryItem.h"
#include "debug/player/Attention.h"
#include "debug/player/Hand.h"
#include "debug/player/Plan.h"
#include "game/play/InPlay.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "screens/shop/CaveRoomShop.h"
#include "screens/shop/ShopDescription.h"
#include "screens/shop/goods/Goods.h"
#include "world/family/Person.h"
#include "world/functionalObject/blasting/TNT.h"
#include "world/functionalObject/producers/Press.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/special/grounds/CavesRoom.h"
#include "world/object/GameObject.h"
#include "world/object/mining/MetalMiningObject.h"
#include "world/object/mining/MetalSeam.h"
#include "world/object/mining/TreasureChest.h"

namespace honest {

CrystalCaves& Caves() { return *CrystalCaves::Instance(); }

// Relies on a chamber's first door being the one that leads back towards the entrance.
int ChamberBefore(int iChamber)
{
	return Caves().GetRoomWithID(iChamber)->GetDoors().front().GetConnectedRoomID();
}

template <class Find> void TapFind()
{
	// Goes over a copy, since a click may add or remove objects in the room.
	for (const Ref<GameObject>& object : std::vector(TheHouse().GetCavesRoom()->GetGameObjects()))
		if (dynamic_cast<Find*>(object.get()))
			object->MouseClick({});
	Hand::Wait();
}

} // namespace honest

using honest::Caves;

// A seam that is being mined counts too, so Mine reports it instead of blasting on for another.
int Miner::FindSeam(int iMetal)
{
	for (int i = 0; i < CrystalCaves::NUM_CAVE_ROOMS; ++i)
		if (!Caves().IsRoomLockedByID(i) && MetalSeam(i).GetRow() == iMetal &&
			MetalSeam(i).GetState() != MetalSeam::STATE_COLLECTED)
			return i;
	return CrystalCaves::kiNoRoom;
}

void Miner::Mine(int iMetal)
{
	constexpr int kiDrillCoins = 500;
	if (!TheHouse().GetCavesRoom()->IsBuilt())
		throw Hindrance{"the caves aren't open"};
	while (FindSeam(iMetal) == CrystalCaves::kiNoRoom)
		BlastNextChamber();
	const MetalSeam seam(FindSeam(iMetal));
	if (seam.GetState() == MetalSeam::STATE_MINING)
		throw Hindrance{seam.GetName() + " is being mined"};
	// Asked before the walk, so that a short purse costs no time.
	m_Plan.NeedCoins(kiDrillCoins);
	WalkTo(seam.GetChamber());
	honest::TapFind<MetalMiningObject>();
	if (seam.GetState() == MetalSeam::STATE_UNUSED)
		Hand::Press("YES");
}

// Knows only doors of the current chamber, so the player must stand next to iChamber.
Door& Miner::DoorTo(int iChamber)
{
	for (Door* pDoor : TheHouse().GetCavesRoom()->GetAllDoors())
		if (pDoor->GetConnectingRoom() == pDoor->GetRoom() &&
			Caves().GetCurrentRoom()->GetConnectedRoom(*pDoor) == iChamber)
			return *pDoor;
	throw Hindrance{"no door leads to chamber " + std::to_string(iChamber)};
}

void Miner::WalkTo(int iChamber)
{
	House& house = TheHouse();
	Attention::GoTo(*house.GetCavesRoom());
	// A chamber has a higher number than those on the way to it.
	while (Caves().GetCurrentRoomID() != iChamber) {
		const int iHere = Caves().GetCurrentRoomID();
		int iNext = iChamber;
		// Follows the way back from the goal. If 2 and 3 both branch off 1, going from 2 to 3 ends
		// this at 1, which is below 2, so the step is back to 1; from there it stays at 3 and goes
		// in.
		while (iNext > iHere && honest::ChamberBefore(iNext) != iHere)
			iNext = honest::ChamberBefore(iNext);
		house.TraverseToRoom(house.GetCavesRoom(), HouseOwner(),
							 {.pCaveDoor = &DoorTo(iNext > iHere ? iNext : honest::ChamberBefore(iHere))});
		Attention::Settle();
	}
	if (Caves().RoomHasChest()) {
		honest::TapFind<TreasureChest>();
		Hand::Wait(), Hand::Wait();
		Attention::Settle();
	}
}

void Miner::BlastNextChamber()
{
	// With 0 to 3 open this is 4. The chamber before it has a lower number, so it is open and can
	// be walked to.
	int iChamber = 0;
	while (!Caves().IsRoomLockedByID(iChamber))
		++iChamber;
	if (!Inventory::Instance()->HasItem(InventoryItem::kiItemTNT))
		BuyTNT();
	WalkTo(honest::ChamberBefore(iChamber));
	DoorTo(iChamber).DoorInstanceClicked();
	Hand::Press("YES");
	for (int iSecond = 0; iSecond < 8; ++iSecond)
		Hand::Wait();
	Attention::Settle();
	WalkTo(iChamber);
}

void Miner::BuyTNT()
{
	const ShopRow pack = goods::TNT().at(1);
	Plan::NeedJewels(pack.purchase->price.iAmount);
	Attention::GoTo(*TheHouse().GetCavesRoom());
	CaveRoomShop::Instance()->Show("TNT");
	Hand::WaitForWindow();
	Hand::Tap(pack.sName);
	Hand::Press("YES");
	Attention::Settle();
}
