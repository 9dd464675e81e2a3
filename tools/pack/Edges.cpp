#include "pack/Edges.h"

#include "pack/Image.h"
#include "pack/PictureList.h"

namespace {

// An outline that grazes the edge is none to mend.
constexpr int kiGrazes = 4;
// What fills a side goes on behind it: a wall, a tile, a door at its threshold.
constexpr double kfFills = 0.8;

struct Side
{
	const char* pName;
	int iX, iY;		  // of its first pixel within the page
	bool bAcross;	  // top and foot
	int iOutX, iOutY; // the step beyond the page
};

int Solid(const Image& image, const Side& side, int iLength, int iBeyond)
{
	int iSolid = 0;
	for (int i = 0; i < iLength; ++i) {
		const int x = side.iX + iBeyond * side.iOutX + (side.bAcross ? i : 0);
		const int y = side.iY + iBeyond * side.iOutY + (side.bAcross ? 0 : i);
		iSolid += image.At(x, y) >> 24 > 100; // a glow may fade out there
	}
	return iSolid;
}

} // namespace

void CheckEdges(const Picture& picture, const Drawing& drawing)
{
	// A scene fills its whole picture, and a thumb or what lies beside a room is checked with its picture.
	if (drawing.bCut || picture.sName.ends_with(".jpg") || picture.iFit || picture.fBeside > 0)
		return;
	const Image image = Image::WithMargin(drawing, 1);
	const int iWidth = image.Width() - 2, iHeight = image.Height() - 2;
	const Side aSides[] = {{"top", 1, 1, true, 0, -1},
						   {"left", 1, 1, false, -1, 0},
						   {"right", iWidth, 1, false, 1, 0},
						   {"foot", 1, iHeight, true, 0, 1}};
	std::string sCut;
	for (const Side& side : aSides) {
		if (picture.bStands && side.iOutY > 0)
			continue; // under the floor
		const int iLength = side.bAcross ? iWidth : iHeight;
		if (Solid(image, side, iLength, 1) > kiGrazes && Solid(image, side, iLength, 0) < kfFills * iLength)
			sCut += (sCut.empty() ? " " : ", ") + std::string(side.pName);
	}
	if (!sCut.empty())
		throw Fault(picture.sWhere + picture.file.string() +
					" reaches beyond its page and is cut off:" + sCut);
}
