#pragma once

#include "platform/display/Geometry.h"
#include "platform/picture/Pixels.h"
#include "world/character/parts/Anatomy.h"
#include "world/clothing/Outfit.h"

class BoneNode;
class Character;
class Wardrobe;
struct FullBodyShotOptions;

// A still picture of somebody, standing at ease. It is drawn from the picture files and the skeleton's
// records, so it doesn't matter where the person is or what they are doing, and they notice nothing.
class Portrait
{
public:
	Portrait(const Character& character, const Wardrobe& wardrobe, const Face& face);

	// 170 by 170. A baby's is 184 by 184, with the face as large as suits the size that it is wanted at.
	Ref<Pixels> DrawHead(int iWidth, int iHeight, const display::Rectangle& room = {}) const;
	// 200 by 300.
	Ref<Pixels> DrawFullBody(const FullBodyShotOptions& options) const;

private:
	using Matrix = display::Matrix;

	void DrawHeadBones(Pixels& canvas, const Matrix& figure) const;
	void DrawBone(Pixels& canvas, int iBone, const Matrix& figure) const;
	void DrawFace(Pixels& canvas, const Matrix& head) const;
	void DrawBody(Pixels& canvas, const Vec2F& vCorner) const;
	void DrawBaby(Pixels& canvas, const Matrix& figure) const;
	std::string BabyFace() const;
	std::vector<int> BonesFromTheBack() const;

	const Character& m_Character;
	const Appearance& m_Looks;
	const Wardrobe& m_Wardrobe;
	const Face m_Face;
	const Outfit m_Outfit;
};
