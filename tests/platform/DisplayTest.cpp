/*
 * Tests how a tree of nodes is placed, drawn and touched, and how tweens move it. Each test builds
 * a small tree and then reads pixels back, sends touches to the stage and notes what listeners
 * hear, or steps time with Loop::Frame. The screen is opened once for the suite, while the clock
 * is frozen before each test and the game ended after it, so time moves by the steps a test takes.
 */
#include <SDL.h>
#include <gtest/gtest.h>

#include <numbers>

#include "platform/Loop.h"
#include "platform/base/Clock.h"
#include "platform/display/Image.h"
#include "platform/display/Screen.h"
#include "platform/display/Stage.h"
#include "platform/motion/Tween.h"

using namespace display;

// The real renderer, drawing into memory.
class DisplayTest : public testing::Test
{
protected:
	static void SetUpTestSuite() { ASSERT_TRUE(Screen::Open(200, 100, false)); }
	static void TearDownTestSuite() { Screen::Close(); }
	void SetUp() override
	{
		Clock::Freeze(0);
		m_pStage = Stage::Instance();
		m_pStage->setSize(200, 100);
	}
	void TearDown() override
	{
		Loop::EndGame();
		Clock::Thaw();
	}
	uint32_t PixelAt(int x, int y) { return Screen::Picture()->getPixel(x, y); }
	Stage* m_pStage = nullptr;
};

TEST_F(DisplayTest, DrawsWhatTheTreeSays)
{
	Ref<Container> box = New<Container>();
	Ref<Quad> quad = New<Quad>(20, 20, 0xFF0000);
	m_pStage->addChild(box);
	box->addChild(quad);
	box->setPosition(50, 50);
	quad->setPivotX(10), quad->setPivotY(10);
	// Turned by 45 degrees about its middle, the square reaches 14.1 pixels up from (50, 50), to
	// about y 36, so (50, 38) is red. Its old corner at (41, 41) is now outside.
	quad->setRotation(std::numbers::pi / 4);
	EXPECT_EQ(PixelAt(50, 38), 0xFFFF0000) << "the turned corner reaches above the square";
	EXPECT_EQ(PixelAt(41, 41), 0u);

	box->setAlpha(0.5);
	EXPECT_NEAR(PixelAt(50, 50) >> 24, 128, 2);
	box->setX(150);
	EXPECT_EQ(PixelAt(50, 50), 0u) << "the old place is empty once the parent has moved";
	EXPECT_NEAR(PixelAt(150, 50) >> 24, 128, 2);
	// The rectangle is in the box's own coordinates: with the box at (150, 50) it leaves x 145 to
	// 150 and y 45 to 50.
	box->setClipRect(Rectangle{-5, -5, 5, 5});
	EXPECT_EQ(PixelAt(155, 50), 0u);
	EXPECT_NEAR(PixelAt(147, 47) >> 24, 128, 2);
}

TEST_F(DisplayTest, WhatCoversTheScreenShowsThoughItsCornersLieOutside)
{
	// The backdrop runs from -400 to 600 both ways, so it covers the screen without a corner on
	// it. The quad before it lies wholly to the left. Judged by corners, both would be left out.
	Ref<Quad> beside = New<Quad>(20, 20, 0x00FF00), backdrop = New<Quad>(1000, 1000, 0xFF0000);
	beside->setX(-30);
	backdrop->setPosition(-400, -400);
	m_pStage->addChild(beside); // the first of the same run
	m_pStage->addChild(backdrop);
	EXPECT_EQ(PixelAt(100, 50), 0xFFFF0000);
}

TEST_F(DisplayTest, TrimmedRegionShowsInsideItsFrame)
{
	Ref<Pixels> pixels = New<Pixels>(8, 8, true, 0xFF00FF00);
	pixels->data()[0] = 0xFF0000FF;
	Texture whole(pixels);
	// The 4 by 4 region starts at (3, 2) in a frame of 10 by 10 and ends at (6, 5). Pixel (7, 5)
	// stays empty, though the whole texture goes on there.
	Rectangle frame{-3, -2, 10, 10};
	Ref<Image> image = New<Image>(New<Texture>(whole, Rectangle{0, 0, 4, 4}, &frame));
	m_pStage->addChild(image);
	EXPECT_EQ(image->width(), 10);
	EXPECT_EQ(PixelAt(3, 2), 0xFF0000FF);
	EXPECT_EQ(PixelAt(6, 5), 0xFF00FF00);
	EXPECT_EQ(PixelAt(7, 5), 0u);
}

