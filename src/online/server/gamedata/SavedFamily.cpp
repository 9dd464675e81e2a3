/*
 * Brings the people of a saved house document back into play. The constructor sorts their records
 * into entries, Preload queues the pictures these people need, MoveIn makes the persons and puts
 * them into rooms, and RestoreRelationships ties them together. MoveIn has to come before
 * RestoreRelationships, which passes over a tie while one of its two people is missing from the
 * family. The entries point at the records instead of copying them, so the document must stay
 * alive and unchanged as long as they are used.
 */
#include "online/server/gamedata/SavedFamily.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "engine/asset/AssetManager.h"
#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "online/server/ServerManager.h"
#include "online/server/gamedata/GameDataManager.h"
#include "online/server/gamedata/GetHouseData.h"
#include "platform/base/Members.h"
#include "platform/text/Capitals.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/clothing/CharacterDynamicAtlasManager.h"
#include "world/clothing/CostumeManager.h"
#include "world/family/FamilyDoors.h"
#include "world/family/FamilyManager.h"
#include "world/house/House.h"
#include "world/house/room/Crowd.h"

namespace {
// Indexed by iSkinColour, so the order must match the saved numbers. The words are folder names
// too, put in capitals for babies.
constexpr const char* kaSkins[] = {"White", "African", "Asian", "Latin"};
constexpr double kfOwnerY = 900;

int GenderOf(const Value& record)
{
	return IntOf(record, "Gender") ? Person::kiGenderFemale : Person::kiGenderMale;
}

// An empty text means that the day isn't known, and comes back as no date.
std::optional<FamilyDate> DateOf(const Value& record, const char* sKey)
{
	const std::string sText = TextOf(record, sKey);
	return sText.empty() ? std::nullopt : std::optional(FamilyDate(sText));
}

// Older games always wrote both days: 1 January 1900 for one that was left out, and where neither was known
// also twice the day on which the two were made partners. A family tree's divorce without a day of its own
// got that of the wedding.
void ForgetPlaceholders(std::optional<FamilyDate>& marriage, std::optional<FamilyDate>& divorce)
{
	// Two equal days from this year on are the day of becoming partners in play, so both go. Two
	// equal days in 1950 are a family tree's wedding: the marriage stays and the divorce goes.
	constexpr int kiFirstYearOfPlay = 2026;
	const std::string sLeftOut = FamilyDate(1900, 0, 1).text();
	if (marriage->text() == divorce->text()) {
		divorce.reset();
		if (marriage->year() >= kiFirstYearOfPlay)
			marriage.reset();
	}
	// The divorce may be gone by now, hence the test before its text is read. Where both days were
	// 1 January 1900, the marriage has come through the step above and is cleared here.
	for (std::optional<FamilyDate>* pDay : {&marriage, &divorce})
		if (*pDay && (*pDay)->text() == sLeftOut)
			pDay->reset();
}

void RestorePartnersDates(Relationship& partners, const Value& record)
{
	std::optional<FamilyDate> marriage = DateOf(record, "MarriageDate"),
							  divorce = DateOf(record, "DivorceDate");
	// ForgetPlaceholders reads both days without a test, so both must be there. A day that stands
	// alone is kept as it is, and so are two that the record vouches for.
	if (marriage && divorce && !Has(record, "BothDatesKnown"))
		ForgetPlaceholders(marriage, divorce);
	partners.SetDateOfMarriage(marriage);
	partners.SetDateOfDivorce(divorce);
}

// Some relationships were saved inside a list of one.
const Value& Unwrapped(const Value& entry)
{
	// A relationship's own record has several fields, so a size of one gives the list around it
	// away.
	return entry.is_structured() && entry.size() == 1 ? entry.front() : entry;
}
} // namespace

