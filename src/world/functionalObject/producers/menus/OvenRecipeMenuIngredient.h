#pragma once

#include "engine/sprite/Sprite.h"
#include "engine/widgets/TouchButton.h"

class RecipeIngredient;
class TextObject;
class UITextButton;

// A row of the recipe menu. What is missing can be had on the spot: what the shops sell for coins, one at a
// time, and anything else for jewels.
class OvenRecipeMenuIngredient : public Sprite
{
public:
	static constexpr double kfWidth = 700, kfHeight = 82;

	// The callback closes the menu, for a player who has too few jewels.
	OvenRecipeMenuIngredient(RecipeIngredient& ingredient, std::function<void()> quit);

protected:
	~OvenRecipeMenuIngredient() override;

private:
	enum class Saying
	{
		Name,
		Help,
		Question,
	};

	std::string GetHelpText() const;
	Ref<TextObject> AddText(int iSize, const display::Rectangle& box, const char* pAlign);
	Ref<UITextButton> AddButton(const char* pColour, const std::string& sLabel, double x, double fWidth,
								ClickCallback onClick);
	void Say(Saying eSaying);

	void Buy();
	void Skip();
	void Help() { Say(m_eSaying == Saying::Help ? Saying::Name : Saying::Help); }
	bool Receive(int iCount);

	RecipeIngredient& m_Ingredient;
	std::function<void()> m_Quit;
	Saying m_eSaying = Saying::Name;
	Ref<TextObject> m_TaskText, m_ProgressText, m_HelpText;
	Ref<UITextButton> m_GetButton, m_ConfirmButton, m_CancelButton;
	Ref<TouchButton> m_HelpButton;
	Ref<Sprite> m_pCompleteIcon;
};
