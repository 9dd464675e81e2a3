/*
 * Makes one stocked item out of a table row, with its picture and a progress bar that counts its
 * time down. The bar holds the remaining time: Tick advances it and copies its end into
 * m_bFinished, which the owner checks to clear the slot. A row with an energy of 0 lasts for ever
 * and passes by all of this.
 */
#include "world/functionalObject/stock/ConsumableObject.h"

#include "data/tables/ConsumableSettings.h"
#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "screens/hud/widgets/ProgressBar.h"

// The row's energy is in minutes, the base time in seconds: 90 becomes 5400.
ConsumableObject::ConsumableObject(const ConsumableSettings& row)
	: GameObject(0, 0),
	  m_bLastsForever(row.m_fEnergy == 0),
	  m_imageWidth(row.m_ImageWidth),
	  m_imageHeight(row.m_ImageHeight),
	  m_iType(row.m_iType),
	  m_fBaseTime(row.m_fEnergy * 60),
	  m_ImageString(row.m_ImageString),
	  m_pProgressBar(New<ProgressBar>())
{
	// Comes before the bar is placed, because PickDish replaces the width. A dish of 115 puts the
	// bar at 57 - 35 = 22.
	if (!m_ImageString.empty())
		LoadSprite("objects/food/" + (m_ImageString == ksChefImage ? PickDish() : m_ImageString));
	m_pProgressBar->ReverseAnimation();
	m_pProgressBar->SetLength(m_fBaseTime);
	m_pProgressBar->SetPosition(m_imageWidth > 0 ? int(m_imageWidth / 2) - 35 : 0, -30);
	if (!m_bLastsForever && !QMR::m_bVisitingMode) {
		m_pProgressBar->InitText();
		m_pProgressBar->SetVisible(true);
	}
	addChild(m_pProgressBar);
}

ConsumableObject::~ConsumableObject() = default;

// All dishes are drawn at one size.
std::string ConsumableObject::PickDish()
{
	constexpr std::array kaDishes = {
		"bangers_mash",	   "beef_tacos",	"breakfast_hash",	   "cannelloni",	  "chargrilled_peaches",
		"cheesy_potatoes", "cherry_scones", "chicken_pie",		   "chicken_supreme", "fish_pie",
		"fruit_crumble",   "lasagne",		"minestrone_soup",	   "pasta_bake2",	  "prawn_stirfry",
		"roast_chicken",   "roast_joint",	"spaghetti_bologneise"};
	m_imageWidth = 115, m_imageHeight = 100;
	return MathsHelper::AnyOf(kaDishes) + std::string(".png");
}

void ConsumableObject::SetPosition(double x, double y) { SetPos(m_vPosition = Vec2F(x, y)); }

// An item that lasts for ever returns early, so it never becomes finished.
void ConsumableObject::Tick(double fSeconds, bool bRedrawText)
{
	if (m_bLastsForever)
		return;
	m_pProgressBar->Update(fSeconds, bRedrawText);
	m_bFinished = m_pProgressBar->Finished();
}

double ConsumableObject::GetTimeRemaining() const { return m_pProgressBar->GetTimeLeft(); }

std::string ConsumableObject::GetTimeRemainingText(bool bRefresh) const
{
	return m_pProgressBar->GetTimeText(bRefresh);
}

void ConsumableObject::SetTimeRemaining(double fSeconds)
{
	if (!m_bLastsForever)
		m_pProgressBar->RestoreTimer(fSeconds);
}
