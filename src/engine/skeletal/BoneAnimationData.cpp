/*
 * Appends the keys of a bone's animation while filling the map from frame to key, and checks that
 * both fit together.
 */
#include "engine/skeletal/BoneAnimationData.h"

// A wild frame number must not fill the memory; no animation is anywhere near as long.
static constexpr uint32_t kiFramesMax = 100000;

void BoneAnimationData::AddFrame(const Vec2F& vPosition, const Vec2F& vScale, double fRotation, double fAlpha,
								 uint32_t uiFrame)
{
	uiFrame = std::min(uiFrame, kiFramesMax);
	m_aPosition.push_back(vPosition);
	m_aScale.push_back(vScale);
	m_aAlpha.push_back(fAlpha);
	m_aRotation.push_back(fRotation);
	// After frame 2, a key for frame 5 leaves 2 empty frames, each entered as -1. A repeated or
	// earlier frame gives a negative count and adds no gap.
	int iFrame = static_cast<int>(uiFrame), iEmpty = iFrame - m_iLastFrameIndex - 1;
	if (iEmpty > 0)
		m_aFrameIndex.insert(m_aFrameIndex.end(), iEmpty, -1);
	m_aFrameIndex.push_back(m_iFrameIdxCount++);
	m_iLastFrameIndex = iFrame;
}

bool BoneAnimationData::IsSound() const
{
	size_t iKeys = m_aPosition.size();
	if (m_aScale.size() != iKeys || m_aRotation.size() != iKeys || m_aAlpha.size() != iKeys)
		return false;
	// -1 is allowed, as it marks a frame without a key.
	return std::all_of(m_aFrameIndex.begin(), m_aFrameIndex.end(),
					   [&](int iKey) { return iKey >= -1 && iKey < static_cast<int>(iKeys); });
}
