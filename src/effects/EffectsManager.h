#pragma once

#include "effects/FlashAnimationEffect.h"

// All effects that play now.
class EffectsManager : public Single<EffectsManager>
{
public:
	FlashAnimationEffect* AddFlashEffect(const std::string& sSkeleton, const Vec2F& vPosition,
										 display::Container* pParent, const std::string& sSheet = "",
										 const std::string& sSubFolder = "");
	void Update(double fSeconds);
	// True while a live effect draws from the sheet.
	bool IsSheetInUse(const std::string& sSheet) const;

private:
	std::vector<Ref<Effect>> m_aEffects;
};
