/*
 * Lays out a person's profile, keeps its room figures current and hands the chosen task to the
 * game. Create makes the widgets without knowing whom they are for; SetFamilyMember then poses the
 * person, fills in the figures and decides which buttons are greyed. From there Update polls the
 * room, and closes the menu once m_Posed holds nobody. Tasks that leave the menu close it first
 * and pass on m_iPersonNumber, which counts from 1, and Destroy lets go of the person.
 */
#include "screens/menu/family/FamilyMemberProfile.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "data/tables/GameStats.h"
#include "engine/sprite/ColouredPoly.h"
#include "engine/sprite/RoundedBox.h"
#include "engine/sprite/SSSprite.h"
#include "engine/utility/TimeFormatter.h"
#include "engine/widgets/HeaderBar.h"
#include "engine/widgets/TextObject.h"
#include "engine/widgets/UISpriteButton.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/tutorial/Tutorial.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/server/ConnectionManager.h"
#include "platform/display/Stage.h"
#include "platform/motion/Timer.h"
#include "screens/dialogs/FacebookSharePhotoDialog.h"
#include "screens/menu/family/ProfileButton.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyManager.h"
#include "world/family/flows/EditingPeople.h"
#include "world/house/room/Room.h"

// Two columns of 285 in a frame of 720: the left runs from 60 to 345, the right from 375 to 660,
// which leaves 60 at either side.
static constexpr double kfProfileLeft = 60, kfProfileRight = 375, kfProfileColumn = 285;
// The room panels span 50 to 190 and 200 to 340, so they end level with the 290 high panel on the
// left. The buttons start at 352, so a change to one of these heights affects the others.
static constexpr double kfProfileTop = 50, kfRoomPanelHeight = 140, kfRoomLevelTop = 200;

static Ref<Sprite> ProfilePanel(double fHeight)
{
	return New<RoundedBox>(kfProfileColumn, fHeight, 18, 0xF6DDB0, 3, TextLook::kuiOutline);
}

FamilyMemberProfile::FamilyMemberProfile() : BaseMenu(ksName) {}
FamilyMemberProfile::~FamilyMemberProfile() = default;

void FamilyMemberProfile::Create()
{
	// Forgets the level of an earlier opening. Otherwise UpdateStats could find it unchanged and
	// leave the new labels and stars blank.
	m_iShownLevel = -1;
	AddFrame({.sTitle = " ", .fWidth = 720, .fHeight = 576});
	Put(ProfilePanel(290), kfProfileLeft, kfProfileTop);
	// Sits at the menu's origin, so that SetFamilyMember can give the person's position in the
	// menu's own coordinates.
	m_pStage = Put(New<Sprite>(), 0, 0);
	m_pStage->setTouchable(false);

	m_pTapArea = Put(New<Sprite>(), kfProfileLeft + 72, kfProfileTop + 35);
	m_pTapArea->addChild(New<ColouredPoly>(0, 0, 140, 240, 0, 0));
	m_pTapArea->setName("ProfileBody");
	m_pTapArea->AddTouchEvent(Bind(this, &FamilyMemberProfile::EditAppearance));

	AddRoomPanels();
	AddActions();
}

void FamilyMemberProfile::AddRoomPanel(const std::string& sHeading, double y, const std::string& sHelp)
{
	Put(ProfilePanel(kfRoomPanelHeight), kfProfileRight, y);
	AddText(sHeading, 24, {kfProfileRight, y + 8, kfProfileColumn, 36});
	if (Tutorial::Instance()->Running())
		return;
	// Set in from the lower right corner of the panel: for the upper one, 375 + 285 - 54 = 606
	// across and 50 + 140 - 54 = 136 down.
	Put(New<UISpriteButton>(Bind(this, &FamilyMemberProfile::Say, sHelp, Action()), "hud", "HelpButton_1",
							UISpriteButtonOptions{.bShadow = false}),
		kfProfileRight + kfProfileColumn - 54, y + kfRoomPanelHeight - 54)
		->setScale(0.65);
}

