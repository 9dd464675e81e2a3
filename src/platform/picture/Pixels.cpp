/*
 * Keeps pictures as 32-bit ARGB with the colours multiplied by their alpha, the form cairo draws
 * in. Colours are plain outside: fill multiplies what it is given, and getPixel divides again.
 * DecodePicture tells JPEG from PNG by the first bytes, checks a PNG's size and chunks before
 * SDL_image unpacks it, and multiplies the result if it can be transparent. Encoding goes the
 * other way, through getPixel.
 */
#include "platform/picture/Pixels.h"

#include <SDL_image.h>
#include <cairo.h>

#include <algorithm>
#include <cstring>
#include <mutex>
#include <unordered_map>

#include "platform/base/Heap.h"
#include "platform/base/Unwatched.h"
#include "platform/picture/Jpeg.h"

// Rounds to the nearest: 0x80FF0000 becomes 0x80800000, as (255 * 128 + 127) / 255 is 128.
static uint32_t Multiply(uint32_t uiColour)
{
	uint32_t a = uiColour >> 24;
	auto channel = [&](int iShift) { return ((uiColour >> iShift & 255) * a + 127) / 255 << iShift; };
	return a << 24 | channel(16) | channel(8) | channel(0);
}

// Sizes out of range are clamped, not refused. The one pixel more keeps calloc from being asked
// for nothing, where null would not mean that memory ran out.
Pixels::Pixels(int iWidth, int iHeight, bool bTransparent, uint32_t uiColour)
	: m_iWidth(std::clamp(iWidth, 0, kiSizeMax)),
	  m_iHeight(std::clamp(iHeight, 0, kiSizeMax)),
	  m_bTransparent(bTransparent),
	  m_aData(static_cast<uint32_t*>(std::calloc(size_t(m_iWidth) * m_iHeight + 1, 4)), std::free)
{
	if (!m_aData)
		throw std::bad_alloc();
	// The memory is clear already, so only a colour or an opaque picture needs filling. Opaque
	// pixels get full alpha whatever the colour says.
	if (uiColour != 0 || !bTransparent)
		fill(bTransparent ? uiColour : uiColour | 0xFF000000);
}

// Undoes Multiply, with rounding: 0x80800000 gives 0x80FF0000 again. Low alphas have lost some of
// the colour for good. Outside the picture it is 0.
uint32_t Pixels::getPixel(int x, int y) const
{
	if (x < 0 || y < 0 || x >= m_iWidth || y >= m_iHeight)
		return 0;
	uint32_t p = m_aData[size_t(y) * m_iWidth + x], a = p >> 24;
	if (a == 0 || a == 255)
		return a ? p : 0;
	auto channel = [&](int iShift) {
		return std::min(255u, ((p >> iShift & 255) * 255 + a / 2) / a) << iShift;
	};
	return a << 24 | channel(16) | channel(8) | channel(0);
}

void Pixels::fill(uint32_t uiColour)
{
	// Without rows, writing the first one would run past the memory.
	if (m_iHeight == 0)
		return;
	Heap::WillFill(data(), size_t(m_iWidth) * m_iHeight * 4);
	std::fill_n(data(), m_iWidth, Multiply(uiColour));
	for (int y = 1; y < m_iHeight; ++y)
		std::memcpy(data() + size_t(y) * m_iWidth, data(), size_t(m_iWidth) * 4);
}

// The surface draws straight into these pixels and doesn't own them, so they must outlive it.
cairo_surface_t* Pixels::CreateSurface()
{
	// Opaque pixels too: drawing over them leaves them opaque, while the format without alpha would clear
	// that byte.
	return cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(data()), CAIRO_FORMAT_ARGB32,
											   m_iWidth, m_iHeight, m_iWidth * 4);
}

// The caller makes sure that the four bytes are there. The cast keeps a byte above 127 from
// becoming negative and spoiling the higher ones.
static uint32_t BigEndianAt(std::string_view sFile, size_t iAt)
{
	uint32_t uiNumber = 0;
	for (char c : sFile.substr(iAt, 4))
		uiNumber = uiNumber << 8 | uint8_t(c);
	return uiNumber;
}

// The decoder reads on behind the end of a file for as long as a wrong length tells it to.
static bool EndsWhereItsChunksEnd(std::string_view sFile)
{
	// Length, type and checksum take 4 bytes each around a chunk's data: a first chunk with 13
	// bytes of data leads from 8 to 33. The position has 64 bits, so that a huge length can't wrap
	// it round to an earlier place.
	constexpr uint64_t kiSignature = 8, kiAroundData = 12;
	for (uint64_t iAt = kiSignature; iAt + kiAroundData <= sFile.size();) {
		if (sFile.substr(iAt + 4, 4) == "IEND")
			return true;
		iAt += kiAroundData + BigEndianAt(sFile, iAt);
	}
	return false;
}

PictureSize MeasurePicture(std::string_view sStart)
{
	if (sStart.size() < kiMeasuredBytes || !sStart.starts_with("\x89PNG\r\n\x1a\n"))
		return {};
	// The first chunk's data begins at 16, after the signature, a length and a type, and opens
	// with width and height.
	const uint32_t uiWidth = BigEndianAt(sStart, 16), uiHeight = BigEndianAt(sStart, 20);
	auto fits = [](uint32_t uiSide) { return uiSide > 0 && uiSide <= Pixels::kiSizeMax; };
	return fits(uiWidth) && fits(uiHeight) ? PictureSize{int(uiWidth), int(uiHeight)} : PictureSize();
}

