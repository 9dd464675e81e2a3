/*
 * Draws still pictures of a character into pixel buffers, without touching the figure in the room.
 * Each bone's place comes from the first pose of an animation, combined with a matrix for the
 * whole figure, and skin, face and clothes are stamped there one over another. Since a stamp
 * covers what lies beneath, the order of the calls is the order of depth. If the caller names a
 * room that must hold the drawing, a finished picture is measured and stamped once more, moved and
 * if need be shrunk.
 */
#include "world/character/parts/Portrait.h"

#include <numeric>

#include "engine/asset/BitmapManager.h"
#include "engine/skeletal/SkeletalAnimationManager.h"
#include "world/character/Character.h"
#include "world/character/parts/BabyFigure.h"
#include "world/character/parts/Stamping.h"
#include "world/character/parts/Wardrobe.h"

namespace {
using display::Matrix;
using namespace stamping;

// A head leaves room for the largest hat and the longest hair.
constexpr int kiHeadShotWidth = 170, kiHeadShotHeight = 184, kiBabyShotSize = 184;
constexpr int kiFullShotWidth = 200, kiFullShotHeight = 300;

// A child is drawn as tall as an adult: whoever shows several people makes it smaller.
const struct Framing
{
	// vHead moves the enlarged head within the body's space, and vShift moves the whole figure on
	// the canvas.
	double fBody, fHead;
	Vec2F vHead, vShift;
} kaFramings[Anatomy::kiNumBuilds] = {
	{1, 1, {0, 0}, {0, 0}},
	{1, 1.2, {-10, -22}, {10, -4}},
	{Character::kfToddlerScale, 1.5, {-30, -60}, {20, 100}},
};

// Scales about the origin first and then moves: at scale 0.5 and place 10, a point at 40 lands on
// 30.
Matrix Placed(double fScale, const Vec2F& vAt) { return {fScale, 0, 0, fScale, vAt.x, vAt.y}; }

// Skin and faces are everybody's, and worth keeping.
Ref<Pixels> CommonPicture(const std::string& sName)
{
	Ref<Pixels> picture = PictureNow(sName + ".png");
	// Kept under its file name, and only if it was found.
	if (picture)
		BitmapManager::Instance()->EmbedBitmap(sName + ".png", picture);
	return picture;
}

const BoneNode* FindBone(const std::string& sSkeleton, const std::string& sBone)
{
	const SkeletalAnimationContainer* pAll =
		SkeletalAnimationManager::Instance()->GetAnimationContainer(sSkeleton);
	return pAll ? pAll->GetBoneFromString(sBone) : nullptr;
}

display::Rectangle DrawnPart(const Pixels& picture)
{
	// Left and top start at the far edges and right and bottom at 0, so that the first drawn dot
	// sets all four. Right and bottom lie one past the last dot: a single dot at x 3 gives 3 and
	// 4, a width of 1.
	int iLeft = picture.width(), iTop = picture.height(), iRight = 0, iBottom = 0;
	const uint32_t* pDot = picture.data();
	for (int y = 0; y < picture.height(); ++y)
		for (int x = 0; x < picture.width(); ++x)
			if (*pDot++ >> 24) {
				iLeft = std::min(iLeft, x), iRight = std::max(iRight, x + 1);
				// Rows are visited downwards, so the latest one with a dot is the lowest and needs
				// no max.
				iTop = std::min(iTop, y), iBottom = y + 1;
			}
	return {double(iLeft), double(iTop), double(iRight - iLeft), double(iBottom - iTop)};
}

// What is drawn stays where it is as far as it can, and becomes smaller only where it must.
Matrix MovedInto(const display::Rectangle& room, const Pixels& picture)
{
	const display::Rectangle drawn = DrawnPart(picture);
	// The 1.0 keeps small drawings from being enlarged.
	const double fScale = std::min({1.0, room.width / drawn.width, room.height / drawn.height});
	const double fWidth = drawn.width * fScale, fHeight = drawn.height * fScale;
	// Shrinking keeps the middle across and the lower edge down, then the result is pushed into
	// the room. Something 200 wide at x 20, in a room from 0 to 100, is halved; its middle would
	// put it at 70, but the right edge allows no more than 0.
	const double x = std::max(room.x, std::min(drawn.x + (drawn.width - fWidth) / 2, room.right() - fWidth)),
				 y = std::max(room.y, std::min(drawn.bottom() - fHeight, room.bottom() - fHeight));
	// Scaling about the origin moves the drawing's corner as well, so its scaled offset is taken
	// off again: in that example 0 - 20 * 0.5 = -10, and the dot at 20 lands on 0.
	return Placed(fScale, {x - drawn.x * fScale, y - drawn.y * fScale});
}
} // namespace

