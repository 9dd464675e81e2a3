/*
 * Drives the parts of the menu kit through scripted play in a running game. A bare menu is
 * registered under a name and opened, then given a text field, a grid or a list, and scripts
 * touch, type and drag while their expectations look at what is on screen. The later tests turn to
 * what competes with menus for the player's attention: popups that queue behind them, and tips
 * spoken by the ghost or by somebody else. The fixture's SetUp starts from the same scene at home.
 */
#include "../../RunningGame.h"
#include "engine/sprite/ColouredPoly.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/ghost/Ghost.h"
#include "screens/ghost/GhostTips.h"
#include "screens/menu/MenuManager.h"
#include "screens/menu/PopupManager.h"
#include "screens/menu/kit/MenuGrid.h"
#include "screens/menu/kit/NameField.h"
#include "screens/menu/kit/ScrollList.h"

namespace {
// Holds whatever the test puts on it.
class TrialMenu : public BaseMenu
{
public:
	using BaseMenu::BaseMenu;
	using BaseMenu::Put;
	bool CanOpen() const override { return m_bCanOpen; }
	// The count shows whether covering and uncovering a menu builds it again. It should stay at 1
	// for one opening.
	void Create() override { ++m_iCreated, AddFrame({.sTitle = GetMenuName(), .fWidth = 760}); }

