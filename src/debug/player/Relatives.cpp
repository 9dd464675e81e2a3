/*
 * Looks after the family through the game's dialogs: people are invited, named, given birthdays,
 * dressed and nursed. The number of people steers the invitations, as it picks the next forename,
 * the sex and the relation. Conditions are checked before a dialog opens, so that a Hindrance
 * leaves none behind. Clothes are paid for and juice is obtained by way of the shared Plan.
 */
#include "debug/player/Relatives.h"

#include "data/tables/catalogues/AssetCategory.h"
#include "debug/player/Attention.h"
#include "debug/player/Decorator.h"
#include "debug/player/Hand.h"
#include "debug/player/Maker.h"
#include "debug/player/Plan.h"
#include "engine/utility/Vec2F.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/quest/tasks/QuestTask.h"
#include "platform/display/Screen.h"
#include "screens/ghost/Ghost.h"
#include "world/character/Appearance.h"
#include "world/character/Character.h"
#include "world/clothing/CostumeManager.h"
#include "world/family/FamilyManager.h"
#include "world/family/HouseholdEvents.h"
#include "world/family/Person.h"
#include "world/family/avatar/ClothesRail.h"
#include "world/family/avatar/OutfitSlot.h"
#include "world/functionalObject/producers/Press.h"
#include "world/furniture/Bed.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"

#include <algorithm>
#include <array>
#include <map>
#include <optional>

namespace honest {

// Women and men by turns.
constexpr std::array kaForenames = {"Ada", "Tom", "May", "Ian", "Flo", "Bob",
									"Eve", "Sam", "Sue", "Abe", "Joy", "Ned"};

// Both thighs lead to the one slot for the lower body, and both feet to the shoes. A bone that
// isn't in the table makes at() throw.
const OutfitSlot& SlotOf(int iBone)
{
	const std::map<int, int Appearance::*> values = {
		{CostumeManager::kiFullCostume, &Appearance::iFullCostume},
		{Character::kiBoneHair, &Appearance::iHairStyle},
		{Character::kiBoneBody, &Appearance::iUpperBody},
		{Character::kiBoneLeftThigh, &Appearance::iLowerBody},
		{Character::kiBoneRightThigh, &Appearance::iLowerBody},
		{Character::kiBoneHeadWear, &Appearance::iHeadWear},
		{Character::kiBoneLeftFoot, &Appearance::iShoes},
		{Character::kiBoneRightFoot, &Appearance::iShoes}};
	return *std::ranges::find(OutfitSlot::All(), values.at(iBone), &OutfitSlot::pValue);
}

bool Hangs(const ClothesRail& rail, int iRow)
{
	return std::ranges::any_of(rail.GetHangers(),
							   [=](const auto& aRows) { return std::ranges::count(aRows, iRow); });
}

// Looks only at what hangs on the rail, is within the level and costs no jewels. With prices of
// 300, 200 and 200 and the first one worn, row 1 wins, since an equal price doesn't replace an
// earlier row.
int CheapestChange(const ClothesRail& rail, int iWorn)
{
	const AssetCategory& clothes = *rail.m_pCategory;
	int iBest = -1;
	for (int iRow = 0; iRow < clothes.GetNumAssets(); ++iRow)
		if (iRow != iWorn && Hangs(rail, iRow) && clothes.GetLevelByIndex(iRow) <= Level() &&
			clothes.GetCostPremiumByIndex(iRow) == 0 &&
			(iBest < 0 || clothes.GetCostByIndex(iRow) < clothes.GetCostByIndex(iBest)))
			iBest = iRow;
	if (iBest < 0)
		throw Hindrance{"coins buy nothing else of " + clothes.m_CategoryName};
	return iBest;
}

// None when furniture hides it. The nearest to its middle at which it is drawn: where its picture is bare, a tap
// is meant for the door behind it.
std::optional<Vec2F> WhereTheSickbedShows(const Room& room)
{
	constexpr int kiStep = 20;
	std::optional<Vec2F> vBest;
	double fNearest = std::numeric_limits<double>::infinity();
	for (int y = 0; y < Room::kiRoomHeight; y += kiStep)
		for (int x = 0; x < room.GetRoomWidth(); x += kiStep) {
			std::vector<Ref<FurnitureObject>> aThere = room.GetFurniture();
			// What stays is the furniture with a drawn pixel at this point. IsInside takes the
			// room's coordinates, while the drawing test needs the room's own x added.
			std::erase_if(aThere, [&](FurnitureObject* p) {
				return !p->IsInside(x, y) || !display::Screen::IsDrawnAt(*p, {room.x() + x, double(y)});
			});
			// The point counts only if nothing but an occupied bed is drawn there; a second piece
			// could take the tap instead.
			auto* pBed = aThere.size() == 1 ? dynamic_cast<Bed*>(aThere[0].get()) : nullptr;
			if (!pBed || !pBed->Occupied())
				continue;
			const Vec2F vMiddle = pBed->m_vPosition.Add(pBed->GetFlashSpriteSize().Scale(0.5));
			const double fDistance = vMiddle.DistanceFrom(Vec2F(x, y));
			if (fDistance < fNearest)
				fNearest = fDistance, vBest = Vec2F(x, y);
		}
	return vBest;
}

// An occupied bed in the patient's own room is taken as the sign.
bool IsInBed(const Person& patient)
{
	return std::ranges::any_of(patient.GetRoom()->GetFurniture(), [](FurnitureObject* pPiece) {
		const auto* pBed = dynamic_cast<Bed*>(pPiece);
		return pBed && pBed->Occupied();
	});
}

} // namespace honest

