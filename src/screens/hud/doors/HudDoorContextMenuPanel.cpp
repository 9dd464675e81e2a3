/*
 * Draws one room of a door's menu: a portrait or a no entry sign, a title, and a button that suits
 * how far the room is built. Update runs once in the constructor and then as a frame listener;
 * when the room's m_iBuildState differs from m_iState it calls SetState, which throws the old
 * button away and makes what the new state needs. Building, skipping and unlocking change the
 * room, and Update picks the change up from there. Visiting and leaving go out through m_OnVisit
 * and m_OnExit, which the menu supplies.
 */
#include "screens/hud/doors/HudDoorContextMenuPanel.h"

#include "data/tables/GameStats.h"
#include "engine/sprite/SSSprite.h"
#include "engine/utility/TimeFormatter.h"
#include "engine/widgets/TextObject.h"
#include "engine/widgets/UIGrid9Button.h"
#include "game/QMR.h"
#include "goals/tutorial/Tutorial.h"
#include "screens/dialogs/PurchaseConfirmationDialog.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/family/FamilyManager.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"

namespace {
using Panel = HudDoorContextMenuPanel;
constexpr int kiButtonWidth = 150, kiButtonHeight = 60, kiButtonY = 20;
constexpr uint32_t kuiOwnersFrame = 0x9EEEA2, kuiFrame = 0xA3D7D1;

bool IsPlayersOwn(const Room& room) { return room.GetOwner() && room.IsHouseOwnersRoom(); }

std::string TitleOf(const Room& room)
{
	if (room.IsFamilyRoom() && room.GetOwner())
		return room.GetOwner()->GetFullName();
	return room.GetRoomID() == House::m_iKitchenID ? "Kitchen" : "???";
}
} // namespace

HudDoorContextMenuPanel::HudDoorContextMenuPanel(Door* pDoor, Room* pRoom, int iWidth, int iHeight,
												 std::function<void(Room*)> onVisit,
												 std::function<void()> onExit)
	: m_Door(pDoor),
	  m_Room(pRoom),
	  m_OnVisit(std::move(onVisit)),
	  m_OnExit(std::move(onExit)),
	  m_iWidth(iWidth),
	  m_iHeight(iHeight)
{
	addChild(New<ColouredPoly>(0, 0, iWidth, iHeight, IsPlayersOwn(*pRoom) ? kuiOwnersFrame : kuiFrame, 1,
							   ColouredPolyOptions{.bRounded = true, .fCornerRadius = 6}));
	// AddPortrait dereferences the owner, so this test must hold before it is called. The sign put
	// up otherwise stays until SetState reaches its default case.
	if (pRoom->IsFamilyRoom() && pRoom->GetOwner())
		AddPortrait();
	else {
		addChild(noEntryBitmap = New<SSSprite>("hud", "New_noEntry"));
		noEntryBitmap->setPosition(5, (iHeight - noEntryBitmap->height()) / 2);
	}
	addChild(New<TextObject>(TitleOf(*pRoom), 0, 0,
							 TextOptions{.iSize = 15,
										 .iWidth = iWidth,
										 .iHeight = 26,
										 .uiColour = TextLook::kuiOutline,
										 .bOutline = false,
										 .bShrinkToFit = true,
										 .iMinFontSize = 8}));
	addFrameListener(Bind(this, &Panel::Update));
	Update();
}

HudDoorContextMenuPanel::~HudDoorContextMenuPanel() = default;

void HudDoorContextMenuPanel::AddPortrait()
{
	const Person& owner = *m_Room->GetOwner();
	addChild(mugShotSprite = New<Sprite>());
	mugShotSprite->setTouchable(false);
	if (!owner.GetIsBaby()) {
		mugShotSprite->setY(7);
		FamilyManager::Instance()->LoadMugshot(Bind(this, &Panel::MugshotLoaded), owner.GetPersonID());
	} else if (Ref<Sprite> pFace = owner.GetCharacter()->GetBabyFace()) {
		pFace->setScale(0.5);
		pFace->setPosition(3, 15);
		mugShotSprite->addChild(pFace);
	}
}

