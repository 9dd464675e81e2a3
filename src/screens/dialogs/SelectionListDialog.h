#pragma once

#include "screens/dialogs/DialogBase.h"

// A list to pick one thing from, six to a page. Its owner puts it on the game's display, and destroys it when
// the player has picked or cancelled.
class SelectionListDialog : public DialogBase
{
public:
	static constexpr int kiDialogWidth = 563, kiDialogHeight = 496;
	static constexpr int kiItemsPerPage = 6, kiItemWidth = 448, kiItemHeight = 44;

	struct Choice
	{
		std::string sText;
		std::function<void()> onChosen;
	};

	// A title that names a picture in the cache shows as that picture. Only a list of one page has CANCEL.
	SelectionListDialog(const std::string& sTitle, std::vector<Choice> aChoices,
						std::function<void()> onCancel = {});
	// The same from any things: toText(item) is a row's text, and onDone(item) hears of the pick.
	template <class Item, class ToText, class Done>
	SelectionListDialog(const std::string& sTitle, const std::vector<Item>& aItems, ToText toText,
						Done onDone, std::function<void()> onCancel = {})
		: SelectionListDialog(sTitle, ChoicesOf(aItems, toText, onDone), std::move(onCancel))
	{}

private:
	template <class Item, class ToText, class Done>
	static std::vector<Choice> ChoicesOf(const std::vector<Item>& aItems, ToText& toText, Done& onDone)
	{
		std::vector<Choice> aChoices;
		for (const Item& item : aItems)
			aChoices.push_back({toText(item), [onDone, item]() mutable { onDone(item); }});
		return aChoices;
	}

	void AddPager();
	void TurnPage(int iBy);
	void ShowPage();
	void AddRow(const Choice& choice, int y);

	std::vector<Choice> m_ListItems;
	int m_CurrentPage = 1, m_Pages;
	int m_PreviousButtonIndex = -1, m_NextButtonIndex = -1, m_PageTextIndex = -1;
	Ref<Sprite> m_pRows;
};
