/*
 * Stacks the layers on the root and passes each call on to the one that is named. They are added
 * in rising order, so a higher number covers a lower one.
 */
#include "engine/flashLegacy/FlashOverlay.h"

#include "platform/classic/Root.h"

FlashOverlay::FlashOverlay()
{
	for (Ref<FlashSprite>& layer : m_FlashLayers) {
		layer = New<FlashSprite>();
		classic::Root::Instance()->addChild(layer);
	}
}

classic::Sprite* FlashOverlay::Layer(int iLayer) const
{
	// A number out of range goes to the nearest layer: 12 becomes 10, -1 becomes 0.
	return m_FlashLayers[std::clamp(iLayer, 0, kiLayers - 1)];
}

void FlashOverlay::addChild(classic::Node* pObject, int iLayer) { Layer(iLayer)->addChild(pObject); }
void FlashOverlay::removeChild(classic::Node* pObject, int iLayer) { Layer(iLayer)->removeChild(pObject); }

bool FlashOverlay::contains(const classic::Node* pObject, int iLayer) const
{
	return Layer(iLayer)->contains(pObject);
}

void FlashOverlay::SetLayerVisible(bool bVisible, int iLayer) { Layer(iLayer)->setVisible(bVisible); }

void FlashOverlay::Clear()
{
	// Done first, while the input with the focus is still on its layer.
	classic::Root::Instance()->dropFocus();
	for (FlashSprite* pLayer : m_FlashLayers)
		pLayer->removeChildren();
}
