/*
 * Declares a node that displays a shared block of pixels and may have none, in which case its
 * bounds are empty.
 */
#pragma once

#include "platform/classic/Node.h"

namespace classic {
// Shows pixels, which it shares with whoever else shows them.
class Bitmap : public Node
{
public:
	explicit Bitmap(Ref<Pixels> pixels = nullptr) : m_pPixels(std::move(pixels)) {}

	Pixels* bitmapData() const { return m_pPixels; }
	// The image was made from the old pixels, so it goes too, and the next rendering makes
	// another.
	void setBitmapData(Ref<Pixels> pixels) { m_pPixels = std::move(pixels), m_pImage = nullptr, Changed(); }

	Rectangle localBounds() const override;
	// The whole rectangle takes the mouse, transparent pixels included.
	Node* mouseTarget(double x, double y) override { return localBounds().contains(x, y) ? this : nullptr; }

protected:
	void drawContent(cairo_t* pCairo, double fAlpha) const override;
	void renderContent(display::Painter& painter, const Matrix& here, float fAlpha) override;

private:
	Ref<Pixels> m_pPixels;
	// Null until first rendered.
	Ref<display::Image> m_pImage;
};
} // namespace classic
