/*
 * Shows the achievements twelve at a time. ShowPage is both the pager's callback and the way that
 * SetPageAchievementVisible takes: it throws away the old entries, builds those of the page and
 * tells the pager where it stands.
 */
#include "goals/scrapbook/ScrapbookPageAchievements.h"

#include "goals/achievements/AchievementManager.h"
#include "goals/scrapbook/Achievement.h"
#include "goals/scrapbook/ScrapBook.h"
#include "screens/menu/kit/MenuPager.h"

ScrapbookPageAchievements::ScrapbookPageAchievements()
	: m_pPager(
		  New<MenuPager>(ScrapBook::BACKGROUND_WIDTH - 40, Bind(this, &ScrapbookPageAchievements::ShowPage)))
{
	m_pPager->setPosition(20, ScrapBook::BACKGROUND_HEIGHT - MenuPager::kfHeight - 4);
	addChild(m_pPager);
	ShowPage(0);
}

ScrapbookPageAchievements::~ScrapbookPageAchievements() = default;

void ScrapbookPageAchievements::ShowPage(int iPage)
{
	constexpr int kiRows = MAX_ITEMS_ON_SCREEN / 2, kiLeft = 44, kiTop = 38, kiColumnStep = 352,
				  kiRowStep = 70;
	const AchievementManager& achievements = *AchievementManager::Instance();
	// The exchanged vector lives until the loop ends, so its references hold the entries while
	// they are disposed.
	for (Achievement* pEntry : std::exchange(m_aEntries, {}))
		pEntry->dispose();
	for (int i = 0; i < MAX_ITEMS_ON_SCREEN; ++i)
		if (const AchievementDefBase* pDef = achievements.GetAchievementDef(iPage * MAX_ITEMS_ON_SCREEN + i))
		{
			Achievement* pEntry = m_aEntries.emplace_back(New<Achievement>(*pDef));
			// Fills the left column first: entry 7 gets column 1 and row 1, so it lies at 396,
			// 108.
			pEntry->setPosition(kiLeft + i / kiRows * kiColumnStep, kiTop + i % kiRows * kiRowStep);
			addChild(pEntry);
		}
	// Rounds up: 24 achievements make 2 pages, 25 make 3.
	m_pPager->SetPages((achievements.GetAchievementCount() - 1) / MAX_ITEMS_ON_SCREEN + 1, iPage);
}

void ScrapbookPageAchievements::SetPageAchievementVisible(int iPosition)
{
	ShowPage(iPosition / MAX_ITEMS_ON_SCREEN);
	// Position 17 is entry 5 of page 1. The position must belong to an existing achievement, as
	// the list holds no empty places.
	m_aEntries[iPosition % MAX_ITEMS_ON_SCREEN]->PerformCompleteAnimation();
}
