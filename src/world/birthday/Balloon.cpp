/*
 * Shows a balloon that bobs in its room until it is touched, then bursts and does what its mode
 * asks for. TouchResponse starts the burst, Update moves on either Bob or Burst, and Burst calls
 * Popped when flash and shreds are over. After Invalidate no touch is detected and Update does
 * nothing.
 */
#include "world/birthday/Balloon.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/effects/FallingObjectManager.h"
#include "engine/sprite/SSSprite.h"
#include "engine/utility/MathsHelper.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/birthday/BirthdayManager.h"
#include "world/collectable/CollectableManager.h"
#include "world/family/dialogs/BirthdayDialog.h"
#include "world/house/room/Room.h"

#include <cmath>
#include <numbers>

static Ref<Sprite> BalloonPicture(const char* pImage, const Vec2F& vMiddle)
{
	Ref<Sprite> picture = New<SSSprite>("party", pImage);
	picture->setName(pImage);
	picture->centrePivot();
	picture->SetPos(vMiddle);
	return picture;
}

Balloon::Balloon(Room* pRoom, double x, double y, Mode eMode)
	: m_Room(pRoom),
	  m_vRest(x, y),
	  m_Mode(eMode),
	  m_Sprite(BalloonPicture("BIG_BALLOON", m_vRest)),
	  m_PopFlash(BalloonPicture("FLASH", m_vRest)),
	  m_DebrisLayer(New<Sprite>())
{
	constexpr double kfFadeRate = 4;
	m_PopFlash->setVisible(false);
	m_DebrisLayer->setVisible(false);
	std::vector<Ref<SSSprite>> aShreds;
	for (const char* pShred : {"BALLOON_BIT_1", "BALLOON_BIT_2", "BALLOON_BIT_3"})
		aShreds.push_back(New<SSSprite>("party", pShred));
	m_FallingObjectManager = New<FallingObjectManager>(aShreds, std::vector{m_DebrisLayer}, kfFadeRate);
}

Balloon::~Balloon() { Invalidate(); }

void Balloon::Invalidate()
{
	m_IsValid = false;
	for (Sprite* pPart : {GetSprite(), GetPopSprite(), GetDebrisLayer()})
		pPart->removeFromParent();
}

bool Balloon::TouchDetection(const Vec2F& vPoint) const
{
	// Validity is tested first, since an invalidated sprite has no parent. The point is in the
	// parent's coordinates.
	return m_IsValid && m_Sprite->bounds(m_Sprite->parent()).contains(vPoint.x, vPoint.y);
}

void Balloon::TouchResponse()
{
	using std::numbers::pi;
	constexpr int kiNumDebris = 3;
	// A second touch must not throw more shreds.
	if (std::exchange(m_bBurst, true))
		return;
	m_Sprite->setVisible(false);
	for (int i = 0; i < kiNumDebris; ++i) {
		// The angle lies within 45 degrees of a quarter turn, or of its opposite, so shreds fly
		// mostly sideways: pi / 2 gives (-25, 0), and with pi added (25, 0).
		double fAngle = MathsHelper::RandomFloat(pi / 4, 3 * pi / 4);
		fAngle += MathsHelper::RandomBool() ? pi : 0;
		m_FallingObjectManager->AddObject(m_vRest.x, m_vRest.y, -25 * std::sin(fAngle),
										  -25 * std::cos(fAngle), MathsHelper::RandomFloat(-pi / 4, pi / 4),
										  {0, 25});
	}
}

void Balloon::Update(double fSeconds)
{
	if (m_IsValid)
		m_bBurst ? Burst(fSeconds) : Bob(fSeconds);
}

void Balloon::Bob(double fSeconds)
{
	// Both sines below repeat after 2 pi, so wrapping the timer there causes no jump.
	m_BobTimer = std::fmod(m_BobTimer + fSeconds, 2 * std::numbers::pi);
	const double fSwing = std::sin(m_BobTimer);
	m_Sprite->SetPos(m_vRest.Add({10 * fSwing, 15 * fSwing}));
	m_Sprite->setRotation(0.05 * std::numbers::pi * fSwing);
	m_Sprite->setScaleY(1 + 0.03 * std::sin(5 * m_BobTimer));
}

void Balloon::Burst(double fSeconds)
{
	// The flash reaches full size after a tenth of a second and is then hidden, while the shreds
	// may go on falling.
	m_PopScale += 10 * fSeconds;
	m_PopFlash->setScale(std::min(m_PopScale, 1.0));
	m_PopFlash->setVisible(m_PopScale <= 1);
	m_FallingObjectManager->Update(fSeconds);
	if (m_PopScale > 1 && m_FallingObjectManager->IsEmpty())
		Popped();
}

void Balloon::Popped()
{
	constexpr int kiTeaserReward = 50;
	// Comes first, so that Update cannot lead here again.
	Invalidate();
	if (m_Mode == MODE_BIRTHDAY) {
		if (Person* pPerson = BirthdayManager::Instance()->GetBirthdayPerson())
			HudManager::Instance()->QueueDialog(New<BirthdayDialog>(*pPerson));
		else // they have moved out meanwhile
			BirthdayManager::Instance()->DestroyAllBalloons();
		return;
	}
	Ghost::Instance()->ShowMessage(Ghost::kiMessageSetupBirthdayReminder);
	// The resting place is relative to the room, so the room's x is added.
	CollectableManager::Instance()->SpawnCoins(m_vRest.x + m_Room->x(), m_vRest.y, kiTeaserReward);
	CollectableManager::Instance()->SpawnXP(m_vRest.x + m_Room->x(), m_vRest.y, kiTeaserReward);
	Inventory::Instance()->SetItem(InventoryItem::kiNoBirthdayShowTS,
								   PlayerStats::Instance()->GetEstimatedServerTime());
	// Comes last, since the lines above still read this balloon's members and it may be among
	// those let go.
	BirthdayManager::Instance()->DestroyAllBalloons();
}
