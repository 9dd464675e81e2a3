/*
 * Exercises the figure that speaks to the player, from plain texts and questions to tips, consent
 * dialogs and family members who talk in its place. The tests give orders through Butler(), let
 * game time pass with Play scripts, and then look at the screen. Callbacks write entries ending in
 * a semicolon into a log; Called() hands the log over and leaves it empty, so a later check in the
 * same test sees only what came since. Many tests end with PlayerIsFree(), because a text that is
 * gone but still holds the player is also a failure.
 */
#include "data/player/inventory/Inventory.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "screens/ghost/GhostCharacter.h"
#include "screens/ghost/GhostDialog.h"
#include "tests/HudFixture.h"
#include "world/family/Person.h"

class GhostGuide : public HudFixture
{
protected:
	// With bKeepState the game stays in the dialog state after the text has gone, which
	// ADelayBelongsToItsText relies on; by default the player is set free.
	void Say(const std::string& sText, std::function<void()> onDismissed, double fDelay = 0,
			 bool bKeepState = false)
	{
		Butler().ShowText(
			sText, {.fDelay = fDelay, .onDismissed = std::move(onDismissed), .bKeepGameState = bKeepState});
	}
	// The callback outlives this call, so the question is captured by value. It dismisses the
	// question itself before it notes the answer, and the log entry is the name followed by the
	// number, such as "first2;".
	Ghost::AnswerCallback NoteAnswer(std::string sQuestion)
	{
		return [=, this](int iAnswer) {
			Butler().Dismiss();
			Note(sQuestion + std::to_string(iAnswer))();
		};
	}
};

TEST_F(GhostGuide, OfTwoQuestionsAtOnceTheFirstIsAnsweredOnce)
{
	const struct
	{
		bool bBuy;
		const char* pButton;
		int iAnswer;
	} kaCases[] = {{false, "YES", 2}, {false, "NO", 4}, {true, "BUY", 64}, {true, "CANCEL", 8}};
	for (const auto& c : kaCases) {
		// All three are asked for before a frame has passed. The first takes the place and the
		// other two are dropped rather than queued, so neither "second" nor "text" may reach the
		// log.
		Butler().ShowQuestion("Shall I?", NoteAnswer("first"), {.bBuyMode = c.bBuy});
		Butler().ShowQuestion("Or rather this?", NoteAnswer("second"));
		Say("Or this.", Note("text"));
		// "Or " begins both of the dropped texts, so one check covers them.
		Play("wait 1\nexpect no \"Or \"");
		EXPECT_TRUE(GameMain::Instance()->HudBusy());
		// The second tap falls on a question that is already answered and must not add a second
		// entry.
		DoubleTap(c.pButton);
		EXPECT_EQ(Called(), "first" + std::to_string(c.iAnswer) + ";");
		EXPECT_TRUE(PlayerIsFree());
	}
}

TEST_F(GhostGuide, WhatADismissCallbackBeginsIsATextOfItsOwn)
{
	// The question is asked from inside the callback of the text that is ending. By then that text
	// must have given up its place, or the question would be dropped like any second one.
	Say("One", Note("one", [this] { Butler().ShowQuestion("Two?", NoteAnswer("two")); }));
	Butler().Dismiss();
	Play("wait 1\ntouch \"YES\"");
	EXPECT_EQ(Called(), "one;two2;");
	EXPECT_TRUE(PlayerIsFree());

	Say("Three", Note("three", [this] { Say("Four", Note("four")); }));
	Play("touch \"OK\"\nexpect \"Four\"\ntouch \"OK\"");
	// "Four" has already ended with the second OK; this extra call finds nothing to end and must
	// not run the callback again.
	Butler().Dismiss();
	EXPECT_EQ(Called(), "three;four;");
}

TEST_F(GhostGuide, DismissTurnsOnePageAndOKTheRest)
{
	Butler().ShowTextMultiPage({"Page one", "Page two", "Page three"});
	// The pages of the second call are dropped whole, not appended to the first.
	Butler().ShowTextMultiPage({"Other one", "Other two"});
	// Two calls without a frame between them turn a single page, which is why page two is expected
	// next and not page three.
	Butler().Dismiss();
	Butler().Dismiss();
	Play("wait 1\nexpect \"Page two\"\ntouch \"OK\"\nexpect \"Page three\"\ntouch \"OK\"\nwait 0.3\npicture "
		 "ghost_leaves");
	EXPECT_TRUE(PlayerIsFree());
}

