#include "screens/shop/browser/TileLock.h"

#include "engine/sprite/SSSprite.h"
#include "engine/widgets/TextObject.h"
#include "engine/widgets/UIButton.h"
#include "platform/display/Image.h"

static constexpr double kfLockRim = 7, kfLowStrip = 36, kfOneLine = 24, kfTwoLines = 34;

TileLock::TileLock(double fWidth, double fHeight, bool bIdleButton)
	: m_fWidth(fWidth),
	  m_fHeight(fHeight),
	  m_bLow(fWidth >= 210 && fHeight <= 200),
	  m_fLeastStrip(m_bLow || (bIdleButton && fHeight <= 200) ? kfLowStrip : 0)
{
	// A little larger than the tile, or its dark frame would show at the corners. What is on offer shines
	// through.
	Ref<display::RoundedQuad> panel = New<display::RoundedQuad>(fWidth + 2, fHeight + 2, 17, 0xDDDDFF);
	panel->setPosition(-1, -1);
	panel->setAlpha(0.5);
	addChild(panel);
	m_pVeil = panel;

	// What it says stands on a strip at the foot, beside the button, and the goods above it can be seen
	// whole. A narrow tile has it just above the button, or over its own that does nothing now, a tall one
	// below its picture.
	m_fStripFoot = m_fLeastStrip > 0 ? fHeight - kfLockRim : fHeight > 200 ? int(fHeight / 2) + 44 : 140;
	const int iLevelMiddle = int(m_fStripFoot - std::max(m_fLeastStrip, kfOneLine) / 2);
	const int iWordsMiddle = int(m_fStripFoot - std::max(m_fLeastStrip, kfTwoLines) / 2);
	PutStrip(kfOneLine);
	const TextOptions ink{.iSize = 14,
						  .iHeight = 34,
						  .uiColour = TextLook::kuiOutline,
						  .bOutline = false,
						  .bShrinkToFit = true};
	TextOptions header = ink, words = ink;
	header.iWidth = int(fWidth) - 20;
	addChild(m_pHeader = New<TextObject>("", 10, iWordsMiddle - ink.iHeight / 2, header));
	m_pHeader->GetTextField()->setVAlign(display::VAlign::Centre);

	constexpr int kiWordsWidth = 88, kiRim = 9;
	Ref<Sprite> star = New<SSSprite>("hud", "STAR");
	star->setScale(m_bLow ? 0.9 : 0.7);
	const int iStarWidth = int(star->width());
	const int iStar = std::min(int(fWidth + kiWordsWidth - iStarWidth) / 2, int(fWidth) - iStarWidth - 2);
	const int iWords = std::max(iStar - kiWordsWidth, kiRim); // smaller on a narrow tile
	addChild(m_pLevelLine = New<Sprite>());
	words.iWidth = iStar - iWords, words.iHeight = 24, words.sAlign = "right";
	m_pLevelLine->addChild(New<TextObject>("UNLOCKS AT", iWords, iLevelMiddle - 11, words));
	star->setPosition(iStar, iLevelMiddle - star->height() / 2 - 1);
	m_pLevelLine->addChild(star);
	m_pLevelLine->addChild(lockedText = New<TextObject>(
							   "", iStar, iLevelMiddle - 12,
							   TextOptions{.iSize = m_bLow ? 18 : 15, .iWidth = iStarWidth, .iHeight = 28}));
}

TileLock::~TileLock() = default;

void TileLock::ShowLevel(int iLevel)
{
	ShowText("");
	SetLevel(iLevel);
	m_pLevelLine->setVisible(true);
	PutStrip(kfOneLine);
	m_pVeil->setAlpha(0.15); // it can be had: the player shall want it
}

void TileLock::SetLevel(int iLevel) { lockedText->SetText(std::to_string(iLevel + 1)); }

void TileLock::ShowText(const std::string& sText)
{
	m_pHeader->SetText(sText);
	m_pLevelLine->setVisible(false);
	PutStrip(kfTwoLines);
	m_pStrip->setVisible(!sText.empty());
	m_pVeil->setAlpha(0.5);
}

Ref<display::RoundedQuad> TileLock::CreateStrip(double y, double fHeight) const
{
	auto strip = New<display::RoundedQuad>(m_fWidth - 2 * kfLockRim, fHeight, 10, 0xDDDDFF);
	strip->setPosition(kfLockRim, y);
	return strip;
}

void TileLock::PutStrip(double fHeight)
{
	if (m_pStrip)
		std::exchange(m_pStrip, nullptr)->removeFromParent();
	const double fUsed = std::max(m_fLeastStrip, fHeight);
	addChildAt(m_pStrip = CreateStrip(m_fStripFoot - fUsed, fUsed), getChildIndex(m_pVeil) + 1);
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
	unlockButton->SetIsGreyed(!onPressed);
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

	if (m_bLow)
		return PutBesideTheWords(unlockButton);
	const double y = m_fHeight - unlockButton->height() - 2;
	unlockButton->setPosition(std::round((m_fWidth - iWidth) / 2), y);
	addChildAt(m_pOffer = New<Sprite>(), getChildIndex(m_pHeader)); // the words stand on it
	// The price would show on both sides. Where the two strips would touch, this one is both.
	const bool bTouches = y - m_pStrip->y() < 50;
	const double fTop = bTouches ? m_pStrip->y() : y - 4;
	m_pOffer->addChild(CreateStrip(fTop, m_fHeight - 7 - fTop));
	m_pOffer->addChild(unlockButton);
}

void TileLock::PutBesideTheWords(UIButton* pButton)
{
	constexpr double kfScale = 0.85, kfGap = 3;
	pButton->setScale(kfScale);
	const double x = m_fWidth - kfLockRim - kfGap - pButton->width(), y = m_pStrip->y();
	pButton->setPosition(x, y + std::round((kfLowStrip - pButton->height()) / 2));
	addChild(m_pOffer = New<Sprite>());
	m_pOffer->addChild(pButton);

	const display::Rectangle words = m_pLevelLine->bounds(this);
	m_pLevelLine->setScale(kfScale);
	m_pLevelLine->setPosition(x - kfGap - words.right() * kfScale,
							  y + kfLowStrip / 2 - (words.y + words.height / 2) * kfScale);
	m_pHeader->GetTextField()->setWidth(x - kfGap - m_pHeader->GetTextField()->x());
	m_pHeader->SetText(m_pHeader->text());
}
