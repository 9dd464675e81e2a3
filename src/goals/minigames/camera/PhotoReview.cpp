/*
 * Shows a finished print and carries out the player's choice. The camera shrinks the picture and
 * then asks for the buttons; saving and sharing each hand the print to a service and report
 * through a dialog in the HUD's queue. Every way to the end goes through Finish, which calls
 * m_OnDone once. A cleared m_OnDone marks the review as over, and a set m_pPatience marks a post
 * as under way, so that late answers can be told apart and dropped.
 */
#include "goals/minigames/camera/PhotoReview.h"

#include "data/config/GameConfig.h"
#include "engine/graphics/TextBox.h"
#include "engine/widgets/UIButton.h"
#include "game/QMR.h"
#include "goals/achievements/AchievementManager.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/server/ConnectionManager.h"
#include "platform/base/Value.h"
#include "platform/device/PhotoLibrary.h"
#include "platform/display/Image.h"
#include "platform/motion/Timer.h"
#include "platform/picture/Pixels.h"
#include "screens/dialogs/Darkness.h"
#include "screens/dialogs/DialogCard.h"
#include "screens/hud/HudManager.h"

#include <numbers>

namespace {
constexpr double kfSmallPrint = 0.4, kfPostPatience = 30;
constexpr int kiLongestCaption = 150;

// Gives the dialog a function to build the row with, because the width in which the picture is
// centred is known only then.
dialog::Row PrintRow(Ref<Sprite> picture)
{
	return [picture](DialogCard&, double fWidth) {
		Ref<Sprite> row = New<Sprite>();
		picture->setScale(0.35);
		picture->setX((fWidth - picture->width()) / 2);
		row->addChild(picture);
		return row;
	};
}
} // namespace

PhotoReview::PhotoReview(Ref<Pixels> print, std::function<void()> onDone)
	: m_pPrint(std::move(print)), m_OnDone(std::move(onDone)), m_pPicture(NewPicture())
{
	// The room is dimmed, or the print would be lost against what it shows.
	addChild(New<Darkness>());
	m_pPicture->setName("Print");
	// With the pivot in its middle, the picture shrinks and tilts about the centre of the screen
	// and not about its corner.
	m_pPicture->setPivotX(m_pPrint->width() / 2.0);
	m_pPicture->setPivotY(m_pPrint->height() / 2.0);
	m_pPicture->setPosition(QMR::kiScreenWidth / 2.0, QMR::kiScreenHeight / 2.0);
	addChild(m_pPicture);
}

PhotoReview::~PhotoReview() = default;

void PhotoReview::dispose()
{
	// From here on Finish does nothing, and an answer from the photo library opens no dialog.
	m_OnDone = nullptr;
	if (m_pPatience)
		m_pPatience->stop();
	// The member is emptied before the card is destroyed, so anything that calls back meanwhile
	// finds no dialog.
	if (Ref<DialogCard> card = std::exchange(m_pDialog, nullptr))
		card->Destroy();
	Sprite::dispose();
}

Ref<Sprite> PhotoReview::NewPicture() const
{
	Ref<Sprite> picture = New<Sprite>();
	picture->addChild(New<display::Image>(New<display::Texture>(m_pPrint)));
	return picture;
}

void PhotoReview::Shrink(double fShare)
{
	// Halfway, at 0.5, the picture has a scale of 0.7 and a tilt of one degree, given in radians.
	m_pPicture->setScale(std::lerp(1.0, kfSmallPrint, fShare));
	m_pPicture->setRotation(2 * fShare * std::numbers::pi / 180);
}

void PhotoReview::ShowButtons()
{
	constexpr double kfApart = 110;
	// The row is centred whether or not there is a share button. With it the centres lie 110, 0
	// and -110 from the middle of the screen; without it, 55 and -55.
	const int iOthers = 1 + GameConfig::USE_FACEBOOK;
	double x = (QMR::kiScreenWidth + iOthers * kfApart) / 2;
	m_DiscardButton = AddButton("CloseButton", x, &PhotoReview::Finish);
	if (GameConfig::USE_FACEBOOK)
		m_ShareButton = AddButton("ShareButton", x -= kfApart, &PhotoReview::SharePhotoPressedFB);
	// x has already moved on if a share button was added, so this lands one step to the left of
	// the last button in either case.
	m_SaveButton = AddButton("SavePhoto", x - kfApart, &PhotoReview::SavePhotoPressed);
}

UIButton* PhotoReview::AddButton(const std::string& sImage, double fCentreX, void (PhotoReview::*pAction)())
{
	Ref<UIButton> button = New<UIButton>(Bind(this, pAction), sImage, sImage, sImage);
	button->setPosition(fCentreX - button->width() / 2, 525 - button->height() / 2);
	addChild(button);
	return button;
}

