#pragma once

#include "screens/dialogs/DialogBase.h"

// The card on which people are named, related and sent away: always the same size, in the middle of the
// screen. Its buttons only call back; whoever opened it closes it.
class FamilyDialog : public DialogBase
{
public:
	static constexpr int kiDialogWidth = 563, kiDialogHeight = 496;
	using Action = std::function<void()>;

protected:
	static constexpr int kiButtonsY = 412;
	enum class Place
	{
		Left,
		Middle,
		Right,
	};

	explicit FamilyDialog(const std::string& sTitle = "");

	UITextButton* AddPlate(const std::string& sLabel, const char* sColour, Place ePlace, Action action,
						   int y = kiButtonsY);
	// A button with room for a sentence.
	void AddOption(const std::string& sText, const display::Rectangle& box, Action action,
				   Animated animated = {});
	// It shrinks to fit its box.
	TextObject* AddWords(const std::string& sText, int iSize, const display::Rectangle& box,
						 Animated animated = {});
	// A picture of the HUD's sheet, in the middle.
	void AddEmblem(const std::string& sImage, int y);
	// On this dialog's card, wherever that stands.
	int AddInput(const std::string& sText, int x, int y, int iWidth, TextInputOptions options);
	DateEntry* AddDate(const std::string& sLabel, int y);
};
