/*
 * Checks what the game derives from the device it runs on: the stage size and offset, the model,
 * and an ID that is settled before anything is sent and kept from then on. TestHost and
 * Device::Current() are shared state that the tests set before the game or its config reads them.
 * The ID tests then start the game again and compare the new ID with the stored one. A last,
 * separate test covers the reading of gift links.
 */
#include "platform/device/Device.h"
#include "data/config/GameConfig.h"
#include "debug/ServiceTap.h"
#include "engine/utility/LocalStorage.h"
#include "game/DeviceIdentity.h"
#include "game/QMR.h"
#include "platform/base/Value.h"
#include "platform/display/Stage.h"
#include "platform/files/Files.h"
#include "tests/RunningGame.h"

using DeviceTest = InstalledGame;

TEST_F(DeviceTest, TheStageFitsTheScreen)
{
	// The offset is half of what the stage width has beyond 1024, cut towards zero: 1137 gives 56
	// and 853 gives -85. On Android without a model name the width is scaled to a height of 640,
	// so 800x480 gives 1066. The named models depart from that: taimen's 2880x1440 would scale to
	// 1280 but gets 1136.
	const struct
	{
		const char *sHost, *sModel;
		int iWidth, iHeight, iStageWidth, iStageHeight, iOffset;
		const char* sSuffix;
	} kaScreens[] = {
		{"desktop", "", 1136, 640, 1136, 640, 56, "_iPhone"},
		{"android", "", 1920, 1080, 1137, 640, 56, "_iPhone"},
		{"android", "", 2560, 1600, 1024, 640, 0, "_iPhone"},
		{"android", "", 800, 480, 1066, 640, 21, "_iPhone"},
		{"android", "", 1024, 768, 853, 640, -85, "_iPhone"},
		{"android", "", 600, 900, 853, 640, -85, "_iPhone"},
		{"android", "crosshatch", 2960, 640, 2368, 640, 672, "_iPhone"},
		{"android", "taimen", 2880, 1440, 1136, 640, 56, "_iPhone"},
		{"android", "m7", 1920, 640, 1705, 640, 340, "_iPhone"},
		{"ios", "", 960, 640, 960, 640, -32, "_iPhone"},
		{"ios", "", 1136, 640, 1136, 640, 56, "_iPhone5"},
		{"ios", "", 1920, 1080, 1136, 640, 56, "_iPhone5"},
		{"ios", "", 2048, 1536, 1024, 768, 0, ""},
	};
	for (const auto& screen : kaScreens) {
		SCOPED_TRACE(testing::Message()
					 << screen.sHost << screen.sModel << screen.iWidth << "x" << screen.iHeight);
		// The running game is ended before the host changes, so that no row is measured with the
		// game of the row before.
		Loop::EndGame();
		TestHost::SetKind(screen.sHost);
		Device::Current().aProperties["name"] = screen.sModel;
		EntryPoint::FitScreen(screen.iWidth, screen.iHeight);
		EXPECT_EQ(display::Stage::Instance()->stageWidth(), screen.iStageWidth);
		EXPECT_EQ(display::Stage::Instance()->stageHeight(), screen.iStageHeight);
		EXPECT_EQ(QMR::kiScreenWidth, screen.iStageWidth);
		EXPECT_EQ(GameConfig::DEVICE_OFFSET_X, screen.iOffset);
		EXPECT_EQ(GameConfig::Instance()->GetDeviceSuffix(), screen.sSuffix);
	}
}

TEST_F(DeviceTest, TheModelIsReadFromTheSystemsDescription)
{
	TestHost::SetKind("ios");
	// The last row begins with the name of a known model, "iPhone6,1", but goes on with a 0. It
	// must stay unknown, so a match on the beginning is not enough.
	for (auto [sSystem, iType, bLowMemory] :
		 {std::tuple{"iPhone OS 7.1 iPhone6,1", GameConfig::DEVICE_IPHONE_5S, false},
		  {"iPhone OS 6.0 iPad3,4", GameConfig::DEVICE_IPAD_4, false},
		  {"iPhone OS 6.0 iPod4,1", GameConfig::DEVICE_IPOD_4, true},
		  {"iPhone OS 12 iPhone6,10", GameConfig::DEVICE_UNKNOWN, false}})
	{
		Device::Current().sSystem = sSystem;
		// The config is made anew to take in the changed description, and the new one has to be
		// given its screen size again.
		GameConfig::Reload()->SetScreenSize(960, 640);
		EXPECT_EQ(GameConfig::Instance()->GetDeviceType(), iType) << sSystem;
		EXPECT_EQ(GameConfig::isLowMemoryDevice(), bLowMemory) << sSystem;
	}
}

