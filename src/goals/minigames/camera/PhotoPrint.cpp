#include "goals/minigames/camera/PhotoPrint.h"

#include "platform/base/Random.h"
#include "platform/picture/Pixels.h"
#include "platform/picture/Recolour.h"

namespace {
// In the order of the filters, from the second on.
// clang-format off
constexpr ColourMatrix kaPrintMatrices[] = {
	{{{0.34, 0.33, 0.33, 0, 0}, {0.33, 0.34, 0.33, 0, 0}, {0.33, 0.33, 0.34, 0, 0}, {0, 0, 0, 1, 0}}},
	{{{0.39, 0.77, 0.19, 0, 0}, {0.35, 0.69, 0.17, 0, 0}, {0.27, 0.53, 0.13, 0, 0}, {0, 0, 0, 1, 0}}},
	{{{1.9,  -0.7, 0,    0, 0}, {-0.5, 1.6,  0,    0, 0}, {0,    -0.7, 1.6,  0, 0}, {0, 0, 0, 1, 0}}},
};
// clang-format on
constexpr int GRAIN_SCALE = 2;
constexpr uint32_t kuiGrainAlpha = 17, kuiOpaque = 0xFF000000;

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
	std::vector<uint32_t> aGreys(iWidth / GRAIN_SCALE + 1);
	for (int y = 0; y < iHeight; ++y) {
		if (y % GRAIN_SCALE == 0)
			std::ranges::generate(aGreys, [] { return uint32_t(255 * Random::Next()); });
		uint32_t* pRow = print.data() + (y + kiPrintBorder) * print.width() + kiPrintBorder;
		for (int x = 0; x < iWidth; ++x)
			pRow[x] = UnderGrain(pRow[x], aGreys[x / GRAIN_SCALE]);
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
	return eFilter == PhotoFilter::Colour ? print : Recolour(*print, kaPrintMatrices[int(eFilter) - 1]);
}