SavedFamily::SavedFamily(const Value& document)
	: m_Document(document), m_bVisiting(Has(document, "user_person"))
{
	for (const Value& record : ListOf(document, "person")) {
		const uint32_t uiID = IntOf(record, "PersonID");
		// The visitor's number is kept free for the entry added below. Of two records with the
		// same number the first one counts.
		if (!record.is_object() || uiID == GetHouseData::kuiVisitorID ||
			std::ranges::count(m_aPeople, uiID, &Entry::uiID))
			continue;
		const bool bOwner = Appearance::IsHouseOwner(record);
		// bOwner marks the player's own figure. On a visit the owner found here is therefore the
		// host, and bOwner is left to the visitor.
		m_aPeople.push_back(
			{&record, uiID, Appearance::FromRecord(record), bOwner && !m_bVisiting, bOwner && m_bVisiting});
	}
	const Value* pVisitor = nullptr;
	for (const Value& record : ListOf(document, "user_person"))
		if (Appearance::IsHouseOwner(record))
			pVisitor = &record;
	// The visitor gets a number of their own, as the PersonID from their own house could belong to
	// somebody here.
	if (pVisitor)
		m_aPeople.push_back({pVisitor, GetHouseData::kuiVisitorID, Appearance::FromRecord(*pVisitor), true});
}

// ---- Pictures

void SavedFamily::Preload() const
{
	// This comes before the clothes, because PreloadClothes asks who is static. A maximum of 0
	// leaves that choice untouched.
	if (GameConfig::MAX_LOADED_CLOTHES != 0)
		FamilyManager::Instance()->SetStaticCharacters(ChooseStaticCharacters());
	for (const Entry& entry : m_aPeople)
		PreloadClothes(entry);
	// Goes by skin and age, not by person, so ten adults of one skin queue their parts once. A
	// skin number outside the table queues nothing.
	for (const bool bBaby : {false, true})
		for (int iSkin = 0; iSkin < std::ssize(kaSkins); ++iSkin)
			if (std::ranges::any_of(m_aPeople, [&](const Entry& e) {
					return e.looks.iSkinColour == iSkin && e.looks.bBaby == bBaby;
				}))
				PreloadStandardParts(kaSkins[iSkin], bBaby);
}

// There is memory for so many people's clothes. When the family is larger, the first place goes to the
// visitor or to person 0, who founded the house, and the others are drawn by lot.
std::vector<uint32_t> SavedFamily::ChooseStaticCharacters() const
{
	std::vector<uint32_t> aEligible;
	for (const Entry& entry : m_aPeople)
		if (!entry.looks.bBaby)
			aEligible.push_back(entry.uiID);
	// With a maximum of 6 the budget is 5: four people who aren't babies are all taken, while of
	// eight the first place and four drawn ones are.
	const int iBudget = GameConfig::MAX_LOADED_CLOTHES - 1;
	if (iBudget > std::ssize(aEligible))
		return aEligible;

	std::vector<uint32_t> aChosen = {m_bVisiting ? GetHouseData::kuiVisitorID : 0};
	// The first place is taken even if its holder is a baby or isn't in the house, and then
	// nothing is erased here.
	std::erase(aEligible, aChosen[0]);
	while (std::ssize(aChosen) < iBudget && !aEligible.empty()) {
		aChosen.push_back(MathsHelper::AnyOf(aEligible));
		std::erase(aEligible, aChosen.back());
	}
	return aChosen;
}

// Of those who aren't static only the hair is needed, for their portraits.
void SavedFamily::PreloadClothes(const Entry& entry)
{
	const Value& record = *entry.pRecord;
	const Appearance& looks = entry.looks;
	// One slot for each bone. PreloadCostume has to fill them before the atlas and the loader
	// below read them.
	CostumeManager::Names aPaths(Character::kiNumBones);
	CostumeManager::Instance()->PreloadCostume(
		GenderOf(record), looks.iUpperBody, looks.iLowerBody, looks.iShoes, looks.iGlasses, looks.iHeadWear,
		looks.iHairStyle, looks.iFacialHairStyle, looks.iFullCostume, aPaths);
	CharacterDynamicAtlasManager::Instance()->CreateCharacterAtlas(
		entry.uiID, NameOf(record, "Forename"), NameOf(record, "Surname"), GenderOf(record), aPaths);

	const bool bStatic = FamilyManager::Instance()->IsStaticCharacter(entry.uiID);
	// For person 7 the clothes get "clothing_id_7_" and the hair "hair_clothing_id_7_".
	const std::string sPrefix = "clothing_id_" + std::to_string(entry.uiID) + "_";
	for (int iBone = 0; iBone < Character::kiNumBones; ++iBone)
		if (const bool bHair = iBone == Character::kiBoneHair;
			bHair ? !DebugSettings::OVERRIDE_ALL_HAIR : bStatic)
			AssetManager::Instance()->AddAssetToLoaderList(aPaths[iBone], 0, true,
														   (bHair ? "hair_" : "") + sPrefix);
}

