/*
 * Builds the neighbourhood's pages as dialog cards in one common look and adds them to the running
 * game. Each page hands its result to callbacks that the caller gives, so nothing is kept here
 * between pages. The name page opens itself again until it gets a name that isn't blank or is
 * cancelled, and the story page opens the next story in the same way, passing its callback along.
 */
#include "online/facebookUtil/network/NetworkPages.h"

#include "engine/graphics/TextBox.h"
#include "game/QMR.h"
#include "platform/base/Members.h"
#include "platform/classic/Root.h"
#include "screens/dialogs/DialogCard.h"

namespace {
dialog::Description Page(std::vector<dialog::Row> aRows, dialog::WayOut wayOut)
{
	return {.look = dialog::Look::Notice,
			.title = "Local Neighbourhood",
			.width = 680,
			.rows = std::move(aRows),
			.wayOut = std::move(wayOut)};
}

void OpenPage(const dialog::Description& page) { QMR::Instance()->addChild(New<DialogCard>(page)); }

// Strips blanks only, not tabs or line breaks: "  Ann Lee " has its first letter at 2 and its last
// at 8, so 8 + 1 - 2 = 7 characters remain. Nothing but blanks gives an empty string.
std::string WithoutOuterBlanks(const std::string& sText)
{
	const size_t iFirst = sText.find_first_not_of(' ');
	return iFirst == sText.npos ? "" : sText.substr(iFirst, sText.find_last_not_of(' ') + 1 - iFirst);
}

// Breaks at the last blank at or before the middle: "Play Quillmere" has 14 characters, so the
// search goes back from 7 and finds 4. With up to 10 characters, or no blank there, the label
// stays as it is.
std::string OnTwoLinesIfLong(std::string sLabel)
{
	if (const size_t iBlank = sLabel.rfind(' ', sLabel.size() / 2);
		sLabel.size() > 10 && iBlank != sLabel.npos)
		sLabel[iBlank] = '\n';
	return sLabel;
}

class NamePage : public DialogCard
{
public:
	void TakeFocus() { classic::Root::Instance()->setFocus(m_aTextInputs[0]); }
};

void AskName(const std::string& sPrompt, const std::string& sName, NetworkPages::TextCallback onName,
			 NetworkPages::Action onCancelled)
{
	using namespace dialog;
	Ref<NamePage> card = New<NamePage>();
	// The card holds this action through its button, so the action has a bare pointer; a counted
	// one would keep the card alive in a circle.
	auto join = [=, pCard = card.get()] {
		const std::string sTyped = WithoutOuterBlanks(pCard->GetTextInput(0));
		sTyped.empty() ? AskName("Please type a name first.", "", onName, onCancelled) : onName(sTyped);
	};
	card->Describe(
		Page({Text("This is the game's own local neighbourhood, not an outside network. There is no "
				   "password: on this device, the same name leads to the same house.",
				   20),
			  Text(sPrompt), Input(sName, 30)},
			 {Button{"JOIN", join}, Button{"CANCEL", onCancelled}}));
	QMR::Instance()->addChild(card);
	card->TakeFocus();
}
} // namespace

void NetworkPages::ShowLogin(const std::string& sName, TextCallback onName, Action onCancelled,
							 const std::string& sWord)
{
	AskName(sWord.empty() ? "What shall your neighbours call you?" : sWord, sName, std::move(onName),
			std::move(onCancelled));
}

void NetworkPages::Confirm(const Question& question)
{
	using namespace dialog;
	OpenPage(Page({Text(question.sHeading), Text(question.sText, 20)},
				  {Button{question.sButton, question.onYes}, Button{"CANCEL", question.onNo}}));
}

void NetworkPages::ShowWord(const std::string& sText)
{
	OpenPage(Page({dialog::Text(sText)}, dialog::Button{"OK"}));
}

void NetworkPages::ShowStories(const Value& stories, size_t iStory, TextCallback onFollowed)
{
	using namespace dialog;
	const std::span<const Value> aStories = ListOf(stories);
	if (aStories.empty())
		return ShowWord("None of your friends has posted anything yet.");
	// NEXT only counts up and the remainder brings it round: with 3 stories, number 3 shows story
	// 0 again.
	const Value& story = aStories[iStory % aStories.size()];
	const Button follow{OnTwoLinesIfLong(TextOf(story, "linkText")),
						[=] { onFollowed(TextOf(story, "link")); }};
	const Button next{"NEXT", [=] { ShowStories(stories, iStory + 1, onFollowed); }};
	OpenPage(
		Page({Text(TextOf(story, "title")), Text(TextOf(story, "subtitle"), 20)},
			 aStories.size() > 1 ? WayOut(follow, next, Button{"CLOSE"}) : WayOut(follow, Button{"CLOSE"})));
}
