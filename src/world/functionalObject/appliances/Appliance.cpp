#include "world/functionalObject/appliances/Appliance.h"

#include "engine/audio/SoundManager.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/stock/StockBrowser.h"

Appliance::Appliance(int x, int y, std::string sID, int iType, const std::string& sTable)
	: FunctionalObject(x, y, std::move(sID), iType)
{
	m_ConsumableSettings = TableOf(sTable);
}

// A record may name a row that the table doesn't have, or a state in which nothing would ever run out.
void Appliance::Restore()
{
	FunctionalObject::Restore();
	if (IsUpgrading() || (m_iState == kiStateStocked && (Full() || !HasSlots())))
		return;
	m_iState = kiStateIdle;
	ClearConsumables();
}

void Appliance::OpenShop(StockBrowserOptions options)
{
	options.bCanClose = !std::exchange(m_bExitDisabled, false);
	CreateConsumablesBrowser(std::move(options));
	FunctionalObject::MouseClick({});
}

void Appliance::Bounce() { m_pFlashSprite->SetAnimation("BOUNCE", {.bRestart = true}); }

void Appliance::StockedForEver() { FunctionalObjectManager::Instance()->CreateNPC(GetType()); }
