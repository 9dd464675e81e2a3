#pragma once

#include "engine/utility/Vec2F.h"
#include "world/character/CharacterConstants.h"

struct Appearance;

// Which eyes, brows and mouth show. As it comes, it beams.
struct Face
{
	int iEyes = CharacterConstants::kiEyesNormal, iBrows = CharacterConstants::kiBrowsVeryHappy,
		iMouth = CharacterConstants::kiMouthVeryHappy;
};

// What the figure in the room and its portraits have in common. A picture's name is that of an image of the
// sheet "body" and, with ".png", that of a file.
namespace Anatomy {
// Empty for a bone that is never bare.
std::string Skin(int iBone, const Appearance& looks);
// These are kept, so that a blink allocates nothing.
const std::string& Eyes(int iEyes, const Appearance& looks, int iGender);
const std::string& Brows(int iBrows);
const std::string& Mouth(int iMouth);
constexpr double kfToddlerBrowsAlpha = 0.5, kfIllAlpha = 0.4;

Vec2F UsualSize(int iBone, bool bSkirt);
// A garment of another size than its bone's usual one is centred on that: it begins so much further left and
// up.
Vec2F Overhang(int iBone, const Vec2F& vSize, bool bSkirt);
// Trousers begin behind everything, a skirt hangs in front of both thighs.
constexpr int WaistLayer(bool bSkirt) { return bSkirt ? 9 : 0; }
// These are drawn larger on the young.
constexpr int kaHeadBones[] = {CharacterConstants::kiBoneHead, CharacterConstants::kiBoneHair,
							   CharacterConstants::kiBoneHeadWear, CharacterConstants::kiBoneEyewear};

// Old people have the build of adults.
enum Build
{
	kiAdult,
	kiChild,
	kiToddler,
	kiNumBuilds,
};
Build BuildOf(const Appearance& looks);
// How much lower than an adult's the top of the head is.
double Headroom(const Appearance& looks);
} // namespace Anatomy
