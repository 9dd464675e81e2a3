/*
 * Drives the button kinds with simulated touches and checks when they click, what data they hand
 * over and which touches go on to whatever lies beneath. The fixture puts one button at a time
 * over a sprite that counts the touches reaching it, and m_Clicked counts the clicks and keeps
 * their data. Some tests run over one of each main kind, so that shared rules and the exceptions
 * to them stand side by side. Others end a button in mid touch, in mid pulse or before its picture
 * has come.
 */
#include "engine/widgets/BasicButton.h"
#include "engine/widgets/CustomButton.h"
#include "engine/widgets/HeaderBar.h"
#include "engine/widgets/ToggleButton.h"
#include "engine/widgets/UIButton.h"
#include "engine/widgets/UIGrid9Button.h"
#include "engine/widgets/UIImageButton.h"
#include "engine/widgets/UISpriteButton.h"
#include "engine/widgets/UITextButton.h"
#include "platform/motion/Timer.h"
#include "screens/dialogs/CheckBox.h"
#include "tests/StageWithAssets.h"

static const char* KindOf(const Object& button) { return typeid(button).name(); }

// Every button stands at the stage's origin, over something that counts the touches that reach it.
class Buttons : public StageWithAssets
{
protected:
	Buttons()
	{
		// The sheet goes up before any button is made, since several kinds take their images from
		// it.
		Upload("hud");
		Show(m_pBehind)->addTouchListener([this](display::TouchEvent&) { ++m_iReachedBehind; });
	}
	// Replaces the button on show, waits for its pictures and sets the counters to zero, so that a
	// test can call it repeatedly in a loop.
	template <class T> Ref<T> Put(Ref<T> button)
	{
		m_pBehind->removeChildren();
		m_pBehind->addChild(button);
		Settle();
		m_iCalls = m_iReachedBehind = 0;
		return button;
	}
	Ref<UIButton> Cross(bool bNative = false)
	{
		return New<UIButton>(m_Clicked, "hud/CloseButton.png", "next_1", "",
							 UIButtonOptions{.userData = 7, .bNativeRelease = bNative});
	}
	Ref<UITextButton> Plate()
	{
		return New<UITextButton>(m_Clicked, UITextButton::kiButtonColourGreen, "OK",
								 UITextButtonOptions{.userData = 7});
	}
	// All five carry the user data 7, which lets one loop check what each click hands over.
	std::vector<Ref<TouchButton>> OneOfEach()
	{
		return {Cross(), Plate(),
				New<UISpriteButton>(m_Clicked, "hud", "CloseButton", UISpriteButtonOptions{.userData = 7}),
				New<UIGrid9Button>(m_Clicked, "hud", "RED_BUTTON",
								   UIGrid9ButtonOptions{.fWidth = 200, .fHeight = 80, .userData = 7}),
				New<UIImageButton>(m_Clicked, UIImageButton::kiButtonImageFacebookNoThanks, 7)};
	}

	Ref<Sprite> m_pBehind = New<Sprite>();
	int m_iReachedBehind = 0;
	std::any m_Data;
	ClickCallback m_Clicked = [this](const std::any& data) { ++m_iCalls, m_Data = data; };
};

TEST_F(Buttons, ClickWhereverTheFingerIsLifted)
{
	for (const Ref<TouchButton>& button : OneOfEach()) {
		SCOPED_TRACE(KindOf(*button));
		Put(button);
		display::Rectangle rest = button->bounds(m_pStage);
		Press(20, 20);
		EXPECT_EQ(m_iCalls, 0);
		// The finger is lifted far outside the button, and that still counts as a click.
		Lift(900, 500);
		EXPECT_EQ(m_iCalls, 1);
		EXPECT_EQ(std::any_cast<int>(m_Data), 7);
		EXPECT_EQ(m_iReachedBehind, 0);
		EXPECT_EQ(button->bounds(m_pStage).y, rest.y) << "it has risen again";
	}
}

