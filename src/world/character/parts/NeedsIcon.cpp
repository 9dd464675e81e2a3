/*
 * Chooses what a character's thought bubble shows and keeps it in place. Update decides afresh
 * from the character's state and hands the result to Show, which rebuilds the picture only when it
 * differs from the last. Hiding for a time sets a flag that Update respects for needs; EndHiding
 * clears it and updates at once. The click tests rely on the value that Show stored.
 */
#include "world/character/parts/NeedsIcon.h"

#include "engine/sprite/SSSprite.h"
#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/character/CharacterStats.h"
#include "world/character/NeedsDialog.h"
#include "world/character/ai/AIController.h"
#include "world/character/parts/Anatomy.h"
#include "world/character/parts/GiveWay.h"

static constexpr double kfAboveTheName = -70, kfWishSize = 52;
// The cloud is treated as an ellipse with this middle and these half-axes, in the bubble's own
// coordinates.
static const Vec2F kvCloudMiddle(60, 38), kvCloudReach(50, 42);

NeedsIcon::NeedsIcon(Character& character) : m_Character(character) { setVisible(false); }

// The player and the staff want for nothing.
bool NeedsIcon::ShowsNeeds() const
{
	return !m_Character.IsOwner() && !m_Character.GetIsNPC() && !m_Character.m_bNeedsIconDisabled;
}

// The order of the needs is their rank: if needs 1 and 3 both qualify, 1 is returned.
int NeedsIcon::FirstDryNeed() const
{
	for (int iNeed = 0; iNeed < CharacterStats::kiNumNeeds; ++iNeed)
		if (m_Character.GetStats()->HasPriorityNeed(iNeed, true))
			return iNeed;
	return kiNothing;
}

// A task outranks the needs even while its mark is suppressed: then the bubble is empty and no
// need takes its place.
void NeedsIcon::Update()
{
	// Whoever stands in a menu asks for nothing.
	if (m_Character.GetAIController()->GetAIControl() == AIController::kiAIControlAvatarEditor)
		Show(kiNothing);
	else if (m_Character.m_bHasTask)
		Show(m_Character.m_bTaskShown || m_Character.m_bNeedsIconDisabled || m_bTaskIconDisabled ? kiNothing
																								 : kiTask);
	else
		Show(ShowsNeeds() && !m_bTempInvisible && !m_Character.GetIsBaby() ? FirstDryNeed() : kiNothing);
}

void NeedsIcon::Show(int iWhat)
{
	// Indexed by iWhat: the needs are 0 to 3, and kiTask is 4, the question mark. The order must
	// match both.
	constexpr const char* kaImages[] = {"NEEDS_ICONS_FOOD", "NEEDS_ICONS_TV", "NEEDS_ICONS_BATH",
										"NEEDS_ICONS_TSHIRT", "QUESTION"};
	// Comes before the early return, because the height of the head may change while the bubble's
	// content does not.
	setY(kfAboveTheName + Anatomy::Headroom(m_Character.GetAppearance()));
	if (std::exchange(m_iShown, iWhat) == iWhat)
		return;
	setVisible(iWhat != kiNothing);
	removeChildren();
	if (iWhat == kiNothing)
		return;
	auto thought = New<SSSprite>("body", "props/thought"), wish = New<SSSprite>("hud", kaImages[iWhat]);
	// Makes the image 52 high whatever its size: one of 104 is halved. The width is read after
	// this, so that the centring uses the scaled one.
	wish->setScale(kfWishSize / wish->height());
	wish->setPosition(kvCloudMiddle.x - wish->width() / 2, kvCloudMiddle.y - kfWishSize / 2);
	wish->setName(kaImages[iWhat]);
	addChild(thought);
	addChild(wish);
}

// Also while nothing shows anyway: who is called from bed for a photo, or to a party, wants something again
// afterwards.
void NeedsIcon::SetVisibility(bool bVisible, bool bTemporary)
{
	if (bVisible)
		return EndHiding();
	// A hiding that is not temporary leaves an earlier temporary one in force, but sets nothing
	// itself: the next Update may show the bubble again.
	m_bTempInvisible |= bTemporary;
	if (m_iShown != kiTask)
		Show(kiNothing);
}

void NeedsIcon::HideFor(uint32_t uiMilliseconds)
{
	if (!ShowsNeeds())
		return;
	SetVisibility(false, /*bTemporary=*/true);
	// The latest call decides the end. Without the stop, the older timer would bring the bubble
	// back too early.
	if (m_pResetTimer)
		m_pResetTimer->stop();
	m_pResetTimer = Timer::After(uiMilliseconds / 1000.0, Bind(this, &NeedsIcon::EndHiding));
}

void NeedsIcon::EndHiding()
{
	m_bTempInvisible = false;
	Update();
}

void NeedsIcon::HideTask(bool bHide)
{
	m_bTaskIconDisabled = bHide;
	Update();
}

void NeedsIcon::KeepClearOf(GiveWay& nearer)
{
	if (!visible() || !stage())
		return;
	const display::Point middle = localToGlobal(kvCloudMiddle.x, kvCloudMiddle.y);
	const Vec2F vReach = kvCloudReach.Multiply({0.7, 0.7}); // clouds may touch
	// The room claimed on the screen is 70 by 58.8 around the cloud's middle, smaller than the
	// ellipse that takes clicks.
	nearer.Place(*this, {middle.x - vReach.x, middle.y - vReach.y, 2 * vReach.x, 2 * vReach.y});
}

// Only the cloud itself, and while it shows: beside its tail there may be somebody's face.
bool NeedsIcon::Covers(double fX, double fY) const
{
	const Vec2F vFromMiddle =
		Vec2F(fX - m_Character.x() - x(), fY - m_Character.y() - y()).Subtract(kvCloudMiddle);
	// Inside the ellipse the scaled distance is at most 1: 30 across and 21 down give 0.6 and 0.5,
	// about 0.78, a hit; 40 and 42 give about 1.28, a miss.
	return m_Character.visible() && alpha() > 0 &&
		   std::hypot(vFromMiddle.x / kvCloudReach.x, vFromMiddle.y / kvCloudReach.y) <= 1;
}

void NeedsIcon::NeedsIconClicked()
{
	// The need is looked up again, as it may have been met since the bubble was last updated.
	if (const int iNeed = FirstDryNeed(); iNeed != kiNothing && MayNow(Want::Question))
		HudManager::Instance()->QueueDialog(New<NeedsDialog>(iNeed));
}
