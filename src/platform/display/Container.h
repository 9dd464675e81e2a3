#pragma once

#include <optional>

#include "platform/display/Node.h"

namespace display {
// A node that shows only what is in it.
class Container : public TreeHolder<Container, Node, Node>
{
public:
	~Container() override;

	// Only this part of its own space is drawn and takes touches. Upright on the screen whatever its
	// rotation.
	void setClipRect(std::optional<Rectangle> clip) { m_Clip = clip, Changed(); }
	const std::optional<Rectangle>& clipRect() const { return m_Clip; }

	// Draws everything inside once into one picture and shows that from then on, until unflatten. For what
	// stands still: later changes inside do not show until flatten is called again.
	void flatten();
	void unflatten();

	Node* hitTest(double x, double y, bool bForTouch = false) override;
	void dispose() override;
	void render(Painter& painter, const Matrix& parent, float fAlpha, bool bMoved) override;
	Rectangle localBounds() const override;

private:
	void childCame(Node* pChild) override { pChild->m_bPlaceOld = true; }

	std::optional<Rectangle> m_Clip;
	Ref<Node> m_pFlat; // the image of the flattened children
	Ref<Texture> m_pFlatTexture;
};
} // namespace display
