#pragma once

#include "engine/widgets/ButtonLabels.h"
#include "engine/widgets/TextObject.h"
#include "engine/widgets/TouchButton.h"

struct UITextButtonOptions
{
	std::any userData{};
	std::string sPicturePath{};
	bool bNativeRelease = false;
	int iFontSize = 26;
	double fWidth = 151;
};

// The labelled button of dialogs and menus: a coloured plate that sinks when pressed.
class UITextButton : public TouchButton, public ButtonLabels
{
public:
	// The plates, as they are called in the "hud" sheet.
	static constexpr const char *kiButtonColourYellow = "ORANGE_BUTTON",
								*kiButtonColourGreen = "GREEN_BUTTON", *kiButtonColourRed = "RED_BUTTON",
								*kiButtonColourBlue = "BLUE_BUTTON", *kiButtonColourGrey = "GREY_BUTTON",
								*kiButtonColourOrange = "LOGIN_BUTTON";

	// With a picture path the plate is that picture, at its usual size, and the width only holds the label.
	UITextButton(ClickCallback callback, const std::string& sColour, const std::string& sLabel,
				 const UITextButtonOptions& options = {});

	void SetWidth(double fWidth);
	void SetText(const std::string& sText);
	// A picture of a sheet in front of the label.
	void AddIcon(const std::string& sSheet, const std::string& sName);

protected:
	void ShowGreyed(bool bGreyed) override;

	Ref<TextObject> textObject;

private:
	void FitLabel();

	std::string m_sPlate; // none when it is a picture of its own
	int m_iFontSize;
};
