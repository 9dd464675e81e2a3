/*
 * Stacks a ground, a clipped window with the head, and a rim that covers the window's edge, then
 * places the head by its kind.
 */
#include "screens/dialogs/Medallion.h"

#include "engine/sprite/Grid9Sprite.h"

Medallion::Medallion(const Ref<Sprite>& head, Of eKind)
{
	constexpr double kfLine = 4, kfInside = kfSize - 2 * kfLine;
	addChild(New<Grid9Sprite>("hud", "portrait_ground", kfSize, kfSize));
	auto window = New<Sprite>();
	window->setPosition(kfLine, kfLine);
	window->setClipRect(display::Rectangle{0, 0, kfInside, kfInside});
	window->addChild(head);
	addChild(window);
	addChild(New<Grid9Sprite>("hud", "portrait_rim", kfSize, kfSize));

	// Only ever made smaller: the inside is 124, so a bust 248 high gets 0.5.
	if (eKind == Of::Bust)
		head->setScale(std::min({1.0, kfInside / head->width(), kfInside / head->height()}));
	// Measured after the scaling. A mugshot wider than the window gives a negative fAside and
	// loses some on both sides.
	const double fAside = (kfInside - head->width()) / 2, fFree = kfInside - head->height();
	constexpr double kfOffCentreX = 16, kfOffCentreY = -8; // of a mugshot's face
	if (eKind == Of::Bust)
		head->setPosition(fAside, fFree);
	else
		head->setPosition(fAside + kfOffCentreX, fFree / 2 + kfOffCentreY);
	setTouchable(false);
}
