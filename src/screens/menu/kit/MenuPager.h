#pragma once

#include "engine/sprite/Sprite.h"

class PageDots;
class TouchButton;

// Turns a menu's pages: an arrow at either end of a strip, and the dots between them. With one page nothing
// of it shows.
class MenuPager : public Sprite
{
public:
	static constexpr double kfHeight = 56;

	// The function hears of each page that an arrow turns to, counted from 0.
	MenuPager(double fWidth, std::function<void(int iPage)> onTurned);

	// Tells nobody. A page beyond the last is the last.
	void SetPages(int iCount, int iPage = 0);
	int GetPage() const { return m_iPage; }

private:
	TouchButton* AddArrow(const char* pImage, int iStep);
	void Turn(int iStep);

	std::function<void(int)> m_OnTurned;
	double m_fWidth;
	int m_iPage = 0, m_iCount = 1;
	Weak<TouchButton> m_pPrevious, m_pNext;
	Weak<PageDots> m_pDots;
};
