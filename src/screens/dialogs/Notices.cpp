/*
 * Words the game's notices and gives each its way out. Notice turns a title, a message and a
 * WayOut into a Description, from which DialogCard builds the dialog; ConnectionLostDialog and
 * HowToLoginDialog describe an ordinary card instead, and MaintenanceDialog uses no card. The
 * actions come from the caller and run through DialogCard::Answer, after the card has left the
 * screen. A notice with WayOut::EndedBy has no answer button, so whoever shows it must also remove
 * it.
 */
#include "screens/dialogs/Notices.h"

#include "data/config/GameConfig.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "platform/device/Device.h"
#include "platform/network/Network.h"

using namespace dialog;
using Labels = ButtonLabels;

// The way out has no default, so each notice must say how it ends. A width of 600 leaves 520 for
// the text, between side margins of 40.
static Description Notice(std::string sTitle, std::string sMessage, WayOut wayOut,
						  std::vector<Link> aLinks = {})
{
	return {.look = Look::Notice,
			.title = std::move(sTitle),
			.width = 600,
			.rows = {Text(std::move(sMessage))},
			.wayOut = std::move(wayOut),
			.links = std::move(aLinks)};
}

// Asked while a dialog is being built, so GameMain must exist by then. The words chosen stay, even
// if the game finishes loading while the dialog is up.
static bool InPlay() { return GameMain::Instance()->m_bGameLoaded; }

static const char* ConnectionTitle() { return InPlay() ? "Connection Lost" : "Connection Error"; }

// A single Button converts to a WayOut, here and in the notices below.
NetworkFailureDialog::NetworkFailureDialog(Action onRetry)
	: DialogCard(Notice(
		  ConnectionTitle(),
		  InPlay() ? "Your device has lost connection to the server. Select retry to establish connection."
				   : "Unable to connect to game server at the moment. Please try again later.",
		  Button{Labels::kiButtonTypeRetry, onRetry}))
{}

VisitFailureDialog::VisitFailureDialog(Action onRetry, Action onGoHome)
	: DialogCard(Notice("Connection Error", "Unable to visit your neighbour at the moment.",
						{Button{Labels::kiButtonTypeRetry, onRetry}, Button{"GO HOME", onGoHome}}))
{}

SaveRefusedDialog::SaveRefusedDialog(Action onRetry, Action onSkip)
	: DialogCard(Notice("SAVE ERROR",
						"Oh dear! One of your changes could not be saved. Skip it to keep the rest.",
						{Button{Labels::kiButtonTypeRetry, onRetry}, Button{"SKIP", onSkip}}))
{}

// Reachability is asked only on a device that is not a desktop; elsewhere the server is named,
// whatever the state of the network.
static std::string WhyNoConnection()
{
	bool bOnDevice = GameConfig::RUNNING_ON_DEVICE && !GameConfig::IS_DESKTOP;
	return bOnDevice && !Network::Instance()->IsReachable()
			   ? "Your device has no connection to the internet at the moment."
			   : "Unable to connect to game server at the moment.";
}

// The words given to EndedBy are never shown: the compiler checks that they are not empty, and
// they tell the reader who removes the dialog.
NoConnectionDialog::NoConnectionDialog()
	: DialogCard(Notice(ConnectionTitle(),
						WhyNoConnection() + " The game will continue when a connection is available.",
						WayOut::EndedBy("the connection coming back")))
{}

OfflineDialog::OfflineDialog(Action onContinue)
{
	// Somebody else's home cannot be played offline, so that notice has no button and onContinue
	// is dropped. A second home that is the player's own counts as home, as long as
	// m_bVisitingMode is off.
	if (QMR::m_bVisitingMode || (QMR::m_bSecondHomeMode && !QMR::m_bVisitingOwnHome))
		Describe(
			Notice("Connection Lost",
				   "You cannot visit neighbors with no internet connection. Please reconnect to continue.",
				   WayOut::EndedBy("the connection coming back")));
	else
		Describe(
			Notice("Connection Lost",
				   "Warning! You have lost connection to the game server. Avoid playing Quillmere on another "
				   "device until you regain a connection on this device otherwise you risk losing progress.",
				   Button{Labels::kiButtonContinuePlaying, onContinue}));
}