Portrait::Portrait(const Character& character, const Wardrobe& wardrobe, const Face& face)
	: m_Character(character),
	  m_Looks(character.GetAppearance()),
	  m_Wardrobe(wardrobe),
	  m_Face(face),
	  m_Outfit(wardrobe.GetOutfit())
{}

Ref<Pixels> Portrait::DrawHead(int iWidth, int iHeight, const display::Rectangle& room) const
{
	// A baby's picture is the face alone, and the room is not considered.
	if (m_Looks.bBaby) {
		auto canvas = New<Pixels>(kiBabyShotSize, kiBabyShotSize);
		Stamp(*canvas, CommonPicture(BabyFace()),
			  {double(iWidth) / kiBabyShotSize, 0, 0, double(iHeight) / kiBabyShotSize, 5, 20});
		return canvas;
	}
	auto canvas = New<Pixels>(kiHeadShotWidth, kiHeadShotHeight);
	if (room.isEmpty()) {
		DrawHeadBones(*canvas, {});
		return canvas;
	}
	constexpr int kiBrim = 30; // the widest hats reach out of the picture
	// A canvas of 230 instead of 170 catches what reaches out at the sides, so that it is measured
	// and moved inwards too.
	auto whole = New<Pixels>(kiHeadShotWidth + 2 * kiBrim, kiHeadShotHeight);
	DrawHeadBones(*whole, Matrix::translation(kiBrim, 0));
	// The room is given in units of iWidth by iHeight, while the canvas has a fixed size. With a
	// width of 85 the factor is 2, and a room at x 10 begins at 20 + 30 = 50 on the wide canvas.
	const double fAcross = double(kiHeadShotWidth) / iWidth, fDown = double(kiHeadShotHeight) / iHeight;
	const Matrix moved = MovedInto(
		{room.x * fAcross + kiBrim, room.y * fDown, room.width * fAcross, room.height * fDown}, *whole);
	// Takes the brim off again after the fitting, so that column 30 of the wide canvas becomes
	// column 0.
	Stamp(*canvas, whole, moved.then(Matrix::translation(-kiBrim, 0)));
	return canvas;
}

void Portrait::DrawHeadBones(Pixels& canvas, const Matrix& figure) const
{
	// From the back to the front: hair falls over the eyewear, and headwear covers both.
	for (int iBone : {Character::kiBoneHead, Character::kiBoneEyewear, Character::kiBoneHair,
					  Character::kiBoneFacialHair, Character::kiBoneHeadWear})
		DrawBone(canvas, iBone, figure);
}

Ref<Pixels> Portrait::DrawFullBody(const FullBodyShotOptions& options) const
{
	auto canvas = New<Pixels>(kiFullShotWidth, kiFullShotHeight);
	if (options.bWithBackground)
		Stamp(*canvas, PictureNow("newavatarEditor/facebookBackground.png"), {});
	// Applies to bodies only; a baby has a fixed place of its own.
	const Vec2F vCorner = options.bOffset ? Vec2F(40, options.bWithBackground ? 10 : 30) : Vec2F();
	if (m_Looks.bBaby)
		DrawBaby(*canvas, Placed(Character::kfBabyScale, {2, 60}));
	else
		DrawBody(*canvas, vCorner);
	if (options.room.isEmpty())
		return canvas;
	// Needs a second canvas, since the first is the source of the stamp.
	auto fitted = New<Pixels>(kiFullShotWidth, kiFullShotHeight);
	Stamp(*fitted, canvas, MovedInto(options.room, *canvas));
	return fitted;
}

void Portrait::DrawBody(Pixels& canvas, const Vec2F& vCorner) const
{
	const Framing& framing = kaFramings[Anatomy::BuildOf(m_Looks)];
	// The head is enlarged within the body's space and then follows the body, so both scales
	// multiply, as they do for the figure in the room.
	const Matrix body = Placed(framing.fBody, vCorner.Add(framing.vShift)),
				 head = Placed(framing.fHead, framing.vHead).then(body);
	for (int iBone : BonesFromTheBack())
		DrawBone(canvas, iBone, std::ranges::count(Anatomy::kaHeadBones, iBone) ? head : body);
}

