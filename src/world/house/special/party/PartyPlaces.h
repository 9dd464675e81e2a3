#pragma once

class PartyPlace;
class Person;

// All the seats of the cinema, or all the equipment of the gym, and the wait until the guests are on them.
class PartyPlaces
{
public:
	// The room owns it.
	void Add(PartyPlace* pPlace) { m_aPlaces.push_back(pPlace); }
	size_t Count() const { return m_aPlaces.size(); }
	void OnSheetLoaded();
	void SetFixed();

	// Each to a free place that is drawn by lot.
	void Invite(const std::vector<Person*>& aGuests);
	// True once all are in place. Stragglers are called again and again, and in the end given up.
	bool WaitForGuests(double fSeconds);
	void Release();

private:
	std::vector<PartyPlace*> m_aPlaces;
	double m_retryTimer = 0, m_fPatience = 0;
};