void SavedFamily::PreloadStandardParts(const std::string& sSkin, bool bBaby)
{
	// Stem and name are joined as they are, so a folder must bring its own slash:
	// "baby/WHITE/WHITE" and "_CRY" make "baby/WHITE/WHITE_CRY.png".
	auto queue = [](const std::string& sStem, std::initializer_list<const char*> aNames) {
		for (const char* sName : aNames)
			AssetManager::Instance()->AddAssetToLoaderList(sStem + sName + ".png");
	};
	if (bBaby) {
		const std::string sFolder = ToUpperCase(sSkin);
		queue("baby/" + sFolder + "/" + sFolder, {"_CRY", "_HAPPY", "_HAPPY_BLINK", "_SLEEP"});
		queue("baby/", {"BABY_PRAM", "BABY_PRAM_1", "SHADOW", "WATER_1", "WATER_2"});
	} else
		queue("StandardParts/" + sSkin + "/", {"ARM", "BODY", "BODY_PANTS", "LEG", "HEAD", "HEAD_OLD", "ROOT",
											   "ROOT_PANTS", "SHOULDER", "THIGH"});
}

// ---- People

// The player has given the house a name off line, or just before the game ended.
static void AskForNameAgain()
{
	if (const auto sName = GameDataManager::Instance()->FindUnansweredHouseName())
		TheHouse().SetHouseName(*sName, /*bSave=*/true, [](const Value& answer) {
			if (!FlagOf(answer, "HouseNameSaved"))
				return; // it keeps the one that it had
			// Reached only when the service has taken the name. What is shown from then on is the
			// answer's spelling, not the one that was sent.
			GameConfig::HOUSE_NAME_VALIDATED = true;
			ServerManager::Instance()->SetDisplayName(TextOf(answer, "DisplayName"));
		});
}

void SavedFamily::MoveIn() const
{
	for (const Entry& entry : m_aPeople) {
		// Whoever is in the family already is left alone, so a second call settles nobody twice.
		if (FamilyManager::Instance()->GetFamilyMember(entry.uiID))
			continue;
		if (entry.bHost || (entry.bOwner && !m_bVisiting))
			TheHouse().SetHouseName(GameDataManager::Instance()->m_houseName, false);
		// Follows the loaded name, which would otherwise overwrite the player's newer one. On a
		// visit the house is somebody else's, so nothing is asked.
		if (entry.bOwner && !m_bVisiting)
			AskForNameAgain();
		Settle(entry, CreatePerson(entry));
	}
}

Person* SavedFamily::CreatePerson(const Entry& entry)
{
	const Value& record = *entry.pRecord;
	Person* pPerson =
		FamilyManager::Instance()->AddPersonToFamily(entry.uiID, GenderOf(record), entry.looks.iSkinColour);
	pPerson->SetForename(NameOf(record, "Forename"));
	pPerson->SetSurname(NameOf(record, "Surname"));
	pPerson->SetNickname(NameOf(record, "Nickname"));
	pPerson->SetBirthdayTimestamp(RealOf(record, "BirthdayTS"));
	pPerson->SetDateOfBirth(DateOf(record, "DOB"));
	pPerson->SetDateOfDeath(DateOf(record, "DOD"));
	pPerson->SetEraYear(IntOf(record, "EraYear"));
	// The label is made from the names, so they have to be set first.
	pPerson->GetCharacter()->SetNameLabel(pPerson->GetFullName());
	pPerson->GetCharacter()->Dress(entry.looks);
	return pPerson;
}

// The visitor is the host's guest: the room id that they bring means nothing in this house.
Room* SavedFamily::RoomOf(const Entry& entry) const
{
	const auto host = std::ranges::find(m_aPeople, true, &Entry::bHost);
	// A visitor with RoomID 3 whose host has RoomID 5 goes to room 5. At home there is no host,
	// and each person's own record counts.
	const Value& record = *(entry.bOwner && host != m_aPeople.end() ? *host : entry).pRecord;
	const uint32_t uiRoomID = IntOf(record, "RoomID");
	House& house = TheHouse();
	if (Room* pRoom = house.GetRoomByID(uiRoomID)) {
		// An ownerless family room is decorated for the era of the person moving in. Once it has
		// an owner, later ones leave the decor alone.
		if (pRoom->IsFamilyRoom() && !pRoom->GetOwner())
			pRoom->InitDecor(IntOf(record, "EraYear"));
		return pRoom;
	}
	Trace("GetHouseData.InitHouseFromServerData() : Error, room for person does not exist");
	// The new room keeps the saved number, so that others with the same RoomID can find it instead
	// of making another.
	auto room = New<Room>(uiRoomID, "", Room::kiRoomTypeFamilyRoom);
	room->InitDecor(IntOf(record, "EraYear"), {.bUseDefaults = true});
	house.AddRoomToHouse(room);
	return room;
}

