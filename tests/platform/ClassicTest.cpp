/*
 * Tests the layer of sprites, shapes, bitmaps and text fields that lies above the rendered stage.
 * The fixture opens one screen for the suite, then freezes the clock and sets the stage size for
 * each test. Drawing is checked by pixels read back from the screen or from a bitmap drawn into.
 * Input enters as touches on the stage or as keys and typed text on the root, which go to the
 * field that has the focus; listeners append letters to a string, so that one comparison covers
 * both the events and their order.
 */
#include <gtest/gtest.h>

#include "platform/Loop.h"
#include "platform/base/Clock.h"
#include "platform/classic/Bitmap.h"
#include "platform/classic/Root.h"
#include "platform/display/Screen.h"
#include "platform/text/Fonts.h"
#include "platform/text/Text.h"

using namespace classic;
using display::Phase;
using display::Screen;
using display::Stage;

static const char* const ksFont = "/usr/share/fonts/truetype/quicksand/Quicksand-Bold.ttf";

class ClassicTest : public testing::Test
{
protected:
	static void SetUpTestSuite() { ASSERT_TRUE(Screen::Open(200, 100, false)); }
	static void TearDownTestSuite() { Screen::Close(); }
	void SetUp() override
	{
		Clock::Freeze(0);
		Stage::Instance()->setSize(200, 100);
		m_pRoot = Root::Instance();
	}
	void TearDown() override
	{
		Loop::EndGame();
		Clock::Thaw();
	}
	uint32_t PixelAt(int x, int y) { return Screen::Picture()->getPixel(x, y); }
	void Tap(double x, double y, int iFinger = 0)
	{
		Stage::Instance()->touch(iFinger, Phase::Began, x, y);
		Stage::Instance()->touch(iFinger, Phase::Ended, x, y);
	}
	// The fill is left open, so a test can go on drawing into the same one, as the hole in the
	// first test does. The box already hangs on the root when it is returned.
	Ref<Sprite> Box(double x, double y, double w, double h, uint32_t uiColour)
	{
		Ref<Sprite> box = New<Sprite>();
		box->graphics.beginFill(uiColour);
		box->graphics.drawRect(0, 0, w, h);
		box->setPosition(x, y);
		m_pRoot->addChild(box);
		return box;
	}
	// Takes the focus at once, so of two fields the one made last has it. Without bLines it is a
	// field of one line.
	Ref<TextField> Input(const std::string& sText = "", bool bLines = false)
	{
		Ref<TextField> field = New<TextField>(100, 60);
		field->setDefaultTextFormat({.size = 14, .align = "left"});
		field->setText(sText);
		field->setInput(true);
		field->setWordWrap(bLines);
		m_pRoot->addChild(field);
		m_pRoot->setFocus(field);
		return field;
	}
	Root* m_pRoot = nullptr;
};

TEST_F(ClassicTest, LiesAboveThePictureAndInPixelsAlike)
{
	Stage::Instance()->addChild(New<display::Quad>(200, 100, 0x0000FF));
	Ref<Sprite> box = Box(50, 20, 40, 20, 0xFF0000);
	box->graphics.drawRect(10, 5, 5, 5); // a hole
	box->setRotation(90);				 // about its corner: it now covers x 30 to 50, y 20 to 60
	Ref<Shape> dot = New<Shape>();
	dot->graphics.beginFill(0x00FF00);
	dot->graphics.drawCircle(5, 5, 5);
	dot->setAlpha(0.5);
	box->addChild(dot);
	// Turned by 90 degrees, a point (x, y) of the box lies at (50 - y, 20 + x). The hole from (10,
	// 5) to (15, 10) thus covers x 40 to 45 and y 30 to 35, and (42, 32) shows the blue behind it.
	struct
	{
		int x, y;
		uint32_t uiColour;
	} aCases[] = {{35, 50, 0xFFFF0000}, {55, 25, 0xFF0000FF}, {42, 32, 0xFF0000FF}, {31, 58, 0xFFFF0000}};
	for (auto [x, y, uiColour] : aCases)
		EXPECT_EQ(PixelAt(x, y), uiColour) << x << ", " << y;
	// The middle of the dot, (5, 5), lies here: half green over red.
	uint32_t uiMixed = PixelAt(45, 25);
	EXPECT_NEAR(uiMixed >> 16 & 255, 127, 3);
	EXPECT_NEAR(uiMixed >> 8 & 255, 128, 3);

	// Into pixels it draws in its own coordinates, wherever it stands.
	Ref<Pixels> pixels = New<Pixels>(80, 40);
	// Position and rotation are left out and the scale is 2, so (70, 30) is the box's (35, 15),
	// (25, 15) lies in the hole and (10, 10) is the middle of the dot.
	box->drawInto(*pixels, Matrix::scaling(2, 2));
	EXPECT_EQ(pixels->getPixel(70, 30), 0xFFFF0000);
	EXPECT_EQ(pixels->getPixel(25, 15), 0u);
	EXPECT_NEAR(pixels->getPixel(10, 10) >> 8 & 255, 128, 3);
}

