#include "goals/minigames/hall/PrizeCard.h"

#include "engine/widgets/TextObject.h"
#include "engine/widgets/UITextButton.h"
#include "game/QMR.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/ghost/Ghost.h"

PrizeCard::PrizeCard(const std::string& sMessage, std::function<void()> onOK) : m_pPrize(New<Sprite>())
{
	constexpr double kfButtonWidth = 151;
	setPosition((QMR::kiScreenWidth - kfWidth) / 2, (QMR::kiScreenHeight - kfHeight) / 2);
	LoadSprite("minigames/MysteryBox/GeneralReward.png", {}, {.iChildIndex = 0});
	addChild(DialogBase::CreateCardText(sMessage, 24, {125, 52, 464, 110}, "center", 16));
	addChild(m_pPrize);

	auto button = New<UITextButton>([onOK = std::move(onOK)](const std::any&) { onOK(); },
									UITextButton::kiButtonColourYellow, "OK");
	button->setPosition((kfWidth - kfButtonWidth) / 2, 372);
	addChild(button);
}

void PrizeCard::ShowPrize(const Ref<Pixels>& portrait)
{
	m_pPrize->graphics.FillFromBitmapData(portrait);
	CentrePrize();
}

void PrizeCard::ShowPrize(const std::string& sPicturePath)
{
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
	m_pPrize->setPosition((kfWidth - prize.width) / 2 - prize.x, 255 - prize.height / 2 - prize.y);
}
