/*
 * Makes, counts, limits, sells and records the furniture of the house. Pieces live in their rooms,
 * stored ones too, so lookups walk the rooms rather than a list of their own. The manager itself
 * keeps only what a save has yet to hear of: the pieces that are new and the ones that were sold.
 * Buying or delivering adds to the first, selling moves a piece to the second, and the save code
 * collects new, changed and deleted pieces through separate calls. Loading goes the other way,
 * from a record to a piece in a room.
 */
#include "world/furniture/FurnitureManager.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/tables/GameStats.h"
#include "engine/audio/SoundManager.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Value.h"
#include "screens/dialogs/ConfirmationDialog.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/widgets/ProgressBar.h"
#include "world/collectable/CollectableManager.h"
#include "world/family/Person.h"
#include "world/furniture/Bed.h"
#include "world/furniture/RoomEditor.h"
#include "world/furniture/Sofa.h"
#include "world/furniture/parts/FurnitureRecord.h"
#include "world/furniture/special/ChristmasTree.h"
#include "world/furniture/special/Cot.h"
#include "world/furniture/special/Fireplace.h"
#include "world/furniture/special/Pram.h"
#include "world/house/House.h"

// The first piece of the house that passes the test.
template <class Test> static FurnitureObject* FindPiece(Test test)
{
	// Without a loaded house nothing is found, which callers see as null.
	if (const House* pHouse = LoadedHouse())
		for (const Room* pRoom : pHouse->GetRooms())
			for (FurnitureObject* pPiece : pRoom->GetFurniture())
				if (test(*pPiece))
					return pPiece;
	return nullptr;
}

static FurnitureObject* FindPieceOfType(int iIndex, const std::string& sCategory, bool bStored)
{
	return FindPiece([&](const FurnitureObject& piece) {
		return piece.m_bStored == bStored && piece.GetIndex() == iIndex && piece.GetCategory() == sCategory;
	});
}

FurnitureManager::FurnitureManager() = default;
FurnitureManager::~FurnitureManager() = default;

// ---- New pieces

Ref<FurnitureObject> FurnitureManager::CreateFurnitureObject(int iGridX, int iGridY, int iIndex,
															 uint32_t uiID,
															 const std::string& sCategory) const
{
	const FurnitureSettings* pRow = GetSettings(iIndex, sCategory);
	if (!pRow)
		return nullptr;
	// The tree is known by its name, so this test comes before those by category. Whatever matches
	// no test becomes a plain FurnitureObject; only a missing row gives null.
	if (pRow->m_name == "Christmas Tree")
		return New<ChristmasTree>(iGridX, iGridY, uiID, *pRow);
	if (sCategory == "Beds")
		return New<Bed>(iGridX, iGridY, uiID, *pRow);
	if (pRow->IsOneOf({"Sofas", "Chairs", "Armchairs"}))
		return New<Sofa>(iGridX, iGridY, uiID, *pRow);
	if (sCategory == "Fireplaces")
		return New<Fireplace>(iGridX, iGridY, uiID, *pRow);
	if (sCategory == "Baby" && pRow->m_Position == FurnitureSettings::kiPositionCot)
		return New<Cot>(iGridX, iGridY, uiID, *pRow);
	if (sCategory == "Buggies")
		return New<Pram>(iGridX, iGridY, uiID, *pRow);
	return New<FurnitureObject>(iGridX, iGridY, uiID, *pRow);
}

void FurnitureManager::CreateFurnitureItem(int iIndex, const std::string& sCategory)
{
	Room* pRoom = OwnersRoom();
	// The row is checked here because the new piece is used below without a test for null.
	if (!pRoom || !GetSettings(iIndex, sCategory))
		return;
	Ref<FurnitureObject> piece =
		CreateFurnitureObject(0, 0, iIndex, AllocateIDForNewFurnitureObject(), sCategory);
	// It is marked as stored before it joins the owner's room, so it arrives in storage and not on
	// the floor.
	piece->Store();
	pRoom->AddFurniture(piece, false);
	AddFurnitureObjectToServerList(piece);
}

void FurnitureManager::CreateCraftingItem(const std::string& sName)
{
	if (const FurnitureSettings* pRow = GetSettingsFromName(sName, "CraftingItems"))
		CreateFurnitureItem(pRow->m_index, pRow->m_category);
}

// ---- What the house has, and what a room takes

FurnitureObject* FurnitureManager::GetFurnitureObjectByID(int iID) const
{
	return FindPiece([=](const FurnitureObject& piece) { return piece.GetFurnitureID() == uint32_t(iID); });
}

bool FurnitureManager::HasFurniture(int iIndex, const std::string& sCategory) const
{
	// Only a piece in storage counts; one that stands in a room does not make this true.
	return FindPieceOfType(iIndex, sCategory, true);
}

uint32_t FurnitureManager::GetNumberOfOwnedFurnitureFamilyRooms() const
{
	uint32_t uiPieces = 0;
	// Pieces in storage are counted as well, since they stay in their room's list.
	for (const Room* pRoom : TheHouse().GetRooms())
		if (pRoom->IsFamilyRoom())
			uiPieces += uint32_t(pRoom->GetFurniture().size());
	return uiPieces;
}

