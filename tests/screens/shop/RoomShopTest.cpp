/*
 * Plays through the room shop: which tab it opens on, what it charges, how it treats bad answers
 * from the service, and what a preview leaves behind. The fixture fixes the player's level and
 * purse, so the balances expected by the scripts can be worked out from 1000 jewels and no coins.
 * The tests open the shop directly or by its button, buy by touching names and answers, and then
 * compare purse, inventory and room. Two tests differ: one looks for the pictures of the goods on
 * disk, the other counts textures over many visits.
 */
#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "engine/asset/AssetManager.h"
#include "game/play/GameMain.h"
#include "platform/base/Members.h"
#include "platform/base/MissingAssets.h"
#include "screens/dialogs/AlertDialog.h"
#include "screens/shop/FunctionalRoomShop.h"
#include "screens/shop/ShopWindow.h"
#include "screens/shop/goods/Goods.h"
#include "tests/HudFixture.h"
#include "world/family/Person.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"

class RoomShop : public HudFixture
{
protected:
	void SetUp() override
	{
		// The base SetUp comes first because the script below needs a game in play.
		HudFixture::SetUp();
		Play("level 20\ncoins 0\njewels 1000");
	}
	static FunctionalRoomShop& Shop() { return *FunctionalRoomShop::Instance(); }
	void Open(const std::string& sTab = "")
	{
		Shop().Show(sTab);
		Play("wait 1");
	}
	static bool HasPicture(const std::string& sPath)
	{
		return std::filesystem::exists(AssetManager::Instance()->GetFileLocation("bitmaps/" + sPath));
	}
};

TEST_F(RoomShop, OpensOnTheTabThatSuitsTheRoom)
{
	// The cases share one game, so what an earlier script opened stays open for the later ones.
	// Pets go ten to a page, rounded up: 11 pets would give (11 + 9) / 10 = 2 pages.
	const struct
	{
		std::string sBefore, sTitle;
		int iPages;
	} kaCases[] = {
		{"goto Ada", "Furniture Store", 2},
		{"open garden\ngoto garden", "Room Makeover", 2},
		{"tips_seen 17\nopen photoroom\ngoto photoroom", "Pet Store", int(goods::Pets().size() + 9) / 10},
		{"all_shop_tabs", "Garden Store", 3},
	};
	for (const auto& test : kaCases) {
		SCOPED_TRACE(test.sBefore);
		Shop().HideTab("Spray", true);
		Play(test.sBefore);
		Open();
		EXPECT_TRUE(Shows(test.sTitle));
		EXPECT_EQ(Shop().GetWindow()->GetContentView()->GetActiveTab()->GetPageCount(), test.iPages);
		Shop().Hide();
	}
	Play("goto hall");
	EXPECT_EQ(goods::FurnitureCategories().size(), 7u);
}

TEST_F(RoomShop, BehindADialogItChangesNothing)
{
	// The dialog is up before the shop is asked for. The shop must then neither become active nor
	// lock the owner, or play would stay blocked after the OK.
	Hud().QueueDialog(New<AlertDialog>("Mind the step", std::function<void()>()), {.bShowNow = true});
	Open();
	EXPECT_FALSE(Shop().IsActive());
	EXPECT_FALSE(GameMain::Instance()->OwnerIsLocked());
	Play("touch \"OK\"\nwait 1\nexpect thing control_shop");
}

TEST_F(RoomShop, NothingIsPaidForNothing)
{
	GameStats& tables = *GameStats::Instance();
	// This row costs jewels and gives nothing, so it must not be offered.
	tables.m_EnergyStats.push_back({.nameString = "Empty Can", .costPremium = 5});
	tables.m_PetStats[0].nameString = "Dragon";
	Open("Energy");
	EXPECT_FALSE(Shows("Empty Can"));
	// The purchase is confirmed, yet there is no pet to give under this name, so the jewels must
	// all still be there.
	Play("touch iconPets\ntouch \"Dragon\"\ntouch \"YES\"\nwait 1\nexpect jewels 1000\nexpect \"Pet Store\"");

	DebugSettings::DISABLE_PETS = true;
	Play("touch \"" + tables.m_PetStats[1].nameString +
		 "\"\ntouch \"YES\"\nwait 1\nexpect jewels 1000\nexpect \"Pet Store\"");
	// The setting is static and outlives the test, so it has to be put back.
	DebugSettings::DISABLE_PETS = false;

	// However poor the house, a jewel buys a coin.
	Shop().Hide();
	// With its room unbuilt the house is worth nothing. The smallest offer must still be fair: 20
	// jewels buy 20 coins, leaving 980.
	OwnersRoom()->SetUnBuilt();
	TheHouse().CalculateHouseValue();
	Open("Energy");
	Play("expect house value 0\ntouch \"20 coins\"\ntouch \"YES\"\nexpect jewels 980\nexpect coins 20");
}

TEST_F(RoomShop, ARowWithoutItsPictureIsStillSold)
{
	MissingAssets::Excuse("REMOTE_VAC_0_A");
	Play("delete stored Data/bitmaps/hud/cleaner/REMOTE_VAC_0_A.png");
	Open("Services");
	// The row is found by its words, since its picture has been deleted. It costs 10 jewels.
	Play("touch \"Quick Cleaner\"\ntouch \"YES\"\nexpect jewels 990");
	EXPECT_EQ(Player().m_iCleanerState, 0);
}

