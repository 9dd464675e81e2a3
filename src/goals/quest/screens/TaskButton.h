#pragma once
#include "engine/widgets/TextObject.h"
#include "engine/widgets/UIButton.h"

// A flat plate with a label, of which two fit one above the other in a task's row.
class TaskButton : public Sprite
{
public:
	static constexpr const char *ksGreen = "hud/QuestBox/GoTo_Button_1.png",
								*ksRed = "hud/QuestBox/GoTo_Button_3.png";

	TaskButton(const char* sPlate, const std::string& sLabel, ClickCallback onClick);
	void SetLabel(const std::string& sLabel);
	// "Skip (20 ♦)".
	void SetSkipLabel(int iJewels);
	void SetIsGreyed(bool bGreyed);

private:
	Ref<UIButton> m_pPlate;
	Ref<TextObject> m_pLabel;
	Ref<Sprite> m_pJewel;
};
