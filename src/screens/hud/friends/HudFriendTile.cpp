/*
 * Fills one place on the bar with a neighbour, the player, the showcase neighbour or an invitation
 * to add friends, and acts on its taps. The kind held in m_eHolds decides what a tap leads to,
 * after checks that the game is free for it. Questions go to the HUD's dialog queue, and their
 * answers start a trip or delete the neighbour. The neighbour's record is kept because the trip
 * needs it later, which is why new help counts are written back into it.
 */
#include "screens/hud/friends/HudFriendTile.h"

#include "data/config/GameConfig.h"
#include "engine/sprite/ColouredPoly.h"
#include "engine/sprite/SSSprite.h"
#include "engine/widgets/TextObject.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "online/server/ConnectionManager.h"
#include "online/server/ServerManager.h"
#include "platform/base/Members.h"
#include "screens/WhatIsOpen.h"
#include "screens/dialogs/ConfirmationDialog.h"
#include "screens/dialogs/DialogCard.h"
#include "screens/dialogs/VisitHomeDialog.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/friends/HudNeighbourActions.h"
#include "screens/hud/friends/Trips.h"
#include "screens/menu/social/AddFriendsMenu.h"
#include "world/family/Person.h"

// Stricter than the check for a plain tap: no question may come up while a quest's completion is
// active.
static bool TileMayAsk() { return MayNow(Want::Question) && !Quests().isQuestCompletionActive(); }

// The answers carry all that they need: the bar may be rebuilt behind the question.
static void AskFromTile(const std::string& sQuestion, dialog::Action onYes)
{
	using namespace dialog;
	Ref<DialogCard> question = New<DialogCard>(Description{
		.rows = {Text(sQuestion)},
		.wayOut = {Button{"YES", std::move(onYes)}, Button{"NO"}},
	});
	// Placed before it is queued, and at the front, so that it comes ahead of dialogs already
	// waiting.
	ConfirmationDialog::PlaceAsUsual(question);
	HudManager::Instance()->QueueDialog(question, {.bAtFront = true});
}

static void AskWhichHome(const std::string& sQuestion, const std::vector<int>& aHomes,
						 std::function<void(int)> onChosen)
{
	HudManager::Instance()->QueueDialog(New<VisitHomeDialog>(sQuestion, aHomes, std::move(onChosen)),
										{.bAtFront = true});
}

HudFriendTile::HudFriendTile()
{
	setScale(0.9); // leaves room for the name above it
	m_Frame = AddPicture("FriendsBar/FriendsTileBG", 0, 0);
	AddTouchEvent(Bind(this, &HudFriendTile::Clicked));
}

// ---- What it shows

Sprite* HudFriendTile::AddPicture(const char* sImage, double x, double y, double fScale)
{
	Ref<Sprite> picture = New<SSSprite>("hud", sImage);
	picture->setPosition(x, y);
	picture->setScale(fScale);
	addChild(picture);
	return picture;
}

// Reads m_NeighbourID and m_Name, so both must be set before the call. The portrait replaces the
// picture of the empty frame; the name goes on a dark strip above it.
void HudFriendTile::ShowPerson(int iGender)
{
	m_Frame->SetBitmapFromSpriteSheet("hud", FacebookFriends::GetProfilePicture(m_NeighbourID, iGender));
	addChild(New<ColouredPoly>(-6, -23, 112, 25, 0x5A2430, 0.55,
							   ColouredPolyOptions{.bRounded = true, .fCornerRadius = 12}));
	addChild(New<TextObject>(m_Name, -10, -25,
							 TextOptions{.iSize = 20, .iWidth = 120, .iHeight = 30, .bShrinkToFit = true}));
}

void HudFriendTile::SetNeighbour(const Value& record)
{
	m_eHolds = Holds::Neighbour;
	m_neighbourObject = record;
	m_NeighbourID = TextOf(record, "UserID");
	m_Name = FacebookFriends::Instance()->GetNeighbourName(record);
	ShowPerson(IntOf(record, "gender"));
	SetStats(record);
	AddHomeIcon(int(ListOf(record, "SecondHomes").size()));

	// The tick means that all help is used up and the rest is not over. No actions left and the
	// last one 17 hours ago shows it; after 18 hours it stays hidden. A record without
	// interactions is caught first, before its first entry is read.
	const std::span<const Value> aHelp = ListOf(record, "interactions");
	m_TickIcon = AddPicture("Tick_1", 72, 16, 0.4);
	m_TickIcon->setName("Helped");
	m_TickIcon->setVisible(!aHelp.empty() && IntOf(aHelp[0], "num_interactions") == 0 &&
						   HudNeighbourActions::SecondsUntilRefill(RealOf(aHelp[0], "interaction_time")) > 0);
	m_DeleteButton = AddPicture("FriendsBar/DELETE_01", -4, 14, 0.8);
	m_DeleteButton->setName("DeleteNeighbour");
	// Hidden until the row enters delete mode.
	ShowDeleteButton(false);
}

void HudFriendTile::SetupMe()
{
	m_eHolds = Holds::Me;
	setName("OwnTile");
	m_NeighbourID = ServerManager::Instance()->GetSparkPlayerID();
	const Person* pOwner = HouseOwner();
	// With no owner in the house the tile still appears, with a blank name and gender 0.
	m_Name = pOwner ? pOwner->GetForename() : "";
	ShowPerson(pOwner ? pOwner->GetGender() : 0);
	AddHomeIcon(int(VisitHomeDialog::OwnHomes().size()));
}

