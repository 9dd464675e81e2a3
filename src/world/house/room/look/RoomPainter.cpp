#include "world/house/room/look/RoomPainter.h"

#include "platform/base/Jobs.h"
#include "platform/base/Unwatched.h"
#include "platform/classic/Shape.h"
#include "world/house/room/RoomConstants.h"

using classic::Matrix;

static constexpr double kfSide = RoomConstants::kiRoomWallInnerStepX, kfHeight = RoomConstants::kiRoomHeight,
						kfWallFoot = RoomConstants::kiRearWallFootY;

// The picture, placed by the matrix and repeated, over a rectangle.
static void Tile(classic::Graphics& canvas, const Ref<Pixels>& picture, const Matrix& place,
				 const display::Rectangle& area, bool bSmooth = false)
{
	canvas.beginBitmapFill(picture, place, {.bSmooth = bSmooth});
	canvas.drawRect(area.x, area.y, area.width, area.height);
	canvas.endFill();
}

static void Stamp(classic::Graphics& canvas, const Ref<Pixels>& picture, const Matrix& place)
{
	Tile(canvas, picture, place, place.bounds({0, 0, double(picture->width()), double(picture->height())}));
}

// Along the whole rear wall.
static void Strip(classic::Graphics& canvas, const Ref<Pixels>& picture, double fWidth, double fTop)
{
	Tile(canvas, picture, Matrix::translation(kfSide, fTop),
		 {kfSide, fTop, fWidth - 2 * kfSide, double(picture->height())});
}

// In a wider room only the part between the side walls is stretched.
static void PaintBareRoom(classic::Graphics& canvas, const Ref<Pixels>& picture, double fWidth)
{
	double fRear = fWidth - 2 * kfSide, fStretch = fRear / std::max(1.0, picture->width() - 2 * kfSide);
	Tile(canvas, picture, {}, {0, 0, kfSide, kfHeight});
	Tile(canvas, picture, {fStretch, 0, 0, 1, kfSide * (1 - fStretch), 0}, {kfSide, 0, fRear, kfHeight},
		 true);
	Tile(canvas, picture, Matrix::translation(fWidth - picture->width(), 0),
		 {fWidth - kfSide, 0, kfSide, kfHeight});
}

static void RefreshWallpaper(classic::Graphics& canvas, const std::vector<double>& aOutline,
							 const RoomMaterials& materials, double fWidth)
{
	canvas.beginFill(materials.wallpaper->getPixel(0, 0) & 0xFFFFFF);
	canvas.drawTriangles(aOutline, {0, 3, 4, 3, 4, 7, 1, 5, 6, 1, 2, 6});
	canvas.endFill();
	Tile(canvas, materials.wallpaper, {}, {kfSide, 0, fWidth - 2 * kfSide, kfWallFoot});
	if (materials.shading)
		Strip(canvas, materials.shading, fWidth, 0);
}

// The flooring has its own size along the front edge, and narrows towards the rear wall.
static void DrawFlooring(classic::Graphics& canvas, const std::vector<double>& aOutline,
						 const Ref<Pixels>& flooring, double fWidth)
{
	double u = fWidth / flooring->width(), v = (kfHeight - kfWallFoot) / flooring->height();
	double fFar = (fWidth - 2 * kfSide) / fWidth;
	canvas.beginBitmapFill(flooring, {}, {.bSmooth = true});
	canvas.drawTriangles(aOutline, {3, 6, 2, 3, 7, 6},
						 {0, 0, 1, 0, 0, 1, u, v, 1, 0, v, 1, 0, 0, 1, 0, 0, 1, u, 0, fFar, 0, 0, fFar});
	canvas.endFill();
}

static void drawSkirting(classic::Graphics& canvas, const RoomMaterials& materials, double fWidth)
{
	if (const Ref<Pixels>& corner = materials.cornerSkirting) {
		double fTop = kfHeight - corner->height() + 2;
		Stamp(canvas, corner, Matrix::translation(-5, fTop));
		Stamp(canvas, corner, {-1, 0, 0, 1, fWidth + 5, fTop});
	}
	if (const Ref<Pixels>& board = materials.rearSkirting)
		Strip(canvas, board, fWidth, kfHeight - RoomConstants::kiRoomInnerStepBottomY - board->height());
}

static void DrawMouseHole(classic::Graphics& canvas, const Ref<Pixels>& picture)
{
	Stamp(canvas, picture, Matrix::translation(97, kfHeight - 255));
}

void PaintRoom(const std::vector<double>& aOutline, const RoomMaterials& materials,
			   std::function<void(const Ref<Pixels>&)> onPainted)
{
	double fWidth = aOutline.at(2);
	if (fWidth <= 2 * kfSide)
		return onPainted(nullptr);
	Ref<classic::Shape> shape = New<classic::Shape>();
	classic::Graphics& canvas = shape->graphics;
	if (materials.bareRoom)
		PaintBareRoom(canvas, materials.bareRoom, fWidth);
	if (materials.wallpaper)
		RefreshWallpaper(canvas, aOutline, materials, fWidth);
	if (materials.flooring)
		DrawFlooring(canvas, aOutline, materials.flooring, fWidth);
	if (materials.wallpaper)
		drawSkirting(canvas, materials, fWidth);
	if (materials.mouseHole)
		DrawMouseHole(canvas, materials.mouseHole);
	// The answer holds the shape and its materials, so that only the game's thread counts their holders.
	auto pPicture = std::make_shared<Ref<Pixels>>();
	Jobs::Run(
		[pShape = shape.get(), pPicture, fWidth] {
			*pPicture = New<Pixels>(int(fWidth), int(kfHeight), false);
			if (!Unwatched::s_bLeavesRoomsUnpainted)
				pShape->drawInto(**pPicture);
		},
		[shape, pPicture, onPainted = std::move(onPainted)] { onPainted(*pPicture); });
}
