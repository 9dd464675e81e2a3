/*
 * Gives invited guests random places, then is polled every frame until none of them is still on
 * the way. Invite sets both clocks, so it has to come before WaitForGuests.
 */
#include "world/house/special/party/PartyPlaces.h"

#include "engine/utility/MathsHelper.h"
#include "world/house/special/party/PartyPlace.h"

static constexpr double kfRecallPeriod = 3, kfLongestWait = 60;

void PartyPlaces::OnSheetLoaded() { std::ranges::for_each(m_aPlaces, &PartyPlace::OnSheetLoaded); }

void PartyPlaces::SetFixed() { std::ranges::for_each(m_aPlaces, &PartyPlace::SetFixed); }

void PartyPlaces::Release() { std::ranges::for_each(m_aPlaces, &PartyPlace::ReleasePerson); }

void PartyPlaces::Invite(const std::vector<Person*>& aGuests)
{
	m_retryTimer = kfRecallPeriod;
	m_fPatience = kfLongestWait;
	std::vector<PartyPlace*> aFree = m_aPlaces;
	for (Person* pGuest : aGuests) {
		// Drawing from a shrinking copy keeps two guests off one place; there must be no more
		// guests than places.
		const auto drawn = aFree.begin() + MathsHelper::RandomPlaceIn(aFree);
		(*drawn)->SetPerson(pGuest);
		aFree.erase(drawn);
	}
}

bool PartyPlaces::WaitForGuests(double fSeconds)
{
	m_fPatience -= fSeconds;
	// Stragglers are recalled every 3 seconds; the first such round after 60 seconds releases them
	// instead.
	if ((m_retryTimer -= fSeconds) < 0) {
		m_retryTimer = kfRecallPeriod;
		for (PartyPlace* pPlace : m_aPlaces)
			if (pPlace->IsWaiting())
				m_fPatience > 0 ? pPlace->RecallPerson() : pPlace->ReleasePerson();
	}
	return std::ranges::none_of(m_aPlaces, &PartyPlace::IsWaiting);
}
