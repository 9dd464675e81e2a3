#pragma once
#include "engine/widgets/UITextButton.h"

// What the two boxes of a quest have in common: a card in the middle of the screen, on which the quest's
// owner stands and speaks.
class QuestCard : public Sprite
{
public:
	static constexpr double kfWidth = 714;

	explicit QuestCard(double fHeight);
	// Over the whole screen, to take the touches that go past the card.
	static Ref<Sprite> CreateDarkness();

	// Places are the card's own.
	template <class T> T* Put(const Ref<T>& thing, double x, double y)
	{
		thing->setPosition(x, y);
		m_pCard->addChild(thing);
		return thing;
	}
	void Add(display::Node* pPlaced) { m_pCard->addChild(pPlaced); }
	void AddSpeech(const std::string& sText, double x, double y);
	// False for somebody who has moved out.
	bool AddPortrait(int iPersonID, double x, double y);
	// The ghost is the HUD's, so the card has to be on it by now. Ghost::HideGhost sends him away.
	void ShowGhost(int iEmotion, double y);

private:
	Ref<Sprite> m_pCard = New<Sprite>();
};
