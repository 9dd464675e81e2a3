/*
 * Puts a bouncing board into the hit box, so that the picture itself takes taps, and hands them to
 * a callback. The bounce is started at once but advances through Update.
 */
#include "world/object/GrocerSign.h"

#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteAnimator.h"

GrocerSign::GrocerSign(int x, int y, const std::string& sSheet, const std::string& sImage,
					   std::function<void()> onTap)
	: GameObject(x, y), m_OnTap(std::move(onTap))
{
	Ref<Sprite> board = New<SSSprite>(sSheet, sImage);
	board->setName(sImage);
	board->setPosition(x - 220, y + 340 - board->height());
	// The pivot is the middle of the bottom edge, so scaling works from the foot.
	board->setPivotX(board->width() / 2), board->setPivotY(board->height());
	m_HitTestBox->addChild(board);
	m_pBounce = New<SpriteAnimator>(SpriteAnimator::kiBounce, board);
	m_pBounce->Start();
}

GrocerSign::~GrocerSign() = default;

void GrocerSign::Update(double fSeconds) { m_pBounce->Update(fSeconds); }

void GrocerSign::MouseClick(const Vec2F&) { m_OnTap(); }
