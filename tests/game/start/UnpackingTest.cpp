/*
 * Checks how the installed asset packs are unpacked into storage: where unpacking resumes, what
 * makes it start over and how it recovers from a failed write. SetUp swaps the real packs for tiny
 * ones, a test then arranges a version file, a marker or a failure, and only after that is the
 * game started. Whether a pack was unpacked shows in the file of its own name under Data.
 */
#include "data/config/GameConfig.h"
#include "game/start/AssetPacks.h"
#include "platform/serial/Compress.h"
#include "tests/Packs.h"
#include "tests/RunningGame.h"

// With packs of one small file each, named after the pack.
class UnpackingTest : public InstalledGame
{
protected:
	static constexpr const char* ksVersion = GameConfig::ANDROID_ASSETS_FILE_NAME;
	// Serves as the marker inside clothingData. Names inside a pack are relative to Data, so
	// substr(5) cuts off "Data/" there.
	static constexpr const char* ksFirstMarker = "Data/bitmaps/StandardParts/White/THIGH.png";

	void SetUp() override
	{
		for (int i = 0; i < GameConfig::BUILD_ASSETS_VERSION_ANDROID; ++i)
			SetPack(AssetPacks::Name(i), {{AssetPacks::Name(i), "here"}});
	}
	static void SetPack(const std::string& sPack,
						const std::vector<std::pair<std::string, std::string>>& aFiles)
	{
		TestHost::ReplaceInstalled("Data/ZipData/" + sPack + ".zip", *MakePack(aFiles));
	}
	static bool IsUnpacked(const std::string& sPack)
	{
		return Files::Exists(Files::Storage("Data/" + sPack));
	}
	void Unpack() { Play("start\nwait until state first_login\nexpect packs 30"); }
};

TEST_F(UnpackingTest, TheVersionFileHasItsKnownBytes)
{
	Unpack();
	// The literal is split after \x1D because a hex escape takes in every hex digit that follows,
	// and the "a" of assets_version is one.
	EXPECT_EQ(Inflate(Files::Read(Files::Storage(ksVersion)).value_or("")), "\x0A\x0B\x01\x1D"
																			"assets_version\x04\x1E\x01");
}

TEST_F(UnpackingTest, GoesOnAfterTheLastFinishedPack)
{
	// The version file accounts for two packs and the marker for pack_3, so the count goes from 2
	// straight to 4.
	TestHost::ReplaceStored(ksVersion, AssetPacks::VersionFile(2));
	TestHost::ReplaceStored("Data/spritesheets/wishingwellroom/wishingwellroom.xml", "marker of pack_3");
	Play("start\nexpect \"Please wait.\"\nwait until packs != 2\nexpect packs 4");
	Unpack();
	// The files of the skipped packs must be missing, which shows that they were not unpacked
	// again.
	for (const char* sPack : {"clothingData", "furniture", "pack_3"})
		EXPECT_FALSE(IsUnpacked(sPack)) << sPack;
	EXPECT_TRUE(IsUnpacked("pack_4") && IsUnpacked("pack_30"));
}

TEST_F(UnpackingTest, AVersionFileThatMakesNoSenseCountsAsMissing)
{
	// Bytes that were never compressed, no bytes, compressed data that ends early, a file cut to
	// 12 bytes and a negative count: each must start from pack 0.
	for (std::string sBytes : {std::string("rubbish"), std::string(), Deflate("\x0A\x0B\x01\x01"),
							   AssetPacks::VersionFile(30).substr(0, 12), AssetPacks::VersionFile(-1)})
	{
		TestHost::ReplaceStored(ksVersion, sBytes);
		Play("start\nexpect state unpacking\nexpect packs 0");
	}
}

TEST_F(UnpackingTest, APackThatWasCutShortIsUnpackedAgainInSpiteOfItsMarker)
{
	// A folder in the way of its second file stops it after the first.
	SetPack("clothingData", {{std::string(ksFirstMarker).substr(5), "marker"}, {"clothingData", "here"}});
	TestHost::ReplaceStored("Data/clothingData/in_the_way", "");
	Play("start\nwait for \"RETRY\"");
	// The marker exists although its pack failed. Going by the marker alone would skip the rest of
	// the pack.
	ASSERT_TRUE(Files::Exists(Files::Storage(ksFirstMarker)));

	std::filesystem::remove_all(Files::Storage("Data/clothingData"));
	Unpack();
	EXPECT_TRUE(IsUnpacked("clothingData"));
}

TEST_F(UnpackingTest, NothingLeavesTheDataFolder)
{
	// The first entry points outside Data. It must be left out without stopping the entry after
	// it.
	SetPack("pack_7", {{"../x", "evil"}, {"pack_7", "here"}});
	Unpack();
	EXPECT_FALSE(Files::Exists(Files::Storage("x")));
	EXPECT_TRUE(IsUnpacked("pack_7"));
}

TEST_F(UnpackingTest, AFullDiskIsTriedAgain)
{
	Play("start\nwait until packs 5");
	// From here on writes fail, with five packs done. The -1 below lifts that, and the retry must
	// get through pack_6.
	Files::FailWritesAfter(0);
	Play("wait for \"RETRY\"");
	Files::FailWritesAfter(-1);
	Play("touch \"RETRY\"\nwait until state first_login");
	EXPECT_TRUE(IsUnpacked("pack_6"));
}