TEST_F(RoomShop, ASecondHomeIsPaidOnlyWhenTheServiceAgrees)
{
	Open("Home");
	// Ends when the shop is back on its second homes. The long wait is for the dropped request,
	// which gets no answer.
	auto buy = [&] {
		Play("touch \"Gull Cottage\"\ntouch JEWEL_ICON\ntouch \"YES\"\nwait for \"Second Homes\" 90\nwait 1");
	};
	// A refusal, an empty answer, a record with an impossible index, and silence. None may take
	// jewels or hand over a home.
	for (std::string sFault :
		 {"refuse purchaseSecondHome", "answer purchaseSecondHome {}",
		  R"(answer purchaseSecondHome {"homeRecord":{"index":-3,"cost":1}})", "drop purchaseSecondHome"})
	{
		SCOPED_TRACE(sFault);
		Play("service " + sFault);
		buy();
		Play("expect jewels 1000\nexpect no \"Are you sure\"");
		EXPECT_EQ(Inventory::Instance()->GetNumSecondHomes(), 0);
	}
	// The purchase is repeated by the service and must still count once: one home, one step of the
	// achievement, and 5 jewels gone from 1000.
	Play("achievements on\nservice repeat purchaseSecondHome");
	buy();
	Play("expect achieved TwoSecondHome 1\nexpect jewels 995\nexpect \"Owned\"\ntouch \"Gull "
		 "Cottage\"\nexpect no thing JEWEL_ICON");
	EXPECT_EQ(Inventory::Instance()->GetNumSecondHomes(), 1);

	// Somebody else was quicker. The 995 jewels stay, and on the next opening the home is marked
	// as sold and can't be bought.
	Play(R"(
		service answer purchaseSecondHome {"SoldOut":true}
		touch "Pinecone Lodge"
		touch JEWEL_ICON
		touch "YES"
		wait for "somebody else has just bought the last 'Pinecone Lodge'!" 10
		wait 3
		expect jewels 995
	)");
	Open("Home");
	Play("expect \"Sold Out!\"\npicture shop_sold_out\ntouch \"Pinecone Lodge\"\nexpect no thing JEWEL_ICON");
}

TEST_F(RoomShop, APreviewThatIsNotPaidForLeavesNoTrace)
{
	// Ends with the new wallpaper on the wall and the question still open, so the caller decides
	// how the preview finishes.
	auto preview = [&] {
		Play("goto hall\ntouch control_shop\nwait 1\ntouch \"Seaside Hallway\"\nwait 0.5");
		EXPECT_EQ(HudManager::CurrentRoom()->GetWallpaper(), 1);
	};
	preview();
	Play("touch \"NO\"\nwait 1");
	EXPECT_EQ(HudManager::CurrentRoom()->GetWallpaper(), 0);
	Play("touch CloseButton\nwait 1");

	preview();
	// The yes leads to a further question, and cancelling that one must undo the preview too and
	// let the player go.
	Play("touch \"YES\"\nwait 1\ntouch \"CANCEL\"\nwait 1");
	EXPECT_EQ(HudManager::CurrentRoom()->GetWallpaper(), 0);
	EXPECT_TRUE(PlayerIsFree());

	preview();
	// Saves while the preview is still on the wall. The restart reads that save, which must hold
	// the old wallpaper.
	PerformSave();
	Play("wait 1");
	RestartToPlay();
	Play("goto hall");
	EXPECT_EQ(HudManager::CurrentRoom()->GetWallpaper(), 0);
}

TEST_F(RoomShop, EverythingOnSaleHasItsPictures)
{
	for (auto rows : {goods::Pets, goods::SecondHomes, goods::CleanersAndStaff, goods::GardenStore,
					  goods::XPCollectors, goods::RentCollectors, goods::MiningMachines, goods::TNT})
		for (const ShopRow& row : rows())
			EXPECT_TRUE(HasPicture(row.sPicture)) << row.sPicture;
	EXPECT_EQ(GameConfig::SecondHomes.size(), 10u);
	std::set<std::string> aLooks;
	for (const Value& home : GameConfig::SecondHomes) {
		std::string sName = TextOf(home, "imageName");
		// The insert fails for a name already seen, so no two homes may share their pictures.
		EXPECT_TRUE(aLooks.insert(sName).second) << "two homes look like " << sName;
		for (std::string sPath :
			 {"room/backgrounds/" + sName + "_EXTERIOR.jpg", "room/backgrounds/" + sName + "_INTERIOR.jpg",
			  "furniture/secondhome/" + sName + "_XP.png"})
			EXPECT_TRUE(HasPicture(sPath)) << sPath;
	}
	// A room finds a makeover's picture by its place.
	std::map<std::string, int> aPlaces;
	for (const RoomUpgradeStats& makeover : GameStats::Instance()->m_RoomUpgradeStats)
		EXPECT_TRUE(makeover.filename.ends_with(std::to_string(aPlaces[makeover.room]++) + ".jpg"))
			<< makeover.filename;
}

TEST_F(RoomShop, AHundredVisitsLeaveNoTextureBehind)
{
	Play("goto hall");
	auto visit = [&](int i) {
		// Seven tabs against two waiting times: as seven is odd, a tab gets the short wait on one
		// round and the long one on the next. Pets has visit 1 and visit 8.
		const char* aTabs[] = {"", "Pets", "Energy", "Home", "Services", "Spray", "XPCollector"};
		Shop().Show(aTabs[i % std::size(aTabs)]);
		Play(i % 2 ? "wait 0.02" : "wait 0.1"); // some are closed before their pictures are in
		Shop().GetWindow()->SetActiveTabPage(1);
		Shop().Hide();
	};
	// One visit before counting loads what the shop keeps.
	visit(0);
	Play("wait 2");
	int iBefore = display::Screen::TextureCount();
	for (int i = 0; i < 100; ++i)
		visit(i);
	// Pictures still on their way when a shop was closed need time to arrive and be released
	// before the count.
	Play("wait 2");
	EXPECT_EQ(display::Screen::TextureCount(), iBefore);
}
