#include "screens/menu/kit/MenuPager.h"

#include "engine/sprite/RoundedBox.h"
#include "engine/widgets/UISpriteButton.h"
#include "screens/dialogs/DialogBase.h"

MenuPager::MenuPager(double fWidth, std::function<void(int)> onTurned)
	: m_OnTurned(std::move(onTurned)), m_fWidth(fWidth)
{
	m_pPrevious = AddArrow("prev_1", -1);
	m_pNext = AddArrow("next_1", 1);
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
	ShowMarks();
}

void MenuPager::Turn(int iStep)
{
	SetPages(m_iCount, m_iPage + iStep);
	if (m_OnTurned)
		m_OnTurned(m_iPage);
}

void MenuPager::ShowMarks()
{
	constexpr double kfDot = 16, kfPitch = 26;
	if (m_Marks)
		m_Marks->dispose();
	m_Marks = New<Sprite>();
	m_Marks->setTouchable(false);
	addChild(m_Marks);
	if (m_iCount == 1)
		return;
	if (m_iCount * kfPitch > m_fWidth - 2 * m_pNext->width()) {
		m_Marks->addChild(DialogBase::CreateCardText(
			std::to_string(m_iPage + 1) + " / " + std::to_string(m_iCount), 24, {0, 10, m_fWidth, 40}));
		return;
	}
	for (int i = 0; i < m_iCount; ++i) {
		Ref<Sprite> dot = New<RoundedBox>(kfDot, kfDot, kfDot / 2,
										  i == m_iPage ? TextLook::kuiOutline : TextLook::kuiColour, 2,
										  TextLook::kuiOutline);
		dot->setPosition(std::round((m_fWidth - kfDot) / 2 + (i - (m_iCount - 1) / 2.0) * kfPitch),
						 (kfHeight - kfDot) / 2);
		m_Marks->addChild(dot);
	}
}
