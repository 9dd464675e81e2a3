/*
 * Plays dialogs through HudFixture: Play() runs a script of waits and touches, Note() makes a
 * callback that leaves its name, and Called() gives back the names since it was last asked.
 * Dialogs wait their turn in Hud().QueueDialog or are put straight onto PlayScreen(). A plain
 * dialog with a callback stays until that callback removes it, while a DialogCard ends by itself.
 * In both cases an answer counts once, and it may take away the dialog, its owner or the game
 * while the call is still running.
 */
#include "engine/graphics/TextBox.h"
#include "game/play/GameMain.h"
#include "platform/display/Stage.h"
#include "screens/dialogs/AlertDialog.h"
#include "screens/dialogs/DialogCard.h"
#include "screens/dialogs/PurchaseConfirmationDialog.h"
#include "screens/dialogs/SelectionListDialog.h"
#include "tests/HudFixture.h"

using namespace dialog;
using Dialogs = HudFixture;

TEST_F(Dialogs, AConfirmationAnswersOnceWhateverIsTappedAfterwards)
{
	for (std::string sAnswer : {"YES", "NO"}) {
		Ref<ConfirmationDialog> dialog =
			New<ConfirmationDialog>("Do you want to return home?", Note("YES"), Note("NO"));
		dialog->SetToDefaultPosition();
		Hud().QueueDialog(dialog, {.bAtFront = true});
		Play("wait 0.1\npicture confirmation");
		display::Rectangle yes = Where("YES");
		// YesButtonPos() counts from the dialog's corner, so the dialog's own place is added to
		// get a point on the stage.
		EXPECT_TRUE(
			yes.contains(dialog->x() + dialog->YesButtonPos().x, dialog->y() + dialog->YesButtonPos().y));
		DoubleTap(sAnswer);
		Play("touch \"YES\"\ntouch \"NO\"");
		EXPECT_EQ(Called(), sAnswer + ";");
		// Note() alone removes nothing, so the dialog is still there to take the further touches
		// and has to be removed by hand.
		Hud().RemoveDialog();
	}
}

TEST_F(Dialogs, TheSecondHalfOfADoubleTapAnswersNothingElse)
{
	auto remove = [] { Hud().RemoveDialog(); };
	for (const char* pQuestion : {"first", "second", "third"}) {
		// All three stand in the same place, so once the first is removed the second tap falls on
		// the YES of the next.
		Ref<ConfirmationDialog> dialog = New<ConfirmationDialog>(pQuestion, Note(pQuestion, remove), remove);
		dialog->SetToDefaultPosition();
		Hud().QueueDialog(dialog);
	}
	Play("wait 0.1");
	DoubleTap("YES");
	EXPECT_EQ(Called(), "first;");

	// Whoever takes the time to look is heard.
	Play("wait 0.2");
	display::Rectangle yes = Where("YES");
	// A single tap on the middle of the button. 0.2 seconds after the last answer it has to count
	// again.
	for (display::Phase ePhase : {display::Phase::Began, display::Phase::Ended})
		display::Stage::Instance()->touch(0, ePhase, yes.x + yes.width / 2, yes.y + yes.height / 2);
	EXPECT_EQ(Called(), "second;");
}

TEST_F(Dialogs, AnAnswerThatNobodyHearsEndsItsDialog)
{
	// NO and OK have no callback here. The dialogs have to remove themselves, otherwise the alert
	// would never get its turn and the player would stay locked.
	Hud().QueueDialog(New<ConfirmationDialog>("Sell it?", Note("sold"), nullptr));
	Hud().QueueDialog(New<AlertDialog>("As you wish", nullptr));
	Play("wait 0.1\ntouch \"NO\"\ntouch \"OK\"");
	EXPECT_EQ(Called(), "");
	EXPECT_TRUE(PlayerIsFree());
}

TEST_F(Dialogs, APriceStandsBetweenItsQuestionAndTheButtons)
{
	const struct
	{
		const char *pPicture, *pQuestion;
		bool bJewels;
		int iAmount;
	} kaCases[] = {
		{"purchase_short", "Are you sure you want to skip?", true, 40},
		{"purchase_long", "Do you want to expand this room so it can hold more items?", false, 1'250'000},
	};
	for (const auto& c : kaCases) {
		Ref<ConfirmationDialog> dialog = New<PurchaseConfirmationDialog>(
			c.pQuestion, c.bJewels, c.iAmount, Note("YES", [] { Hud().RemoveDialog(); }), nullptr);
		dialog->SetToDefaultPosition();
		// The stage is 1136 wide and the dialog 400, so its left edge is at 368.
		EXPECT_EQ(dialog->x(), (1136 - 400) / 2);
		// The test gives up its reference, so from here on the dialog lives only as long as the
		// game holds it.
		Hud().QueueDialog(std::exchange(dialog, nullptr), {.bAtFront = true, .bBounceIn = true});
		// The second lets the bounce come to rest, since the places are measured next.
		Play(std::string("wait 1\npicture ") + c.pPicture);
		display::Rectangle words = Where("It will cost"), amount = Where(std::to_string(c.iAmount));
		EXPECT_LE(Where(c.pQuestion).bottom(), words.y + 2);
		EXPECT_LE(amount.bottom(), Where("YES").y);
		// Words and amount are centred together as one line: the middle between the left edge of
		// the one and the right edge of the other is at 568, give or take 3.
		EXPECT_NEAR((words.x + amount.right()) / 2, 1136 / 2, 3);
		DoubleTap("YES");
		EXPECT_EQ(Called(), "YES;");
	}
}

