/*
 * Shows one recipe with a row for each ingredient, and starts it in its producer. Setup has to
 * come before the menu is run, as it cannot open without a recipe, and without SetObject the start
 * button stays grey. The rows change the inventory by themselves, so Update keeps asking CanStart
 * and Cook asks once more before it takes the ingredients.
 */
#include "world/functionalObject/producers/menus/RecipeMenu.h"

#include "data/config/DebugSettings.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/Recipe.h"
#include "engine/utility/TimeFormatter.h"
#include "game/play/InPlay.h"
#include "platform/base/Number.h"
#include "world/functionalObject/producers/Producer.h"
#include "world/functionalObject/producers/menus/OvenRecipeMenuIngredient.h"
#include "world/house/House.h"

RecipeMenu::RecipeMenu() : BaseMenu(ksName) {}

RecipeMenu::~RecipeMenu() = default;

int RecipeMenu::PriceOfIngredient(Recipe& recipe, int iHouseValue)
{
	const StockSlots::Table crops = StockSlots::TableOf("Garden");
	int iBought = 0;
	double fCrops = 0;
	for (int i = 0; i < recipe.GetNumIngredients(); ++i) {
		const RecipeIngredient& ingredient = *recipe.GetIngredient(i);
		const auto crop =
			std::ranges::find(crops, ingredient.m_IngredientName, &ConsumableSettings::m_NameString);
		// Tested first, so that a bought ingredient is not also taken off as a crop. What is
		// neither bought nor a crop changes nothing.
		if (ingredient.m_bMustPurchase)
			++iBought;
		else if (crop != crops.end())
			fCrops += std::trunc(crop->GetCost(false) * ingredient.m_iNumIngredients);
	}
	// For a meal of 2880 minutes and a house worth 10000: 2 * 10000 / 4 * 0.9 = 4500. Less 300 for
	// crops and shared by two bought ingredients, each costs 2100.
	const double fMeal = std::floor(recipe.GetServingTime() / 1440.0 * iHouseValue / 4 * 0.9);
	// At least 1 in the divisor guards a recipe with nothing to buy, and the minimum also catches
	// crops dearer than the meal.
	return std::max(ClampToInt32(int64_t(fMeal - fCrops) / std::max(iBought, 1)), kiMinNonGrowableCost);
}

void RecipeMenu::SetObject(Producer* pProducer) { m_pFunctionalObject = pProducer; }

void RecipeMenu::Setup(Recipe& recipe, std::string sProcess, std::string sStartLabel)
{
	m_currentRecipe = &recipe;
	m_sProcess = std::move(sProcess);
	m_sStartLabel = std::move(sStartLabel);
}

void RecipeMenu::Create()
{
	constexpr double kfFirstRow = 96, kfRowStep = 90;
	Recipe& recipe = *m_currentRecipe;
	AddFrame({.sTitle = recipe.GetTitle(),
			  .fWidth = OvenRecipeMenuIngredient::kfWidth + 60,
			  .fHeight = kfFirstRow + kfRowStep * recipe.GetNumIngredients() + 56,
			  .onCross = Bind(this, &RecipeMenu::GoBack)});
	AddText(m_sProcess + " Time: " + TimeFormatter::GetTimeString(recipe.GetCookingTime() / 60.0), 22,
			{0, 52, m_fFrameWidth, 36});

	const int iPrice = PriceOfIngredient(recipe, TheHouse().GetHouseValue());
	for (int i = 0; i < recipe.GetNumIngredients(); ++i) {
		RecipeIngredient& ingredient = *recipe.GetIngredient(i);
		ingredient.m_iPurchaseCost = iPrice;
		// A row closes the menu with Close, not GoBack, so the way back to the browser is not
		// taken.
		Put(New<OvenRecipeMenuIngredient>(ingredient, Bind(this, &BaseMenu::Close)), 30,
			kfFirstRow + kfRowStep * i);
	}
	m_OKButton = AddButtons({{m_sStartLabel, Bind(this, &RecipeMenu::Cook)}})[0];
	// Sets the button's grey at once, before the first regular Update.
	Update(0);
}

void RecipeMenu::Update(double)
{
	if (const bool bGrey = !CanStart(); m_OKButton && m_OKButton->isGreyed() != bGrey)
		m_OKButton->SetIsGreyed(bGrey);
}

// Not over a product that waits either: it would be lost.
bool RecipeMenu::CanStart() const
{
	bool bHasAll = true;
	for (int i = 0; i < m_currentRecipe->GetNumIngredients(); ++i) {
		// The loop does not stop at the first gap, so every ingredient's count is fresh.
		m_currentRecipe->GetIngredient(i)->Update();
		bHasAll &= m_currentRecipe->GetIngredient(i)->Complete();
	}
	return m_pFunctionalObject && m_pFunctionalObject->IsIdle() &&
		   (bHasAll || DebugSettings::Instance()->m_bTestOven);
}

void RecipeMenu::Cook()
{
	if (!CanStart())
		return;
	if (!DebugSettings::Instance()->m_bTestOven)
		for (int i = 0; i < m_currentRecipe->GetNumIngredients(); ++i) {
			const RecipeIngredient& ingredient = *m_currentRecipe->GetIngredient(i);
			Inventory::Instance()->UseItem(ingredient.m_iIngredientIndex, ingredient.m_iNumIngredients);
		}
	// An index within the category; a FarmAnimal takes its own offset from it.
	m_pFunctionalObject->Cook(m_currentRecipe->GetCategoryRecipeIndex());
	Close();
}

void RecipeMenu::GoBack()
{
	Close();
	// Emptied before it is called, so it runs once at most. Closing by Cook leaves it unused.
	if (Action back = std::exchange(m_pCloseCallback, nullptr))
		back();
}
