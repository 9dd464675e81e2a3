#pragma once

#include "platform/base/Value.h"

// The player's friends and neighbours.
// Not built yet: it only keeps the list that the service sent.
class FacebookFriends : public Single<FacebookFriends>
{
public:
	const Value& GetNeighbourData() const { return m_Neighbours; }
	int neighbourCount() const { return int(m_Neighbours.size()); }
	void AddNeighbourObject(Value neighbours) { m_Neighbours = std::move(neighbours); }
	bool AddNewNeighbours(const Value& accepted, const Value& invited) { return false; }
	void AddResidentFriendList(const Value& friends) {}
	void SetupNeightbours() {}
	void Clear() { m_Neighbours = nullptr; }

private:
	Value m_Neighbours;
};
