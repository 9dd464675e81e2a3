/*
 * Seats people on a row of places and gives the player a timed rest. The constructor picks the
 * seat offsets, and booking, cancelling and the reload of the picture then work on that one
 * vector, where a null holder means a free seat. Whenever the code changes a holder it goes
 * through HandOver, so that whoever loses the seat is told. The rest runs beside this: Interact
 * sends the owner to sit and tries to start the ceremony, Update drives it, and its end makes the
 * owner stand up and fades the glow.
 */
#include "world/furniture/Sofa.h"

#include "data/player/PlayerStats.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementManager.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/Person.h"
#include "world/furniture/parts/RestGlow.h"

namespace {
// The ceremony keeps a reference to this, so it has to outlive all sofas. The cool-down is a
// function because the player's stats are to be asked at the time of use, not when the program
// starts.
constexpr RestCeremony::Kind kRestingBonus = {
	.pCoolDown = [] { return PlayerStats::Instance()->m_pSofaInteractionTimer; },
	.sWaitLabel = "Resting bonus in:",
	.sOverText = "REST OVER",
	.sOverSound = "RestComplete.mp3",
	.sQuestCategory = "Sofas",
	.uiAchievementAction = AchievementManager::ACTION_REST_BONUS};

struct SofaType
{
	std::vector<std::string_view> aKeys; // each also with a colour behind it: "80s90s/sofa1_red"
	// From left to right, since Facing takes the first and the last for the ends.
	std::vector<int> aSeatsX;
	int iSeatsY;
};

const SofaType& SofaTypeOf(const std::string& sKey)
{
	// A key that is not in the table still gets two seats, so m_aSeats is never empty.
	static const SofaType s_None = {{}, {100, 200}, -50};
	static const SofaType s_aTypes[] = {
		{{"80s90s/sofa1"}, {120, 210, 300}, -65},
		{{"80s90s/sofa3"}, {105, 205}, -50},
		{{"80s90s/sofa4"}, {140, 310}, -55},
		{{"80s90s/sofa5", "60s70s/sofa5", "60s70s/sofa6"}, {120, 245}, -55},
		{{"60s70s/sofa1", "60s70s/sofa2"}, {130, 220}, -55},
		{{"60s70s/sofa3", "60s70s/sofa4"}, {80, 180, 285}, -50},
		{{"30s50s/sofa1", "30s50s/sofa2", "30s50s/sofa2a"}, {110, 235}, -50},
		{{"30s50s/sofa3", "30s50s/sofa4", "30s50s/sofa5"}, {95, 180, 265}, -50},
		{{"30s50s/sofa6", "30s50s/sofa7", "30s50s/sofa8", "30s50s/sofa9"}, {120, 230}, -55},
		{{"1900s/sofa1", "1900s/sofa2"}, {120, 250}, -50},
		{{"1800s/sofa1", "1800s/sofa2"}, {130, 240}, -50},
		{{"1700s/sofa1", "1700s/sofa2"}, {120, 240}, -35},
	};
	// The key is cut at its first underscore and must then match exactly: "80s90s/sofa1_red" is
	// looked up as "80s90s/sofa1". Without an underscore the whole key is compared.
	for (const SofaType& type : s_aTypes)
		if (std::ranges::count(type.aKeys, std::string_view(sKey).substr(0, sKey.find('_'))))
			return type;
	Trace("Sofa.Sofa() : WARNING : Sofa does not have type : " + sKey);
	return s_None;
}

} // namespace

Sofa::Sofa(int iGridX, int iGridY, uint32_t uiID, FurnitureSettings settings, const std::string& sSeatType)
	: FurnitureObject(iGridX, iGridY, uiID, std::move(settings)), m_Ceremony(*this, kRestingBonus)
{
	const SofaType& type = SofaTypeOf(sSeatType);
	// A chair takes no seat from the table. Its place hangs on the width, so ImageLoadedPostSetup
	// works it out again when the picture is there.
	if (m_Settings.IsOneOf({"Chairs", "Armchairs"}))
		m_aSeats.push_back({Vec2F(GetWidth() / 2.0 + 50, -50)});
	else
		for (int x : type.aSeatsX)
			m_aSeats.push_back({Vec2F(x, type.iSeatsY)});
}

Sofa::~Sofa() = default;

// ---- Who sits here

Sofa::Seat* Sofa::SeatOf(const Person* pPerson)
{
	// Null finds the first free seat, which is how ReserveSeat learns whether the sofa is full.
	// The pointer stays good because the vector does not grow after the constructor.
	auto found = std::ranges::find_if(m_aSeats, [=](const Seat& seat) { return seat.holder == pPerson; });
	return found == m_aSeats.end() ? nullptr : &*found;
}

bool Sofa::IsSofaOccupied() const
{
	return std::ranges::any_of(m_aSeats, [](const Seat& seat) { return seat.holder != nullptr; });
}

// Those at the ends face the middle.
int Sofa::Facing(int iSeat) const
{
	// Of three seats, 0 faces right, 2 faces left and 1 is left to chance. A single seat counts as
	// the first and faces right.
	const bool bRight = iSeat == 0 || (iSeat + 1 < int(m_aSeats.size()) && MathsHelper::RandomBool());
	return bRight ? kiSeatReservedFaceRight : kiSeatReservedFaceLeft;
}

