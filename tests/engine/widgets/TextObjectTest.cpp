/*
 * Checks a text label as its text, size and mode change: shrinking to fit, standing in as an input
 * field and pulsing. The fixture freezes the clock before each test and ends the game before
 * thawing it again. Pulses are moved on by calling frames by hand, so that the label's place can
 * be checked after each step.
 */
#include <gtest/gtest.h>

#include "engine/widgets/TextObject.h"

#include "platform/Loop.h"
#include "platform/base/Clock.h"
#include "platform/display/Stage.h"

class TextObjectTest : public testing::Test
{
protected:
	void SetUp() override { Clock::Freeze(0); }
	void TearDown() override { Loop::EndGame(), Clock::Thaw(); }
	// Builds a label that shrinks to fit, leaving size, height, alignment and smallest font size
	// to the test.
	Ref<TextObject> Label(const std::string& sText, int iSize, int iHeight,
						  const std::string& sAlign = "center", int iMinSize = 10)
	{
		return New<TextObject>(sText, 0, 0,
							   TextOptions{.iSize = iSize,
										   .iHeight = iHeight,
										   .sAlign = sAlign,
										   .uiColour = 0,
										   .uiOutlineColour = 0,
										   .bShrinkToFit = true,
										   .iMinFontSize = iMinSize});
	}
	static double SizeOf(TextObject* pLabel) { return pLabel->GetTextField()->fontSize(); }
};

static const char* const ksLong = "Your great-grandmother has left you a house full of dust, and a ghost who "
								  "would like to see it filled with people again";

TEST_F(TextObjectTest, ShrinksUntilItFits)
{
	Ref<TextObject> label = Label(ksLong, 30, 100);
	double fSize = SizeOf(label);
	EXPECT_LT(fSize, 30);
	EXPECT_GT(fSize, 10);
	// The text has to stay 6 below the label's height of 100.
	EXPECT_LE(label->GetTextField()->textHeight(), 94);
	label->SetText("Short");
	EXPECT_EQ(SizeOf(label), fSize) << "it does not grow again";
	label->SetTextSize(24);
	EXPECT_EQ(SizeOf(label), 24);

	// Even the smallest size is too tall for 20, so shrinking stops at 12 and lets the text
	// overflow. Changing the colour must not bring the 30 back.
	Ref<TextObject> tiny = Label(ksLong, 30, 20, "center", 12);
	EXPECT_EQ(SizeOf(tiny), 12);
	tiny->SetColour(0xFF);
	EXPECT_EQ(SizeOf(tiny), 12);
	EXPECT_EQ(tiny->GetTextField()->colour(), 0xFFu);
}

TEST_F(TextObjectTest, LooksLikeAnInput)
{
	Ref<TextObject> label = Label("", 18, 120);
	label->EnableEditing(140,
						 {.bMultiline = true, .placeholder = "Any memories?", .uiFrameColour = 0xEBE4E6});
	EXPECT_TRUE(label->editingEnabled());
	EXPECT_EQ(label->numChildren(), 2) << "a frame behind the text";
	EXPECT_EQ(label->GetTextField()->text(), "Any memories?");
	// The placeholder stands in the field but doesn't count as the label's text.
	EXPECT_EQ(label->text(), "");
	label->DisableEditing();
	EXPECT_EQ(label->GetTextField()->text(), "");
	EXPECT_EQ(label->numChildren(), 1);

	label->SetText("Rex");
	label->EnableEditing(10);
	// Text emptied during editing goes back to what it was before once editing ends.
	label->SetText("");
	label->DisableEditing();
	EXPECT_EQ(label->text(), "Rex");
}

TEST_F(TextObjectTest, PulsesAboutItsMiddleAndStops)
{
	for (const char* sAlign : {"center", "left"}) {
		Ref<TextObject> label = Label("NEW", 18, 40, sAlign);
		display::Stage::Instance()->addChild(label);
		label->SetSpriteX(100), label->SetSpriteY(50);
		label->SetY(24);
		auto where = [&](double x, double y) { return label->GetTextField()->localToGlobal(x, y); };
		label->Pulse();
		// A second call must not add another pulse on top of the first.
		label->Pulse();
		// The point that must keep still is the middle of the text, which lies further left when
		// the text is aligned left.
		double fX = std::string(sAlign) == "left" ? 40 : 160, fLargest = 0;
		for (int i = 0; i < 63; ++i) {
			Loop::Frame(1.0 / 60);
			EXPECT_NEAR(where(fX, 20).x, 100 + fX, 0.01);
			// The sprite's 50, the text's 24 and half the height of 40 make 94.
			EXPECT_NEAR(where(fX, 20).y, 94, 0.01);
			fLargest = std::max(fLargest, label->scaleX());
		}
		EXPECT_NEAR(fLargest, 1.21, 0.001);
		label->StopPulse();
		EXPECT_NEAR(where(0, 0).x, 100, 0.01) << "the text stays where it was";
		// Moving the label after a pulse must work from its plain position: 60 + 24 = 84, with
		// nothing left over from the pulse.
		label->SetSpriteX(130), label->SetSpriteY(60);
		EXPECT_NEAR(where(0, 0).x, 130, 0.01);
		EXPECT_NEAR(where(0, 0).y, 84, 0.01);
		label->Pulse();
		// Disposed of in mid pulse, the label must take a new text and another frame quietly, and
		// leave no frame listener behind.
		label->dispose();
		label->SetText("gone");
		Loop::Frame(0.1);
	}
	EXPECT_EQ(display::FrameListeners::Instance()->Count(), 0);
}
