/*
 * Adds up the rooms' rental values, turns the sum into text and a level, and announces a level
 * above the one that PlayerStats holds. While the debug setting allows it, UpdateHouseValue
 * repeats this about once a second, with the sum first because the level is read from it.
 * SetHouseName stands apart: it shows a name at once and falls back on GameDataManager's name if
 * the service does not save it.
 */
#include "world/house/HouseValue.h"

#include "data/config/DebugSettings.h"
#include "data/player/PlayerStats.h"
#include "data/tables/GameStats.h"
#include "game/play/InPlay.h"
#include "game/play/Occasions.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Members.h"
#include "platform/text/Capitals.h"
#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/PopupManager.h"
#include "world/house/House.h"
#include "world/house/special/street/Exterior.h"

void HouseValue::EnterHouseValue()
{
	if (DebugSettings::Instance()->m_bEnableHouseValue)
		CalculateHouseValue();
}

void HouseValue::UpdateHouseValue(double fSeconds)
{
	// The timer gathers frame times only while the setting is on, as the first test cuts the
	// addition short.
	if (!DebugSettings::Instance()->m_bEnableHouseValue || (m_houseLevelUpTimer += fSeconds) <= 1)
		return;
	m_houseLevelUpTimer = 0;
	CalculateHouseValue();
	CheckHouseLevelUp();
}

void HouseValue::CalculateHouseValue()
{
	int iValue = 0;
	for (const Room* pRoom : m_House.GetRooms())
		iValue += pRoom->GetRentalValue(true);
	// Stores the new sum and compares the old one, so an unchanged value leaves the text and the
	// button alone.
	if (std::exchange(m_iHouseValue, iValue) == iValue)
		return;

	// Millions are the largest group.
	std::string sGroups;
	// 1234567 gives ",567", then ",234,567", and the 1 that is left goes in front. The limit of
	// two rounds makes 1234567890 read "1234,567,890".
	for (int i = 0; i < 2 && iValue > 999; ++i, iValue /= 1000)
		sGroups = "," + ConvertValueToString(iValue % 1000) + sGroups;
	m_sHouseValue = std::to_string(iValue) + sGroups;
	if (HudHouseValueButton* pButton = HudManager::Instance()->GetHouseValueButton())
		pButton->SetValue(m_sHouseValue);
}

std::string HouseValue::ConvertValueToString(int iValue)
{
	return (iValue < 10 ? "00" : iValue < 100 ? "0" : "") + std::to_string(iValue);
}

int HouseValue::ReachedLevel() const { return GameStats::Instance()->GetNextLevelCap(m_iHouseValue); }

void HouseValue::CheckHouseLevelUp()
{
	// A level that cannot be announced now stays above the conferred one, so a later check tries
	// again.
	if (ReachedLevel() <= PlayerStats::Instance()->m_iHouseLevel || !MayNow(Want::GhostsNews))
		return;
	PopupManager::Instance()->RequestPopup(PopupManager::POPUP_TYPE_HOUSE_LEVEL_UP,
										   Bind(&m_House, &HouseValue::AnnounceLevel), {.fDelay = 0.1});
}

// The menu ends the popup and confers the level when it closes.
void HouseValue::AnnounceLevel()
{
	if (Occasions::Instance()->Celebrate("House Level Up"))
		return;
	PopupManager::Instance()->DismissPopup(PopupManager::POPUP_TYPE_HOUSE_LEVEL_UP);
	// Without a celebration the level is conferred here, straight to the one reached, even if that
	// is several steps up.
	PlayerStats::Instance()->m_iHouseLevel = ReachedLevel();
}

void HouseValue::StartHouseLevelUpAnim()
{
	RunMenu("House Menu");
	++PlayerStats::Instance()->m_iHouseLevel; // the one that was announced; the next has its own ceremony
}

void HouseValue::SetHouseName(const std::string& sName, bool bSave,
							  std::function<void(const Value&)> callback)
{
	const std::string sTyped = sName.empty() ? ksDefaultHouseName : sName;
	m_sHouseName = ToUpperCase(sTyped);
	if (Exterior* pExterior = m_House.GetExterior()) {
		pExterior->HouseNameChanged(sTyped);
		// Who stands in front of it sees the name go up.
		if (m_House.GetCurrentRoom() == pExterior) {
			HudManager::Instance()->SetRoomLabel(pExterior->GetRoomLabels());
			HudManager::Instance()->ScrollOn();
		}
	}
	if (!bSave)
		return;
	// Only the service knows whether it is somebody else's.
	const auto onAnswer = [house = Weak<House>(&m_House), callback](const Value& answer) {
		// The house may be gone when the answer comes. Passing false for bSave keeps the fallback
		// from sending another request.
		if (house && !FlagOf(answer, "HouseNameSaved"))
			house->SetHouseName(GameDataManager::Instance()->m_houseName, false);
		if (callback)
			callback(answer);
	};
	GameDataManager::Instance()->ChangeHouseName(sTyped, onAnswer);
}
