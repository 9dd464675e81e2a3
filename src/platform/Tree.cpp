/*
 * Keeps the parent and child links of two display trees and converts between the spaces of their
 * nodes. A holder owns its children by reference, while a child points back without owning;
 * addChildAt and LetGo change both sides together. A node that already has a parent leaves it
 * through LetGo, whether it moves or is removed, and the hooks run only once the links are right
 * again.
 */
#include "platform/Tree.h"

#include "platform/classic/Sprite.h"
#include "platform/display/Container.h"

template <class Node, class Holder> bool TreeNode<Node, Holder>::isInside(const Node* pAncestor) const
{
	for (const TreeNode* p = this; p; p = p->m_pParent)
		if (p == pAncestor)
			return true;
	return false;
}

template <class Node, class Holder> void TreeNode<Node, Holder>::removeFromParent()
{
	if (m_pParent)
		m_pParent->removeChild(static_cast<Node*>(this));
}

// Climbs towards pSpace. If the root comes first, the way leads up to it and down again by the
// inverse of the other node's way: with plain shifts of 10 and 4 the result is 6.
template <class Node, class Holder> display::Matrix TreeNode<Node, Holder>::matrixTo(const Node* pSpace) const
{
	display::Matrix up;
	for (const Node* p = static_cast<const Node*>(this); p && p != pSpace; p = p->parent()) {
		up = up.then(p->transformationMatrix());
		if (!p->parent() && pSpace) // the other one stands elsewhere in the tree
			return up.then(pSpace->matrixTo(nullptr).inverted());
	}
	return up;
}

template <class Node, class Holder>
display::Rectangle TreeNode<Node, Holder>::bounds(const Node* pSpace) const
{
	return pSpace && pSpace != this ? matrixTo(pSpace).bounds(localBounds()) : localBounds();
}

template <class Node, class Holder> double TreeNode<Node, Holder>::width() const
{
	return static_cast<const Node*>(this)->transformationMatrix().bounds(localBounds()).width;
}

template <class Node, class Holder> double TreeNode<Node, Holder>::height() const
{
	return static_cast<const Node*>(this)->transformationMatrix().bounds(localBounds()).height;
}

template <class Node, class Holder> void TreeNode<Node, Holder>::setWidth(double v)
{
	Node* pSelf = static_cast<Node*>(this);
	// Measured at scale 1, a node 50 wide that is set to 100 gets scale 2. One without width stays
	// at 1, as there is nothing to divide by.
	pSelf->setScaleX(1);
	// Names the class so that no override answers with a size of its own.
	if (double fOwn = TreeNode::width(); fOwn != 0)
		pSelf->setScaleX(v / fOwn);
}

template <class Node, class Holder> void TreeNode<Node, Holder>::setHeight(double v)
{
	Node* pSelf = static_cast<Node*>(this);
	pSelf->setScaleY(1);
	if (double fOwn = TreeNode::height(); fOwn != 0)
		pSelf->setScaleY(v / fOwn);
}

template <class Holder, class Base, class Node> TreeHolder<Holder, Base, Node>::~TreeHolder()
{
	// Children that are also held elsewhere live on, and must not point to a holder that is gone.
	for (Node* pChild : m_aChildren)
		pChild->m_pParent = nullptr;
}

template <class Holder, class Base, class Node>
Node* TreeHolder<Holder, Base, Node>::addChildAt(Node* pChild, int iIndex)
{
	// A node put into itself or its own descendant would close a ring, so it comes back unplaced.
	if (!pChild || this->isInside(pChild))
		return pChild;
	// LetGo may give up the only other reference, so this one keeps the child alive through the
	// move.
	Ref<Node> held = pChild;
	if (pChild->parent())
		pChild->parent()->LetGo(pChild);
	// Must follow the removal, which may have shortened this very list: raising one of three
	// children asks for index 3, finds two left and gets 2.
	iIndex = std::clamp(iIndex, 0, numChildren());
	m_aChildren.insert(m_aChildren.begin() + iIndex, std::move(held));
	pChild->m_pParent = static_cast<Holder*>(this);
	this->Changed();
	childCame(pChild);
	return pChild;
}

template <class Holder, class Base, class Node> void TreeHolder<Holder, Base, Node>::removeChild(Node* pChild)
{
	// The reference keeps the child alive until the hook has run.
	if (Ref<Node> last = LetGo(pChild))
		childLeft(last);
}

template <class Holder, class Base, class Node> Ref<Node> TreeHolder<Holder, Base, Node>::LetGo(Node* pChild)
{
	const int iIndex = getChildIndex(pChild);
	if (iIndex < 0)
		return nullptr;
	Ref<Node> held = std::move(m_aChildren[iIndex]);
	m_aChildren.erase(m_aChildren.begin() + iIndex);
	held->m_pParent = nullptr;
	this->Changed();
	return held;
}

template <class Holder, class Base, class Node> void TreeHolder<Holder, Base, Node>::removeChildren()
{
	// Looks at the list afresh each time, since the hook for a removed child may change it.
	while (!m_aChildren.empty())
		removeChild(m_aChildren.back());
}

template <class Holder, class Base, class Node>
int TreeHolder<Holder, Base, Node>::getChildIndex(const Node* pChild) const
{
	if (!pChild || pChild->parent() != this)
		return -1;
	for (int i = numChildren() - 1; i >= 0; --i)
		if (m_aChildren[i] == pChild)
			return i;
	return -1;
}

template class TreeNode<display::Node, display::Container>;
template class TreeHolder<display::Container, display::Node, display::Node>;
template class TreeNode<classic::Node, classic::Sprite>;
template class TreeHolder<classic::Sprite, classic::Shape, classic::Node>;
