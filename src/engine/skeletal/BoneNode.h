#pragma once

#include "engine/skeletal/BoneAnimationData.h"

// One bone of a skeleton: a picture, the point that it turns about, its place in the stack, and how it moves
// in each animation.
class BoneNode : public Object
{
public:
	std::string m_sName;  // also that of its picture
	int m_iDrawOrder = 0; // 0 at the bottom
	Vec2F m_vSize, m_vAnchorPoint;
	std::vector<Ref<BoneAnimationData>> m_aAnimationData;
	std::vector<std::string> m_aAnimationName; // the animation of each of them
	Ref<BoneAnimationData> m_pCurrentAnimation;

	void AddAnimData(Ref<BoneAnimationData> data, const std::string& sAnimation);
	BoneAnimationData* GetAnimation(const std::string& sAnimation) const;
	void SetAnimation(const std::string& sAnimation) { m_pCurrentAnimation = GetAnimation(sAnimation); }
	BoneAnimationData* GetAnimationData() const { return m_pCurrentAnimation; }

	template <class V> void Fields(V& v)
	{
		v("m_sName", m_sName);
		v("m_iDrawOrder", m_iDrawOrder);
		v("m_vSize", m_vSize);
		v("m_vAnchorPoint", m_vAnchorPoint);
		v("m_aAnimationData", m_aAnimationData);
		v("m_aAnimationName", m_aAnimationName);
		v("m_pCurrentAnimation", m_pCurrentAnimation);
	}
};