void PhotoReview::GreyOthers(bool bGreyed)
{
	// The save button is left out, so that closing the dialog after a save does not bring it back.
	for (UIButton* pButton : {m_ShareButton.get(), m_DiscardButton.get()})
		if (pButton)
			pButton->SetIsGreyed(bGreyed);
}

void PhotoReview::Queue(Ref<DialogCard> card)
{
	// One dialog at a time belongs to the review; the one before is destroyed, not left waiting in
	// the queue.
	if (Ref<DialogCard> before = std::exchange(m_pDialog, card))
		before->Destroy();
	HudManager::Instance()->QueueDialog(card, {.bAtFront = true});
}

void PhotoReview::Finish()
{
	// The function is moved to a local first. It can then run once at most, and it is not
	// destroyed in the middle of its own call if that leads to dispose().
	if (auto onDone = std::exchange(m_OnDone, nullptr))
		onDone();
}

// ---- Saving

void PhotoReview::SavePhotoPressed()
{
	m_SaveButton->SetIsGreyed(true); // for good: a print is saved once
	// The others stay grey until the OK of the dialog that PhotoSaved opens, so the print cannot
	// be thrown away or shared while it is being saved.
	GreyOthers(true);
	PhotoLibrary::Add(m_pPrint, Bind(this, &PhotoReview::PhotoSaved));
}

void PhotoReview::PhotoSaved(bool bSaved)
{
	using namespace dialog;
	// bSaved is the index into both lists: the failure comes first, the success second.
	constexpr const char* kaOnDevice[] = {
		"Error! Photo could not be saved. Make sure Quillmere is enabled for access to your photo library in "
		"your device settings.\n(Settings->Privacy->Photos)",
		"Photo has been saved to your photo libary!"};
	constexpr const char* kaOnDesktop[] = {
		"Error! Photo could not be saved. Make sure there is room left in your pictures folder.",
		"Photo has been saved to your pictures folder!"};
	if (!m_OnDone)
		return;
	Queue(New<DialogCard>(Description{
		.rows = {Text((GameConfig::IS_DESKTOP ? kaOnDesktop : kaOnDevice)[bSaved])},
		.wayOut = {Button{"OK", Bind(this, &PhotoReview::GreyOthers, false)}},
	}));
}

// ---- Sharing

void PhotoReview::SharePhotoPressedFB()
{
	using namespace dialog;
	// The whole review stays hidden from here on, as NO and the last OK both lead to Finish. The
	// dialog shows a small picture of its own, made from the same print.
	setVisible(false);
	// YES is a link, as it leaves the question standing while there is no connection.
	Queue(New<DialogCard>(Description{
		.rows = {PrintRow(NewPicture()), Text("Add a caption here!", 20), Input("", kiLongestCaption),
				 Text("Would you like to share this photo on your Facebook timeline?", 25)},
		.wayOut = {Button{"NO", Bind(this, &PhotoReview::Finish)}},
		.links = {{"YES", Bind(this, &PhotoReview::ConfirmFacebookShare)}},
	}));
	m_pDialog->GetTextInputFrame(0)->setName("Caption");
}

void PhotoReview::ConfirmFacebookShare()
{
	using namespace dialog;
	// A second YES while a post is under way is ignored. When FacebookInteraction returns true,
	// the question and the caption typed so far stay as they are.
	if (m_pPatience || ConnectionManager::Instance()->FacebookInteraction())
		return;
	// Read before Describe replaces the rows, the input among them.
	const std::string sCaption = m_pDialog->GetTextInput(0);
	m_pDialog->Describe({.rows = {PrintRow(NewPicture())},
						 .wayOut = WayOut::EndedBy("the network's answer, or the wait for it running out")});
	// Started before the post is sent: ImagePostCallback drops an answer when no timer is set, so
	// one that came during the call to PostPhoto would be lost. When 30 seconds run out, the timer
	// gives the answer false itself.
	m_pPatience = Timer::After(kfPostPatience, Bind(this, &PhotoReview::ImagePostCallback, false));
	FacebookAPI::Instance()->PostPhoto(sCaption, *m_pPrint, Bind(this, &PhotoReview::ImagePostCallback),
									   "screenshot");
	// Counted when the post is sent, whatever the answer turns out to be.
	AnalyticsManager::Instance()->TrackSocial("Photo");
	AchievementManager::Instance()->ReportShared("camera");
}

void PhotoReview::ImagePostCallback(bool bPosted)
{
	using namespace dialog;
	// The network's answer and the timer both end here. The first to come clears the timer, and so
	// the second finds none and changes nothing.
	if (!m_pDialog || !m_pPatience)
		return;
	std::exchange(m_pPatience, nullptr)->stop();
	m_pDialog->Describe({
		.rows = {PrintRow(NewPicture()),
				 Text(bPosted ? "Success!" : "Oops!\nThere was a problem connecting to Facebook.", 25)},
		.wayOut = {Button{"OK", Bind(this, &PhotoReview::Finish)}},
	});
}
