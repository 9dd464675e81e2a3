/*
 * Keeps the current page within the count and shows it through two arrows and the dots. An arrow
 * runs Turn(), which updates the strip first and then tells the owner, while SetPages() stays
 * silent, so the owner can call it from its callback without a loop.
 */
#include "screens/menu/kit/MenuPager.h"

#include "engine/widgets/UISpriteButton.h"
#include "screens/menu/kit/PageDots.h"

MenuPager::MenuPager(double fWidth, std::function<void(int)> onTurned)
	: m_OnTurned(std::move(onTurned)), m_fWidth(fWidth)
{
	m_pPrevious = AddArrow("prev_1", -1);
	m_pNext = AddArrow("next_1", 1);
	constexpr double kfScale = 1.6;
	// The dots are drawn enlarged, so the room between the arrows is divided by the scale.
	Ref<PageDots> dots = New<PageDots>((fWidth - 2 * m_pNext->width()) / kfScale);
	dots->setScale(kfScale);
	dots->setPosition(std::round(fWidth / 2), kfHeight / 2);
	addChild(dots);
	m_pDots = dots.get();
	SetPages(1);
}

TouchButton* MenuPager::AddArrow(const char* pImage, int iStep)
{
	Ref<TouchButton> arrow = New<UISpriteButton>(Bind(this, &MenuPager::Turn, iStep), "hud", pImage,
												 UISpriteButtonOptions{.bShadow = false});
	arrow->setPosition(iStep < 0 ? 0 : m_fWidth - arrow->width(),
					   std::round((kfHeight - arrow->height()) / 2));
	addChild(arrow);
	return arrow;
}

void MenuPager::SetPages(int iCount, int iPage)
{
	m_iCount = std::max(iCount, 1);
	m_iPage = std::clamp(iPage, 0, m_iCount - 1);
	m_pPrevious->setVisible(m_iPage > 0);
	m_pNext->setVisible(m_iPage < m_iCount - 1);
	m_pDots->Show(m_iCount, m_iPage);
}

void MenuPager::Turn(int iStep)
{
	SetPages(m_iCount, m_iPage + iStep);
	if (m_OnTurned)
		m_OnTurned(m_iPage);
}
