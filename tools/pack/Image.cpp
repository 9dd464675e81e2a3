/*
 * Draws SVG into a block of 32-bit pixels, with alpha in the top byte and the colours multiplied
 * by it, and encodes that block as PNG or JPEG. Cairo and SDL work directly on the pixel memory
 * through short-lived surfaces, so nothing is copied back after drawing. Failures of the libraries
 * come out as a Fault.
 */
#include "pack/Image.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <memory>

#include <SDL.h>
#include <SDL_image.h>
#include <cairo.h>
#include <librsvg/rsvg.h>

#include "pack/Drawings.h"

namespace {

constexpr int kiJpegQuality = 90;
constexpr int kiSideMax = 8192;

// Makes a deleter type of a C function that frees, so the smart pointers carry no function
// pointer.
template <auto Free> struct FreeWith
{
	template <class T> void operator()(T* p) const { Free(p); }
};
using Surface = std::unique_ptr<cairo_surface_t, FreeWith<cairo_surface_destroy>>;
using Context = std::unique_ptr<cairo_t, FreeWith<cairo_destroy>>;
using Handle = std::unique_ptr<RsvgHandle, FreeWith<g_object_unref>>;

// Never less than 1, so that even a tiny drawing has a pixel to hold.
int Pixels(double fUnits, double fScale)
{
	const double fPixels = std::round(fUnits * fScale);
	if (fPixels > kiSideMax)
		throw Fault("a picture of " + std::to_string(std::lround(fPixels)) + " pixels is too large");
	return std::max(1, static_cast<int>(fPixels));
}

void Check(gboolean bDone, GError* pError)
{
	if (bDone)
		return;
	// The text is copied first, because clearing the error frees its message.
	const std::string sText = pError ? pError->message : "cannot be drawn";
	g_clear_error(&pError);
	throw Fault(sText);
}

} // namespace

Image::Image(const Drawing& drawing, double fScale, bool bFlip, double fFreeAtFoot)
	: Image(Pixels(drawing.fWidth, fScale), Pixels(drawing.fHeight, fScale))
{
	// The free foot is in pixels: with 14 of 200 the factor is 0.93, and the drawing is pressed
	// into the upper 186.
	Draw(drawing, {0, 0, m_iWidth, m_iHeight}, 1 - fFreeAtFoot / m_iHeight);
	// Mirrored once it is drawn: librsvg draws no see-through shapes through a mirrored context.
	if (bFlip)
		for (int y = 0; y < m_iHeight; ++y)
			std::reverse(&At(0, y), &At(0, y) + m_iWidth);
}

Image Image::WithMargin(const Drawing& drawing, int iMargin)
{
	const int iWidth = Pixels(drawing.fWidth, 1), iHeight = Pixels(drawing.fHeight, 1);
	Image image(iWidth + 2 * iMargin, iHeight + 2 * iMargin);
	image.Draw(drawing, {iMargin, iMargin, iWidth, iHeight});
	return image;
}

void Image::Draw(const Drawing& drawing, const Area& area, double fHigh)
{
	GError* pError = nullptr;
	const auto* pBytes = reinterpret_cast<const guint8*>(drawing.sSvg.data());
	const Handle handle(rsvg_handle_new_from_data(pBytes, drawing.sSvg.size(), &pError));
	Check(handle != nullptr, pError);
	const Surface surface(Canvas());
	const Context context(cairo_create(surface.get()));
	cairo_scale(context.get(), 1, fHigh);
	const RsvgRectangle page{double(area.x), double(area.y), double(area.iWidth), double(area.iHeight)};
	const gboolean bDone = rsvg_handle_render_document(handle.get(), context.get(), &page, &pError);
	Check(bDone, pError);
	// Cairo may hold drawing back until the flush, and the pixels are read directly afterwards.
	cairo_surface_flush(surface.get());
}

// Right and bottom lie one past the last ink: columns 3 to 7 give a left of 3 and a width of 5. A
// blank image yields one pixel, not an empty area.
Area Image::Inked() const
{
	int iLeft = m_iWidth, iTop = m_iHeight, iRight = 0, iBottom = 0;
	for (int y = 0; y < m_iHeight; ++y)
		for (int x = 0; x < m_iWidth; ++x)
			if (At(x, y) >> 24) {
				iLeft = std::min(iLeft, x);
				iRight = std::max(iRight, x + 1);
				iTop = std::min(iTop, y);
				iBottom = y + 1;
			}
	if (iRight == 0)
		return {0, 0, 1, 1};
	return {iLeft, iTop, iRight - iLeft, iBottom - iTop};
}

// Replaces pixels without blending. The area must lie within the source and fit here at x and y,
// as only the start of each target row goes through At.
void Image::Put(const Image& from, const Area& area, int x, int y)
{
	for (int iRow = 0; iRow < area.iHeight; ++iRow)
		std::copy_n(&from.m_aPixels[size_t(area.y + iRow) * from.m_iWidth + area.x], area.iWidth,
					&At(x, y + iRow));
}

std::string Image::Png() const
{
	std::string sBytes;
	const Surface surface(const_cast<Image*>(this)->Canvas());
	const auto append = [](void* pBytes, const unsigned char* pData, unsigned iLength) {
		static_cast<std::string*>(pBytes)->append(reinterpret_cast<const char*>(pData), iLength);
		return CAIRO_STATUS_SUCCESS;
	};
	if (cairo_surface_write_to_png_stream(surface.get(), append, &sBytes) != CAIRO_STATUS_SUCCESS)
		throw Fault("cannot be written as PNG");
	return sBytes;
}

std::string Image::Jpeg() const
{
	Image paper(m_iWidth, m_iHeight);
	// Lays the picture on white. Alpha 128 with a red of 64 gets 127 added to every byte, which
	// makes 255 and 191. No byte overflows into the next, since a multiplied colour never exceeds
	// its alpha.
	for (size_t i = 0; i < m_aPixels.size(); ++i)
		paper.m_aPixels[i] = m_aPixels[i] + (255 - (m_aPixels[i] >> 24)) * 0x01010101u;
	const std::unique_ptr<SDL_Surface, FreeWith<SDL_FreeSurface>> surface(SDL_CreateRGBSurfaceWithFormatFrom(
		paper.m_aPixels.data(), m_iWidth, m_iHeight, 32, m_iWidth * 4, SDL_PIXELFORMAT_RGB888));
	// Room for the file is set aside beforehand, four bytes a pixel and some more, then cut to
	// what was written.
	std::string sBytes(m_aPixels.size() * 4 + 65536, '\0');
	SDL_RWops* pOut = SDL_RWFromMem(sBytes.data(), static_cast<int>(sBytes.size()));
	const bool bDone = IMG_SaveJPG_RW(surface.get(), pOut, 0, kiJpegQuality) == 0;
	sBytes.resize(bDone ? SDL_RWtell(pOut) : 0);
	SDL_RWclose(pOut);
	if (!bDone)
		throw Fault(std::string("cannot be written as JPEG: ") + IMG_GetError());
	return sBytes;
}

// The surface borrows the pixels and doesn't own them, so it must be destroyed before the image
// is. The caller does that.
cairo_surface_t* Image::Canvas()
{
	return cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(m_aPixels.data()),
											   CAIRO_FORMAT_ARGB32, m_iWidth, m_iHeight, m_iWidth * 4);
}
