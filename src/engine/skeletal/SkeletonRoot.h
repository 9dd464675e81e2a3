#pragma once

#include "engine/skeletal/BoneSprite.h"
#include "platform/display/Image.h"

// Holds a figure's bones on the display. A bone's picture lies four nodes deep, and a crowd's nodes are not
// in the processor's cache: drawn one after the other, they spend their time waiting for memory. So it first
// asks for those of all its bones at once, level by level.
class SkeletonRoot : public Sprite
{
public:
	explicit SkeletonRoot(std::vector<Ref<BoneSprite>> aBones) : m_aBones(std::move(aBones)) {}

	void render(display::Painter& painter, const display::Matrix& parent, float fAlpha, bool bMoved) override
	{
		for (BoneSprite* pBone : m_aBones)
			Fetch(pBone);
		for (BoneSprite* pBone : m_aBones)
			FetchFirstChild<display::Container>(pBone);
		for (BoneSprite* pBone : m_aBones)
			FetchFirstChild<display::Container>(pBone->GetSprite());
		for (BoneSprite* pBone : m_aBones)
			FetchFirstChild<display::Image>(pBone->GetSpriteContainer()->getSubSprite());
		Sprite::render(painter, parent, fAlpha, bMoved);
	}

private:
	static void Fetch(const void* pNode, size_t iSize = sizeof(BoneSprite))
	{
		constexpr size_t kiCacheLine = 64;
		for (size_t i = 0; i < iSize; i += kiCacheLine)
			__builtin_prefetch(static_cast<const char*>(pNode) + i);
	}
	// As much of it as a node of the likely kind takes.
	template <class Likely> static void FetchFirstChild(const display::Container* pParent)
	{
		if (pParent && pParent->numChildren())
			Fetch(pParent->getChildAt(0), sizeof(Likely));
	}

	std::vector<Ref<BoneSprite>> m_aBones;
};
