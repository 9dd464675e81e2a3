#pragma once

#include "engine/effects/Effect.h"
#include "engine/skeletal/SkeletalSprite.h"

// A figure that plays its animation "ANIMATION" once: a door bursting open, the ghost leaving. It sees to its
// sprite sheet itself.
class FlashAnimationEffect : public Effect
{
public:
	FlashAnimationEffect(const std::string& sSkeleton, const Vec2F& vPosition, const std::string& sSheet = "",
						 const std::string& sSubFolder = "");

	void Update(double fSeconds) override;
	// The figure, to change its bones before it plays; none after the end.
	SkeletalSprite* GetFlashSprite() const { return m_pFigure; }
	void SetEndCallback(std::function<void()> callback) { m_EndCallback = std::move(callback); }
	// Ends it at once, as the owner of a looping effect does.
	void DestroyEffect();
	void spriteSheetLoaded();

	const std::string& GetSheet() const { return m_sSheet; }
	// From now on this effect sees to the end of the sheet.
	void TakeOverSheet() { m_bFreeSheet = true; }

private:
	Ref<SkeletalSprite> m_pFigure;
	std::string m_sSheet;
	std::function<void()> m_EndCallback;
	bool m_bWaiting = false, m_bFreeSheet = false;
};
