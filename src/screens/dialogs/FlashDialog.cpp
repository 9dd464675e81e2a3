/*
 * Puts the dialog's layer on the overlay and takes it off again on disposal.
 */
#include "screens/dialogs/FlashDialog.h"

#include "engine/flashLegacy/FlashOverlay.h"

FlashDialog::FlashDialog() { addFrameListener(Bind(this, &FlashDialog::PlaceLayer)); }

void FlashDialog::AddLayer()
{
	// Placed first, so that it doesn't appear at an old position.
	PlaceLayer();
	FlashOverlay::Instance()->addChild(flashLayer);
}

void FlashDialog::dispose()
{
	RemoveLayer();
	Sprite::dispose();
}
