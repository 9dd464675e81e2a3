#pragma once

#include <span>
#include <string_view>

#include "service/Records.h"
#include "service/Value.h"

namespace service {
struct Call;

// What the game can ask for, by the name of the event.
struct Event
{
	enum Who
	{
		Anyone, // also before anybody has signed in
		Player, // only who is signed in
	};
	enum Repeat
	{
		Again, // a repeat is answered anew
		Once,  // a repeat of the same request gets the first answer and changes nothing
	};

	const char* m_sName;
	Value (*m_pAnswer)(Call& call);
	Who m_Who;
	Repeat m_Repeat;
	// Where KeepRecords and DeleteRecord find their records, and of which kind those are. SavePart has here
	// what its part is called in a whole save.
	const char* m_sRecords = nullptr;
	RecordKind m_Kind{};
};

std::span<const Event> AllEvents();
// None for an event that doesn't exist.
const Event* FindEvent(std::string_view sName);

// What most events come to that only keep something: HouseEvents.cpp. It comes back with the house.
Value KeepRecords(Call& call);
Value DeleteRecord(Call& call);

// Signing in and out: SignInEvents.cpp
Value Introduce(Call& call);
Value AuthenticateDevice(Call& call);
Value ConnectSocialNetwork(Call& call);
Value SignInByDevice(Call& call);
Value SignInBySocialNetwork(Call& call);
Value FindDeviceAccount(Call& call);
Value MoveMobileAccount(Call& call);
Value MoveToSocialNetwork(Call& call);
Value KeepDeviceHouse(Call& call);
Value KeepSocialHouse(Call& call);
Value FindSocialPlayer(Call& call);
Value DeleteAccount(Call& call);
Value TakeDeviceDetails(Call& call);
Value TakeCanvasID(Call& call);
Value GetGameFlags(Call& call);

// The house and what is saved of it: HouseEvents.cpp
Value GetHouse(Call& call);
Value GetNeighbourHouse(Call& call);
Value CreatePlayer(Call& call);
Value SaveGame(Call& call);
Value SavePart(Call& call);
Value AddPerson(Call& call);
Value ImportFamily(Call& call);
Value DeletePeople(Call& call);
Value AddResidentFriend(Call& call);
Value SetHouseName(Call& call);

// Neighbours, their mail and their visits: NeighbourEvents.cpp
Value GetNeighbours(Call& call);
Value GetNeighbourStats(Call& call);
Value ConvertNeighbours(Call& call);
Value GetSocialData(Call& call);
Value FindPlayer(Call& call);
Value Invite(Call& call);
Value AcceptSocialNeighbour(Call& call);
Value AcceptInvitation(Call& call);
Value DeclineInvitation(Call& call);
Value DeleteNeighbour(Call& call);
Value SaveVisit(Call& call);
Value SendNotifications(Call& call);
Value DeleteNotifications(Call& call);
Value DeleteMessages(Call& call);
Value PostScore(Call& call);
Value GetLeaderboard(Call& call);

// The local neighbourhood, in place of a social network: NetworkEvents.cpp
Value AskSocialNetwork(Call& call);

// Jewels, gifts and offers: ShopEvents.cpp
Value UpdateJewels(Call& call);
Value SaveLastGift(Call& call);
Value CheckGift(Call& call);
Value ClaimGift(Call& call);
Value SaveGift(Call& call);
Value RedeemOffer(Call& call);
Value PurchaseSecondHome(Call& call);
Value GetDownload(Call& call);
// How many of the second home are still for sale.
int64_t HomesLeft(Call& call, int64_t iHome);

// What the game writes down for its makers: LogEvents.cpp
Value AddText(Call& call);
Value AddRecord(Call& call);
Value AddAdvert(Call& call);
} // namespace service
