/*
 * Adds up a room's daily rent and passes money on to its piggy bank. The rent is made of the base
 * for the upgrade level, the two stored decor rents and the furniture that stands in the room. The
 * decor rents are 0 until their Calc methods have run, and stay as they are until these run again.
 * Calls that need the bank do nothing, or give 0, until CreateBank has made one.
 */
#include "world/house/room/RoomBank.h"

#include "data/tables/GameStats.h"
#include "data/tables/catalogues/AssetCatalogues.h"
#include "platform/base/Members.h"
#include "world/character/Character.h"
#include "world/character/CharacterStats.h"
#include "world/family/Person.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/room/Room.h"
#include "world/object/PiggyBank.h"

static int RentOf(const std::string& sCategory, int iRow)
{
	const AssetCategory* pCategory = AssetCatalogues::Instance()->GetFurnitureCategory(sCategory);
	return pCategory ? pCategory->GetRentalValueByIndex(iRow) : 0;
}

RoomBank::RoomBank(Room& room) : m_Room(room) {}

RoomBank::~RoomBank() = default;

void RoomBank::CreateBank()
{
	// SetOwner may come here more than once, so a bank that exists is kept along with its money.
	if (!m_pBank && m_Room.IsFamilyRoom())
		m_pBank = New<PiggyBank>(&m_Room);
}

void RoomBank::CalcWallpaperRental() { m_iWallPaperRental = RentOf("Wallpaper", m_Room.GetWallpaper()); }

void RoomBank::CalcFlooringRental() { m_iFlooringRental = RentOf("Flooring", m_Room.GetFlooring()); }

double RoomBank::GetBaseRentalValue(int iLevel)
{
	const GameStats* pStats = GameStats::Instance();
	// Levels other than 1 and 2 add nothing. If the plain rent is 200 and level 1 adds 50 percent,
	// the result is 200 + 200 * 50 / 100 = 300.
	const int iPercent = iLevel == 1 ? pStats->m_iRoomRental2 : iLevel == 2 ? pStats->m_iRoomRental3 : 0;
	return pStats->m_iRoomRental1 + pStats->m_iRoomRental1 * iPercent / 100;
}

double RoomBank::CalculateRentalValue() const
{
	double fValue = GetBaseRentalValue(m_Room.m_iUpgradeLevel) + m_iWallPaperRental + m_iFlooringRental;
	// Stored furniture is still in the room's list but earns no rent.
	for (const FurnitureObject* pItem : m_Room.GetFurniture())
		if (!pItem->m_bStored)
			fValue += pItem->m_Settings.m_rentalValue;
	return fValue;
}

int RoomBank::GetRentalValue(bool bBase) const
{
	const Person* pOwner = m_Room.GetOwner();
	if (!pOwner || !m_Room.IsBuilt())
		return 0;
	// The share applies to the whole sum, and the cast drops the fraction: 333 at a share of 0.5
	// is 166.5 and pays 166.
	const double fShare = bBase ? 1 : pOwner->GetCharacter()->GetStats()->GetRentalStrength();
	return static_cast<int>(CalculateRentalValue() * fShare);
}

void RoomBank::DepositInBank(double fSeconds, bool bHouseSitter)
{
	if (m_pBank)
		m_pBank->Deposit(fSeconds, bHouseSitter);
}

int RoomBank::GetMissedAmount(int iDays) const { return m_pBank ? m_pBank->GetMissedAmount(iDays) : 0; }

void RoomBank::SetMoneyWithoutSaving(int iMoney)
{
	if (!m_pBank)
		return;
	m_pBank->SetMoney(iMoney);
	m_Room.StoreSavedValue("BankMoney", iMoney);
}

void RoomBank::RestoreBankFromServerDataObject(const Value& record)
{
	// Of the last deposit the bank learns only whether there was one, not when.
	if (m_pBank)
		m_pBank->InitFromServerData(Member(record, "BankTimeSinceLastDeposit") != 0,
									IntOf(record, "BankMoney"), IntOf(record, "BankSize"));
}

void RoomBank::SetBankVisible(bool bVisible)
{
	if (m_pBank)
		m_pBank->setVisible(bVisible);
}
