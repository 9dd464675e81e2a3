/*
 * Works out each new pixel from the old one's plain, unmultiplied colours, then multiplies the
 * result by its new alpha, as Pixels stores it.
 */
#include "platform/picture/Recolour.h"

#include <algorithm>

Ref<Pixels> Recolour(const Pixels& pixels, const ColourMatrix& matrix)
{
	Ref<Pixels> copy = New<Pixels>(pixels.width(), pixels.height());
	uint32_t* pTo = copy->data();
	for (int y = 0; y < pixels.height(); ++y)
		for (int x = 0; x < pixels.width(); ++x) {
			uint32_t p = pixels.getPixel(x, y);
			auto mix = [&](const std::array<double, 5>& row) {
				double f = row[0] * (p >> 16 & 255) + row[1] * (p >> 8 & 255) + row[2] * (p & 255) +
						   row[3] * (p >> 24) + row[4];
				return static_cast<uint32_t>(std::clamp(f, 0.0, 255.0) + 0.5);
			};
			uint32_t uiAlpha = mix(matrix[3]);
			// Adding 127 rounds to the nearest: 1 at alpha 128 gives 255 / 255, which is 1 and not
			// 0.
			auto colour = [&](int iRow) { return (mix(matrix[iRow]) * uiAlpha + 127) / 255; };
			*pTo++ = uiAlpha << 24 | colour(0) << 16 | colour(1) << 8 | colour(2);
		}
	return copy;
}