// Whoever has no room yet waits in the living room, or where else there is space. The rest of a large family
// stay behind their own doors, and so does who would never go anywhere else.
static Room* WaitingRoomOf(const Person& person)
{
	// Relies on Settle having called SetRoom: the person's own room is the answer here, and also
	// below when no room has space.
	if (!person.GetCharacter()->GetIsStaticCharacer())
		return person.GetRoom();
	const auto HasSpace = [](const Room* pRoom) {
		return pRoom->IsBuilt() && pRoom->CanAIEnter() && !IsCrowded(*pRoom);
	};
	const House& house = TheHouse();
	if (HasSpace(house.GetLivingRoom()))
		return house.GetLivingRoom();
	const auto room = std::ranges::find_if(house.GetRooms(), HasSpace);
	return room == house.GetRooms().end() ? person.GetRoom() : room->get();
}

void SavedFamily::Settle(const Entry& entry, Person* pPerson) const
{
	const House& house = TheHouse();
	Room* pRoom = RoomOf(entry);
	// Has to be read before SetRoom, which may give the room its owner.
	const bool bFirstInRoom = !pRoom->GetOwner();
	pPerson->SetRoom(pRoom);
	// The player's figure starts outside, whatever its own room is. Of the others, babies go to
	// their room even when it isn't built, while the rest then look for a place to wait.
	if (entry.bOwner) {
		house.GetRoomByID(House::m_iExteriorRoomID)
			->AddPersonToRoom(pPerson, nullptr, Vec2F(QMR::kiScreenWidth / 2, kfOwnerY));
		GameMain::Instance()->SetHouseOwner(pPerson);
		FamilyDoors::JoinOwner(*pPerson);
		pPerson->GetCharacter()->GetAIController()->SetAIControl(AIController::kiAIControlPlayerControl);
	} else {
		(pRoom->IsBuilt() || entry.looks.bBaby ? pRoom : WaitingRoomOf(*pPerson))->AddPersonToRoom(pPerson);
		pPerson->GetCharacter()->RestoreAIControl();
	}
	if (entry.looks.bFriend)
		FamilyDoors::JoinFriend(*pPerson);
	// Only the first person in a room restores its bank, so housemates who follow don't load it
	// again.
	for (const Value& record : ListOf(m_Document, "room"))
		if (bFirstInRoom && static_cast<uint32_t>(IntOf(record, "RoomID")) == pRoom->GetRoomID())
			pRoom->RestoreBankFromServerDataObject(record);
}

void SavedFamily::RestoreRelationships() const
{
	FamilyManager* pFamily = FamilyManager::Instance();
	for (const Value& entry : ListOf(m_Document, "relationships")) {
		const Value& record = Unwrapped(entry);
		const uint32_t uiID = IntOf(record, "RelationshipID");
		const int iType = IntOf(record, "Type");
		Person* pFirst = pFamily->GetFamilyMember(IntOf(record, "Person1ID"));
		Person* pSecond = pFamily->GetFamilyMember(IntOf(record, "Person2ID"));
		// Ties with a missing person, with oneself or already known are skipped, so calling this
		// again adds no doubles.
		if (!pFirst || !pSecond || pFirst == pSecond ||
			pFamily->RelationshipExists(uiID, pFirst, pSecond, iType))
			continue;
		Relationship* pRelationship = pFamily->AddRelationshipToFamily(uiID, pFirst, pSecond, iType);
		// Only partners have a wedding or divorce to restore.
		if (iType == Relationship::kiRelationshipPartner)
			RestorePartnersDates(*pRelationship, record);
		FamilyDoors::Join(*pRelationship, IntOf(record, "Person1Flags"), IntOf(record, "Person2Flags"));
	}
}