TEST_F(GhostGuide, ADelayBelongsToItsText)
{
	Say("Late", {}, 0.5, true);
	// At 0.4 seconds the text is not yet due, at 0.6 it is up and can be dismissed.
	Play("wait 0.4\nexpect no \"Late\"\nwait 0.2\ntouch \"OK\"");
	EXPECT_EQ(GameMain::Instance()->GetCurrentGameState(), GameMain::kiGameStateDialog)
		<< "it was to be kept";

	Say("Never", {}, 0.5);
	// Dismissed before its delay is over, the text must not turn up later, and the player must be
	// free although the text before had left the game in the dialog state.
	Butler().Dismiss();
	Play("wait 1\nexpect no \"Never\"");
	EXPECT_TRUE(PlayerIsFree());
}

TEST_F(GhostGuide, LeavingPlayDropsTextAndFigureWithoutACallback)
{
	const std::function<void()> aWaysToLeave[] = {[] { GameMain::Instance()->RestartGame(); },
												  [this] { Play("enter_state reload_house"); }};
	for (const auto& leave : aWaysToLeave) {
		Butler().ShowGhost(700, 300);
		Butler().ShowTextMultiPage({"Page one", "Page two", "Page three"});
		Butler().SetDismissCallback(Note("dismissed"));
		// This OK only turns to page two, so the dismiss callback is still pending when play is
		// left.
		Play("wait 1\ntouch \"OK\"");
		Butler().HideGhost(); // its mist is still in the air
		Butler().ShowGhost(700, 300);
		leave();
		// The first tenth of a second lets the change begin, so that the wait for playing is not
		// met by the state that is being left.
		Play("wait 0.1\nwait until state playing\nwait 1\nexpect no \"Page\"");
		EXPECT_EQ(Called(), "");
		EXPECT_FALSE(Butler().GhostShowing());
		EXPECT_TRUE(PlayerIsFree());
	}
	// After both ways out the figure has to be usable again. It was called with ShowGhost, so its
	// face remains when the text on top of it is dismissed.
	Butler().ShowGhost(700, 300);
	Say("Here again", {});
	Play("wait 1\nexpect \"Here again\"\ntouch \"OK\"\nexpect thing FACE_BLANK");
}

TEST_F(GhostGuide, ATipComesOnceAndItsEndFindsThePlayerFree)
{
	// The player's freedom is read while the callback runs, not afterwards: "free" proves that the
	// hold is released before onEnded is called.
	auto onEnded = [this] { Note(PlayerIsFree() ? "free" : "held")(); };
	EXPECT_TRUE(Butler().ShowMessage(Ghost::kiMessageBankFull, {.onEnded = onEnded}));
	// One that finds the queue taken is not counted as had.
	EXPECT_FALSE(Butler().ShowMessage(Ghost::kiMessageFriendsDoor,
									  {.bRememberNow = true, .onEnded = Note("dropped")}));
	EXPECT_FALSE(Butler().MessageShown(Ghost::kiMessageFriendsDoor));
	Play("wait for \"piggy bank is full\" 2\ntouch \"OK\"\ntouch \"OK\"\nwait 2");
	EXPECT_EQ(Called(), "free;");
	EXPECT_FALSE(Butler().Active());

	EXPECT_TRUE(Butler().ShowMessage(Ghost::kiMessageFriendsDoor, {.bRememberNow = true}));
	Play("wait 8");
	RestartToPlay();
	// Only bRememberNow makes a tip count as had here: the one shown with it is refused after the
	// restart, while the bank tip, read to its end without it, is not counted.
	EXPECT_FALSE(Butler().ShowMessage(Ghost::kiMessageFriendsDoor, {.bRememberNow = true}));
	EXPECT_FALSE(Butler().MessageShown(Ghost::kiMessageBankFull));
}

