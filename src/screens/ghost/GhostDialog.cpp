/*
 * Shows what the ghost says: his figure or somebody's portrait, a bubble with the text, and
 * buttons. The constructor makes all the buttons hidden, and one of the SetButtonMode methods then
 * reveals those that are wanted. A press goes through Clicked, mostly on to Answer and so to the
 * owner's callback, which may turn the page with UpdateText or end it all with Exit. Portraits
 * load in their own time and come back through callbacks, which must cope with a dialog that has
 * gone. Bubble, buttons and portrait share the offset m_xOff and m_yOff.
 */
#include "screens/ghost/GhostDialog.h"

#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "engine/graphics/TextBox.h"
#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "engine/widgets/SpeechBubble.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "platform/device/Device.h"
#include "platform/display/Stage.h"
#include "platform/motion/Tween.h"
#include "screens/WhatIsOpen.h"
#include "screens/dialogs/Darkness.h"
#include "screens/dialogs/Medallion.h"
#include "screens/ghost/Ghost.h"
#include "screens/ghost/GhostCharacter.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/TweenManager.h"
#include "world/family/FamilyManager.h"
#include "world/family/HouseholdEvents.h"

static constexpr int kiRightSlot = 487, kiLeftSlot = kiRightSlot - 90, kiButtonsY = 111;
static constexpr double kfButtonScale = 0.57; // as large as the two slots allow
static constexpr int kiFontSize = 18, kiTextTop = 8;
static constexpr int kiHouseNameLetters = 40; // the service refuses a name that goes on and on

// Centred; but a narrow screen must not cut off the speaker.
static int DialogX(int xOff, bool bMirrored)
{
	constexpr int kiReachLeft = 92, kiReachRight = 804; // of the figure's hands, from the dialog's left edge
	int iCentred = (QMR::kiScreenWidth - GhostDialog::kiDialogWidth) / 2;
	// With no offset the left edge stays at 92 or more. Mirrored, on a screen 960 wide, it stays
	// at 960 - 804 = 156 or less.
	return bMirrored ? std::min(iCentred, QMR::kiScreenWidth - kiReachRight - xOff)
					 : std::max(iCentred, kiReachLeft - xOff);
}

GhostDialog::GhostDialog(std::function<void(int)> onDone, const std::string& sText, int iEmotion,
						 const Staging& staging)
	: m_DoneCallback(std::move(onDone)),
	  m_GhostBitmap(New<GhostCharacter>(GhostFigureOptions{
		  .iEmotion = iEmotion, .bEntrance = staging.bEntrance, .bOutro = staging.bOutro})),
	  m_xOff(staging.iBubbleX - Ghost::kiBubbleX),
	  m_yOff(staging.iBubbleY - Ghost::kiBubbleY)
{
	Create("", DialogX(m_xOff, staging.bMirrored), 100, kiDialogWidth, kiDialogHeight, nullptr, false);
	if (staging.bDarkens) {
		// Added first, to lie behind everything else; SetPortrait counts on finding it at index 0.
		// Update decides when it shows.
		addChild(m_pDarkness = New<Darkness>(this));
		m_pDarkness->setAlpha(0.4); // the card lies on a dark of its own
		m_pDarkness->setVisible(false);
	}
	addChild(m_GhostBitmap);
	// Without words there is only the figure. The text and button lists stay empty, which is why
	// later methods test them before they index.
	if (sText.empty())
		return;
	m_GhostBitmap->setPosition((staging.bMirrored ? 540 : -130) + m_xOff,
							   (staging.bMirrored ? -30 : 0) + m_yOff);
	m_GhostBitmap->setAlpha(0.9);
	CreateBubble(sText, staging);
	CreateButtons();
	if (!staging.bEntrance || staging.bMirrored)
		return;
	TweenManager::Instance()->AnimateObject(m_MessageBubble, 3, HudItemAnimator::kiAnimTypeBounceIn, {}, -1,
											0.5);
	for (UITextButton* pButton : m_aCustomButtons) {
		pButton->setAlpha(0.01);
		Tween::To(pButton, 0.4)->alpha(1)->ease(Ease::CubicIn);
	}
}

GhostDialog::~GhostDialog() = default;

// ---- The bubble

