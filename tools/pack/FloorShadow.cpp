#include "pack/FloorShadow.h"

#include <algorithm>
#include <cmath>

#include "pack/Image.h"

namespace {

// In units of the drawing. Legs that end a little higher than the others touch the floor too.
constexpr double kfTouch = 12, kfReach = 16, kfAbove = 11;
// Ink at half its strength, where the shadow is darkest.
constexpr double kfOpacity = 0.6;
constexpr int kaColour[] = {0x3A, 0x2E, 0x39};

uint32_t Pixel(double fAlpha)
{
	uint32_t uiPixel = uint32_t(std::lround(255 * fAlpha));
	for (const int iPart : kaColour) // multiplied by the opacity, as all pixels are
		uiPixel = uiPixel << 8 | uint32_t(std::lround(iPart * fAlpha));
	return uiPixel;
}

// What is behind shows through as far as the picture lets it.
uint32_t Behind(uint32_t uiPicture, uint32_t uiShadow)
{
	const uint32_t uiThrough = 255 - (uiPicture >> 24);
	uint32_t uiPixel = 0;
	for (int iShift = 0; iShift < 32; iShift += 8) {
		const uint32_t uiPart =
			(uiPicture >> iShift & 255) + ((uiShadow >> iShift & 255) * uiThrough + 127) / 255;
		uiPixel |= std::min(uiPart, 255u) << iShift;
	}
	return uiPixel;
}

struct Contact
{
	int iLeft, iRight, iFoot;
};

// Of what is solid: a glow or a gleam touches nothing.
Contact FindContact(const Image& image, double fScale)
{
	const auto isSolid = [&](int x, int y) { return image.At(x, y) >> 24 > 128; };
	Contact contact{image.Width(), 0, 0};
	for (int y = image.Height() - 1; y >= 0 && (!contact.iFoot || y > contact.iFoot - kfTouch * fScale); --y)
		for (int x = 0; x < image.Width(); ++x)
			if (isSolid(x, y)) {
				contact.iFoot = std::max(contact.iFoot, y + 1);
				contact.iLeft = std::min(contact.iLeft, x);
				contact.iRight = std::max(contact.iRight, x + 1);
			}
	return contact;
}

} // namespace

void FloorShadow::Draw(Image& image, double fScale)
{
	const Contact contact = FindContact(image, fScale);
	// It fades out within the picture, whose edges would cut it off.
	const double fReach = kfReach * fScale, fBelow = kfBelow * fScale, fAbove = kfAbove * fScale;
	const double fLeft = std::max(contact.iLeft - fReach * 0.75, 0.0) + fReach;
	const double fRight = std::min(contact.iRight + fReach * 0.75, double(image.Width())) - fReach;
	const double fMiddle = contact.iFoot - fBelow / 4;
	const int iTop = std::max(int(fMiddle - fAbove), 0);
	for (int y = iTop; y < image.Height(); ++y)
		for (int x = 0; x < image.Width(); ++x) {
			const double fX = x + 0.5, fY = y + 0.5 - fMiddle;
			const double fAside = std::max({fLeft - fX, fX - fRight, 0.0}) / fReach;
			const double fAway = std::hypot(fAside, fY / (fY < 0 ? fAbove : fBelow * 1.25));
			if (fAway < 1) {
				const double fNear = 1 - fAway;
				image.At(x, y) = Behind(image.At(x, y), Pixel(kfOpacity * fNear * (2 - fNear)));
			}
		}
}