// When the room can have its next upgrade. The advice to begin it is left out where the player can't.
static std::string AboutUpgrade(const Room& room, const std::string& sAdvice = "")
{
	constexpr int kiFirstLevelToUpgrade = 6;
	if (PlayerStats::Instance()->GetLevel() < kiFirstLevelToUpgrade)
		return "You will be able to upgrade this room when you reach level 7.";
	if (room.m_bUpgrading)
		return "Its upgrade will be finished in " + room.m_pProgressBar->GetTimeText(true) + ".";
	const RoomStats& stats = GameStats::Instance()->GetRoomStats(room.GetRoomID());
	const double fTime = room.m_iUpgradeLevel == 0 ? stats.m_fUpgrade1Time : stats.m_fUpgrade2Time;
	// The time is cut to whole hours, so 7.9 reads as 7.
	return sAdvice + "That takes " + std::to_string(int(fTime / GameStats::ToTime(1))) + " hours.";
}

bool FurnitureManager::CanPlaceFurniture(bool bReplacing) const
{
	constexpr int kiPiecesPerLevel = 4, kiLargestRoom = 2;
	const Room* pRoom = HudManager::CurrentRoom();
	// The limit is 4 pieces at upgrade level 0, 8 at level 1 and 12 at level 2. With 3 pieces at
	// level 0 a fourth may come, but not a fifth. A replacement leaves the number as it was, so it
	// always passes.
	if (bReplacing || pRoom->GetNumFurnitureInRoom() < kiPiecesPerLevel * (pRoom->m_iUpgradeLevel + 1))
		return true;
	std::string sWayOut = "Place some furniture into storage to add more.";
	// Only a family room below level 2 can still grow, so only there is an upgrade suggested.
	if (pRoom->IsFamilyRoom() && pRoom->m_iUpgradeLevel < kiLargestRoom)
		sWayOut = AboutUpgrade(*pRoom, "Upgrade this room to add more. ") +
				  " Until then, place some furniture into storage.";
	Ghost::Instance()->ShowText("You have reached the maximum amount of furniture for this size of room. " +
								sWayOut);
	return false;
}

bool FurnitureManager::CanPlaceFireplace(bool bReplacing) const
{
	const Room* pRoom = HudManager::CurrentRoom();
	auto isFireplace = [](FurnitureObject* p) { return !p->m_bStored && p->GetCategory() == "Fireplaces"; };
	// The level is tested before anything else, so even a replacement needs a first upgrade. A
	// fireplace in storage doesn't count against the limit of one.
	if (pRoom->m_iUpgradeLevel < 1)
		Ghost::Instance()->ShowText(
			"\nYou'll have to upgrade this room to 'Comfort' before you can add a fireplace. " +
			AboutUpgrade(*pRoom));
	else if (!bReplacing && std::ranges::any_of(pRoom->GetFurniture(), isFireplace))
		Ghost::Instance()->ShowText("\nI'm afraid we're only allowed one fireplace in any one room!");
	else
		return true;
	return false;
}

// ---- Selling

int FurnitureManager::GetSaleValue(const FurnitureSettings& row)
{
	constexpr int kiCoinsPerJewel = 200;
	// A price in coins brings half, rounded down: 75 gives 37. A piece without one is valued by
	// its jewels, so with a multiplier of 10 a price of 3 jewels gives 3 * 20 = 60.
	return row.m_iCost > 0 ? row.m_iCost / 2
						   : row.m_iCostPremium * (kiCoinsPerJewel / GameConfig::JEWEL_MULTIPLIER);
}

void FurnitureManager::SellObject(FurnitureObject* pPiece)
{
	if (pPiece->GetCategory() == "Doors")
		return;
	// The question may wait in the queue for a while, so it holds the piece weakly, and Sell looks
	// whether it still exists.
	auto question = New<ConfirmationDialog>("Are you sure you wish to sell this item for " +
												std::to_string(GetSaleValue(pPiece->m_Settings)) + " coins?",
											Bind(this, &FurnitureManager::Sell, Weak(pPiece)), nullptr);
	question->SetToDefaultPosition();
	HudManager::Instance()->QueueDialog(question, {.bAtFront = true});
}

void FurnitureManager::Sell(const Weak<FurnitureObject>& sold)
{
	Ref<FurnitureObject> piece = sold.Lock();
	// The dialog is closed before the checks, so it goes away even when there is nothing left to
	// sell.
	HudManager::Instance()->RemoveDialog();
	if (!piece || !piece->m_bShouldSave) // asked for twice
		return;
	// The place for the coins is read while the piece is still in its room, as Remove takes it
	// out.
	const Vec2F vCentre = piece->GetCentreOnScreen();
	CollectableManager::Instance()->SpawnCoins(vCentre.x, vCentre.y, GetSaleValue(piece->m_Settings));
	Remove(piece);
	SoundManager::PlaySound(MathsHelper::RandomBool() ? "UIButtonBuySell01.mp3" : "UIButtonBuySell02.mp3");
}