void GhostDialog::CreateBubble(const std::string& sText, const Staging& staging)
{
	m_pBubblePicture =
		New<SpeechBubble>(staging.iBubbleColour == kiGhostBubbleColorBlue ? SPEECH_BUBBLE_TYPE_GHOST_BLUE
																		  : SPEECH_BUBBLE_TYPE_GHOST);
	if (staging.bMirrored) {
		// A scale of -1 draws leftwards from the origin, so the picture is first moved right by
		// its own width. Only the picture is flipped, and the text beside it stays readable.
		m_pBubblePicture->setX(m_pBubblePicture->width());
		m_pBubblePicture->setScaleX(-1);
	}
	m_MessageBubble = New<Sprite>();
	m_MessageBubble->setPosition(staging.iBubbleX + (staging.bMirrored ? 30 : 0), staging.iBubbleY);
	m_MessageBubble->addChild(m_pBubblePicture);
	addChild(m_MessageBubble);

	m_fTextRoom = 88;
	AddText(sText, staging.bMirrored ? 25 : 40, kiTextTop, kiTextWidth, m_fTextRoom);
	// Moved into the bubble's sprite, so that the words bounce in together with it.
	m_MessageBubble->addChild(GetTextField(0));
	FitText();
}

// In the middle of the room above the buttons; a long text gets smaller letters.
void GhostDialog::FitText()
{
	TextField* pText = GetTextField(0);
	// Back to full size first, or a short page would keep the small letters of a long one before
	// it.
	pText->setDefaultTextFormat(HudManager::Format(kiFontSize, kuiTextColour));
	TextLook::ShrinkToFit(pText, kiTextWidth + 4, m_fTextRoom + 4, 10);
	pText->setHeight(m_fTextRoom);
	pText->setVAlign(display::VAlign::Centre);
}

void GhostDialog::UpdateText(const std::string& sText, int iEmotion)
{
	if (m_aTexts.empty())
		return;
	SetText(0, sText);
	FitText();
	m_GhostBitmap->SetEmotion(iEmotion);
}

void GhostDialog::SetSmallBubble()
{
	if (m_aTexts.empty())
		return;
	m_bSmallBubble = true;
	// The picture, the text's room and the buttons shrink together: 88 becomes 42, and OK and
	// CANCEL rise from 111 to 65. The text is then fitted again, as it may need smaller letters
	// now.
	m_pBubblePicture->Lower(0.467);
	m_fTextRoom = 42;
	GetTextField(0)->setY(4);
	FitText();
	for (Button eButton : {OK, Cancel})
		m_aCustomButtons[eButton]->setY(57 + 8 + m_yOff);
}

// Asked every frame, for what he speaks over may close before he has ended.
void GhostDialog::Update(double fSeconds)
{
	constexpr uint32_t kuiCards = Over::Menu | Over::Browser | Over::Dialog | Over::FamilyDialog |
								  Over::Panel | Over::QuestPage | Over::Scrapbook;
	// The dark shows only while a card or the avatar editor is open beneath him; over plain play
	// the scene stays bright.
	if (m_pDarkness)
		m_pDarkness->setVisible(IsOpen(kuiCards) || GameMain::Instance()->AvatarEditorRunning());
	if (m_GhostBitmap)
		m_GhostBitmap->Update(fSeconds);
}

// ---- The buttons

void GhostDialog::CreateButtons()
{
	using B = UITextButton;
	// The order is that of the Button enum. A button's position here becomes its enum value in
	// Clicked and its index in m_aCustomButtons, so a new entry needs the same place in both, and
	// no other custom button may be added before these.
	static constexpr struct
	{
		const char* pLabel;
		int x;
		const char* pColour = B::kiButtonColourBlue;
	} kaButtons[] = {
		{B::kiButtonTypeOK, kiRightSlot},		{B::kiButtonTypeBuy, kiRightSlot},
		{B::kiButtonTypeYes, kiLeftSlot},		{B::kiButtonTypeNo, kiRightSlot},
		{B::kiButtonTypeServeFood, kiLeftSlot}, {B::kiButtonTypeCancel, kiRightSlot},
		{B::kiButtonTypeTermsLink, kiLeftSlot}, {B::kiButtonTypeConfirm, kiRightSlot, B::kiButtonColourGreen},
		{B::kiButtonTypeOptOut, kiLeftSlot},	{B::kiButtonTypeOptIn, kiRightSlot, B::kiButtonColourGreen},
	};
	for (const auto& button : kaButtons) {
		int iButton = AddCustomButton(button.pLabel, button.pColour, button.x + m_xOff, kiButtonsY + m_yOff,
									  Bind(this, &GhostDialog::Clicked, Button(&button - kaButtons)),
									  kfButtonScale, {}, {}, 27);
		m_aCustomButtons[iButton]->setVisible(false);
	}
}

