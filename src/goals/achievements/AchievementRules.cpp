/*
 * Holds the table of all achievements and the small functions from which its rows are put
 * together. Some functions judge the details of a report, others read the house and ignore the
 * details, and a third group brings an achievement up to date after loading. What a measure
 * returns is understood by the row's kind: an amount for a sum, a bit position for a checklist,
 * zero or not for a condition. A row without actions hears no reports and moves by the scan alone.
 * Bit positions end up in saved progress, so the lists behind them must keep their order.
 */
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementRule.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "goals/achievements/AchievementDefBase.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/quest/QuestGroup.h"
#include "goals/quest/QuestManager.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "platform/base/Members.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/FunctionalObject.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"

namespace achievement_rules {

using A = AchievementManager;
using Def = AchievementDefBase;
using Measure = std::function<int(const Value&)>;
using AtLoad = std::function<void(Def&)>;
using enum AchievementRule::Kind;

// ---- What reports say

Measure Says(const char* pMember, const char* pText)
{
	// Only the pointers are captured, so both texts must live as long as the rule, as literals do.
	// A match is worth 1, which serves a sum as well as a condition.
	return [=](const Value& details) { return TextOf(details, pMember) == pText; };
}

Measure OneOf(const char* pMember, std::vector<std::string> aTexts)
{
	// The place in the list is the bit: "levelUp" is third among the share types, so it gives 2
	// and sets the bit worth 4. A new text belongs at the end, or saved bits would change their
	// meaning. Texts that aren't listed give -1.
	return [=](const Value& details) {
		const auto found = std::ranges::find(aTexts, TextOf(details, pMember));
		return found == aTexts.end() ? -1 : int(found - aTexts.begin());
	};
}

Measure Gain(const char* pStat, const char* pSource)
{
	// Statistic and source must both match. With "coins" and "rent", 120 coins from rent are worth
	// 120, and the same from the spinner 0. Losses are left to the sum, which ignores what isn't
	// positive.
	return [=](const Value& details) {
		const bool bCounts = TextOf(details, "statType") == pStat && TextOf(details, "source") == pSource;
		return bCounts ? IntOf(details, "amountChanged") : 0;
	};
}

int IsFurniture(const Value& details)
{
	const std::string sWhat = TextOf(details, "description");
	// Whatever isn't a wall or floor covering counts, paintings included, but a report without a
	// description doesn't. Both spellings have to be listed, as the comparison minds capitals.
	return !sWhat.empty() &&
		   OneOf("description", {"wallpaper", "flooring", "Wallpaper", "Flooring"})(details) < 0;
}

int IsPremiumPiece(const Value& details)
{
	// The four categories named here don't count, even at a premium cost.
	return IntOf(details, "premiumCost") > 0 &&
		   OneOf("description", {"Beds", "Sofas", "Fireplaces", "Armchairs"})(details) < 0;
}

// A missing crop has to give -1, since 0 is a position of its own and would tick the first bit.
int Crop(const Value& details) { return Has(details, "cropID") ? IntOf(details, "cropID") : -1; }
int DaysInARow(const Value& details) { return IntOf(details, "consecutiveDays"); }
int Cleaned(const Value& details) { return FlagOf(details, "cleanedRubbish"); }

// The order gives the bits of "FutureHome", both for reports and for the check after loading.
constexpr int kaUtilities[] = {
	FunctionalObjectTypes::kiFunctionalObjectDVD, FunctionalObjectTypes::kiFunctionalObjectOven,
	FunctionalObjectTypes::kiFunctionalObjectFridge, FunctionalObjectTypes::kiFunctionalObjectWashingMachine,
	FunctionalObjectTypes::kiFunctionalObjectToilet};

bool IsBestModel(int iType)
{
	const FunctionalObject* pObject = FunctionalObjectManager::Instance()->GetFunctionalObject(iType);
	// An object the house lacks isn't the best model, and level 2 or above is.
	return pObject && pObject->GetUpgradeLevel() >= 2;
}

int UpgradedUtility(const Value& details)
{
	const int* pFound = std::ranges::find(kaUtilities, IntOf(details, "functionalObject"));
	// The order of the tests matters: pFound may be the end of the array, and must be ruled out
	// before it is read. An upgraded fridge gives 2, while one still below level 2 gives -1 and
	// ticks nothing.
	const bool bCounts =
		Has(details, "functionalObject") && pFound != std::end(kaUtilities) && IsBestModel(*pFound);
	return bCounts ? int(pFound - kaUtilities) : -1;
}

// ---- What the house says

template <class Worth> int OverFamilyRooms(Worth worth)
{
	// A worth that is true or false counts the rooms, and one that is a number adds up what is in
	// them.
	int iSum = 0;
	for (const Room* pRoom : TheHouse().GetFamilyRoomsList())
		iSum += int(worth(*pRoom));
	return iSum;
}

int People(const Value&) { return FamilyManager::Instance()->GetTotalNumPeople(); }
// The stored level is one behind the level the rules speak of: 9 is read as 10, and meets
// "FirstSteps".
int Level(const Value&) { return PlayerStats::Instance()->GetLevel() + 1; }
int Coins(const Value&) { return PlayerStats::Instance()->GetNumCoins(); }
// Without the leading colons the name would find this function itself, and not the global one.
int Quests(const Value&) { return ::Quests().GetQuestCompletedCount(); }
int SecondHomes(const Value&) { return Inventory::Instance()->GetNumSecondHomes(); }

int ComfortableRooms(const Value&)
{
	// Held at the target, so a sixth comfortable room doesn't push the progress past 5.
	return std::min(OverFamilyRooms([](const Room& room) { return room.m_iUpgradeLevel >= 1; }), 5);
}

bool HasAncestor(const Person* pPerson, int iGenerations)
{
	// Climbs one generation with each call: 3 at the house owner, 2 at a parent, 1 at a
	// grandparent, and 0 at a great-grandparent, who only has to exist. A null person ends that
	// branch, and one complete line is enough.
	return pPerson &&
		   (iGenerations == 0 || std::ranges::any_of(pPerson->GetParents(), [&](const Person* pParent) {
				return HasAncestor(pParent, iGenerations - 1);
			}));
}

int HasGreatGrandparent(const Value&) { return HasAncestor(HouseOwner(), 3); }

int HasVictorian(const Value&)
{
	return std::ranges::any_of(FamilyManager::Instance()->GetAllPeople(), [](const Person* pPerson) {
		const std::optional<FamilyDate>& born = pPerson->GetDateOfBirth();
		// Whole-number division makes 18 of the years 1800 to 1899. The date is tested for being
		// there and being valid before its year is read, and the house owner doesn't count.
		return !pPerson->GetIsHouseOwner() && born && born->valid() && born->year() / 100 == 18;
	});
}

// ---- After loading

void Reread(Def& def) { def.Measure(Value()); }

// Only more than the target readies it: who has just so many earns it by the next deed.
template <class Worth> AtLoad Recount(Worth worth, uint32_t uiMost = UINT32_MAX)
{
	return [=](Def& def) {
		const uint32_t uiCount = std::min<uint32_t>(OverFamilyRooms(worth), uiMost);
		// Only raises progress, so deeds counted earlier stay counted when rooms have been changed
		// back since.
		if (uiCount <= def.progress)
			return;
		// Written directly, because SetProgress would ready it at the target itself. For
		// "HangTen", 12 papered rooms give progress 10 and ready it, while exactly 10 give
		// progress 10 and leave it locked. With uiMost equal to the target, as for
		// "InteriorDesigner", loading alone never readies it.
		def.progress = std::min(uiCount, def.GetTarget());
		if (uiCount > def.GetTarget())
			def.SetState(Def::STATE_READY_TO_UNLOCK);
	};
}

bool HasWallpaper(const Room& room) { return !room.IsDefaultWallpaper(); }
bool HasFlooring(const Room& room) { return !room.IsDefaultFloor(); }
size_t Pieces(const Room& room) { return room.GetFurniture().size(); }

size_t Paintings(const Room& room)
{
	return std::ranges::count_if(room.GetFurniture(),
								 [](const auto& piece) { return piece->GetCategory() == "Paintings"; });
}

// Who is far past a level is spared its popup.
AtLoad SilentFrom(uint32_t uiLevel)
{
	return [=](Def& def) {
		// This may ready it, and the line below then overrules that before a scan can ask for the
		// popup. With 20 for "FirstSteps", a house at level 12 still gets its popup, and one at
		// level 25 doesn't.
		Reread(def);
		if (def.progress >= uiLevel)
			def.SetState(Def::STATE_UNLOCKED);
	};
}

// Replaces the sum by the present number of neighbours, so it can also go down.
void CountNeighbours(Def& def) { def.SetProgress(FacebookFriends::Instance()->neighbourCount()); }
// The value stays the same, but setting it compares it with the target again, which reading the
// record doesn't do. So a list that is already full becomes ready.
void CheckList(Def& def) { def.SetProgress(def.progress); }

void CheckUtilities(Def& def)
{
	// Bits are only added, so a utility ticked earlier stays ticked whatever stands in the house
	// now.
	for (int i = 0; i < std::ssize(kaUtilities); ++i)
		def.SetProgress(def.progress | uint32_t(IsBestModel(kaUtilities[i])) << i);
}

void CheckParty(Def& def)
{
	// A single party quest that isn't done ends the check. When all are, the dance is handed in as
	// if reported, and "Party", second in its list, sets the bit worth 2.
	for (uint32_t i = QuestGroup::kiQuestParty1; i <= QuestGroup::kiQuestParty9; ++i)
		if (!IsQuestDone(i))
			return;
	def.Measure(Value{{"danceObject", "Party"}});
}

// Gives the bare flag a name in the table. "Popularity" writes it negated just to reach the title
// member that comes after it.
constexpr bool kbScanned = true;

// clang-format off
const AchievementRule kaRules[] = {
	{"TenPeople", "Ten People", "Got 10 people in the house.",
	 Reading, 10, A::ACTION_ADDED_PERSON, People, Reread},
	{"GreatAndGrand", "Great and Grand", "Added a great grand-parent.",
	 Condition, 1, A::ACTION_ADDED_PERSON, HasGreatGrandparent, Reread},
	{"19thCenturyCitizen", "19th Century Citizen", "Added someone born between 1800 and 1899.",
	 Condition, 1, A::ACTION_ADDED_PERSON, HasVictorian, {}, kbScanned},
	{"GenerousSoul", "Generous Soul", "Shared an avatar on Facebook.",
	 Condition, 1, A::ACTION_SHARED, Says("shareType", "avatar")},
	{"HangTen", "Hang Ten", "Changed the wallpaper in 10 rooms",
	 Sum, 10, A::ACTION_ROOM_ALTERED, Says("description", "wallpaper"), Recount(HasWallpaper)},
	{"13thFloor", "13th Floor", "Changed 13 floor coverings",
	 Sum, 13, A::ACTION_ROOM_ALTERED, Says("description", "flooring"), Recount(HasFlooring)},
	{"20Quests", "Twenty Quests", "Completed 20 quests.",
	 Reading, 20, A::ACTION_QUEST_COMPLETED, Quests, {}, kbScanned},
	{"ComfortZone", "Comfort Zone", "Upgraded 5 family rooms to 'comfort' level.",
	 Reading, 5, A::ACTION_NONE, ComfortableRooms, {}, kbScanned},
	{"KeenHomebuilder", "Keen Homebuilder", "Played every day for a week.",
	 Reading, 7, A::ACTION_LOGGED_IN, DaysInARow},
	{"GreenFingers", "Green Fingers", "Grown at least one of each crop.",
	 Checklist, 0, A::ACTION_CROP_GROWN, Crop, CheckList},
	{"InteriorDesigner", "Interior Designer", "Buy at least 50 pieces of furniture.",
	 Sum, 50, A::ACTION_ROOM_ALTERED, IsFurniture, Recount(Pieces, 50)},
	{"FirstSteps", "First Steps", "Reach level 10",
	 Reading, 10, A::ACTION_LEVEL_UP, Level, SilentFrom(20)},
	{"RunningStrong", "Running Strong", "Reach level 20",
	 Reading, 20, A::ACTION_LEVEL_UP, Level, SilentFrom(30)},
	{"MarathonMaterial", "Marathon Material", "Reach level 30",
	 Reading, 30, A::ACTION_LEVEL_UP, Level, SilentFrom(40)},
	{"OlympicPerformance", "Olympic Performance", "Reach level 40",
	 Reading, 40, A::ACTION_LEVEL_UP, Level, Reread},
	{"Dedication", "Dedication", "Play for a total of 24 hours.",
	 PlayTime, 86400000, A::ACTION_NONE, {}, {}, kbScanned},
	{"Popularity", "MR / MRS Popularity", "Fill 5 'Friends Bar' slots!",
	 Sum, 5, A::ACTION_ADDED_NEIGHBOUR, {}, CountNeighbours, !kbScanned, "Popularity"},
	{"HelpingHand", "A Helping Hand", "Help relatives by completing 20 Odd Jobs.",
	 Sum, 20, A::ACTION_ODD_JOB_COMPLETED},
	{"Moneybags", "Mr/Ms Moneybags!", "Own over 50,000 coins at any given time.",
	 Reading, 50000, A::ACTION_NONE, Coins, {}, kbScanned, "Moneybags!"},
	{"LazyBones", "Lazy Bones", "Take 50 Power Naps in total.",
	 Sum, 50, A::ACTION_POWER_NAP},
	{"CouchPotato", "Couch Potato", "Receive 50 Rest Bonuses in total.",
	 Sum, 50, A::ACTION_REST_BONUS},
	{"ShutterBug", "Shutter Bug", "Take over 20 photos!",
	 Sum, 20, A::ACTION_PHOTO_TAKEN},
	{"CleanAsAWhistle", "Clean as a Whistle", "Tidy up 1,000 pieces of rubbish!",
	 Sum, 1000, A::ACTION_CLEANED_DIRT, Cleaned, {}, kbScanned, nullptr, 5},
	{"MouseTrap", "Mouse Trap", "Catch 50 mice!",
	 Sum, 50, A::ACTION_CAUGHT_MOUSE},
	{"SharingSoul", "Sharing Soul", "Discover and use all \"Share\" options.",
	 Checklist, 5, A::ACTION_SHARED, OneOf("shareType", {"avatar", "camera", "levelUp", "houseLevelUp", "neighbourHelp"})},
	{"PatronArts", "Patron of the Arts", "Own over 20 pieces of Art.",
	 Sum, 20, A::ACTION_ROOM_ALTERED, Says("description", "Paintings"), Recount(Paintings)},
	{"Landlord", "Landlord", "Collect over 200,000 coins in Quillmere Rent",
	 Sum, 200000, A::ACTION_STAT_CHANGED, Gain("coins", "rent")},
	{"HighRoller", "High Roller", "Win over 500 coins in total through the Spinning Wheel Level-Up Game.",
	 Sum, 500, A::ACTION_STAT_CHANGED, Gain("coins", "spinner")},
	{"SuperCharged", "Super-charged", "Receive 20 energy in total through the Spinning Wheel Level-Up Game.",
	 Sum, 20, A::ACTION_STAT_CHANGED, Gain("energy", "spinner")},
	{"WellExperienced", "Well-experienced", "Win over 500 XP in total through the Spinning Wheel Level-Up Game.",
	 Sum, 500, A::ACTION_STAT_CHANGED, Gain("experience", "spinner")},
	{"ShiningBright", "Shining Bright", "Win your first Quill Jewel from the Spinning Wheel Level-Up Game.",
	 Sum, 1, A::ACTION_STAT_CHANGED, Gain("jewels", "spinner")},
	{"FutureHome", "Home of the Future", "Fully upgrade all household utilities: TV, Oven, Fridge, Washing Machine & Toilet.",
	 Checklist, 5, A::ACTION_OBJECT_UPGRADE, UpgradedUtility, CheckUtilities},
	{"DancingShoes", "Dancing Shoes", "Dance to the Radio, Fireplace and House Party!",
	 Checklist, 3, A::ACTION_DANCED, OneOf("danceObject", {"Radio", "Party", "Fireplace"}), CheckParty},
	{"PremiumPlayer", "Premium Player", "Receive XP reward from Premium Furniture 50 times.",
	 Sum, 50, A::ACTION_FURNITURE_INTERACTION, IsPremiumPiece},
	{"TwoSecondHome", "Property Portfolio", "Own at least 2 second homes.",
	 Reading, 2, A::ACTION_PURCHASE_SECOND_HOME, SecondHomes, Reread},
	{"TenSecondHome", "Real Estate Empire", "Own at least 10 second homes.",
	 Reading, 10, A::ACTION_PURCHASE_SECOND_HOME, SecondHomes, Reread},
};
// clang-format on

} // namespace achievement_rules

// The achievements keep references into this array and work out their icons from the place in it,
// so inserting or moving a row changes the icons and the scrapbook order of those behind it. Saved
// records go by name and aren't affected.
std::span<const AchievementRule> AchievementRule::All() { return achievement_rules::kaRules; }