// Looks at the size before anything is unpacked: a small file may claim a huge one.
static bool IsSoundPNG(std::string_view sFile)
{
	return MeasurePicture(sFile).iWidth > 0 && EndsWhereItsChunksEnd(sFile);
}

static bool CopyInto(Pixels& pixels, SDL_Surface* pRead)
{
	const int w = pixels.width(), h = pixels.height();
	auto copy = [&](const SDL_Surface& from) {
		return SDL_ConvertPixels(w, h, from.format->format, from.pixels, from.pitch, SDL_PIXELFORMAT_ARGB8888,
								 pixels.data(), w * 4) == 0;
	};
	if (!SDL_ISPIXELFORMAT_INDEXED(pRead->format->format) && !SDL_HasColorKey(pRead))
		return copy(*pRead);
	// Palettes and see-through colours need the longer way, over a second surface.
	SDL_Surface* pPlain = SDL_ConvertSurfaceFormat(pRead, SDL_PIXELFORMAT_ARGB8888, 0);
	const bool bCopied = pPlain && copy(*pPlain);
	// Freeing null is allowed, so a failed conversion needs no way of its own.
	SDL_FreeSurface(pPlain);
	return bCopied;
}

// Most pixels of a sheet are clear or solid, and stay as they are.
static void MultiplyAll(Pixels& pixels)
{
	uint32_t* pEnd = pixels.data() + size_t(pixels.width()) * pixels.height();
	for (uint32_t* p = pixels.data(); p != pEnd; ++p)
		if (*p != 0 && *p < 0xFF000000)
			*p = Multiply(*p);
}

static Ref<Pixels> DecodeAnew(const void* pData, size_t iSize)
{
	const std::string_view sFile(static_cast<const char*>(pData), iSize);
	if (sFile.starts_with("\xFF\xD8"))
		return DecodeJPEG(sFile);
	if (!IsSoundPNG(sFile))
		return nullptr;
	// The 1 has the library close the stream, also when loading fails.
	SDL_Surface* pRead = IMG_Load_RW(SDL_RWFromConstMem(pData, static_cast<int>(iSize)), 1);
	if (!pRead)
		return nullptr;
	// A palette may hold see-through colours, so it counts as transparent. This is read here
	// because the surface is freed before the answer is used.
	bool bTransparent =
		SDL_ISPIXELFORMAT_ALPHA(pRead->format->format) || SDL_ISPIXELFORMAT_INDEXED(pRead->format->format);
	Ref<Pixels> pixels = New<Pixels>(pRead->w, pRead->h, bTransparent);
	const bool bCopied = CopyInto(*pixels, pRead);
	SDL_FreeSurface(pRead);
	if (!bCopied)
		return nullptr;
	// Must follow the copying, which brings plain colours.
	if (bTransparent)
		MultiplyAll(*pixels);
	return pixels;
}

static Ref<Pixels> DecodeOnce(const void* pData, size_t iSize)
{
	static std::mutex s_Mutex;
	static std::unordered_map<std::string, Ref<Pixels>> s_Known; // by the file's bytes
	// Held while decoding too: a second thread with the same file waits, and then finds the
	// picture.
	const std::lock_guard lock(s_Mutex);
	Ref<Pixels>& known = s_Known[std::string(static_cast<const char*>(pData), iSize)];
	// A file that fails leaves a null entry, and is tried again the next time.
	if (!known && !(known = DecodeAnew(pData, iSize)))
		return nullptr;
	// The caller gets a copy, so that drawing into it doesn't change the remembered picture.
	Ref<Pixels> copy = New<Pixels>(known->width(), known->height(), known->transparent());
	std::copy_n(known->data(), size_t(known->width()) * known->height(), copy->data());
	return copy;
}

Ref<Pixels> DecodePicture(const void* pData, size_t iSize)
{
	return Unwatched::s_bRemembersPictures ? DecodeOnce(pData, iSize) : DecodeAnew(pData, iSize);
}

template <class Write> static std::string Encode(const Pixels& pixels, Write write)
{
	SDL_Surface* pSurface =
		SDL_CreateRGBSurfaceWithFormat(0, pixels.width(), pixels.height(), 32, SDL_PIXELFORMAT_ARGB8888);
	for (int y = 0; y < pixels.height(); ++y) {
		auto pRow = reinterpret_cast<uint32_t*>(static_cast<char*>(pSurface->pixels) + y * pSurface->pitch);
		for (int x = 0; x < pixels.width(); ++x)
			pRow[x] = pixels.getPixel(x, y);
	}
	// Room for 5 bytes a pixel and 65536 more: 115536 for 100 by 100. It is cut to the length
	// written, or to nothing if the writer reports a failure.
	std::string sBytes(size_t(pixels.width()) * pixels.height() * 5 + 65536, '\0');
	SDL_RWops* pFile = SDL_RWFromMem(sBytes.data(), static_cast<int>(sBytes.size()));
	bool bWritten = write(pSurface, pFile) == 0;
	sBytes.resize(bWritten ? SDL_RWtell(pFile) : 0);
	SDL_RWclose(pFile);
	SDL_FreeSurface(pSurface);
	return sBytes;
}

std::string EncodePNG(const Pixels& pixels)
{
	// The 0 leaves the stream open, since Encode still asks it for its position.
	return Encode(pixels, [](SDL_Surface* p, SDL_RWops* pFile) { return IMG_SavePNG_RW(p, pFile, 0); });
}

std::string EncodeJPEG(const Pixels& pixels, int iQuality)
{
	return Encode(pixels,
				  [&](SDL_Surface* p, SDL_RWops* pFile) { return IMG_SaveJPG_RW(p, pFile, 0, iQuality); });
}