// SERVE is left as it is.
void GhostDialog::ShowOnly(std::initializer_list<Button> buttons)
{
	if (buttons.size() > 1) // a page that asks, after some that only told
		display::Stage::Instance()->dropTapsUntilRest();
	// With no buttons the loop does nothing, so the modes built on this also work for a dialog
	// without words.
	for (int i = 0; i < std::ssize(m_aCustomButtons); ++i)
		if (i != Serve)
			m_aCustomButtons[i]->setVisible(std::find(buttons.begin(), buttons.end(), i) != buttons.end());
}

// Nobody agrees by tapping through what the ghost says.
void GhostDialog::AskConsent(std::initializer_list<Button> buttons)
{
	ShowOnly(buttons);
	// Comes after ShowOnly, which drops taps as well but without the longer wait for consent.
	display::Stage::Instance()->dropTapsUntilRest(display::Stage::kfConsentMilliseconds);
}

void GhostDialog::MoveButton(Button eButton, double x, double y)
{
	if (!m_aCustomButtons.empty())
		m_aCustomButtons[eButton]->setPosition(x + m_xOff, y + m_yOff);
}

void GhostDialog::ShowBesideCancel(Button eButton)
{
	ShowOnly({eButton, Cancel});
	MoveButton(eButton, kiRightSlot - 123, kiButtonsY);
}

void GhostDialog::SetButtonModeCancel()
{
	ShowOnly({OK, Cancel});
	// CANCEL leaves the right slot, which OK needs here, for a place further left.
	MoveButton(Cancel, 177, 77);
}

void GhostDialog::SetButtonModeServe()
{
	if (m_aCustomButtons.empty())
		return;
	m_aCustomButtons[Serve]->setVisible(true);
	// The button shows even when the player has no cure, but greyed.
	SetCustomButtonGreyed(Serve, !HouseholdEvents::HasIllJuice());
}

void GhostDialog::SetButtonOKVisible(bool bVisible)
{
	if (!m_aCustomButtons.empty())
		m_aCustomButtons[OK]->setVisible(bVisible);
}

void GhostDialog::Clicked(Button eButton)
{
	constexpr int kiOptedOut = 1, kiOptedIn = 2;
	switch (eButton) {
	case OK:
	case Confirm:
		return Answer(0);
	case Yes:
		return Answer(Ghost::kiArg_Yes);
	case No:
		return Answer(Ghost::kiArg_No);
	case Buy:
		return Answer(Ghost::kiArg_Buy);
	case Cancel:
		return Answer(Ghost::kiArg_Cancel);
	case Serve:
		// Answer may close the text and so run its dismiss callback. Serving forgets that callback
		// first, then ends the text, and uses up the cure last.
		Ghost::Instance()->SetDismissCallback({});
		Answer(0);
		return HouseholdEvents::UseIllJuice();
	case Terms:
		// No answer is given, so the question stays open while the player reads. If the page can't
		// be opened, the bubble shows its address instead.
		if (!Device::OpenPage(GameConfig::TERMS_PAGE))
			UpdateText("I can find no browser here. The terms are at\n" + GameConfig::TERMS_PAGE,
					   Ghost::kiEmotionSmile);
		return;
	case OptOut:
	case OptIn:
		// Stored before Answer, so whatever the answer sets off already finds the new choice.
		Inventory::Instance()->SetItem(InventoryItem::kiPersonalisedAds,
									   eButton == OptIn ? kiOptedIn : kiOptedOut);
		return Answer(0);
	}
}

void GhostDialog::Answer(int iAnswer)
{
	// The next page has its button in the same place.
	display::Stage::Instance()->dropSecondTap();
	// The name is read before the answer goes out, because the answer may dispose of the dialog
	// and its input field.
	if (m_HouseNameCallback)
		m_HouseNameCallback(m_aTextInputs.back()->text());
	if (m_DoneCallback)
		m_DoneCallback(iAnswer);
}

// ---- The house's name

void GhostDialog::AddHouseNameEntry(std::function<void(const std::string&)> onName)
{
	// Takes away an earlier field, so there is at most one for the name.
	RemoveHouseNameEntry();
	m_HouseNameCallback = std::move(onName);
	Person* pOwner = HouseOwner();
	// Under the bubble, clear of the ghost himself.
	AddTextInput(pOwner ? pOwner->GetPossesiveName() + " House" : "", 146, 160, 427,
				 {.bClearOnFocus = false,
				  .iMaxChars = kiHouseNameLetters,
				  .iOffsetX = static_cast<int>(x()),
				  .iOffsetY = static_cast<int>(y())});
}

void GhostDialog::RemoveHouseNameEntry()
{
	// The callback doubles as the mark that the field exists. Without it nothing is removed, and a
	// second call does no harm.
	if (std::exchange(m_HouseNameCallback, nullptr))
		RemoveLastTextInput();
}

