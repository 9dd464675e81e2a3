/*
 * Shows what is left of the wash as one of five pictures and hands taps on to the washing machine.
 */
#include "world/functionalObject/appliances/WashingBasket.h"

#include "screens/hud/widgets/ProgressBar.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/stock/ConsumableObject.h"

WashingBasket::WashingBasket(int x, int y, int iType) : Appliance(x, y, "WashingBasket", iType, "Utility")
{
	m_bPositionConsumablesFromBottom = true;
	AllocConsumables(1, m_vPosition.Add({64, 168})); // close to the basket, so that nobody walks over it
}

void WashingBasket::SetupAnimation()
{
	ShowPicture("utilityroom", "WashingBasket_" + std::to_string(m_iCurrentClothesImage));
}

int WashingBasket::Fullness() const
{
	if (!Full())
		return 0;
	const double fPercentLeft = IsForeverMode() ? 100 : GetConsumable()->GetProgressBar()->GetProgress();
	// Each mark that is reached adds one: 65 percent passes 30 and 60 and gives 3. Even 10 percent
	// gives 1, so 0 is kept for an empty basket.
	return 1 + (fPercentLeft >= 30) + (fPercentLeft >= 60) + (fPercentLeft >= 80);
}

void WashingBasket::Update(double fSeconds)
{
	Appliance::Update(fSeconds);
	// The picture is set again only when the level changes.
	if (m_bVisible && Fullness() != m_iCurrentClothesImage) {
		m_iCurrentClothesImage = Fullness();
		SetupAnimation();
	}
}

void WashingBasket::MouseClick(const Vec2F& vTap)
{
	FunctionalObjectManager::Instance()->m_pWashingMachine->MouseClick(vTap);
}
