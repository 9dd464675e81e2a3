#pragma once

#include "platform/classic/Shape.h"

namespace classic {
// A node that holds others above a drawing of its own, the first at the back. It owns them.
class Sprite : public Shape
{
public:
	~Sprite() override;

	// On top; a child that is already here is raised, one that has another parent moves over.
	Node* addChild(Node* pChild) { return addChildAt(pChild, numChildren()); }
	Node* addChildAt(Node* pChild, int iIndex);
	void removeChild(Node* pChild);
	void removeChildren();
	int numChildren() const { return static_cast<int>(m_aChildren.size()); }
	Node* getChildAt(int iIndex) const { return m_aChildren[iIndex]; }
	int getChildIndex(const Node* pChild) const; // -1 when it is no child
	bool contains(const Node* pNode) const { return pNode && pNode->isInside(this); }

	// Without it the mouse goes to this sprite instead of what is in it.
	void setMouseChildren(bool b) { m_bMouseChildren = b; }

	Rectangle localBounds() const override;
	Node* mouseTarget(double x, double y) override;

protected:
	void drawContent(cairo_t* pCairo, double fAlpha) const override;
	void renderContent(display::Painter& painter, const Matrix& here, float fAlpha) override;
	std::optional<Rectangle> asRectangle() const override;

private:
	std::vector<Ref<Node>> m_aChildren;
	bool m_bMouseChildren = true;
};
} // namespace classic