TEST_F(ClassicTest, MasksCutWhatTheyCover)
{
	Ref<Pixels> red = New<Pixels>(40, 40, true, 0xFFFF0000);
	for (bool bRound : {false, true}) {
		Ref<Sprite> holder = New<Sprite>();
		Ref<Bitmap> picture = New<Bitmap>(red);
		Ref<Shape> mask = New<Shape>();
		mask->graphics.beginFill(0xFFFFFF);
		if (bRound)
			mask->graphics.drawCircle(10, 10, 10);
		else
			mask->graphics.drawRect(0, 0, 20, 20);
		holder->addChild(picture);
		holder->addChild(mask);
		holder->setMask(mask);
		holder->setPosition(100, 50);
		m_pRoot->addChild(holder);
		EXPECT_EQ(PixelAt(110, 60), 0xFFFF0000);
		EXPECT_EQ(PixelAt(125, 55), 0u);
		// This is (1, 1) inside the mask's square: the rectangle covers it, while the circle
		// around (10, 10) with radius 10 does not reach it.
		EXPECT_EQ(PixelAt(101, 51), bRound ? 0u : 0xFFFF0000);
		mask->setX(20); // the picture follows its mask
		EXPECT_EQ(PixelAt(130, 60), 0xFFFF0000);
		EXPECT_EQ(PixelAt(110, 60), 0u);
		holder->removeFromParent();
	}
}

TEST_F(ClassicTest, NineSliceGridKeepsTheBorder)
{
	Ref<Sprite> frame = Box(0, 0, 20, 20, 0xFF0000);
	frame->graphics.beginFill(0x00FF00);
	frame->graphics.drawRect(4, 4, 12, 12);
	// Five pixels on each side keep their size, so the red border stays 4 wide. Stretched as a
	// whole, six times across, it would be 24 wide and (5, 5) would be red.
	frame->setScale9Grid({5, 5, 10, 10});
	frame->setWidth(120);
	frame->setHeight(60);
	for (auto [x, y] : {std::pair{2, 2}, {117, 57}, {60, 2}, {2, 30}})
		EXPECT_EQ(PixelAt(x, y), 0xFFFF0000) << x << ", " << y;
	for (auto [x, y] : {std::pair{5, 5}, {114, 54}})
		EXPECT_EQ(PixelAt(x, y), 0xFF00FF00) << x << ", " << y;
}

TEST_F(ClassicTest, FloorsNarrowTowardsTheBack)
{
	// Two halves, red and green, over a floor whose rear edge is half as wide as the front one.
	Ref<Pixels> halves = New<Pixels>(2, 2, true, 0xFFFF0000);
	halves->data()[1] = halves->data()[3] = 0xFF00FF00;
	Ref<Shape> floor = New<Shape>();
	floor->graphics.beginBitmapFill(halves);
	// Deep floors: the middle of the picture lies well behind the middle of the drawing.
	floor->graphics.drawTriangles({0, 90, 100, 90, 40, 0, 60, 0}, {0, 1, 2, 1, 3, 2},
								  {0, 1, 1, 1, 1, 1, 0, 0, 0.2, 1, 0, 0.2});
	// The third number of each texture coordinate is a weight for depth: 1 at the front edge, 100
	// wide, and 0.2 at the rear one, 20 wide. Without it the seam between red and green would run
	// to x 70 at y 45, where the two triangles meet, instead of staying at 50.
	Ref<Pixels> pixels = New<Pixels>(100, 90);
	floor->drawInto(*pixels);
	for (int y : {10, 45, 80}) {
		EXPECT_EQ(pixels->getPixel(48, y), 0xFFFF0000) << y;
		EXPECT_EQ(pixels->getPixel(52, y), 0xFF00FF00) << y;
	}
	EXPECT_EQ(pixels->getPixel(5, 10), 0u);
}

