/*
 * Builds a tile out of child sprites and runs its locks and taps. Init lays the frame at the
 * bottom and starts listening for touches; what the owner then adds goes through AddSprite, which
 * lists it in displayObjects so that Clear can dispose of it. SetLocked and Deactivate share one
 * overlay, made by UseLock, that lies above the added sprites and turns the tile off.
 * HandleMouseUp drops taps while it is off, and otherwise hands them to the owner through
 * ReportTap. Init must come first, as AddText, AddImage and SetLocked do nothing before it.
 */
#include "screens/shop/browser/HudAssetBrowserTile.h"

#include "data/config/GameConfig.h"
#include "data/player/UnlockManager.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/SSSprite.h"
#include "engine/widgets/TouchButton.h"
#include "goals/tutorial/Tutorial.h"
#include "platform/display/Stage.h"
#include "screens/ghost/Ghost.h"
#include "screens/shop/NewTag.h"
#include "screens/shop/Purchase.h"
#include "screens/shop/browser/TileLock.h"
#include "screens/shop/browser/TilePicture.h"

HudAssetBrowserTile::HudAssetBrowserTile(double fWidth, double fHeight, int iID, TapCallback onTap,
										 TileOptions options)
	: id(iID),
	  tileWidth(fWidth),
	  tileHeight(fHeight),
	  mouseClickCallback(std::move(onTap)),
	  m_Options(std::move(options))
{
	if (m_Options.sFrame.empty())
		m_Options.sFrame = m_Options.bSpecial ? "specialFrame_grid9" : "frame_grid9";
}

HudAssetBrowserTile::~HudAssetBrowserTile() = default;

void HudAssetBrowserTile::Init()
{
	// A second call would add another frame and another touch event. Destroy resets the flag.
	if (std::exchange(initialized, true))
		return;
	Ref<Sprite> frame;
	if (m_Options.bGrid9) {
		double fCorner = m_Options.sFrame == "Shared_Quest_BG_9grid" ? 15 : 31;
		frame = New<Grid9Sprite>(m_Options.sSheet, m_Options.sFrame, tileWidth, tileHeight, fCorner, fCorner);
	} else {
		frame = New<SSSprite>(m_Options.sSheet, m_Options.sFrame);
		frame->setScaleX(0.9);
	}
	getSprite()->addChildAt(frame, 0);
	getSprite()->AddTouchEvent(Bind(this, &HudAssetBrowserTile::HandleMouseUp));
}

void HudAssetBrowserTile::Clear()
{
	for (const Ref<display::Node>& element : std::exchange(displayObjects, {}))
		element->dispose();
	// Buttons are in displayObjects too, so they are disposed of by now and just the references
	// go.
	buttons.clear();
	m_aHiddenByPicker.clear();
	m_image = nullptr, m_pickerSprite = nullptr, newTag = nullptr;
}

// The empty sprite keeps its place on its page, for the next Init.
void HudAssetBrowserTile::Destroy()
{
	Clear();
	if (lockedOverlay)
		RemoveLock();
	Sprite* pSprite = getSprite();
	// Dispose must take the child off its parent, or this loop would not end. The Ref holds the
	// child until that is done.
	while (pSprite->numChildren())
		Ref(pSprite->getChildAt(0))->dispose();
	pSprite->RemoveTouchEvents();
	initialized = false;
}

// ---- What it shows

TextObject* HudAssetBrowserTile::AddText(const std::string& sText, int iSize, double x, double y,
										 const TileTextOptions& options)
{
	if (!initialized)
		return nullptr;
	// The box grows with the text: size 24 needs 24 * 4 / 3 + 6 = 38, while size 14 needs 24 and
	// keeps the default of 25.
	Ref<TextObject> text =
		New<TextObject>(sText, 0, 0,
						TextOptions{.iSize = iSize,
									.iWidth = options.iWidth,
									.iHeight = std::max(options.iHeight, iSize * 4 / 3 + 6),
									.sAlign = options.sAlign,
									.uiColour = options.uiColour,
									.uiOutlineColour = options.uiOutlineColour,
									.bShrinkToFit = true});
	// Names may have a word that is wider than any tile.
	TextLook::CutToFit(text->GetTextField(), options.iWidth, std::numeric_limits<double>::infinity());
	text->setName(options.sName);
	AddSprite(text, x, y);
	return text;
}

