/*
 * Works out what the house sitter gathered while the player was away, tells it through the ghost
 * and pays it out. CalcButler adds up XP and coins, while KeepMissedRent lays the rent in the
 * inventory and relies on the extra days having been worked out. ShowButler reports the sums,
 * PayOut credits and saves them when the message is dismissed, and Leave sends the sitter off once
 * the spell is over.
 */
#include "world/functionalObject/staff/HouseSitterSummary.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "game/play/InPlay.h"
#include "online/server/ServerManager.h"
#include "platform/base/Number.h"
#include "screens/ghost/Ghost.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/House.h"
#include "world/object/RubbishManager.h"
#include "world/pets/PetManager.h"
#include "world/services/HouseYield.h"

// The number of service items held is the sitter's level. It counts from 1, hence the - 1 where a
// figure or person is picked.
static int SitterLevel() { return Inventory::Instance()->GetNumItem(InventoryItem::kiHouseSitterService); }

static int DailyXPOf(const FurnitureObject& piece)
{
	return HouseYield::IsPremium(piece) ? piece.m_Settings.CalculateXpGiven() : 0;
}

void HouseSitterSummary::CalcButlerDaysActive(int iDaysAway)
{
	m_Spell = SitterSpell::Of(SitterLevel(), ServiceStaff::GetSitterStart(),
							  PlayerStats::Instance()->GetEstimatedServerTime(), iDaysAway);
	m_iExtraDays = m_Spell.ExtraDays(iDaysAway);
}

void HouseSitterSummary::KeepMissedRent()
{
	// Kept as an item rather than paid, so that it waits in the inventory until PayOut. The missed
	// amounts are forgotten even when there was no rent, so that no day is counted twice.
	if (const int iRent = TheHouse().GetAllMissedBankAmounts(m_iExtraDays + 1))
		Inventory::Instance()->AddItem(InventoryItem::kiSittersRent, iRent);
	TheHouse().ForgetMissedBankAmounts();
}

void HouseSitterSummary::CalcButler(int iDaysAway)
{
	constexpr int kiDirtXP = 10, kiDirtCoins = 5;
	// The day these sums belong to; AccountsForToday compares with it and PayOut writes it down as
	// rewarded.
	m_iDay = PlayerStats::Instance()->GetDayOfPlay();
	CalcButlerDaysActive(iDaysAway); // the day may have begun in play
	const int64_t iDirt = RubbishManager::Instance()->CalcMissedRubbishXP(m_iExtraDays);

	// A gift that was due when the player left, and one for every further day.
	const int64_t iLeft =
		SitterSpell::BeginOfAbsence(PlayerStats::Instance()->GetEstimatedServerTime(), iDaysAway);
	// With 3 extra days, a piece whose last gift came before the player left counts 1 + 3 = 4
	// gifts, and one that gave later counts 3.
	auto GiftsSince = [&](double fLastGift) { return int64_t(fLastGift < iLeft) + m_iExtraDays; };
	int64_t iXP = iDirt * kiDirtXP;
	for (const Room* pRoom : TheHouse().GetRooms())
		for (FurnitureObject* pPiece : pRoom->GetFurniture())
			if (!pPiece->m_bStored)
				iXP += DailyXPOf(*pPiece) * GiftsSince(pPiece->GetTimeStamp());
	for (const Pet* pPet : HousePets().GetAllPets())
		if (!pPet->IsNPC())
			iXP += Pet::kiXPToGift * GiftsSince(pPet->GetTimeStamp());

	// The sums are made in 64 bits and cut to the 32-bit range just here, so a large house cannot
	// overflow on the way.
	m_iButlerMissedXP = ClampToInt32(iXP);
	m_iButlerMissedCoins = ClampToInt32(iDirt * kiDirtCoins);
}

bool HouseSitterSummary::AccountsForToday() const
{
	return m_iDay == PlayerStats::Instance()->GetDayOfPlay();
}

