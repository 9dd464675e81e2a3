/*
 * Gives fixed numbers to the bones, faces, colours, props and baby states of a body. Character
 * inherits the struct, so the constants can be used as its own. The bone numbers are also indices
 * into the two name tables, so a number and its row there have to move together.
 */
#pragma once

#include <array>
#include <string>

// The numbers by which a body's bones, faces and states are known. Callers say Character::kiBoneHead.
struct CharacterConstants
{
	// Also the order of the slots of a clothing atlas.
	static constexpr int kiNumBones = 19;
	// The values count up by themselves, so a bone put in the middle shifts those after it.
	// kiBoneHeadWear comes out as 18, which makes kiNumBones 19.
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

	// A numbering apart from Bone, for kaBabyBoneNames: 3 is water here and the left foot there.
	static constexpr int kiBoneBabyPram = 0, kiBoneBabyFace = 1, kiBoneBabyPramShadow = 2,
						 kiBoneBabyWater1 = 3, kiBoneBabyWater2 = 4;
	static const std::array<std::string, 5> kaBabyBoneNames;
	static constexpr int kiBabyStateNone = 0, kiBabyStateSleeping = 1, kiBabyStateCrying = 2,
						 kiBabyStateHappy = 3;
	// These don't simply grow with age: a baby's 0.65 is above a toddler's 0.6.
	static constexpr double kfChildScale = 0.8, kfToddlerScale = 0.6, kfBabyScale = 0.65;

	static constexpr int kiSkinColourWhite = 0, kiSkinColourAfrican = 1, kiSkinColourAsian = 2,
						 kiSkinColourLatin = 3, kiNumSkinColours = 4;
	static constexpr int kiHairColourBrown = 0, kiHairColourRed = 1, kiHairColourBlonde = 2,
						 kiHairColourWhite = 3, kiHairColourBlack = 4, kiNumHairColours = 5;
	static constexpr int kiFacialHairColourBrown = 0, kiFacialHairColourRed = 1, kiFacialHairColourBlonde = 2,
						 kiFacialHairColourWhite = 3, kiFacialHairColourBlack = 4, kiNumFacialHairColours = 5;

	static constexpr int kiEyesNormal = 0, kiEyesBlink = 1, kiEyesSad = 2, kiEyesSquz = 3, kiMaxEyes = 4;
	static constexpr int kiBrowsVeryHappy = 0, kiBrowsHappy = 1, kiBrowsUninterested = 2, kiBrowsAngry = 3,
						 kiBrowsDepressed = 4;
	static constexpr int kiMouthVeryHappy = 0, kiMouthHappy = 1, kiMouthUninterested = 2, kiMouthAngry = 3,
						 kiMouthDepressed = 4, kiMouthTalk1 = 5, kiMouthTalk2 = 6;

	static constexpr int kiPropNone = 0, kiPropNewspaper = 1;
	static constexpr int kiLabelTimer = 4; // seconds in which a name fades
};
