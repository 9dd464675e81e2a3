/*
 * Follows pictures from a file, the cache or a small web server to the containers and holders that
 * show them. A request gives back a BitmapContainer at once; its pixels come later, when Settle()
 * pumps the jobs, unless they are cached already. Tests count callbacks in m_iCalls and ask
 * BitmapManager what has stayed in the cache. Later tests feed in missing, broken and half-written
 * files, and these must neither enter the cache nor spoil the next attempt.
 */
#include <gtest/gtest.h>

#include "data/config/GameConfig.h"
#include "engine/asset/AssetDownloader.h"
#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapContainer.h"
#include "engine/asset/BitmapManager.h"
#include "engine/asset/TextureManager.h"
#include "platform/files/Downloads.h"
#include "tests/Folders.h"
#include "tests/WebServer.h"

// Tests tell pictures apart by their width; the height is always 3. The default colour is opaque
// red, with alpha in the top byte.
static std::string Picture(int iWidth = 4, uint32_t uiColour = 0xFFFF0000)
{
	return EncodePNG(*New<Pixels>(iWidth, 3, true, uiColour));
}

// A holder reduced to the exchange that a load needs. If the container is not loaded, addChild()
// only keeps the callback and starts the load; once the pixels are there addChild() comes round
// again with the loaded container and shows it.
class Holder : public PictureHolder
{
public:
	void addChild(BitmapContainer* pContainer, std::function<void()> onAdded) override
	{
		// Kept before Load(), because the early return below leaves nobody else who remembers it.
		m_pAddChildCallback = onAdded;
		if (!pContainer->Loaded())
			return pContainer->Load(this);
		m_pShown = pContainer;
		// Runs the callback given with the request, which is separate from onAdded.
		pContainer->TriggerCallback();
		if (onAdded)
			onAdded();
	}
	Ref<BitmapContainer> m_pShown;
};

class PicturesTest : public testing::Test
{
protected:
	void SetUp() override
	{
		GameConfig::Instance();
		// Some tests count log lines, so those of earlier tests must be gone.
		TraceLog::Clear();
	}
	// The server address is shared by the whole program, so a test that set one takes it back even
	// when it has failed.
	void TearDown() override { Downloads::SetServer(""); }
	static void Store(const std::string& sName, const std::string& sBytes)
	{
		Files::WriteNow(Files::Storage("Data/bitmaps/" + sName), sBytes);
	}
	static void Settle()
	{
		// Several rounds, because a finished job may queue another one, as when a loaded file has
		// still to be handed on.
		for (int i = 0; i < 5; ++i)
			Jobs::Pump(true);
	}
	bool Cached(const std::string& sName) { return m_pBitmaps->ContainsBitmap(sName); }

	Folders m_Folders;
	BitmapManager* m_pBitmaps = BitmapManager::Instance();
	AssetManager* m_pAssets = AssetManager::Instance();
	int m_iCalls = 0;
	std::function<void()> m_Count = [this] { ++m_iCalls; };
};

TEST_F(PicturesTest, HolderShowsAPictureOnceItHasArrived)
{
	Store("hud/JEWELS.png", Picture(7));
	Ref<Holder> first = New<Holder>(), second = New<Holder>();
	Ref<BitmapContainer> picture = m_pAssets->RequestBitmapContainer("hud/JEWELS.png", m_Count);
	Ref<BitmapContainer> same = m_pAssets->RequestBitmapContainer("hud/JEWELS.png", m_Count);
	first->addChild(picture, m_Count);
	second->addChild(same, nullptr);
	// The file is on the disk already, yet nothing is shown before the jobs have been pumped.
	EXPECT_FALSE(first->m_pShown);
	Settle();
	EXPECT_EQ(first->m_pShown, picture);
	EXPECT_EQ(second->m_pShown, same);
	// Two calls come from the requests and one from adding to the first holder; the second holder
	// was given no callback.
	EXPECT_EQ(m_iCalls, 3);
	EXPECT_EQ(picture->width, 7);
	EXPECT_EQ(picture->GetData()->m_BitmapData, same->GetData()->m_BitmapData)
		<< "both show the cached pixels";
	EXPECT_EQ(picture->GetImage()->texture(), same->GetImage()->texture());

	// One holder's picture given back leaves the other's in place.
	same->Destroy();
	// Destroying one container empties the cache entry, but the pixels live on as long as the
	// other container holds them.
	EXPECT_FALSE(Cached("hud/JEWELS.png"));
	EXPECT_EQ(picture->GetData()->m_BitmapData->getPixel(0, 0), 0xFFFF0000);

	// From the cache it is there at once, and calls back when it is attached.
	m_pBitmaps->EmbedBitmap("cached", New<Pixels>(2, 2));
	m_iCalls = 0;
	picture = m_pAssets->RequestBitmapContainer("cached", m_Count);
	EXPECT_TRUE(picture->Loaded());
	EXPECT_EQ(m_iCalls, 0);
	first->addChild(picture, nullptr);
	first->addChild(picture, nullptr);
	// The request itself made no call although the picture was loaded. The first addChild() made
	// it, and the second does not repeat it.
	EXPECT_EQ(m_iCalls, 1);
	EXPECT_FALSE(m_pAssets->RequestBitmapContainer(""));
}

