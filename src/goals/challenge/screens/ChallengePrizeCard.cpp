/*
 * Lays out a prize card and, on OK, hands the prize over before closing. The derived card supplies
 * both the picture, through ShowPrize, and the giving, through Give.
 */
#include "goals/challenge/screens/ChallengePrizeCard.h"

#include "game/QMR.h"
#include "game/play/PlayerPrompts.h"
#include "goals/challenge/SeasonalChallenge.h"
#include "screens/ghost/Ghost.h"

ChallengePrizeCard::ChallengePrizeCard(std::string sName, std::string sBackground)
	: BaseMenu(std::move(sName)), m_sBackground(std::move(sBackground))
{}

ChallengePrizeCard::~ChallengePrizeCard() = default;

void ChallengePrizeCard::Setup(SeasonalChallenge* pChallenge)
{
	m_Challenge = pChallenge;
	m_fFrameWidth = kfWidth;
	m_fFrameHeight = kfHeight;
	setPosition(std::round((QMR::kiScreenWidth - kfWidth) / 2),
				std::round((QMR::kiScreenHeight - kfHeight) / 2));
	AddBlackBackground();
	Put(New<Sprite>(), 0, 0)->LoadSprite(m_sBackground);
	AddText("You've just won", 40, {0, 30, kfWidth, 60});
	ShowPrize(*pChallenge);
	AddButtons({{UITextButton::kiButtonTypeOK, Bind(this, &ChallengePrizeCard::closeCallback)}});
}

void ChallengePrizeCard::closeCallback()
{
	Ghost::Instance()->HideGhost();
	m_pExitClickCallback();
	// The card does not keep the contest alive. If it has gone since Setup, nothing is given and
	// the card still closes.
	if (m_Challenge)
		Give(*m_Challenge);
	PlayerPrompts::Instance()->ShowRateApp();
	Exit();
}
