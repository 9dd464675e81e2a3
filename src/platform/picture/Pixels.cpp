#include "platform/picture/Pixels.h"

#include <SDL_image.h>
#include <cairo.h>

#include <algorithm>
#include <cstring>

static uint32_t Multiply(uint32_t uiColour)
{
	uint32_t a = uiColour >> 24;
	auto channel = [&](int iShift) { return ((uiColour >> iShift & 255) * a + 127) / 255 << iShift; };
	return a << 24 | channel(16) | channel(8) | channel(0);
}

Pixels::Pixels(int iWidth, int iHeight, bool bTransparent, uint32_t uiColour)
	: m_iWidth(std::clamp(iWidth, 0, kiSizeMax)),
	  m_iHeight(std::clamp(iHeight, 0, kiSizeMax)),
	  m_bTransparent(bTransparent),
	  m_aData(size_t(m_iWidth) * m_iHeight, bTransparent ? Multiply(uiColour) : uiColour | 0xFF000000)
{}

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

void Pixels::fill(uint32_t uiColour) { std::fill(m_aData.begin(), m_aData.end(), Multiply(uiColour)); }

cairo_surface_t* Pixels::CreateSurface()
{
	// Opaque pixels too: drawing over them leaves them opaque, while the format without alpha would clear
	// that byte.
	return cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(data()), CAIRO_FORMAT_ARGB32,
											   m_iWidth, m_iHeight, m_iWidth * 4);
}

// Reads the size from the head of a PNG or JPEG, before anything is unpacked: a small file may claim a huge
// one.
static bool HasSoundSize(const uint8_t* p, size_t n)
{
	auto fits = [](uint32_t w, uint32_t h) {
		return w > 0 && h > 0 && w <= Pixels::kiSizeMax && h <= Pixels::kiSizeMax;
	};
	auto word = [&](size_t i) { return uint32_t(p[i]) << 8 | p[i + 1]; };
	if (n > 24 && std::memcmp(p, "\x89PNG\r\n\x1a\n", 8) == 0)
		return fits(word(16) << 16 | word(18), word(20) << 16 | word(22));
	if (n < 4 || p[0] != 0xFF || p[1] != 0xD8)
		return false;
	for (size_t i = 2; i + 9 < n && p[i] == 0xFF; i += 2 + word(i + 2)) {
		uint8_t marker = p[i + 1];
		if (marker >= 0xC0 && marker <= 0xCF && marker != 0xC4 && marker != 0xC8 && marker != 0xCC)
			return fits(word(i + 7), word(i + 5));
	}
	return false;
}

// The decoders make do with the beginning of a file that was cut short.
static bool HasItsEnd(std::string_view sFile)
{
	return sFile.rfind(sFile[1] == 'P' ? "IEND\xAE\x42\x60\x82" : "\xFF\xD9") != sFile.npos;
}

Ref<Pixels> DecodePicture(const void* pData, size_t iSize)
{
	if (!HasSoundSize(static_cast<const uint8_t*>(pData), iSize) ||
		!HasItsEnd({static_cast<const char*>(pData), iSize}))
		return nullptr;
	SDL_Surface* pRead = IMG_Load_RW(SDL_RWFromConstMem(pData, static_cast<int>(iSize)), 1);
	if (!pRead)
		return nullptr;
	bool bTransparent =
		SDL_ISPIXELFORMAT_ALPHA(pRead->format->format) || SDL_ISPIXELFORMAT_INDEXED(pRead->format->format);
	SDL_Surface* pSurface = SDL_ConvertSurfaceFormat(pRead, SDL_PIXELFORMAT_ARGB8888, 0);
	SDL_FreeSurface(pRead);
	if (!pSurface)
		return nullptr;
	Ref<Pixels> pixels = New<Pixels>(pSurface->w, pSurface->h, bTransparent);
	for (int y = 0; y < pSurface->h; ++y) {
		auto pRow = reinterpret_cast<const uint32_t*>(static_cast<const char*>(pSurface->pixels) +
													  y * pSurface->pitch);
		uint32_t* pTarget = pixels->data() + size_t(y) * pSurface->w;
		if (bTransparent)
			std::transform(pRow, pRow + pSurface->w, pTarget, Multiply);
		else
			std::copy(pRow, pRow + pSurface->w, pTarget);
	}
	SDL_FreeSurface(pSurface);
	return pixels;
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
	return Encode(pixels, [](SDL_Surface* p, SDL_RWops* pFile) { return IMG_SavePNG_RW(p, pFile, 0); });
}

std::string EncodeJPEG(const Pixels& pixels, int iQuality)
{
	return Encode(pixels,
				  [&](SDL_Surface* p, SDL_RWops* pFile) { return IMG_SaveJPG_RW(p, pFile, 0, iQuality); });
}