void HudDoorContextMenuPanel::MugshotLoaded()
{
	const Person& owner = *m_Room->GetOwner();
	// For a panel 85 high this asks for 104 by 113. At -10 within a sprite at 7, the picture
	// begins 3 above the panel's top.
	Ref<Sprite> pPortrait = FamilyManager::Instance()->GetFamilyMemberMugshot(owner.GetPersonID(),
																			  m_iHeight + 19, m_iHeight + 28);
	if (!pPortrait)
		return;
	pPortrait->setY(-10);
	mugShotSprite->addChild(pPortrait);
}

// The panel follows its room, whoever changes that: its own buttons, or the builders' clock.
void HudDoorContextMenuPanel::Update()
{
	if (!m_Room)
		return;
	if (m_iState != m_Room->m_iBuildState)
		SetState(m_Room->m_iBuildState);
	if (m_iState == PANEL_STATE_BUILDING)
		UpdateBuildProgress();
}

void HudDoorContextMenuPanel::UpdateBuildProgress()
{
	int iSeconds = int(m_Room->m_fConstructionTimeRemaining);
	// The time and the price are rewritten when the whole second changes, not on every frame.
	if (std::exchange(m_iSecondsShown, iSeconds) == iSeconds)
		return;
	buildProgressTimer->SetText(TimeFormatter::GetTimeString(m_Room->m_fConstructionTimeRemaining / 60));
	m_skipCostText->SetText(std::to_string(m_Room->CalcBuildSkipCost()));
}

void HudDoorContextMenuPanel::SetState(int iState)
{
	m_iState = iState;
	// Labels and icons are children of the button and go with it. The member is cleared first, so
	// it doesn't point to a button that is being disposed of.
	if (m_pButton)
		std::exchange(m_pButton, nullptr)->dispose();
	switch (iState) {
	case PANEL_STATE_NOT_BUILT:
		AddButton("ORANGE_BUTTON", &Panel::BuildButtonClick);
		AddLabel("BUILD ROOM", 18, 0, 4);
		AddIcon("Coin40Percent", 42, 41);
		AddLabel(std::to_string(m_Room->GetCurrentConstructCost()), 18, 56, 28, "left");
		break;
	case PANEL_STATE_BUILDING:
		AddButton("ORANGE_BUTTON", &Panel::SkipButtonClick);
		AddLabel("SKIP", 20, 14, 3, "left");
		AddIcon("jewel40Percent", 84, 18);
		m_skipCostText = AddLabel("", 20, 97, 3, "left");
		buildProgressTimer = AddLabel("00:00:00", 20, 0, 26);
		// No count of seconds is -1, so the UpdateBuildProgress that follows fills in both labels.
		m_iSecondsShown = -1;
		break;
	case PANEL_STATE_LOCKED:
		AddButton("ORANGE_BUTTON", &Panel::UnlockButtonClick);
		AddLabel("Unlock", 20, 0, 2);
		AddIcon("key", kiButtonWidth / 2, 41);
		break;
	// Whatever isn't one of the three states above is treated as built. A room that isn't a family
	// room ends up with no button.
	default:
		if (noEntryBitmap)
			noEntryBitmap->removeFromParent();
		if (!m_Room->IsFamilyRoom())
			break;
		AddButton(IsPlayersOwn(*m_Room) ? "BLUE_BUTTON" : "GREEN_BUTTON", &Panel::PanelClick);
		AddLabel("VISIT ROOM", 18, 0, 15);
	}
	if (mugShotSprite)
		addChild(mugShotSprite); // a wide head is no smaller for the button beside it
}

