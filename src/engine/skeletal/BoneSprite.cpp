/*
 * Shows one bone: its own picture and smaller parts, each in a holder with a sprite on the display
 * and a twin in the classic tree. SetFrame looks up the key of a frame in the current track and
 * gives its values to all holders and to an attached node. After SetBitmap or SetSubPartImage,
 * ImageLoaded sets the offsets. The classic tree is built on the first call of GetFlashSprite, and
 * AddSubPart extends it from then on.
 */
#include "engine/skeletal/BoneSprite.h"

#include <numbers>

#include "engine/asset/BitmapContainer.h"
#include "platform/classic/Sprite.h"

static constexpr double kfRadians = std::numbers::pi / 180;

BoneSprite::BoneSprite(BoneNode* pBone)
	: m_iDrawOrder(pBone->m_iDrawOrder), m_pBone(pBone), m_pHolder(New<SpriteContainer>())
{
	m_pHolder->SetAnchorPoint(pBone->m_vAnchorPoint);
	addChild(m_pHolder->getSprite());
}

BoneSprite::~BoneSprite() = default;

void BoneSprite::SetFrame(int iFrame, bool bRedrawFlash)
{
	// Stored even when the bone gets hidden, as GetFrameRotation reads it later.
	m_CurrentFrame = iFrame;
	if (!m_pTrack || !m_pTrack->HasFrame(iFrame)) {
		setAlpha(0);
		return;
	}
	// This alpha belongs to the whole bone and undoes the hiding above; the key's own alpha goes
	// to the holders below. A bone switched off is not brought back by a new frame.
	if (m_bVisible)
		setAlpha(1);

	const BoneAnimationData& track = *m_pTrack;
	int iKey = track.ConvFrame(iFrame);
	const Vec2F& vScale = track.GetFrameScale(iKey);
	double x = track.GetFramePositionX(iKey), y = track.GetFramePositionY(iKey);
	double fAlpha = track.GetFrameAlpha(iKey), fRotation = track.GetFrameRotation(iKey);
	auto place = [&](SpriteContainer* pHolder) {
		pHolder->SetScale(vScale);
		pHolder->SetXY(x, y);
		pHolder->SetAlpha(fAlpha);
		pHolder->SetRotation(fRotation);
		// The classic twins follow only when asked; otherwise they keep their last state.
		if (bRedrawFlash) {
			pHolder->SetScaleFlash();
			pHolder->SetXYFlash();
			pHolder->SetAlphaFlash();
			pHolder->SetRotationFlash();
		}
	};
	place(m_pHolder);
	if (display::Node* pAttached = m_pAttached) {
		pAttached->setScaleX(vScale.x), pAttached->setScaleY(vScale.y);
		pAttached->setPosition(x, y);
		pAttached->setAlpha(fAlpha);
		// Tracks are in degrees, while display nodes take radians.
		pAttached->setRotation(fRotation * kfRadians);
	}
	for (SubPart& part : m_aSubParts)
		place(part.pHolder);
}

// 0 without a track or on a frame without a key, so callers need not check first.
double BoneSprite::GetFrameRotation() const
{
	return m_pTrack && m_pTrack->HasFrame(m_CurrentFrame)
			   ? m_pTrack->GetFrameRotation(m_pTrack->ConvFrame(m_CurrentFrame))
			   : 0;
}

void BoneSprite::SetRotation(double fDegrees) { setRotation(fDegrees * kfRadians); }

void BoneSprite::SetBitmap(BitmapContainer* pBitmap)
{
	m_pHolder->removeExistingChild();
	// Setting the same picture again must not cancel its loading.
	if (m_bitmapContainer && m_bitmapContainer != pBitmap)
		m_bitmapContainer->Cancel();
	m_bitmapContainer = pBitmap;
	// Set before the picture is added, so that one which reports at once is not missed.
	m_pHolder->addCallback(Bind(this, &BoneSprite::ImageLoaded));
	m_pHolder->addChild(pBitmap);
}

// A picture of another size than usual is centred on the usual one. Smaller parts move along.
void BoneSprite::ImageLoaded()
{
	BitmapContainer* pPicture = m_pHolder->GetBitmapContainer();
	Vec2F vOffset;
	if (m_vDefaultSize && pPicture)
		vOffset = Vec2F(pPicture->width, pPicture->height).Subtract(*m_vDefaultSize).Scale(0.5);
	m_pHolder->SetOffset(vOffset);
	// A zero offset is not passed on, so that positions from SetSubPartPosition stay. Any other
	// replaces them.
	if (vOffset.x != 0 || vOffset.y != 0)
		for (SubPart& part : m_aSubParts)
			part.pHolder->SetOffset(vOffset);
}