// ---- Portraits

void GhostDialog::SetPerson(int iPersonID, bool bForceHappyFace)
{
	// Clears the ghost's figure away at once, so he is not seen speaking somebody else's words
	// while the picture loads.
	SetPortrait(nullptr);
	FamilyManager::Instance()->LoadMugshot(
		Bind(this, &GhostDialog::MugshotLoaded, iPersonID, bForceHappyFace), iPersonID);
}

void GhostDialog::MugshotLoaded(int iPersonID, bool bHappy)
{
	// The picture may arrive after the dialog was disposed of; an empty m_GhostBitmap is the sign
	// of that.
	if (!m_GhostBitmap)
		return;
	if (Ref<Sprite> head = FamilyManager::Instance()->GetFamilyMemberMugshot(iPersonID, 200, 216, bHappy))
		SetPortrait(New<Medallion>(head, Medallion::Of::Mugshot));
}

void GhostDialog::SetButler(int iKind)
{
	// Kind 0 is the porter and 1 the housekeeper; any other number gives the butler.
	SetHead("exterior", iKind == 0 ? "PORTER_HEAD" : iKind == 1 ? "HOUSEKEEPER_HEAD" : "BUTLER_HEAD");
}

void GhostDialog::SetHead(const std::string& sSheet, const std::string& sImage)
{
	SetPortrait(nullptr);
	SpriteSheetManager::Instance()->UploadSpriteSheet(sSheet,
													  Bind(this, &GhostDialog::HeadLoaded, sSheet, sImage));
}

void GhostDialog::HeadLoaded(const std::string& sSheet, const std::string& sImage)
{
	Ref<Sprite> head = New<SSSprite>(sSheet, sImage);
	head->setName(sImage);
	SetPortrait(New<Medallion>(head, Medallion::Of::Bust));
}

void GhostDialog::SetChallengeImage(const std::string& sPath)
{
	Ref<Sprite> picture = New<Sprite>();
	// Made the portrait before it has loaded, so a later portrait or the dialog's end replaces it
	// in the usual way.
	SetPortrait(picture);
	picture->LoadSprite(sPath, Bind(this, &GhostDialog::ChallengeImageLoaded));
}

void GhostDialog::ChallengeImageLoaded()
{
	// Taken out of m_pPortrait first, since SetPortrait disposes of what it finds there and this
	// picture is about to go into the medallion. If the dialog has ended, the member is empty and
	// nothing happens.
	if (Ref<Sprite> picture = std::exchange(m_pPortrait, nullptr)) {
		picture->removeFromParent();
		SetPortrait(New<Medallion>(picture, Medallion::Of::Bust));
	}
}

void GhostDialog::SetPortrait(Ref<Sprite> portrait)
{
	if (!m_GhostBitmap)
		return;
	m_GhostBitmap->setVisible(false);
	if (m_pPortrait)
		m_pPortrait->dispose();
	// Directly above the darkness if there is one, otherwise at the very back, and in both cases
	// behind the bubble.
	addChildAt(m_pPortrait = std::move(portrait), m_pDarkness ? 1 : 0);
	PlacePortrait();
}

// Where the bubble's tail points.
void GhostDialog::PlacePortrait()
{
	// The offset makes the right edge meet the bubble's x: with the bubble at -70, a portrait 100
	// wide stands at -170. The width must therefore be known, and a new picture is placed anew.
	if (m_pPortrait)
		m_pPortrait->setPosition(Ghost::kiBubbleX + m_xOff - m_pPortrait->width(),
								 Ghost::kiBubbleY + m_yOff - 8);
}

// ---- The end

void GhostDialog::Exit(std::function<void()> onGone)
{
	// Keeps the dialog alive to the end of this method, as dispose may let go of the last other
	// reference.
	Ref<GhostDialog> held = this;
	// Asked before dispose, which empties m_GhostBitmap. The callback is copied, not moved,
	// because it is still needed below when he leaves without mist; otherwise the mist calls it.
	bool bLeavesSlowly = m_GhostBitmap && m_GhostBitmap->Exit(onGone);
	dispose();
	if (!bLeavesSlowly && onGone)
		onGone();
}

void GhostDialog::dispose()
{
	// Emptied before the base class cleans up, so that Update and late picture callbacks find
	// nothing to work on.
	m_GhostBitmap = nullptr;
	m_pPortrait = m_pDarkness = nullptr;
	m_HouseNameCallback = nullptr;
	DialogBase::dispose();
}