TEST_F(Buttons, GreyedInMidTouchTheyRiseAndDoNotClick)
{
	for (const Ref<TouchButton>& button : OneOfEach()) {
		SCOPED_TRACE(KindOf(*button));
		Put(button);
		double fTop = button->bounds(m_pStage).y;
		Press(20, 20);
		button->SetIsGreyed(true);
		EXPECT_EQ(button->alpha(), dynamic_cast<UITextButton*>(button.get()) ? 1 : 0.2)
			<< "a plate turns grey instead";
		button->SetIsGreyed(false);
		// Greying has cancelled the touch for good: the button is active again by now, but this
		// lift must not click. The count checked further down covers it, as nothing resets it in
		// between.
		Lift(20, 20);
		EXPECT_EQ(button->bounds(m_pStage).y, fTop);

		button->SetIsGreyed(true);
		Tap(20, 20);
		EXPECT_EQ(m_iCalls, 0);
		EXPECT_EQ(m_iReachedBehind > 0, !dynamic_cast<UIButton*>(button.get()))
			<< "only a UIButton keeps the touch";
	}
}

TEST_F(Buttons, AHitFromCodeClicksButOneTouchNeverClicksTwice)
{
	Ref<UIButton> button = Put(Cross());
	button->SetIsGreyed(true);
	// A hit test from code acts as a click even on a greyed button, and hands over no user data. A
	// miss does nothing.
	EXPECT_FALSE(button->hitTestPoint(500, 20));
	EXPECT_TRUE(button->hitTestPoint(20, 20));
	EXPECT_EQ(m_iCalls, 1);
	EXPECT_FALSE(m_Data.has_value());

	button->SetIsGreyed(false);
	// The callback hits its own button again, which must not start a second click inside the
	// first. The count goes from 1 to 2.
	button->SetClickCallback([&](const std::any&) { ++m_iCalls, button->hitTestPoint(20, 20); });
	Tap(20, 20);
	EXPECT_EQ(m_iCalls, 2);
}

TEST_F(Buttons, ANativeReleaseClicksOnceAndNotAfterTheButtonsEnd)
{
	Ref<UIButton> button = Put(Cross(true));
	Tap(20, 20);
	// The second tap lands beside the button, so its lift would raise the count if the first tap
	// had left a release listener behind.
	Tap(900, 500);
	EXPECT_EQ(m_iCalls, 1);
	Press(20, 20);
	button->Destroy();
	Lift(20, 20);
	EXPECT_EQ(m_iCalls, 1);
}

TEST_F(Buttons, PulseOnTheSpotAndEndWithTheButton)
{
	Ref<UIButton> arrow = Put(Cross());
	arrow->setPosition(100, 50);
	arrow->StartPulsing(-1);
	// The second start replaces the first, so one pulse runs and not two.
	arrow->StartPulsing(1);
	Wait(0.5);
	EXPECT_NEAR(arrow->scaleX(), 1.05, 0.001);
	EXPECT_NEAR(arrow->x(), 100 + arrow->GetWidth() / 2 - 25, 0.2);
	arrow->setX(arrow->x() + 10); // its owner moves it meanwhile
	arrow->StopPulsing();
	// While pulsing, x carries half the width because the button hangs by its middle. Stopping
	// takes that out again but keeps the owner's 10, which leaves 110.
	EXPECT_NEAR(arrow->bounds(m_pStage).x, 110, 1e-9);
	EXPECT_EQ(arrow->y(), 50);
	EXPECT_EQ(arrow->scaleX(), 1);

	for (const Ref<TouchButton>& button : OneOfEach()) {
		Put(button)->StartPulsing();
		button->dispose();
		Wait(0.1);
		// A timer left over here would go on working on a disposed button.
		EXPECT_EQ(Timers::Instance()->Count(), 0) << KindOf(*button);
	}
}

TEST_F(Buttons, MayEndThemselvesInTheirClick)
{
	// The count is raised after the disposal, so the callback must outlive the button's end while
	// it is still running.
	Put(Plate())->SetClickCallback([this](const std::any&) { m_pBehind->dispose(), ++m_iCalls; });
	Tap(20, 20);
	EXPECT_EQ(m_iCalls, 1);
}

TEST_F(Buttons, OneDestroyedBeforeItsPictureCameStaysAway)
{
	Ref<UIImageButton> button = New<UIImageButton>(m_Clicked, "pet/dog/HEAD");
	// The button is destroyed while its picture is still loading, and the late arrival must not
	// make it clickable again.
	button->Destroy();
	Put(button);
	Tap(20, 20);
	EXPECT_EQ(m_iCalls, 0);
}

