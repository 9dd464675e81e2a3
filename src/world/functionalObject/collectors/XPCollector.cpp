/*
 * Dresses the experience collector as one of four plants, which bobs before two turning sunbursts
 * while it pays.
 */
#include "world/functionalObject/collectors/XPCollector.h"

#include "world/functionalObject/collectors/CollectorDialogs.h"

#include <cmath>

XPCollector::XPCollector(int x, int y, int iType)
	: HallCollector(x, y, iType,
					{.pID = "XPCollector",
					 .pName = "Experience Collector",
					 .pShopTab = "XPCollector",
					 .fDownTheDoor = 0.5})
{}

void XPCollector::Dress()
{
	constexpr const char* kaPlants[] = {"FLOWER", "PLANT", "ROSE", "BONSAI"};
	// The version must be from 1 to 4 here; RefreshSprites does not call Dress for NONE.
	const std::string sPlant = kaPlants[GetVersion() - FLOWER], sTable = sPlant + "_TABLE";
	m_pBurst = AddPicture("SUN_BURST", {0, 0});
	m_pSecondBurst = AddPicture("SUN_BURST_2", {0, 0});
	AddPicture("SHADOW", {0, 0.75 * HeightOf(sTable)})->setTouchable(false);
	AddPicture(sTable, {0, 0.3 * HeightOf(sTable)});
	m_pPlant = AddPicture(sPlant, {0, 0});
	// With the pivot at its foot, the plant stretches from the base.
	m_pPlant->setPivotY(HeightOf(sPlant));
}

void XPCollector::Animate(std::optional<double> fSecondsPaying)
{
	const double t = fSecondsPaying.value_or(0);
	// The height swings by 9 percent either way, about every 0.42 seconds; at rest t is 0 and the
	// scale exactly 1.
	m_pPlant->setScaleY(1 + 0.09 * std::sin(15 * t));
	m_pBurst->setRotation(t);
	m_pSecondBurst->setRotation(-t);
	m_pBurst->setVisible(fSecondsPaying.has_value());
	m_pSecondBurst->setVisible(fSecondsPaying.has_value());
}

Ref<ServiceDialog> XPCollector::CreateDialog() { return New<XPCollectorDialog>(this); }