void Relatives::Invite()
{
	const FamilyManager* pFamily = FamilyManager::Instance();
	const int iPeople = pFamily->GetTotalNumPeople();
	// The count is also the index of the next forename, so the names must not run out: with twelve
	// people there is none left.
	if (iPeople >= std::ssize(honest::kaForenames) || !pFamily->CanAddNewMember())
		throw Hindrance{"the level allows no more people"};
	if (!std::ranges::all_of(TheHouse().GetFamilyRoomsList(), &Room::IsBuilt))
		throw Hindrance{"the last one to come has no room yet"};
	GameMain::Instance()->BeginAddRelationDialog(HouseOwner());
	for (int iSecond = 0; iSecond < 5; ++iSecond)
		Hand::Wait();
	// The newcomer is related to the house's owner. With 3, 6 or 9 people it is a brother or
	// sister, otherwise a child.
	Hand::Tap(iPeople % 3 == 0 ? "Add a Brother/Sister" : "Add a Child");
	Hand::Wait();
	GiveName();
	Hand::WaitUntil([] { return Hand::FindButton("DONE"); }, "the avatar editor");
	Hand::Press("DONE");
}

void Relatives::GiveName()
{
	// The one being named isn't counted yet. With four people the index is 4, which gives Flo, and
	// an even number presses the female button; with five it is Bob and the male one. The order of
	// the forenames has to keep to this.
	const int iPeople = FamilyManager::Instance()->GetTotalNumPeople();
	Hand::Type("Forename", honest::kaForenames.at(iPeople));
	if (Hand::Sees("Family Name"))
		Hand::Type("Family Name", "Smith");
	Hand::Tap(iPeople % 2 ? "MALE_BUTTON" : "FEMALE_BUTTON");
	Hand::Press("CONFIRM");
}

