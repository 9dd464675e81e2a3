#pragma once

#include "screens/dialogs/DialogBase.h"
#include "screens/dialogs/DialogDescription.h"

// A dialog made from a description: a title, rows one below the other, and buttons on the bottom edge. It
// stands in the middle of the screen, and can be queued at the HUD or put on any display.
//
//     New<DialogCard>(Description{
//         .title = "House Sitter",
//         .rows = {Text("Shall he stay another week?"), Price(true, 40)},
//         .wayOut = {Button{"YES", Bind(this, &Sitter::Extend)}, Button{"NO"}},
//     });
class DialogCard : public DialogBase
{
public:
	DialogCard() = default;
	explicit DialogCard(const dialog::Description& description) { Describe(description); }

	// For a descendant whose description needs the dialog itself, or one that changes: replaces what it held.
	void Describe(const dialog::Description& description);

	bool IsNotice() const { return m_eLook == dialog::Look::Notice; }
	double width() const override { return m_fWidth * scaleX(); }
	double height() const override { return m_fHeight * scaleY(); }

private:
	double AddRows(const dialog::Description& description, double fLowestEnd);
	void AddFrame(const dialog::Description& description);
	void AddButtons(const dialog::Description& description);
	void AddPlate(const std::string& sLabel, const std::string& sColour, ClickCallback onClick);
	void Answer(const dialog::Action& action);
	void PlaceInputs();

	dialog::Look m_eLook = dialog::Look::Card;
	double m_fWidth = 0, m_fHeight = 0;
	int m_iInputListener = 0;
	bool m_bAnswered = false;
};
