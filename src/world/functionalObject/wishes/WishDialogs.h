#pragma once

#include "screens/dialogs/DialogCard.h"

class Wish;
class WishSprite;

// The wishes at the well, a page each. The owner waits while it shows.
class WishingWellDialog : public DialogCard
{
public:
	explicit WishingWellDialog(const std::vector<Wish*>& aWishes);

private:
	void TurnPage(int iBy);

	std::vector<Weak<Sprite>> m_aPages;
	Weak<TouchButton> m_pPrevious, m_pNext;
	int m_iPage = 0;
};

// A wish has come true, and the only way on is to claim it.
class CompletedWishDialog : public DialogCard
{
public:
	explicit CompletedWishDialog(Wish* pWish);
};
