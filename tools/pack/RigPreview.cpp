/*
 * Draws frames of one animation side by side into a PNG. PreviewRig first runs through the whole
 * animation with Measure to learn how much room it takes, then lays out equal cells and lets
 * DrawFrame fill them. Both go through ForEachPicture, so what is measured lies exactly where it
 * is drawn.
 */
#include "pack/RigPreview.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include <cairo.h>

#include "pack/Folder.h"
#include "pack/RigPictures.h"

namespace {

constexpr int kiFramesMax = 16, kiFramesInRow = 8;
constexpr double kfMargin = 12, kfWidthMax = 1800, kfScaleMax = 2;

struct Bounds
{
	// Starts inside out, so that the first point sets all four sides. If none is added, Width and
	// Height still give 1.
	double fLeft = 1e9, fTop = 1e9, fRight = -1e9, fBottom = -1e9;

	void Add(double x, double y)
	{
		fLeft = std::min(fLeft, x);
		fTop = std::min(fTop, y);
		fRight = std::max(fRight, x);
		fBottom = std::max(fBottom, y);
	}
	double Width() const { return std::max(1.0, fRight - fLeft); }
	double Height() const { return std::max(1.0, fBottom - fTop); }
};

// Goes through the pictures of a frame from the back to the front, the context set up so that each has its
// corner at the origin.
template <class Visit>
void ForEachPicture(cairo_t* pTo, const Rig& rig, const RigAnimation& animation, double fFrame,
					RigPictures& pictures, Visit visit)
{
	const auto aPoses = rig.Pose(animation, fFrame);
	for (size_t i = 0; i < aPoses.size(); ++i)
		for (const auto& sPicture : rig.Bones()[i].aShown) {
			Image* pPicture = pictures.Find(sPicture);
			// Unknown and wholly transparent pictures are passed over, so they take no room in the
			// measurement either.
			if (!pPicture || aPoses[i].fAlpha <= 0)
				continue;
			const RigBone& bone = rig.Bones()[i];
			cairo_save(pTo);
			// For a point of the picture these steps work from the last to the first: it is moved
			// relative to the registration point, stretched, turned and then put in its place, as
			// Rig::Pose reckons.
			cairo_translate(pTo, aPoses[i].place.x, aPoses[i].place.y);
			cairo_rotate(pTo, aPoses[i].fTurn * std::numbers::pi / 180);
			cairo_scale(pTo, aPoses[i].scale.x, aPoses[i].scale.y);
			// A picture of another size sits in the middle of the usual one's place, as in the game.
			cairo_translate(pTo, -bone.registration.x - (pPicture->Width() - bone.size.x) / 2,
							-bone.registration.y - (pPicture->Height() - bone.size.y) / 2);
			visit(*pPicture, aPoses[i].fAlpha);
			cairo_restore(pTo);
		}
}

Bounds Measure(const Rig& rig, const RigAnimation& animation, RigPictures& pictures)
{
	Bounds bounds;
	// Nothing is drawn on this. The context is only there to do the transformations.
	Image nothing(1, 1);
	cairo_surface_t* pSurface = nothing.Canvas();
	cairo_t* pTo = cairo_create(pSurface);
	for (int iFrame = 0; iFrame < animation.iFrames; ++iFrame)
		ForEachPicture(pTo, rig, animation, iFrame, pictures, [&](const Image& picture, double) {
			for (int i = 0; i < 4; ++i) {
				// Goes through the four corners, since a turned picture can reach furthest with
				// any of them. The results are in units of the figure, as the context starts out
				// unscaled.
				double x = i % 2 ? picture.Width() : 0, y = i / 2 ? picture.Height() : 0;
				cairo_user_to_device(pTo, &x, &y);
				bounds.Add(x, y);
			}
		});
	cairo_destroy(pTo);
	cairo_surface_destroy(pSurface);
	return bounds;
}

void DrawFrame(cairo_t* pTo, const Rig& rig, const RigAnimation& animation, double fFrame,
			   RigPictures& pictures)
{
	ForEachPicture(pTo, rig, animation, fFrame, pictures, [&](Image& picture, double fAlpha) {
		cairo_surface_t* pPicture = picture.Canvas();
		cairo_set_source_surface(pTo, pPicture, 0, 0);
		cairo_paint_with_alpha(pTo, fAlpha);
		cairo_surface_destroy(pPicture);
	});
}

} // namespace

void PreviewRig(const std::filesystem::path& file, const std::string& sAnimation,
				const std::filesystem::path& out)
{
	const Rig rig{Source(file)};
	const RigAnimation* pAnimation = rig.Find(sAnimation);
	if (!pAnimation) {
		std::string sKnown;
		for (const auto& animation : rig.Animations())
			sKnown += " " + animation.sName;
		throw Fault(file.string() + " has no animation \"" + sAnimation + "\", but these:" + sKnown);
	}
	// The figure lies in a folder directly below content/, so two steps up lead there. The path is
	// made absolute first because a bare file name has no parents to go up to.
	RigPictures pictures(std::filesystem::absolute(file).parent_path().parent_path());
	const Bounds bounds = Measure(rig, *pAnimation, pictures);

	const int iShown = std::min(pAnimation->iFrames, kiFramesMax), iColumns = std::min(iShown, kiFramesInRow);
	// Rounds up: 10 frames in 8 columns take 2 rows. A figure's animation has at least one frame,
	// so iColumns isn't 0.
	const int iRows = (iShown + iColumns - 1) / iColumns;
	const double fCellX = bounds.Width() + kfMargin, fCellY = bounds.Height() + kfMargin;
	// At most double size, and less if the strip would get too wide: 8 cells of 300 are 2400 wide
	// and shrink by 0.75.
	const double fScale = std::min(kfScaleMax, kfWidthMax / (fCellX * iColumns));
	Image strip(int(std::ceil(fCellX * iColumns * fScale)), int(std::ceil(fCellY * iRows * fScale)));
	cairo_surface_t* pSurface = strip.Canvas();
	cairo_t* pTo = cairo_create(pSurface);
	cairo_set_source_rgb(pTo, 0.93, 0.95, 0.97);
	cairo_paint(pTo);
	cairo_scale(pTo, fScale, fScale);
	for (int i = 0; i < iShown; ++i) {
		cairo_save(pTo);
		// Moves the top left of the measured room to the cell's corner, half a margin in.
		cairo_translate(pTo, (i % iColumns) * fCellX + kfMargin / 2 - bounds.fLeft,
						(i / iColumns) * fCellY + kfMargin / 2 - bounds.fTop);
		// Spreads the shown frames evenly over the animation: of 24 frames, 16 are shown, 1.5
		// apart, from 0 to 22.5.
		DrawFrame(pTo, rig, *pAnimation, double(i) * pAnimation->iFrames / iShown, pictures);
		cairo_restore(pTo);
	}
	cairo_destroy(pTo);
	cairo_surface_destroy(pSurface);
	WriteWhole(out, strip.Png());
}
