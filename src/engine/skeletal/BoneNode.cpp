/*
 * Keeps animations and their names in two lists that must grow together, since the index joins
 * them.
 */
#include "engine/skeletal/BoneNode.h"

void BoneNode::AddAnimData(Ref<BoneAnimationData> data, const std::string& sAnimation)
{
	m_aAnimationData.push_back(std::move(data));
	m_aAnimationName.push_back(sAnimation);
}

BoneAnimationData* BoneNode::GetAnimation(const std::string& sAnimation) const
{
	// With a name used twice, the earlier entry wins.
	for (size_t i = 0; i < m_aAnimationName.size(); ++i)
		if (m_aAnimationName[i] == sAnimation)
			return m_aAnimationData[i];
	return nullptr;
}
