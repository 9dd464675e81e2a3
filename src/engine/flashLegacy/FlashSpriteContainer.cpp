/*
 * Shows the picture of one BitmapContainer inside two nested sprites. The outer one takes
 * position, scale, rotation and mask, the inner one the anchor and offset, so that these stay
 * apart. A picture that is not loaded yet is asked for, and until it is there a size given by hand
 * can stand in for its own.
 */
#include "engine/flashLegacy/FlashSpriteContainer.h"

#include "engine/asset/BitmapContainer.h"
#include "engine/graphics/LogicalScreen.h"

FlashSpriteContainer::FlashSpriteContainer() : m_pSprite(New<FlashSprite>()), m_pSubSprite(New<FlashSprite>())
{
	m_pSprite->addChild(m_pSubSprite);
}

FlashSpriteContainer::~FlashSpriteContainer() = default;

// Null as long as there is no container or it has no bitmap.
static classic::Node* Picture(BitmapContainer* pContainer)
{
	return pContainer && pContainer->GetBitmap() ? pContainer->GetBitmap()->bitmap.get() : nullptr;
}

void FlashSpriteContainer::addChild(BitmapContainer* pContainer, std::function<void()> onAdded)
{
	// Both are held for the whole call, since a callback below may let go of the last other
	// reference.
	Ref<BitmapContainer> container = pContainer;
	Ref<FlashSpriteContainer> held = this;
	// Another container takes the place of the old one, whose loading is cancelled and whose
	// picture comes off. The same container passed again skips this.
	if (m_pBitmapContainer && m_pBitmapContainer != container) {
		m_pBitmapContainer->Cancel();
		if (classic::Node* pOld = Picture(m_pBitmapContainer))
			pOld->removeFromParent();
	}
	m_pBitmapContainer = container;
	m_pAddChildCallback = onAdded;
	if (!container)
		return;
	// onAdded is not called on this path; it stays in m_pAddChildCallback.
	if (!container->Loaded())
		return container->LoadFlash(this);
	m_pSubSprite->addChild(Picture(container));
	container->TriggerCallback();
	// Called through a copy, so that the callback may replace the member while it runs.
	if (auto callback = m_pOnLoadCallback)
		callback();
	if (onAdded)
		onAdded();
}

void FlashSpriteContainer::removeBitmap()
{
	if (!m_pBitmapContainer)
		return;
	// The container stays held either way, unlike in removeExistingChild. One that is still
	// loading has no picture to take off, so its loading is cancelled.
	if (m_pBitmapContainer->Loaded())
		m_pSubSprite->removeChild(Picture(m_pBitmapContainer));
	else
		m_pBitmapContainer->Cancel();
}

// Does nothing while the container is still loading: it stays held and its loading goes on.
void FlashSpriteContainer::removeExistingChild()
{
	if (!m_pBitmapContainer || !m_pBitmapContainer->Loaded())
		return;
	m_pSubSprite->removeChild(Picture(m_pBitmapContainer));
	m_pBitmapContainer = nullptr;
}

// The argument is not looked at; the picture that comes off is that of the container held now.
void FlashSpriteContainer::removeChild(BitmapContainer*)
{
	if (m_pBitmapContainer && m_pBitmapContainer->Loaded())
		m_pSubSprite->removeChild(Picture(m_pBitmapContainer));
}

void FlashSpriteContainer::SetAnchorPoint(const Vec2F& vPoint)
{
	m_vAnchorPoint.Set(-vPoint.x, -vPoint.y);
	m_pSubSprite->setPosition(vPoint.x, vPoint.y);
}

void FlashSpriteContainer::SetPosition(const Vec2F& vPosition)
{
	m_vPosition = vPosition;
	// A mirrored sprite is moved by half its width: at x 100 and 80 wide it goes to 140. Scale and
	// width are read now, so SetScaleNumbers has to come first.
	m_pSprite->setPosition(vPosition.x + (m_vScale.x < 0 ? m_pSprite->width() / 2 : 0), vPosition.y);
}

void FlashSpriteContainer::Clip(double fFractionX, double fFractionY)
{
	// The mask is made once, as a child of the sprite, and later calls only redraw it.
	if (!m_pMask) {
		m_pMask = New<classic::Shape>();
		m_pSprite->setMask(m_pMask);
		m_pSprite->addChild(m_pMask);
	}
	display::Rectangle all = m_pSprite->bounds();
	m_pMask->graphics.clear();
	m_pMask->graphics.beginFill(0xFFFFFF);
	// Fractions of 0.25 and 1 on a sprite 200 wide leave the left 50 visible at full height.
	m_pMask->graphics.drawRect(0, 0, all.width * fFractionX, all.height * fFractionY);
	m_pMask->graphics.endFill();
}

void FlashSpriteContainer::SetScaleNumbers(double x, double y)
{
	m_vScale.Set(x, y);
	m_pSprite->setScaleX(x);
	m_pSprite->setScaleY(y);
}

// Sets the same position of the inner sprite as SetAnchorPoint, so the later of the two calls
// holds.
void FlashSpriteContainer::SetOffset(const Vec2F& vOffset)
{
	m_vOffset = m_vAnchorPoint.Subtract(vOffset);
	m_pSubSprite->setPosition(m_vOffset.x, m_vOffset.y);
}

void FlashSpriteContainer::SetRotation(double fDegrees)
{
	m_fRotation = fDegrees;
	m_pSprite->setRotation(fDegrees);
}

BitmapContainer* FlashSpriteContainer::GetBitmapContainer() const { return m_pBitmapContainer; }

bool FlashSpriteContainer::Touched(const Vec2F& vPoint) const
{
	// With an inverse scale of 2, the point (10, 20) is tested at (20, 40).
	return m_pSprite->hitTestPoint(vPoint.x * LogicalScreen::m_invStageScale,
								   vPoint.y * LogicalScreen::m_invStageScale);
}

void FlashSpriteContainer::SetSize(double fWidth, double fHeight)
{
	// Cut to whole numbers: 99.8 becomes 99.
	m_vSize = Vec2F(int(fWidth), int(fHeight));
}

Vec2F FlashSpriteContainer::GetSize() const
{
	Vec2F vShown(m_pSprite->width(), m_pSprite->height());
	// If either side measures 0, as with no picture yet, the size from SetSize is given in place
	// of both.
	return vShown.x != 0 && vShown.y != 0 ? vShown : m_vSize;
}

void FlashSpriteContainer::Translate(const Vec2F& vOffset)
{
	// The matrix is a bare translation and is not added to the one before; m_vPosition, m_vScale
	// and m_fRotation keep their values.
	m_pSprite->setMatrix(display::Matrix::translation(vOffset.x, vOffset.y));
}
