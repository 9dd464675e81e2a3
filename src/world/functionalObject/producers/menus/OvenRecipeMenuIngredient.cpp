/*
 * Draws one ingredient of a recipe and lets the player get what is missing. Say decides what is
 * visible: it refreshes the ingredient's count and shows the name with its progress, the help, or
 * the question before jewels are spent. Buy delivers one item for coins, while Skip asks first and
 * then delivers the recipe's full number. Both deliver through Receive, which brings the row back
 * to its name.
 */
#include "world/functionalObject/producers/menus/OvenRecipeMenuIngredient.h"

#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/RecipeIngredient.h"
#include "engine/sprite/RoundedBox.h"
#include "engine/sprite/SSSprite.h"
#include "engine/widgets/UISpriteButton.h"
#include "platform/display/Stage.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/shop/Purchase.h"
#include "screens/shop/browser/TilePicture.h"

using IngredientRow = OvenRecipeMenuIngredient;

static int IngredientSkipPrice() { return GameConfig::GetJewelPrice("Ingredient Skip"); }

// The row keeps a reference, so the ingredient has to outlive it. All parts are made here, even
// those that start hidden, and the Say at the end picks the visible ones.
IngredientRow::OvenRecipeMenuIngredient(RecipeIngredient& ingredient, std::function<void()> quit)
	: m_Ingredient(ingredient), m_Quit(std::move(quit))
{
	addChild(New<RoundedBox>(kfWidth, kfHeight, 18, 0xFFFFFF, 3, 0xF0D9A8));
	auto picture = New<TilePicture>(ingredient.m_sIcon, TilePictureOptions{.fWidth = 76, .fHeight = 70});
	picture->setPosition(10, 6);
	picture->Load();
	addChild(picture);
	m_TaskText = AddText(24, {100, 4, 230, 74}, "left");
	m_TaskText->SetText(ingredient.m_IngredientName);
	m_ProgressText = AddText(24, {330, 4, 100, 74}, "right");
	// It lies over the name and the progress, from 100 to 435, so Say shows either it or those
	// two.
	m_HelpText = AddText(17, {100, 4, 335, 74}, "left");

	m_HelpButton = New<UISpriteButton>(Bind(this, &IngredientRow::Help), "hud", "HelpButton_1",
									   UISpriteButtonOptions{.bShadow = false});
	// Scaled to a height of 46 in a row of 82, so a y of 18 centres it.
	m_HelpButton->setScale(46 / m_HelpButton->GetHeight());
	m_HelpButton->setPosition(448, 18);
	m_HelpButton->SetIsGreyed(GetHelpText().empty());
	addChild(m_HelpButton);

	// The purchase cost has to be set before the row is made, because the label is built just this
	// once.
	const bool bSold = ingredient.m_bMustPurchase;
	m_GetButton = bSold ? AddButton(UITextButton::kiButtonColourGreen,
									"Buy: " + std::to_string(ingredient.m_iPurchaseCost) + "    ", 510, 220,
									Bind(this, &IngredientRow::Buy))
						: AddButton(UITextButton::kiButtonColourBlue,
									"Skip " + std::to_string(IngredientSkipPrice()) + "    ", 510, 220,
									Bind(this, &IngredientRow::Skip));
	Ref<Sprite> currency = New<SSSprite>("hud", bSold ? "Coin40Percent" : "jewelSmall");
	// In the button's own units, before its scale of 0.8: the icon ends at 202 of 220, in the room
	// that the spaces after the label leave.
	currency->setPosition(202 - currency->width(), 31 - currency->height() / 2);
	m_GetButton->addChild(currency);
	// Confirm calls Skip a second time; it pays then because the row is at its question. It covers
	// the place of the help button, which is hidden meanwhile.
	m_ConfirmButton =
		AddButton(UITextButton::kiButtonColourGreen, "Confirm", 440, 150, Bind(this, &IngredientRow::Skip));
	m_CancelButton = AddButton(UITextButton::kiButtonColourRed, "Cancel", 568, 150,
							   Bind(this, &IngredientRow::Say, Saying::Name));

	m_pCompleteIcon = New<SSSprite>("hud", "Tick_1");
	m_pCompleteIcon->setName("Tick_1");
	// Centred where the get button was: 510 + 220 * 0.8 / 2 = 598.
	m_pCompleteIcon->setPosition(598 - m_pCompleteIcon->width() / 2,
								 (kfHeight - m_pCompleteIcon->height()) / 2);
	addChild(m_pCompleteIcon);
	Say(Saying::Name);
}