TEST_F(PicturesTest, APictureTellsItsSizeBeforeItIsLoaded)
{
	auto widthOf = [&](const char* sName) { return m_pBitmaps->GetSizeOf(sName).x; };
	// A size of 0 stands for a picture that cannot be read. It must not be remembered, or the file
	// stored next would still measure 0.
	EXPECT_EQ(widthOf("late.png"), 0);
	Store("late.png", Picture(9));
	EXPECT_EQ(widthOf("late.png"), 9) << "it was fetched meanwhile";
	EXPECT_EQ(m_pBitmaps->GetSizeOf("late.png").y, 3);
	// Asking for the size reads the file without putting the picture into the cache.
	EXPECT_FALSE(Cached("late.png"));
	m_pBitmaps->EmbedBitmap("built_in.png", New<Pixels>(5, 2));
	EXPECT_EQ(widthOf("built_in.png"), 5);
	Store("bad.png", "not a picture");
	EXPECT_EQ(widthOf("bad.png"), 0);
}

TEST_F(PicturesTest, ArrivalAfterDestroyChangesNothing)
{
	Store("a.png", Picture());
	std::string sLocation = m_pAssets->GetFileLocation("bitmaps/a.png");
	Ref<BitmapContainer> picture =
		New<BitmapContainer>(sLocation, m_Count, BitmapContainerOptions{.sAssetName = "a.png"});
	picture->LoadURL();
	// The load is under way and finishes in Settle(), when its container has already been given
	// up; the result must be dropped without a callback.
	picture->Destroy();
	Settle();
	EXPECT_FALSE(Cached("a.png"));
	EXPECT_EQ(m_iCalls, 0);

	// Nor does one that is no picture, and the next request tries again.
	Store("bad.png", "not a picture");
	m_pAssets->RequestBitmapContainer("bad.png")->LoadWithCallback(m_Count);
	Settle();
	EXPECT_EQ(m_iCalls, 0);
	// Replaces the broken file. The failure was not kept under this name, so a new container reads
	// the file again.
	Store("bad.png", Picture());
	m_pAssets->RequestBitmapContainer("bad.png")->LoadWithCallback(m_Count);
	Settle();
	EXPECT_EQ(m_iCalls, 1);
}

TEST_F(PicturesTest, OneWhoseTextureWasGivenBackStillArrives)
{
	Store("a.png", Picture());
	Ref<BitmapContainer> picture = m_pAssets->RequestBitmapContainer("a.png");
	picture->LoadWithCallback(m_Count);
	// Gives the texture back between the start of the load and its arrival. The load must still
	// finish, fill the cache and call back.
	picture->FreeTexture();
	Settle();
	EXPECT_EQ(m_iCalls, 1);
	EXPECT_TRUE(Cached("a.png"));
}

TEST_F(PicturesTest, OnesThatNeverShowLeaveNoPlaceholder)
{
	Store("a.png", Picture());
	Ref<BitmapContainer> unwanted = m_pAssets->RequestBitmapContainer("a.png");
	unwanted->LoadWithCallback(m_Count);
	// One picture is cancelled and the other does not exist. Either way the texture that stands in
	// during a load has to be released.
	unwanted->Cancel();
	m_pAssets->RequestBitmapContainer("missing.png")->LoadWithCallback(m_Count);
	Settle();
	EXPECT_EQ(TextureManager::Instance()->GetTextureByName("Empty Texture"), nullptr);
}

