/*
 * Draws a row of prizes and plays it as a chain of fades. DrawSpin makes the list with the prize
 * in front, Spin takes it over, and Update eats it from the back until the prize alone is left and
 * pops up a little.
 */
#include "goals/minigames/spinner/PrizeWindow.h"

#include "engine/sprite/Grid9Sprite.h"
#include "engine/utility/MathsHelper.h"
#include "platform/motion/Tween.h"

static int DrawPrizeKind()
{
	// Kind 0 gets 100 of the numbers, kinds 1 and 2 get 30 each, and the few from 160 up are
	// jewels.
	const int iDraw = MathsHelper::RandomInt(0, 170);
	return iDraw < 100 ? 0 : iDraw < 130 ? 1 : iDraw < 160 ? 2 : PrizeWindow::kiJewelKind;
}

std::vector<int> PrizeWindow::DrawSpin(bool bForceJewelWin)
{
	std::vector<int> aKinds = {bForceJewelWin ? kiJewelKind : DrawPrizeKind()};
	// A draw equal to the one before is thrown away. Each kind has a single sprite, and two alike
	// in a row would make it fade against itself.
	while (aKinds.size() < NUM_ROTATIONS)
		if (const int iKind = DrawPrizeKind(); iKind != aKinds.back())
			aKinds.push_back(iKind);
	return aKinds;
}

PrizeWindow::PrizeWindow(std::vector<Ref<Sprite>> aPictures)
	: m_pRays(New<Sprite>()), m_aPictures(std::move(aPictures))
{
	constexpr double kfRaysRadius = 150, kfWidth = 200, kfHeight = 190;
	m_pRays->LoadSprite("minigames/spinner/RAYS.png");
	m_pRays->setPivotX(kfRaysRadius);
	m_pRays->setPivotY(kfRaysRadius);
	addChild(m_pRays);
	auto frame = New<Grid9Sprite>("hud", "REWARD_SPIN_BOX", kfWidth, kfHeight, 64, 50);
	frame->setPosition(-kfWidth / 2, -kfHeight / 2);
	addChild(frame);
	setTouchable(false);

	// Until the spin it shows all that can be won.
	for (int i = 0; i < kiNumKinds; ++i) {
		// Two columns and two rows: kind 0 at the top left, kind 3 at the bottom right. There must
		// be a picture for each kind.
		m_aPictures[i]->setPosition(i % 2 ? 38 : -38, i / 2 ? 33 : -39);
		m_aPictures[i]->setScale(0.5);
		addChild(m_aPictures[i]);
	}
}

void PrizeWindow::Spin(std::vector<int> aKinds)
{
	for (Sprite* pPicture : m_aPictures) {
		pPicture->setPosition(0, -3);
		pPicture->setScale(0.9);
		pPicture->setAlpha(0);
	}
	// At least two kinds are needed, as two are taken at once.
	m_aToCome = std::move(aKinds);
	m_pShown = TakeNext();
	m_pShown->setAlpha(1);
	m_pNext = TakeNext();
}

Sprite* PrizeWindow::TakeNext()
{
	Sprite* pPicture = m_aPictures[m_aToCome.back()];
	m_aToCome.pop_back();
	return pPicture;
}

void PrizeWindow::Update(double fSeconds)
{
	m_pRays->setRotation(m_pRays->rotation() + fSeconds * (0.3 + 0.4 * double(m_aToCome.size())));
	if (IsSpinning())
		Fade(fSeconds);
}

void PrizeWindow::Fade(double fSeconds)
{
	// With 17 still to come a fade takes about 0.16 seconds, and the last one about 1.06.
	const double fStep = (double(m_aToCome.size()) + 3) / NUM_ROTATIONS * fSeconds * 6;
	m_pNext->setAlpha(std::min(1.0, m_pNext->alpha() + fStep));
	m_pShown->setAlpha(1 - m_pNext->alpha());
	if (m_pNext->alpha() < 1)
		return;
	// An empty list leaves no next picture, and that is what ends the spin.
	m_pShown = std::exchange(m_pNext, m_aToCome.empty() ? nullptr : TakeNext());
	if (!IsSpinning())
		Tween::To(m_pShown, 0.4)->scale(1.1)->ease(Ease::BackOut);
}