void FamilyMemberProfile::AddRoomPanels()
{
	AddRoomPanel(
		"ROOM VALUE", kfProfileTop,
		"Room Value is based on the size and contents of this person’s room. It’s also how much that "
		"person pays in rent per day if the house is stocked all day.");
	Put(New<SSSprite>("hud", "Coin60Percent"), kfProfileRight + 50, kfProfileTop + 62);
	m_RoomRentalValue = AddText("0", 36, {kfProfileRight + 90, kfProfileTop + 56, 130, 52});
	m_RoomRentalValue->setName("RentalValue");

	AddRoomPanel(
		"ROOM LEVEL", kfRoomLevelTop,
		"Room Level shows the size of the room. ‘Basic’ rooms can take 4 items of furniture, ‘Comfort’ "
		"rooms can take 8 items, and ‘Luxury’ rooms can take 12 items.");
	// A faded star stays underneath and a lit one lies hidden on top of it, at 436, 492 and 548
	// across. The index moves on only in the last statement, so position and array slot agree.
	for (int i = 0; const char* sStar : {"RoomStars/STAR_2", "RoomStars/STAR_1", "RoomStars/STAR"}) {
		const double x = kfProfileRight + 61 + 56 * i, y = kfRoomLevelTop + 42;
		Put(New<SSSprite>("hud", "RoomStars/STAR_FADE"), x, y)->setAlpha(0.4);
		m_aStars[i] = Put(New<SSSprite>("hud", sStar), x, y);
		m_aStars[i++]->setVisible(false);
	}
	m_RoomLevelName = AddText("", 22, {kfProfileRight, kfRoomLevelTop + 96, kfProfileColumn, 34});
}

void FamilyMemberProfile::AddActions()
{
	using Profile = FamilyMemberProfile;
	// Centres a button in its column. Rows are 66 apart, at 352, 418 and 484.
	auto Add = [this](double fColumn, int iRow, const char* sText, const char* sIcon, Action action) {
		return Put(New<ProfileButton>(sText, sIcon, std::move(action)),
				   fColumn + std::round((kfProfileColumn - ProfileButton::kfWidth) / 2), 352 + 66 * iRow);
	};
	m_pAddRelation = Add(kfProfileLeft, 0, "Add Relation", "ADD_RELATION", Bind(this, &Profile::AddRelation));
	m_pGoToLocationButton =
		Add(kfProfileLeft, 1, "Go To Location", "GO_TO", Bind(this, &Profile::GoToLocation));
	m_pEditDetails = Add(kfProfileLeft, 2, "Edit Person", "EDIT_RELATION",
						 Bind(this, &Profile::LeaveFor, &GameFamilyActions::FamilyMemberEditCallback));
	m_pDeleteCharacterButton =
		Add(kfProfileRight, 0, "Delete Person", "DELETE_RELATION", Bind(this, &Profile::AskToDelete));
	m_pGoToRoomButton = Add(kfProfileRight, 1, "Go To Room", "GO_ROOM", Bind(this, &Profile::GoToRoom));
	// Shares its place with the Go To Room button; SetRoomButtonMode shows one of the two at a
	// time.
	m_pBuildRoomButton = Add(kfProfileRight, 1, "", "GO_ROOM", Bind(this, &Profile::WorkOnRoom));
	if (!Tutorial::Instance()->Running())
		Add(kfProfileRight, 2, "Share on Facebook", "FACEBOOK_ICON_01", Bind(this, &Profile::Share));
}

void FamilyMemberProfile::SetFamilyMember(int iIndex)
{
	const Person::People aPeople = FamilyManager::Instance()->GetAllPeople();
	if (iIndex < 0 || iIndex >= std::ssize(aPeople))
		return Close();
	Person& person = *aPeople[iIndex];
	// The game's callbacks count people from 1, so the person at index 0 has number 1.
	m_iPersonNumber = iIndex + 1;
	m_Posed.Take(person, *m_pStage, Vec2F(kfProfileLeft + kfProfileColumn / 2, kfProfileTop + 268));
	m_pHeader->SetText(person.GetFullName());
	UpdateStats();
	GreyWhatCannotBeDone(person);

	if (DebugSettings::TEST_LOOP_AVATAR_MENU)
		Timer::After(0.02, Bind(this, &FamilyMemberProfile::EditAppearance));
}

void FamilyMemberProfile::GreyWhatCannotBeDone(const Person& person)
{
	// Reading the tutorial's flags also clears them, so they hold for one person shown.
	const bool bNothing = std::exchange(m_bDisableAllButtons, false);
	// The exchange stands to the left of the ||, so this flag is cleared even when the other was
	// set. Being led greys most buttons but not Add Relation, which takes bNothing to grey it.
	const bool bLed = std::exchange(m_bDisableAllButAddMember, false) || bNothing;
	const bool bSought = person.GetCharacter()->m_bGoToDisabled;
	const bool bGuest = QMR::m_bVisitingMode; // a neighbour's family is not the player's to change
	m_pTapArea->setTouchable(!bGuest);
	m_pAddRelation->SetIsGreyed(bNothing || bGuest || person.GetIsFriend());
	m_pDeleteCharacterButton->SetIsGreyed(bLed || bGuest || person.GetIsHouseOwner());
	m_pGoToLocationButton->SetIsGreyed(bLed || bSought || person.GetIsHouseOwner());
	m_pGoToRoomButton->SetIsGreyed(bLed || bSought || !person.GetRoom());
	m_pEditDetails->SetIsGreyed(bLed || bGuest);
	m_pBuildRoomButton->SetIsGreyed(bGuest);
	m_pExitButton->SetIsGreyed(bLed);
}

