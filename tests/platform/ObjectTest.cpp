/*
 * Pins down who keeps an Object alive: Ref does, Weak and a call made by Bind do not, and a Single
 * lasts until Singles::DestroyAll().
 */
#include <gtest/gtest.h>

#include "platform/Common.h"

namespace {
class Node : public Object
{
public:
	explicit Node(std::vector<Ref<Node>>* pParent = nullptr)
	{
		if (pParent)
			pParent->push_back(this);
		m_pSelf = this;
	}
	void Add(int a, int b) { m_iSum += a + b; }
	void End(std::vector<Ref<Node>>* pOwners)
	{
		pOwners->clear();
		// Written after the owners are gone. The bound call has to hold its receiver while it
		// runs, or this would touch freed memory.
		m_iSum = 99;
	}
	int m_iSum = 0;
	Weak<Node> m_pSelf;
};

class Only : public Single<Only>
{
public:
	Only() { m_bKnown = Only::Instance() == this; }
	bool m_bKnown;
};
} // namespace

TEST(Object, MayHandItselfOutWhileItIsBuilt)
{
	std::vector<Ref<Node>> tree;
	// The Ref from New ends with this line; the one in the tree keeps the node alive.
	Weak<Node> watch = New<Node>(&tree).get();
	ASSERT_TRUE(watch);
	EXPECT_EQ(watch->m_pSelf.get(), watch.get());
	tree.clear();
	EXPECT_FALSE(watch);
}

TEST(Object, BoundCallIsDroppedOnceItsReceiverIsGone)
{
	Ref<Node> node = New<Node>();
	std::function<void(int, const char*)> call = Bind(node, &Node::Add, 1);
	// Bound 1 plus given 2 makes 3; the text is one argument too many and is dropped.
	call(2, "more than the operation takes");
	EXPECT_EQ(node->m_iSum, 3);
	node = nullptr;
	call(2, "");
}

TEST(Object, ReceiverMayEndItselfInsideItsOwnCallback)
{
	std::vector<Ref<Node>> owners;
	New<Node>(&owners);
	std::function<void()> call = Bind(owners[0], &Node::End, &owners);
	Weak<Node> watch = owners[0];
	call();
	EXPECT_FALSE(watch);
}

TEST(Single, IsKnownInsideItsOwnConstructorAndEndsWithTheGame)
{
	EXPECT_TRUE(Only::Instance()->m_bKnown);
	Singles::DestroyAll();
	EXPECT_FALSE(Only::Exists());
}
