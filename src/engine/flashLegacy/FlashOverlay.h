#pragma once

#include <array>

#include "engine/flashLegacy/FlashSprite.h"

// Eleven layers above the whole picture, 0 at the bottom, for what the player types into and what must cover
// everything: name fields lie on 5, the scrapbook on 9.
class FlashOverlay : public Single<FlashOverlay>
{
public:
	static constexpr int kiLayers = 11, kiDefaultLayer = 5;

	FlashOverlay();

	void addChild(classic::Node* pObject, int iLayer = kiDefaultLayer);
	void removeChild(classic::Node* pObject, int iLayer = kiDefaultLayer);
	bool contains(const classic::Node* pObject, int iLayer = kiDefaultLayer) const;
	// Empties every layer, and nobody hears of it: not even an input that had the focus.
	void Clear();
	void SetLayerVisible(bool bVisible, int iLayer);

private:
	classic::Sprite* Layer(int iLayer) const;
	std::array<Ref<FlashSprite>, kiLayers> m_FlashLayers;
};