// AddLabel and AddIcon attach to m_pButton, so this comes first in each state that has a button.
// On a panel 230 wide the button starts at 230 - 150 - 2 = 78.
void HudDoorContextMenuPanel::AddButton(const char* sImage, void (HudDoorContextMenuPanel::*pOnClick)())
{
	m_pButton = New<UIGrid9Button>(
		Bind(this, pOnClick), "hud", sImage,
		UIGrid9ButtonOptions{.fWidth = kiButtonWidth, .fHeight = kiButtonHeight, .bShadow = false});
	m_pButton->setName("DoorMenuButton");
	m_pButton->setPosition(m_iWidth - kiButtonWidth - 2, kiButtonY);
	addChild(m_pButton);
}

TextObject* HudDoorContextMenuPanel::AddLabel(const std::string& sText, int iSize, int x, int y,
											  const char* sAlign)
{
	Ref<TextObject> pLabel = New<TextObject>(
		sText, x, y,
		TextOptions{
			.iSize = iSize, .iWidth = kiButtonWidth - x, .iHeight = kiButtonHeight / 2, .sAlign = sAlign});
	m_pButton->addChild(pLabel);
	return pLabel;
}

// With its middle at (x, y) of the button.
void HudDoorContextMenuPanel::AddIcon(const char* sImage, int x, int y)
{
	constexpr double kfHeight = 22;
	Ref<Sprite> pIcon = New<SSSprite>("hud", sImage);
	// A picture 44 high is halved. The width is read after this, so that the centring uses the
	// scaled one.
	pIcon->setScale(kfHeight / pIcon->height());
	pIcon->setPosition(x - pIcon->width() / 2, y - kfHeight / 2);
	pIcon->setTouchable(false); // a tap on it is the button's
	m_pButton->addChild(pIcon);
}

void HudDoorContextMenuPanel::BuildButtonClick()
{
	// The room may have changed since the button was made; if StartBuild refuses, the door gets no
	// cover.
	if (m_Room->m_iBuildState != Room::kiBuildStateNotBuilt || !m_Room->StartBuild())
		return;
	m_Door->AddBuildCover(true);
	Update(); // within the click, so that a double tap isn't for the button that skips the work
}

void HudDoorContextMenuPanel::SkipButtonClick()
{
	int iPrice = m_Room->CalcBuildSkipCost();
	// In the tutorial the skip is made at once, without a dialog and without asking CanSkipBuild.
	if (Tutorial::Instance()->Running()) {
		m_Room->SkipBuild(iPrice);
		return;
	}
	if (m_SkipDialog || !m_Room->CanSkipBuild(iPrice))
		return;
	// The answers don't go to the panel: its menu may have closed by then.
	auto DeclineSkipCallback = [] { HudManager::Instance()->RemoveDialog(); };
	// The price is fixed here, so SkipBuild gets the one that the dialog was given, though
	// CalcBuildSkipCost may say another by the time of the answer.
	auto ConfirmSkipCallback = [Skip = Bind(m_Room.get(), &Room::SkipBuild, iPrice)]() mutable {
		HudManager::Instance()->RemoveDialog();
		Skip();
	};
	Ref<Sprite> pDialog = New<PurchaseConfirmationDialog>("Are you sure you wish to skip this process?", true,
														  iPrice, ConfirmSkipCallback, DeclineSkipCallback);
	pDialog->setPosition((QMR::kiScreenWidth - pDialog->width()) / 2, QMR::kiScreenHeight / 2 - 140);
	m_SkipDialog = pDialog;
	HudManager::Instance()->QueueDialog(pDialog, {.bAtFront = true});
}

void HudDoorContextMenuPanel::UnlockButtonClick()
{
	m_Room->UnlockRoom();
	m_Door->ShowUnlocked();
	m_OnExit();
}

// In the door's menu this calls RoomChosen, which passes the room on and then closes the menu.
void HudDoorContextMenuPanel::PanelClick() { m_OnVisit(m_Room); }
