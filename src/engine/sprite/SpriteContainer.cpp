/*
 * Keeps a sprite that carries position, scale, alpha and rotation, and inside it a container that
 * holds the picture. addChild shows a loaded picture through PutIn, or hands the holder to Load
 * and is called again later. Sheet pictures take a separate way through m_CurrentImage and leave
 * the loaded one alone. The classic twin repeats both levels: SetPosition and SetScaleNumbers
 * update it too, while after SetXY, SetScale, SetAlpha and SetRotation it waits for the matching
 * Flash method.
 */
#include "engine/sprite/SpriteContainer.h"

#include <numbers>

#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapContainer.h"
#include "engine/graphics/LogicalScreen.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "platform/classic/Sprite.h"
#include "platform/display/Image.h"

static double Radians(double fDegrees) { return fDegrees * std::numbers::pi / 180; }

SpriteContainer::SpriteContainer(const std::string& sImagePath)
	: m_pSprite(New<Sprite>()), m_imageString(sImagePath)
{
	if (!sImagePath.empty())
		addChild(AssetManager::Instance()->RequestBitmapContainer(sImagePath));
}

SpriteContainer::~SpriteContainer() = default;

void SpriteContainer::dispose()
{
	m_pSprite->dispose();
	if (m_pBitmapContainer)
		m_pBitmapContainer->Destroy();
	m_pBitmapContainer = nullptr;
	// The name is cleared as it is given back, so a second dispose does not give it back again.
	if (!m_imageString.empty())
		AssetManager::Instance()->DestroyTexAndBMP(std::exchange(m_imageString, ""));
}

display::Container* SpriteContainer::Inner()
{
	// The container is made only when something is to be put in, so getSubSprite is null until
	// then.
	if (!m_pSubSprite)
		m_pSprite->addChild(m_pSubSprite = New<display::Container>());
	return m_pSubSprite;
}

void SpriteContainer::addChild(BitmapContainer* pContainer, std::function<void()> onAdded)
{
	// The callbacks below may drop the last reference to this holder; this one keeps it until the
	// method returns.
	Ref<SpriteContainer> held = this;
	// The same container comes here again once it has loaded, and must not be taken out or
	// cancelled then.
	if (m_pBitmapContainer != pContainer) {
		removeBitmap();
		m_pBitmapContainer = pContainer;
	}
	m_pAddChildCallback = std::move(onAdded);
	if (!pContainer)
		return;
	if (!pContainer->Loaded())
		return pContainer->Load(this); // which hands it over again once the picture is there

	PutIn();
	// Copies, because a callback may give this holder another picture and other callbacks while
	// these still run.
	std::function<void()> onLoad = m_OnLoad, onAdd = m_pAddChildCallback;
	Ref<BitmapContainer>(pContainer)->TriggerCallback();
	if (onLoad)
		onLoad();
	if (onAdd)
		onAdd();
}

void SpriteContainer::PutIn()
{
	Bitmap* pBitmap = m_pBitmapContainer ? m_pBitmapContainer->GetBitmap() : nullptr;
	// Checked here again, so nothing is put in for a holder without a container or with one still
	// loading.
	if (!pBitmap || !m_pBitmapContainer->Loaded())
		return;
	Inner()->addChild(pBitmap);
	if (m_pFSubSprite)
		m_pFSubSprite->addChild(pBitmap->bitmap);
}

void SpriteContainer::TakeOut()
{
	Bitmap* pBitmap = m_pBitmapContainer ? m_pBitmapContainer->GetBitmap() : nullptr;
	if (pBitmap && m_pSubSprite)
		m_pSubSprite->removeChild(pBitmap);
	if (pBitmap && m_pFSubSprite)
		m_pFSubSprite->removeChild(pBitmap->bitmap);
}

void SpriteContainer::removeBitmap()
{
	// The pointer to the container stays, so passing the same one to addChild later shows it
	// again. Cancel is only for a picture still on its way; a loaded one is merely taken off.
	TakeOut();
	if (m_pBitmapContainer && !m_pBitmapContainer->Loaded())
		m_pBitmapContainer->Cancel();
}

void SpriteContainer::removeExistingChild()
{
	if (!m_pBitmapContainer || !m_pBitmapContainer->Loaded())
		return;
	TakeOut();
	m_pBitmapContainer = nullptr;
}

void SpriteContainer::CreateTexture()
{
	if (m_pBitmapContainer)
		m_pBitmapContainer->CreateTexture();
}

void SpriteContainer::SetBitmapFromSpriteSheet(const std::string& sSheet, const std::string& sImage)
{
	m_spriteSheetName = sSheet, m_spriteName = sImage;
	SpriteSheet* pSheet = SpriteSheetManager::Instance()->GetSpriteSheet(sSheet);
	Ref<display::Texture> texture =
		pSheet && pSheet->Has(sImage) ? pSheet->GetSpriteAsTexture(sImage) : nullptr;
	// Eyes and mouths change all the time: the image that shows the sheet already shows another piece of it.
	auto* pShown = dynamic_cast<display::Image*>(m_CurrentImage.get());
	if (texture && pShown && pShown->texture() && pShown->texture()->base() == texture->base()) {
		pShown->setTexture(std::move(texture));
		// The new piece may have another size than the one before, and the image would otherwise
		// keep the old measures.
		return pShown->readjustSize();
	}
	SetBitmapFromImage(SpriteSheetManager::Instance()->GetSprite(sSheet, sImage));
}

