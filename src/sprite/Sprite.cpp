/*
 * Gives a display container one set of touch callbacks, a hit test, a fade and the name of its
 * sheet image. The transform methods act on the first child, and do nothing without one.
 */
#include "sprite/Sprite.h"

#include "platform/motion/Tween.h"
#include "sprite/SpriteContainer.h"

using display::Phase;

Sprite::Sprite() = default;
Sprite::~Sprite() = default;

void Sprite::AddTouchEvent(TouchCallback onEnded, TouchCallback onBegan)
{
	// Calling this again replaces the callbacks instead of adding to them.
	RemoveTouchEvents();
	m_iTouchListener = addTouchListener([this, onEnded, onBegan](display::TouchEvent& event) {
		if (event.getTouch(this, Phase::Began)) {
			// The beginning of a touch stops here even without onBegan; its end travels on.
			event.stopImmediatePropagation();
			if (onBegan)
				onBegan(event, this);
		}
		if (onEnded && event.getTouch(this, Phase::Ended))
			onEnded(event, this);
	});
}

void Sprite::RemoveTouchEvents() { removeTouchListener(std::exchange(m_iTouchListener, 0)); }

bool Sprite::hitTestPoint(double x, double y, bool bForTouch)
{
	// The point is measured in the space around the parent: with the parent at 100 and the sprite
	// at 10, an x of 115.7 becomes 5.
	double fLeft = this->x(), fTop = this->y();
	if (parent())
		fLeft += parent()->x(), fTop += parent()->y();
	return hitTest(std::trunc(x) - fLeft, std::trunc(y) - fTop, bForTouch) != nullptr;
}

const display::Matrix* Sprite::transformMatrix() const
{
	return numChildren() ? &getChildAt(0)->transformationMatrix() : nullptr;
}

void Sprite::setTransformMatrix(const display::Matrix& matrix)
{
	if (numChildren())
		getChildAt(0)->setTransformationMatrix(matrix);
}

void Sprite::fadeIn(double fSeconds, double fDelay)
{
	// Set at once, so that the sprite is unseen during the delay too.
	setAlpha(0);
	Tween::To(this, fSeconds)->alpha(1)->delay(fDelay);
}

void Sprite::refreshSprite()
{
	// The names are copied because the callee writes to the fields they come from.
	if (m_pSheetImage)
		SetBitmapFromSpriteSheet(std::string(m_pSheetImage->sSheet), std::string(m_pSheetImage->sName));
}

void Sprite::SetBitmapFromSpriteSheet(const std::string& sSheet, const std::string& sImage)
{
	if (!m_pSheetImage)
		m_pSheetImage = std::make_unique<SheetImage>();
	m_pSheetImage->sSheet = sSheet, m_pSheetImage->sName = sImage;
}

display::Node* Sprite::addChild(display::Node* pChild) { return Container::addChild(pChild); }

void Sprite::dispose() { Container::dispose(); }
