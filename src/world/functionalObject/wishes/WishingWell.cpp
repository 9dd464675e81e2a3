/*
 * Shows the well with two sunbursts turning opposite ways behind it, and answers a tap with a
 * dialog about the wishes. A tap first reports the visit, then asks the manager for each kind of
 * wish. As WishManager stands, each answer is null, so no dialog is queued.
 */
#include "world/functionalObject/wishes/WishingWell.h"

#include "engine/sprite/SSSprite.h"
#include "screens/hud/HudManager.h"
#include "world/functionalObject/wishes/Wish.h"
#include "world/functionalObject/wishes/WishDialogs.h"
#include "world/functionalObject/wishes/WishManager.h"

#include <cmath>

void WishingWell::RefreshSprites()
{
	auto Add = [this](const char* pImage, double fRaised) {
		Ref<Sprite> picture = New<SSSprite>("wishingwellroom", pImage);
		picture->setPivotX(picture->width() / 2);
		// The well is pivoted at its foot, so that its stretching leaves it on the floor; the
		// bursts turn about their middles.
		picture->setPivotY(picture->height() / (fRaised > 0 ? 2 : 1));
		picture->SetPos(m_vPosition.Add({0, -fRaised}));
		picture->setTouchable(fRaised == 0);
		m_pLook->addChildAt(picture, 0);
		return picture.get();
	};
	m_pLook->removeChildren();
	m_pWell = Add("WISHING_WELL", 0);
	m_pBurst = Add("SUN_BURST", m_pWell->height() / 2);
	m_pSecondBurst = Add("SUN_BURST_2", m_pWell->height() / 2);
}

void WishingWell::Update(double fSeconds)
{
	if (!m_pWell || !IsOnScreen())
		return;
	m_fTime += fSeconds;
	m_pWell->setScaleY(1 + 0.03 * std::sin(5 * m_fTime));
	m_pBurst->setRotation(m_fTime);
	m_pSecondBurst->setRotation(-m_fTime);
}

void WishingWell::MouseClick(const Vec2F&)
{
	if (!CanOpen())
		return;
	WishManager* pWishes = WishManager::Instance();
	pWishes->UpdateWishProgress(Wish::REWARD_TRIGGER_VISIT_WELL, 1);

	std::vector<Wish*> aOpen;
	for (int iKind = 0; iKind < Wish::kiNumWishKinds; ++iKind) {
		Wish* pWish = pWishes->GetWish(iKind);
		if (!pWish)
			continue;
		// The first wish that has come true ends the tap, so a finished daily wish is offered
		// before the weekly one is looked at.
		if (pWish->IsComplete())
			return HudManager::Instance()->QueueDialog(New<CompletedWishDialog>(pWish));
		if (pWish->IsIdle())
			pWish->CreateWish(true);
		aOpen.push_back(pWish);
	}
	if (!aOpen.empty())
		HudManager::Instance()->QueueDialog(New<WishingWellDialog>(aOpen));
}
