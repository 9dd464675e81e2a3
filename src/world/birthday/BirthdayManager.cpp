/*
 * Decides on construction whose party is due, and keeps the balloons that announce it or ask for
 * dates of birth. Birthday balloons are first only flagged as due, and the next Update floods the
 * rooms; teasers go up straight from the constructor. When a party is over, PartyEnded clears the
 * balloons, strikes the celebrated person off and raises the flag again if somebody else is
 * waiting.
 */
#include "world/birthday/BirthdayManager.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/utility/ForEach.h"
#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "platform/base/Date.h"
#include "world/family/FamilyManager.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"

BirthdayManager::BirthdayManager()
{
	constexpr int kiLevelForBirthdays = 4;
	const PlayerStats* pPlayer = PlayerStats::Instance();
	if (pPlayer->GetLevel() < kiLevelForBirthdays || QMR::m_bVisitingMode || !HouseOwner())
		return;

	const Date now(pPlayer->GetTimeStampAsSeconds() * Date::kfSecond);
	for (Person* pPerson : FamilyManager::Instance()->GetAllPeople())
		if (const auto& born = pPerson->GetDateOfBirth();
			born && IsPartyDue(*born, pPerson->GetBirthdayTimestamp(), now))
			m_PartyPeople.push_back(pPerson);
	m_bBalloonsDue = !m_PartyPeople.empty();
	if (!m_bBalloonsDue && ShouldTease())
		FloodHouse(Balloon::MODE_TEASER);
}

bool BirthdayManager::IsPartyDue(const FamilyDate& born, double fLastParty, const Date& now)
{
	// 300 days is less than a year: a party held yesterday blocks the rest of this window, while
	// one held 365 days ago lets the next birthday through.
	if (!born.valid() || (fLastParty != 0 && now.time() - fLastParty * Date::kfSecond < 300 * Date::kfDay))
		return false;
	// In a common year 29 February carries over into March.
	const double fSince = now.time() - Date(now.year(), born.month(), born.date()).time() - 2 * Date::kfHour;
	return fSince > 0 && fSince < 3 * Date::kfDay;
}

bool BirthdayManager::ShouldTease()
{
	constexpr int kiMonthsUntilMessage = 6, kiPause = 7 * 24 * 3600;
	const int64_t iLastTeaser = Inventory::Instance()->GetNumItem(InventoryItem::kiNoBirthdayShowTS);
	if (PlayerStats::Instance()->GetTimeStampAsSeconds() - iLastTeaser < kiPause)
		return false;
	// Months are counted forward round the year: from November, a birthday in February gives (2 -
	// 11 + 12) % 12 = 3, which is below 6, so nobody is teased.
	for (const Person* pPerson : FamilyManager::Instance()->GetAllPeople())
		if (const auto& born = pPerson->GetDateOfBirth();
			born && born->valid() && (born->month() - Date().month() + 12) % 12 < kiMonthsUntilMessage)
			return false;
	return MathsHelper::RandomInt(0, 5) <= 1;
}

void BirthdayManager::FloodHouse(Balloon::Mode eMode)
{
	constexpr int BALLOON_Y = 200;
	for (int iRoom : {House::m_iEntranceHallRoomID, House::m_iHubRoomID, House::m_iLivingRoomID,
					  House::m_iKitchenID, House::m_iUtilityRoomID})
	{
		Room* pRoom = TheHouse().GetRoomByID(iRoom);
		m_Balloons.push_back(New<Balloon>(pRoom, QMR::kiScreenWidth / 4, BALLOON_Y, eMode));
		pRoom->AddBalloons(GetBalloonsForRoom(pRoom));
	}
}

std::vector<Ref<Balloon>> BirthdayManager::GetBalloonsForRoom(const Room* pRoom) const
{
	std::vector<Ref<Balloon>> aBalloons = m_Balloons;
	std::erase_if(aBalloons, [&](const Balloon* pBalloon) { return pBalloon->GetRoom() != pRoom; });
	return aBalloons;
}

void BirthdayManager::DestroyAllBalloons()
{
	// The list is emptied before the first Invalidate, while the exchanged copy keeps the balloons
	// alive until the loop is done.
	for (Balloon* pBalloon : std::exchange(m_Balloons, {}))
		pBalloon->Invalidate();
}

void BirthdayManager::Update(double fSeconds)
{
	if (std::exchange(m_bBalloonsDue, false))
		FloodHouse(Balloon::MODE_BIRTHDAY);
	ForEach(m_Balloons, &Balloon::Update, fSeconds);
	std::erase_if(m_Balloons, [](const Balloon* pBalloon) { return !pBalloon->IsValid(); });
}

bool BirthdayManager::CheckForTouches(const Vec2F& vPoint)
{
	for (Balloon* pBalloon : m_Balloons)
		if (const Room* pRoom = pBalloon->GetRoom();
			pRoom && pRoom->IsDisplayed() && pRoom->GetPlayerPerson() && pBalloon->TouchDetection(vPoint))
		{
			// Returning straight after the response means that one touch pops one balloon at most,
			// and that the loop does not go on over a list the response may have changed.
			pBalloon->TouchResponse();
			return true;
		}
	return false;
}

Person* BirthdayManager::GetBirthdayPerson() const
{
	for (Person* pPerson : m_PartyPeople)
		if (pPerson && pPerson->GetCharacter())
			return pPerson;
	return nullptr;
}

void BirthdayManager::PartyEnded()
{
	DestroyAllBalloons();
	// If nobody with a character is left, this is null and the erase removes the entries whose
	// person is gone.
	const Person* pCelebrated = GetBirthdayPerson();
	std::erase_if(m_PartyPeople, [&](const Weak<Person>& person) { return person.get() == pCelebrated; });
	m_bBalloonsDue = GetBirthdayPerson() != nullptr;
}
