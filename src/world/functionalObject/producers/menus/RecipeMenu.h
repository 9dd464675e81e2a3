#pragma once

#include "screens/menu/BaseMenu.h"

class Producer;
class Recipe;

// One recipe before it is started: how long it takes, and what the player holds of its ingredients.
class RecipeMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Recipe Menu";
	static constexpr int kiMinNonGrowableCost = 100;

	RecipeMenu();

	// The coins for one of its bought ingredients: a meal costs a share of the house's value for each day
	// that it lasts, less what its crops have cost.
	static int PriceOfIngredient(Recipe& recipe, int iHouseValue);

	// These three before it is run.
	void SetObject(Producer* pProducer);
	void Setup(Recipe& recipe, std::string sProcess, std::string sStartLabel);
	// For the cross: the way back to the producer's browser.
	void SetCloseCallback(Action onClose) { m_pCloseCallback = std::move(onClose); }

	bool CanOpen() const override { return m_currentRecipe != nullptr; }
	void Create() override;
	void Update(double fSeconds) override;

protected:
	~RecipeMenu() override;

private:
	bool CanStart() const;
	void Cook();
	void GoBack();

	Weak<Producer> m_pFunctionalObject;
	Recipe* m_currentRecipe = nullptr; // the game's books outlast its menus
	std::string m_sProcess, m_sStartLabel;
	Action m_pCloseCallback;
	Weak<UITextButton> m_OKButton;
};
