/*
 * Builds the two dialogs of the well from one shared description: a board of wish cards shown a
 * page at a time, and a single finished wish with a claim button. Building either one locks the
 * character, and its button unlocks it again. The board makes a card for each wish up front and
 * only switches which of them is visible.
 */
#include "world/functionalObject/wishes/WishDialogs.h"

#include "game/play/InPlay.h"
#include "world/functionalObject/wishes/Wish.h"
#include "world/functionalObject/wishes/WishSprite.h"

static dialog::Description AtTheWell(Ref<Sprite> cards, dialog::WayOut wayOut)
{
	LockCharacter(true);
	return {.title = "WISHING WELL",
			.width = 563,
			.rows = {[cards](DialogCard&, double) { return cards; }},
			.wayOut = std::move(wayOut)};
}

WishingWellDialog::WishingWellDialog(const std::vector<Wish*>& aWishes)
{
	using namespace dialog;
	Ref<Sprite> cards = New<Sprite>();
	for (Wish* pWish : aWishes) {
		Ref<Sprite> card = New<WishSprite>(0, 0, pWish);
		cards->addChild(card);
		m_aPages.push_back(card.get());
	}
	Describe(AtTheWell(
		cards,
		WayOut{Button{"EXIT", [] { LockCharacter(false); }, UITextButton::kiButtonColourRed}}.WithCross()));

	auto Arrow = [this](const char* pPicture, int iBy) {
		return AddCustomButtonSprite(pPicture, int(width() / 2) + iBy * 170 - 28, int(height()) - 40,
									 Bind(this, &WishingWellDialog::TurnPage, iBy));
	};
	m_pPrevious = Arrow("hud/prev_1.png", -1);
	m_pNext = Arrow("hud/next_1.png", 1);
	TurnPage(0);
}

void WishingWellDialog::TurnPage(int iBy)
{
	const int iLast = int(m_aPages.size()) - 1;
	// The page is held between 0 and the last, so from page 2 of three a step of 1 stays on 2.
	// With no wishes iLast is -1, the page is 0 and both arrows are hidden.
	m_iPage = std::max(0, std::min(m_iPage + iBy, iLast));
	for (int i = 0; i <= iLast; ++i)
		m_aPages[i]->setVisible(i == m_iPage);
	m_pPrevious->setVisible(m_iPage > 0);
	m_pNext->setVisible(m_iPage < iLast);
}

CompletedWishDialog::CompletedWishDialog(Wish* pWish)
{
	auto Claim = [wish = Ref<Wish>(pWish)] {
		LockCharacter(false);
		wish->AwardWish();
	};
	Describe(AtTheWell(New<WishSprite>(0, 0, pWish),
					   {dialog::Button{"CLAIM", Claim, UITextButton::kiButtonColourGreen}}));
}
