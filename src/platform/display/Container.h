#pragma once

#include <optional>

#include "platform/display/Node.h"

namespace display {
// A node that holds others, the first at the back. It owns them.
class Container : public Node
{
public:
	~Container() override;

	// On top; a child that is already here is raised, one that has another parent moves over.
	virtual Node* addChild(Node* pChild);
	virtual Node* addChildAt(Node* pChild, int iIndex);
	void removeChild(Node* pChild);
	void removeChildren();
	int numChildren() const { return static_cast<int>(m_aChildren.size()); }
	Node* getChildAt(int iIndex) const { return m_aChildren[iIndex]; }
	int getChildIndex(const Node* pChild) const; // -1 when it is no child
	bool contains(const Node* pNode) const { return pNode && pNode->isInside(this); }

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
	std::vector<Ref<Node>> m_aChildren;
	std::optional<Rectangle> m_Clip;
	Ref<Node> m_pFlat; // the image of the flattened children
	Ref<Texture> m_pFlatTexture;
};
} // namespace display