void FamilyMemberProfile::EnableGoToRoomButton()
{
	if (IsOpen())
		m_pGoToRoomButton->SetIsGreyed(false);
}

void FamilyMemberProfile::EnableBackButton()
{
	if (IsOpen())
		m_pExitButton->SetIsGreyed(false);
}

// ---- Their room

Room* FamilyMemberProfile::OwnRoom() const
{
	// Null both when nobody is posed and when the person has no room, so callers need one check
	// for the two cases.
	return m_Posed.GetPerson() ? m_Posed.GetPerson()->GetRoom() : nullptr;
}

void FamilyMemberProfile::Update(double fSeconds)
{
	if (!m_Posed.GetPerson())
		return Close();
	UpdateStats();
	m_Posed.Update(fSeconds);
}

void FamilyMemberProfile::UpdateStats()
{
	// Comes before the early return, because the skip cost and the time left can change while the
	// level stays the same.
	SetRoomButtonMode();
	const Room* pRoom = OwnRoom();
	// The exchange stores the new level and compares the old one in a single step. Going from 0 to
	// 1 it yields 0, which differs, so the labels are rewritten; on the next update it yields 1
	// and nothing more is done.
	if (!pRoom || std::exchange(m_iShownLevel, pRoom->m_iUpgradeLevel) == pRoom->m_iUpgradeLevel)
		return;
	constexpr std::array kaLevelNames = {"BASIC", "COMFORT", "LUXURY"};
	// The clamp protects the lookup in the table of three names: a level of 3 would still read
	// LUXURY.
	m_RoomLevelName->SetText(kaLevelNames[std::clamp(m_iShownLevel, 0, 2)]);
	m_RoomRentalValue->SetText(std::to_string(pRoom->GetRentalValue(true)));
	for (int i = 0; i < std::ssize(m_aStars); ++i)
		m_aStars[i]->setVisible(i <= m_iShownLevel);
}

void FamilyMemberProfile::SetRoomButtonMode()
{
	Room* pRoom = OwnRoom();
	// Having no room counts as complete. That leads to the default case, which shows the Go To
	// Room button, and keeps the cases that use pRoom away from a null pointer.
	const int iState = pRoom ? pRoom->m_iBuildState : Room::kiBuildStateComplete;
	bool bUnfinished = true;
	switch (iState) {
	case Room::kiBuildStateNotBuilt:
		m_pBuildRoomButton->SetLabel("Build Room");
		m_pBuildRoomButton->SetCost("Coin40Percent", std::to_string(pRoom->GetCurrentConstructCost()));
		break;
	case Room::kiBuildStateBuilding:
		m_pBuildRoomButton->SetLabel("Skip Build");
		m_pBuildRoomButton->SetCost(
			"jewel40Percent", std::to_string(pRoom->CalcBuildSkipCost()) + "    " +
								  TimeFormatter::GetTimeString(pRoom->m_fConstructionTimeRemaining / 60));
		break;
	case Room::kiBuildStateLocked:
		m_pBuildRoomButton->SetLabel("Unlock Room");
		m_pBuildRoomButton->SetCost("");
		break;
	default:
		bUnfinished = false;
	}
	m_pBuildRoomButton->setVisible(bUnfinished);
	m_pGoToRoomButton->setVisible(!bUnfinished);
}

void FamilyMemberProfile::WorkOnRoom()
{
	Room* pRoom = OwnRoom();
	if (!pRoom)
		return;
	// The second half of a double tap would spend jewels without a question.
	display::Stage::Instance()->dropTapsUntilRest();
	// The state is read at the moment of the tap, not taken from the label. UnlockRoom is tried
	// only for a locked room, and only its success settles afresh whether Go To Room is greyed,
	// which was last decided when the person was shown.
	if (pRoom->m_iBuildState == Room::kiBuildStateNotBuilt)
		pRoom->StartBuild();
	else if (pRoom->m_iBuildState == Room::kiBuildStateBuilding)
		pRoom->SkipBuild(pRoom->CalcBuildSkipCost());
	else if (pRoom->m_iBuildState == Room::kiBuildStateLocked && pRoom->UnlockRoom())
		m_pGoToRoomButton->SetIsGreyed(m_Posed.GetPerson()->GetCharacter()->m_bGoToDisabled);
	// Makes the next UpdateStats rewrite the level, rent and stars even if the level is the same.
	m_iShownLevel = -1;
}

// ---- The ways out

// However the menu goes, the person is given back.
void FamilyMemberProfile::Destroy()
{
	// Done before the base class takes the menu down, since m_Posed was handed this menu's stage
	// to work on.
	m_Posed.Release();
	BaseMenu::Destroy();
}

