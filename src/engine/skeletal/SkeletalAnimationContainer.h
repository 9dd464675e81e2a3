#pragma once

#include "engine/skeletal/BoneNode.h"
#include "engine/skeletal/SkeletalAnimation.h"

namespace pugi {
class xml_node;
}

// One skeleton with everything that it can do. Every figure built on it reads the same records.
class SkeletalAnimationContainer : public Object
{
public:
	std::vector<Ref<SkeletalAnimation>> m_aAnimations;
	std::string m_ID;
	std::vector<Ref<BoneNode>> m_Bones;
	double m_fScale = 1; // of every length in the XML pair

	void Setup(const std::string& sId, double fScale) { m_ID = sId, m_fScale = fScale; }
	// The pair that the animation editor exports, each by its outermost element.
	void LoadXML(const pugi::xml_node& sheets, const pugi::xml_node& animations);
	void ParseSheet(const pugi::xml_node& sheets);
	void ParseAnimation(const pugi::xml_node& animations);

	SkeletalAnimation* GetAnimation(const std::string& sName) const;
	int GetNumBones() const { return static_cast<int>(m_Bones.size()); }
	BoneNode* GetBone(int iIndex) const { return m_Bones[iIndex]; }
	BoneNode* GetBoneFromString(const std::string& sName) const;
	// Puts the pictures of all bones on the list of those to load next.
	void PreloadImages(const std::string& sFolder);

	// False when playing it could go wrong, as with a broken file.
	bool IsSound() const;

	template <class V> void Fields(V& v)
	{
		v("m_aAnimations", m_aAnimations);
		v("m_ID", m_ID);
		v("m_Bones", m_Bones);
		v("m_fScale", m_fScale);
	}
};
