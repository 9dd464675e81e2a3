/*
 * Writes small tables, pictures and zip packs into the test's own folders, lets the asset classes
 * load them in the background, and asks for the results by name. Loads end in callbacks, so the
 * tests set a flag or counter there and wait for it with Folders::WaitUntil before they look. XML
 * tables come from a named loader's batch or from an open zip, and pictures from both end up in
 * BitmapManager.
 */
#include <gtest/gtest.h>

#include "data/config/GameConfig.h"
#include "engine/asset/AssetLoader.h"
#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapManager.h"
#include "engine/asset/EmbeddedAssetManager.h"
#include "engine/asset/ZipManager.h"
#include "tests/Folders.h"
#include "tests/Packs.h"

// The members are built in their order and before SetUp() runs, so m_Folders is in place before
// the AssetManager and the GameConfig are first asked for. Keep it the first member: it is then
// also the last to be destroyed.
class AssetManagerTest : public testing::Test
{
protected:
	void SetUp() override { GameConfig::Instance(); }
	static void Store(const std::string& sName, const std::string& sBytes)
	{
		Files::WriteNow(Files::Storage("Data/" + sName), sBytes);
	}
	void Load(AssetLoader* pLoader)
	{
		// Start() returns before the files are in; m_Loaded, given to the loader when it was made,
		// ends the wait.
		pLoader->Start();
		Folders::WaitUntil([&] { return m_bLoaded; });
	}
	static std::string Tables(const std::string& sName)
	{
		return "<Rows><Row><Name>" + sName + "</Name></Row></Rows>";
	}

	Folders m_Folders;
	AssetManager* m_pAssets = AssetManager::Instance();
	bool m_bLoaded = false;
	std::function<void()> m_Loaded = [this] { m_bLoaded = true; };
};

TEST_F(AssetManagerTest, DataLiesWhereThePlatformPutsIt)
{
	std::string sInstall = Files::Install("Data/x"), sStorage = Files::Storage("Data/x");
	EXPECT_EQ(m_pAssets->GetFileLocation("x"), sStorage);
	EXPECT_EQ(m_pAssets->GetFileLocation("x", {.bForceInstall = true}), sInstall);
	// With both flags off the default moves from storage to the install folder, while the two
	// force options still win over it. The flags are static and would outlast this test, hence the
	// Reload() at its end.
	GameConfig::IS_ANDROID = GameConfig::DOWNLOAD_ZIP_FILES = false;
	EXPECT_EQ(m_pAssets->GetFileLocation("x"), sInstall);
	EXPECT_EQ(m_pAssets->GetFileLocation("x", {.bForceStorage = true}), sStorage);
	GameConfig::Reload();
}

TEST_F(AssetManagerTest, StageReadsBackWhatItsBatchLoaded)
{
	Store("XMLData/GardenStats.xml", Tables("Carrot"));
	Store("XMLData/more/Defaults.xml", Tables("Start"));
	Store("XMLData/notes.txt", "x");
	Store("persistantAssets/room/shared/utility.png", EncodePNG(*New<Pixels>(2, 2)));
	Ref<AssetLoader> loader = New<AssetLoader>("GameAssetLoader", m_Loaded, "Loading");
	m_pAssets->LoadXMLFilesFromDirectory("XMLData", loader);
	m_pAssets->LoadXMLFilesFromDirectory("Missing", loader);
	m_pAssets->loadPersistantAssets("persistantAssets", loader);
	// Counts GardenStats.xml, more/Defaults.xml and utility.png: subfolders are searched,
	// notes.txt is passed over, and a folder that does not exist adds nothing.
	EXPECT_EQ(loader->GetNumFilesToLoad(), 3);
	EXPECT_EQ(loader->GetLoaderProgress(), 0);
	Load(loader);
	EXPECT_EQ(loader->GetLoaderProgress(), 1);
	// GetXML() is asked after the loader has been named, and takes the bare file name, without
	// folder or ending.
	m_pAssets->SetLoaderName("GameAssetLoader");
	EXPECT_EQ(Xml::Text(m_pAssets->GetXML("GardenStats").root().child("Row"), "Name"), "Carrot");
	EXPECT_TRUE(m_pAssets->GetXML("Defaults"));
	EXPECT_FALSE(m_pAssets->GetXML("notes"));
	// The first call only queued the pictures. This one takes the loaded ones out of the batch and
	// puts them into BitmapManager, named by their path below the given folder.
	m_pAssets->loadPersistantAssets("persistantAssets", nullptr, loader, true);
	EXPECT_TRUE(BitmapManager::Instance()->ContainsBitmap("room/shared/utility.png"));
	// The tables live as long as their loader does.
	loader->Destroy();
	EXPECT_FALSE(m_pAssets->GetXML("GardenStats"));
}

