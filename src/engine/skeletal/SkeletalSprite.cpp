/*
 * Puts a figure together from the bones of a shared skeleton and plays animations on it. Update
 * turns seconds into a timer counted in frames; when its whole part changes, ShowFrame passes the
 * new frame to every bone, and PassEnd settles what follows beyond either end: another animation,
 * a loop or a stop. The timer, the frame and the bone sprites belong to the figure alone. A second
 * tree of copies for portraits is built on demand and kept in the same order as the bones on the
 * screen.
 */
#include "engine/skeletal/SkeletalSprite.h"

#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapContainer.h"
#include "engine/asset/BitmapManager.h"
#include "engine/skeletal/SkeletalAnimationManager.h"
#include "engine/skeletal/SkeletonRoot.h"
#include "platform/base/MissingAssets.h"
#include "platform/classic/Sprite.h"

// Figures are drawn around the middle of a tile.
static constexpr double kfRootX = -60;

SkeletalSprite::SkeletalSprite(const std::string& sContainer, const SkeletalSpriteOptions& options)
	: m_pSkeleton(SkeletalAnimationManager::Instance()->GetAnimationContainer(sContainer)),
	  m_sFolder(options.sFolder),
	  m_sSheet(options.sSheet),
	  m_sSheetSubPath(options.sSheetSubPath)
{
	// An empty skeleton stands in, so that m_pSkeleton is never null afterwards: the figure has no
	// bones and SetAnimation finds nothing.
	if (!m_pSkeleton) {
		Trace("SkeletalSprite() : no skeleton " + sContainer);
		MissingAssets::Report("the skeleton " + sContainer + "_animation");
		m_pSkeleton = New<SkeletalAnimationContainer>();
	}
	for (BoneNode* pNode : m_pSkeleton->m_Bones) {
		BoneSprite* pBone = m_aBones.emplace_back(New<BoneSprite>(pNode));
		// With a sheet the file is requested without a texture, since the sheet supplies the
		// picture on the screen.
		if (m_sFolder && (options.sSheet.empty() || options.bAlsoFiles))
			pBone->SetBitmap(AssetManager::Instance()->RequestBitmapContainer(
				*m_sFolder + pNode->m_sName + ".png", {}, {.bCreateTexture = options.sSheet.empty()}));
		if (!options.sSheet.empty())
			pBone->SetBitmapFromSpriteSheet(options.sSheet, options.sSheetSubPath + pNode->m_sName);
	}
	m_pRoot = New<SkeletonRoot>(m_aBones);
	AddSpritesToRoot();
	// The two shifts cancel out until the owner moves the figure: a bone at 10 shows at 60 - 60 +
	// 10. With the figure at 0, a bone at 60 shows at 0.
	m_pRoot->setX(kfRootX);
	setX(-kfRootX);
	addChild(m_pRoot);
}

SkeletalSprite::~SkeletalSprite() = default;

// From the bottom up; a bone whose place lies beyond the number of bones is not shown.
std::vector<BoneSprite*> SkeletalSprite::BonesInDrawOrder() const
{
	std::vector<BoneSprite*> aBones;
	// Three bones with orders 2, 0, 0 come out as second, third, first; equal orders keep the
	// skeleton's order.
	for (int iOrder = 0; iOrder < GetNumBones(); ++iOrder)
		for (BoneSprite* pBone : m_aBones)
			if (pBone->m_iDrawOrder == iOrder)
				aBones.push_back(pBone);
	return aBones;
}

void SkeletalSprite::AddSpritesToRoot()
{
	for (BoneSprite* pBone : BonesInDrawOrder()) {
		m_pRoot->addChild(pBone);
		if (m_pFlashRoot)
			m_pFlashRoot->addChild(pBone->GetFlashSprite());
	}
}

void SkeletalSprite::RemoveSpritesFromRoot()
{
	for (BoneSprite* pBone : m_aBones) {
		m_pRoot->removeChild(pBone);
		if (m_pFlashRoot)
			m_pFlashRoot->removeChild(pBone->GetFlashSprite());
	}
}

