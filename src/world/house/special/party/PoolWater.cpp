/*
 * Draws the tap and the pool's water and moves the water between empty and full. StartFilling and
 * StartDraining merely set the flow; Update does the moving frame by frame and sets the flow back
 * to still at either end. Ripple and splash are children of the water, so they travel with it.
 */
#include "world/house/special/party/PoolWater.h"

static constexpr const char* ksPoolSheet = "poolroom";
// Y grows downwards, so full is the smaller number. The 115 units between take 1.15 seconds at
// this speed.
static constexpr double kfWaterFullY = 450, kfWaterEmptyY = 565, kfWaterSpeed = 100, kfWaterFadeRate = 2;

PoolWater::PoolWater()
{
	setTouchable(false); // a press would be lost with the picture that it began on
	auto AddPart = [](Sprite* pParent, double x, double y) {
		Ref<Sprite> part = New<Sprite>();
		part->setPosition(x, y);
		pParent->addChild(part);
		return part;
	};
	m_TapWater = AddPart(this, 630, 330);
	m_TapBox = AddPart(this, 600, 234);
	m_Water = AddPart(this, 526, kfWaterEmptyY);
	m_Water->SetBitmapFromSpriteSheet(ksPoolSheet, "WATER_POOL");
	m_Water->setAlpha(0);
	m_WaterRipple = AddPart(m_Water, 35, 0);
	m_WaterSplash = AddPart(m_Water, 60, -50);
	SetFlow(Flow::Still);
}

bool PoolWater::IsOnTap(const Vec2F& vInRoom) const
{
	const double fAcross = vInRoom.x - m_TapBox->x(), fDown = vInRoom.y - m_TapBox->y();
	// The right and bottom edges lie outside.
	return fAcross >= 0 && fAcross < m_TapBox->width() && fDown >= 0 && fDown < m_TapBox->height();
}

void PoolWater::StartFilling() { SetFlow(Flow::Filling); }

void PoolWater::StartDraining() { SetFlow(Flow::Draining); }

void PoolWater::SetFlow(Flow eFlow)
{
	m_eFlow = eFlow;
	for (Sprite* pPart : {m_TapWater.get(), m_WaterRipple.get(), m_WaterSplash.get()})
		pPart->setVisible(eFlow == Flow::Filling);
}

void PoolWater::Update(double fSeconds, Tap eTap)
{
	m_fTime += fSeconds;
	if (m_eFlow == Flow::Filling)
		Rise(fSeconds);
	else if (m_eFlow == Flow::Draining)
		Sink(fSeconds);
	ShowTap(eTap);
}

void PoolWater::Rise(double fSeconds)
{
	// The water is opaque after half a second, well before it reaches the top.
	m_Water->setAlpha(std::min(1.0, m_Water->alpha() + kfWaterFadeRate * fSeconds));
	m_Water->setY(std::max(kfWaterFullY, m_Water->y() - kfWaterSpeed * fSeconds));
	ShowStream();
	if (m_Water->y() <= kfWaterFullY)
		SetFlow(Flow::Still);
}

void PoolWater::Sink(double fSeconds)
{
	constexpr double kfShallowY = 500;
	m_Water->setY(std::min(kfWaterEmptyY, m_Water->y() + kfWaterSpeed * fSeconds));
	// Fading waits until the water is shallow. From 500 it takes half a second, so the water is
	// invisible at about 550, before it touches the floor.
	if (m_Water->y() >= kfShallowY)
		m_Water->setAlpha(std::max(0.0, m_Water->alpha() - kfWaterFadeRate * fSeconds));
	if (m_Water->y() >= kfWaterEmptyY) {
		// One long frame can reach the floor with some opacity left.
		m_Water->setAlpha(0);
		SetFlow(Flow::Still);
	}
}

void PoolWater::ShowStream()
{
	constexpr double kfFrameTime = 0.1;
	const int iFrame = int(m_fTime / kfFrameTime);
	if (std::exchange(m_iStreamFrame, iFrame) == iFrame)
		return;
	// At 1.23 seconds the frame is 12, which gives FLOW_1, RIPPLE_3 and SPLASH_1. Cycles of 2, 5
	// and 3 pictures repeat together only after 30 frames, or three seconds.
	m_TapWater->SetBitmapFromSpriteSheet(ksPoolSheet, "FLOW_" + std::to_string(1 + iFrame % 2));
	m_WaterRipple->SetBitmapFromSpriteSheet(ksPoolSheet, "RIPPLE_" + std::to_string(1 + iFrame % 5));
	m_WaterSplash->SetBitmapFromSpriteSheet(ksPoolSheet, "SPLASH_" + std::to_string(1 + iFrame % 3));
}

void PoolWater::ShowTap(Tap eTap)
{
	// A ready tap looks open in the second half of each second: shut at 7.3, open at 7.8.
	const bool bOpen = m_eFlow == Flow::Filling || (eTap == Tap::Ready && std::fmod(m_fTime, 1) >= 0.5);
	const char* pImage = eTap == Tap::Broken ? "TAP_OLD" : bOpen ? "TAP_ON" : "TAP_OFF";
	if (std::exchange(m_sTapImage, pImage) != pImage)
		m_TapBox->SetBitmapFromSpriteSheet(ksPoolSheet, pImage);
}