void FamilyMemberProfile::LeaveFor(void (GameFamilyActions::*pAction)(int))
{
	// Needed because a call can come from the answer to a question, by which time the menu may
	// have closed or the person gone.
	if (!IsOpen() || !m_Posed.GetPerson())
		return;
	// The number is a plain member of this menu, not read from m_Posed, so it can still be passed
	// on after closing.
	Close();
	(GameMain::Instance()->*pAction)(m_iPersonNumber);
}

static void InterruptHouseOwner() { OwnersBody()->GetAIController()->CancelCurrentAction(true); }

void FamilyMemberProfile::GoToRoom()
{
	InterruptHouseOwner();
	LeaveFor(&GameFamilyActions::FamilyMemberGoToRoomCallback);
}

void FamilyMemberProfile::GoToLocation()
{
	// Refuses only if the person is standing in their own unbuilt room. Someone with such a room
	// who is elsewhere can still be visited.
	if (const Room* pRoom = OwnRoom();
		pRoom && !pRoom->IsBuilt() && m_Posed.GetPerson()->GetLocation() == pRoom)
		return Say("You'll need to unlock " + m_Posed.GetPerson()->GetPossesiveName() +
				   " room first before you can do this.");
	InterruptHouseOwner();
	LeaveFor(&GameFamilyActions::FamilyMemberGoToLocationCallback);
}

void FamilyMemberProfile::AddRelation()
{
	// With nobody posed this falls through to LeaveFor, which then does nothing.
	if (m_Posed.GetPerson() && m_Posed.GetPerson()->GetIsIll())
		return Say("Sorry, you cannot perform this function while this person is ill.");
	LeaveFor(&GameFamilyActions::FamilyMemberAddRelationCallback);
}

void FamilyMemberProfile::EditAppearance()
{
	if (Tutorial::Instance()->Running() || !m_Posed.GetPerson())
		return;
	if (m_Posed.GetPerson()->GetIsIll())
		return Say("You cannot perform this action while the person is still ill");
	// Does by hand what LeaveFor does, as this callback takes a second argument and does not fit
	// its pointer type.
	Close();
	GameMain::Instance()->FamilyMemberEditAppearanceCallback(m_iPersonNumber, false);
}

void FamilyMemberProfile::AskToDelete()
{
	if (EditingPeople::MayDelete())
		Ask("Are you sure you want to delete this family member? Proceed?",
			Bind(this, &FamilyMemberProfile::AskAgainToDelete));
}

void FamilyMemberProfile::AskAgainToDelete()
{
	// Only a yes to this second question reaches LeaveFor and the deletion; a yes to the first
	// merely leads here.
	Ask("Are you really sure you want to delete this family member? This cannot be undone! Still proceed?",
		Bind(this, &FamilyMemberProfile::LeaveFor, &GameFamilyActions::FamilyMemberDeleteCallback));
}

// ---- Sharing

void FamilyMemberProfile::Share()
{
	Person* pPerson = m_Posed.GetPerson();
	// A dialog that is still up blocks another, so repeated taps do not stack them.
	if (!pPerson || m_FacebookShareDialog || ConnectionManager::Instance()->FacebookInteraction())
		return;
	if (!GameConfig::USE_FACEBOOK)
		return Say(
			"To share this with friends you have to be logged in. You will find LOGIN in the options.");
	// Moving back by the menu's own position cancels it out: in a menu at 280, 72 the holder sits
	// at -280, -72, so the dialog is laid out from the origin of whatever contains the menu.
	Sprite* pScreen = Put(New<Sprite>(), -x(), -y());
	pScreen->addChild(New<FacebookSharePhotoDialog>(
		Bind(this, &FamilyMemberProfile::Shared), Bind(this, &FamilyMemberProfile::CloseShareDialog),
		"Would you like to share a picture of " + pPerson->GetFullName() + " on your Facebook timeline?",
		pPerson->GetCharacter()->GetFullBodyShot({.bWithBackground = true})));
	// Remembers the holder, not the dialog inside it, so that CloseShareDialog removes both.
	m_FacebookShareDialog = pScreen;
}

void FamilyMemberProfile::Shared()
{
	CloseShareDialog();
	AchievementManager::Instance()->ReportShared("avatar");
	AnalyticsManager::Instance()->TrackSocial("Avatar");
}

void FamilyMemberProfile::CloseShareDialog()
{
	// The member is emptied before the disposal, so a second call finds nothing to do, while the
	// local reference keeps the sprite alive until dispose has returned.
	if (Ref<Sprite> dialog = std::exchange(m_FacebookShareDialog, nullptr).Lock())
		dialog->dispose();
}