Sprite* HudAssetBrowserTile::AddImageSpriteSheet(const std::string& sSheet, const std::string& sImage,
												 double x, double y, const TilePictureOptions& options)
{
	if (!initialized)
		return nullptr;
	Ref<TilePicture> picture = New<TilePicture>(sImage, options);
	AddSprite(picture, x, y);
	picture->TakeFromSheet(sSheet);
	return picture;
}

Sprite* HudAssetBrowserTile::AddImage(const std::string& sPath, double x, double y,
									  const TilePictureOptions& options)
{
	if (!initialized)
		return nullptr;
	Ref<TilePicture> picture = New<TilePicture>(sPath, options);
	AddSprite(picture, x, y);
	picture->Load();
	return picture;
}

Sprite* HudAssetBrowserTile::AddThumb(const std::string& sPath, double x, double y)
{
	return AddImage(sPath, x, y, {.fWidth = 115, .fHeight = 100, .bFillBox = true});
}

Sprite* HudAssetBrowserTile::AddPriceLine(const ShopPrice& price, double y)
{
	if (!initialized)
		return nullptr;
	Ref<Sprite> line = price.CreateLine(tileWidth);
	AddSprite(line, 0, y);
	return line;
}

void HudAssetBrowserTile::AddSprite(display::Node* pSprite, double x, double y, int iLayer)
{
	Sprite* pTile = getSprite();
	// New sprites go below the lock. With frame, text and lock as children, the lock has index 2:
	// a sprite without a layer goes in at 2 and pushes the lock to 3. A larger layer is cut to the
	// same place, and layer 0 is behind the frame.
	int iTop = lockedOverlay ? pTile->getChildIndex(lockedOverlay) : pTile->numChildren();
	pSprite->setPosition(x, y);
	pTile->addChildAt(pSprite, iLayer < 0 ? iTop : std::min(iLayer, iTop));
	displayObjects.push_back(pSprite);
}

void HudAssetBrowserTile::AddButton(TouchButton* pButton, double x, double y)
{
	AddSprite(pButton, x, y);
	buttons.push_back(pButton);
	// The tile may be locked or disabled already, and then the button has to start grey.
	pButton->SetIsGreyed(!enabled);
}

void HudAssetBrowserTile::AddTextButton(TouchButton* pButton, double x, double y)
{
	AddSprite(pButton, x, y);
}

void HudAssetBrowserTile::AddNewTag(double x, double y)
{
	removeNewTag();
	AddSprite(newTag = New<NewTag>(x, y), 0, 0);
}

void HudAssetBrowserTile::removeNewTag()
{
	if (Ref<display::Node> tag = std::exchange(newTag, nullptr)) {
		// Off the list before it is disposed of, or Clear would dispose of it a second time.
		std::erase(displayObjects, tag);
		tag->dispose();
	}
}

display::Node* HudAssetBrowserTile::GetDisplayObjectByName(const std::string& sName) const
{
	// If several share a name, the one added first is found.
	auto found = std::ranges::find(displayObjects, sName, &display::Node::name);
	return found == displayObjects.end() ? nullptr : found->get();
}

TouchButton* HudAssetBrowserTile::GetButton() const { return buttons.empty() ? nullptr : buttons[0].get(); }

void HudAssetBrowserTile::SetImage(const std::string& sPath, double x, double y,
								   const TilePictureOptions& options)
{
	if (m_image)
		m_image->dispose();
	// The caller's options are copied to wrap onLoaded: the tile's own ImageAvailableCallback runs
	// first, then the caller's.
	TilePictureOptions told = options;
	told.onLoaded = [tell = Bind(this, &HudAssetBrowserTile::ImageAvailableCallback),
					 onLoaded = options.onLoaded]() mutable {
		tell();
		if (onLoaded)
			onLoaded();
	};
	AddSprite(m_image = New<TilePicture>(sPath, told), x, y);
}

