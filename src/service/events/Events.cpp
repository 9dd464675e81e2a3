/*
 * Holds the list of all events the game can send and finds the row for a name. Each row joins the
 * name to the function that answers it, to who may ask and to what a repeat does. Two checks at
 * compile time keep the table sound: no name may stand there twice, and the functions that keep or
 * delete records must be told the kind. FindEvent only looks a row up; it applies neither m_Who
 * nor m_Repeat, which is left to whoever calls it.
 */
#include "service/events/Events.h"

#include <algorithm>
#include <unordered_map>

namespace service {
namespace {
using enum Event::Who;
using enum Event::Repeat;

// The last two fields serve functions that answer several events: CC_P_Edit makes KeepRecords read
// CC_PersonRecord and store it as kPerson, while saveGameData_rooms makes SavePart save the part
// Rooms. Rows that leave them out get a null pointer and an empty kind. Functions such as GetHouse
// use call.Player() without asking whether anybody is there, so their rows must say Player and not
// Anyone. The repeat belongs to the row and not to the function: SaveGame is Once for
// saveGameData_3 and Again for saveGameData_stats.
constexpr Event kaEvents[] = {
	{"introduce", Introduce, Anyone, Again},
	{"authenticateDevice", AuthenticateDevice, Anyone, Again},
	{"connectSocialNetwork", ConnectSocialNetwork, Anyone, Again},
	{"CC_GetGameFlags", GetGameFlags, Anyone, Again},
	{"CC_CDIA", FindDeviceAccount, Anyone, Again},
	{"LoginUDIDV2", SignInByDevice, Anyone, Again},
	{"LoginFacebookV2", SignInBySocialNetwork, Anyone, Again},
	{"CC_SMA", MoveMobileAccount, Anyone, Once},
	{"CC_GPDQ", FindSocialPlayer, Player, Again},
	{"CC_SwitchToFacebook", MoveToSocialNetwork, Player, Once},
	{"CC_OFA", KeepDeviceHouse, Player, Once},
	{"CC_OMA", KeepSocialHouse, Player, Once},
	{"deleteAccount", DeleteAccount, Player, Once},
	{"sendDeviceDetails", TakeDeviceDetails, Player, Again},
	{"CC_SFS", TakeCanvasID, Player, Again},

	{"CC_GHD", GetHouse, Player, Again},
	{"getNeighbourHouseData", GetNeighbourHouse, Player, Again},
	{"CC_CPD", CreatePlayer, Player, Once},
	{"CC_AP", AddPerson, Player, Once},
	{"CC_ImportFamily", ImportFamily, Player, Once},
	{"CC_P_Edit", KeepRecords, Player, Once, "CC_PersonRecord", kinds::kPerson},
	{"CC_P_Delete", DeletePeople, Player, Once},
	{"CC_R_Add", KeepRecords, Player, Once, "CC_RelationShipRecord", kinds::kRelationship},
	{"CC_R_Edit", KeepRecords, Player, Once, "CC_RelationShipRecord", kinds::kRelationship},
	{"CC_AR", KeepRecords, Player, Once, "CC_ListOfRooms", kinds::kRoom},
	{"CC_AFL", KeepRecords, Player, Once, "CC_FurnitureRecords", kinds::kFurniture},
	{"CC_F_Delete", DeleteRecord, Player, Once, "CC_FurnitureID", kinds::kFurniture},
	{"CC_Pet_U", KeepRecords, Player, Once, "CC_ListOfPets", kinds::kPet},
	{"CC_Ach_Update", KeepRecords, Player, Once, "CC_ListOfAchievements", kinds::kAchievement},
	{"CC_MM_U", KeepRecords, Player, Once, "CC_ListOfItems", kinds::kMemento},
	{"CC_MM_Del", DeleteRecord, Player, Once, "CC_MementoID", kinds::kMemento},
	{"CC_FB_A", AddResidentFriend, Player, Once},
	{"setUniqueHouseName", SetHouseName, Player, Once},

	{"saveGameData_3", SaveGame, Player, Once},
	{"saveGameData_stats", SaveGame, Player, Again},
	{"saveGameData_new_furniture", SavePart, Player, Again, "NewFurniture"},
	{"saveGameData_rooms", SavePart, Player, Again, "Rooms"},
	{"saveGameData_func_obj", SavePart, Player, Again, "FunctionalObjects"},
	{"saveGameData_furniture", SavePart, Player, Again, "UpdatedFurniture"},
	{"saveGameData_plots", SavePart, Player, Again, "Plots"},
	{"saveGameData_inventory", SavePart, Player, Again, "Inventory"},
	{"saveGameData_unlocks", SavePart, Player, Again, "Unlocks"},
	{"saveGameData_quests", SavePart, Player, Again, "QuestData"},
	{"saveGameData_premium_purchases", SavePart, Player, Again, "PremiumPurchases"},
	{"saveGameData_premium_purchases_v2", SavePart, Player, Again, "PremiumPurchases_v2"},
	{"saveGameData_premium_purchases_v4", SavePart, Player, Again, "PremiumPurchases_v3"},
	{"saveGameData_premium_reward_v1", SavePart, Player, Again, "PremiumRewards_v1"},

	{"getNeighbours", GetNeighbours, Player, Again},
	{"CC_NE_G", GetNeighbourStats, Player, Again},
	{"convertNeighbours", ConvertNeighbours, Player, Again},
	{"CC_GSD", GetSocialData, Player, Again},
	{"findPlayer", FindPlayer, Player, Again},
	{"createChallenge", Invite, Player, Again},
	{"addFbNeighbour", AcceptSocialNeighbour, Player, Once},
	{"acceptFriendRequest", AcceptInvitation, Player, Once},
	{"declineFriendRequest", DeclineInvitation, Player, Again},
	{"deleteFriend", DeleteNeighbour, Player, Once},
	{"CC_U_NI", SaveVisit, Player, Once},
	{"CC_NO_A", SendNotifications, Player, Once},
	{"CC_NO_D", DeleteNotifications, Player, Again},
	{"deleteMessages", DeleteMessages, Player, Again},
	{"CC_UFR", KeepRecords, Player, Once, "CC_ListOfRequests", kinds::kSocialRequest},
	{"scoreTelescope", PostScore, Player, Again},
	{"getLeaderboardSocial", GetLeaderboard, Player, Again},
	{"askSocialNetwork", AskSocialNetwork, Anyone, Again},

	{"CC_UJ", UpdateJewels, Player, Once},
	{"CC_UGI", SaveLastGift, Player, Again},
	{"CC_CG", CheckGift, Player, Again},
	{"CC_Claim", ClaimGift, Player, Once},
	{"ClaimGiftLink", SaveGift, Player, Once},
	{"redeemOffer", RedeemOffer, Player, Once},
	{"purchaseSecondHome", PurchaseSecondHome, Player, Once},
	{"getDownloadURL", GetDownload, Anyone, Again},

	{"CC_AL", AddText, Anyone, Again},
	{"addGSLog", AddRecord, Anyone, Again},
	{"addAdLog", AddAdvert, Anyone, Again},
};

constexpr bool EachHasOneRow()
{
	return std::ranges::all_of(kaEvents, [](const Event& event) {
		// The count is 1 when a row finds only itself. The string_view matters: two plain char
		// pointers would be compared by address, not by their text.
		return std::ranges::count(kaEvents, std::string_view(event.m_sName), &Event::m_sName) == 1;
	});
}
static_assert(EachHasOneRow(), "Two rows have one event, and only the first would be asked.");

constexpr bool EachSaysWhatItKeeps()
{
	return std::ranges::none_of(kaEvents, [](const Event& event) {
		// Asking for the kind is enough, since it is the last field: a row can't give it without
		// also giving something for the attribute before it. SavePart isn't checked here, so a new
		// row for it needs its part's name without a reminder.
		return (event.m_pAnswer == KeepRecords || event.m_pAnswer == DeleteRecord) && !event.m_Kind.m_sName;
	});
}
static_assert(EachSaysWhatItKeeps(),
			  "KeepRecords and DeleteRecord need an attribute and a kind of record at the end of the row.");
} // namespace

std::span<const Event> AllEvents() { return kaEvents; }

const Event* FindEvent(std::string_view sName)
{
	// Built at the first call and kept for the whole run. The keys are views of the literals in
	// kaEvents and the values point at its rows, so nothing is copied and a returned pointer stays
	// valid.
	static const auto s_Events = [] {
		std::unordered_map<std::string_view, const Event*> events;
		for (const Event& event : kaEvents)
			events.emplace(event.m_sName, &event);
		return events;
	}();
	// The name must match exactly, capitals included: CC_UJ is found, cc_uj is not.
	const auto it = s_Events.find(sName);
	return it == s_Events.end() ? nullptr : it->second;
}
} // namespace service