TEST_F(ClassicTest, ButtonsAboveThePictureTakeTheTouch)
{
	std::string sHeard;
	Ref<display::Quad> below = New<display::Quad>(200, 100, 0);
	below->addTouchListener(
		[&](display::TouchEvent& e) { sHeard += e.getTouch(below, Phase::Ended) ? "g" : ""; });
	Stage::Instance()->addChild(below);
	Ref<Sprite> decoration = Box(0, 0, 200, 100, 0xFF);
	// Adding inner to outer afterwards takes it from the root, so it then covers 10 to 30 on the
	// stage.
	Ref<Sprite> outer = Box(10, 10, 50, 50, 0xFF00), inner = Box(0, 0, 20, 20, 0xFF0000);
	outer->addChild(inner);
	inner->addEventListener(EventType::MouseDown, [&](Event&) { sHeard += "d"; });
	// Stopping the event here is why outer's "U" is missing until inner is hidden.
	inner->addEventListener(EventType::MouseUp, [&](Event& e) { sHeard += "u", e.stopPropagation(); });
	inner->addEventListener(EventType::MouseOut, [&](Event&) { sHeard += "o"; });
	outer->addEventListener(EventType::MouseDown, [&](Event&) { sHeard += "D"; });
	outer->addEventListener(EventType::MouseUp, [&](Event&) { sHeard += "U"; });

	Tap(15, 15);
	EXPECT_EQ(sHeard, "dDu") << "the button and what holds it hear of it, the game below does not";
	sHeard = "";
	// Finger 1 counts as a finger, which is gone once lifted; finger 0 acts as the mouse, which
	// stays where it was. That is why "o" comes here at once, but after the first tap would come
	// with the next move.
	Tap(15, 15, 1);
	EXPECT_EQ(sHeard, "dDuo") << "a lifted finger is nowhere, while the mouse stayed on the button";
	sHeard = "";
	Tap(150, 50);
	EXPECT_EQ(sHeard, "og") << "what nobody listens to lets the touch through";
	inner->setVisible(false);
	sHeard = "";
	Tap(15, 15);
	EXPECT_EQ(sHeard, "DU");
}

TEST_F(ClassicTest, PlayerTypes)
{
	Ref<TextField> field = Input("Rex");
	int iChanges = 0;
	field->addEventListener(EventType::Change, [&](Event&) { ++iChanges; });
	Root::Type("y é");
	EXPECT_EQ(field->text(), "Rexy é");
	// Removes the whole é, though it takes two bytes, then the space.
	Root::Key(Keys::Backspace);
	Root::Key(Keys::Backspace);
	EXPECT_EQ(field->text(), "Rexy");
	Root::Key(Keys::Home);
	Root::Key(Keys::Delete);
	Root::Type("T");
	EXPECT_EQ(field->text(), "Texy");
	// With true the caret drags a selection along: two steps from behind the T take in "ex", which
	// Cut then moves to the clipboard.
	Root::Key(Keys::Right, true);
	Root::Key(Keys::Right, true);
	Root::Key(Keys::Cut);
	EXPECT_EQ(field->text(), "Ty");
	Root::Key(Keys::End);
	Root::Key(Keys::Paste);
	EXPECT_EQ(field->text(), "Tyex");
	Root::Key(Keys::SelectAll);
	// In a field of one line the line break becomes a space, the control character is dropped and
	// the stray byte turns into the replacement character.
	Root::Type("a\nb\x01\xFF");
	EXPECT_EQ(field->text(), "a b\uFFFD") << "one line, and nothing broken from the clipboard";
	// Three from typing, two from Backspace and one each from Delete, Cut and Paste. Moving the
	// caret and selecting do not count, and typing over a selection counts once.
	EXPECT_EQ(iChanges, 8);

	field->setMaxChars(5);
	field->setText("");
	Root::Type("żółwik");
	EXPECT_EQ(field->text(), "żółwi") << "letters count, not bytes";
	field->setPassword(true);
	Root::Key(Keys::Left);
	Root::Key(Keys::Backspace);
	EXPECT_EQ(field->text(), "żółi");
	// Enter ends the input in a field of one line, so the "x" that follows finds no field.
	Root::Key(Keys::Enter);
	EXPECT_FALSE(field->focused());
	Root::Type("x");
	EXPECT_EQ(field->text(), "żółi");
}

TEST_F(ClassicTest, EnterIsToldFromLeavingTheField)
{
	Ref<TextField> field = Input("Rex");
	std::string sHeard;
	field->onEnter([&] { sHeard += "enter "; });
	field->addEventListener(EventType::FocusOut, [&](Event&) { sHeard += "out "; });
	Root::Key(Keys::Enter);
	m_pRoot->setFocus(field);
	Tap(150, 80);
	// Enter calls its own listener before the focus goes; the tap beside the field brings just the
	// loss of focus.
	EXPECT_EQ(sHeard, "enter out out ");
}