TEST_F(DeviceTest, NothingIsSentBeforeTheDeviceHasToldItsID)
{
	Play("host android\nunpacked");
	// The ID arrives after 2 seconds, so at 1.5 the game must still be silent.
	Device::Current().fIdentifierDelay = 2;
	Play("start\nwait 1.5\nexpect sent * 0\nrun parts/new_player.play");
	EXPECT_TRUE(GameConfig::DEVICE_UID.starts_with("UDID_"));
	// DESKTOP is the fixed ID of a desktop host. Finding it here would mean that a message left
	// before the Android ID was known.
	for (const Value& event : ServiceTap::Sent("*"))
		EXPECT_EQ(event.dump().find("DESKTOP"), std::string::npos) << event;
}

TEST_F(DeviceTest, TheFirstIDStaysWhateverTheDeviceSaysLater)
{
	for (auto [sIdentifier, fDelay] : {std::pair{"", 0}, {"slow", 60}}) {
		Play("host android\nunpacked");
		// The second round would otherwise find the ID stored by the first.
		LocalStorage::Instance()->DeleteItem("Stored_DeviceID");
		Device::Current().sIdentifier = sIdentifier;
		Device::Current().fIdentifierDelay = fDelay;
		Play("start\nwait until state first_login\nwait 60");
		const std::string sFirst = GameConfig::DEVICE_UID;
		// Five characters of prefix and 36 more, the length of a UUID written with hyphens.
		EXPECT_TRUE(sFirst.starts_with("RDID_") && sFirst.size() == 5 + 36) << sFirst;

		// The device with a delay of 60 may have answered by now, yet the ID stored at the first
		// start wins.
		Play("host android\nrestart\nwait 1");
		EXPECT_EQ(GameConfig::DEVICE_UID, sFirst);
		EXPECT_EQ(GameConfig::DEVICE_UID_NOPREFIX.size(), 36u);
	}
}

TEST_F(DeviceTest, AnOlderInstallationKeepsItsID)
{
	// Only the older key is set. The start must copy its value to Stored_DeviceID and leave the
	// old entry in place.
	LocalStorage::Instance()->SetString("DEVICE_RDID", "RDID_old");
	Play("host ios\nstart\nwait until state first_login\nwait 19\nexpect \"V0.1271\"\nwait 2\nexpect "
		 "\"RDID_old\"");
	EXPECT_EQ(LocalStorage::Instance()->GetString("Stored_DeviceID"), "RDID_old");
	EXPECT_EQ(LocalStorage::Instance()->GetString("DEVICE_RDID"), "RDID_old");
	EXPECT_NE(GameConfig::DEVICE_IOS_VENDOR_ID, GameConfig::DEVICE_IOS_AD_ID);
}

TEST_F(DeviceTest, ADesktopHasAnIDOfItsOwnWhereItSharesAService)
{
	// Starts afresh without playing: creating the config is enough to settle the ID at once on a
	// desktop.
	const auto idAtStart = [] {
		Loop::EndGame();
		TestHost::SetKind("desktop");
		GameConfig::Instance();
		EXPECT_TRUE(DeviceIdentity::Instance()->IsSettled());
		return GameConfig::DEVICE_UID;
	};
	// An address in service.json makes the desktop create and store an ID of its own. With an
	// empty object, as at the end, it goes back to the shared DESKTOP.
	Files::WriteNow(Files::Storage("service.json"), R"({"address": "wss://service.example.org"})");
	const std::string sOwn = idAtStart();
	EXPECT_TRUE(sOwn.starts_with("RDID_")) << sOwn;
	EXPECT_EQ(idAtStart(), sOwn);

	LocalStorage::Instance()->DeleteItem("Stored_DeviceID");
	EXPECT_NE(idAtStart(), sOwn) << "another installation";

	Files::WriteNow(Files::Storage("service.json"), "{}");
	EXPECT_EQ(idAtStart(), "DESKTOP");
}

TEST(GiftLinkTest, WhatALinkSaysOfAGift)
{
	// The first question mark starts the query, so the one in "abc?d" stays part of it. Without
	// one, whatever follows the scheme is the query. %3D is read as an equals sign, and a bare
	// GiftID gets one added. A link without a scheme gives no value at all.
	const std::pair<const char*, std::optional<std::string>> kaLinks[] = {
		{"q://open?GiftID=abc?d", "GiftID=abc?d"},
		{"q://GiftID%3Dabc", "GiftID=abc"},
		{"q:GiftID", "GiftID="},
		{"?x", {}},
		{"GiftID%3Dabc", {}},
		{"", {}},
	};
	for (const auto& [sLink, sQuery] : kaLinks)
		EXPECT_EQ(QMR::GiftQuery(sLink), sQuery) << sLink;
}