void FurnitureManager::SellFurnitureOfType(int iIndex, const std::string& sCategory)
{
	// What decorates a room stays there while another lies in storage.
	for (bool bStored : {true, false})
		if (FurnitureObject* pPiece = FindPieceOfType(iIndex, sCategory, bStored))
			return Remove(pPiece);
}

// The piece comes by value, so this reference keeps it alive when the room lets go of it. Baby and
// sleeper are sent away before it leaves the room. It is also struck from the new pieces, so that
// a save can't report something sold as new. SaveGame comes last, when all the lists agree.
void FurnitureManager::Remove(Ref<FurnitureObject> piece)
{
	piece->SendBabyToPram();
	piece->RemovePersonFromObject();
	piece->removeFromRoom();
	piece->m_bShouldSave = false;
	std::erase(m_pNewFurnitureList, piece);
	m_aSold.push_back(std::move(piece));
	SaveGame();
}

// ---- Records

// One pram, and only in a baby's room.
static bool NeedsPram(const Room* pRoom)
{
	return pRoom && pRoom->GetOwner() && pRoom->GetOwner()->GetIsBaby() && !pRoom->HasPram();
}

void FurnitureManager::AddFurnitureFromServerDataObject(const Value& saved)
{
	const FurnitureRecord record = FurnitureRecord::FromValue(saved);
	// The next free ID stays above every ID read: records 5, 9 and 3 leave it at 10 or higher.
	// This comes before the row is looked up, so a record that makes no piece still keeps its
	// number from being given out again.
	m_uiNextFreeFurnitureID = std::max(m_uiNextFreeFurnitureID, record.uiFurnitureID + 1);
	Ref<FurnitureObject> piece = CreateFurnitureObject(0, 0, record.iIndex, record.uiFurnitureID,
													   GetCategoryFromInt(record.iCategory));
	if (!piece)
		return;
	piece->Restore(record);

	Room* pRoom = TheHouse().GetRoomByID(record.uiRoomID);
	// A pram is deleted when its room is unknown, has no baby as owner or already has a pram. This
	// must come before the fallback below, which would otherwise move a pram without a room to the
	// owner's room.
	if (piece->GetCategory() == "Buggies" && !NeedsPram(pRoom))
		return DeleteFurnitureObjectFromServer(piece);
	// Any other piece whose room isn't found goes to the owner's room; if there is none either, it
	// is left out of the house but its record isn't deleted.
	if (!pRoom && !(pRoom = OwnersRoom()))
		return;
	pRoom->AddFurniture(piece, false);
	piece->RestorePosition();
}

void FurnitureManager::AddFurnitureObjectToServerList(FurnitureObject* pPiece)
{
	// The flag lets a piece onto the list only once, however often it is reported.
	if (!std::exchange(pPiece->m_bKnownToSaves, true))
		m_pNewFurnitureList.push_back(pPiece);
}

void FurnitureManager::DeleteFurnitureObjectFromServer(FurnitureObject* pPiece)
{
	// A piece that is still waiting to be reported as new must leave that list, or the next save
	// would send it after its deletion.
	std::erase(m_pNewFurnitureList, pPiece);
	GameDataManager::Instance()->DeleteFurnitureObject(pPiece);
}

// Nothing is sent here: the mark makes GetUpdatedFurniture take the whole room, not just the
// pieces that changed.
void FurnitureManager::SaveRoom(Room* pRoom) { pRoom->SetFurnitureDirty(); }

Value FurnitureManager::GetAllNewFurniture()
{
	Value records = Value::array();
	// Taking the list also empties it, so each new piece is handed over once. One that has no room
	// gives no record.
	for (FurnitureObject* pPiece : std::exchange(m_pNewFurnitureList, {}))
		if (pPiece && pPiece->GetRoom())
			records.push_back(pPiece->GetAsServerDataObject());
	return records;
}

void FurnitureManager::DeleteSoldFurniture()
{
	// The list is emptied before the deletions start, so a second call doesn't repeat them.
	for (FurnitureObject* pPiece : std::exchange(m_aSold, {}))
		DeleteFurnitureObjectFromServer(pPiece);
}

// This drops the sales without deleting their records, unlike DeleteSoldFurniture.
void FurnitureManager::ForgetSales() { m_aSold.clear(); }

Value FurnitureManager::GetUpdatedFurniture()
{
	Value records = Value::array();
	// Until it is put down, it is where it was before.
	const FurnitureObject* pInHand = RoomEditor::Instance()->GetPickedObject();
	for (Room* pRoom : TheHouse().GetRooms()) {
		// In a marked room every piece that should be saved is recorded, elsewhere only the dirty
		// ones: with 5 pieces and 1 dirty, that is 5 records or 1. The piece in hand is left out
		// in both cases.
		const bool bWholeRoom = pRoom->FurnitureDirty();
		for (FurnitureObject* pPiece : pRoom->GetFurniture())
			if (pPiece->m_bShouldSave && pPiece != pInHand && (pPiece->IsDirty() || bWholeRoom))
				records.push_back(pPiece->GetAsServerDataObject());
	}
	return records;
}