int Sofa::ReserveSeat(Person* pPerson, Vec2F& vOffset, const ReserveSeatOptions& options)
{
	// A lookup books nothing, and leaves vOffset alone if the person has no seat. Its answer tells
	// only whether a seat is held, since the facing chosen at booking is not kept.
	if (options.bLookupOnly) {
		const Seat* pSeat = SeatOf(pPerson);
		return pSeat ? (vOffset = pSeat->vOffset, kiSeatReservedFaceRight) : kiSeatNotReserved;
	}
	const int iSeats = int(m_aSeats.size());
	// Whoever comes first takes the middle.
	const int iFirst = IsSofaOccupied() ? MathsHelper::RandomInt(0, iSeats - 1) : std::min(1, iSeats - 1);
	// Force turns somebody out only when no seat is free. The sofa is then occupied, so iFirst is
	// random and so is the one who must go.
	const bool bTurnOut = options.bForce && !SeatOf(nullptr);
	// Goes leftwards and wraps round: three seats from 1 are tried as 1, 0, 2. Adding iSeats keeps
	// the remainder from going below zero.
	for (int i = 0; i < iSeats; ++i)
		if (const int iSeat = (iFirst - i + iSeats) % iSeats; bTurnOut || !m_aSeats[iSeat].holder) {
			HandOver(m_aSeats[iSeat], pPerson, false);
			vOffset = m_aSeats[iSeat].vOffset;
			return Facing(iSeat);
		}
	return kiSeatNotReserved;
}

// Whoever loses a seat looks for something else at once, perhaps here again. So it has changed hands before
// they hear of it.
void Sofa::HandOver(Seat& seat, Person* pNext, bool bStandUp)
{
	if (AIController* pMind = AIController::Of(std::exchange(seat.holder, pNext)))
		bStandUp ? pMind->EndSit(false) : pMind->SeatReservationCancelled();
}

void Sofa::CancelSeatReservation(Person* pPerson, bool bStandUp)
{
	if (Seat* pSeat = SeatOf(pPerson))
		HandOver(*pSeat, nullptr, bStandUp);
	else
		Trace("Sofa.CancelSeatReservation() : Person is not booked into this sofa!");
}

void Sofa::CancelAllReservations(bool bStandUp, Person* pExcept)
{
	for (Seat& seat : m_aSeats)
		if (seat.holder && seat.holder != pExcept)
			HandOver(seat, nullptr, bStandUp);
}

void Sofa::ImageLoadedPostSetup()
{
	// Only chairs have a single seat, as each row of the table has two or more. Those who sit
	// already are refreshed afterwards, because their place may have moved.
	if (m_aSeats.size() == 1)
		m_aSeats[0].vOffset.x = GetWidth() / 2.0 + 50;
	for (const Seat& seat : m_aSeats)
		if (AIController* pMind = AIController::Of(seat.holder))
			pMind->RefreshSit();
}

void Sofa::Destroy()
{
	// Breaking off frees the player's person, who would otherwise stay locked. The glow hangs on
	// the HUD and not on the sofa, so it has to be sent away separately.
	if (m_Ceremony.BreakOff() && m_pGlow)
		m_pGlow->WindDown();
	FurnitureObject::Destroy();
	CancelAllReservations();
}

// ---- The player's rest

bool Sofa::TouchedSeat(double x, double y) const
{
	// The box is measured from the first seat. With two seats and the first at (120, -55) it
	// covers x 40 to 210 and y 120 to 190 of the piece.
	const Vec2F& vFirst = m_aSeats[0].vOffset;
	display::Rectangle box{vFirst.x - 80, vFirst.y + 175, 85.0 * m_aSeats.size(), 70};
	if (GetCategory() == "Armchairs")
		box.x -= 20, box.y -= 30;
	else if (GetCategory() == "Chairs")
		box.x -= 10, box.y += 30;
	return !IsOutOfUse() && box.contains(x - m_vPosition.x, y - m_vPosition.y);
}

bool Sofa::Interact()
{
	if (FurnitureObject::Interact())
		return true;
	// The rest is tried only if the person agrees to sit. The result of Interact does not depend
	// on it.
	if (OwnersBody() && OwnersBody()->GetAIController()->PlayerSit(this))
		SitCeremony();
	return false;
}

void Sofa::TapByVisitor()
{
	if (Character* pVisitor = OwnersBody())
		pVisitor->GetAIController()->PlayerSit(this);
}

bool Sofa::SitCeremony()
{
	Character* pOwner = OwnersBody();
	// TryStart comes last because it acts: it shows the waiting time, or starts the cool-down and
	// locks the person. Somebody asleep or in the bath must not get that far.
	if (!pOwner || pOwner->GetIsSleeping() || pOwner->GetIsBathing() || !m_Ceremony.TryStart())
		return false;
	m_pGlow = New<RestGlow>().get();
	return true;
}

void Sofa::Update(double fSeconds)
{
	FurnitureObject::Update(fSeconds);
	// True comes just once, at the end of the rest, so the owner is made to stand up a single
	// time.
	if (!m_Ceremony.Update(fSeconds))
		return;
	CancelSeatReservation(HouseOwner(), true);
	if (m_pGlow)
		m_pGlow->WindDown();
}