void HouseSitterSummary::ShowButler(std::function<void()> onFinished)
{
	if (Ghost::Instance()->Active()) // the game asks again
		return;
	// Read from the inventory rather than from a sum in memory, so rent laid aside earlier and not
	// yet paid is found too.
	m_iButlerMissedRent = Inventory::Instance()->GetNumItem(InventoryItem::kiSittersRent);
	if (m_iButlerMissedRent <= 0 && m_iButlerMissedCoins <= 0 && m_iButlerMissedXP <= 0)
		return onFinished();
	m_OnFinished = std::move(onFinished);
	ServerManager::Instance()->AddGSLog(
		"Butler_Collection", std::to_string(m_iButlerMissedRent) + ":" + std::to_string(m_iExtraDays),
		{.bWithVersion = true});
	Say(Summary(), &HouseSitterSummary::PayOut);
}

// Parts without an amount drop out along with their joining words: "rent (50 coins), and the daily
// rewards (40 XP and 20 coins)", or just "the daily rewards (40 XP)". ShowButler calls it with at
// least one amount above zero.
std::string HouseSitterSummary::Summary() const
{
	auto Amount = [](int iAmount, const char* pOf) {
		return iAmount > 0 ? std::to_string(iAmount) + pOf : "";
	};
	auto Both = [](const std::string& sOne, const char* pAnd, const std::string& sOther) {
		return sOne + (sOne.empty() || sOther.empty() ? "" : pAnd) + sOther;
	};
	auto Named = [](const char* pName, const std::string& sWhat) {
		return sWhat.empty() ? "" : pName + (" (" + sWhat + ")");
	};
	const std::string sRewards =
		Both(Amount(m_iButlerMissedXP, " XP"), " and ", Amount(m_iButlerMissedCoins, " coins"));
	return "while you were away I took the liberty of collecting " +
		   Both(Named("rent", Amount(m_iButlerMissedRent, " coins")), ", and ",
				Named("the daily rewards", sRewards));
}

void HouseSitterSummary::Say(const std::string& sText, void (HouseSitterSummary::*pThen)())
{
	Ghost::Instance()->ShowText(sText, {.onDismissed = Bind(&m_Manager, pThen)});
	Ghost::Instance()->SetButler(SitterLevel() - 1);
}

void HouseSitterSummary::PayOut()
{
	PlayerStats* pPlayer = PlayerStats::Instance();
	// In the same save as the pay: a game that ends before the daily welcome must neither report again nor
	// forget the day's reward.
	pPlayer->m_lastDailyRewardDay = m_iDay;
	Inventory::Instance()->SetItem(InventoryItem::kiDailyRewardDue, 1);
	// Before the loop below, which sets the rent to zero as it pays; afterwards this would use up
	// nothing.
	Inventory::Instance()->UseItem(InventoryItem::kiSittersRent, m_iButlerMissedRent);
	for (int32_t* pCoins : {&m_iButlerMissedCoins, &m_iButlerMissedRent})
		if (*pCoins > 0)
			pPlayer->AddCoins(std::exchange(*pCoins, 0));
	// Taken out as it is paid, like the coins, so that a second call would add nothing.
	if (m_iButlerMissedXP > 0)
		pPlayer->AddXP(std::exchange(m_iButlerMissedXP, 0));
	PerformSave();

	// The farewell waits if a new day has begun since the sums were made, as the spell was judged
	// for the old one.
	if (m_Spell.bOver && AccountsForToday())
		Say("I have now completed my spell at this fine house, and hope I was of service to you",
			&HouseSitterSummary::Leave);
	else
		m_OnFinished();
}

void HouseSitterSummary::Leave()
{
	// Asked again, because the day can turn while the farewell is on the screen; the sitter then
	// stays for now.
	if (!AccountsForToday())
		return m_OnFinished();
	FamilyManager* pFamily = FamilyManager::Instance();
	// The level picks the person, level 2 being NPC_BELLBOY + 1, so this has to come before the
	// service is used up below. The Ref keeps the sitter alive through the removal until Destroy.
	if (Ref<Person> sitter = pFamily->GetPersonByID(ServiceStaff::NPC_BELLBOY + SitterLevel() - 1)) {
		if (Room* pRoom = sitter->GetLocation())
			pRoom->RemovePersonFromRoom(sitter);
		pFamily->DeletePerson(sitter);
		sitter->Destroy();
	}
	// Uses up the whole level, which leaves no sitter in service.
	Inventory::Instance()->UseItem(InventoryItem::kiHouseSitterService, SitterLevel());
	ServiceStaff::PlaceSittersHelpers();
	m_Spell = {};
	m_OnFinished();
}
