#pragma once

#include "platform/classic/Graphics.h"
#include "platform/classic/Node.h"

namespace classic {
// Shows a vector drawing.
class Shape : public Node
{
public:
	Shape() : graphics([this] { m_Drawing.Renew(), Changed(); }) {}

	Graphics graphics;

	// The middle part of the drawing: what lies around it keeps its size when the shape is scaled.
	void setScale9Grid(const Rectangle& grid) { m_Grid = grid, m_Drawing.Renew(), Changed(); }

	Rectangle localBounds() const override { return graphics.bounds(); }
	Node* mouseTarget(double x, double y) override { return graphics.contains(x, y) ? this : nullptr; }

protected:
	void drawContent(cairo_t* pCairo, double fAlpha) const override;
	void renderContent(display::Painter& painter, const Matrix& here, float fAlpha) override;
	std::optional<Rectangle> asRectangle() const override { return graphics.asRectangle(); }

private:
	std::optional<Rectangle> m_Grid;
	display::Drawing m_Drawing;
};
} // namespace classic
