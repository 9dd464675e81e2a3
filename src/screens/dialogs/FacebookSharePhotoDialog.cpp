/*
 * Leads the player through the sharing of a picture: question, message, post and result. Each
 * stage swaps m_Step, which holds the text and buttons, while the card and the picture stay. The
 * text input is not part of m_Step, so Share removes it separately. Leave only calls m_OnDeclined,
 * also from the OK after a successful post, so an owner can get both callbacks.
 */
#include "screens/dialogs/FacebookSharePhotoDialog.h"

#include "engine/graphics/TextBox.h"
#include "engine/sprite/ColouredPoly.h"
#include "engine/sprite/Grid9Sprite.h"
#include "game/QMR.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/server/ConnectionManager.h"
#include "platform/display/Screen.h"
#include "screens/dialogs/Darkness.h"

static constexpr const char* ksPhotoPlaceholder = "<Enter your text here>";
static constexpr int kiPhotoCardWidth = 700, kiPhotoCardHeight = 350;

FacebookSharePhotoDialog::FacebookSharePhotoDialog(std::function<void()> onShared,
												   std::function<void()> onDeclined, const std::string& sText,
												   Ref<Sprite> picture)
	: m_OnShared(std::move(onShared)), m_OnDeclined(std::move(onDeclined)), m_Picture(std::move(picture))
{
	setPosition((QMR::kiScreenWidth - kiPhotoCardWidth) / 2, (QMR::kiScreenHeight - kiPhotoCardHeight) / 2);
	addChild(New<Darkness>(this));
	addChild(CreateCard(kiPhotoCardWidth, kiPhotoCardHeight));
	m_Picture->setPosition(28, 24);
	addChild(m_Picture);
	BeginStep(sText);
	AddAnswer("YES", UITextButton::kiButtonColourYellow, 290, &FacebookSharePhotoDialog::AskForMessage);
	AddAnswer("NO", UITextButton::kiButtonColourYellow, 470, &FacebookSharePhotoDialog::Leave);
}

void FacebookSharePhotoDialog::BeginStep(const std::string& sText)
{
	if (m_Step)
		m_Step->dispose();
	addChild(m_Step = New<Sprite>());
	m_Step->addChild(CreateCardText(sText, 30, {245, 40, 420, 200}, "center", 10));
}

void FacebookSharePhotoDialog::AddAnswer(const char* sLabel, const char* pColour, double x,
										 void (FacebookSharePhotoDialog::*pAction)())
{
	// m_Step stays at (0, 0), so x and 250 count from the card's corner.
	m_Step->addChild(New<UITextButton>(Bind(this, pAction), pColour, sLabel))->setPosition(x, 250);
}

void FacebookSharePhotoDialog::AskForMessage()
{
	// If this answers true, the question stays as it is and YES can be pressed again.
	if (ConnectionManager::Instance()->FacebookInteraction())
		return;
	BeginStep("");
	// The input lies above the picture and not inside the dialog, so it is told the dialog's own
	// position as an offset.
	AddTextInput(
		ksPhotoPlaceholder, 245, 36, 420,
		{.iHeight = 200, .bMultiline = true, .iMaxChars = 130, .iOffsetX = int(x()), .iOffsetY = int(y())});
	AddAnswer("SHARE", UITextButton::kiButtonColourGreen, 290, &FacebookSharePhotoDialog::Share);
	AddAnswer("CANCEL", UITextButton::kiButtonColourRed, 470, &FacebookSharePhotoDialog::Leave);
}

void FacebookSharePhotoDialog::TextInputGainsFocus(classic::Event&)
{
	// The placeholder is ordinary text in the field and is known only by comparison. Without an
	// input there is no number 0 to ask for.
	if (!m_aTextInputs.empty() && GetTextInput(0) == ksPhotoPlaceholder)
		SetTextInput(0, "");
}

void FacebookSharePhotoDialog::TextInputLoseFocus(classic::Event&)
{
	if (!m_aTextInputs.empty() && GetTextInput(0).empty())
		SetTextInput(0, ksPhotoPlaceholder);
}

void FacebookSharePhotoDialog::Share()
{
	// Read before the input is removed. An untouched placeholder becomes an empty message, so it
	// is not posted as the player's words.
	const std::string sMessage = GetTextInput(0) == ksPhotoPlaceholder ? "" : GetTextInput(0);
	RemoveLastTextInput();
	// An empty step without buttons stands while the post is under way, so SHARE cannot be pressed
	// twice.
	BeginStep("");
	const Ref<Pixels> photo =
		display::Screen::DrawToPixels(*m_Picture, {0, 0, m_Picture->width(), m_Picture->height()});
	FacebookAPI::Instance()->PostPhoto(sMessage, *photo, Bind(this, &FacebookSharePhotoDialog::Posted),
									   "Family Member");
}

void FacebookSharePhotoDialog::Posted(bool bPosted)
{
	BeginStep(bPosted ? "Success!" : "Oops!\nThere was a problem connecting to Facebook.");
	AddAnswer("OK", UITextButton::kiButtonColourYellow, 380, &FacebookSharePhotoDialog::Leave);
	// Comes last, when the new step is complete, since the owner may remove the dialog from within
	// the callback.
	if (bPosted)
		m_OnShared();
}

void FacebookSharePhotoDialog::Leave() { m_OnDeclined(); }
