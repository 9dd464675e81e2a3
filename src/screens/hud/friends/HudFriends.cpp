/*
 * Passes the HUD's calls on to the friends bar and puts the visit's extras on it: the button home
 * and, at a neighbour's, the help that is left. Those extras are children of the bar, held here
 * only by weak references.
 */
#include "screens/hud/friends/HudFriends.h"

#include "game/QMR.h"
#include "online/facebookUtil/FacebookAppRequests.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/friends/GoHomeButton.h"
#include "screens/hud/friends/HudNeighbourActions.h"

static void TakeOffTheBar(Weak<Sprite>& part)
{
	// The member is cleared first, and the local reference keeps the sprite alive until dispose is
	// through. An empty one is skipped.
	if (Ref<Sprite> held = std::exchange(part, nullptr).Lock())
		held->dispose();
}

void HudFriends::ShowFacebookFriendsBar()
{
	m_friendsBar->setVisible(true);
	// Bar and background band take turns: one shows while the other hides.
	if (Sprite* pBand = HudManager::Instance()->hudBackground)
		pBand->setVisible(false);
}

void HudFriends::HideFacebookFriendsBar()
{
	m_friendsBar->setVisible(false);
	if (Sprite* pBand = HudManager::Instance()->hudBackground)
		pBand->setVisible(true);
}

void HudFriends::DestroyFriends()
{
	m_friendsBar->Destroy();
	FacebookFriends::Instance()->Clear();
	FacebookAppRequests::Instance()->Clear();
}

void HudFriends::EnableSecondHomeMode(bool bOn, bool bNeighbourHome)
{
	HudManager::Instance()->DisablePurchasing(bOn);
	HudManager::Instance()->HideFriendsBarButtons(bOn);
	// Old parts go first whether the mode starts or ends, so starting it twice leaves one button,
	// not two.
	RemoveHomeButton();
	TakeOffTheBar(m_NeighbourActions);
	auto put = [&](Ref<Sprite> part, double fFromRight, double y) {
		part->setPosition(QMR::kiScreenWidth - fFromRight, y);
		m_friendsBar->addChild(part);
		return part.get();
	};
	if (bOn && bNeighbourHome)
		m_NeighbourActions = put(New<HudNeighbourActions>(), 270, 12);
	if (bOn && !bNeighbourHome) // nothing is left on it to hide the floor for
		m_friendsBar->Lower();
	if (bOn)
		m_GoHomeButton = put(New<GoHomeButton>(), 100, -76);
}

void HudFriends::EnableHomeButton(bool bEnabled)
{
	// There is no button outside a visit. At 0.5 it still takes taps, but GoHomeButton then only
	// explains.
	if (m_GoHomeButton)
		m_GoHomeButton->setAlpha(bEnabled ? 1 : 0.5);
}

void HudFriends::RemoveHomeButton() { TakeOffTheBar(m_GoHomeButton); }
