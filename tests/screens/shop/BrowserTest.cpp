/*
 * Tests the tile browser used by the shops: paging, tabs, tiles made page by page, locks and
 * repeated taps. The fixture opens a browser in the HUD and fills it with numbered jars, whose
 * taps are collected in m_aTaps, while tab and button callbacks are noted in m_sCalled. Scripts
 * then touch what is shown, and the tests compare these records with the browser's own state.
 */
#include "data/player/UnlockManager.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "screens/shop/browser/BuyButton.h"
#include "screens/shop/browser/HudAssetBrowser.h"
#include "screens/shop/browser/HudAssetBrowserTileFoodStall.h"
#include "tests/HudFixture.h"

class TileBrowser : public HudFixture
{
protected:
	void TearDown() override
	{
		// A test that destroys the browser itself must clear the pointer, or it would be destroyed
		// twice.
		if (m_pBrowser)
			m_pBrowser->Destroy();
	}
	void Open(const BrowserOptions& options = {.sTitle = "Larder"})
	{
		m_pBrowser = New<HudAssetBrowser>(options);
		Hud().ShowBrowser(m_pBrowser);
	}
	template <class Kind = HudAssetBrowserTile> Ref<HudAssetBrowserTile> Tile(int iID)
	{
		Ref<HudAssetBrowserTile> tile =
			New<Kind>(130, 180, iID, [this](int iTapped, const std::string&) { m_aTaps.push_back(iTapped); });
		tile->Init();
		// The full stop keeps "Jar 1." from matching "Jar 10."
		tile->AddText("Jar " + std::to_string(iID) + ".", 16, 0, 8);
		tile->AddThumb("hud/shop/10_PACK.png");
		return tile;
	}
	BrowserTiles Tiles(int iCount)
	{
		BrowserTiles aTiles;
		for (int i = 0; i < iCount; ++i)
			aTiles.push_back(Tile(i));
		return aTiles;
	}

	Ref<HudAssetBrowser> m_pBrowser;
	std::vector<int> m_aTaps;
};

TEST_F(TileBrowser, PagesAndTabsAreTurnedByTaps)
{
	Open({.sTitle = "Larder", .aTabNames = {"Jars", "Tins"}, .onTabSelect = Note("tab")});
	m_pBrowser->AddAssets(Tiles(11), "Jars");
	// Places are noted before paging. Jar 10 is alone on the second page and should take the first
	// jar's place there.
	display::Rectangle first = Where("Jar 0."), second = Where("Jar 1.");
	Play("expect no \"Jar 10.\"\nexpect no thing prev_1\ntouch next_1\nexpect no thing next_1");
	EXPECT_NEAR(Where("Jar 10.").x, first.x, 8);
	Touch("Jar 10.");
	EXPECT_EQ(m_aTaps, std::vector{10});

	Play("touch \"Tins\"\nexpect no \"Jar 10.\"\nexpect no thing prev_1");
	// Touching the tab that is already open isn't reported, so three touches give two notes. Jars
	// comes back on the page it was left on.
	Play("touch \"Tins\"\ntouch \"Jars\"\nexpect \"Jar 10.\"");
	EXPECT_EQ(m_sCalled, "tab;tab;");

	m_pBrowser->SetActiveTabByName("Jars");
	m_pBrowser->RemoveAssetWithID(0, "Jars");
	EXPECT_FALSE(Shows("Jar 0."));
	// Removing a tile leaves its gap: the next one doesn't move up.
	EXPECT_EQ(Where("Jar 1.").x, second.x);

	// There is no page 9, and then there are no pages at all. Turning back must cope with both and
	// end on page 0.
	m_pBrowser->SetActiveTabPage(9);
	m_pBrowser->GetContentView()->DestroyAllPages();
	Play("touch prev_1");
	EXPECT_EQ(m_pBrowser->GetCurrentPage(), 0);
}

