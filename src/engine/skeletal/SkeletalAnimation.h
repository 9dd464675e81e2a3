#pragma once

#include <optional>

#include "engine/skeletal/BoneAnimationData.h"

// One thing that a figure can do: walk, sit, open. All figures of a skeleton share it, so a change to its
// speed or its loop shows in every one of them.
class SkeletalAnimation : public Object
{
public:
	std::string m_sName;
	int m_iFrames = 0;
	int m_iStartFrame = 0;
	std::vector<Ref<BoneAnimationData>> m_aBoneData;
	double m_fSpeed = 1;
	bool m_bLoop = true;
	std::optional<Vec2F> m_vOffset;
	std::string m_sJoinAnim; // takes over at the end

	void AddBoneData(Ref<BoneAnimationData> data) { m_aBoneData.push_back(std::move(data)); }
	BoneAnimationData* GetBoneData(const std::string& sPart) const;
	void SetSpeed(double fFactor) { m_fSpeed = fFactor; }
	void JoinAnimation(const std::string& sName) { m_sJoinAnim = sName; }
	void SetAnimationOffset(double x, double y);

	template <class V> void Fields(V& v)
	{
		v("m_sName", m_sName);
		v("m_iFrames", m_iFrames);
		v("m_iStartFrame", m_iStartFrame);
		v("m_aBoneData", m_aBoneData);
		v("m_fSpeed", m_fSpeed);
		v("m_bLoop", m_bLoop);
		v("m_vOffset", m_vOffset);
		v("m_sJoinAnim", m_sJoinAnim);
	}
};
