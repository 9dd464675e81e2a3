#pragma once

#include "platform/base/Value.h"

// One of the family's keepsakes.
// Not built yet: none is ever made; this is what saving asks of one.
class Memento : public Object
{
public:
	explicit Memento(int iID) : m_iID(iID) {}

	int GetMementoID() const { return m_iID; }
	Value GetAsServerDataObject() const { return {{"id", m_iID}}; }
	void DetailsChanged() {}

	int ownerID = 0;
	std::string rewardedFor, description;

private:
	int m_iID;
};
