/*
 * Extends a yes/no question with a row that shows its price. The constructor lets the base class
 * build the question, then hangs the row beneath it and cuts the question's text field down to the
 * space above. CreatePriceRow is static and touches no dialog state.
 */
#include "screens/dialogs/PurchaseConfirmationDialog.h"

#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteSheetManager.h"

PurchaseConfirmationDialog::PurchaseConfirmationDialog(const std::string& sQuestion, bool bJewels,
													   int iAmount, std::function<void()> onAccept,
													   std::function<void()> onDecline)
	: ConfirmationDialog(sQuestion, std::move(onAccept), std::move(onDecline))
{
	Ref<Sprite> price = CreatePriceRow(bJewels, iAmount, kiWidth);
	price->setY(IsLongQuestion() ? 117 : 108);
	addChild(price);
	m_TextObject->GetTextField()->setHeight(price->y() - 27); // the question is centred above it
}

Ref<Sprite> PurchaseConfirmationDialog::CreatePriceRow(bool bJewels, int iAmount, double fWidth)
{
	constexpr int kiWordsWidth = 200, kiIconX = kiWordsWidth + 6, kiAmountX = kiIconX + 34;
	Ref<TextObject> words = CreateCardText("It will cost", 26, {0, 1, kiWordsWidth, 36}, "right");
	Ref<Sprite> icon = bJewels ? SpriteSheetManager::Instance()->GetJewelSprite()
							   : SpriteSheetManager::Instance()->GetCoinSprite();
	icon->setPosition(kiIconX, 4);
	Ref<TextObject> amount = CreateCardText(std::to_string(iAmount), 28, {kiAmountX, 0, 200, 36}, "left");

	// What can be seen is centred, not the boxes.
	double fLeft = kiWordsWidth - words->GetTextField()->textWidth();
	double fRight = kiAmountX + amount->GetTextField()->textWidth();
	Ref<Sprite> row = New<Sprite>();
	// Words 120 wide, right-aligned in 200, start at 80, and an amount 40 wide ends at 280. In a
	// width of 500 the row moves to (500 - 80 - 280) / 2 = 70, which leaves 150 free on both
	// sides.
	row->setX(std::round((fWidth - fLeft - fRight) / 2));
	for (Sprite* pPart : std::initializer_list<Sprite*>{words, icon, amount})
		row->addChild(pPart);
	// Its boxes may reach beyond the dialog, and must not make it any wider.
	row->setClipRect(display::Rectangle{-row->x(), 0, fWidth, 38});
	return row;
}