TEST_F(GhostGuide, WhatHeIsNotAskedForWaitsUntilTheShopIsClosed)
{
	Play("touch control_shop\nwait 1\nexpect thing CloseButton");
	ShowPopup("There is somebody at the door.");
	// The popup was requested with the shop open. It is held back for two whole seconds and comes
	// only once the shop is closed.
	Play("wait 2\nexpect no \"somebody at the door\"\ntouch CloseButton");
	Play("wait for \"somebody at the door\" 2");
}

TEST_F(GhostGuide, TheConsentIsStoredBeforeAnybodyHearsOfIt)
{
	// Reads the inventory at the moment of the callback. Were the choice stored after it, the log
	// would show the previous value instead of 1 for OPT OUT and 2 for OPT IN.
	auto tell = [this] {
		Note(std::to_string(Inventory::Instance()->GetNumItem(InventoryItem::kiPersonalisedAds)))();
	};
	for (const char* pButton : {"OPT OUT", "OPT IN"}) {
		Butler().ShowOptInDialog("Adverts?", {.onDismissed = tell});
		Touch(pButton);
	}
	Butler().ShowTermsDialog("Agreed?", {.fDelay = 5, .onDismissed = Note("agreed")});
	// TERMS leaves the dialog standing, so CONFIRM can still be touched and "agreed" is noted
	// once.
	Play("touch \"TERMS\"\nexpect trace \"/terms\"\ntouch \"CONFIRM\"");
	EXPECT_EQ(Called(), "1;2;agreed;");
}

TEST_F(GhostGuide, SomebodyOfTheFamilySpeaksInHisPlace)
{
	int iOwner = int(HouseOwner()->GetPersonID());
	Butler().ShowTextPerson("I have lost my keys. Will you help me search?", iOwner);
	EXPECT_TRUE(Butler().m_bRandomTaskIntroShowing);
	EXPECT_FALSE(GameMain::Instance()->GetCurrentDialog() == GameMain::kiDialogGhost);
	// The first OK does not end the talk: it leads on to a view without OK that still shows the
	// request and is closed with CANCEL. The intro flag falls at that OK.
	Play("expect no thing FACE_BLANK\npicture ghost_person\ntouch \"OK\"\nexpect no \"OK\"\nexpect \"my "
		 "keys\"");
	EXPECT_FALSE(Butler().m_bRandomTaskIntroShowing);
	Touch("CANCEL");
	EXPECT_FALSE(Butler().Active());

	Butler().ShowTextIllPerson("I feel dreadful. Is there any juice?", iOwner, false);
	Butler().SetDismissCallback(Note("hint"));
	// SERVE leaves the text on the screen; the callback runs once for the whole talk.
	Play("picture ghost_ill\ntouch \"SERVE\"\nexpect \"dreadful\"\ntouch \"OK\"");
	EXPECT_EQ(Called(), "hint;");
}

TEST_F(GhostGuide, APictureThatComesAfterItsDialogIsDropped)
{
	const char* pPicture = "hud/PartyChecklist/balloons.png";
	// The Ref keeps the object alive after Destroy, so that the test can count what was added to
	// it too late.
	Ref<GhostDialog> ended = New<GhostDialog>(nullptr, "Gone", 0, GhostDialog::Staging{});
	ended->SetChallengeImage(pPicture);
	ended->Destroy();
	ended->SetPerson(0);
	Say("Gone too", {});
	// The same race by way of the ghost: the picture is asked for, and its text is gone before a
	// frame has passed.
	Butler().ChallengeImage(pPicture);
	Butler().Dismiss();
	Play("wait 1");
	EXPECT_EQ(ended->numChildren(), 0);

	Say("A party!", {});
	Butler().ChallengeImage(pPicture);
	Play("wait 1\nexpect no thing FACE_BLANK\npicture ghost_picture");
	for (int iKind : {0, 1, 2}) {
		Butler().SetButler(iKind);
		Play("wait 0.5\npicture ghost_staff_" + std::to_string(iKind));
	}
	// The last kind set was 2. Each change has to take the previous head away, or a PORTER_HEAD
	// could be left beside this one.
	Play("expect thing BUTLER_HEAD\nexpect no thing PORTER_HEAD");
}