void HudFriendTile::SetupShowNeightbour()
{
	m_eHolds = Holds::Showcase;
	m_NeighbourID = GameConfig::SHOWCASE_NEIGHBOUR_ID;
	m_Name = "Nessa";
	ShowPerson(Person::kiGenderFemale);
	// SetStats adds one to the stored level, so her badge reads 30.
	SetStats(Value{{"CurrentLevel", 29}});
}

void HudFriendTile::SetAddFriend()
{
	// m_eHolds stays at Nobody, which is what sends a tap to the menu for adding friends.
	m_Frame->SetBitmapFromSpriteSheet("hud", "FriendsBar/FriendsTileAddFriend2");
	AddPicture("FriendsBar/ADD", 24, 24)->setName("AddFriendTile");
}

void HudFriendTile::AddHomeIcon(int iHomes)
{
	// One or two homes give bronze, three or more gold, and none no icon.
	if (iHomes > 0)
		AddPicture(iHomes < 3 ? "FriendsHolidayBronze" : "FriendsHolidayGold", -3, 68, 0.75);
}

void HudFriendTile::SetStats(const Value& stats)
{
	// Stats may come again for a tile that is already filled, so the old badge goes before the new
	// one is drawn.
	if (m_LevelBadge)
		m_LevelBadge->dispose();
	m_LevelBadge = AddPicture("stats/Level", 64, 62, 0.9);
	m_LevelBadge->addChild(New<TextObject>(std::to_string(IntOf(stats, "CurrentLevel") + 1), -2, 9,
										   TextOptions{.iSize = 22, .iWidth = 50, .iHeight = 32}));
}

bool HudFriendTile::IsNeighbour(const std::string& sUserID) const
{
	// The player's and the showcase tile carry an ID too; the kind keeps them from being taken for
	// neighbours.
	return m_eHolds == Holds::Neighbour && m_NeighbourID == sUserID;
}

void HudFriendTile::UpdateInteractions(int iCount, double fTime)
{
	// Same shape as in the server's record, a list with one entry, because a later trip hands the
	// record on and reads the list again.
	m_neighbourObject["interactions"] =
		Value::array({Value{{"num_interactions", iCount}, {"interaction_time", fTime}}});
	// The tick is only switched on here; a refill shows when the tiles are next built.
	if (iCount == 0)
		m_TickIcon->setVisible(true);
}

void HudFriendTile::ShowDeleteButton(bool bShow)
{
	// The row calls this on all its tiles, and those without a neighbour have no such button.
	if (m_DeleteButton)
		m_DeleteButton->setVisible(bShow);
}

// ---- What a tap does

void HudFriendTile::Clicked()
{
	// Checks run from the widest to the narrowest. Adding friends needs no question, so it comes
	// before TileMayAsk; the home being visited now is passed over; a visible delete button takes
	// the tap before any visit is offered.
	if (!MayNow(Want::Control) || ConnectionManager::Instance()->FriendInteraction())
		return;
	if (m_eHolds == Holds::Nobody)
		return void(RunMenu<AddFriendsMenu>());
	if (GameMain::Instance()->IsVisiting(m_NeighbourID))
		return;
	if (m_DeleteButton && m_DeleteButton->visible())
		return DeletePressed();
	if (!TileMayAsk())
		return;

	// The player gets the choice of own homes and the showcase a plain yes or no, while a
	// neighbour's homes are listed. The answers copy the ID or record instead of holding the tile.
	if (m_eHolds == Holds::Me)
		AskWhichOwnHome();
	else if (m_eHolds == Holds::Showcase)
		AskFromTile("Do you want to visit " + m_Name + "?",
					[sID = m_NeighbourID] { GameMain::Instance()->VisitNeighbour(sID, false); });
	else
		AskWhichHome(m_Name + " owns these properties. Choose which one you want to visit:",
					 VisitHomeDialog::HomesOf(m_neighbourObject),
					 [record = m_neighbourObject](int iHome) { trips::ToNeighbour(record, iHome); });
}

void HudFriendTile::AskWhichOwnHome()
{
	const std::vector<int> aHomes = VisitHomeDialog::OwnHomes();
	// From a neighbour's house there is no direct way to an own second home, so the tap only gets
	// an explanation. A single home is asked about by name; otherwise the dialog lists them.
	if (QMR::m_bVisitingMode)
		Ghost::Instance()->ShowText("You need to go home before you can visit your second homes");
	else if (aHomes.size() == 1)
		AskFromTile("Do you want to visit your " + VisitHomeDialog::NameOf(aHomes[0]) + "?",
					[iHome = aHomes[0]] { trips::ToOwnSecondHome(iHome); });
	else
		AskWhichHome("Which of your other houses do you want to visit?", aHomes, trips::ToOwnSecondHome);
}

void HudFriendTile::DeletePressed()
{
	// The row set this callback. It ends delete mode on all tiles, even if the question can't be
	// asked now.
	onDeletePressed();
	if (!TileMayAsk())
		return;
	// Nothing is deleted before YES. Then the server is told and the local list loses the same ID.
	AskFromTile("Do you want to delete " + m_Name + " from your neighbours?", [sID = m_NeighbourID] {
		ServerManager::Instance()->AddRequest(ServerManager::kiRequestDeleteNeighbour, {sID});
		FacebookFriends::Instance()->RemoveNeighbour(sID);
	});
}