void SpriteContainer::SetBitmapFromImage(Ref<display::Node> image)
{
	if (m_CurrentImage)
		m_CurrentImage->dispose();
	m_CurrentImage = std::move(image);
	if (m_CurrentImage)
		Inner()->addChild(m_CurrentImage);
}

double SpriteContainer::ShownX() const
{
	// A picture 40 wide, mirrored and placed at 100, hangs at 120. Scale and width are read as
	// they are at the call, and SetScale does not move the sprite, so a mirroring scale has to be
	// set before the position.
	return m_vPosition.x + (m_vScale.x < 0 ? m_pSprite->width() / 2 : 0);
}

void SpriteContainer::SetXY(double x, double y)
{
	if (x == m_vPosition.x && y == m_vPosition.y)
		return;
	m_vPosition.Set(x, y);
	m_pSprite->setPosition(ShownX(), y);
}

void SpriteContainer::SetPosition(const Vec2F& vPosition)
{
	// Unlike SetXY this also writes an unchanged position, which matters when the width or the
	// mirroring that ShownX reads has changed since.
	m_vPosition = vPosition;
	m_pSprite->setPosition(ShownX(), vPosition.y);
	SetXYFlash();
}

void SpriteContainer::SetScale(const Vec2F& vScale)
{
	if (vScale.x == m_vScale.x && vScale.y == m_vScale.y)
		return;
	m_vScale = vScale;
	m_pSprite->SetScale(vScale);
}

void SpriteContainer::SetScaleNumbers(double fScaleX, double fScaleY)
{
	m_vScale.Set(fScaleX, fScaleY);
	m_pSprite->SetScale(m_vScale);
	SetScaleFlash();
}

void SpriteContainer::SetAlpha(double fAlpha)
{
	// Stores the new value and compares the old one in one step; the sprite is touched only on a
	// change.
	if (std::exchange(m_fAlpha, fAlpha) != fAlpha)
		m_pSprite->setAlpha(fAlpha);
}

void SpriteContainer::SetRotation(double fDegrees)
{
	if (std::exchange(m_fRotation, fDegrees) != fDegrees)
		m_pSprite->setRotation(Radians(fDegrees));
}

void SpriteContainer::PlaceInner(const Vec2F& vPlace)
{
	if (m_pSubSprite)
		m_pSubSprite->setPosition(vPlace.x, vPlace.y);
	if (m_pFSubSprite)
		m_pFSubSprite->setPosition(vPlace.x, vPlace.y);
}

void SpriteContainer::SetAnchorPoint(const Vec2F& vPoint)
{
	m_vAnchorPoint = vPoint;
	PlaceInner(vPoint);
}

void SpriteContainer::SetOffset(const Vec2F& vOffset)
{
	PlaceInner({-m_vAnchorPoint.x - vOffset.x, -m_vAnchorPoint.y - vOffset.y});
}

void SpriteContainer::Translate(const Vec2F& vOffset)
{
	display::Matrix matrix = display::Matrix::translation(vOffset.x, vOffset.y);
	m_pSprite->setTransformMatrix(matrix);
	if (m_pFSprite)
		m_pFSprite->setMatrix(matrix);
}

Vec2F SpriteContainer::GetSize() const
{
	double w = m_pSprite->width(), h = m_pSprite->height();
	// If either measure is 0, both come from SetSize, never one from each.
	return w != 0 && h != 0 ? Vec2F(w, h) : m_vSize;
}

bool SpriteContainer::Touched(const Vec2F& vPoint)
{
	return m_pSprite->hitTestPoint(vPoint.x * LogicalScreen::m_invStageScale,
								   vPoint.y * LogicalScreen::m_invStageScale);
}

void SpriteContainer::CreateFlashSprite()
{
	// A direct call builds a new twin each time; getFlashSprite makes one only if there is none.
	m_pFSprite = New<classic::Sprite>();
	m_pFSprite->addChild(m_pFSubSprite = New<classic::Sprite>());
	if (m_pSubSprite) {
		m_pFSubSprite->setPosition(m_pSubSprite->x(), m_pSubSprite->y());
		Bitmap* pBitmap = m_pBitmapContainer ? m_pBitmapContainer->GetBitmap() : nullptr;
		if (m_pSubSprite->contains(pBitmap)) // one that was taken off stays off
			m_pFSubSprite->addChild(pBitmap->bitmap);
	}
	// Brings over what was set while there was no twin, since these four do nothing without one.
	SetXYFlash(), SetScaleFlash(), SetAlphaFlash(), SetRotationFlash();
}

classic::Sprite* SpriteContainer::getFlashSprite()
{
	if (!m_pFSprite)
		CreateFlashSprite();
	return m_pFSprite;
}

void SpriteContainer::SetXYFlash()
{
	if (m_pFSprite)
		m_pFSprite->setPosition(ShownX(), m_vPosition.y);
}

void SpriteContainer::SetScaleFlash()
{
	if (m_pFSprite)
		m_pFSprite->setScaleX(m_vScale.x), m_pFSprite->setScaleY(m_vScale.y);
}

void SpriteContainer::SetAlphaFlash()
{
	if (m_pFSprite)
		m_pFSprite->setAlpha(m_fAlpha);
}

void SpriteContainer::SetRotationFlash()
{
	// The twin is given degrees as they are stored, while the display sprite gets radians.
	if (m_pFSprite)
		m_pFSprite->setRotation(m_fRotation);
}