TEST_F(PicturesTest, DownloadsEndWithTheGame)
{
	Downloads::SetServer("http://127.0.0.1:1/");
	// A weak reference, so that the test can see the downloader live or die without keeping it
	// alive.
	Weak<AssetDownloader> watched;
	{
		Ref<AssetDownloader> downloader = New<AssetDownloader>();
		downloader->AddFile("", "a.png", "png");
		// An assertion that ends the test, since the checks below mean nothing unless a download
		// is running.
		ASSERT_TRUE(downloader->Start({}));
		watched = downloader;
	}
	EXPECT_TRUE(watched) << "it goes on though nobody holds it";
	// Lets go of the downloads still under way, and with them of the last reference to this
	// downloader.
	Downloads::Destroy();
	EXPECT_FALSE(watched);
}

TEST_F(PicturesTest, DropsClothesByWhoWearsThem)
{
	for (std::string sName :
		 {"clothing/a.png", "clothing_id_7_clothing/a.png", "hair_clothing_id_7_clothing/h.png",
		  "clothing_id_70_clothing/a.png", "hud/x.png"})
		m_pBitmaps->EmbedBitmap(sName, New<Pixels>(1, 1));
	// Only a name that begins with "clothing/" counts here, not the copies that carry a wearer's
	// id in front.
	EXPECT_EQ(m_pBitmaps->GetAllClothes(), std::vector<std::string>{"clothing/a.png"});
	// The underscore at the end matters: without it, "clothing_id_7" would match the clothes of 70
	// too.
	m_pBitmaps->DestroyBitmapsWithID("clothing_id_7_");
	EXPECT_FALSE(Cached("clothing_id_7_clothing/a.png"));
	EXPECT_TRUE(Cached("clothing_id_70_clothing/a.png"));
	// With false only the clothes without an id go; with true those of all wearers go as well.
	// Other pictures stay in both cases.
	m_pBitmaps->DestroyClothesBitmaps(false);
	EXPECT_FALSE(Cached("clothing/a.png"));
	EXPECT_TRUE(Cached("clothing_id_70_clothing/a.png"));
	m_pBitmaps->DestroyClothesBitmaps(true);
	EXPECT_FALSE(Cached("hair_clothing_id_7_clothing/h.png"));
	EXPECT_TRUE(Cached("hud/x.png"));
	EXPECT_FALSE(m_pBitmaps->DestroyBitmap(""));
}

TEST_F(PicturesTest, PreloadKeepsACopyForEachPerson)
{
	Store("clothing/shirt.png", Picture());
	Store("clothing/hat.png", Picture());
	// This one has no file, only a cache entry, so its copy for a person has to be made from the
	// cache.
	m_pBitmaps->EmbedBitmap("clothing/old.png", New<Pixels>(1, 1));
	// The last argument is put in front of the name under which the copy is cached, so one file
	// can serve several people.
	m_pAssets->AddAssetToLoaderList("clothing/shirt.png", 0, true, "clothing_id_7_");
	m_pAssets->AddAssetToLoaderList("clothing/shirt.png", 0, true, "clothing_id_8_");
	m_pAssets->AddAssetToLoaderList("clothing/hat.png");
	m_pAssets->AddAssetToLoaderList("clothing/missing.png");
	m_pAssets->AddAssetToLoaderList("clothing/old.png", 0, true, "clothing_id_7_");
	m_pAssets->AddAssetToLoaderList("");
	m_pAssets->StartLoader(m_Count, "Clothing Family");
	EXPECT_TRUE(m_pAssets->m_bLoaderInUse);
	bool bSecond = false;
	// One loader serves all callers in turn. A start during a run is kept, and its callback comes
	// after the first has finished.
	m_pAssets->StartLoader([&] { bSecond = true; }); // waits for the first
	EXPECT_FALSE(bSecond);
	Settle();
	// The missing file does not hold up the batch: it is logged once, and the callback still
	// comes.
	EXPECT_EQ(m_iCalls, 1);
	EXPECT_TRUE(bSecond);
	EXPECT_FALSE(m_pAssets->m_bLoaderInUse);
	for (std::string sName : {"clothing_id_7_clothing/shirt.png", "clothing_id_8_clothing/shirt.png",
							  "clothing/hat.png", "clothing_id_7_clothing/old.png"})
		EXPECT_TRUE(Cached(sName)) << sName;
	// Only the copies with an id were asked for, so the plain name is not left in the cache.
	EXPECT_FALSE(Cached("clothing/shirt.png"));
	EXPECT_EQ(TraceLog::Count("Missing Asset Error"), 1);
	// The file is read once for both wearers.
	EXPECT_EQ(TraceLog::Count("preloading asset - clothing/shirt.png"), 1);
}