void Relatives::EnterBirthday()
{
	for (Person* pPerson : FamilyManager::Instance()->GetAllPeople()) {
		// The first person without a valid date is dealt with and the method returns, so each call
		// enters one birthday.
		if (pPerson->GetIsHouseOwner() || (pPerson->GetDateOfBirth() && pPerson->GetDateOfBirth()->valid()))
			continue;
		const int iNumber = int(pPerson->GetPersonID());
		GameMain::Instance()->BeginEditPerson(pPerson);
		Hand::Press("DETAILS");
		Hand::Type("DD", "15");
		// Person 5 gets month 6 and the year 1930. The remainder keeps the month within 1 to 12,
		// and the 15th exists in all of them.
		Hand::Type("MM", std::to_string(iNumber % 12 + 1));
		Hand::Type("YYYY", std::to_string(1890 + 8 * iNumber));
		Hand::Press("CONFIRM");
		return Hand::Press("CONFIRM");
	}
	throw Hindrance{"everybody's birthday is known"};
}

void Relatives::Dress(const QuestTask& task)
{
	Person* pPerson = task.m_pTargetPerson;
	const OutfitSlot& slot = honest::SlotOf(task.m_iTargetVariable);
	const ClothesRail rail(slot, pPerson->GetGender());
	const AssetCategory& clothes = *rail.m_pCategory;
	// For a costume the target counts from one, so 4 means row 3; for other clothes it is the row
	// itself, as IsCostume() then subtracts 0.
	const int iRow = task.m_iTargetItem == QuestTask::kiAnyItem
						 ? honest::CheapestChange(rail, slot.RowIn(pPerson->GetCharacter()->GetAppearance()))
						 : task.m_iTargetItem - slot.IsCostume();
	const std::string& sName = clothes.GetAssetShopName(iRow);
	if (!honest::Hangs(rail, iRow))
		throw Hindrance{"the wardrobe has no " + sName};
	if (pPerson->GetIsIll())
		throw Hindrance{pPerson->GetForename() + " is ill"};
	Plan::NeedLevel(clothes.GetLevelByIndex(iRow), sName);
	// A spare one in the wardrobe costs nothing, so the purse is looked at only when there is
	// none.
	if (slot.CountSpares(pPerson->GetGender(), iRow) <= 0) {
		m_Plan.NeedCoins(clothes.GetCostByIndex(iRow));
		Plan::NeedJewels(clothes.GetCostPremiumByIndex(iRow));
	}
	GameMain::Instance()->BeginAvatarEditorExistingPerson(pPerson);
	Hand::WaitUntil([] { return Hand::FindButton("DONE"); }, "the avatar editor");
	slot.PutOn(*pPerson->GetCharacter(), iRow);
	Hand::Press("DONE");
	// The question doesn't come up every time, so its button is looked for first.
	if (Hand::FindButton("YES"))
		Hand::Press("YES");
}

void Relatives::Nurse()
{
	for (const Person* pPerson : FamilyManager::Instance()->GetAllPeople()) {
		if (!pPerson->GetIsIll())
			continue;
		// The juice comes first: if it can't be had, the walk to the room is spared.
		Maker(m_Plan).Obtain(HouseholdEvents::GetJuiceSettings()->m_iInventoryIndex, 1);
		Room& room = *pPerson->GetRoom();
		Attention::GoTo(room);
		if (!honest::IsInBed(*pPerson))
			throw Hindrance{pPerson->GetForename() + " is on the way to bed"};
		std::optional<Vec2F> bed = honest::WhereTheSickbedShows(room);
		// Looks again after each clearing, until some point of the bed is free to be tapped.
		for (; !bed; bed = honest::WhereTheSickbedShows(room))
			Decorator(m_Plan).MakeRoom(room, ""); // another bed may stand before it
		Hand::TapInRoom(room, bed->x, bed->y);
		Hand::Press("SERVE");
	}
}

void Relatives::NameTheHouse()
{
	GameMain::Instance()->HUDHouseButtonClicked();
	Hand::Press("CHANGE HOUSE NAME");
	// Messages may lie over the dialog, and each must be answered before the name can be typed.
	for (Hand::Wait(), Hand::Wait(); Ghost::Instance()->Active();)
		Hand::Press("OK");
	// The field is found by the text it shows, which is the present name of the house.
	Hand::Type(TheHouse().houseName(), "Honesty Hall");
	Hand::Press("NameDone");
}