classic::Sprite* SkeletalSprite::GetRootSpriteFlash()
{
	// Built on the first call; from then on AddSpritesToRoot and RemoveSpritesFromRoot keep it in
	// step.
	if (!m_pFlashRoot) {
		m_pFlashRoot = New<classic::Sprite>();
		m_pFlashRoot->setX(kfRootX);
		for (BoneSprite* pBone : BonesInDrawOrder())
			m_pFlashRoot->addChild(pBone->GetFlashSprite());
	}
	return m_pFlashRoot;
}

void SkeletalSprite::SetAnimation(const std::string& sName, const PlaybackOptions& options)
{
	// A callback passed with such a call is ignored and the earlier one stays.
	if (!options.bRestart && IsAnimation(sName))
		return;
	SkeletalAnimation* pAnimation = m_pSkeleton->GetAnimation(sName);
	if (!pAnimation) {
		Trace("SkeletalSprite.SetAnimation() : " + m_pSkeleton->m_ID + " has no animation " + sName);
		return;
	}
	m_FinishedCallback = options.finished;
	m_pAnimation = pAnimation;
	// Tracks go before the frame, since SetFrame makes each bone show a key of its current track.
	// The box comes last, as it is measured from the resulting positions.
	for (BoneSprite* pBone : m_aBones)
		pBone->SetAnimation(sName);
	SetFrame(pAnimation->m_iStartFrame, {.bRedrawFlash = true});
	CalcBoundingBox();
	m_bFinished = false;
}

void SkeletalSprite::Update(double fSeconds, bool bRedrawFlash)
{
	if (m_bPaused || !m_pAnimation)
		return;
	// A frame of 0.5 s counts as 0.05 s, which is 3 frames at speed 1 instead of 30.
	if (fSeconds > 0.1)
		fSeconds /= 10; // after a long frame the figure would jump
	// The timer counts 60 frames a second: 1/30 s at speed 2 moves it by 4.
	double fStep = fSeconds * 60 * m_pAnimation->m_fSpeed;
	m_fTimer += m_bReverse ? -fStep : fStep;
	// trunc goes towards zero, so in reverse frame 0 stays until the timer reaches -1.
	double fFrame = std::trunc(m_fTimer);
	if (fFrame == m_iFrame) {
		if (bRedrawFlash)
			ShowFrame(true);
		return;
	}
	m_bFinished = false;
	if (fFrame >= 0 && fFrame <= LastFrame())
		m_iFrame = static_cast<int>(fFrame);
	else if (!PassEnd())
		return;
	ShowFrame(bRedrawFlash);
	if (m_bFinished && m_FinishedCallback) {
		// The callback may drop the last reference to the figure, or replace m_FinishedCallback
		// while it runs; the reference and the copy last until the call is over.
		Ref<SkeletalSprite> held = this;
		std::function<void()> callback = m_FinishedCallback; // it may start another animation
		callback();
	}
}

// The first frame in reverse, the last one otherwise, has been passed. False when another animation took
// over.
bool SkeletalSprite::PassEnd()
{
	// The name is copied because SetAnimation replaces m_pAnimation, which holds it. Default
	// options go along, so once the joined animation starts, the old callback is gone without a
	// call.
	if (!m_pAnimation->m_sJoinAnim.empty() && !IsAnimation(m_pAnimation->m_sJoinAnim)) {
		SetAnimation(std::string(m_pAnimation->m_sJoinAnim));
		return false;
	}
	// Clamped, so that iEnd - iStart is at least 1 and the fmod below never divides by zero, even
	// when the animation has no frames.
	int iStart = std::clamp(m_pAnimation->m_iStartFrame, 0, LastFrame()), iEnd = LastFrame() + 1;
	if (!m_pAnimation->m_bLoop) {
		m_fTimer = m_iFrame = m_bReverse ? 0 : LastFrame();
		m_bFinished = true;
	} else if (m_bReverse)
		m_fTimer = m_iFrame = LastFrame();
	else {
		// With start 2 and 10 frames, a timer of 10.5 becomes 2 + fmod(0.5, 8) = 2.5, so the
		// overrun is not lost. The start frame is shown in any case; if the timer is further on,
		// the next Update catches up.
		m_fTimer = iStart + std::fmod(m_fTimer - iEnd, iEnd - iStart);
		m_iFrame = iStart;
	}
	return true;
}

