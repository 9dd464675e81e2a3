#pragma once

#include "skeletal/SkeletalSprite.h"

class CharacterDynamicAtlas;

// A person's body on screen.
class Character : public Sprite
{
public:
	static constexpr int kiNumBones = 19;
	enum Bone
	{
		kiBoneBody,
		kiBoneHead,
		kiBoneLeftHand,
		kiBoneLeftFoot,
		kiBoneLeftLeg,
		kiBoneLeftThigh,
		kiBoneRightFoot,
		kiBoneRightLeg,
		kiBoneRightThigh,
		kiBoneHair,
		kiBoneEyewear,
		kiBoneLeftArm,
		kiBoneRightHand,
		kiBoneRightArm,
		kiBoneLeftShoulder,
		kiBoneRightShoulder,
		kiBoneWaist,
		kiBoneFacialHair,
		kiBoneHeadWear,
	};
	static const std::array<std::string, kiNumBones> kaBoneNames;

	Character(uint32_t uiPerson, int iGender, bool bStatic = false);

	SkeletalSprite* GetSkeleton() const { return m_pSkeleton; }
	bool GetIsActive() const { return m_bActive; }
	// A static character keeps its clothes loaded at all times.
	bool GetIsStaticCharacer() const { return m_bStatic; }
	// An active character is seen: its clothes are loaded and it fades in. An inactive one gives them back.
	void SetIsActive(bool bActive);

private:
	void LoadClothes();
	void ClothesLoaded();

	Ref<SkeletalSprite> m_pSkeleton;
	Weak<CharacterDynamicAtlas> m_characterAtlas;
	std::string m_characterImageID; // in front of the names of this person's own copies of pictures
	int m_iLoading = 0;
	bool m_bActive = false, m_bStatic;
};
