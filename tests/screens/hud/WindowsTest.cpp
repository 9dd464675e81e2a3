/*
 * Checks how windows share the screen: dialogs wait in a queue and come one at a time, while
 * browsers, context menus, popups and the ghost stand beside it and may hold it up. The alerts log
 * their own text when answered, so the string from Called() shows the order in which they came.
 * The rest is about endings: a window that is removed, disposed of or swept away by a restart must
 * leave neither pictures nor inputs behind, nor a player who is still held.
 */
#include "engine/flashLegacy/FlashOverlay.h"
#include "engine/graphics/TextBox.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/SpriteContainer.h"
#include "game/play/GameMain.h"
#include "screens/dialogs/AlertDialog.h"
#include "screens/dialogs/DialogCard.h"
#include "screens/dialogs/FlashDialog.h"
#include "screens/hud/HudContextMenu.h"
#include "screens/menu/PopupManager.h"
#include "tests/HudFixture.h"

class Windows : public HudFixture
{
protected:
	Ref<AlertDialog> Alert(const std::string& sText)
	{
		// The callback has to remove the dialog itself; without that the queue would not move on.
		Ref<AlertDialog> alert = New<AlertDialog>(sText, Note(sText, [] { Hud().RemoveDialog(); }));
		alert->SetToDefaultPosition();
		return alert;
	}
	static Ref<SpriteContainer> Panel()
	{
		Ref<SpriteContainer> panel = New<SpriteContainer>();
		panel->getSprite()->addChild(DialogBase::CreateCard(300, 200));
		return panel;
	}
	void AnswerAll()
	{
		// Ten rounds at most, so that a dialog which cannot be answered fails the test instead of
		// hanging it.
		for (int i = 0; i < 10 && Hud().HasDialogs(); ++i)
			Play("wait 1\ntouch \"OK\"");
	}
};

TEST_F(Windows, DialogsComeOneAtATimeAndGiveTheGameBack)
{
	// None is shown before a frame has passed, so "first", queued last but at the front, still
	// comes before the others.
	Hud().QueueDialog(Alert("second"));
	Hud().QueueDialog(Alert("third"), {.bBounceIn = true});
	Hud().QueueDialog(Alert("first"), {.bAtFront = true});
	Play("wait 0.1\nexpect \"first\"\nexpect no \"second\"");
	EXPECT_TRUE(GameMain::Instance()->HudBusy());
	EXPECT_TRUE(Hud().m_ShopButton->IsGreyed());
	EXPECT_FALSE(Hud().m_OptionsButton->IsGreyed());

	AnswerAll();
	EXPECT_EQ(Called(), "first;second;third;");
	EXPECT_TRUE(PlayerIsFree());
	EXPECT_FALSE(Hud().m_ShopButton->IsGreyed());

	// The ghost's word is one of them, and what was grey before him stays so.
	Hud().HideCameraButton();
	Ghost::Instance()->ShowText("One moment.");
	Play("wait 1");
	EXPECT_TRUE(Hud().m_ShopButton->IsGreyed());
	Play("touch \"OK\"\nwait 1");
	EXPECT_FALSE(Hud().m_ShopButton->IsGreyed());
	// The camera button was grey before the ghost spoke. Enabling everything after him would
	// wrongly bring it back.
	EXPECT_TRUE(Hud().m_CameraButton->IsGreyed());
}

TEST_F(Windows, ADisplacedDialogIsTheNextToComeBackWhereItStood)
{
	Hud().QueueDialog(Alert("displaced"), {.bBounceIn = true});
	Hud().QueueDialog(Alert("waiting"));
	Play("wait 1");
	// Noted after a second, when the bounce is over. The dialog is displaced and must return to
	// this very place, ahead of "waiting", which has been queued all along.
	std::string sPlace = PlaceOf("displaced");
	Hud().QueueDialog(Alert("urgent"), {.bShowNow = true});
	EXPECT_FALSE(Shows("displaced"));
	Play("touch \"OK\"\nwait 1");
	EXPECT_EQ(PlaceOf("displaced"), sPlace);
	AnswerAll();
	EXPECT_EQ(Called(), "urgent;displaced;waiting;");
}

TEST_F(Windows, TheQueueWaitsForWhatHoldsThePlayer)
{
	Ref<SpriteContainer> panel = Panel();
	const struct
	{
		// bHolds tells whether a dialog must wait while the thing is open. Of the six, only the
		// door's menu lets the dialog come at once.
		const char* pWhat;
		bool bHolds;
		std::function<void()> Open, Close;
	} aCases[] = {
		{"the ghost", true, [] { Butler().ShowText("Hello", {.bModal = false}); },
		 [] { Butler().Dismiss(); }},
		{"a browser", true, [&] { Hud().ShowBrowser(panel); }, [&] { Hud().RemoveBrowser(panel, true); }},
		{"an upgrade", true, [&] { Hud().ShowUpgradeCompleteDialog(panel); },
		 [] { Hud().RemoveUpgradeCompleteDialog(); }},
		{"a welcome", true, [&] { Hud().ShowWelcomeBackDialogue(panel); },
		 [] { Hud().RemoveWelcomeBackDialogue(); }},
		{"a popup", true,
		 [] { PopupManager::Instance()->RequestPopup(PopupManager::POPUP_TYPE_LEVEL_UP, {}, {.fDelay = 9}); },
		 [] { PopupManager::Instance()->Clear(); }},
		{"a door's menu", false, [] { Hud().ShowContextMenu(New<HudContextMenu>("Door", 200, 100), 0, 300); },
		 [] { Hud().RemoveAllContextMenus(); }},
	};
	for (const auto& c : aCases) {
		c.Open();
		Hud().QueueDialog(Alert("queued"));
		Play("wait 0.3");
		EXPECT_EQ(Shows("queued"), !c.bHolds) << c.pWhat;
		c.Close();
		Play("wait for \"queued\" 1\ntouch \"OK\"");
		EXPECT_TRUE(PlayerIsFree()) << c.pWhat;
	}
}

