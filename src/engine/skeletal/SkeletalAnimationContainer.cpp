/*
 * Builds a skeleton from a pair of XML trees and answers lookups by name. LoadXML fills the bones
 * first, then the animations, whose tracks are hung on the bones as well. Lookups walk the lists,
 * take the first match and give null for an unknown name.
 */
#include "engine/skeletal/SkeletalAnimationContainer.h"

#include <pugixml.hpp>

#include "engine/asset/AssetManager.h"

void SkeletalAnimationContainer::LoadXML(const pugi::xml_node& sheets, const pugi::xml_node& animations)
{
	// Bones come first: ParseAnimation looks up each track's bone by name and would find none
	// otherwise.
	ParseSheet(sheets);
	ParseAnimation(animations);
}

void SkeletalAnimationContainer::ParseSheet(const pugi::xml_node& sheets)
{
	for (pugi::xml_node sheet : sheets.children("TextureSheet"))
		for (pugi::xml_node texture : sheet.children("Texture")) {
			// A missing attribute reads as 0; at scale 0.5 a width of 200 becomes 100.
			auto length = [&](const char* sName) { return texture.attribute(sName).as_double() * m_fScale; };
			BoneNode* pBone = m_Bones.emplace_back(New<BoneNode>());
			pBone->m_sName = texture.attribute("name").value();
			pBone->m_iDrawOrder = texture.attribute("zIndex").as_int();
			pBone->m_vAnchorPoint.Set(length("registrationPointX"), length("registrationPointY"));
			pBone->m_vSize.Set(length("width"), length("height"));
		}
}

void SkeletalAnimationContainer::ParseAnimation(const pugi::xml_node& animations)
{
	for (pugi::xml_node element : animations.children("Animation")) {
		Ref<SkeletalAnimation> animation = New<SkeletalAnimation>();
		animation->m_sName = element.attribute("name").value();
		animation->m_iFrames = element.attribute("frameCount").as_int();
		for (pugi::xml_node part : element.children("Part")) {
			Ref<BoneAnimationData> track = New<BoneAnimationData>();
			track->m_sName = part.attribute("name").value();
			for (pugi::xml_node key : part.children("Frame")) {
				auto number = [&](const char* sName, double fMissing) {
					return key.attribute(sName).as_double(fMissing);
				};
				// Only the position is a length and takes the scale. A key without scaleX, scaleY
				// or alpha gets 1 for it, so it shows at full size and opaque.
				track->AddFrame(Vec2F(number("x", 0), number("y", 0)).Scale(m_fScale),
								{number("scaleX", 1), number("scaleY", 1)}, number("rotation", 0),
								number("alpha", 1), key.attribute("index").as_uint());
			}
			animation->AddBoneData(track);
			// Bone and animation share the one track, so an offset set through the animation
			// reaches the bone too. A part without a bone stays in the animation alone.
			if (BoneNode* pBone = GetBoneFromString(track->m_sName))
				pBone->AddAnimData(track, animation->m_sName);
		}
		m_aAnimations.push_back(animation);
	}
}

SkeletalAnimation* SkeletalAnimationContainer::GetAnimation(const std::string& sName) const
{
	for (SkeletalAnimation* pAnimation : m_aAnimations)
		if (pAnimation->m_sName == sName)
			return pAnimation;
	return nullptr;
}

BoneNode* SkeletalAnimationContainer::GetBoneFromString(const std::string& sName) const
{
	for (BoneNode* pBone : m_Bones)
		if (pBone->m_sName == sName)
			return pBone;
	return nullptr;
}

void SkeletalAnimationContainer::PreloadImages(const std::string& sFolder)
{
	if (!sFolder.empty())
		for (BoneNode* pBone : m_Bones)
			AssetManager::Instance()->AddAssetToLoaderList(sFolder + pBone->m_sName + ".png", 400);
}

bool SkeletalAnimationContainer::IsSound() const
{
	auto sound = [](const auto& aTracks) {
		return std::all_of(aTracks.begin(), aTracks.end(),
						   [](auto& track) { return track && track->IsSound(); });
	};
	return std::all_of(m_Bones.begin(), m_Bones.end(),
					   [&](auto& bone) {
						   // Each track needs its name, so the two lists must be equally long.
						   return bone && bone->m_aAnimationData.size() == bone->m_aAnimationName.size() &&
								  sound(bone->m_aAnimationData);
					   }) &&
		   std::all_of(m_aAnimations.begin(), m_aAnimations.end(), [&](auto& animation) {
			   // A start frame past the end passes here, because SkeletalSprite clamps it; a speed
			   // that is not finite would spoil its timer.
			   return animation && animation->m_iStartFrame >= 0 && std::isfinite(animation->m_fSpeed) &&
					  sound(animation->m_aBoneData);
		   });
}