TEST_F(ClassicTest, CaretMovesBetweenLines)
{
	Ref<TextField> field = Input("", true);
	Root::Type("first");
	// In a field with several lines Enter starts a new line and the focus stays.
	Root::Key(Keys::Enter);
	Root::Type("2nd");
	EXPECT_EQ(field->numLines(), 2);
	Root::Key(Keys::Up);
	Root::Key(Keys::Home);
	Root::Type(">");
	Root::Key(Keys::Down);
	Root::Key(Keys::End);
	Root::Type("<");
	EXPECT_EQ(field->text(), ">first\n2nd<");
}

TEST_F(ClassicTest, FocusFollowsTheFinger)
{
	Ref<TextField> name = Input("hello"), other = Input();
	// Moved below the first field, which is 60 high, or it would lie on top and take the taps at
	// (3, 8).
	other->setPosition(0, 70);
	std::string sHeard;
	name->addEventListener(EventType::FocusIn, [&](Event&) { sHeard += "+"; });
	name->addEventListener(EventType::FocusOut, [&](Event&) { sHeard += "-"; });
	Tap(3, 8);
	EXPECT_EQ(name->caret(), 0u) << "the caret stands where the finger was";
	Root::Type("O");
	EXPECT_EQ(name->text(), "Ohello");
	Tap(180, 50);
	EXPECT_EQ(m_pRoot->focus(), nullptr);
	Tap(3, 8);
	name->removeFromParent();
	EXPECT_EQ(m_pRoot->focus(), nullptr) << "a field that is taken away lets go of the keyboard";
	EXPECT_EQ(sHeard, "+-+-");
}

TEST_F(ClassicTest, LongInputScrollsWithItsCaret)
{
	Ref<TextField> field = Input();
	Root::Type("a rather long name that does not fit its box at all");
	EXPECT_GT(field->textWidth(), 100);
	// The text is wider than the box of 100, yet the caret must stay inside it, at either end of
	// the text.
	EXPECT_LE(field->caretBounds().x, 100);
	Root::Key(Keys::Home);
	EXPECT_GE(field->caretBounds().x, 0);
}

TEST_F(ClassicTest, TextsAreMeasuredAndSharp)
{
	ASSERT_TRUE(Fonts::Register(ksFont, "Eras"));
	// This source file can be read but is no font, so registering it has to fail.
	EXPECT_FALSE(Fonts::Register(__FILE__, "None"));
	Ref<display::Text> text = New<display::Text>(100, 80, "Hill Hill Hill Hill");
	text->setFontName("Eras");
	text->setFontSize(20);
	text->setColour(0xFF0000);
	text->setVAlign(display::VAlign::Top);
	display::Rectangle bounds = text->textBounds();
	// Two pixels stay free on each side: 100 less 4 leaves 96, and text set to the right ends at
	// 98.
	EXPECT_LE(bounds.width, 96) << "it wraps inside its box";
	EXPECT_GT(bounds.height, 40);
	EXPECT_NEAR(bounds.x + bounds.width / 2, 50, 0.5) << "centred";
	text->setHAlign("right");
	EXPECT_NEAR(text->textBounds().right(), 98, 0.5);
	text->setFontName("");
	EXPECT_NE(text->textBounds().width, bounds.width) << "another font";

	// The stem of an "I" in a large scale has hard edges only if the text was drawn for that scale.
	text->setFontName("Eras");
	text->setText("I");
	text->setHAlign("left");
	text->setFontSize(10);
	text->setScale(8);
	Stage::Instance()->addChild(text);
	Ref<Pixels> picture = Screen::Picture();
	// Counts full and half-covered pixels along one row. An "I" drawn at size 10 and then enlarged
	// eight times would have wide, soft edges; drawn for its scale it has at most one soft pixel
	// on each side.
	int iFull = 0, iSoft = 0;
	for (int x = 0; x < 100; ++x)
		if (uint32_t uiAlpha = picture->getPixel(x, 60) >> 24)
			++(uiAlpha > 250 ? iFull : iSoft);
	EXPECT_GE(iFull, 8);
	EXPECT_LE(iSoft, 2);

	text->setFilters({Filter::Glow(0x0000FF, 1, 2, 2, 5)});
	picture = Screen::Picture();
	int iBlue = 0;
	for (int x = 0; x < 100; ++x)
		iBlue += picture->getPixel(x, 60) == 0xFF0000FF;
	EXPECT_GE(iBlue, 6) << "an outline on both sides";

	Screen::Restore(); // as after a lost graphics context
	EXPECT_EQ(Screen::Picture()->getPixel(20, 60), picture->getPixel(20, 60));
}