TEST_F(AssetManagerTest, JournalIsReadWhileTheCallbackRuns)
{
	Files::WriteNow(Files::Storage("save_data_1.bin"), "journal");
	std::string sRead;
	// The loader can be found by its name only until its callback has returned, so the bytes are
	// copied out here. A missing file also calls back, with pBytes null; the word "nothing" keeps
	// sRead from staying empty, which would leave the wait below without an end to see.
	auto read = [&] {
		const BatchLoader::Item& item = *BatchLoader::Find("save_data_loader")->items().front();
		sRead = item.pBytes ? *item.pBytes : "nothing";
	};
	m_pAssets->LoadFileWithCallback("save_data_1.bin", "save_data_loader", read);
	Folders::WaitUntil([&] { return !sRead.empty(); });
	EXPECT_EQ(sRead, "journal");
	sRead.clear();
	m_pAssets->DeleteFile("save_data_1.bin");
	EXPECT_FALSE(m_pAssets->FileExists("save_data_1.bin"));
	m_pAssets->LoadFileWithCallback("save_data_1.bin", "save_data_loader", read);
	Folders::WaitUntil([&] { return !sRead.empty(); });
	EXPECT_EQ(sRead, "nothing");
	EXPECT_FALSE(BatchLoader::Find("save_data_loader"));
}

TEST_F(AssetManagerTest, PacksAreWrittenOutInTheirOrder)
{
	// Both packs hold the same table, so the one unpacked last decides what is in storage: pack_23
	// is added after pack_18, and "new" remains. The entry "a/" is a folder without bytes.
	Files::WriteNow(Files::Install("Data/ZipData/pack_18.zip"),
					*MakePack({{"XMLData/Quests.xml", "old"}, {"a/", ""}}));
	Files::WriteNow(Files::Install("Data/ZipData/pack_23.zip"), *MakePack({{"XMLData/Quests.xml", "new"}}));
	Files::WriteNow(Files::Install("Data/ZipData/empty.zip"), *MakePack({}));
	Files::WriteNow(Files::Install("Data/ZipData/broken.zip"), "no zip");
	ZipManager* pZips = ZipManager::Instance();
	EXPECT_EQ(pZips->GetCurrentZipProgress(), 0);
	int iFailed = 0, iWritten = 0;
	pZips->SetCompleteCallback(m_Loaded);
	pZips->SetFailCallback([&] { ++iFailed; });
	for (std::string sName : {"empty", "pack_18", "pack_23"})
		pZips->AddZip("Data/ZipData/", sName, 10000000);
	pZips->Start();
	Folders::WaitUntil([&] { return m_bLoaded; });
	EXPECT_EQ(pZips->GetDownloadProgress(), 1);
	// The callback runs once for each pack, the empty one included, which makes 3.
	pZips->UncompressZipToDataDirectory([&] { ++iWritten; });
	Folders::WaitUntil([&] { return iWritten == 3; });
	EXPECT_EQ(iWritten, 3);
	EXPECT_EQ(pZips->GetZip("pack_18")->GetUnzipProgress(), 1);
	EXPECT_EQ(Files::Read(Files::Storage("Data/XMLData/Quests.xml")), "new");
	pZips->DestroyZips();

	// The first batch left the flag set. The callbacks given above outlast DestroyZips(), so the
	// failures are counted by the same lambda, one for each pack, and a batch that failed must not
	// report completion.
	m_bLoaded = false;
	for (std::string sName : {"broken", "missing"})
		pZips->AddZip("Data/ZipData/", sName, 0);
	pZips->Start();
	Folders::WaitUntil([&] { return iFailed == 2; });
	EXPECT_EQ(iFailed, 2);
	EXPECT_FALSE(m_bLoaded);
}

TEST_F(AssetManagerTest, OpenDataPackAnswersForTheTables)
{
	Files::WriteNow(Files::Install("ZipData/ZipData81.zip"),
					*MakePack({{"XMLData/Defaults.xml", Tables("Start")},
							   {"Binary/memento/memento_assets.bin", "bytes"},
							   {"hud/a.png", EncodePNG(*New<Pixels>(2, 2))},
							   {"hud/garbage.png", "garbage"},
							   {"hud/c.png", EncodePNG(*New<Pixels>(2, 2))}}));
	int iOpened = 0;
	// Set before the load begins, since opening the pack hangs on its completion: the zip arrives,
	// SetTempZip() opens it, and only then does iOpened count.
	ZipManager::Instance()->SetCompleteCallback([&] { m_pAssets->SetTempZip([&] { ++iOpened; }); });
	m_pAssets->LoadZipGameAssets();
	Folders::WaitUntil([&] { return iOpened > 0; });
	EXPECT_EQ(iOpened, 1);
	EXPECT_TRUE(BitmapManager::Instance()->ContainsBitmap("hud/a.png"));
	// The entry before it cannot be decoded, which must not keep later pictures from being cached.
	EXPECT_TRUE(BitmapManager::Instance()->ContainsBitmap("hud/c.png"));
	// The folder set here goes in front of the names asked for next, and GetXML() and GetBIN() add
	// the ending themselves.
	m_pAssets->SetZipDirectory("XMLData/");
	EXPECT_TRUE(m_pAssets->GetXML("Defaults"));
	EXPECT_FALSE(m_pAssets->GetXML("Missing"));
	m_pAssets->SetZipDirectory("Binary/memento/");
	EXPECT_EQ(m_pAssets->GetBIN("memento_assets"), "bytes");
	EXPECT_FALSE(m_pAssets->GetBIN("missing"));
}
