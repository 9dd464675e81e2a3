#include "world/house/room/look/RoomPainter.h"

#include "platform/base/Jobs.h"
#include "platform/base/Unwatched.h"
#include "platform/classic/Shape.h"
#include "world/house/room/RoomConstants.h"

using classic::Matrix;

static constexpr double kfSide = RoomConstants::kiRoomWallInnerStepX, kfHeight = RoomConstants::kiRoomHeight,
						kfWallFoot = RoomConstants::kiRearWallFootY,
						kfBeside = 256; // the longest screens are 2.4 times as long as high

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

// The picture is as wide as the widest room. A narrower one has its right wall stand further left.
static void PaintBareRoom(classic::Graphics& canvas, const Ref<Pixels>& picture, double fWidth)
{
	constexpr double kfUnderSkirting = 6;
	const double fCorner = fWidth - kfSide;
	Tile(canvas, picture, {}, {0, 0, fWidth, kfHeight});
	canvas.beginBitmapFill(picture, Matrix::translation(fWidth - picture->width(), 0));
	canvas.drawTriangles(
		{fCorner, 0, fWidth, 0, fCorner, kfWallFoot + kfUnderSkirting, fWidth, kfHeight + kfUnderSkirting},
		{0, 1, 2, 1, 2, 3});
	canvas.endFill();
}

// The paper goes round the corner and comes on towards the player, growing with its nearness. Its own colour
// over it keeps large patterns calm. The right wall mirrors the left.
static void PaperSideWall(classic::Graphics& canvas, const Ref<Pixels>& wallpaper, double fWidth, bool bRight)
{
	constexpr double kfEyeX = 237, kfEyeY = 212, kfDepth = 430; // where all lines meet, and how far away
	const double fNearness = (kfEyeX + kfBeside) / (kfEyeX - kfSide), fLength = kfDepth * (1 - 1 / fNearness);
	const auto end = [&](double y) { return kfEyeY + (y - kfEyeY) * fNearness; };
	const double fCorner = bRight ? fWidth - kfSide : kfSide, fEnd = bRight ? fWidth + kfBeside : -kfBeside;
	const double u = kfSide / wallpaper->width(), v = kfWallFoot / wallpaper->height(),
				 uEnd = u - fLength / wallpaper->width();
	const std::vector<double> aWall{fCorner, 0, fCorner, kfWallFoot, fEnd, end(0), fEnd, end(kfWallFoot)};
	const std::vector<int> aTriangles{0, 1, 2, 1, 2, 3};
	canvas.beginBitmapFill(wallpaper, {}, {.bSmooth = true});
	canvas.drawTriangles(aWall, aTriangles,
						 {u, 0, 1 / fNearness, u, v, 1 / fNearness, uEnd, 0, 1, uEnd, v, 1});
	canvas.beginFill(wallpaper->getPixel(0, 0) & 0xFFFFFF, 0.4);
	canvas.drawTriangles(aWall, aTriangles);
	canvas.endFill();
}

static void RefreshWallpaper(classic::Graphics& canvas, const RoomMaterials& materials, double fWidth)
{
	PaperSideWall(canvas, materials.wallpaper, fWidth, false);
	PaperSideWall(canvas, materials.wallpaper, fWidth, true);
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

// The shade and the skirting of a side wall, as far as the longest screen shows it.
static void StampSideWall(classic::Graphics& canvas, const Ref<Pixels>& picture, double fWidth, bool bRight)
{
	constexpr double kfRoundTheCorner = 6;
	const double fLeft = kfSide + kfRoundTheCorner - picture->width(),
				 fTop = kfHeight - picture->height() + 2;
	Stamp(canvas, picture,
		  bRight ? Matrix{-1, 0, 0, 1, fWidth - fLeft, fTop} : Matrix::translation(fLeft, fTop));
}

static void drawSkirting(classic::Graphics& canvas, const RoomMaterials& materials, double fWidth)
{
	if (materials.cornerSkirting) {
		StampSideWall(canvas, materials.cornerSkirting, fWidth, false);
		StampSideWall(canvas, materials.cornerSkirting, fWidth, true);
	}
	if (const Ref<Pixels>& board = materials.rearSkirting)
		Strip(canvas, board, fWidth, kfHeight - RoomConstants::kiRoomInnerStepBottomY - board->height());
}

static void DrawMouseHole(classic::Graphics& canvas, const Ref<Pixels>& picture)
{
	Stamp(canvas, picture, Matrix::translation(97, kfHeight - 255));
}

static void Paint(classic::Graphics& canvas, const std::vector<double>& aOutline,
				  const RoomMaterials& materials, double fWidth)
{
	if (materials.bareRoom)
		PaintBareRoom(canvas, materials.bareRoom, fWidth);
	if (materials.wallpaper)
		RefreshWallpaper(canvas, materials, fWidth);
	if (materials.flooring)
		DrawFlooring(canvas, aOutline, materials.flooring, fWidth);
	if (materials.wallpaper)
		drawSkirting(canvas, materials, fWidth);
	if (materials.mouseHole)
		DrawMouseHole(canvas, materials.mouseHole);
}

static void PaintBeside(classic::Graphics& canvas, const RoomMaterials& materials, double fWidth)
{
	if (materials.besideBareRoom)
		Stamp(canvas, materials.besideBareRoom, Matrix::translation(-materials.besideBareRoom->width(), 0));
	if (materials.wallpaper)
		PaperSideWall(canvas, materials.wallpaper, fWidth, false);
	if (materials.wallpaper && materials.cornerSkirting)
		StampSideWall(canvas, materials.cornerSkirting, fWidth, false);
}

void PaintRoom(const std::vector<double>& aOutline, const RoomMaterials& materials,
			   std::function<void(const PaintedRoom&)> onPainted)
{
	double fWidth = aOutline.at(2);
	if (fWidth <= 2 * kfSide)
		return onPainted({});
	const double fBeside = std::clamp(std::ceil(materials.fSeenBeside), 0.0, kfBeside);
	Ref<classic::Shape> room = New<classic::Shape>(), beside;
	Paint(room->graphics, aOutline, materials, fWidth);
	if (fBeside > 0) {
		beside = New<classic::Shape>();
		PaintBeside(beside->graphics, materials, fWidth);
	}
	// The answer holds the shapes and their materials, so that only the game's thread counts their holders.
	auto pPainted = std::make_shared<PaintedRoom>();
	Jobs::Run(
		[pRoom = room.get(), pBeside = beside.get(), pPainted, fWidth, fBeside] {
			pPainted->room = New<Pixels>(int(fWidth), int(kfHeight), false);
			if (pBeside)
				pPainted->beside = New<Pixels>(int(fBeside), int(kfHeight), false);
			if (Unwatched::s_bLeavesRoomsUnpainted)
				return;
			pRoom->drawInto(*pPainted->room);
			if (pBeside)
				pBeside->drawInto(*pPainted->beside, Matrix::translation(fBeside, 0));
		},
		[room, beside, pPainted, onPainted = std::move(onPainted)] { onPainted(*pPainted); });
}
