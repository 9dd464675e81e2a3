/*
 * Ties a sprite in the picture to flashLayer, which hangs on the overlay outside it: a frame
 * listener copies the position, and the size is the layer's own. The layer must be taken off
 * separately, so RemoveLayer, dispose and the destructor each see to it.
 */
#pragma once

#include "engine/flashLegacy/FlashSprite.h"
#include "engine/sprite/Sprite.h"
#include "screens/dialogs/HasOverlay.h"

// A dialog that a descendant draws on the classic layer above the picture.
class FlashDialog : public Sprite, public HasOverlay
{
public:
	FlashDialog();

	void AddLayer() override;
	void RemoveLayer() override { flashLayer->removeFromParent(); }
	double width() const override { return flashLayer->width(); }
	double height() const override { return flashLayer->height(); }
	void dispose() override;

protected:
	~FlashDialog() override { flashLayer->removeFromParent(); }

	const Ref<FlashSprite> flashLayer = New<FlashSprite>();

private:
	void PlaceLayer() { flashLayer->setX(x()), flashLayer->setY(y()); }
};
