#include "screens/shop/browser/TileLock.h"

#include "engine/sprite/SSSprite.h"
#include "engine/widgets/TextObject.h"
#include "engine/widgets/UIButton.h"
#include "platform/display/Image.h"

TileLock::TileLock(double fWidth, double fHeight) : m_fWidth(fWidth), m_fHeight(fHeight)
{
	// A little larger than the tile, or its dark frame would show at the corners. What is on offer shines
	// through.
	Ref<display::RoundedQuad> panel = New<display::RoundedQuad>(fWidth + 2, fHeight + 2, 17, 0xDDDDFF);
	panel->setPosition(-1, -1);
	panel->setAlpha(0.5);
	addChild(panel);

	// What it says stands above the button, on a strip of its own, so that the name and most of the picture
	// can be seen. A tall tile has it where a usual one in its middle would.
	const int iLine = std::max(0, int(fHeight - 180) / 2) + 94;
	addChild(m_pStrip = CreateStrip(iLine + 10, 30));
	addChild(m_pHeader = New<TextObject>(
				 "", 10, iLine + 8,
				 TextOptions{.iSize = 14, .iWidth = int(fWidth) - 20, .iHeight = 34, .bShrinkToFit = true}));
	m_pHeader->GetTextField()->setVAlign(display::VAlign::Centre);

	constexpr int kiWordsWidth = 88, kiRim = 9;
	const int iStar = std::min(int(fWidth + kiWordsWidth) / 2 - 22, int(fWidth) - 47);
	const int iWords = std::max(iStar - kiWordsWidth, kiRim); // smaller on a narrow tile
	addChild(m_pLevelLine = New<Sprite>());
	m_pLevelLine->addChild(New<TextObject>(
		"UNLOCKS AT", iWords, iLine + 13,
		TextOptions{
			.iSize = 14, .iWidth = iStar - iWords, .iHeight = 24, .sAlign = "right", .bShrinkToFit = true}));
	Ref<Sprite> star = New<SSSprite>("hud", "STAR");
	star->setScale(0.9);
	star->setPosition(iStar, iLine);
	m_pLevelLine->addChild(star);
	const int iStarWidth = int(star->width());
	m_pLevelLine->addChild(
		lockedText = New<TextObject>("", iStar, iLine + 11,
									 TextOptions{.iSize = 18, .iWidth = iStarWidth, .iHeight = 28}));
}

TileLock::~TileLock() = default;

void TileLock::ShowLevel(int iLevel)
{
	ShowText("");
	SetLevel(iLevel);
	m_pLevelLine->setVisible(true);
	m_pStrip->setVisible(true);
}

void TileLock::SetLevel(int iLevel) { lockedText->SetText(std::to_string(iLevel + 1)); }

void TileLock::ShowText(const std::string& sText)
{
	m_pHeader->SetText(sText);
	m_pLevelLine->setVisible(false);
	m_pStrip->setVisible(!sText.empty());
}

Ref<display::RoundedQuad> TileLock::CreateStrip(double y, double fHeight) const
{
	constexpr double kfRim = 7;
	auto strip = New<display::RoundedQuad>(m_fWidth - 2 * kfRim, fHeight, 10, 0xDDDDFF);
	strip->setPosition(kfRim, y);
	return strip;
}

void TileLock::ShowNothing()
{
	ShowText("");
	if (m_pOffer)
		std::exchange(m_pOffer, nullptr)->dispose();
}

void TileLock::OfferUnlock(int iJewels, std::function<void()> onPressed)
{
	if (m_pOffer)
		return;
	constexpr const char* ksPlate = "hud/QuestBox/GoTo_Button_1.png";
	Ref<UIButton> unlockButton = New<UIButton>(OnClick(onPressed), ksPlate, ksPlate, ksPlate);
	int iWidth = unlockButton->width();
	Ref<TextObject> label =
		New<TextObject>("Unlock      " + std::to_string(iJewels), 0, 11,
						TextOptions{.iSize = 15, .iWidth = iWidth, .iHeight = 26, .bShrinkToFit = true});
	unlockButton->addChild(label);

	// The jewel stands in the blanks before the price.
	Ref<TextObject> digits = New<TextObject>(std::to_string(iJewels), 0, 0, TextOptions{.iSize = 15});
	Ref<SSSprite> jewel = New<SSSprite>("hud", "jewelSmall");
	jewel->setScale(0.8);
	double fLabelEnd = (iWidth + label->GetTextField()->textWidth()) / 2.0;
	jewel->setPosition(fLabelEnd - digits->GetTextField()->textWidth() - jewel->width() - 2, 12);
	jewel->setTouchable(false);
	unlockButton->addChild(jewel);

	const double y = m_fHeight - unlockButton->height() - 2;
	unlockButton->setPosition(std::round((m_fWidth - iWidth) / 2), y);
	addChildAt(m_pOffer = New<Sprite>(), getChildIndex(m_pHeader)); // the words stand on it
	// The price would show on both sides. Where the two strips would touch, this one is both.
	const bool bTouches = y - m_pStrip->y() < 50;
	const double fTop = bTouches ? m_pStrip->y() : y - 4;
	m_pOffer->addChild(CreateStrip(fTop, m_fHeight - 7 - fTop));
	m_pOffer->addChild(unlockButton);
}
