#pragma once

#include "world/furniture/FurnitureObject.h"
#include "world/furniture/parts/RestCeremony.h"

class Person;
class RestGlow;

struct ReserveSeatOptions
{
	bool bForce = false;	  // when all seats are held, somebody makes way
	bool bLookupOnly = false; // only tells the seat that the person holds
};

// A sofa, chair or armchair: a row of seats, each for one person. Once an hour the player's own rest brings
// energy.
class Sofa : public FurnitureObject
{
public:
	static constexpr int kiSeatNotReserved = -1, kiSeatReservedFaceRight = 0, kiSeatReservedFaceLeft = 1;

	// The key says where a sofa has its seats; chairs have one.
	Sofa(int iGridX, int iGridY, uint32_t uiID, FurnitureSettings settings,
		 const std::string& sSeatType = "80s90s/sofa1");

	// Which way the person faces; vOffset becomes the seat's place in the picture.
	int ReserveSeat(Person* pPerson, Vec2F& vOffset, const ReserveSeatOptions& options = {});
	void CancelSeatReservation(Person* pPerson, bool bStandUp = false);
	void CancelAllReservations(bool bStandUp = false, Person* pExcept = nullptr);
	void RemovePersonFromObject() override { CancelAllReservations(true); }
	bool IsSofaOccupied() const;
	// The point is in the room's space.
	bool TouchedSeat(double x, double y) const;

	// The player's own person comes to sit.
	bool Interact() override;
	void TapByVisitor() override;
	// The resting bonus; true when it has begun.
	bool SitCeremony();

	void Update(double fSeconds) override;
	void Destroy() override;

protected:
	~Sofa() override;
	void ImageLoadedPostSetup() override;
	bool ShowCeremony() const override { return !m_Ceremony.IsPlaying() && !m_Ceremony.IsReady(); }

private:
	struct Seat
	{
		Vec2F vOffset;
		Weak<Person> holder{};
	};
	Seat* SeatOf(const Person* pPerson);
	int Facing(int iSeat) const;
	void HandOver(Seat& seat, Person* pNext, bool bStandUp);

	std::vector<Seat> m_aSeats; // from left to right
	RestCeremony m_Ceremony;
	Weak<RestGlow> m_pGlow;
};
