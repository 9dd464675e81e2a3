/*
 * Builds the card for a quest's boxes and offers the pieces that fill it. The constructor places
 * an inner sprite and puts the background on it first, so whatever is added later is drawn above
 * that. The ghost is no child of the card, which is why ShowGhost adds the card's position to get
 * his.
 */
#include "goals/quest/screens/QuestCard.h"

#include "engine/sprite/Grid9Sprite.h"
#include "engine/widgets/SpeechBubble.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "screens/dialogs/Darkness.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/ghost/Ghost.h"
#include "world/character/Character.h"
#include "world/family/FamilyManager.h"
#include "world/house/House.h"

// In the middle; but on a narrow screen it leaves room for the ghost on its left.
static double CardX()
{
	constexpr double kfGhost = 120, kfEdge = 10;
	const double fSpare = QMR::kiScreenWidth - QuestCard::kfWidth;
	// On a screen 800 wide the spare width is 86, so the card stands at min(120, 76) = 76 instead
	// of 43 and keeps 10 free on its right. At 1000 the middle, 143, wins.
	return std::max(std::round(fSpare / 2), std::min(kfGhost, fSpare - kfEdge));
}

QuestCard::QuestCard(double fHeight)
{
	m_pCard->setPosition(CardX(), std::round((QMR::kiScreenHeight - fHeight) / 2));
	m_pCard->addChild(DialogBase::CreateCard(kfWidth, fHeight));
	addChild(m_pCard);
}

Ref<Sprite> QuestCard::CreateDarkness()
{
	auto darkness = New<Darkness>();
	darkness->AddTouchEvent();
	return darkness;
}

void QuestCard::AddSpeech(const std::string& sText, double x, double y)
{
	Put(New<SpeechBubble>(SPEECH_BUBBLE_TYPE_POPUP), x, y);
	Ref<TextObject> text = DialogBase::CreateCardText(sText, 18, {x + 34, y + 12, 536, 88}, "center", 12);
	text->GetTextField()->setVAlign(display::VAlign::Centre);
	Add(text);
}

bool QuestCard::AddPortrait(int iPersonID, double x, double y)
{
	const Person* pOwner = FamilyManager::Instance()->GetPersonByID(iPersonID);
	if (!pOwner)
		return false;
	TheHouse().RemovePeopleFromFurniture();
	// Between the card's edge and its list, and below what they say. Prams and children's hats are wider.
	constexpr display::Rectangle kRoom{30, 58, 132, 242};
	// Without a picture the result is still true; false means only that there is no such person.
	if (Ref<Sprite> portrait = pOwner->GetCharacter()->GetFullBodyShot({.room = kRoom}))
		Put(portrait, x, y)->setTouchable(false);
	return true;
}

void QuestCard::ShowGhost(int iEmotion, double y)
{
	Ghost::Instance()->ShowGhost(m_pCard->x() - 190, m_pCard->y() + y, {.iEmotion = iEmotion});
}
