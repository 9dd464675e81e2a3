#pragma once

#include "engine/effects/FlashAnimationEffect.h"

// All effects that play now.
class EffectsManager : public Single<EffectsManager>
{
public:
	FlashAnimationEffect* AddFlashEffect(const std::string& sSkeleton, const Vec2F& vPosition,
										 display::Container* pParent, const std::string& sSheet = "",
										 const std::string& sSubFolder = "");
	void Update(double fSeconds);
	// An effect that had its sheet uploaded has ended: the sheet goes, unless another effect still draws from
	// it. Then it is that one's to give back.
	void GiveSheetBack(const std::string& sSheet);

private:
	std::vector<Ref<FlashAnimationEffect>> m_aEffects;
};