classic::Sprite* BoneSprite::GetFlashSprite()
{
	if (!m_pFlashSprite) {
		m_pFlashSprite = New<classic::Sprite>();
		// In the order of the pictures on the screen.
		for (int i = 0; i < numChildren(); ++i) {
			// The bone's own picture may lie between parts, so each child is matched to its holder
			// to keep the stacking.
			if (getChildAt(i) == m_pHolder->getSprite())
				m_pFlashSprite->addChild(m_pHolder->getFlashSprite());
			for (SubPart& part : m_aSubParts)
				if (getChildAt(i) == part.pHolder->getSprite())
					m_pFlashSprite->addChild(part.pHolder->getFlashSprite());
		}
	}
	return m_pFlashSprite;
}

void BoneSprite::AddSubPart(const std::string& sPart, bool bOnTop)
{
	SpriteContainer* pHolder = m_aSubParts.emplace_back(sPart, New<SpriteContainer>()).pHolder;
	addChild(pHolder->getSprite());
	if (m_pFlashSprite)
		m_pFlashSprite->addChild(pHolder->getFlashSprite());
	if (bOnTop)
		return;
	// Adding the bone's own picture again brings it above every part so far. Parts meant to lie on
	// top must therefore be added after those below.
	addChild(m_pHolder->getSprite());
	if (m_pFlashSprite)
		m_pFlashSprite->addChild(m_pHolder->getFlashSprite());
}

// Runs for each part of that name, as names may repeat; an unknown name does nothing.
template <class Do> void BoneSprite::ForSubParts(const std::string& sPart, Do what)
{
	for (SubPart& part : m_aSubParts)
		if (part.sName == sPart)
			what(part.pHolder.get());
}

void BoneSprite::SetSubPartImage(const std::string& sPart, BitmapContainer* pBitmap)
{
	ForSubParts(sPart, [&](SpriteContainer* pHolder) {
		pHolder->removeExistingChild();
		// ImageLoaded measures the bone's main picture, not this one, and so gives a late part the
		// offset of the others.
		pHolder->addCallback(Bind(this, &BoneSprite::ImageLoaded));
		pHolder->addChild(pBitmap);
	});
}

void BoneSprite::SetSubPartImageFromSpriteSheet(const std::string& sPart, const std::string& sImage,
												const std::string& sSheet)
{
	ForSubParts(sPart, [&](SpriteContainer* pHolder) { pHolder->SetBitmapFromSpriteSheet(sSheet, sImage); });
}

void BoneSprite::SetSubPartPosition(const std::string& sPart, const Vec2F& vPosition)
{
	ForSubParts(sPart, [&](SpriteContainer* pHolder) { pHolder->SetOffset(vPosition); });
}

void BoneSprite::SetSubPartScale(const std::string& sPart, double fScale, double fPivotX, double fPivotY)
{
	ForSubParts(sPart, [&](SpriteContainer* pHolder) {
		Sprite* pSprite = pHolder->getSprite();
		pSprite->setScale(fScale);
		pSprite->setPivotX(fPivotX), pSprite->setPivotY(fPivotY);
	});
}

void BoneSprite::SetSubPartAlpha(const std::string& sPart, double fAlpha)
{
	ForSubParts(sPart, [&](SpriteContainer* pHolder) {
		pHolder->getSprite()->setAlpha(fAlpha);
		// The result is dropped: it is called for what it sets up before getSubFSprite is used.
		pHolder->getFlashSprite();
		pHolder->getSubFSprite()->setAlpha(fAlpha);
	});
}

void BoneSprite::SetSubPartVisible(const std::string& sPart, bool bVisible)
{
	ForSubParts(sPart, [&](SpriteContainer* pHolder) {
		pHolder->getSprite()->setVisible(bVisible);
		pHolder->getFlashSprite()->setVisible(bVisible);
	});
}

void BoneSprite::Destroy()
{
	// The member is emptied first, so a second call does nothing, while the local reference keeps
	// the picture alive through both steps.
	if (Ref<BitmapContainer> picture = std::exchange(m_bitmapContainer, nullptr)) {
		picture->Cancel();
		picture->FreeTexture();
	}
}