void SkeletalSprite::SetFrame(int iFrame, const SkeletalFrameOptions& options)
{
	if (!m_pAnimation)
		return;
	m_iFrame = std::clamp(iFrame, 0, LastFrame());
	// Without the reset the next Update goes on from the old time: a timer that then stands at 5.3
	// shows frame 5, whatever was set here.
	if (options.bResetTimer)
		m_fTimer = m_iFrame;
	ShowFrame(options.bRedrawFlash);
}

void SkeletalSprite::ShowFrame(bool bRedrawFlash)
{
	for (BoneSprite* pBone : m_aBones)
		pBone->SetFrame(m_iFrame, bRedrawFlash);
}

// Also rewinds: the figure and its timer go to frame 0. Before the first animation it does
// nothing.
void SkeletalSprite::redrawFlash() { SetFrame(0, {.bRedrawFlash = true}); }

void SkeletalSprite::CalcBoundingBox()
{
	Vec2F vMin(999999, 999999), vMax;
	for (BoneSprite* pBone : m_aBones) {
		// The box takes each bone's position and stored size; its rotation and scale are not read.
		const Vec2F& vFrom = pBone->GetPosition();
		Vec2F vTo = vFrom.Add(pBone->GetBoneSize());
		vMin.Set(std::min(vMin.x, vFrom.x), std::min(vMin.y, vFrom.y));
		vMax.Set(std::max(vMax.x, vTo.x), std::max(vMax.y, vTo.y));
	}
	m_rBoundingBox.Set(vMin.x, vMin.y, vMax.x, vMax.y);
	m_vSize = vMax.Subtract(vMin);
}

BoneSprite* SkeletalSprite::GetBone(const std::string& sBone) const
{
	for (BoneSprite* pBone : m_aBones)
		if (pBone->GetName() == sBone)
			return pBone;
	return nullptr;
}

BoneSprite* SkeletalSprite::GetBoneByIndex(int iDrawOrder) const
{
	std::vector<BoneSprite*> aBones = GetBoneArrayByDrawOrder(iDrawOrder);
	return aBones.empty() ? nullptr : aBones.front();
}

std::vector<BoneSprite*> SkeletalSprite::GetBoneArrayByDrawOrder(int iDrawOrder) const
{
	std::vector<BoneSprite*> aBones;
	for (BoneSprite* pBone : m_aBones)
		if (pBone->m_iDrawOrder == iDrawOrder)
			aBones.push_back(pBone);
	return aBones;
}

void SkeletalSprite::SetBoneBitmap(const std::string& sBone, BitmapContainer* pBitmap, bool)
{
	if (BoneSprite* pBone = GetBone(sBone))
		pBone->SetBitmap(pBitmap);
}

void SkeletalSprite::ClearBitmap(const std::string& sBone)
{
	if (BoneSprite* pBone = GetBone(sBone))
		pBone->ClearBitmap();
}

void SkeletalSprite::SetBoneBitmapFromSpriteSheet(const std::string& sBone, const std::string& sImage,
												  const std::string& sSheet)
{
	// The figure's sub path is put before the image only on its own sheet; with a sheet given,
	// sImage must be the full name.
	if (BoneSprite* pBone = GetBone(sBone))
		pBone->SetBitmapFromSpriteSheet(sSheet.empty() ? m_sSheet : sSheet,
										sSheet.empty() ? m_sSheetSubPath + sImage : sImage);
}

void SkeletalSprite::SetBoneBitmapFromImage(const std::string& sBone, display::Node* pImage)
{
	if (BoneSprite* pBone = GetBone(sBone))
		pBone->SetBitmapFromImage(pImage);
}

void SkeletalSprite::SetDefaultPartSize(const std::string& sBone, const Vec2F& vSize)
{
	if (BoneSprite* pBone = GetBone(sBone))
		pBone->SetDefaultSize(vSize);
}

void SkeletalSprite::ChangeBoneLayer(const std::string& sBone, int iDrawOrder)
{
	BoneSprite* pBone = GetBone(sBone);
	if (!pBone || pBone->m_iDrawOrder == iDrawOrder)
		return;
	// Order on the display follows the order of adding, so all bones are taken off and added
	// again, in the portrait tree too.
	pBone->m_iDrawOrder = iDrawOrder;
	RemoveSpritesFromRoot();
	AddSpritesToRoot();
}