TEST_F(DisplayTest, NineSliceKeepsItsCorners)
{
	Ref<Pixels> pixels = New<Pixels>(10, 10, true, 0xFFFFFFFF);
	// Just the outermost pixel of each corner is red. Stretched six times across as a whole, it
	// would be 6 wide and reach (2, 0).
	for (int i : {0, 9, 90, 99})
		pixels->data()[i] = 0xFFFF0000;
	Ref<NineSlice> frame = New<NineSlice>(New<Texture>(pixels), Rectangle{4, 4, 2, 2});
	frame->setWidth(60);
	frame->setHeight(40);
	m_pStage->addChild(frame);
	Ref<Pixels> picture = Screen::Picture();
	for (auto [x, y] : {std::pair{0, 0}, {59, 0}, {0, 39}, {59, 39}})
		EXPECT_EQ(picture->getPixel(x, y), 0xFFFF0000);
	for (auto [x, y] : {std::pair{2, 0}, {57, 39}, {30, 20}})
		EXPECT_EQ(picture->getPixel(x, y), 0xFFFFFFFF);
	EXPECT_EQ(picture->getPixel(60, 20), 0u);
}

TEST_F(DisplayTest, EndOfATouchBelongsToWhereItBegan)
{
	Ref<Container> box = New<Container>();
	Ref<Quad> left = New<Quad>(50, 50, 0), right = New<Quad>(50, 50, 0);
	m_pStage->addChild(box);
	box->addChild(left), box->addChild(right);
	right->setX(100);
	left->setAlpha(0); // takes touches all the same
	std::string sHeard;
	left->addTouchListener([&](TouchEvent& e) { sHeard += e.getTouch(left, Phase::Ended) ? "L" : "l"; });
	right->addTouchListener([&](TouchEvent& e) { sHeard += "R"; });
	box->addTouchListener([&](TouchEvent& e) {
		sHeard += "b";
		e.stopPropagation();
	});
	m_pStage->addTouchListener([&](TouchEvent&) { sHeard += "!"; });
	m_pStage->touch(0, Phase::Began, 10, 10);
	m_pStage->touch(0, Phase::Moved, 120, 10);
	m_pStage->touch(0, Phase::Ended, 120, 10);
	// Three phases, each heard by left and then by the box. The finger moves over right, which
	// hears nothing, and the box keeps the events from the stage.
	EXPECT_EQ(sHeard, "lblbLb");
	// Nothing is hit at (10, 10) any more: the box has no area of its own, and the stage's
	// listener is not called either.
	left->setTouchable(false);
	m_pStage->touch(0, Phase::Began, 10, 10);
	m_pStage->touch(0, Phase::Ended, 10, 10);
	EXPECT_EQ(sHeard, "lblbLb");
}

TEST_F(DisplayTest, APressOutlivesThePictureUnderIt)
{
	Ref<Container> button = New<Container>(), face = New<Container>();
	m_pStage->addChild(button);
	button->addChild(face);
	int iReleases = 0;
	button->addTouchListener(
		[&](TouchEvent& e) { iReleases += e.getTouch(button, Phase::Ended) != nullptr; });
	// The first round lets the pressed picture be destroyed; the second keeps it alive but outside
	// the tree. The button must hear the release both times.
	for (const bool bStillHeld : {false, true}) {
		Ref<Node> picture = New<Quad>(50, 50, 0);
		face->addChild(picture);
		m_pStage->touch(0, Phase::Began, 10, 10);
		face->removeChildren();
		if (!bStillHeld)
			picture = nullptr;
		m_pStage->touch(0, Phase::Ended, 10, 10);
	}
	EXPECT_EQ(iReleases, 2);
}

TEST_F(DisplayTest, ASecondTapIsStillTheSecondAfterALongFrame)
{
	Ref<Quad> behind = New<Quad>(50, 50, 0), lid = New<Quad>(50, 50, 0);
	m_pStage->addChild(behind), m_pStage->addChild(lid);
	int iReached = 0;
	behind->addTouchListener([&](TouchEvent&) { ++iReached; });
	lid->addTouchListener([&](TouchEvent&) {
		lid->removeFromParent();
		m_pStage->dropSecondTap();
	});
	m_pStage->touch(0, Phase::Began, 10, 10);
	// One frame of two seconds: by time alone the next tap would no longer count as a second one,
	// yet it has to be dropped.
	Loop::Frame(2); // what the tap has opened is loaded
	m_pStage->touch(0, Phase::Began, 10, 10);
	EXPECT_EQ(iReached, 0);
	// After a third of a second in ordinary frames a tap counts again.
	for (int i = 0; i < 20; ++i)
		Loop::Frame(1.0 / 60);
	m_pStage->touch(0, Phase::Began, 10, 10);
	EXPECT_EQ(iReached, 1);
}

