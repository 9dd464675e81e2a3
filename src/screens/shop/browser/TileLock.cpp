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

	// On a tall tile the words stand as they would on a usual one in its middle.
	const int iTop = std::max(0, int(fHeight - 180) / 2);
	addChild(m_pHeader = New<TextObject>(
				 "", 0, iTop + 8,
				 TextOptions{.iSize = 20, .iWidth = int(fWidth), .iHeight = 124, .bShrinkToFit = true}));

	// One line above the button, on a strip of its own, so that the name and most of the picture can be seen.
	constexpr int kiWordsWidth = 88, kiRim = 9;
	const int iStar = std::min(int(fWidth + kiWordsWidth) / 2 - 22, int(fWidth) - 47), iLine = iTop + 94;
	const int iWords = std::max(iStar - kiWordsWidth, kiRim); // smaller on a narrow tile
	addChild(m_pLevelLine = New<Sprite>());
	m_pLevelLine->addChild(m_pStrip = New<Sprite>());
	m_pStrip->setPosition(7, iLine + 10);
	DrawStrip(30);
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
}

void TileLock::SetLevel(int iLevel) { lockedText->SetText(std::to_string(iLevel + 1)); }

void TileLock::ShowText(const std::string& sText)
{
	m_pHeader->SetText(sText);
	m_pLevelLine->setVisible(false);
}

void TileLock::DrawStrip(double fHeight)
{
	m_pStrip->removeChildren();
	Ref<display::RoundedQuad> strip = New<display::RoundedQuad>(m_fWidth - 14, fHeight, 10, 0xDDDDFF);
	strip->setAlpha(0.85);
	m_pStrip->addChild(strip);
}

void TileLock::ShowNothing()
{
	ShowText("");
	if (unlockButton)
		std::exchange(unlockButton, nullptr)->dispose();
}

void TileLock::OfferUnlock(int iJewels, std::function<void()> onPressed)
{
	if (unlockButton)
		return;
	DrawStrip(m_fHeight - 7 - m_pStrip->y()); // the price would show on both sides of the button
	constexpr const char* ksPlate = "hud/QuestBox/GoTo_Button_1.png";
	unlockButton = New<UIButton>(OnClick(onPressed), ksPlate, ksPlate, ksPlate);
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

	unlockButton->setPosition(std::round((m_fWidth - iWidth) / 2), m_fHeight - unlockButton->height() - 2);
	addChild(unlockButton);
}
