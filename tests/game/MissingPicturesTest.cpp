/*
 * Checks how the game reacts to pictures it cannot find, and which server address it uses for
 * them. The first test asks for unknown names by five routes and expects the running script to
 * fail unless the name was excused beforehand. The second changes the service settings and reads
 * the address back after a start.
 */
#include <gmock/gmock.h>

#include "engine/asset/AssetDownloader.h"
#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapContainer.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "tests/RunningGame.h"

using MissingPicturesTest = RunningGame;
using ContentServerTest = InstalledGame;

TEST_F(MissingPicturesTest, WhatThePacksLackFailsThePlayUnlessItIsExcused)
{
	const std::function<void(std::string)> aWays[] = {
		[](std::string s) {
			AssetManager::Instance()->RequestBitmapContainer(s + ".png")->LoadWithCallback([] {});
		},
		[](std::string s) { New<AssetDownloader>()->AddFile("room/", s + ".png", ""); },
		[](std::string s) { SpriteSheetManager::Instance()->GetSprite("hud", s); },
		[](std::string s) { SpriteSheetManager::Instance()->GetSpriteAsTexture(s, "coin"); },
		[](std::string s) { New<SkeletalSprite>(s); },
	};
	Play("may_lack excused");
	for (auto& ask : aWays) {
		ask("excused");
		Play("wait 0.1");

		ask("never_drawn");
		// The failure is wanted here, so RunText() hands it back as false, and the captured
		// message must name the script line and the picture.
		testing::internal::CaptureStderr();
		EXPECT_FALSE(Script({}).RunText("wait 0.1", "asking"));
		EXPECT_THAT(testing::internal::GetCapturedStderr(),
					testing::ContainsRegex("asking:1: wait 0.1.*in vain for:.*never_drawn"));
	}
}

TEST_F(ContentServerTest, TheSettingsNameItAlsoWhileTheServiceRunsInsideTheGame)
{
	Files::WriteNow(Files::Storage("service.json"), R"({"pictures": "https://pictures.example.org"})");
	Play("run parts/new_player.play");
	EXPECT_EQ(AssetManager::Instance()->GetServerPath(), "https://pictures.example.org/v014/");

	// Without the entry the path must be empty after the next start, with nothing left of the old
	// address.
	Files::WriteNow(Files::Storage("service.json"), "{}");
	RestartToPlay();
	EXPECT_EQ(AssetManager::Instance()->GetServerPath(), "");
}