TEST_F(PicturesTest, MissingPictureIsFetchedOnceAndKept)
{
	// Maps the path asked for to the answer. The space in the name has to arrive as %20, and the
	// second answer is a web page under a picture's name.
	WebServer server(
		{{"/v014/bitmaps/furniture/Big%20Sofa.png", Picture(9)}, {"/v014/bitmaps/page.png", "<html>"}});
	Downloads::SetServer(server.m_sAddress);
	// Begins each time with a count of 0 and a BitmapManager set up anew, so that the picture has
	// to be found again.
	auto request = [&](const std::string& sName) {
		m_iCalls = 0;
		m_pBitmaps->Initialise();
		Ref<BitmapContainer> picture = m_pAssets->RequestBitmapContainer(sName, {}, {.bServerImage = true});
		picture->LoadWithCallback(m_Count);
		return picture;
	};
	Ref<BitmapContainer> sofa = request("furniture/Big Sofa.png");
	Folders::WaitUntil([&] { return m_iCalls == 1; });
	EXPECT_EQ(sofa->width, 9);
	Settle();
	EXPECT_EQ(TraceLog::Count("missing image, downloading: furniture/Big Sofa.png"), 1);

	Downloads::SetServer(""); // without one it comes from the device, and what is missing stays missing
	sofa = request("furniture/Big Sofa.png");
	Settle();
	// The download above stored the file, so the width of 9 now comes from the device.
	EXPECT_EQ(sofa->width, 9);
	request("furniture/other.png");
	Settle();
	// The callback is for success only, so a picture that is found nowhere leaves the count at 0.
	EXPECT_EQ(m_iCalls, 0);

	Downloads::SetServer(server.m_sAddress);
	Ref<AssetDownloader> downloader = New<AssetDownloader>();
	for (std::string sName : {"page.png", "gone.png", "../../evil.png"})
		downloader->AddFile("", sName, "png");
	// Already on the device from the request above, and listed beside files that fail.
	downloader->AddFile("furniture/", "Big Sofa.png", "png");
	EXPECT_EQ(downloader->GetProgress(), 0);
	EXPECT_TRUE(downloader->Start(m_Count));
	Folders::WaitUntil([&] { return m_iCalls > 0; });
	Settle();
	// One call for the whole list, however many of its files have failed.
	EXPECT_EQ(m_iCalls, 1);
	EXPECT_FALSE(m_pAssets->FileExists("Data/bitmaps/page.png")) << "what is no picture is not stored";
	// With nothing to fetch Start() returns false, but it still calls back, and at once: the count
	// is 2 without any Settle().
	EXPECT_FALSE(New<AssetDownloader>()->Start(m_Count));
	EXPECT_EQ(m_iCalls, 2);
}

TEST_F(PicturesTest, OnlyThisMachineIsAskedWithoutEncryption)
{
	Downloads::SetServer("http://192.0.2.1/");
	// The second callback is the one for failure.
	m_pAssets->RequestBitmapContainer("sofa.png", {}, {.bServerImage = true})->LoadWithCallback({}, m_Count);
	// There is no wait for the network here, so the refusal has to come before a connection is
	// tried.
	Settle();
	EXPECT_EQ(m_iCalls, 1) << "it has failed at once";
}