std::vector<int> Portrait::BonesFromTheBack() const
{
	std::vector<int> aBones(Character::kiNumBones);
	std::iota(aBones.begin(), aBones.end(), 0);
	// Bones of equal draw order keep the order of their numbers, and a bone that is not found
	// counts as 0.
	std::ranges::stable_sort(aBones, {}, [&](int iBone) -> double {
		// Trousers get -0.5 and come before layer 0; a skirt gets 8.5 and falls between layers 8
		// and 9.
		if (iBone == Character::kiBoneWaist)
			return Anatomy::WaistLayer(m_Outfit.HasSkirt()) - 0.5; // behind the bone whose place that is
		const BoneNode* pBone = FindBone("Male", Character::kaBoneNames[iBone]);
		return pBone ? pBone->m_iDrawOrder : 0;
	});
	return aBones;
}

void Portrait::DrawBone(Pixels& canvas, int iBone, const Matrix& figure) const
{
	const Matrix bone =
		FirstPose(FindBone("Male", Character::kaBoneNames[iBone]), "STAND_NO_ANIM").then(figure);
	// Skin comes first, then the face on the head, then what is worn, so that clothes cover both.
	if (const std::string sSkin = Anatomy::Skin(iBone, m_Looks); !sSkin.empty())
		Stamp(canvas, CommonPicture(sSkin), bone);
	if (iBone == Character::kiBoneHead)
		DrawFace(canvas, bone);

	const std::string& sWorn = m_Outfit.aPaths[iBone];
	// The wardrobe's own picture is preferred; the path is loaded only when it has none.
	Ref<Pixels> worn = m_Wardrobe.FindPicture(iBone, sWorn);
	if (!worn && !sWorn.empty())
		worn = PictureNow(sWorn);
	if (!worn)
		return;
	const Vec2F vOverhang =
		Anatomy::Overhang(iBone, Vec2F(worn->width(), worn->height()), m_Outfit.HasSkirt());
	// The overhang is taken off before the bone's matrix applies, so it is scaled and turned with
	// the bone. A garment 60 wide where 40 is usual begins 10 further left.
	Stamp(canvas, worn, Matrix::translation(-vOverhang.x, -vOverhang.y).then(bone));
}

void Portrait::DrawFace(Pixels& canvas, const Matrix& head) const
{
	// The ill tint lies under eyes, brows and mouth, which keep their own colours.
	if (m_Character.GetIsIll())
		Stamp(canvas, CommonPicture("face/ILL_HEAD"), head, Anatomy::kfIllAlpha);
	Stamp(canvas, CommonPicture(Anatomy::Eyes(m_Face.iEyes, m_Looks, m_Character.GetGender())), head);
	Stamp(canvas, CommonPicture(Anatomy::Brows(m_Face.iBrows)), head,
		  m_Looks.bToddler ? Anatomy::kfToddlerBrowsAlpha : 1);
	Stamp(canvas, CommonPicture(Anatomy::Mouth(m_Face.iMouth)), head);
}

// Portraits show a baby happy whatever its mood, for example "baby/WHITE/WHITE_HAPPY", to which
// CommonPicture adds ".png".
std::string Portrait::BabyFace() const { return BabyFigure::PathFor(m_Looks.iSkinColour) + "_HAPPY"; }

void Portrait::DrawBaby(Pixels& canvas, const Matrix& figure) const
{
	// Takes the places from the HAPPY animation, to go with the happy face.
	auto pose = [&](int iBone) {
		return FirstPose(FindBone("Baby", Character::kaBabyBoneNames[iBone]), "HAPPY").then(figure);
	};
	Stamp(canvas, CommonPicture("baby/SHADOW"), pose(Character::kiBoneBabyPramShadow));
	// Loaded without being embedded, unlike shadow and face, and stamped between them so that the
	// face lies on top.
	Stamp(canvas, PictureNow(BabyFigure::PramPath(m_Looks)), pose(Character::kiBoneBabyPram));
	Stamp(canvas, CommonPicture(BabyFace()), pose(Character::kiBoneBabyFace));
}
