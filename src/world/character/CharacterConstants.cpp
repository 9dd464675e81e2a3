/*
 * Spells out the bones as strings, in the order of the constants in CharacterConstants: "Hair" is
 * at index 9, the value of kiBoneHair.
 */
#include "world/character/CharacterConstants.h"

const std::array<std::string, CharacterConstants::kiNumBones> CharacterConstants::kaBoneNames = {
	"Body",			"Head",			 "LeftHand", "LeftFoot",   "LeftLeg", "LeftThigh", "RightFoot",
	"RightLeg",		"RightThigh",	 "Hair",	 "EyeWear",	   "LeftArm", "RightHand", "RightArm",
	"LeftShoulder", "RightShoulder", "Waist",	 "FacialHair", "HeadWear"};

const std::array<std::string, 5> CharacterConstants::kaBabyBoneNames = {"BABY_PRAM", "WHITE_HAPPY", "SHADOW",
																		"WATER_1", "WATER_2"};