// Tells of both the loss and the return, and runs onOK in either case. It keeps the default look,
// Card, and not that of a notice.
ConnectionLostDialog::ConnectionLostDialog(bool bLost, Action onOK)
	: DialogCard({
		  .title = bLost ? "Connection Lost" : "Connected",
		  .width = 800,
		  .rows = {Text(
			  bLost ? "Connection has been lost. You can continue to play Quillmere, however all progress "
					  "may be lost if you play on another device before connecting on this device."
					: "Connection to the server has been restored.")},
		  .wayOut = Button{Labels::kiButtonTypeOK, onOK},
	  })
{}

SessionFailureDialog::SessionFailureDialog(Action onRestart)
	: DialogCard(
		  Notice("SESSION ERROR",
				 "Oh dear! You appear to be playing Quillmere on another device! Press the restart button to "
				 "continue playing here.",
				 Button{Labels::kiButtonTypeRefresh, onRestart}))
{}

// Offers no choice, unlike SaveRefusedDialog, where one change can be skipped and the rest kept.
SaveFailureDialog::SaveFailureDialog(Action onRestart)
	: DialogCard(Notice("SAVE ERROR", "Oh dear! Something has gone wrong. We need to refresh your house.",
						Button{Labels::kiButtonTypeRefresh, onRestart}))
{}

static const char* WhyNoStorage(StoreFault eFault)
{
	// A fault without a case of its own falls to the default, so a new StoreFault still gets a
	// message, if a vague one.
	switch (eFault) {
	case StoreFault::kFull:
		return "Your device has no space left, so your progress cannot be saved. Please make some room, and "
			   "keep the game open until you have.";
	case StoreFault::kReadOnly:
		return "The file that holds your house (houses.db) is read-only, so your progress cannot be saved. "
			   "Please allow the game to write to it.";
	case StoreFault::kDamaged:
		return "The file that holds your house (houses.db) is damaged. Put a copy in its place and retry, or "
			   "start a new house. The damaged file will be kept.";
	case StoreFault::kMissing:
		return "The file that holds your house (houses.db) is missing. Put it back and retry, or start a new "
			   "house.";
	default:
		return "The file that holds your house (houses.db) cannot be used. Another program may be holding "
			   "it, or a newer version of the game may have written it.";
	}
}

StorageFailureDialog::StorageFailureDialog(StoreFault eFault, Action onRetry, Action onNewHouse)
{
	const Button retry{Labels::kiButtonTypeRetry, onRetry};
	// These are the two faults for which WhyNoStorage speaks of starting a new house, so the texts
	// and this test must change together. For the others onNewHouse is not used.
	const bool bLost = eFault == StoreFault::kDamaged || eFault == StoreFault::kMissing;
	// One side of the sum must be a std::string, as two character pointers cannot be added.
	Describe(Notice("STORAGE ERROR", std::string("Oh dear! ") + WhyNoStorage(eFault),
					bLost ? WayOut{retry, Button{"NEW HOUSE", onNewHouse}} : WayOut(retry)));
}

SaveInvalidDialog::SaveInvalidDialog(Action onContinue)
	: DialogCard(
		  Notice("Save Conflict",
				 "Your game has been played recently on a different device. Your game will pick up from that "
				 "save point...",
				 Button{Labels::kiButtonTypeContinue, onContinue}))
{}

OrphanDataDialog::OrphanDataDialog(Action onContinue)
	: DialogCard(
		  Notice("SAVED LAST SESSION?",
				 "You last played on a mobile device. If your last session was played with no internet "
				 "connection, you may lose recent progress if you continue.",
				 Button{Labels::kiButtonTypeContinue, onContinue}))
{}