TEST_F(DisplayTest, SteadyTappingGivesNoConsent)
{
	Ref<Quad> agree = New<Quad>(50, 50, 0), page = New<Quad>(50, 50, 0);
	m_pStage->addChild(agree), m_pStage->addChild(page);
	int iAgreed = 0;
	agree->addTouchListener([&](TouchEvent&) { ++iAgreed; });
	page->addTouchListener([&](TouchEvent&) {
		page->removeFromParent();
		m_pStage->dropTapsUntilRest(Stage::kfConsentMilliseconds);
	});
	auto TapAfter = [&](double fSeconds) {
		for (double fTime = 0; fTime < fSeconds; fTime += 1.0 / 60)
			Loop::Frame(1.0 / 60);
		m_pStage->touch(0, Phase::Began, 10, 10);
	};
	// The first tap removes the page. The other seven last 4.2 seconds, longer than the rest that
	// is asked for, so they stay without effect only if each dropped tap starts the wait anew.
	for (int i = 0; i < 8; ++i)
		TapAfter(0.6);
	EXPECT_EQ(iAgreed, 0);
	TapAfter(1.6);
	EXPECT_EQ(iAgreed, 1);
}

TEST_F(DisplayTest, ListenerMayTakeItsScreenApart)
{
	Ref<Container> box = New<Container>();
	m_pStage->addChild(box);
	box->addChild(New<Quad>(50, 50, 0));
	int iHeard = 0;
	// The listener holds a plain pointer because a Ref would close a ring: the box holds its
	// child, and the child its listener. Once the test lets go of the box, dispose runs while just
	// the tree still holds it.
	box->getChildAt(0)->addTouchListener([&, pBox = box.get()](TouchEvent&) { ++iHeard, pBox->dispose(); });
	box = nullptr;
	m_pStage->touch(0, Phase::Began, 10, 10);
	m_pStage->touch(0, Phase::Ended, 10, 10);
	EXPECT_EQ(iHeard, 1);
	EXPECT_EQ(m_pStage->numChildren(), 0);
}

TEST_F(DisplayTest, LaterTweenTakesOverOnlyWhatBothChange)
{
	Ref<Quad> quad = New<Quad>(10, 10, 0);
	int iDone = 0;
	Tween::To(quad, 1)->x(100)->y(100)->ease(Ease::Linear)->onComplete([&] { ++iDone; });
	Loop::Frame(0.5);
	// At half time both are at 50. From here y runs from 50 to 0 in one second, 37.5 after a
	// quarter, while x keeps its first tween and reaches 75.
	Tween::To(quad, 1)->y(0)->ease(Ease::Linear);
	Loop::Frame(0.25);
	EXPECT_DOUBLE_EQ(quad->x(), 75);
	EXPECT_DOUBLE_EQ(quad->y(), 37.5);
	Loop::Frame(1);
	EXPECT_DOUBLE_EQ(quad->x(), 100);
	EXPECT_DOUBLE_EQ(quad->y(), 0);
	EXPECT_EQ(iDone, 1);
}

TEST_F(DisplayTest, StepsOfAMotionAreSetUpAtOnce)
{
	Ref<Quad> quad = New<Quad>(10, 10, 0);
	Tween::To(quad, 1)->x(100)->ease(Ease::ExpoInOut);
	// Waits for its delay and then starts from where the first has brought x: from 100 to 20, with
	// 60 halfway. Setting it up does not stop the first.
	Tween::To(quad, 1)->x(20)->delay(1)->ease(Ease::Linear);
	for (double fX : {50.0, 100.0, 60.0, 20.0}) {
		Loop::Frame(0.5);
		EXPECT_DOUBLE_EQ(quad->x(), fX);
	}

	// Here the waiting tween is the earlier one, so the later one for x cancels it. The two
	// seconds that follow would be enough for it to show.
	Tween::To(quad, 1)->x(500)->delay(1);
	Tween::To(quad, 0.5)->x(0);
	Loop::Frame(0.5), Loop::Frame(2);
	EXPECT_EQ(quad->x(), 0) << "an earlier one that still waited has lost its turn";
}

