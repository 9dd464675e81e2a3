/*
 * Stacks three pictures, of which one shows at a time, under an invisible area that takes the
 * touches. A touch that begins while the button is off shows the down picture; its end latches the
 * button and calls back. From then on touches do nothing until SetIsToggled(false).
 */
#include "engine/widgets/ToggleButton.h"

#include "engine/sprite/ColouredPoly.h"

ToggleButton::ToggleButton(std::function<void()> callback, const std::string& sOnImage,
						   const std::string& sOffImage, const std::string& sDownImage,
						   const std::string& sSheet)
	: m_ClickedCallback(std::move(callback)),
	  m_OnGfx(New<SSSprite>(sSheet, sOnImage)),
	  m_OffGfx(New<SSSprite>(sSheet, sOffImage)),
	  m_DownGfx(New<SSSprite>(sSheet, sDownImage.empty() ? sOnImage : sDownImage))
{
	for (SSSprite* pGfx : {m_OnGfx.get(), m_OffGfx.get(), m_DownGfx.get()})
		addChild(pGfx);
	ShowOnly(m_OffGfx);
	Ref<ColouredPoly> area = New<ColouredPoly>(0, 0, m_OffGfx->width(), m_OffGfx->height(), 0, 0,
											   ColouredPolyOptions{.bRounded = true, .fCornerRadius = 10});
	area->AddTouchEvent(Bind(this, &ToggleButton::TouchEnded), Bind(this, &ToggleButton::TouchBegan));
	addChild(area);
}

void ToggleButton::ShowOnly(SSSprite* pGfx)
{
	for (SSSprite* p : {m_OnGfx.get(), m_OffGfx.get(), m_DownGfx.get()})
		p->setVisible(p == pGfx);
}

void ToggleButton::SetIsToggled(bool bOn)
{
	// Without a change the pictures stay as they are, even the down one.
	if (std::exchange(m_bOn, bOn) != bOn)
		ShowOnly(bOn ? m_OnGfx : m_OffGfx);
}

void ToggleButton::TouchBegan()
{
	if (m_bOn)
		return;
	m_bDown = true;
	ShowOnly(m_DownGfx);
}

void ToggleButton::TouchEnded()
{
	// An end counts only after a beginning that was noticed here.
	if (m_bOn || !std::exchange(m_bDown, false))
		return;
	// Latched before the callback, which may therefore let it go again.
	SetIsToggled(true);
	if (m_ClickedCallback)
		m_ClickedCallback();
}