void HudAssetBrowserTile::AddImageCenter(const std::string& sPath)
{
	// A tile of 130 by 180 gets a box of 118 by 168 at (6, 6).
	constexpr double kfInset = 6; // the frame stays in view
	if (initialized)
		SetImage(sPath, kfInset, kfInset,
				 {.fWidth = tileWidth - 2 * kfInset, .fHeight = tileHeight - 2 * kfInset});
}

void HudAssetBrowserTile::LoadTile()
{
	if (m_image)
		m_image->Load();
}

void HudAssetBrowserTile::fadeIn(double fSeconds, double fDelay)
{
	if (m_image)
		m_image->fadeIn(fSeconds, fDelay);
}

// ---- Locks

void HudAssetBrowserTile::SetUnlockLevel(int iLevel, int iUnlockID)
{
	// This relabels a lock that is there already but neither sets nor lifts one; UpdateLock or
	// SetLocked does that.
	unlockLevel = iLevel, unlockID = iUnlockID;
	if (lockedOverlay)
		lockedOverlay->SetLevel(iLevel);
}

bool HudAssetBrowserTile::UnlockedEarly() const
{
	return unlockID != kiNoUnlockID && UnlockManager::Instance()->IsUnlocked(unlockID);
}

void HudAssetBrowserTile::UpdateLock(int iPlayerLevel, int iOwnerUpgradeLevel)
{
	if (m_bOwnersLock)
		return;
	// A level equal to the required one is enough. With upgrade level 2 and an owner at 1, the
	// lock reads "UPGRADE LEVEL 3 REQUIRED", as levels count from 0. After an early unlock both
	// getters give 0, so the next update lifts the lock.
	bool bByUpgrade = iOwnerUpgradeLevel < GetUpgradeLevel();
	SetLocked(bByUpgrade || iPlayerLevel < GetUnlockLevel(), {.bUpgrade = bByUpgrade});
}

void HudAssetBrowserTile::SetLocked(bool bLocked, const TileLockOptions& options)
{
	// Unlocking a tile that isn't locked must stop here: RemoveLock needs an overlay, and it would
	// enable a tile that its owner had disabled. A panel from Deactivate on an unlocked tile stays
	// for the same reason.
	if (!initialized || (!bLocked && !locked))
		return;
	if (!bLocked)
		return RemoveLock();
	locked = true;
	m_bOwnersLock = !options.sText.empty();
	TileLock& lock = UseLock();
	if (m_bOwnersLock)
		lock.ShowText(options.sText);
	else if (options.bUpgrade)
		lock.ShowText("UPGRADE LEVEL " + std::to_string(GetUpgradeLevel() + 1) + " REQUIRED");
	else
		lock.ShowLevel(unlockLevel);
	if (unlockID == kiNoUnlockID)
		return;
	std::function<void()> onPressed;
	// Without an operation the lock shows its unlock button greyed.
	if (!Tutorial::Instance()->Running()) // all through it the ghost is speaking, and can't ask
		onPressed = Bind(this, &HudAssetBrowserTile::UnlockEarly);
	lock.OfferUnlock(GameConfig::GetJewelPrice("Early Unlock"), std::move(onPressed));
}

void HudAssetBrowserTile::Deactivate() { UseLock().ShowNothing(); }

TileLock& HudAssetBrowserTile::UseLock()
{
	// Not SetEnabled(false), whose alpha applies to the whole tile and would make the lock pale as
	// well.
	DisableUndimmed();
	// Where an early unlock is offered, its button takes the place of the tile's own.
	const bool bIdleButton = !buttons.empty() && unlockID == kiNoUnlockID;
	if (!lockedOverlay)
		lockedOverlay = New<TileLock>(tileWidth, tileHeight, bIdleButton);
	getSprite()->addChild(lockedOverlay);
	return *lockedOverlay;
}

void HudAssetBrowserTile::RemoveLock()
{
	std::exchange(lockedOverlay, nullptr)->dispose();
	locked = m_bOwnersLock = false;
	// UseLock had turned the tile off. This turns it on whatever its state was before the lock.
	SetEnabled(true);
}