TEST_F(DisplayTest, AFadeMayOvershootAndWhatHasNoSizeTakesNoTouch)
{
	Ref<Quad> quad = New<Quad>(20, 20, 0xFF0000);
	m_pStage->addChild(quad);
	// 1.1 times 255 is 280, which would wrap to 24 in a byte and leave the quad almost invisible.
	quad->setAlpha(1.1);
	EXPECT_EQ(PixelAt(5, 5), 0xFFFF0000);
	// A scale of 0 cannot be undone to bring the touch into the node's own coordinates, so it must
	// count as a miss.
	quad->setScale(0);
	EXPECT_EQ(m_pStage->hitTest(5, 5, true), nullptr);
}

TEST_F(DisplayTest, TheBarsBesideTheStageStayEmpty)
{
	m_pStage->setSize(100, 100);
	Ref<Quad> wide = New<Quad>(300, 100, 0xFF0000);
	wide->setX(-100);
	m_pStage->addChild(wide);
	Screen::Draw();
	Ref<Pixels> window = New<Pixels>(200, 100);
	// Reads the window itself, bars included. The stage of 100 lies in the middle of 200 pixels,
	// from 50 to 149, though the quad reaches past both ends. The last argument is the length of a
	// row in bytes.
	SDL_RenderReadPixels(Screen::Renderer(), nullptr, SDL_PIXELFORMAT_ARGB8888, window->data(), 200 * 4);
	for (int x : {49, 50, 149, 150})
		EXPECT_EQ(window->getPixel(x, 50), x == 49 || x == 150 ? 0xFF000000 : 0xFFFF0000) << x;
}

TEST_F(DisplayTest, ANodeIsDrawnWhereItIsSolidWhateverHidesIt)
{
	Ref<Container> table = New<Container>();
	Ref<Quad> legs[] = {New<Quad>(10, 20, 0xFF0000), New<Quad>(10, 20, 0xFF0000)},
			  shadow = New<Quad>(30, 5, 0), cloth = New<Quad>(200, 100, 0xFFFFFF);
	for (const Ref<Quad>& part : {legs[0], legs[1], shadow})
		table->addChild(part);
	legs[1]->setX(20);
	shadow->setY(20);
	shadow->setAlpha(0.4);
	table->setPosition(150, 50);
	m_pStage->addChild(table);
	m_pStage->addChild(cloth);

	// The legs stand at x 150 to 160 and 170 to 180. The middle of the gap, 165, is 5 from either
	// one, so a reach of 4 finds nothing and 6 finds both. At 181 a leg is near on one side alone,
	// which is not enough. The faint shadow does not count as solid.
	const struct
	{
		Point at;
		int iNarrow;
		bool bDrawn;
		const char* sWhere;
	} aCases[] = {{{155, 60}, 0, true, "on a leg"},	   {{165, 60}, 0, false, "between them"},
				  {{165, 60}, 4, false, "a wide gap"}, {{165, 60}, 6, true, "a narrow one"},
				  {{155, 72}, 0, false, "the shadow"}, {{181, 60}, 6, false, "beside it"}};
	for (const auto& c : aCases)
		EXPECT_EQ(Screen::IsDrawnAt(*table, c.at, c.iNarrow), c.bDrawn) << c.sWhere;
	EXPECT_EQ(PixelAt(155, 60), 0xFFFFFFFF) << "asking has moved nothing";
	table->setAlpha(0.2);
	EXPECT_FALSE(Screen::IsDrawnAt(*table, {155, 60})) << "fading away";
}

TEST_F(DisplayTest, PicturesComeBackWhenTheChipHasLostThem)
{
	Ref<Container> box = New<Container>();
	m_pStage->addChild(box);
	box->addChild(New<Image>(New<Texture>(New<Pixels>(20, 20, true, 0xFF00FF00))));
	// Flattened before the loss, so what flatten has kept must come back as well as the texture.
	box->flatten();
	Screen::Restore();
	EXPECT_EQ(PixelAt(10, 10), 0xFF00FF00);
}

TEST_F(DisplayTest, FlattenedPartsShowAsTheyWere)
{
	Ref<Container> box = New<Container>();
	m_pStage->addChild(box);
	Ref<Quad> quad = New<Quad>(20, 20, 0x00FF00);
	// Starts left of the box's origin, so the flattened drawing must hold negative coordinates
	// too: on the stage the quad covers x 50 to 70.
	quad->setPosition(-10, 5);
	box->addChild(quad);
	box->setPosition(60, 10);
	box->flatten();
	// Has no effect on the picture until unflatten, as the flattened drawing is what gets shown.
	quad->setColour(0xFF0000);
	EXPECT_EQ(PixelAt(55, 20), 0xFF00FF00);
	box->unflatten();
	EXPECT_EQ(PixelAt(55, 20), 0xFFFF0000);
}
