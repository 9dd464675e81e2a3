/*
 * Builds a figure, waits for its sheet if that has to be uploaded, plays the animation through and
 * ends itself. After the end it is only marked: EffectsManager takes it out in its own Update.
 */
#include "engine/effects/FlashAnimationEffect.h"

#include "engine/effects/EffectsManager.h"
#include "engine/sprite/SpriteSheetManager.h"

static Ref<SkeletalSprite> MakeFigure(const std::string& sSkeleton, const std::string& sSheet,
									  const std::string& sSubFolder)
{
	if (sSheet.empty())
		return New<SkeletalSprite>(sSkeleton, SkeletalSpriteOptions{.sFolder = "effects/" + sSkeleton + "/"});
	if (sSubFolder.empty())
		return New<SkeletalSprite>(sSkeleton, SkeletalSpriteOptions{.sFolder = "", .sSheet = sSheet});
	// Sheet "fx" and subfolder "door" give the folder "fx/door/" and the path "door/" within the
	// sheet.
	return New<SkeletalSprite>(sSkeleton, SkeletalSpriteOptions{.sFolder = sSheet + "/" + sSubFolder + "/",
																.sSheet = sSheet,
																.sSheetSubPath = sSubFolder + "/"});
}

FlashAnimationEffect::FlashAnimationEffect(const std::string& sSkeleton, const Vec2F& vPosition,
										   const std::string& sSheet, const std::string& sSubFolder)
	: m_pFigure(MakeFigure(sSkeleton, sSheet, sSubFolder)), m_sSheet(sSheet)
{
	setTouchable(false); // it may play over a dialog's buttons
	m_pFigure->SetAnimation("ANIMATION");
	m_pFigure->SetPos(vPosition);
	addChild(m_pFigure);
	// A sheet that was already loaded is not this effect's to give back, so m_bFreeSheet stays
	// false.
	if (sSheet.empty() || SpriteSheetManager::Instance()->IsSpriteSheetLoaded(sSheet))
		return;
	// Set before the upload starts, or a callback that came at once would have its false
	// overwritten and the effect would wait forever.
	m_bWaiting = true;
	SpriteSheetManager::Instance()->UploadSpriteSheet(sSheet,
													  Bind(this, &FlashAnimationEffect::spriteSheetLoaded));
}

void FlashAnimationEffect::spriteSheetLoaded()
{
	// DestroyEffect has already let go of the figure.
	if (m_bDestroy)
		return;
	m_pFigure->refreshSprites();
	m_bWaiting = false;
	m_bFreeSheet = true;
}

void FlashAnimationEffect::Update(double fSeconds)
{
	if (m_bWaiting || m_bDestroy)
		return;
	m_pFigure->Update(fSeconds);
	// The figure is checked again, as its own Update may have led to DestroyEffect.
	if (m_pFigure && m_pFigure->AnimationFinished())
		DestroyEffect();
}

void FlashAnimationEffect::DestroyEffect()
{
	// A second call does nothing, so the sheet is given back and the callback run once at most.
	// The mark also has to stand before GiveSheetBack, which passes over effects that have ended
	// when it looks for another user.
	if (std::exchange(m_bDestroy, true))
		return;
	m_pFigure->removeFromParent();
	m_pFigure->Destroy();
	m_pFigure = nullptr;
	if (m_bFreeSheet)
		EffectsManager::Instance()->GiveSheetBack(m_sSheet);
	if (m_EndCallback)
		std::exchange(m_EndCallback, nullptr)();
}
