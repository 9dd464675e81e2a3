/*
 * Adds touch callbacks, point tests and pictures to a display container. The sheet picture, the
 * loaded files and the classic shadow share one Pictures record, which UsePictures makes on first
 * need. Each loaded file goes through Show into a holder of its own, and dispose lets those
 * holders go before the container itself.
 */
#include "engine/sprite/Sprite.h"

#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapContainer.h"
#include "engine/graphics/Bitmap.h"
#include "engine/sprite/SpriteContainer.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "platform/classic/Sprite.h"
#include "platform/motion/Tween.h"

using display::Phase;

Sprite::Sprite() : graphics(this) {}
Sprite::~Sprite() = default;

void Sprite::AddTouchEvent(TouchCallback onEnded, TouchCallback onBegan)
{
	// The old listener goes first, so a sprite has at most one from here and a touch is not
	// answered twice.
	RemoveTouchEvents();
	m_iTouchListener = addTouchListener([this, onEnded, onBegan](display::TouchEvent& event) {
		if (event.getTouch(this, Phase::Began)) {
			event.stopImmediatePropagation();
			if (onBegan)
				onBegan(event, this);
		}
		if (onEnded && event.getTouch(this, Phase::Ended))
			onEnded(event, this);
	});
}

// Leaves 0 behind, so the number of a listener is handed back only once.
void Sprite::RemoveTouchEvents() { removeTouchListener(std::exchange(m_iTouchListener, 0)); }

bool Sprite::hitTestPoint(double x, double y, bool bForTouch)
{
	// Only the positions of the sprite and its parent are subtracted, not their scale or rotation.
	// With the sprite at x 10 in a parent at x 100, a point at 130.7 is cut to 130 and tested at
	// 20.
	double fLeft = this->x(), fTop = this->y();
	if (parent())
		fLeft += parent()->x(), fTop += parent()->y();
	Vec2F vPoint(std::trunc(x) - fLeft, std::trunc(y) - fTop);
	return graphics.isInside(vPoint) || hitTest(vPoint.x, vPoint.y, bForTouch) != nullptr;
}

const display::Matrix* Sprite::transformMatrix() const
{
	return numChildren() ? &getChildAt(0)->transformationMatrix() : nullptr;
}

void Sprite::setTransformMatrix(const display::Matrix& matrix)
{
	if (numChildren())
		getChildAt(0)->setTransformationMatrix(matrix);
}

void Sprite::fadeIn(double fSeconds, double fDelay)
{
	// Set at once and not by the tween, so the sprite is already invisible while the delay runs.
	setAlpha(0);
	Tween::To(this, fSeconds)->alpha(1)->delay(fDelay);
}

Sprite::Pictures& Sprite::UsePictures()
{
	if (!m_pPictures)
		m_pPictures = std::make_unique<Pictures>();
	return *m_pPictures;
}

void Sprite::SetBitmapFromSpriteSheet(const std::string& sSheet, const std::string& sImage)
{
	Pictures& pictures = UsePictures();
	pictures.sSheet = sSheet, pictures.sImage = sImage;
	// The image before is disposed of here, so a pointer taken earlier from GetImage must not be
	// used after this call.
	if (pictures.pSheetImage)
		pictures.pSheetImage->dispose();
	pictures.pSheetImage = SpriteSheetManager::Instance()->GetSprite(sSheet, sImage);
	addChildAt(pictures.pSheetImage, 0);
}

void Sprite::refreshSprite()
{
	if (m_pPictures)
		SetBitmapFromSpriteSheet(m_pPictures->sSheet, m_pPictures->sImage);
}

void Sprite::LoadSprite(const std::string& sPath, std::function<void()> onLoaded,
						const PictureOptions& options)
{
	Show(AssetManager::Instance()->RequestBitmapContainer(sPath, std::move(onLoaded),
														  {.bNameIsLocation = options.bNameIsLocation,
														   .bAddToBitmaps = false,
														   .bServerImage = options.bServerImage}),
		 sPath, options.iChildIndex);
}

void Sprite::LoadATFBackground(const std::string& sFile, std::function<void()> onLoaded)
{
	Show(AssetManager::Instance()->RequestBitmapContainerNew(sFile, std::move(onLoaded),
															 {.bForceInstall = true}),
		 sFile, -1);
}

void Sprite::Show(const Ref<BitmapContainer>& picture, const std::string& sPath, int iChildIndex)
{
	Ref<SpriteContainer> holder = New<SpriteContainer>();
	// The list keeps the holder alive while its picture loads, and dispose finds it there.
	UsePictures().aLoaded.push_back(holder);
	holder->SetImageString(sPath);
	// The holder's sprite takes its place among the children now, before the picture goes in, so a
	// late arrival does not change the order.
	addChildAt(holder->getSprite(), iChildIndex < 0 ? numChildren() : iChildIndex);
	holder->addChild(picture);
}

classic::Sprite* Sprite::getFlashSprite()
{
	Ref<classic::Sprite>& shadow = UsePictures().m_FlashSprite;
	// Filled only once, from the direct children present at that moment; addChild below passes on
	// the Bitmap children that come later.
	if (!shadow) {
		shadow = New<classic::Sprite>();
		for (int i = 0; i < numChildren(); ++i)
			if (auto* pBitmap = dynamic_cast<Bitmap*>(getChildAt(i)))
				shadow->addChild(pBitmap->bitmap);
	}
	return shadow;
}

display::Node* Sprite::addChild(display::Node* pChild)
{
	if (m_pPictures && m_pPictures->m_FlashSprite)
		if (auto* pBitmap = dynamic_cast<Bitmap*>(pChild))
			m_pPictures->m_FlashSprite->addChild(pBitmap->bitmap);
	return Container::addChild(pChild);
}

void Sprite::dispose()
{
	// Keeps the sprite alive to the end of this method, even if the last other reference goes on
	// the way.
	Ref<Sprite> held = this;
	// The list is emptied before the holders are disposed of, so a second dispose finds none of
	// them.
	if (m_pPictures)
		for (Ref<SpriteContainer>& holder : std::exchange(m_pPictures->aLoaded, {}))
			holder->dispose();
	for (int i = numChildren() - 1; i >= 0; --i)
		if (auto* pBitmap = dynamic_cast<Bitmap*>(getChildAt(i)))
			pBitmap->FreeTexture();
	graphics.clear(); // first: a disposed image no longer knows its texture
	Container::dispose();
}
