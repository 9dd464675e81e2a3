/*
 * Shows the widgets one by one, the buttons on one page and the texts, frames and bubbles on
 * another. ShowButtons and ShowPanels open the page, and what follows fills its cells in the order
 * of the calls. Most widgets become children of a cell through Centre, while those of the Flash
 * overlay are laid over their cell by Overlay. The buttons get their callbacks from Says, which
 * writes to the page's m_sHeard.
 */
#include "debug/gallery/Gallery.h"
#include "engine/flashLegacy/FlashOverlay.h"
#include "engine/flashLegacy/FlashTextObject.h"
#include "engine/flashLegacy/FlashUIButton.h"
#include "engine/sprite/ColouredPoly.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/widgets/BasicButton.h"
#include "engine/widgets/CustomButton.h"
#include "engine/widgets/HeaderBar.h"
#include "engine/widgets/InteractableShape.h"
#include "engine/widgets/SpeechBubble.h"
#include "engine/widgets/TextObject.h"
#include "engine/widgets/ToggleButton.h"
#include "engine/widgets/UIButton.h"
#include "engine/widgets/UIGrid9Button.h"
#include "engine/widgets/UIImageButton.h"
#include "engine/widgets/UISpriteButton.h"
#include "engine/widgets/UITextButton.h"
#include "screens/dialogs/CheckBox.h"
#include "screens/hud/widgets/UIActionButton.h"
#include "screens/shop/NewTag.h"

namespace {
// The callback takes any arguments, so it suits widgets that report in different ways. It holds
// its own copy of the text, as the argument may be gone by the time of a touch, and it looks up
// the page only when it is called.
auto Says(const std::string& sWhat)
{
	return [sWhat](auto&&...) { Gallery::Instance()->m_sHeard = sWhat; };
}

Ref<UITextButton> TextButton(const char* sColour, const char* sLabel)
{
	// The colour is also what the button reports, so two buttons of the same colour, such as the
	// blue plate and the widened one, are heard alike.
	return New<UITextButton>(Says(sColour), sColour, sLabel);
}

// What is too large for its cell is shown smaller.
Ref<display::Node> Scaled(Ref<display::Node> thing, double fScale)
{
	// Waits for the pictures first, because Centre measures the thing right after this.
	Gallery::AwaitPictures();
	thing->setScale(fScale);
	return thing;
}

void Overlay(Gallery& page, classic::Node* pThing, const Vec2F& vSize, const std::string& sCaption)
{
	// The thing isn't a child of the cell, which only lends its position: with the middle at x =
	// 100, a thing 60 wide goes to 70. This holds as long as the page itself is neither moved nor
	// scaled. Gallery::Open clears the overlay, so the next page starts without these.
	Sprite* pCell = page.Cell(sCaption);
	pThing->setPosition(pCell->x() - vSize.x / 2, pCell->y() - vSize.y / 2);
	FlashOverlay::Instance()->addChild(pThing);
}

void AddTextButtons(Gallery& page)
{
	using B = UITextButton;
	static constexpr std::pair<const char*, const char*> kaPlates[] = {
		{B::kiButtonColourYellow, B::kiButtonTypeOK},	  {B::kiButtonColourGreen, B::kiButtonTypeYes},
		{B::kiButtonColourRed, B::kiButtonTypeNoThanks},  {B::kiButtonColourBlue, B::kiButtonTypeShareCoins},
		{B::kiButtonColourGrey, B::kiButtonTypeContinue}, {B::kiButtonColourOrange, B::kiButtonTypeLogIn}};
	for (auto [sColour, sLabel] : kaPlates)
		page.Centre(TextButton(sColour, sLabel), std::string("UITextButton: ") + sColour);

	Ref<B> wide = TextButton(B::kiButtonColourBlue, "A LONGER ANSWER");
	// Changed before it is centred, since Centre measures the width only once. The six plates have
	// filled the first row, so the two cells for this button lie side by side in the second.
	wide->SetWidth(340);
	page.Centre(wide, "widened", 2);
	Ref<B> greyed = TextButton(B::kiButtonColourGreen, B::kiButtonTypeBuy);
	greyed->SetIsGreyed(true);
	page.Centre(greyed, "greyed");
	Ref<B> priced = TextButton(B::kiButtonColourGreen, "25");
	priced->AddIcon("hud", "jewel40Percent");
	page.Centre(priced, "with an icon");
	Ref<B> pulsing = TextButton(B::kiButtonColourYellow, B::kiButtonTypePlay);
	page.Centre(pulsing, "pulsing");
	// Started only after Centre, so that the button is measured at rest.
	pulsing->StartPulsing();
	page.Centre(New<B>(Says("plate"), "", B::kiButtonTypeRetry,
					   UITextButtonOptions{.sPicturePath = "hud/ORANGE_BUTTON.png"}),
				"before the sheets");
}

void AddPictureButtons(Gallery& page)
{
	page.Centre(New<UIButton>(Says("UIButton"), "buyButtonUp_1", "buyButtonDown", "buyButtonOver"),
				"UIButton");
	page.Centre(New<UISpriteButton>(Says("UISpriteButton"), "hud", "CloseButton",
									UISpriteButtonOptions{.bShadow = false}),
				"UISpriteButton");
	page.Centre(New<UIGrid9Button>(
					Says("UIGrid9Button"), "hud", "GREEN_BUTTON",
					UIGrid9ButtonOptions{.fCentreX = 32, .fCentreY = 32, .fWidth = 120, .fHeight = 90}),
				"UIGrid9Button");
	page.Centre(
		Scaled(New<UIImageButton>(Says("UIImageButton"), UIImageButton::kiButtonImageFacebookNoThanks), 0.4),
		"UIImageButton");
	// A scale of 1 leaves the size alone; Scaled is used here for its wait.
	page.Centre(Scaled(New<CustomButton>(Says("CustomButton"), "particles/star.png"), 1), "CustomButton");
	page.Centre(New<BasicButton>("Finish", Says("BasicButton")), "BasicButton");
	// In this loop and the next the first round shows the usual state, captioned with the class,
	// and the second round the changed one.
	for (bool bSelected : {false, true}) {
		auto tile = New<UIActionButton>(Says("UIActionButton"), "hud", bSelected ? "sell_1" : "move_1",
										bSelected ? "Sell" : "Move");
		tile->SetSelected(bSelected);
		page.Centre(tile, bSelected ? "selected" : "UIActionButton");
	}
	for (bool bOn : {false, true}) {
		auto toggle = New<ToggleButton>(Says("ToggleButton"), "bt_white_select", "bt_white", "");
		toggle->SetIsToggled(bOn);
		page.Centre(toggle, bOn ? "on" : "ToggleButton");
	}
	auto above = New<FlashUIButton>(Says("FlashUIButton"), "particles/star.png", "particles/star.png", "");
	// The size passed to Overlay is read from the button itself, so its picture has to be there by
	// then.
	Gallery::AwaitPictures();
	Overlay(page, above, {above->GetWidth(), above->GetHeight()}, "FlashUIButton");
	page.Centre(New<InteractableShape>(0, 0, 60, 60, 0xD9803A, 1), "InteractableShape");
}

void AddTexts(Gallery& page)
{
	page.Centre(
		New<TextObject>("Home, sweet home", 0, 0, TextOptions{.iSize = 24, .iWidth = 200, .iHeight = 70}),
		"TextObject");
	page.Centre(New<TextObject>("A text that is much too long for its box becomes smaller", 0, 0,
								TextOptions{.iSize = 30, .iWidth = 200, .iHeight = 70, .bShrinkToFit = true}),
				"shrunk to fit");
	auto framed = New<TextObject>("", 0, 0,
								  TextOptions{.iSize = 20,
											  .iWidth = 180,
											  .iHeight = 40,
											  .sAlign = "left",
											  .uiColour = 0x8A464C,
											  .bOutline = false});
	framed->EnableEditing(20, {.placeholder = "A name"});
	page.Centre(framed, "as an input");
	auto input = New<FlashTextObject>("", 0, 0,
									  TextOptions{.iSize = 20,
												  .iWidth = 180,
												  .iHeight = 40,
												  .sAlign = "left",
												  .uiColour = 0x8A464C,
												  .bOutline = false});
	input->EnableEditing(20, {.placeholder = "Type here"});
	// Overlay is told the size instead of measuring it, so these numbers must match the width and
	// height in the options above.
	Overlay(page, input, {180, 40}, "FlashTextObject");
	// Added without Centre, so the tag's own origin lies on the middle of the cell.
	page.Cell("NewTag")->addChild(New<NewTag>(0, 0));
}
} // namespace

