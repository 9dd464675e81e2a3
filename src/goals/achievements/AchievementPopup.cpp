/*
 * Fills a dialog card with the icon, title and description of one achievement, and shows it at
 * once with the ghost beside it.
 */
#include "goals/achievements/AchievementPopup.h"

#include "goals/achievements/AchievementDefBase.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/scrapbook/ScrapBook.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"

AchievementPopup::AchievementPopup(int iPosition)
{
	using namespace dialog;
	// The result isn't checked, so the position must be a valid one.
	const AchievementDefBase& def = *AchievementManager::Instance()->GetAchievementDef(iPosition);
	// The position is captured by value, as the button is pressed long after the constructor has
	// returned.
	const auto openScrapbook = [iPosition] {
		Ghost::Instance()->HideGhost();
		ScrapBook::Instance()->ShowForAchievement(iPosition);
	};
	Describe({.title = "One For The Scrapbook!",
			  .rows = {Picture("hud", def.GetIconName()), Text(def.GetTitle(), 32),
					   Text(def.GetDescription(), 22)},
			  .wayOut = {Button{"OK", openScrapbook, UITextButton::kiButtonColourGreen}}});
}

void AchievementPopup::Show()
{
	HudManager::Instance()->QueueDialog(this, {.bAtFront = true, .bShowNow = true});
	Ghost::Instance()->ShowGhost(x() - 240, 150, {.iEmotion = Ghost::kiEmotionSmile});
}
