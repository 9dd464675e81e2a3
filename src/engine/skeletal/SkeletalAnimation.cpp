/*
 * Looks up a bone's track by name, null when there is none, and hands one offset to every track.
 */
#include "engine/skeletal/SkeletalAnimation.h"

BoneAnimationData* SkeletalAnimation::GetBoneData(const std::string& sPart) const
{
	for (BoneAnimationData* pData : m_aBoneData)
		if (pData->m_sName == sPart)
			return pData;
	return nullptr;
}

void SkeletalAnimation::SetAnimationOffset(double x, double y)
{
	for (BoneAnimationData* pData : m_aBoneData)
		pData->SetAnimationOffset(x, y);
}
