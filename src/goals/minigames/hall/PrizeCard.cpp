/*
 * Builds a card in the middle of the screen with a message, a prize and an OK button. The caller
 * makes it, then gives it either a portrait or a picture with an amount, and can call the ghost to
 * its side; pressing OK runs the caller's function and nothing else, so closing the card is up to
 * the caller.
 */
#include "goals/minigames/hall/PrizeCard.h"

#include "engine/widgets/TextObject.h"
#include "engine/widgets/UITextButton.h"
#include "game/QMR.h"
#include "platform/picture/Pixels.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/ghost/Ghost.h"

#include <algorithm>

static constexpr double kfPrizeMiddleY = 235;

// A pet fills only a corner of its portrait.
static Vec2F MiddleOfFigure(const Pixels& portrait)
{
	// The bounds start inside out and close around pixels whose top byte is not zero. A figure
	// over x 20 to 80 and y 100 to 180 has its middle at (50, 140); an empty portrait gives the
	// middle of the whole picture.
	int iLeft = portrait.width(), iTop = portrait.height(), iRight = 0, iBottom = 0;
	for (int y = 0; y < portrait.height(); ++y)
		for (int x = 0; x < portrait.width(); ++x)
			if (portrait.getPixel(x, y) >> 24) {
				iLeft = std::min(iLeft, x), iRight = std::max(iRight, x);
				iTop = std::min(iTop, y), iBottom = std::max(iBottom, y);
			}
	return Vec2F((iLeft + iRight) / 2.0, (iTop + iBottom) / 2.0);
}

PrizeCard::PrizeCard(const std::string& sMessage, std::function<void()> onOK) : m_pPrize(New<Sprite>())
{
	constexpr double kfButtonWidth = 151;
	setPosition((QMR::kiScreenWidth - kfWidth) / 2, (QMR::kiScreenHeight - kfHeight) / 2);
	LoadSprite("minigames/MysteryBox/GeneralReward.png", {}, {.iChildIndex = 0});
	addChild(DialogBase::CreateCardText(sMessage, 24, {125, 52, 464, 110}, "center", 16));
	addChild(m_pPrize);

	// onOK is called without a test, so it must hold a function.
	auto button = New<UITextButton>([onOK = std::move(onOK)](const std::any&) { onOK(); },
									UITextButton::kiButtonColourYellow, "OK");
	button->setPosition((kfWidth - kfButtonWidth) / 2, 372);
	addChild(button);
}

void PrizeCard::ShowPrize(const Ref<Pixels>& portrait)
{
	constexpr double kfEnlarged = 1.4;
	m_pPrize->graphics.FillFromBitmapData(portrait);
	m_pPrize->setScaleX(kfEnlarged);
	m_pPrize->setScaleY(kfEnlarged);
	const Vec2F vFigure = MiddleOfFigure(*portrait);
	// With that middle at (50, 140) the sprite goes to (357 - 70, 235 - 196), which is (287, 39).
	m_pPrize->setPosition(kfWidth / 2 - vFigure.x * kfEnlarged, kfPrizeMiddleY - vFigure.y * kfEnlarged);
}

void PrizeCard::ShowPrize(const std::string& sPicturePath, const std::string& sAmount)
{
	addChild(DialogBase::CreateCardText(sAmount, 28, {kfWidth / 2 - 150, 290, 300, 44}));
	// The size is needed for centring, so that waits for the load callback.
	m_pPrize->LoadSprite(sPicturePath, Bind(this, &PrizeCard::CentrePrize));
}

void PrizeCard::CallGhost() const
{
	constexpr double kfAtScreenEdge = -80;
	Ghost::Instance()->ShowGhost(std::max(x() - 190, kfAtScreenEdge), 220,
								 {.iEmotion = Ghost::kiEmotionSmile});
}

void PrizeCard::CentrePrize()
{
	const display::Rectangle prize = m_pPrize->bounds(m_pPrize);
	// Subtracting the bounds' own origin centres pictures that do not begin at zero.
	m_pPrize->setPosition((kfWidth - prize.width) / 2 - prize.x, kfPrizeMiddleY - prize.height / 2 - prize.y);
}
