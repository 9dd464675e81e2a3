/*
 * Stacks the images of a button's states in one sprite and shows one of them at a time. Once the
 * up image has loaded, an invisible shape of its size is laid over them and takes the mouse. Its
 * handlers switch the images and turn a press followed by a release into a click. Pulsing runs on
 * a timer that scales the whole button about its middle.
 */
#include "engine/flashLegacy/FlashUIButton.h"

#include <numbers>

#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapContainer.h"
#include "engine/asset/BitmapManager.h"
#include "engine/flashLegacy/FlashTextObject.h"
#include "platform/base/Clock.h"

using classic::EventType;

FlashUIButton::FlashUIButton(ClickCallback callback, const std::string& sUp, const std::string& sDown,
							 const std::string& sOver, const FlashUIButtonOptions& options)
	: m_ClickedCallback(std::move(callback)),
	  m_Userdata(options.userData),
	  m_SuperSprite(New<FlashSprite>()),
	  gfxName(sUp)
{
	addChild(m_SuperSprite);
	m_OverGfx = AddImage(sOver.empty() ? sUp : sOver);
	m_DownGfx = AddImage(sDown);
	// Only the up image reports its arrival, since the click shape takes its size from it.
	m_UpGfx = AddImage(sUp, Bind(this, &FlashUIButton::AssetAvailableCallback));
	if (!options.sGreyed.empty())
		m_GreyedGfx = AddImage(options.sGreyed);
	Show(m_UpGfx);
	// The picture may have been there already, before the holder was known.
	if (m_UpGfx->GetBitmapContainer() && m_UpGfx->GetBitmapContainer()->Loaded())
		AssetAvailableCallback();
}

FlashUIButton::~FlashUIButton()
{
	// The timer calls a method bound to this button, so it must not tick on after it.
	if (m_pulseTimer)
		m_pulseTimer->stop();
}

Ref<FlashSpriteContainer> FlashUIButton::AddImage(const std::string& sPath, std::function<void()> onLoaded)
{
	Ref<FlashSpriteContainer> image = New<FlashSpriteContainer>();
	m_SuperSprite->addChild(image->getSprite());
	image->addChild(AssetManager::Instance()->RequestBitmapContainerNew(sPath, std::move(onLoaded),
																		{.bCreateTexture = false}));
	return image;
}

void FlashUIButton::AssetAvailableCallback()
{
	// Both the loader and the constructor may call this. If the picture is there at once, the
	// first call can come while AddImage still runs and m_UpGfx is null; the constructor then
	// calls again.
	if (m_ClickShape || !m_UpGfx)
		return;
	m_ClickShape = New<FlashSprite>();
	// An alpha of 0 keeps the shape unseen, yet a classic fill still takes the mouse.
	m_ClickShape->graphics.beginFill(0xFF0000, 0);
	m_ClickShape->graphics.drawRoundRect(0, 0, GetWidth(), GetHeight(), 8, 8);
	m_ClickShape->graphics.endFill();
	m_SuperSprite->addChild(m_ClickShape);
	// The listeners depend on a callback being known at this moment; SetClickCallback adds none
	// later.
	if (!m_ClickedCallback)
		return;
	m_ClickShape->addEventListener(EventType::MouseDown, Bind(this, &FlashUIButton::MouseDownHandler));
	m_ClickShape->addEventListener(EventType::MouseUp, Bind(this, &FlashUIButton::MouseUpHandler));
	m_ClickShape->addEventListener(EventType::MouseOver, Bind(this, &FlashUIButton::MouseOverHandler));
	m_ClickShape->addEventListener(EventType::MouseOut, Bind(this, &FlashUIButton::MouseOutHandler));
}

void FlashUIButton::Destroy()
{
	StopPulsing();
	m_UpGfx->removeBitmap(); // its arrival would make the button answer after all
	m_SuperSprite->removeChildren();
	m_ClickShape = nullptr;
	BitmapManager::Instance()->DestroyBitmap(gfxName);
}

