#pragma once

#include "engine/sprite/Sprite.h"

class Grid9Sprite;
class TextObject;
class UITextButton;

// What hangs over a producer that is not idle: what it makes, and the button that skips the wait or collects.
// Its origin is the middle of the button's upper edge. The job's bar has room beside the button that skips.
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

	static inline const Vec2F kvBarAlone{-30, -16};

	JobPanel(const Button& skip, const Button& collect);

	void SetCaption(const std::string& sCaption);
	// Called every frame, for the buttons are grey while they don't answer.
	void Show(const Shown& shown);
	// The upper left corner of the job's bar, from the origin: without the button it is in the middle.
	Vec2F GetBarPlace() const;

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
