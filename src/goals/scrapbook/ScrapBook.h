#pragma once

class ScrapbookPageAchievements;
class Sprite;

// The album of achievements. It holds nothing while it is closed.
class ScrapBook : public Single<ScrapBook>
{
public:
	static constexpr int BACKGROUND_WIDTH = 740, BACKGROUND_HEIGHT = 517;

	void ToggleVisible() { Visible() ? Hide() : Show(); }
	bool Visible() const;
	// Not during the tutorial, nor over a dialog.
	void Show();
	void Hide();
	// At that achievement, whose stamp comes down. Its popup holds up all others until the book is closed.
	void ShowForAchievement(int iPosition);

private:
	Ref<Sprite> MakeBook();

	Weak<Sprite> m_pScreen; // the HUD's, and gone with it
	Weak<ScrapbookPageAchievements> m_pPages;
	bool m_bShowingForAchievement = false;
};
