/*
 * Burns a fuse for two seconds with two sparks in turn, holding the character still, and then
 * calls back once.
 */
#include "world/functionalObject/blasting/TNTAnimation.h"

#include "engine/sprite/SSSprite.h"
#include "game/play/InPlay.h"

TNTAnimation::TNTAnimation(std::function<void()> onExplode, const Vec2F& vCentre, const std::string& sSheet)
	: m_ExplodeCallback(std::move(onExplode)),
	  m_aSparks{New<SSSprite>(sSheet, "DYNAMITE_2"), New<SSSprite>(sSheet, "DYNAMITE_3")}
{
	setName("DYNAMITE");
	SetBitmapFromSpriteSheet(sSheet, "DYNAMITE_1");
	setPosition(vCentre.x - width() / 2, vCentre.y - height() / 2);
	for (Sprite* pSpark : m_aSparks)
		addChild(pSpark);
	LockCharacter(true);
}

void TNTAnimation::Update(double fSeconds)
{
	m_TNTTimer -= fSeconds;
	// The sparks swap every tenth of a second: at 1.95 the 19 is odd and shows the first, at 1.85
	// the 18 shows the second.
	const bool bFirstSpark = int(m_TNTTimer * 10) % 2;
	m_aSparks[0]->setVisible(bFirstSpark);
	m_aSparks[1]->setVisible(!bFirstSpark);
	if (m_TNTTimer >= 0 || !m_ExplodeCallback)
		return;
	// Leaving the display may drop the last other reference, and the callback has yet to run.
	Ref<TNTAnimation> held = this;
	dispose();
	LockCharacter(false);
	std::exchange(m_ExplodeCallback, nullptr)();
}