void SkeletalSprite::SetBonesVisible(bool bVisible)
{
	for (BoneSprite* pBone : m_aBones)
		pBone->setVisible(bVisible);
}

void SkeletalSprite::SetBoneVisible(const std::string& sBone, bool bVisible)
{
	if (BoneSprite* pBone = GetBone(sBone))
		pBone->setVisible(bVisible);
}

void SkeletalSprite::SetBoneScale(const std::string& sBone, double fScale, double fPivotX, double fPivotY)
{
	if (BoneSprite* pBone = GetBone(sBone)) {
		pBone->setScale(fScale);
		pBone->setPivotX(fPivotX), pBone->setPivotY(fPivotY);
	}
}

void SkeletalSprite::SetFlashBoneScale(const std::string& sBone, double fScale, double x, double y)
{
	if (BoneSprite* pBone = GetBone(sBone)) {
		pBone->GetFlashSprite()->setScale(fScale);
		pBone->GetFlashSprite()->setPosition(x, y);
	}
}

void SkeletalSprite::AttachSpriteToAnim(display::Node* pSprite, const std::string& sBone)
{
	if (BoneSprite* pBone = GetBone(sBone))
		pBone->AttachSprite(pSprite);
}

void SkeletalSprite::DetachSprite(const std::string& sBone) { AttachSpriteToAnim(nullptr, sBone); }

void SkeletalSprite::TranslateBone(const std::string& sBone, const Vec2F& vOffset)
{
	if (BoneSprite* pBone = GetBone(sBone))
		pBone->Translate(vOffset);
}

void SkeletalSprite::AddSubPartToBone(const std::string& sBone, const std::string& sPart, bool bOnTop)
{
	if (BoneSprite* pBone = GetBone(sBone))
		pBone->AddSubPart(sPart, bOnTop);
}

void SkeletalSprite::SetSubPartImage(const std::string& sBone, const std::string& sPart,
									 BitmapContainer* pBitmap, bool)
{
	if (BoneSprite* pBone = GetBone(sBone))
		pBone->SetSubPartImage(sPart, pBitmap);
}

void SkeletalSprite::SetSubPartImageFromSpriteSheet(const std::string& sBone, const std::string& sPart,
													const std::string& sImage, const std::string& sSheet)
{
	// Unlike in SetBoneBitmapFromSpriteSheet, no sub path is added, so sImage is the full name
	// even on the figure's own sheet.
	if (BoneSprite* pBone = GetBone(sBone))
		pBone->SetSubPartImageFromSpriteSheet(sPart, sImage, sSheet.empty() ? m_sSheet : sSheet);
}

void SkeletalSprite::SetSubPartVisible(const std::string& sBone, const std::string& sPart, bool bVisible)
{
	if (BoneSprite* pBone = GetBone(sBone))
		pBone->SetSubPartVisible(sPart, bVisible);
}

void SkeletalSprite::SetSubPartAlpha(const std::string& sBone, const std::string& sPart, double fAlpha)
{
	if (BoneSprite* pBone = GetBone(sBone))
		pBone->SetSubPartAlpha(sPart, fAlpha);
}

void SkeletalSprite::SetSubPartScale(const std::string& sBone, const std::string& sPart, double fScale,
									 double fPivotX, double fPivotY)
{
	if (BoneSprite* pBone = GetBone(sBone))
		pBone->SetSubPartScale(sPart, fScale, fPivotX, fPivotY);
}

void SkeletalSprite::SetSubPartPosition(const std::string& sBone, const std::string& sPart,
										const Vec2F& vPosition)
{
	if (BoneSprite* pBone = GetBone(sBone))
		pBone->SetSubPartPosition(sPart, vPosition);
}

void SkeletalSprite::refreshSprites()
{
	for (BoneSprite* pBone : m_aBones)
		pBone->refreshSprite();
}

void SkeletalSprite::Destroy()
{
	for (BoneSprite* pBone : m_aBones) {
		// The name is put together as in the constructor, so that it matches the bitmap requested
		// there.
		if (m_sFolder)
			BitmapManager::Instance()->DestroyBitmap(*m_sFolder + pBone->GetBoneFilename() + ".png");
		pBone->Destroy();
	}
}
