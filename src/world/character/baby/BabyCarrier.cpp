/*
 * Shows a baby's picture in the carrier's arms and puts the HUD away for as long. PickUp creates
 * the sprite and PutDown disposes of it; whether it exists is what IsCarrying tells, and Show and
 * Rock do nothing without it.
 */
#include "world/character/baby/BabyCarrier.h"

#include <numbers>

#include "engine/skeletal/SkeletalSprite.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"

static const Vec2F kvMiddleOfBundle(47, 35.5);

BabyCarrier::BabyCarrier(Character& carrier) : m_Carrier(carrier) {}
BabyCarrier::~BabyCarrier() = default;

static void PutHudAway(bool bAway)
{
	HudManager& hud = *HudManager::Instance();
	hud.DisableHUD(bAway);
	bAway ? hud.HideButtons() : hud.ShowButtons();
	hud.HideFriendsButtons(bAway);
	hud.HideFriendsBarButtons(bAway);
}

void BabyCarrier::PickUp(Character& baby, bool bCrying)
{
	HudManager::Instance()->RemoveAllContextMenus();
	m_baby = &baby;
	m_CarryBabySprite = New<Sprite>();
	m_CarryBabySprite->setPivotX(kvMiddleOfBundle.x);
	m_CarryBabySprite->setPivotY(kvMiddleOfBundle.y);
	const double fLower = m_Carrier.GetIsChild() ? 20 : m_Carrier.GetIsToddler() ? 30 : 0;
	// The pivot is added so that the picture's top edge ends up at 120 for an adult, 140 for a
	// child and 150 for a toddler, while it still turns about its middle.
	m_CarryBabySprite->setPosition(45.5, 120 + fLower + kvMiddleOfBundle.y);
	m_Carrier.addChild(m_CarryBabySprite);
	Show(bCrying ? kiPhaseCrying : kiPhaseContent);
	m_Carrier.GetSkeleton()->SetAnimation("HOLD_BABY");
	PutHudAway(true);
}

void BabyCarrier::PutDown()
{
	if (!IsCarrying())
		return;
	std::exchange(m_CarryBabySprite, nullptr)->dispose();
	m_Carrier.GetSkeleton()->SetAnimation("IDLE");
	PutHudAway(false);
}

void BabyCarrier::Show(int iPhase)
{
	if (!IsCarrying() || !m_baby)
		return;
	// The sprite itself is kept, so its pivot, place and rotation outlast a change of picture.
	m_CarryBabySprite->removeChildren();
	m_CarryBabySprite->LoadSprite(m_baby->GetCarrySpriteName(true, iPhase));
}

void BabyCarrier::Rock()
{
	if (IsCarrying())
		m_CarryBabySprite->setRotation(m_Carrier.GetSkeleton()->GetBone("Head")->GetFrameRotation() *
									   std::numbers::pi / 180);
}