TEST_F(PicturesTest, OneThatWasStoredHalfwayIsFetchedAgain)
{
	WebServer server({{"/v014/bitmaps/sofa.png", Picture(9)}});
	Downloads::SetServer(server.m_sAddress);
	for (int iTry = 1; iTry <= 2; ++iTry) {
		// In the first try writing breaks off after 20; -1 lifts the limit again, which also
		// leaves it lifted for later tests.
		Files::FailWritesAfter(iTry == 1 ? 20 : -1);
		m_pBitmaps->Initialise();
		m_pAssets->RequestBitmapContainerNew("sofa.png", {}, {.bServerImage = true})
			->LoadWithCallback(m_Count);
		// The count is not reset, so it equals the number of the try. The first picture arrives
		// too, although storing it failed.
		Folders::WaitUntil([&] { return m_iCalls == iTry; });
		Settle();
		// No half-written file may stay behind after the first try, as the second would take it
		// for the picture instead of downloading again.
		EXPECT_EQ(m_pAssets->FileExists("Data/bitmaps/sofa.png"), iTry == 2);
	}
	EXPECT_EQ(TraceLog::Count("missing image, downloading"), 2);
}

TEST_F(PicturesTest, OnesThatAreCutShortOrClaimAnAbsurdSizeAreLeftOut)
{
	std::string sHuge = Picture(), sWhole = Picture(300), sPhoto = EncodeJPEG(*New<Pixels>(300, 30), 80);
	// In a PNG the width fills bytes 16 to 19 and the height 20 to 23, highest byte first. Setting
	// 17 and 21 to 0x10 adds 0x100000, or 1048576, to each.
	sHuge[17] = sHuge[21] = 0x10; // a million pixels each way
	// A camera puts a small copy, with an end of its own, into the head of the file.
	const std::string sThumb = EncodeJPEG(*New<Pixels>(8, 8), 50);
	// The length of a JPEG segment counts its own two bytes, hence the 2, and is written with the
	// high byte first. The photo's first two bytes are skipped below because the new head brings
	// its own start marker.
	const size_t iHead = sThumb.size() + 2;
	const std::string sCamera =
		"\xFF\xD8\xFF\xE1" + std::string{char(iHead >> 8), char(iHead)} + sThumb + sPhoto.substr(2);
	// The whole file is readable, so the cut version below fails because of the cut and not
	// because of its head. Finding some end marker is not enough: the small copy has one.
	EXPECT_TRUE(DecodePicture(sCamera.data(), sCamera.size()));
	std::string sLongChunk = sWhole;
	// The head ends after 8 + 4 + 4 + 13 + 4 = 33 bytes. Byte 33 is the highest of the next
	// length, so the chunk claims 0x40000000 bytes more than it has.
	sLongChunk[33] ^= 0x40; // one bit in the length of what follows the head
	for (const std::string& sBytes :
		 {sHuge, sLongChunk, sWhole.substr(0, sWhole.size() / 2), sPhoto.substr(0, sPhoto.size() - 9),
		  sCamera.substr(0, sCamera.size() - 9), std::string()})
	{
		Store("bad.png", sBytes);
		m_pAssets->AddAssetToLoaderList("bad.png");
		m_pAssets->StartLoader(m_Count);
		Settle();
		EXPECT_FALSE(Cached("bad.png"));
	}
	// One call for each of the six batches, although none of them brought a picture.
	EXPECT_EQ(m_iCalls, 6);
}

TEST_F(PicturesTest, APhotoKeepsItsColours)
{
	const std::string sPhoto = EncodeJPEG(*New<Pixels>(20, 10, false, 0xC08020), 95);
	const uint32_t uiColour = DecodePicture(sPhoto.data(), sPhoto.size())->getPixel(19, 9);
	// Compares alpha, red, green and blue one by one, since swapped channels would show here. JPEG
	// is lossy, so 3 steps either way are allowed; at shift 8 about 128 is expected.
	for (int iShift : {0, 8, 16, 24})
		EXPECT_NEAR(uiColour >> iShift & 255, 0xFFC08020 >> iShift & 255, 3);
}

TEST_F(PicturesTest, NobodyNeedsToWaitForALoad)
{
	Store("sofa.png", Picture());
	// The first round leaves the picture in the cache for the second. An empty callback must be
	// accepted on both ways.
	for (const char* sWhen : {"from its file", "from the cache"}) {
		Ref<BitmapContainer> sofa = m_pAssets->RequestBitmapContainer("sofa.png");
		sofa->LoadWithCallback({});
		Settle();
		EXPECT_TRUE(sofa->Loaded()) << sWhen;
	}
}
