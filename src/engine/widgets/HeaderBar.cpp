/*
 * Centres a stretched bar and hangs the title on it, so that both move together.
 */
#include "engine/widgets/HeaderBar.h"

// Taken off at both ends: a bar of 481 leaves the title 405.
static constexpr int kiRibbonEnd = 38; // its tail, and some air

HeaderBar::HeaderBar(double fWidth, const std::string& sTitle, double fBarWidth, bool bFromBitmap)
	: m_headerBG(
		  New<Grid9Sprite>("hud", "HEADER", fBarWidth, 0, 72, 47, bFromBitmap ? "hud/HEADER.png" : "")),
	  m_pTitleText(New<TextObject>(
		  sTitle, kiRibbonEnd, 0,
		  TextOptions{
			  .iSize = 30, .iWidth = int(fBarWidth) - 2 * kiRibbonEnd, .iHeight = 50, .bShrinkToFit = true}))
{
	double fHeight = m_headerBG->height();
	// The bar's middle lies at y = 10, whatever its height.
	m_headerBG->setPosition(fWidth / 2 - m_headerBG->width() / 2, 10 - fHeight / 2);
	addChild(m_headerBG);
	// Measured after shrinking, so a smaller title is centred too.
	m_pTitleText->setY(std::round((fHeight - m_pTitleText->GetTextField()->textHeight()) / 2) - 9);
	m_headerBG->addChild(m_pTitleText);
}