	int m_iCreated = 0;
	// A test clears this to have RunMenu refuse the menu.
	bool m_bCanOpen = true;
};

class MenuKit : public InstalledGame
{
protected:
	void SetUp() override { Play("run parts/at_home.play"); }
	// The cast holds because the name has just been registered with this very type. The caller
	// borrows the pointer.
	static TrialMenu* Register(const char* pName)
	{
		GameMain::Instance()->m_pMenuManager->Register<TrialMenu>(pName);
		return static_cast<TrialMenu*>(GetMenu(pName));
	}
	// The angle brackets keep the text of tile 2 from being found inside that of tile 20.
	static Ref<Sprite> Numbered(int iIndex)
	{
		Ref<Sprite> tile = New<ColouredPoly>(0, 0, 130, 80, 0xFFFFFF, 1);
		tile->addChild(DialogBase::CreateCardText("<" + std::to_string(iIndex) + ">", 24, {0, 20, 130, 40}));
		return tile;
	}
};

TEST_F(MenuKit, AMenuClosesItselfAloneAndHidesItsFieldWhileCovered)
{
	TrialMenu *pLower = Register("Lower"), *pUpper = Register("Upper");
	pUpper->m_bCanOpen = false;
	EXPECT_FALSE(RunMenu("Upper"));
	// A refused menu must leave play as it was, with the shop button still there.
	Play("wait 1\nexpect thing control_shop");
	pUpper->m_bCanOpen = true;

	RunMenu("Lower");
	// Seven letters are typed below and five are kept, so "Rexford" becomes "Rexfo".
	NameField* pField =
		pLower->Put(New<NameField>("", NameFieldOptions{.iMaxChars = 5, .sHint = "Who?"}), 130, 200);
	Play("wait 0.1\nexpect \"Who?\"\ntouch NameField\ntype \"Rexford\"");
	EXPECT_EQ(pField->GetText(), "Rexfo");

	RunMenu("Upper");
	// Lower is still open under Upper, so opening it a second time is refused.
	EXPECT_FALSE(RunMenu("Lower"));
	Play("wait 0.1\nexpect no \"Rexfo\"");
	pUpper->Close();
	// The second Close must do nothing. If it closed whatever is on top, Lower would go too, and
	// its text is expected next.
	pUpper->Close();
	Play("wait 0.1\nexpect \"Rexfo\"\ntouch CloseButton\nexpect no \"Rexfo\"");
	EXPECT_EQ(pLower->m_iCreated, 1);
	EXPECT_FALSE(GameMain::Instance()->MenuShowing());
}

TEST_F(MenuKit, LongListsMakeOnlyWhatIsInView)
{
	TrialMenu* pMenu = Register("Lists");
	RunMenu("Lists");
	// Pages hold ten, so 21 tiles make 0 to 9, 10 to 19, and 20 alone on a third page. There tile
	// 19 doesn't exist. With the count cut to 20 the third page is gone and the view has to fall
	// back to the one with tile 19.
	MenuGrid* pGrid = pMenu->Put(New<MenuGrid>(MenuGridLayout{.fTileHeight = 80}, 21, Numbered), 39, 60);
	Play("expect no thing prev_1\ntouch next_1\npicture menu_grid\ntouch next_1\nexpect \"<20>\"\nexpect no "
		 "thing next_1");
	EXPECT_FALSE(pGrid->GetTile(19));
	pGrid->SetCount(20);
	Play("expect \"<19>\"");
	// The list uses the same numbered tiles, so the grid goes first.
	pGrid->dispose();

	int iMade = 0;
	ScrollList* pList = pMenu->Put(
		New<ScrollList>(ScrollListLayout{}, 1000, [&](int i) { return ++iMade, Numbered(i); }), 80, 60);
	Play("drag \"<3>\" to \"<0>\" 0.3\nwait 2\nexpect no \"<0>\"");
	EXPECT_GT(pList->GetOffset(), 270); // it glides on
	EXPECT_LT(iMade, 12);
	// Two rows leave nothing to scroll, so the offset must return to 0 and not point past the end.
	pList->SetCount(2);
	EXPECT_EQ(pList->GetOffset(), 0);
	pMenu->Close();
}

TEST_F(MenuKit, PopupsWaitBehindMenusAndForEachOther)
{
	using enum PopupManager::Type;
	PopupManager* pQueue = PopupManager::Instance();
	std::string sShown;
	// The callback just notes a name, so sShown is the order of showing. It reports no end, and
	// the popup counts as showing until DismissPopup.
	auto Request = [&](PopupManager::Type eType, const char* pName, PopupOptions options) {
		return pQueue->RequestPopup(
			eType, [&sShown, pName](auto) { sShown += pName; }, std::move(options));
	};
	Register("Cover");
	RunMenu("Cover");
	EXPECT_TRUE(Request(POPUP_TYPE_QUEST_COMPLETE, "quest;", {}));
	// One of this type is waiting already, so the second is turned away and "again;" never turns
	// up in sShown.
	EXPECT_FALSE(Request(POPUP_TYPE_QUEST_COMPLETE, "again;", {}));
	Request(POPUP_TYPE_LEVEL_UP, "level;", {.bPriority = true, .fDelay = 0.1});
	Play("wait 1.5");
	EXPECT_EQ(sShown, "");

	// A tip for the open menu doesn't wait behind what waits for it to close.
	Ghost::Instance()->ShowMessage(Ghost::kiMessageHouseNamingDiscovered, {.bShowOverMenus = true});
	Play("wait for \"the name of your house\" 1\nwait 1\ntouch \"OK\"\nwait 1");
	EXPECT_EQ(sShown, "");

	// Priority passes what waits, but not once something shows.
	Play("touch CloseButton\nwait 1.5");
	EXPECT_EQ(sShown, "level;");
	Request(POPUP_TYPE_CONNECTION_LOST, "connection;", {.bPriority = true, .fDelay = 0.1});
	pQueue->DismissPopup(POPUP_TYPE_QUEST_COMPLETE); // it only waits, and stays
	pQueue->DismissPopup(POPUP_TYPE_LEVEL_UP);
	Play("wait 1.5");
	EXPECT_EQ(sShown, "level;quest;");
	// The quest still shows and the connection still waits. Their callbacks refer to sShown, which
	// ends with this test.
	pQueue->Clear();
}

TEST_F(MenuKit, TipsAreSpokenByTheRightPerson)
{
	for (int iMessage = 0; iMessage <= Ghost::kiEnterStables; ++iMessage)
		EXPECT_EQ(GhostTip::Find(iMessage) == nullptr,
				  iMessage == Ghost::kiMessageGardenSuppliesExistingUser ||
					  iMessage == Ghost::kiMessageMiningMachineBought)
			<< iMessage;
	Ghost::Instance()->ShowMessage(Ghost::kiMessageStall);
	Play("wait for \"Didaza Zurudo\" 2\nwait 1\nexpect thing CHEF\npicture tip_chef\ntouch \"OK\"\ntouch "
		 "\"OK\"\n"
		 "expect thing CHEF\ntouch \"OK\"\nexpect play free");

	// One without words must not hold up those after it.
	Ghost::Instance()->ShowMessage(Ghost::kiMessageMiningMachineBought);
	Play("wait 1");
	// The wordless message before this one must not leave the ghost busy, or this request would be
	// refused.
	EXPECT_TRUE(Ghost::Instance()->ShowMessage(Ghost::kiMessageSewingRoom));
	Play("wait for \"finest garments\" 2\nwait 0.5\npicture tip_long");
}
} // namespace
