/*
 * Joins a sprite's own drawing with its children for measuring, hit testing and drawing. The
 * drawing comes first and the children follow in list order, so a later child lies above an
 * earlier one. Hit testing runs the other way, from the last child down to the drawing. A child
 * whose m_pMasked is set adds neither bounds nor hits.
 */
#include "platform/classic/Sprite.h"

#include "platform/classic/Root.h"
#include "platform/classic/TextField.h"

using namespace classic;

Sprite::~Sprite() = default;

void Sprite::childLeft(Node* pChild) { Root::Hidden(pChild); }

Rectangle Sprite::localBounds() const
{
	Rectangle all = Shape::localBounds();
	for (const Node* pChild : m_aChildren)
		if (!pChild->m_pMasked)
			all.include(pChild->m_Matrix.bounds(pChild->localBounds()));
	return all;
}

Node* Sprite::mouseTarget(double x, double y)
{
	if (mask()) {
		// The point is in this sprite's space, so the inverse of the mask's matrix takes it into
		// the mask's.
		Point p = mask()->matrixTo(this).inverted().apply(x, y);
		if (!mask()->mouseTarget(p.x, p.y))
			return nullptr;
	}
	for (int i = numChildren() - 1; i >= 0; --i) {
		Node* pChild = m_aChildren[i];
		if (!pChild->m_bVisible || pChild->m_pMasked)
			continue;
		Point p = pChild->m_Matrix.inverted().apply(x, y);
		Node* pHit = pChild->mouseTarget(p.x, p.y);
		if (!pHit)
			continue;
		// Drawings and pictures take no mouse themselves: it is meant for the sprite that holds them.
		if (dynamic_cast<Sprite*>(pHit) || dynamic_cast<TextField*>(pHit))
			return pHit;
		// With the mouse disabled here, the search goes on among the children below.
		if (mouseEnabled())
			return this;
	}
	return mouseEnabled() && Shape::mouseTarget(x, y) ? this : nullptr;
}

void Sprite::drawContent(cairo_t* pCairo, double fAlpha) const
{
	Shape::drawContent(pCairo, fAlpha);
	for (const Node* pChild : m_aChildren)
		pChild->draw(pCairo, fAlpha);
}

void Sprite::renderContent(display::Painter& painter, const Matrix& here, float fAlpha)
{
	Shape::renderContent(painter, here, fAlpha);
	for (Node* pChild : m_aChildren)
		pChild->render(painter, here, fAlpha);
}

std::optional<Rectangle> Sprite::asRectangle() const
{
	return m_aChildren.empty() ? Shape::asRectangle() : std::nullopt;
}