IngredientRow::~OvenRecipeMenuIngredient() = default;

Ref<TextObject> IngredientRow::AddText(int iSize, const display::Rectangle& box, const char* pAlign)
{
	Ref<TextObject> text = DialogBase::CreateCardText("", iSize, box, pAlign, 12);
	text->GetTextField()->setVAlign(display::VAlign::Centre);
	addChild(text);
	return text;
}

Ref<UITextButton> IngredientRow::AddButton(const char* pColour, const std::string& sLabel, double x,
										   double fWidth, ClickCallback onClick)
{
	auto button =
		New<UITextButton>(std::move(onClick), pColour, sLabel, UITextButtonOptions{.fWidth = fWidth});
	button->setScale(0.8);
	button->setPosition(x, 12);
	addChild(button);
	return button;
}

std::string IngredientRow::GetHelpText() const
{
	const int iItem = m_Ingredient.m_iIngredientIndex;
	// Wood and metal are known by their icons and are tried before the index range, so their hints
	// win. An empty answer greys the help button.
	if (m_Ingredient.m_sIcon.find("objects/Wood") != std::string::npos)
		return "wood can be grown right by this hut!";
	if (m_Ingredient.m_sIcon.find("objects/Metal") != std::string::npos)
		return "metal can be found at the end of the orchard...";
	if (iItem >= InventoryItem::kiFarmingAnimalOffset && iItem < InventoryItem::kiYarningOffset)
		return "You need animals to produce this item.";
	return m_Ingredient.m_bMustPurchase ? "These items can only be bought with coins." : "";
}

void IngredientRow::Say(Saying eSaying)
{
	m_eSaying = eSaying;
	// The refresh comes first, since the progress, the get button and the tick all depend on the
	// count.
	m_Ingredient.Update();
	const int iNeeded = m_Ingredient.m_iNumIngredients, iJewels = IngredientSkipPrice();
	const bool bAsking = eSaying == Saying::Question;
	// Capped at what is needed: 7 held of 3 reads 3/3.
	m_ProgressText->SetText(std::to_string(std::min(m_Ingredient.m_iCurrentNumIngredients, iNeeded)) + "/" +
							std::to_string(iNeeded));
	m_HelpText->SetText(!bAsking ? GetHelpText()
								 : "Are you sure you wish to skip this task? It will cost you " +
									   std::to_string(iJewels) +
									   (iJewels > 1 ? " quill jewels." : " quill jewel."));

	m_TaskText->setVisible(eSaying == Saying::Name);
	m_ProgressText->setVisible(eSaying == Saying::Name);
	m_HelpText->setVisible(eSaying != Saying::Name);
	m_HelpButton->setVisible(!bAsking);
	m_GetButton->setVisible(!bAsking && !m_Ingredient.Complete());
	m_ConfirmButton->setVisible(bAsking);
	m_CancelButton->setVisible(bAsking);
	m_pCompleteIcon->setVisible(m_Ingredient.Complete());
}

bool IngredientRow::Receive(int iCount)
{
	// The item has to be in the inventory before Say refreshes the count, or the row would still
	// show it as missing.
	Inventory::Instance()->AddItem(m_Ingredient.m_iIngredientIndex, iCount);
	Say(Saying::Name);
	return true;
}

void IngredientRow::Buy()
{
	Purchase{.price = ShopPrice::Coins(m_Ingredient.m_iPurchaseCost),
			 .deliver = Bind(this, &IngredientRow::Receive, 1)}
		.Complete();
}

// It brings all that the recipe needs, on top of what is held.
void IngredientRow::Skip()
{
	// One price for the row, however many are missing. With 2 of 5 held, the player ends with 7.
	const Purchase skip{.price = ShopPrice::Jewels(IngredientSkipPrice()),
						.sReason = "Purchase Ingredient Task Skip",
						.deliver = Bind(this, &IngredientRow::Receive, int(m_Ingredient.m_iNumIngredients))};
	// Checked before the question, so nobody is asked about jewels they lack. Quitting closes the
	// menu that holds this row, so nothing here may touch the row afterwards.
	if (!skip.Affordable())
		m_Quit();
	else if (m_eSaying == Saying::Question)
		skip.Complete();
	else {
		Say(Saying::Question);
		// Confirm, from 440 to 560, and Cancel, from 568 to 688, now lie where the Skip button
		// was, from 510 to 686. A quick second tap there could otherwise pay before the question
		// is read.
		display::Stage::Instance()->dropTapsUntilRest();
	}
}
