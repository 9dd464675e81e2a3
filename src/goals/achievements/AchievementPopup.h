#pragma once

#include "screens/dialogs/DialogCard.h"

// The ghost congratulates on an achievement, and then opens the scrapbook at it.
class AchievementPopup : public DialogCard
{
public:
	explicit AchievementPopup(int iPosition);
	void Show();
};
