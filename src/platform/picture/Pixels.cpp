#include "platform/picture/Pixels.h"

#include <SDL_image.h>
#include <cairo.h>

#include <algorithm>
#include <cstring>

#include "platform/picture/Jpeg.h"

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

// Looks at the size before anything is unpacked: a small file may claim a huge one. And at the end, because
// the decoder makes do without it.
static bool IsSoundPNG(std::string_view sFile)
{
	auto fits = [&](size_t iAt) {
		uint32_t uiSide = 0;
		for (char c : sFile.substr(iAt, 4))
			uiSide = uiSide << 8 | uint8_t(c);
		return uiSide > 0 && uiSide <= Pixels::kiSizeMax;
	};
	return sFile.size() > 24 && sFile.starts_with("\x89PNG\r\n\x1a\n") && fits(16) && fits(20) &&
		   sFile.rfind("IEND\xAE\x42\x60\x82") != sFile.npos;
}

Ref<Pixels> DecodePicture(const void* pData, size_t iSize)
{
	const std::string_view sFile(static_cast<const char*>(pData), iSize);
	if (sFile.starts_with("\xFF\xD8"))
		return DecodeJPEG(sFile);
	if (!IsSoundPNG(sFile))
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
