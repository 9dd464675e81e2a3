/*
 * Holds the row of tiles, the offline warning and, on short screens, the arrow that raises the
 * bar. Separate flags record who wants what hidden, and ShowArrow and ShowRowOrWarning work out
 * from them what can be seen, so one caller's change doesn't undo another's. Create must run
 * before there is a row, a warning or an arrow; calls that may come earlier check for them.
 */
#include "screens/hud/friends/HudFriendsBar.h"

#include <numbers>

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/graphics/TextField.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "platform/base/Members.h"
#include "platform/motion/Tween.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/friends/HudFriendRow.h"
#include "screens/hud/friends/HudFriendTile.h"
#include "screens/hud/widgets/HudBottomBackground.h"

static constexpr double kfExtendArrowY = -ControlButton::kiSize - 2;

HudFriendsBar::HudFriendsBar() = default;
HudFriendsBar::~HudFriendsBar() = default;

void HudFriendsBar::Create()
{
	Ref<Sprite> band = New<HudBottomBackground>();
	band->setY(0);
	// Taps on the bare band stop here and don't go on to other listeners.
	band->AddTouchEvent([](display::TouchEvent& event, Sprite*) { event.stopImmediatePropagation(); });
	addChild(band);
	addChild(m_row = New<HudFriendRow>());
	m_offlineText =
		HudManager::CreateLabel("Warning! Your device is not connected to the Game Server.", 20,
								{0, 50, double(QMR::kiScreenWidth) - 4 * ControlButton::kiSpacing, 60});
	m_offlineText->setVisible(false);
	addChild(m_offlineText);
	// A screen tall enough gets no arrow, so m_extendButton stays null and the bar can't be
	// raised.
	if (GameConfig::SCREEN_H < QMR::kiStageHeight) {
		m_extendButton = New<ControlButton>(Bind(this, &HudFriendsBar::OnExtendTouch), "control_arrow_up");
		m_extendButton->setPosition(2, kfExtendArrowY);
		addFrameListener(Bind(this, &HudFriendsBar::Bob));
		addChild(m_extendButton);
	}
	// Starts in its lowered place and unseen, until HudFriends shows it.
	setY(HudBottomBackground::kiTop);
	setVisible(false);
}

void HudFriendsBar::OnExtendTouch()
{
	if (!m_extendButton)
		return;
	// The first touch after the beginner's lift ends the bobbing, puts the arrow back and counts
	// once. Later touches find nothing to clear and add nothing.
	if (std::exchange(m_fBobbedFor, std::nullopt)) {
		m_extendButton->setY(kfExtendArrowY);
		Inventory::Instance()->AddItem(InventoryItem::kiShownFriendsBar, 1);
	}
	// A raised bar goes down; a lowered one goes up unless it is held down.
	m_bRaised = !m_bRaised && !m_bHeldDown;
	ShowArrow(); // the offline warning raises it too
	m_extendButton->SetIconFlipped(m_bRaised);
	Tween::To(this, 0.2)->y(HudBottomBackground::kiTop - (m_bRaised ? HudBottomBackground::kiHeight : 0));
}

void HudFriendsBar::Lower()
{
	// OnExtendTouch toggles, so calling it on a lowered bar would raise it.
	if (m_bRaised)
		OnExtendTouch();
}

bool HudFriendsBar::Covers(const display::Point& place) const
{
	// Taken from where the bar is now, so it holds while the tween still moves it.
	return m_bRaised && place.y > localToGlobal(0, 0).y;
}

void HudFriendsBar::HideExtendButton(bool bHide)
{
	m_bArrowHidden = bHide;
	ShowArrow();
}

void HudFriendsBar::HoldDown(bool bHold)
{
	// Set before lowering, so that the arrow is worked out with it. The last call to ShowArrow is
	// for a bar that was down already.
	m_bHeldDown = bHold;
	if (bHold)
		Lower();
	ShowArrow();
}

// A raised bar keeps its arrow: it may cover the only button that leads on.
void HudFriendsBar::ShowArrow()
{
	if (m_extendButton)
		m_extendButton->setVisible(m_bRaised || (!m_bArrowHidden && !m_bHeldDown));
}

void HudFriendsBar::ExtendForNewPlayers()
{
	// From level 9, or once three lifts have been counted in the inventory, the bar is left alone.
	if (!m_extendButton || PlayerStats::Instance()->GetLevel() >= 9 ||
		Inventory::Instance()->GetNumItem(InventoryItem::kiShownFriendsBar) >= 3)
		return;
	m_bRaised = true;
	m_extendButton->SetIconFlipped(true);
	// Jumps to the raised place without a tween; the zero below starts Bob.
	setY(HudBottomBackground::kiTop - HudBottomBackground::kiHeight);
	m_fBobbedFor = 0;
}

void HudFriendsBar::Bob(double fSeconds)
{
	if (!m_fBobbedFor)
		return;
	*m_fBobbedFor += fSeconds;
	// One swing a second: 0 at the start, 25 lower after half a second, back at 0 after a whole
	// one.
	m_extendButton->setY(kfExtendArrowY + 25 * (1 - std::cos(2 * std::numbers::pi * *m_fBobbedFor)) / 2);
}

// ---- The tiles

void HudFriendsBar::HideButtons(bool bHide)
{
	m_bRowHidden = bHide;
	ShowRowOrWarning();
}

void HudFriendsBar::hideNeighbours(bool bOffline)
{
	m_bOffline = bOffline;
	ShowRowOrWarning();
}

void HudFriendsBar::ShowRowOrWarning()
{
	// Nothing is drawn before Create. The flag is kept, but applied only at the next call after
	// it.
	if (!m_row)
		return;
	// Being online again doesn't bring back a row that is hidden for a visit.
	m_row->setVisible(!m_bRowHidden && !m_bOffline);
	m_offlineText->setVisible(m_bOffline);
}

void HudFriendsBar::SetupNeighbours()
{
	if (m_row)
		m_row->SetupNeighbours();
}

void HudFriendsBar::EndEditing()
{
	if (m_row)
		m_row->EndEditing();
}

void HudFriendsBar::Destroy()
{
	// Only the tiles go; the bar itself stays and can be filled again.
	if (m_row)
		m_row->RemoveTiles();
}

void HudFriendsBar::SetNeighbourStats(const Value& stats)
{
	// Records of people without a neighbour's tile are passed over.
	for (const Value& record : ListOf(stats))
		if (HudFriendTile* pTile = m_row ? m_row->GetNeighbourTile(TextOf(record, "UserID")) : nullptr)
			pTile->SetStats(record);
}

void HudFriendsBar::UpdateInteractions(const std::string& sNeighbourID, int iCount, double fTime)
{
	if (HudFriendTile* pTile = m_row ? m_row->GetNeighbourTile(sNeighbourID) : nullptr)
		pTile->UpdateInteractions(iCount, fTime);
	// Told even when no tile matches, since the next SetupNeighbours builds its tiles from the
	// data kept there.
	FacebookFriends::Instance()->UpdateInteractions(sNeighbourID, iCount, fTime);
}
