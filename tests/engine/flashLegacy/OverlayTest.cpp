/*
 * Drives overlay sprites, buttons and text on a real 400 by 200 screen and judges them by the
 * pixels drawn and the callbacks heard. The screen is opened once for the whole suite, while the
 * stage size, the bitmaps and the clock are set again for each test. Touch and Tap go through the
 * stage as one finger with the id 1, so hit testing is covered as well.
 */
#include <gtest/gtest.h>

#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapContainer.h"
#include "engine/asset/BitmapManager.h"
#include "engine/flashLegacy/FlashOverlay.h"
#include "engine/flashLegacy/FlashSpriteContainer.h"
#include "engine/flashLegacy/FlashTextObject.h"
#include "engine/flashLegacy/FlashUIButton.h"
#include "platform/Loop.h"
#include "platform/base/Clock.h"
#include "platform/classic/Root.h"
#include "platform/display/Screen.h"

using classic::Keys;
using classic::Root;
using display::Phase;
using display::Screen;
using display::Stage;

class OverlayTest : public testing::Test
{
protected:
	static void SetUpTestSuite() { ASSERT_TRUE(Screen::Open(400, 200, false)); }
	static void TearDownTestSuite() { Screen::Close(); }
	void SetUp() override
	{
		TraceLog::Clear();
		Clock::Freeze(0);
		Stage::Instance()->setSize(400, 200);
		uint32_t uiColour = 0;
		// The colours count up from 1, so one pixel tells which picture is drawn: 0xFF000001 is
		// "up" and 0xFF000002 is "down".
		for (const char* sName : {"up", "down", "over", "greyed"})
			BitmapManager::Instance()->EmbedBitmap(sName, New<Pixels>(40, 20, true, 0xFF000000 | ++uiColour));
	}
	void TearDown() override
	{
		Loop::EndGame();
		Clock::Thaw();
	}
	uint32_t PixelAt(int x, int y) { return Screen::Picture()->getPixel(x, y); }
	void Touch(Phase ePhase, double x, double y) { Stage::Instance()->touch(1, ePhase, x, y); }
	void Tap(double x, double y) { Touch(Phase::Began, x, y), Touch(Phase::Ended, x, y); }
};

TEST_F(OverlayTest, LayersLieOverEachOther)
{
	auto box = [](uint32_t uiColour) {
		Ref<FlashSprite> sprite = New<FlashSprite>();
		sprite->graphics.beginFill(uiColour);
		sprite->graphics.drawRect(0, 0, 50, 50);
		return sprite;
	};
	FlashOverlay* pOverlay = FlashOverlay::Instance();
	Ref<FlashSprite> top = box(0xFF0000), usual = box(0x00FF00);
	pOverlay->addChild(top, 10);
	pOverlay->addChild(usual);
	// The red box wins by its layer, although it was added first.
	EXPECT_EQ(PixelAt(10, 10), 0xFFFF0000);
	pOverlay->SetLayerVisible(false, 10);
	EXPECT_EQ(PixelAt(10, 10), 0xFF00FF00);
	// A child added without a layer lies on layer 5, so removing it from layer 4 must leave it
	// alone.
	EXPECT_TRUE(pOverlay->contains(usual, 5));
	pOverlay->removeChild(usual, 4);
	EXPECT_TRUE(pOverlay->contains(usual));
	pOverlay->removeChild(usual);
	EXPECT_FALSE(pOverlay->contains(usual));
}

TEST_F(OverlayTest, HolderShowsItsNewestPicture)
{
	auto request = [](const char* sName, std::function<void()> onLoaded = {}) {
		return AssetManager::Instance()->RequestBitmapContainerNew(sName, std::move(onLoaded),
																   {.bCreateTexture = false});
	};
	std::string sHeard;
	Ref<FlashSpriteContainer> holder = New<FlashSpriteContainer>();
	FlashOverlay::Instance()->addChild(holder->getSprite());
	holder->SetSize(40.5, 30);
	EXPECT_EQ(holder->GetSize().x, 40);
	holder->addCallback([&] { sHeard += "c"; });
	holder->addChild(request("missing.png"));
	holder->addChild(request("up", [&] { sHeard += "l"; }), [&] { sHeard += "a"; });
	// For a picture that loads, the request's own callback comes first, then the holder's, then
	// the one given to addChild. The missing picture has added no letter.
	EXPECT_EQ(sHeard, "lca");
	holder->SetPosition({100, 50});
	holder->SetScale({2, 2});
	EXPECT_EQ(holder->GetSize().x, 80);
	// Doubled from 40 by 20 and placed at (100, 50), the picture ends at x 179 and y 89.
	EXPECT_EQ(PixelAt(179, 89), 0xFF000001);
	holder->Clip(0.5, 1);
	// Half of the 80 points is left, so the last column is 139.
	EXPECT_EQ(PixelAt(139, 89), 0xFF000001);
	EXPECT_EQ(PixelAt(141, 89), 0u);
	EXPECT_TRUE(holder->Touched({110, 60}));
	EXPECT_FALSE(holder->Touched({90, 60}));
	holder->Translate({10, 10});
	// Translate replaces scale and position but keeps the clip: 20 of 40 points from x 10 end at
	// 29.
	EXPECT_EQ(PixelAt(29, 29), 0xFF000001);
	EXPECT_EQ(PixelAt(31, 29), 0u) << "the scale is gone";
	holder->removeExistingChild();
	EXPECT_EQ(PixelAt(20, 20), 0u);
}