TEST_F(Buttons, NamesOfPicturesLoseTheirFirstFolder)
{
	// The name runs from behind the first slash to the dot, or to the end if there is none. If the
	// dot comes first the two ends change places: in "a.b/c" they are 4 and 1, which gives
	// characters 1 to 3, ".b/".
	for (auto [sPath, sName] : {std::pair{"hud/CloseButton.png", "CloseButton"},
								{"hud/a/B.png", "a/B"},
								{"Help_1", "Help_1"},
								{"a.b/c", ".b/"},
								{"", ""}})
		EXPECT_EQ(UIButton::StripPathAndExtension(sPath), sName);
}

TEST_F(Buttons, AWidenedPlateHasAShadowAsWide)
{
	Ref<UITextButton> button = Put(Plate());
	button->SetWidth(400);
	EXPECT_EQ(button->width(), 400);
	Ref<Pixels> picture = display::Screen::DrawToPixels(*button, {0, 0, 400, 80});
	// The top byte is the alpha, and 64 is about a quarter of full. The point lies near the right
	// and lower edges, where the shadow has to have grown along with the plate.
	EXPECT_NEAR(picture->getPixel(350, 69) >> 24, 64, 2);
}

TEST_F(Buttons, ALabelTakesOnlyTheEndOfATouch)
{
	Ref<BasicButton> label = Put(New<BasicButton>("", m_Clicked));
	Tap(140, 30);
	label->SetIsGreyed(true);
	Tap(140, 30);
	EXPECT_EQ(m_iCalls, 1);
	// The sprite behind hears of both taps, the one that clicked and the one on the greyed label.
	EXPECT_EQ(m_iReachedBehind, 2);
}

TEST_F(Buttons, ALabelBuiltWithZeroHasNoUserData)
{
	// A zero is taken to mean no data, so the callback gets an empty std::any.
	for (int iData : {0, 7}) {
		Put(New<BasicButton>("", m_Clicked, 150, 40, iData));
		Tap(20, 20);
		EXPECT_EQ(m_iCalls, 1);
		EXPECT_EQ(m_Data.has_value(), iData != 0);
	}
}

TEST_F(Buttons, APictureButtonTakesOnlyTheEndOfATouch)
{
	Ref<CustomButton> star = Put(New<CustomButton>(m_Clicked, "particles/star.png"));
	Tap(star->width() / 2, star->height() / 2);
	EXPECT_EQ(m_iCalls, 1);
	EXPECT_EQ(m_iReachedBehind, 1);
}

TEST_F(Buttons, AToggleLatchesUntilItsOwnerLetsItGo)
{
	Ref<ToggleButton> toggle = Put(New<ToggleButton>(m_Count, "bt_white_select", "bt_white", ""));
	// The first tap latches the button and the second finds it latched, so there is a single click
	// until the owner resets it.
	Tap(20, 20), Tap(20, 20);
	EXPECT_EQ(m_iCalls, 1);
	toggle->SetIsToggled(false);
	Tap(20, 20);
	EXPECT_EQ(m_iCalls, 2);
}

TEST_F(Buttons, ACheckBoxTellsEveryChange)
{
	// Three taps give yes, no, yes, and SetChecked(true) adds nothing as the box is checked by
	// then. If a click can't uncheck, only the first tap changes anything.
	for (auto [bCanUncheck, sExpected] : {std::pair{true, "yny"}, {false, "y"}}) {
		std::string sTold;
		Ref<CheckBox> box = Put(New<CheckBox>("Label", CheckBoxOptions{.bClickCanUncheck = bCanUncheck}));
		box->SetCheckChangedCallback([&](bool b) { sTold += b ? "y" : "n"; });
		Tap(150, 10); // the label
		Tap(218, 10), Tap(218, 10);
		box->SetChecked(true);
		EXPECT_EQ(sTold, sExpected);
	}
}

TEST_F(Buttons, AHeaderIsCentredWithOrWithoutTheSheet)
{
	for (bool bFromBitmap : {false, true}) {
		display::Rectangle bar = New<HeaderBar>(563, "Title", 481, bFromBitmap)->bounds();
		// The bar is centred in 563: (563 - 481) / 2 = 41. The sheet is freed after the first
		// round, so the second has to manage without it.
		EXPECT_EQ(bar.x, 41);
		EXPECT_EQ(bar.width, 481);
		m_pSheets->FreeSpriteSheet("hud");
	}
}
