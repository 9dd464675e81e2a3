/*
 * Follows a sprite sheet from its atlas to its release. An atlas alone is enough to answer for
 * sizes, but images exist only between upload and release. Uploads finish later and report through
 * callbacks, which the tests count in m_iCalls and wait for. One small screen serves the whole
 * suite, while folders and counter are new for each test.
 */
#include <gtest/gtest.h>

#include "data/config/GameConfig.h"
#include "engine/asset/AssetLoader.h"
#include "engine/asset/AssetManager.h"
#include "engine/asset/TextureManager.h"
#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "platform/display/Screen.h"
#include "tests/Folders.h"

class SpriteSheets : public testing::Test
{
protected:
	static void SetUpTestSuite() { ASSERT_TRUE(display::Screen::Open(64, 64, false)); }
	static void TearDownTestSuite() { display::Screen::Close(); }
	void SetUp() override { GameConfig::Instance(); }

	// A sheet of one image, "IMAGE" of 6 by 4, in a folder of its own.
	void Register(const std::string& sName, bool bPicture = true)
	{
		// Without its picture the sheet is still registered from the atlas, so its upload is tried
		// and has to fail.
		std::string sFolder = "spritesheets/" + sName + "/";
		if (bPicture)
			Files::WriteNow(Files::Storage("Data/" + sFolder + sName + ".png"),
							EncodePNG(*New<Pixels>(8, 8)));
		m_pSheets->AddSpriteSheetFromXML(Atlas(sName), sFolder);
	}
	static Xml Atlas(const std::string& sName)
	{
		return Xml::Parse(
			"<TextureAtlas imagePath=\"" + sName +
			".png\"><SubTexture name=\"IMAGE\" x=\"1\" y=\"1\" width=\"6\" height=\"4\"/></TextureAtlas>");
	}
	// The count is taken by reference because it grows during the wait. The comparison afterwards
	// also catches a callback too many.
	void Wait(const int& iCalls, int iExpected)
	{
		Folders::WaitUntil([&] { return iCalls >= iExpected; });
		EXPECT_EQ(iCalls, iExpected);
	}

	Folders m_Folders;
	SpriteSheetManager* m_pSheets = SpriteSheetManager::Instance();
	int m_iCalls = 0;
	std::function<void()> m_Called = [this] { ++m_iCalls; };
};

TEST_F(SpriteSheets, AreFoundInTheFoldersOfTheDataTree)
{
	// The picture is named after the last part of the path, so "hud/deep/cellar" gives
	// "cellar_sheet". For "loose" rfind finds nothing, and npos + 1 wraps to 0, which keeps the
	// whole name. Files lying directly in the root or two folders down are not picked up, so their
	// widths read as 0.
	for (const char* sFile : {"loose", "hud/hud", "hud/deep/cellar", "caves/caves"})
		Files::WriteNow(Files::Storage("Data/spritesheets/" + std::string(sFile) + ".xml"),
						"<TextureAtlas imagePath=\"" +
							std::string(sFile).substr(std::string(sFile).rfind('/') + 1) +
							"_sheet.png\"><SubTexture name=\"I\" width=\"3\" height=\"1\"/></TextureAtlas>");
	Ref<AssetLoader> loader = New<AssetLoader>("GameAssetLoader", m_Called, "");
	AssetManager::Instance()->LoadXMLFilesFromDirectory("spritesheets", loader);
	loader->Start();
	Wait(m_iCalls, 1);
	m_pSheets->LoadFromLoader("GameAssetLoader");
	EXPECT_EQ(m_pSheets->GetSpriteWidth("hud_sheet", "I"), 3) << "named after its picture";
	EXPECT_EQ(m_pSheets->GetSpriteWidth("caves_sheet", "I"), 3);
	EXPECT_EQ(m_pSheets->GetSpriteWidth("loose_sheet", "I"), 0);
	EXPECT_EQ(m_pSheets->GetSpriteWidth("cellar_sheet", "I"), 0);
}

TEST_F(SpriteSheets, ComeAndGoWithThoseWhoNeedThem)
{
	Register("caves");
	EXPECT_EQ(m_pSheets->GetSprite("caves", "IMAGE"), nullptr);
	EXPECT_TRUE(TraceLog::Contains("spritesheet not loaded - caves"));
	EXPECT_EQ(m_pSheets->GetSpriteHeight("caves", "IMAGE"), 4);

	// Both requests made during the load are answered when it ends, and the one made inside the
	// second callback is answered as well, which makes three. Freeing the sheet while it is on its
	// way doesn't cancel the load.
	m_pSheets->UploadSpriteSheet("caves", m_Called);
	m_pSheets->UploadSpriteSheet("caves", [&] {
		m_Called();
		m_pSheets->UploadSpriteSheet("caves", m_Called); // there already
	});
	m_pSheets->FreeSpriteSheet("caves"); // still on its way
	EXPECT_EQ(m_iCalls, 0);
	Wait(m_iCalls, 3);
	ASSERT_TRUE(m_pSheets->IsSpriteSheetLoaded("caves"));
	Ref<display::Image> image = m_pSheets->GetSprite("caves", "IMAGE");
	EXPECT_EQ(image->width(), 6);
	EXPECT_EQ(m_pSheets->GetSprite("caves", "GOLD"), nullptr);
	EXPECT_TRUE(TraceLog::Contains("missing sprite from spritesheet - GOLD"));

	m_pSheets->FreeSpriteSheet("caves");
	EXPECT_FALSE(m_pSheets->IsSpriteSheetLoaded("caves"));
	// Freeing disposes of the texture even while someone still holds an image cut from it.
	EXPECT_TRUE(image->texture()->isDisposed());
	m_pSheets->UploadSpriteSheet("caves", m_Called);
	Wait(m_iCalls, 4);
}

// Rooms wait for their sheet, the start waits for nine: one that can't be had must not stop them.
TEST_F(SpriteSheets, MissingOnesStopNobody)
{
	m_pSheets->UploadSpriteSheet("nowhere", m_Called);
	// A sheet that was never registered calls back at once, so no wait is needed here.
	EXPECT_EQ(m_iCalls, 1);
	for (const char* sName :
		 {"hud", "body", "ghost", "shop_menu", "pets_combined", "particles", "cardboard_box"})
		Register(sName);
	Register("door_burst", false);
	// Seven sheets have pictures, "door_burst" has only its atlas and "party" has neither. The
	// callback still comes once for the whole group, raising the count from 1 to 2.
	m_pSheets->LoadBaseSpriteSheets(m_Called); // there is no "party" at all
	Wait(m_iCalls, 2);
	EXPECT_TRUE(m_pSheets->IsSpriteSheetLoaded("cardboard_box"));
	EXPECT_FALSE(m_pSheets->IsSpriteSheetLoaded("door_burst"));
}
