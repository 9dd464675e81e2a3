#pragma once

#include "goals/mementoes/MementoSettings.h"
#include "platform/base/Object.h"
#include "platform/base/ValueFwd.h"

// One of the family's keepsakes. The service hands them out; the player may rewrite their two texts.
class Memento : public Object
{
public:
	// Without a reason it is called after what it is.
	Memento(MementoSettings settings, int iID, int iOwnerID, std::string sRewardedFor = "",
			std::string sDescription = "");

	int GetMementoID() const { return m_iMementoID; }
	Value GetAsServerDataObject() const;
	// After either text was changed.
	void DetailsChanged();

	const MementoSettings mementoSettings;
	const int ownerID;
	std::string rewardedFor, description;

private:
	int m_iMementoID;
};
