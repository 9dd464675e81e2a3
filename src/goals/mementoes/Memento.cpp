/*
 * Holds one keepsake's data, turns it into the record the service reads, and passes changes on to
 * GameDataManager.
 */
#include "goals/mementoes/Memento.h"

#include "goals/mementoes/MementoManager.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Value.h"

// The fallback name is read from mementoSettings, as settings has been moved from by then. That
// member must stay declared before rewardedFor.
Memento::Memento(MementoSettings settings, int iID, int iOwnerID, std::string sRewardedFor,
				 std::string sDescription)
	: mementoSettings(std::move(settings)),
	  ownerID(iOwnerID),
	  rewardedFor(sRewardedFor.empty() ? mementoSettings.name : std::move(sRewardedFor)),
	  description(std::move(sDescription)),
	  m_iMementoID(iID)
{}

Value Memento::GetAsServerDataObject() const
{
	// The kind is stored as a category number and a place within that category.
	return {{"id", m_iMementoID},
			{"owner_id", ownerID},
			{"description", description},
			{"reward_desc", rewardedFor},
			{"item_id", mementoSettings.mementoIndex},
			{"item_category", MementoManager::GetCategoryAsInt(mementoSettings.category)}};
}

void Memento::DetailsChanged() { GameDataManager::Instance()->UpdateMemento(this); }
