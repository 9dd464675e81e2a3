/*
 * Puts a poster into the hit box and hands its taps to a callback, which must not be empty, as
 * calling an empty std::function throws. The bounce waits for StartAnim and advances through
 * Update.
 */
#include "world/object/Poster.h"

#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteAnimator.h"

Poster::Poster(int x, int y, const std::string& sSheet, const std::string& sImage,
			   std::function<void()> onTap)
	: GameObject(x, y), m_OnTap(std::move(onTap))
{
	Ref<Sprite> paper = New<SSSprite>(sSheet, sImage);
	paper->setName(sImage);
	paper->setPosition(x - 220, y + 340 - paper->height());
	// Lets the paper swell evenly to all sides.
	paper->centrePivot();
	m_HitTestBox->addChild(paper);
	m_pBounce = New<SpriteAnimator>(SpriteAnimator::kiBounceXY, paper);
}

Poster::~Poster() = default;

void Poster::StartAnim() { m_pBounce->Start(); }
void Poster::StopAnim() { m_pBounce->Stop(); }
void Poster::Update(double fSeconds) { m_pBounce->Update(fSeconds); }

void Poster::MouseClick(const Vec2F&) { m_OnTap(); }
