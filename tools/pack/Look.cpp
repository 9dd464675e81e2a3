/*
 * Draws one sheet for the eye from a single .svg or from a file of picture lists. OfDrawing or
 * OfList makes the images through the same MakePicture as the build does, Arrange gives each its
 * place and returns the size of the page, and Look paints checks, images and names in that order.
 * The palette is looked for above the given file, so the file must lie somewhere below it.
 */
#include "pack/Look.h"

#include <memory>

#include <pango/pangocairo.h>

#include "pack/Folder.h"
#include "pack/Pictures.h"
#include "pack/Work.h"

namespace fs = std::filesystem;

namespace {

constexpr int kiMargin = 12;
constexpr int kiLine = 18;
constexpr int kiNameWidth = 110;
constexpr int kiPictureMax = 320;  // larger ones of a list are shown smaller
constexpr int kiDrawingSide = 640; // what a drawing on its own is blown up to
constexpr int kiSheetWidth = 1500;

// The folder above that has the palette is content/.
fs::path ContentOf(const fs::path& file)
{
	// A relative path is made absolute first, so that it has parents to climb. The root itself
	// isn't searched.
	for (fs::path folder = fs::absolute(file).parent_path(); folder != folder.root_path();
		 folder = folder.parent_path())
		if (fs::exists(folder / "palette.xml"))
			return folder;
	throw Fault(file.string() + " doesn't lie below a palette.xml");
}

struct Shown
{
	std::string sName;
	Image image;
	int x = 0, y = 0;
};

// In rows, as wide as a screen.
Area Arrange(std::vector<Shown>& aShown)
{
	Area page;
	// The corner of the next picture, and the height of the tallest one so far in this row.
	int x = kiMargin, y = kiMargin, iRow = 0;
	for (Shown& shown : aShown) {
		const int iWidth = std::max(kiNameWidth, shown.image.Width());
		// The first picture of a row never wraps, so one wider than the sheet gets a row to itself
		// and widens the page. Pictures up to 110 wide take 122 with their margin: the twelfth
		// starts at 1354 and ends, margin included, at 1476; a thirteenth would need 1598 and goes
		// to the next row.
		if (x > kiMargin && x + iWidth + kiMargin > kiSheetWidth) {
			x = kiMargin;
			y += iRow + kiLine + kiMargin;
			iRow = 0;
		}
		shown.x = x;
		shown.y = y;
		x += iWidth + kiMargin;
		iRow = std::max(iRow, shown.image.Height());
		page.iWidth = std::max(page.iWidth, x);
	}
	page.iHeight = y + iRow + kiLine + kiMargin;
	return page;
}

void DrawChecks(cairo_t* pTo, const Area& page)
{
	constexpr int kiCheck = 8;
	cairo_set_source_rgb(pTo, 0.62, 0.62, 0.62);
	cairo_paint(pTo);
	cairo_set_source_rgb(pTo, 0.68, 0.68, 0.68);
	// Every other row starts one check further right: y = 0 gives x = 0, y = 8 gives 8, y = 16
	// gives 0 again. All checks gather in one path, filled once.
	for (int y = 0; y < page.iHeight; y += kiCheck)
		for (int x = y % (2 * kiCheck); x < page.iWidth; x += 2 * kiCheck)
			cairo_rectangle(pTo, x, y, kiCheck, kiCheck);
	cairo_fill(pTo);
}

void DrawName(cairo_t* pTo, const Shown& shown)
{
	PangoLayout* pLayout = pango_cairo_create_layout(pTo);
	PangoFontDescription* pFont = pango_font_description_from_string("Sans 8");
	pango_layout_set_font_description(pLayout, pFont);
	pango_layout_set_text(pLayout, shown.sName.c_str(), -1);
	pango_layout_set_width(pLayout, std::max(kiNameWidth, shown.image.Width()) * PANGO_SCALE);
	// Long names lose their beginning, since the end tells pictures of one folder apart.
	pango_layout_set_ellipsize(pLayout, PANGO_ELLIPSIZE_START);
	cairo_set_source_rgb(pTo, 0.1, 0.1, 0.1);
	cairo_move_to(pTo, shown.x, shown.y + shown.image.Height() + 2);
	pango_cairo_show_layout(pTo, pLayout);
	pango_font_description_free(pFont);
	g_object_unref(pLayout);
}

std::vector<Shown> OfList(const fs::path& file, Drawings& drawings)
{
	// These point into aLists, which must stay alive and unchanged until the pictures are made.
	std::vector<const Picture*> aPictures;
	const auto aLists = ReadPictureLists(file, drawings);
	for (const PictureList& list : aLists)
		for (const Picture& picture : list.aPictures)
			aPictures.push_back(&picture);
	if (aPictures.empty())
		throw Fault(file.string() + " is no list of pictures");
	std::vector<Shown> aShown(aPictures.size());
	ForEach(aPictures.size(), [&](size_t i) {
		Picture picture = *aPictures[i];
		const Drawing drawing = [&] {
			try {
				return drawings.Make(picture.file, picture.aValues, picture.iFit ? 1 : picture.fScale,
									 picture.fBeside);
			} catch (const Fault& fault) {
				throw Fault(picture.sWhere + fault.what());
			}
		}();
		// The size is known only once the drawing is made. One 400 wide at scale 1 is over 320, so
		// iFit takes over from the scale and it is shown at 0.8. This changes the copy, not the
		// list. A picture that has its own iFit keeps it.
		if (!picture.iFit && picture.fScale * std::max(drawing.fWidth, drawing.fHeight) > kiPictureMax)
			picture.iFit = kiPictureMax;
		aShown[i] = {picture.sName, MakePicture(picture, drawing)};
	});
	return aShown;
}

std::vector<Shown> OfDrawing(const fs::path& file, Drawings& drawings, Parameters& aValues)
{
	Picture picture;
	picture.file = file;
	picture.iFit = kiDrawingSide;
	picture.bFlip = aValues["flip"] == "yes";
	// "flip" concerns the picture and isn't a parameter of the drawing, so it is taken out before
	// Make sees the values. The lookup above adds an empty entry where there was none; that goes
	// too.
	aValues.erase("flip");
	return {{file.stem().string(), MakePicture(picture, drawings.Make(file, aValues))}};
}

} // namespace

void Look(const fs::path& file, const fs::path& out, Parameters aValues)
{
	Drawings drawings(ContentOf(file));
	auto aShown = file.extension() == ".svg" ? OfDrawing(file, drawings, aValues) : OfList(file, drawings);
	const Area page = Arrange(aShown);
	Image sheet(page.iWidth, page.iHeight);
	cairo_surface_t* pSurface = sheet.Canvas();
	cairo_t* pTo = cairo_create(pSurface);
	DrawChecks(pTo, page);
	for (Shown& shown : aShown) {
		cairo_surface_t* pImage = shown.image.Canvas();
		cairo_set_source_surface(pTo, pImage, shown.x, shown.y);
		cairo_paint(pTo);
		// This gives up only our own reference; cairo keeps the surface while it is the source.
		// The pixels belong to shown.image, which outlives pTo.
		cairo_surface_destroy(pImage);
		DrawName(pTo, shown);
	}
	cairo_destroy(pTo);
	cairo_surface_destroy(pSurface);
	WriteWhole(out, sheet.Png());
}
