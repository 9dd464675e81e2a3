/*
 * Prepares real assets, a frozen clock and a fixed random seed, so that a test can put sprites on
 * the stage, send touches and step time by hand. Load and Upload start their work and then Settle
 * pumps the jobs until none is pending, so the results are there on return.
 */
#pragma once

#include <gtest/gtest.h>

#include "data/config/GameConfig.h"
#include "engine/asset/AssetLoader.h"
#include "engine/asset/AssetManager.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "platform/base/Clock.h"
#include "platform/base/Random.h"
#include "platform/display/Screen.h"
#include "platform/display/Stage.h"
#include "tests/Folders.h"

// An empty stage with the game's real font and files, and its sheets registered: for what screens are made
// of, without a game. Time is made up.
class StageWithAssets : public testing::Test
{
protected:
	StageWithAssets()
	{
		if (!display::Screen::IsOpen())
			display::Screen::Open(1136, 640, false);
		// Folders has already set an empty install folder; this puts the real tree in its place,
		// while storage stays temporary.
		Files::SetInstallFolder(INSTALL_TREE);
		// Removing the temporary folder later deletes this link, not the data that it points to.
		std::filesystem::create_directory_symlink(INSTALL_TREE "-unpacked/Data", Files::Storage("Data"));
		Clock::Freeze(0);
		Random::Seed(1);
		TraceLog::Clear();
		GameConfig::Instance();
		m_pAssets->Initialise({});
		Ref<AssetLoader> batch = New<AssetLoader>("sheets", nullptr, "");
		m_pAssets->LoadXMLFilesFromDirectory("spritesheets", batch);
		Load(batch);
		m_pSheets->LoadFromLoader("sheets");
	}
	~StageWithAssets() override { Clock::Thaw(); }

	static void Settle()
	{
		while (Jobs::Pending())
			Jobs::Pump(true);
	}
	static void Load(AssetLoader* pBatch) { pBatch->Start(), Settle(); }
	void Upload(const std::string& sSheet) { m_pSheets->UploadSpriteSheet(sSheet), Settle(); }
	// "animations", "character", "furniture" or "memento": they can be read while the batch is held.
	Ref<AssetLoader> LoadPrebuilt(const std::string& sKind)
	{
		Ref<AssetLoader> batch = New<AssetLoader>(sKind, nullptr, "");
		m_pAssets->LoadBinFilesFromDirectory(sKind, batch);
		Load(batch);
		m_pAssets->SetLoaderName(sKind);
		return batch;
	}
	static void Wait(double fSeconds)
	{
		// Steps of 10 ms. Without rounding, 0.07 * 100 comes out slightly above 7 and would give
		// an eighth step.
		for (int i = 0; i < std::round(fSeconds * 100); ++i)
			Loop::Advance(0.01);
	}
	template <class T> T* Show(const Ref<T>& thing) { return m_pStage->addChild(thing), thing; }
	void Press(double x, double y) { m_pStage->touch(0, display::Phase::Began, x, y); }
	void Lift(double x, double y) { m_pStage->touch(0, display::Phase::Ended, x, y); }
	void Tap(double x, double y) { Press(x, y), Lift(x, y); }

	// Declared first, so that the folders are set before the Instance calls below run.
	Folders m_Folders;
	display::Stage* m_pStage = display::Stage::Instance();
	AssetManager* m_pAssets = AssetManager::Instance();
	SpriteSheetManager* m_pSheets = SpriteSheetManager::Instance();
	int m_iCalls = 0;
	std::function<void()> m_Count = [this] { ++m_iCalls; };
};