TEST_F(GhostGuide, ALongTextStaysInItsBubbleEitherWayRound)
{
	std::string sText =
		"You’ll need a little energy to perform this action, but you’ve run out! Energy recharges "
		"over time, or you can refill it now.\nWould you like to buy a full refill for 30 jewels?";
	for (bool bMirrored : {false, true}) {
		Butler().ShowQuestion(
			sText, NoteAnswer(""),
			{.bMirrored = bMirrored, .bBuyMode = true, .iEmotion = Ghost::kiEmotionBegging});
		Play(std::string("wait 1.5\npicture ghost_long") + (bMirrored ? "_mirrored" : ""));
		display::Rectangle text = Where(sText);
		// The text must begin no higher than 119 and end above the CANCEL button; mirrored, the
		// face stands to the right of the text instead of the left.
		EXPECT_GE(text.y, 115 + 4);
		EXPECT_LE(text.bottom(), Where("CANCEL").y);
		EXPECT_EQ(FindThing("FACE_BLANK")->x > text.x, bMirrored);
		Play("touch \"CANCEL\"\nwait 1.5");
	}
}

TEST_F(GhostGuide, ANarrowScreenDoesNotCutHimOff)
{
	Butler().ShowText("Wide");
	// Measured at the usual screen width, as the size he must keep on the narrow one: he may be
	// moved to fit, but not squeezed or cut at 853.
	const double fWidth = FindThing("FACE_BLANK")->width;
	Butler().Dismiss();
	QMR::kiScreenWidth = 853;
	for (auto [iBubbleX, bMirrored] : {std::pair{-20, false}, {120, true}}) {
		Butler().ShowText("Narrow", {.iBubbleX = iBubbleX, .bMirrored = bMirrored});
		display::Rectangle face = *FindThing("FACE_BLANK");
		EXPECT_NEAR(face.width, fWidth, 1) << bMirrored;
		EXPECT_LE(face.right(), 853) << bMirrored;
		Butler().Dismiss();
	}
}

TEST_F(GhostGuide, TheLongestNameThatCanBeTypedIsSaved)
{
	std::string sTyped, sKept;
	// Each character takes three bytes in UTF-8. Of the 200 typed, the first 40 are expected back,
	// 120 bytes, so the limit counts characters and never splits one.
	for (int i = 0; i < 200; ++i)
		sTyped += "家", sKept = i < 40 ? sTyped : sKept;
	Butler().Init(Ghost::kiStateGoInside);
	Play("touch \"OK\"\ntouch \"Ada Smith's House\"\nkey all\ntype \"" + sTyped +
		 "\"\ntouch \"OK\"\ntouch \"OK\"");
	Play("wait 5\nexpect saved unique_house_name \"" + sKept + "\"");
}

TEST_F(GhostGuide, HeBlinksUnlessHeLaughs)
{
	std::vector<Ref<GhostCharacter>> aMoods;
	for (int iMood = 0; iMood < 6; ++iMood) {
		Hud().addChild(aMoods.emplace_back(
			New<GhostCharacter>(GhostFigureOptions{.iEmotion = iMood, .bEntrance = false})));
		// Three to a row: mood 4 stands in column 1 of row 1, at 390, 330.
		aMoods.back()->setPosition(90 + 300 * (iMood % 3), 80 + 250 * (iMood / 3));
	}
	Play("picture ghost_moods");
	for (int iMood = 0; iMood < 6; ++iMood) {
		int iClosed = 0;
		for (int i = 0; i < 1000; ++i) {
			// A thousand steps of 0.02 make twenty seconds for each mood. Every mood but the
			// beaming one must close its eyes at some time, yet for less than a fifth of the
			// steps.
			aMoods[iMood]->Update(0.02);
			iClosed += aMoods[iMood]->m_Eyes->name() == "EYE_BLINK";
		}
		EXPECT_EQ(iClosed > 0, iMood != Ghost::kiEmotionBeaming) << iMood;
		EXPECT_LT(iClosed, 200) << iMood;
	}
}
