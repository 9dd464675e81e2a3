#pragma once

#include "platform/classic/Shape.h"

namespace classic {
// Shows what is in it above a drawing of its own.
class Sprite : public TreeHolder<Sprite, Shape, Node>
{
public:
	~Sprite() override;

	Rectangle localBounds() const override;
	Node* mouseTarget(double x, double y) override;

protected:
	void drawContent(cairo_t* pCairo, double fAlpha) const override;
	void renderContent(display::Painter& painter, const Matrix& here, float fAlpha) override;
	std::optional<Rectangle> asRectangle() const override;

private:
	void childLeft(Node* pChild) override;
};
} // namespace classic
