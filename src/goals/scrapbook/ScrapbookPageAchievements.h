#pragma once

#include "engine/sprite/Sprite.h"

class Achievement;
class MenuPager;

// The scrapbook's open leaves: six achievements down the left one, six down the right, and arrows to turn
// them.
class ScrapbookPageAchievements : public Sprite
{
public:
	static constexpr int MAX_ITEMS_ON_SCREEN = 12;

	ScrapbookPageAchievements();
	// Turns to it, and lets its stamp come down.
	void SetPageAchievementVisible(int iPosition);

protected:
	~ScrapbookPageAchievements() override;

private:
	void ShowPage(int iPage);

	Ref<MenuPager> m_pPager;
	std::vector<Ref<Achievement>> m_aEntries; // of the page in view
};
