#pragma once

#include "engine/sprite/Sprite.h"

class Grid9Sprite;
class TextObject;
class UITextButton;

// What hangs over a producer that is not idle: what it makes, and the button that skips the wait or collects.
// Its origin is the middle of the button's upper edge; the job's bar has room between the two.
class JobPanel : public Sprite
{
public:
	struct Button
	{
		std::string sLabel{};
		std::function<void()> action{};
	};
	struct Shown
	{
		bool bCaption = false, bSkip = false, bCollect = false;
		bool operator==(const Shown&) const = default;
	};

	JobPanel(const Button& skip, const Button& collect);

	void SetCaption(const std::string& sCaption);
	void Show(const Shown& shown);

protected:
	~JobPanel() override;

private:
	Ref<UITextButton> AddButton(const Button& button, const char* pColour);
	void Arrange();

	Shown m_Shown;
	Ref<Grid9Sprite> m_pPlate;
	Ref<TextObject> m_pCaption;
	Ref<UITextButton> m_pSkip, m_pCollect;
};
