#pragma once

#include <vector>

#include "platform/base/Object.h"
#include "platform/display/Geometry.h"

// What the game's display tree and the classic one above it have in common. In each of them `Node` is what
// stands in the tree, and `Holder` the node that has others inside.

template <class Node, class Holder> class TreeNode : public Object
{
public:
	Holder* parent() const { return m_pParent; }
	bool isInside(const Node* pAncestor) const; // the ancestor itself counts
	void removeFromParent();

	// From this node's space to that of another node; null stands for what the root stands in.
	display::Matrix matrixTo(const Node* pSpace) const;
	// What it covers in another node's space (null: its own).
	display::Rectangle bounds(const Node* pSpace = nullptr) const;
	virtual display::Rectangle localBounds() const = 0;

	// The size in the parent's space; setting it scales. Some nodes report a size of their own.
	virtual double width() const;
	virtual double height() const;
	virtual void setWidth(double v);
	virtual void setHeight(double v);

private:
	template <class, class, class> friend class TreeHolder;

	Holder* m_pParent = nullptr; // a parent outlives its children or lets them go
};

// Holds others above what it is itself (`Base`), the first at the back. It owns them.
template <class Holder, class Base, class Node> class TreeHolder : public Base
{
public:
	// On top; a child that is already here is raised, one that has another parent moves over.
	virtual Node* addChild(Node* pChild) { return addChildAt(pChild, numChildren()); }
	Node* addChildAt(Node* pChild, int iIndex);
	void removeChild(Node* pChild);
	void removeChildren();
	int numChildren() const { return static_cast<int>(m_aChildren.size()); }
	Node* getChildAt(int iIndex) const { return m_aChildren[iIndex]; }
	int getChildIndex(const Node* pChild) const; // -1 when it is no child
	bool contains(const Node* pNode) const
	{
		return pNode && pNode->isInside(static_cast<const Holder*>(this));
	}

protected:
	~TreeHolder() override;
	virtual void childCame(Node* pChild) {}
	// Not for one that moves over to another parent.
	virtual void childLeft(Node* pChild) {}

	std::vector<Ref<Node>> m_aChildren;

private:
	Ref<Node> LetGo(Node* pChild);
};