void Gallery::ShowButtons()
{
	// Each of the two helpers uses 12 cells, the widened button counting twice, so together they
	// fill the 6 by 4 page exactly. Another button needs another row.
	Gallery& page = Open("Buttons", 6, 4);
	AddTextButtons(page);
	AddPictureButtons(page);
}

void Gallery::ShowPanels()
{
	Gallery& page = Open("Texts, frames and bubbles", 5, 4);
	AddTexts(page);
	for (const char* sFrame :
		 {"dialogBackgroundGrid9", "brownFrame_grid9", "lightBrownFrame_Grid9", "frame_grid9"})
		page.Centre(New<Grid9Sprite>("hud", sFrame, 200, 110), sFrame);
	page.Centre(New<ColouredPoly>(
					0, 0, 200, 100, 0xFEF2D1, 1,
					ColouredPolyOptions{.bRounded = true, .fBorderWidth = 4, .uiBorderColour = 0x8A464C}),
				"ColouredPoly");

	// Ten cells are taken by now, so the bar begins a new row of five, and the two check boxes
	// complete it.
	page.Cell("HeaderBar", 3)->addChild(New<HeaderBar>(0, "A Title"));
	for (int iStyle : {CheckBox::STYLE_BLACK, CheckBox::STYLE_BROWN}) {
		auto box = New<CheckBox>("Tell me more", CheckBoxOptions{.iStyle = iStyle});
		// The brown box is checked and the black one isn't, so both states can be seen.
		box->SetChecked(iStyle == CheckBox::STYLE_BROWN);
		// Placed by hand instead of by its size: 160 to the left of the cell's middle and 10 above
		// it.
		box->setPosition(-160, -10);
		page.Cell("CheckBox")->addChild(box);
	}
	// Counts through the types, so their values have to be consecutive from the first to the last.
	for (int iType = SPEECH_BUBBLE_TYPE_POPUP; iType <= SPEECH_BUBBLE_TYPE_CHALLENGE; ++iType) {
		Ref<SpeechBubble> bubble = New<SpeechBubble>(iType);
		// Brings each bubble to a width of 210: one that is 420 wide is scaled by 0.5.
		page.Centre(Scaled(bubble, 210 / bubble->width()), "SpeechBubble " + std::to_string(iType));
	}
}
