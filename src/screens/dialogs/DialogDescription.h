#pragma once

#include "engine/widgets/UITextButton.h"

class DialogCard;

// The words in which a dialog is described to a DialogCard; docs/dialogs.md shows them at work.
namespace dialog {
using Action = std::function<void()>;

// One row of a dialog: it makes what it shows, from (0, 0) and centred in the width that it is given.
using Row = std::function<Ref<Sprite>(DialogCard& card, double fWidth)>;

Row Text(std::string sText, int iSize = 26);
Row Price(bool bJewels, int iAmount);
Row Picture(std::string sSheet, std::string sImage);
// A picture file, which has its room from the start and shows when it has arrived.
Row PictureFile(std::string sPath, double fWidth, double fHeight);
// A picture of any size in the middle of a square, made smaller where it must be. Without a sheet it is a
// file.
Row FittedPicture(std::string sSheet, std::string sImage, double fSize);
// Read with GetTextInput; the inputs of a dialog are numbered from 0.
Row Input(std::string sText, int iMaxChars = 0);

// A button that ends the dialog: the action runs once, and the dialog is gone, whatever the action does.
struct Button
{
	std::string sLabel;
	Action action = {};
	const char* pColour = UITextButton::kiButtonColourYellow;
};
// A button that leaves the dialog standing, such as one that opens a web page. It is no way out.
struct Link
{
	std::string sLabel;
	Action action = {};
	const char* pColour = UITextButton::kiButtonColourYellow;
};

// How a dialog ends. There is no empty one, so a description that has none does not compile.
class WayOut
{
public:
	// Buttons, from left to right.
	template <std::same_as<Button>... More> WayOut(Button first, More... more) : m_aButtons{first, more...} {}
	// The player cannot end it, and the description says who does: EndedBy("the connection coming back").
	template <size_t N> static WayOut EndedBy(const char (&)[N])
	{
		static_assert(N > 1, "say what ends the dialog");
		return {};
	}

	// A cross in the corner as well, which does what the last button does.
	WayOut WithCross() && { return m_bCross = !m_aButtons.empty(), std::move(*this); }

private:
	friend class ::DialogCard;
	WayOut() = default;

	std::vector<Button> m_aButtons;
	bool m_bCross = false;
};

enum class Look
{
	Card,	// cream, for the dialogs of play
	Notice, // of pictures that are there before any sheet: for what goes wrong at any time
};

struct Description
{
	Look look = Look::Card;
	std::string title = {}; // on a ribbon across the top
	double width = 560;		// the height follows from the rows
	std::vector<Row> rows = {};
	WayOut wayOut;
	std::vector<Link> links = {}; // to the right of the buttons
};
} // namespace dialog
