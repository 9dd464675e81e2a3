#pragma once

#include "data/tables/Announcement.h"
#include "screens/dialogs/DialogCard.h"

// What is new since the player's last visit, a picture to a page. DONE notes that they have seen it all.
class HudAnnouncementDialog : public DialogCard
{
public:
	void SetAnnouncements(const std::vector<Announcement>& aAnnouncements);
	// Without announcements there is nothing to show.
	void Show();

private:
	Ref<Sprite> MakePages(double fWidth);
	void SetPage(int iPage);

	std::vector<int> m_aLevels;
	Weak<Sprite> m_pFrame;
};
