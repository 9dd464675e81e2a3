/*
 * Handles what its rooms have in common: a list of plantings, filled by the derived class, that is
 * restored, saved, grown and updated here, and a second half that can be bought. Whether that half
 * is open is read from the upgrade level alone, and FollowExtension brings the bush and the
 * plantings in line with it, so it has to run after the level may have changed. A click on the
 * bush leads from NoEntryClicked through the ghost's message to OfferExtension, and a purchase to
 * Extend.
 */
#include "world/house/special/grounds/GrowingRoom.h"

#include "engine/audio/SoundManager.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "online/analytics/AnalyticsManager.h"
#include "screens/WhatIsOpen.h"
#include "screens/ghost/Ghost.h"
#include "screens/shop/FunctionalRoomShop.h"
#include "screens/shop/Purchase.h"
#include "world/garden/BushWobble.h"
#include "world/garden/Planting.h"

GrowingRoom::GrowingRoom(uint32_t uiID, const std::string& sName, int iType, const Extension& extension)
	: SpecialRoom(uiID, sName, iType), m_Extension(extension), m_pBush(New<BushWobble>(extension.pSheet))
{
	m_pBush->setPosition(900, 150);
	// Hidden until FurnishAtHome shows it.
	m_pBush->setVisible(false);
	m_pBush->AddTouchEvent(Bind(this, &GrowingRoom::NoEntryClicked));
}

GrowingRoom::~GrowingRoom() = default;

void GrowingRoom::RestoreFromServerDataObject(const Value& plots)
{
	// The |= calls RestoreFrom on each planting even when the flag is already true; a
	// short-circuiting || would skip the rest.
	for (Planting* pPlanting : m_aPlantings)
		m_bAnyRestored |= pPlanting->RestoreFrom(plots);
}

void GrowingRoom::AddPlotsToArray(Value& plots)
{
	for (Planting* pPlanting : m_aPlantings)
		pPlanting->AddToArray(plots);
}

void GrowingRoom::GrowAll()
{
	for (Planting* pPlanting : m_aPlantings)
		if (!pPlanting->isDisabled())
			pPlanting->GrowAll();
}

void GrowingRoom::SetupBuilt(uint32_t uiFlags3)
{
	SpecialRoom::SetupBuilt(uiFlags3);
	// Reads the upgrade level, so it waits until the base has set the room up.
	FollowExtension();
}

void GrowingRoom::DrawAfterDoors()
{
	FollowExtension();
	AddToRoomLayer(m_pBush, kiRoomLayerCharRear);
}

void GrowingRoom::spriteSheetLoaded()
{
	for (Planting* pPlanting : m_aPlantings)
		pPlanting->refreshSprite();
	m_pBush->refreshSprites();
	SpecialRoom::spriteSheetLoaded();
}

void GrowingRoom::Enter()
{
	SoundManager::PlayExternalAmbience(true);
	SpecialRoom::Enter();
}

// Only whoever can buy the second half has to know of it.
void GrowingRoom::FurnishAtHome() { m_pBush->setVisible(!IsExtended()); }

void GrowingRoom::EnterAtHome() { FunctionalRoomShop::Instance()->HideTab("Spray", false); }

void GrowingRoom::Exit()
{
	SpecialRoom::Exit();
	SoundManager::StopExternalAmbience();
	HideInfo();
}

void GrowingRoom::UpdateLoop(double fSeconds)
{
	SpecialRoom::UpdateLoop(fSeconds);
	for (Planting* pPlanting : m_aPlantings)
		pPlanting->UpdateLite(fSeconds);
}

void GrowingRoom::Update(double fSeconds)
{
	SpecialRoom::Update(fSeconds);
	m_pBush->Update(fSeconds);
}

bool GrowingRoom::MayTend() const
{
	return !QMR::m_bVisitingMode && !IsSearchOn() && !IsExiting() &&
		   GetInputMode() != kiInputModeCharacterMenu && MayNow(Want::Control);
}

void GrowingRoom::HideInfo()
{
	for (Planting* pPlanting : m_aPlantings)
		pPlanting->HideInfo();
}

void GrowingRoom::Report(const Planting& planting, uint32_t uiTaskKind, int iAmount)
{
	Quests().ReportCropAction(planting.GetCropIndex(), this, uiTaskKind, iAmount);
}

// ---- The second half

void GrowingRoom::FollowExtension()
{
	// Only ever hides the bush; showing it is left to FurnishAtHome. The loop starts behind the
	// first half: with 20 plantings before and 48 in all, it switches 20 to 47.
	if (IsExtended())
		m_pBush->setVisible(false);
	for (size_t i = m_Extension.iPlantingsBefore; i < m_aPlantings.size(); ++i)
		m_aPlantings[i]->SetActive(IsExtended());
}

void GrowingRoom::NoEntryClicked(display::TouchEvent& event)
{
	if (!MayTend())
		return;
	// Keeps the click on the bush from reaching the room as well.
	event.stopPropagation();
	HideInfo();
	Ghost::Instance()->ShowMessage(m_Extension.iMessage,
								   {.onEnded = Bind(this, &GrowingRoom::OfferExtension)});
}

void GrowingRoom::OfferExtension()
{
	const std::string sName = m_Extension.pName;
	Purchase{.sQuestion = "Extend your " + sName + " for " + std::to_string(m_Extension.iCoins) + " Coins?",
			 .price = ShopPrice::Coins(m_Extension.iCoins),
			 .sReason = "Purchase " + sName + " Extension",
			 .bLogCoins = true,
			 .deliver = Bind(this, &GrowingRoom::Extend)}
		.Ask();
}

bool GrowingRoom::Extend()
{
	// If the second half is already open, the level, the drawing and the analytics are left alone,
	// and false reports that nothing was delivered.
	if (IsExtended())
		return false;
	// The level comes first because FollowExtension goes by it, and the redraw last so that it
	// finds the new plantings active.
	SetLevel(kiLevelExtended);
	FollowExtension();
	redraw();
	AnalyticsManager::Instance()->TrackEvent("Open Extended " + std::string(m_Extension.pName));
	return true;
}