void FlashUIButton::Show(const FlashSpriteContainer* pImage)
{
	for (const auto& image : {m_OverGfx, m_DownGfx, m_UpGfx, m_GreyedGfx})
		if (image)
			image->getSprite()->setVisible(image == pImage);
}

void FlashUIButton::SetIsGreyed(bool bGreyed)
{
	// Setting the same state again changes nothing. A real change also forgets a press under way,
	// so its release does not click.
	if (std::exchange(m_bIsGreyed, bGreyed) == bGreyed)
		return;
	m_bIsDown = false;
	Show(bGreyed && m_GreyedGfx ? m_GreyedGfx : m_UpGfx);
	if (!m_GreyedGfx)
		setAlpha(bGreyed ? kfGreyedAlpha : 1);
}

void FlashUIButton::MouseDownHandler(classic::Event& event)
{
	event.stopImmediatePropagation();
	if (m_bIsGreyed)
		return;
	Show(m_DownGfx);
	m_bIsDown = true;
}

void FlashUIButton::MouseUpHandler(classic::Event& event)
{
	event.stopImmediatePropagation();
	if (m_bIsGreyed)
		return;
	Show(m_OverGfx);
	if (std::exchange(m_bIsDown, false) && m_ClickedCallback) {
		// The callback may replace the button's own callback while it runs; the copy keeps the
		// running one alive.
		ClickCallback callback = m_ClickedCallback;
		callback(std::any(m_Userdata));
	}
}

void FlashUIButton::MouseOverHandler(classic::Event& event)
{
	event.stopPropagation();
	if (!m_bIsGreyed)
		Show(m_OverGfx);
}

void FlashUIButton::MouseOutHandler(classic::Event& event)
{
	event.stopPropagation();
	if (m_bIsGreyed)
		return;
	Show(m_UpGfx);
	m_bIsDown = false;
}

void FlashUIButton::setButtonText(const std::string& sText)
{
	for (int i = 0; i < m_SuperSprite->numChildren(); ++i)
		if (auto pLabel = dynamic_cast<FlashTextObject*>(m_SuperSprite->getChildAt(i)))
			return pLabel->SetText(sText);
	Trace("WARNING: Trying to set text of a UIButton which does not have a TextObject child");
}

void FlashUIButton::StartPulsing()
{
	if (m_pulseTimer)
		return;
	// Kept in a member because StopPulsing must take back exactly this shift, even if the size of
	// the up image has changed since. For a 100 by 40 image it is 50, 20: the images move to -50,
	// -20 and the button by 50, 20, so nothing seems to move.
	m_vPulseShift = {GetWidth() / 2, GetHeight() / 2};
	ShiftCentre(1);
	pulseStartTime = Clock::Running();
	m_pulseTimer = Timer::Every(0.02, Bind(this, &FlashUIButton::UpdatePulse));
}

void FlashUIButton::StopPulsing()
{
	if (!m_pulseTimer)
		return;
	m_pulseTimer->stop();
	m_pulseTimer = nullptr;
	ShiftCentre(-1);
	setScale(1);
}

// It scales about its own origin, so the images move and the button the other way.
void FlashUIButton::ShiftCentre(double fDirection)
{
	double dx = m_vPulseShift.x * fDirection, dy = m_vPulseShift.y * fDirection;
	m_SuperSprite->setPosition(m_SuperSprite->x() - dx, m_SuperSprite->y() - dy);
	setPosition(x() + dx, y() + dy);
}

void FlashUIButton::UpdatePulse()
{
	constexpr double kfPeriod = 1000, kfPulseScale = 0.05;
	double fTime = Clock::Running() - pulseStartTime;
	// Swings smoothly between 1 and 1.05: at time 0 the cosine is 1 and the scale 1, at 250 it is
	// 1.025, at 500 the cosine is -1 and the scale 1.05, and at 1000 it is 1 again.
	setScale(1 + kfPulseScale * (1 - std::cos(2 * std::numbers::pi * fTime / kfPeriod)) / 2);
}
