#include "engine/effects/EffectsManager.h"

#include "engine/sprite/SpriteSheetManager.h"

FlashAnimationEffect* EffectsManager::AddFlashEffect(const std::string& sSkeleton, const Vec2F& vPosition,
													 display::Container* pParent, const std::string& sSheet,
													 const std::string& sSubFolder)
{
	Ref<FlashAnimationEffect> effect = New<FlashAnimationEffect>(sSkeleton, vPosition, sSheet, sSubFolder);
	m_aEffects.push_back(effect);
	pParent->addChild(effect);
	return effect;
}

// One that has ended leaves in this pass, and the pass with it: the effects before it wait for the next
// frame.
void EffectsManager::Update(double fSeconds)
{
	for (size_t i = m_aEffects.size(); i-- > 0;) {
		Ref<FlashAnimationEffect> effect = m_aEffects[i];
		effect->Update(fSeconds);
		if (effect->ShouldDestroy()) {
			effect->removeFromParent();
			std::erase(m_aEffects, effect);
			return;
		}
	}
}

void EffectsManager::GiveSheetBack(const std::string& sSheet)
{
	for (FlashAnimationEffect* pEffect : m_aEffects)
		if (!pEffect->ShouldDestroy() && pEffect->GetSheet() == sSheet) {
			pEffect->TakeOverSheet();
			return;
		}
	SpriteSheetManager::Instance()->FreeSpriteSheet(sSheet);
}