TEST_F(Dialogs, AnAnswerMayEndTheDialogItsOwnerAndTheGame)
{
	struct Owner : Object
	{
		void Answered()
		{
			// All of this runs inside the call that the dialog's button makes. The dialog goes
			// first, then the owner's reference to it, then the owner itself, so both have to be
			// kept alive by the running call until it returns.
			Hud().RemoveDialog();
			m_pDialog = nullptr;
			*m_pHeldBy = nullptr;
			GameMain::Instance()->RestartGame();
		}
		Ref<AlertDialog> m_pDialog;
		Ref<Owner>* m_pHeldBy;
	};
	Ref<Owner> owner = New<Owner>();
	// Points at the local variable of the test, which Answered() empties; that is how the check
	// below can see the owner go.
	owner->m_pHeldBy = &owner;
	// The owner holds the dialog and the dialog holds this call. That is no ring, because a bound
	// call doesn't keep its receiver alive.
	owner->m_pDialog = New<AlertDialog>("You must purchase wallpaper and flooring before you can upgrade",
										Bind(owner, &Owner::Answered));
	owner->m_pDialog->SetToDefaultPosition();
	Hud().QueueDialog(owner->m_pDialog);
	Play("wait 0.1\npicture alert");
	DoubleTap("OK");
	EXPECT_FALSE(owner);
	// The restart isn't over when the tap returns, so the script waits for the game to be playing
	// again.
	Play("wait until state playing\nwait 1");
	EXPECT_TRUE(PlayerIsFree());
}

TEST_F(Dialogs, AListTurnsItsPagesAndTellsThePick)
{
	auto Open = [&](int iChoices) {
		std::vector<int> aNumbers;
		for (int i = 1; i <= iChoices; ++i)
			aNumbers.push_back(i);
		Ref<DialogBase> list = New<SelectionListDialog>(
			"Who shall come to the hall?", aNumbers, [](int i) { return "Cousin " + std::to_string(i); },
			[this](int i) { Note(std::to_string(i))(); }, Note("cancel"));
		PlayScreen().addChild(list);
		return list;
	};
	Ref<DialogBase> list = Open(6);
	// Six choices fit on one page, so there is no NEXT and CANCEL has room. A pick doesn't close
	// the list, which is why both touches are heard.
	Play("expect no \"NEXT\"\npicture list_short\ntouch \"Cousin 6\"\ntouch \"CANCEL\"");
	EXPECT_EQ(Called(), "6;cancel;");
	list->Destroy();

	list = Open(7);
	// The seventh choice needs a second page, and the cancel button is left out although a
	// callback was given. PREVIOUS on the first page and a further NEXT on the last change
	// nothing; the pages don't go round.
	Play(R"(expect no "CANCEL"
		expect trace "Can't add a cancel button"
		touch "PREVIOUS"
		expect "1/2"
		picture list_long
		touch "NEXT"
		touch "NEXT"
		expect "2/2"
		expect no "Cousin 6"
		touch "Cousin 7"
		touch "PREVIOUS"
		touch "Cousin 1")");
	EXPECT_EQ(Called(), "7;1;");
}

namespace {
// Makes CheckName callable from the test.
struct Form : DialogBase
{
	using DialogBase::CheckName;
};
} // namespace

TEST_F(Dialogs, InputsClearOnceRefuseOddNamesAndGoWithTheDialog)
{
	Ref<Form> form = New<Form>();
	form->Create("Who are you?", 300, 150, 500, 300);
	// The result is the index for GetTextInput(). Inputs and checkboxes are counted apart, so the
	// first checkbox is 0 again. The offsets repeat the place given to Create().
	EXPECT_EQ(
		form->AddTextInput("Forename", 100, 90, 300, {.iMaxChars = 5, .iOffsetX = 300, .iOffsetY = 150}), 0);
	EXPECT_EQ(form->AddTextInput("Smith", 100, 140, 300,
								 {.bClearOnFocus = false, .iOffsetX = 300, .iOffsetY = 150}),
			  1);
	EXPECT_EQ(form->AddCheckbox("Female", 40, 200, false), 0);
	PlayScreen().addChild(form);
	// "Adelheid" is cut to five letters. The second touch on that field must not clear it again,
	// and "Smith" is never cleared because bClearOnFocus is off.
	Play("touch \"Forename\"\ntype \"Adelheid\"\ntouch \"Smith\"\ntouch \"Adelh\"\ntouch 558 360\ntouch 558 "
		 "360\npicture builder");
	EXPECT_EQ(form->GetTextInput(0) + " " + form->GetTextInput(1), "Adelh Smith");
	EXPECT_TRUE(form->GetCheckBoxState(0));

	// Letters, digits, spaces, hyphens and apostrophes pass, and so does an empty name; "ë" and
	// the underscore do not. A refused name turns red in its field.
	const std::pair<const char*, bool> kaNames[] = {
		{"", true}, {"Mary-Ann O'Neil 2", true}, {"Zoë", false}, {"a_b", false}};
	for (auto [pName, bPasses] : kaNames) {
		form->SetTextInput(1, pName);
		EXPECT_EQ(form->CheckName(form->GetTextInputField(1)), bPasses) << pName;
		EXPECT_EQ(form->GetTextInputField(1)->getTextFormat().colour, bPasses ? 0u : 0xFF0000u) << pName;
	}
	// The second call has to do nothing.
	form->Destroy();
	form->Destroy();
	EXPECT_FALSE(Shows("Adelh") || Shows("Who are you?"));
}