TEST_F(OverlayTest, ButtonClicksWhereItWasPressed)
{
	std::string sClicks;
	auto clicked = [&](const std::any& userData) {
		sClicks += userData.has_value() ? std::to_string(std::any_cast<int>(userData)) : "-";
	};
	Ref<FlashUIButton> button =
		New<FlashUIButton>(clicked, "up", "down", "", FlashUIButtonOptions{.userData = 7});
	FlashOverlay::Instance()->addChild(button);
	EXPECT_EQ(button->GetWidth(), 40);
	Touch(Phase::Began, 10, 10);
	EXPECT_EQ(PixelAt(10, 10), 0xFF000002);
	Touch(Phase::Ended, 10, 10);
	EXPECT_EQ(PixelAt(10, 10), 0xFF000001);
	EXPECT_EQ(sClicks, "7");
	Touch(Phase::Began, 10, 10), Touch(Phase::Moved, 100, 100), Touch(Phase::Moved, 10, 10),
		Touch(Phase::Ended, 10, 10);
	EXPECT_EQ(sClicks, "7") << "it was left in between";

	button->SetIsGreyed(true);
	// Opacity 0.2 of 255 is 51.
	EXPECT_EQ(PixelAt(10, 10) >> 24, 51u);
	Tap(10, 10);
	EXPECT_EQ(sClicks, "7");
	button->SetIsGreyed(false);
	// Empty user data still reaches the handler, which then writes "-".
	button->SetUserData({});
	Tap(10, 10);
	EXPECT_EQ(sClicks, "7-");

	button->setButtonText("OK");
	EXPECT_TRUE(TraceLog::Contains("does not have a TextObject child"));
	button->StartPulsing();
	Loop::Frame(0.5);
	// The 40 points become 42, so growing about the middle shifts x; destroying the button has to
	// bring x back to 0.
	EXPECT_NEAR(button->scaleX(), 1.05, 0.001);
	EXPECT_EQ(PixelAt(0, 10), 0xFF000001) << "it grows about its middle";
	button->Destroy();
	EXPECT_EQ(button->x(), 0);
	Loop::Frame(0.1);
	EXPECT_EQ(button->scaleX(), 1) << "its pulse has ended with it";
	EXPECT_FALSE(BitmapManager::Instance()->ContainsBitmap("up"));
	Tap(10, 10);
	EXPECT_EQ(sClicks, "7-");
}

TEST_F(OverlayTest, LabelBecomesAnInput)
{
	Ref<FlashTextObject> label = New<FlashTextObject>("", 20, 20, TextOptions{.iWidth = 200, .iHeight = 60});
	FlashOverlay::Instance()->addChild(label);
	label->EnableEditing(50, {.placeholder = "Name"});
	EXPECT_EQ(label->GetTextField()->text(), "Name");
	// The hint stands in the inner field only, so nobody reading text() takes it for input.
	EXPECT_EQ(label->text(), "");
	Tap(100, 30);
	EXPECT_EQ(label->GetTextField()->text(), "") << "the hint makes room";
	Root::Key(Keys::Enter);
	EXPECT_EQ(label->GetTextField()->text(), "Name");
	label->DisableEditing();
	EXPECT_EQ(label->GetTextField()->text(), "");

	label->SetText("Rex");
	// An empty text does not replace the one already there.
	label->SetText("");
	EXPECT_EQ(label->text(), "Rex");
	label->EnableEditing(50, {.bTakeFocus = true});
	EXPECT_TRUE(label->editingEnabled());
	Root::Key(Keys::SelectAll);
	Root::Key(Keys::Backspace);
	label->DisableEditing();
	EXPECT_EQ(label->text(), "Rex") << "left empty, it has its old text again";
	EXPECT_EQ(Root::Instance()->focus(), nullptr);
}