static void OpenStorePage()
{
	// The order decides: a build with both flags set goes to the Amazon page, and one with neither
	// to the iOS page.
	Device::OpenPage(GameConfig::IS_AMAZON_STORE ? GameConfig::STORE_PAGE_AMAZON
					 : GameConfig::IS_ANDROID	 ? GameConfig::STORE_PAGE_ANDROID
												 : GameConfig::STORE_PAGE_IOS);
}

// The store button is a Link, so the notice still stands when the player comes back from the
// store. When forced, that link is the only button and onContinue is dropped; otherwise the Button
// converts to a WayOut and stands to the left of the link.
OldVersionDialog::OldVersionDialog(bool bForced, Action onContinue)
	: DialogCard(Notice(
		  "NEW UPDATE AVAILABLE", "There is a new update available. touch the button to visit the App Store.",
		  bForced ? WayOut::EndedBy("the update") : Button{Labels::kiButtonTypeContinue, onContinue},
		  {Link{Labels::kiButtonTypeAppStore, OpenStorePage}}))
{}

// Has neither a button nor a link, like LoginDeniedDialog, so nothing on the card answers a click.
OldFBVersionDialog::OldFBVersionDialog()
	: DialogCard(Notice(
		  "OLD WEB VERSION",
		  "You have recently played the brand new updated version of Quillmere on a mobile device. The "
		  "web version you’re trying to play now has yet to be updated. It will be updated in the next "
		  "24 hours. In the meantime, you will need to continue playing on your mobile device.",
		  WayOut::EndedBy("closing the app")))
{}

LoginDeniedDialog::LoginDeniedDialog()
	: DialogCard(Notice("LOGIN DENIED", "Thanks for signing up, we are currently full, we will e-mail later",
						WayOut::EndedBy("closing the app")))
{}

MaintenanceDialog::MaintenanceDialog()
{
	Create("", 0, 0, GameConfig::SCREEN_W, GameConfig::SCREEN_H);
	Ref<Sprite> pPicture = New<Sprite>();
	// The picture's size is known only once the file has arrived, so scaling and placing wait for
	// this callback. It holds the picture weakly, so that a pending load does not keep it alive.
	pPicture->LoadSprite("maintenance/down.jpg", [pPicture = Weak<Sprite>(pPicture)] {
		// It fills the screen whatever its shape; what is lost for that is lawn and hedge.
		pPicture->setScale(
			std::max(GameConfig::SCREEN_W / pPicture->width(), GameConfig::SCREEN_H / pPicture->height()));
		// Negative when the picture is wider than the screen, so that both sides lose the same.
		pPicture->setX((GameConfig::SCREEN_W - pPicture->width()) / 2);
		// A long phone has no room for both the game's name and the sign.
		constexpr double kfNameEnds = 0.25, kfSignEnds = 0.7; // shares of the height
		// Where the sign would end below the screen, the picture moves up by at least the name's
		// share. Scaled to 1600 high on a screen of 900, the sign ends at 1120, so y is the lesser
		// of -400 and -220: the name is gone and the sign ends at 720. Otherwise the picture stays
		// at the top.
		if (pPicture->height() * kfSignEnds > GameConfig::SCREEN_H)
			pPicture->setY(std::min(-pPicture->height() * kfNameEnds,
									GameConfig::SCREEN_H - pPicture->height() * kfSignEnds));
	});
	AddCustomSprite(pPicture);
}

// The cross repeats the last button, whose action is empty; Answer then just closes the card.
HowToLoginDialog::HowToLoginDialog()
	: DialogCard({
		  .rows = {Text(
			  "To log into Facebook: \nTap the button at the bottom left of the screen to bring up the "
			  "extra features menu and then select the 'settings' button on the far right")},
		  .wayOut = WayOut(Button{Labels::kiButtonTypeExit, {}, UITextButton::kiButtonColourRed}).WithCross(),
	  })
{}