TEST(ItemAnimator, WaitsAndThenBringsItsElementToItsOwnPlace)
{
	Ref<Sprite> fading = New<ColouredPoly>(0, 0, 10, 10, 0, 1),
				falling = New<ColouredPoly>(100, 50, 40, 20, 0, 1);
	ItemAnimator fade(fading, ItemAnimator::kiAnimTypeFadeOn, 2.5),
		fall(falling, ItemAnimator::kiAnimTypeScaleInAndFadeOn, 0);
	// The wait of 2.5 seconds uses up the first tick whole. The fade then takes half a second, so
	// a quarter brings it to 0.5.
	const std::pair<double, double> kaFade[] = {{2.5, 0}, {0.25, 0.5}, {0.25, 1}};
	for (auto [fSeconds, fAlpha] : kaFade) {
		fade.Tick(fSeconds);
		EXPECT_EQ(fading->alpha(), fAlpha);
	}
	// The width starts at four times its own 40, is halfway at (160 + 40) / 2 = 100, and stops at
	// 40 however long the last tick is. The middle stays at 100 + 40 / 2 = 120 throughout.
	const std::pair<double, double> kaFall[] = {{0, 160}, {0.5, 100}, {3, 40}};
	for (auto [fSeconds, fWidth] : kaFall) {
		fall.Tick(fSeconds);
		EXPECT_EQ(falling->width(), fWidth);
		EXPECT_EQ(falling->x() + fWidth / 2, 120);
	}
}

// None can be left without a way out.
static_assert(!std::is_default_constructible_v<Description> && !std::is_default_constructible_v<WayOut>);
// A link leaves its dialog open, so it can't serve as the way out.
static_assert(!std::is_constructible_v<WayOut, Link>);

TEST_F(Dialogs, EveryButtonOfADescribedDialogEndsIt)
{
	// INFO is touched first each time and must leave the card standing, hence "link;" in front.
	// LATER has no callback and adds nothing; the cross answers as NO does.
	const std::pair<const char*, const char*> kaCases[] = {{"\"YES\"", "link;Rex;"},
														   {"\"LATER\"", "link;"},
														   {"\"NO\"", "link;no;"},
														   {"CloseButton", "link;no;"}};
	for (auto [pTouched, pCalled] : kaCases) {
		Ref<DialogCard> card = New<DialogCard>();
		// A plain pointer, because a Ref kept in the card's own button would hold the card
		// forever. The input must still be readable when the answer is called.
		auto readName = [this, pCard = card.get()] { Note(pCard->GetTextInput(0))(); };
		card->Describe({
			.title = "A Dog for the House",
			.width = 760,
			.rows = {Picture("hud", "houseIcon"), Text("What shall we call him?"), Input("Rex"),
					 Price(true, 40)},
			.wayOut = WayOut{Button{"YES", readName}, Button{"LATER"},
							 Button{"NO", Note("no"), UITextButton::kiButtonColourRed}}
						  .WithCross(),
			.links = {{"INFO", Note("link"), UITextButton::kiButtonColourBlue}},
		});
		Hud().QueueDialog(std::exchange(card, nullptr), {.bBounceIn = true});
		Play(std::string("wait 1\npicture described\ntouch \"INFO\"\ntouch ") + pTouched +
			 "\nexpect no \"Rex\"");
		EXPECT_EQ(Called(), pCalled);
		EXPECT_TRUE(PlayerIsFree()) << pTouched;
	}
}

TEST_F(Dialogs, ADescribedDialogIsOutOfTheWayOfWhatItsAnswerBegins)
{
	Hud().QueueDialog(New<DialogCard>(Description{
		.rows = {Text("Buy it?")},
		.wayOut = Button{"BUY", Note("bought", [] { Butler().ShowText("Well done"); })},
	}));
	Play("wait 0.1");
	DoubleTap("BUY");
	EXPECT_EQ(Called(), "bought;");
	// The card has to be gone before its answer runs. If it were removed afterwards, or if the
	// second tap counted, the butler's words could be taken away with it.
	EXPECT_EQ(GameMain::Instance()->GetCurrentDialog(), GameMain::kiDialogGhost);
}
