/*
 * Makes the rows that a DialogCard stacks one below the other. Each function here only captures
 * its arguments and returns a closure; the sprite is made when DialogCard::AddRows calls that
 * closure with the card and the width between its side margins. The card then reads each row's
 * height to place the next one, so a row must have its height from the start, even if its picture
 * is still loading.
 */
#include "screens/dialogs/DialogDescription.h"

#include "engine/sprite/SSSprite.h"
#include "screens/dialogs/DialogCard.h"
#include "screens/dialogs/PurchaseConfirmationDialog.h"

// A row of that height, with the content in its middle.
static Ref<Sprite> Centred(Sprite* pContent, double fContentWidth, double fHeight, double fWidth)
{
	Ref<Sprite> row = New<Sprite>();
	// Holds the row open at its full width and height while the picture has no size yet.
	row->addChild(New<ColouredPoly>(0, 0, fWidth, fHeight, 0, 0));
	pContent->setX(std::round((fWidth - fContentWidth) / 2));
	row->addChild(pContent);
	return row;
}

dialog::Row dialog::Text(std::string sText, int iSize)
{
	return [sText = std::move(sText), iSize](DialogCard&, double fWidth) -> Ref<Sprite> {
		constexpr int kiMinSize = 14, kiMaxHeight = 280;
		Ref<TextObject> text = DialogBase::CreateCardText(sText, iSize, {0, 0, fWidth, kiMaxHeight});
		TextField* pField = text->GetTextField();
		TextLook::ShrinkToFit(pField, fWidth, kiMaxHeight, kiMinSize);
		// After shrinking, the field is cut down to its lines, so that a short text doesn't take
		// up the whole 280.
		pField->setHeight(pField->textHeight() + 2 * TextField::kfMargin);
		return text;
	};
}

dialog::Row dialog::Price(bool bJewels, int iAmount)
{
	return [=](DialogCard&, double fWidth) {
		return PurchaseConfirmationDialog::CreatePriceRow(bJewels, iAmount, fWidth);
	};
}

dialog::Row dialog::Picture(std::string sSheet, std::string sImage)
{
	return [=](DialogCard&, double fWidth) {
		Ref<Sprite> picture = New<SSSprite>(sSheet, sImage);
		return Centred(picture, picture->width(), picture->height(), fWidth);
	};
}

dialog::Row dialog::PictureFile(std::string sPath, double fPictureWidth, double fPictureHeight)
{
	return [=](DialogCard&, double fWidth) {
		Ref<Sprite> picture = New<Sprite>();
		picture->LoadSprite(sPath);
		return Centred(picture, fPictureWidth, fPictureHeight, fWidth);
	};
}

dialog::Row dialog::FittedPicture(std::string sSheet, std::string sImage, double fSize)
{
	return [=](DialogCard&, double fWidth) {
		Ref<Sprite> picture = New<Sprite>(), row = Centred(picture, 0, fSize, fWidth);
		// Runs at once and again when a file has arrived. The reference is weak because the dialog
		// may be gone by then.
		auto fit = [=, picture = Weak<Sprite>(picture)] {
			if (!picture)
				return;
			// The width and height include the scale, so it goes back to 1 before measuring. With
			// fSize 100, a picture of 200 by 50 gets the scale 0.5 and y = 38; one of 40 by 40
			// keeps its size.
			picture->setScale(1);
			picture->setScale(fSize / std::max({fSize, picture->width(), picture->height()}));
			picture->setPosition(std::round((fWidth - picture->width()) / 2),
								 std::round((fSize - picture->height()) / 2));
		};
		sSheet.empty() ? picture->LoadSprite(sImage, fit) : picture->SetBitmapFromSpriteSheet(sSheet, sImage);
		fit();
		return row;
	};
}

dialog::Row dialog::Input(std::string sText, int iMaxChars)
{
	// The row is only the input's frame; DialogCard::PlaceInputs moves the input itself onto it
	// once the row has its place.
	return [=](DialogCard& card, double fWidth) -> Ref<Sprite> {
		return card.GetTextInputFrame(card.AddTextInput(
			sText, 0, 0, fWidth, {.iHeight = 36, .bClearOnFocus = false, .iMaxChars = iMaxChars}));
	};
}