TEST_F(Windows, ABrowserStaysUnderADialogAndCountsUntilItHasFaded)
{
	Ref<SpriteContainer> browser = Panel(), other = Panel();
	Hud().ShowBrowser(browser, {.dx = 10});
	// The card is centred and then shifted: (1136 - 300) / 2 + 10 = 428.
	EXPECT_EQ(browser->getSprite()->x(), (1136 - 300) / 2 + 10);
	// With true, a browser alone does not count as a dialogue; without it, as below, it does until
	// its fade is over.
	EXPECT_FALSE(Hud().IsShowingDialogue(true));

	Hud().QueueDialog(Alert("sure?"), {.bShowNow = true});
	Hud().ShowBrowser(other);
	// Refused, not queued: the second browser does not appear after the first has gone either.
	EXPECT_FALSE(Hud().ContainsBrowser(other));
	Touch("OK");

	Hud().RemoveBrowser(browser, true);
	Play("wait 0.1");
	EXPECT_TRUE(Hud().IsShowingDialogue());
	EXPECT_GT(browser->getSprite()->alpha(), 0);
	Play("wait 0.2");
	EXPECT_FALSE(Hud().ContainsBrowsers());
	EXPECT_TRUE(PlayerIsFree());
}

TEST_F(Windows, ADialogThatEndsItselfHoldsNobodyUp)
{
	Ref<Sprite> showing = New<Sprite>();
	Ref<AlertDialog> waiting = Alert("waiting");
	Hud().QueueDialog(showing);
	Hud().QueueDialog(waiting);
	Play("wait 0.1");
	// Both end without RemoveDialog, the waiting one first. The queue must neither stay blocked by
	// the one on show nor bring up the other.
	waiting->dispose();
	showing->dispose();
	Play("wait 0.1");
	EXPECT_FALSE(Hud().HasDialogs());
	EXPECT_TRUE(PlayerIsFree());
}

TEST_F(Windows, AContextMenuFadesInAndClosesByItsCross)
{
	// The inner block drops the test's own reference, so the weak one turns empty as soon as the
	// HUD lets go of the closed menu.
	Weak<HudContextMenu> watched;
	{
		Ref<HudContextMenu> menu = New<HudContextMenu>("Kitchen", 240, 160);
		Hud().ShowContextMenu(menu, 400, 200);
		watched = menu;
	}
	Play("wait 0.1\npicture context_menu");
	EXPECT_EQ(watched->alpha(), 1);
	Play("touch CloseButton");
	EXPECT_FALSE(watched->isShowing());
	Play("wait 0.1");
	EXPECT_FALSE(watched);
}

namespace {
struct Form : DialogBase
{
	explicit Form(std::function<void()> onFocusLost) : m_OnFocusLost(std::move(onFocusLost))
	{
		AddTextInput("typed", 300, 300, 200, {.bClearOnFocus = false});
	}
	// Passes the loss of focus on, so that a test can notice a callback that should not have come.
	void TextInputLoseFocus(classic::Event&) override { m_OnFocusLost(); }
	std::function<void()> m_OnFocusLost;
};

// Makes the layer public for the test. It hangs in FlashOverlay and not below the dialog, so it
// has to be placed and removed along with it.
struct Drawn : FlashDialog
{
	using FlashDialog::flashLayer;
};
} // namespace

TEST_F(Windows, WhatLiesAboveThePictureComesAndGoesWithItsDialog)
{
	Ref<Drawn> drawn = New<Drawn>();
	drawn->setPosition(30, 40);
	Hud().QueueDialog(drawn, {.bBounceIn = true});
	Hud().QueueDialog(New<Form>([] {}));
	// The input of a dialog that is still waiting must not show before its turn.
	Play("wait 0.1\nexpect no \"typed\"");
	EXPECT_TRUE(FlashOverlay::Instance()->contains(drawn->flashLayer));
	EXPECT_EQ(drawn->flashLayer->y(), 40);

	Hud().RemoveDialog();
	EXPECT_FALSE(FlashOverlay::Instance()->contains(drawn->flashLayer));
	Play("wait for \"typed\" 1");
	Hud().RemoveDialog();
	EXPECT_FALSE(Shows("typed"));
}

TEST_F(Windows, ARestartClearsInputsAndPicturesWithoutACallback)
{
	Ref<Form> form = New<Form>(Note("focus lost"));
	Ref<FlashSprite> tilePicture = New<FlashSprite>();
	FlashOverlay::Instance()->addChild(tilePicture, 7);
	Hud().QueueDialog(form);
	Hud().QueueDialog(Alert("waiting"));
	// The touch gives the input the focus. The restart takes it away again, and the empty log
	// below proves that the form was not told.
	Play("wait 0.1\ntouch \"typed\"");

	GameMain::Instance()->RestartGame();
	EXPECT_FALSE(Shows("typed"));
	EXPECT_FALSE(FlashOverlay::Instance()->contains(tilePicture, 7));
	Play("wait 0.1\nwait until state playing\nwait 3\nexpect no \"waiting\"");
	EXPECT_EQ(Called(), "");
	EXPECT_TRUE(PlayerIsFree());
}
