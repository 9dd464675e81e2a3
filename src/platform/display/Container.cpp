/*
 * Draws, measures and hit-tests a node's children, within an optional clip. flatten replaces the
 * drawing of the children by one image of them, while hit tests and bounds still go through the
 * children themselves. Children that render passes over are marked, so that their place is worked
 * out again when they next show.
 */
#include "platform/display/Container.h"

#include "platform/display/Image.h"
#include "platform/display/Screen.h"

using namespace display;

Container::~Container() = default;

Node* Container::hitTest(double x, double y, bool bForTouch)
{
	if (bForTouch && (!visible() || !touchable()))
		return nullptr;
	if (m_Clip && !m_Clip->contains(x, y))
		return nullptr;
	// From the last child to the first, since later ones are drawn on top. A scale of 0 has no
	// inverse matrix and is skipped.
	for (int i = numChildren() - 1; i >= 0; --i) {
		Node* pChild = m_aChildren[i];
		if (pChild->scaleX() == 0 || pChild->scaleY() == 0)
			continue; // shrunk to nothing, as before it springs up
		Point p = pChild->transformationMatrix().inverted().apply(x, y);
		if (Node* pHit = pChild->hitTest(p.x, p.y, bForTouch))
			return pHit;
	}
	return nullptr;
}

Rectangle Container::localBounds() const
{
	Rectangle all;
	for (const Node* pChild : m_aChildren)
		all.include(pChild->transformationMatrix().bounds(pChild->localBounds()));
	return m_Clip ? all.intersection(*m_Clip) : all;
}

void Container::render(Painter& painter, const Matrix& parent, float fAlpha, bool bMoved)
{
	const Matrix& here = place(parent, bMoved);
	Blend eBlend = painter.blend();
	if (m_eBlend != Blend::Inherit)
		painter.setBlend(m_eBlend);
	auto renderChildren = [&](bool bInView) {
		for (Node* pChild : m_aChildren)
			if (bInView && pChild->m_bVisible && pChild->m_fAlpha > 0) // a fade may overshoot either end
				pChild->render(painter, here, fAlpha * std::min(1.f, float(pChild->m_fAlpha)), bMoved);
			else if (bMoved)
				pChild->m_bPlaceOld = true; // it has missed this move
	};
	if (m_pFlat)
		m_pFlat->render(painter, here, fAlpha, bMoved);
	else if (!m_Clip)
		renderChildren(true);
	else {
		std::optional<Rectangle> outer;
		if (painter.clip())
			outer = *painter.clip();
		Rectangle clip = here.bounds(*m_Clip);
		if (outer)
			clip = clip.intersection(*outer);
		painter.setClip(&clip);
		// Children are visited even when the clip is empty, so that a move still marks them.
		renderChildren(!clip.isEmpty());
		painter.setClip(outer ? &*outer : nullptr);
	}
	painter.setBlend(eBlend);
}

void Container::flatten()
{
	// The old image has to go first, or render would draw it into the new texture in place of the
	// children.
	unflatten();
	Rectangle all = localBounds();
	if (all.isEmpty())
		return;
	Matrix up = matrixTo(nullptr);
	// The length of the transformed x axis: a = 3 and b = 4 give 5, held to 4. The image is then
	// shown at a quarter of its size, which cancels this out.
	double fScale = std::clamp(std::hypot(up.a, up.b), 0.1, 4.0);
	m_pFlatTexture =
		Screen::DrawToTexture(*this, all, fScale); // as large as it shows, so that it stays sharp
	m_pFlatTexture->setRestore(Bind(this, &Container::flatten));
	m_pFlat = New<Image>(m_pFlatTexture);
	m_pFlat->setPosition(all.x, all.y);
	m_pFlat->setScale(1 / fScale);
	Changed();
}

void Container::unflatten()
{
	if (!m_pFlat)
		return;
	m_pFlatTexture->dispose();
	m_pFlat = nullptr;
	// While the image stood in for them they weren't rendered, and may have missed moves.
	for (Node* pChild : m_aChildren)
		pChild->m_bPlaceOld = true;
	Changed();
}

void Container::dispose()
{
	unflatten();
	// Letting go of the children may drop the last other reference to this container.
	Ref<Node> held = this;
	while (!m_aChildren.empty()) {
		Ref<Node> child = m_aChildren.back();
		child->dispose();
		removeChild(child);
	}
	Node::dispose();
}
