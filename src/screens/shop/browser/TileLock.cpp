#include "screens/shop/browser/TileLock.h"

#include "engine/sprite/SSSprite.h"
#include "engine/widgets/TextObject.h"
#include "engine/widgets/UIButton.h"
#include "platform/display/Image.h"

TileLock::TileLock(double fWidth, double fHeight) : m_fWidth(fWidth), m_fHeight(fHeight)
{
	// A little larger than the tile, or its dark frame would show at the corners.
	Ref<display::RoundedQuad> panel = New<display::RoundedQuad>(fWidth + 2, fHeight + 2, 17, 0xDDDDFF);
	panel->setPosition(-1, -1);
	panel->setAlpha(0.9);
	addChild(panel);

	// On a tall tile the words stand as they would on a usual one in its middle.
	int iTop = std::max(0, int(fHeight - 180) / 2) + 8;
	addChild(m_pHeader = New<TextObject>(
				 "", 0, iTop,
				 TextOptions{.iSize = 20, .iWidth = int(fWidth), .iHeight = 124, .bShrinkToFit = true}));

	addChild(levelStar = New<SSSprite>("hud", "STAR"));
	levelStar->setPosition(std::round((fWidth - levelStar->width()) / 2), iTop + 72);
	addChild(lockedText = New<TextObject>("", 0, iTop + 86,
										  TextOptions{.iSize = 22, .iWidth = int(fWidth), .iHeight = 34}));
}

TileLock::~TileLock() = default;

void TileLock::ShowLevel(int iLevel)
{
	ShowText("UNLOCKS\n\nAT");
	SetLevel(iLevel);
	levelStar->setVisible(true), lockedText->setVisible(true);
}

void TileLock::SetLevel(int iLevel) { lockedText->SetText(std::to_string(iLevel + 1)); }

void TileLock::ShowText(const std::string& sText)
{
	m_pHeader->SetText(sText);
	levelStar->setVisible(false), lockedText->setVisible(false);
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
	constexpr const char* ksPlate = "hud/QuestBox/GoTo_Button_1.png";
	unlockButton = New<UIButton>(OnClick(onPressed), ksPlate, ksPlate, ksPlate);
	int iWidth = unlockButton->width();
	Ref<TextObject> label =
		New<TextObject>("Unlock    " + std::to_string(iJewels), 0, 11,
						TextOptions{.iSize = 15, .iWidth = iWidth, .iHeight = 26, .bShrinkToFit = true});
	unlockButton->addChild(label);

	// The jewel stands in the blanks before the price.
	Ref<TextObject> digits = New<TextObject>(std::to_string(iJewels), 0, 0, TextOptions{.iSize = 15});
	Ref<SSSprite> jewel = New<SSSprite>("hud", "jewelSmall");
	jewel->setScale(0.8);
	double fLabelEnd = (iWidth + label->GetTextField()->textWidth()) / 2.0;
	jewel->setPosition(fLabelEnd - digits->GetTextField()->textWidth() - jewel->width(), 12);
	jewel->setTouchable(false);
	unlockButton->addChild(jewel);

	unlockButton->setPosition(std::round((m_fWidth - iWidth) / 2), m_fHeight - unlockButton->height() - 2);
	addChild(unlockButton);
}
