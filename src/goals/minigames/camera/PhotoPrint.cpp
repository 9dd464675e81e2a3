/*
 * Makes a print from a captured view: the pixels are copied, forced opaque, into a larger white
 * picture whose margin becomes the border. Grain is laid over the view alone, then the tint runs
 * over the whole print, so it colours the grain and the border as well.
 */
#include "goals/minigames/camera/PhotoPrint.h"

#include "platform/base/Random.h"
#include "platform/picture/Pixels.h"

#include <span>

namespace {
// How many hundredths of red, green and blue go into each of the three.
using PrintMix = std::array<std::array<int, 3>, 3>;

// In the order of the filters, from the second on.
// clang-format off
constexpr PrintMix kaPrintMixes[] = {
	{{{ 34,  33, 33}, { 33,  34, 33}, {33,  33,  34}}},
	{{{ 39,  77, 19}, { 35,  69, 17}, {27,  53,  13}}},
	{{{190, -70,  0}, {-50, 160,  0}, { 0, -70, 160}}},
};
// clang-format on
constexpr int GRAIN_SCALE = 2;
constexpr uint32_t kuiGrainAlpha = 17, kuiOpaque = 0xFF000000;

// Blends each channel with a grey at 17 parts in 255, rounding down. A channel of 200 becomes 186
// under grey 0 and 203 under grey 255.
uint32_t UnderGrain(uint32_t uiPixel, uint32_t uiGrey)
{
	uint32_t uiMixed = kuiOpaque;
	for (int iShift : {0, 8, 16})
		uiMixed |= ((uiPixel >> iShift & 255) * (255 - kuiGrainAlpha) + uiGrey * kuiGrainAlpha) / 255
				   << iShift;
	return uiMixed;
}

void AddGrain(Pixels& print)
{
	const int iWidth = print.width() - 2 * kiPrintBorder, iHeight = print.height() - 2 * kiPrintBorder;
	// The extra entry serves an odd width: 5 pixels reach index 2 and so need three greys.
	std::vector<uint32_t> aGreys(iWidth / GRAIN_SCALE + 1);
	for (int y = 0; y < iHeight; ++y) {
		// New greys are drawn on even rows only, which makes the specks squares of 2 by 2 pixels.
		if (y % GRAIN_SCALE == 0)
			std::ranges::generate(aGreys, [] { return uint32_t(255 * Random::Next()); });
		uint32_t* pRow = print.data() + (y + kiPrintBorder) * print.width() + kiPrintBorder;
		for (int x = 0; x < iWidth; ++x)
			pRow[x] = UnderGrain(pRow[x], aGreys[x / GRAIN_SCALE]);
	}
}

// In place and in whole numbers: a million pixels pass through here within the flash.
void Tint(Pixels& print, const PrintMix mix)
{
	for (uint32_t& uiPixel : std::span(print.data(), size_t(print.width()) * print.height())) {
		const int r = uiPixel >> 16 & 255, g = uiPixel >> 8 & 255, b = uiPixel & 255;
		// Adding 50 rounds to the nearest whole value. The clamp must come before the cast, since
		// negative weights can take the sum below 0, and rows that add up to more than 100 can
		// take it above 255. With the last mix a white pixel becomes 255, 255, 230.
		auto channel = [&](const std::array<int, 3>& row) {
			return uint32_t(std::clamp(row[0] * r + row[1] * g + row[2] * b + 50, 0, 25500)) / 100;
		};
		uiPixel = kuiOpaque | channel(mix[0]) << 16 | channel(mix[1]) << 8 | channel(mix[2]);
	}
}
} // namespace

Ref<Pixels> DevelopPrint(const Pixels& view, PhotoFilter eFilter)
{
	Ref<Pixels> print =
		New<Pixels>(view.width() + 2 * kiPrintBorder, view.height() + 2 * kiPrintBorder, false, 0xFFFFFFFF);
	for (int y = 0; y < view.height(); ++y) {
		const uint32_t* pRow = view.data() + y * view.width();
		std::transform(pRow, pRow + view.width(),
					   print->data() + (y + kiPrintBorder) * print->width() + kiPrintBorder,
					   [](uint32_t uiPixel) { return uiPixel | kuiOpaque; });
	}
	if (eFilter == PhotoFilter::Seventies)
		AddGrain(*print);
	// Colour has no mix, hence the index one below the filter's number.
	if (eFilter != PhotoFilter::Colour)
		Tint(*print, kaPrintMixes[int(eFilter) - 1]);
	return print;
}