// The answer counts even if the tile has gone meanwhile.
void HudAssetBrowserTile::UnlockEarly()
{
	Purchase unlock{.price = ShopPrice::Jewels(GameConfig::GetJewelPrice("Early Unlock")),
					.sReason = "unlock item early - " + std::to_string(unlockID),
					.deliver = [iUnlockID = unlockID, tile = Weak(this)] {
						UnlockManager::Instance()->AddUnlockItem(iUnlockID);
						if (tile)
							tile->SetLocked(false);
						return true;
					}};
	Ghost::Instance()->ShowQuestion("Do you wish to unlock this early for " +
										std::to_string(unlock.price.iAmount) + " jewels?",
									[unlock](int iAnswer) {
										Purchase agreed = unlock; // this callback goes with the question
										Ghost::Instance()->Dismiss();
										if (iAnswer == Ghost::kiArg_Yes)
											agreed.Complete();
									});
}

// ---- Taps

void HudAssetBrowserTile::SetEnabled(bool bEnabled)
{
	enabled = bEnabled;
	// ToggleSelected writes the same alpha, so the later of the two calls decides how pale the
	// tile is.
	getSprite()->setAlpha(bEnabled ? 1 : 0.4);
	GreyButtons();
}

void HudAssetBrowserTile::DisableUndimmed()
{
	enabled = false;
	GreyButtons();
}

void HudAssetBrowserTile::GreyButtons()
{
	for (TouchButton* pButton : buttons)
		pButton->SetIsGreyed(!enabled);
}

void HudAssetBrowserTile::HandleMouseUp(display::TouchEvent& event)
{
	// Stopped before the test, so that a tap on a disabled tile doesn't go on to its parents.
	event.stopImmediatePropagation();
	if (!enabled)
		return;
	// The choice is stored before the tap is reported, so the callback can read it with
	// GetCurrencySelection. On a tile 130 wide, x = 64 picks coins and x = 65 jewels.
	if (const display::Touch* pTouch = event.getTouch(getSprite(), display::Phase::Ended);
		pTouch && IsPickerMode())
		m_currencySelectionResult =
			pTouch->location(getSprite()).x < tileWidth / 2 ? kiPickedCoins : kiPickedJewels;
	ReportTap();
}

void HudAssetBrowserTile::ReportTap()
{
	if (!mouseClickCallback)
		return;
	// The callback may destroy the tile or drop it from its tab; this reference keeps it alive for
	// the stage test below.
	Ref<HudAssetBrowserTile> held = this;
	TapCallback onTap = mouseClickCallback; // which may set another one
	onTap(id, m_Options.sParam);
	if (!getSprite()->stage()) // gone with its tap
		display::Stage::Instance()->dropSecondTap();
}

void HudAssetBrowserTile::AddPickerSprite(display::Node* pPicker, double x, double y)
{
	m_pickerSprite = pPicker;
	pPicker->setVisible(false);
	AddSprite(pPicker, x, y);
}

void HudAssetBrowserTile::EnableCurrencyPicker()
{
	if (!m_pickerSprite || IsPickerMode())
		return;
	// Elements that were hidden already aren't noted, so HideCurrencyPicker won't bring them up.
	// The picker is in this list too, but still invisible here.
	for (display::Node* pElement : displayObjects)
		if (pElement->visible()) {
			pElement->setVisible(false);
			m_aHiddenByPicker.push_back(pElement);
		}
	m_pickerSprite->setVisible(true);
}

void HudAssetBrowserTile::HideCurrencyPicker()
{
	// The references are weak, so an element that has gone in the meantime reads as null and is
	// skipped.
	for (display::Node* pElement : std::exchange(m_aHiddenByPicker, {}))
		if (pElement)
			pElement->setVisible(true);
	if (m_pickerSprite)
		m_pickerSprite->setVisible(false);
}

void HudAssetBrowserTile::ToggleSelected()
{
	m_bSelected = !m_bSelected;
	getSprite()->setAlpha(m_bSelected ? 1 : 0.5);
}