TEST_F(TileBrowser, ALongListHasTilesForOnePageOnlyAndLocksEach)
{
	Open();
	int iMade = 0;
	m_pBrowser->AddAssetsByPage(100000, [&](int i) {
		Ref<HudAssetBrowserTile> tile = Tile(i);
		// Jar 12 is on the second page and doesn't exist yet when the locks are updated below. It
		// must be locked all the same when it is made.
		tile->SetUnlockLevel(i == 12 ? 5 : 0);
		return ++iMade, tile;
	});
	m_pBrowser->UpdateAssetLocks();
	Play("touch next_1\ntouch \"Jar 12.\"\ntouch \"Jar 13.\"");
	// Two pages of ten were made, out of 100000, and just the ten on view are still held.
	EXPECT_EQ(iMade, 20);
	EXPECT_EQ(m_pBrowser->GetAssets().size(), 10u);
	EXPECT_EQ(m_aTaps, std::vector{13});
}

TEST_F(TileBrowser, LocksFollowLevelsAndAnEarlyUnlockLiftsThemForGood)
{
	Play("level 5\njewels 70");
	Open({.sTitle = "Larder", .aTabNames = {"Jars", "Tins"}});
	BrowserTiles aTiles = Tiles(5);
	// At level 5 a tile for level 4 is open and one for level 5 is not. Jar 2 wants upgrade 2
	// where the test gives 1, jar 3 lacks both level and upgrade, and jar 4 is locked by hand,
	// which an update must not undo.
	aTiles[0]->SetUnlockLevel(4);
	aTiles[0]->AddButton(
		New<BuyButton>([this](auto&&...) { m_sCalled += "buy;"; }, BuyButtonOptions{.sLabel = "Select"}), 10,
		130);
	aTiles[1]->SetUnlockLevel(5);
	aTiles[2]->SetUpgradeLevel(2);
	aTiles[3]->SetUnlockLevel(30, 77), aTiles[3]->SetUpgradeLevel(3);
	aTiles[4]->SetLocked(true, {.sText = "Not today"});
	m_pBrowser->AddAssets(aTiles);
	// Refreshes the locks and writes one sign for each tile in order, x for locked.
	auto locks = [&] {
		m_pBrowser->UpdateAssetLocksWithUpgrade(1);
		std::string sLocks;
		for (HudAssetBrowserTile* pTile : aTiles)
			sLocks += pTile->isLocked() ? 'x' : '-';
		return sLocks;
	};
	EXPECT_EQ(locks(), "-xxxx");
	SpriteSheetManager::Instance()->UploadSpriteSheet("pressroom");
	Play("wait 0.5");
	m_pBrowser->addCraftMan();
	Play("expect \"LEVEL 3\"\nexpect \"Not today\"\npicture browser_locks\ntouch \"Select\"");
	EXPECT_EQ(m_sCalled, "buy;");

	auto unlock = [&](const std::string& sAnswer) {
		Play("touch QuestBox/GoTo_Button_1\nwait for \"unlock this early for 50 jewels?\" 2\nwait 1");
		Play("touch \"" + sAnswer + "\"\nwait 1");
	};
	unlock("NO");
	// One jewel short of the price of 50. The yes must cost nothing and lift nothing.
	Play("jewels 49");
	unlock("YES");
	Play("touch \"OK\"\nwait 1\nexpect jewels 49\njewels 70");
	EXPECT_EQ(locks(), "-xxxx");
	unlock("YES");
	Play("expect jewels 20\ntouch \"Jar 3.\"");
	EXPECT_EQ(m_aTaps, std::vector{3});
	// The early unlock lifts the upgrade lock of jar 3 along with its level lock.
	EXPECT_EQ(locks(), "-xx-x");

	// Cleared before the restart, so that TearDown finds nothing left to destroy.
	std::exchange(m_pBrowser, nullptr)->Destroy();
	RestartToPlay();
	// 77 is the number given to jar 3 with its unlock level, and under it the purchase is
	// remembered.
	EXPECT_TRUE(UnlockManager::Instance()->IsUnlocked(77));
}

TEST_F(TileBrowser, AStallTileRepeatsWhileItIsHeld)
{
	Open();
	m_pBrowser->AddAssets({Tile<HudAssetBrowserTileFoodStall>(0)});
	Play("touch \"Jar 0.\" 0.4");
	EXPECT_EQ(m_aTaps.size(), 1u);
	Play("touch \"Jar 0.\" 1\nwait 1");
	// The short touch gave one tap. Holding for a second adds about sixteen, give or take two for
	// timing, and the wait afterwards shows that letting go ends them.
	EXPECT_NEAR(m_aTaps.size(), 1 + 16, 2);
}
