#pragma once

#include "engine/sprite/Sprite.h"
#include "platform/base/Date.h"

class Pet;
class PrizeCard;
class SkeletalSprite;
class TextObject;

// The present in the hall that may not be opened before its day. The family's first dog is in it.
class MysteryBox : public Sprite
{
public:
	MysteryBox(Date openDate, std::string sRevealMessage, std::function<void()> onDone);

	void Update(double fSeconds);
	// At a point of its room; true when that is on the closed box.
	bool OnMouseUp(const Vec2F& vPoint);
	// A card that waits or shows goes with it, and the dog is let go.
	void Destroy();

	// "6 days 23:59:59"
	static std::string CountdownText(double fMilliseconds);

protected:
	~MysteryBox() override;

private:
	enum State
	{
		STATE_DORMANT,
		STATE_READY_TO_OPEN,
		STATE_OPENING,
		STATE_REVEAL, // a moment to look at the dog
		STATE_MESSAGE,
		STATE_FINISHED,
	};

	void Init();
	void Shake();
	void CountDown(double fSeconds);
	void Open();
	void ShowCard();
	void Finish();
	void LetGo();

	Date m_OpenDate;
	std::string m_sRevealMessage;
	std::function<void()> m_OnDone;
	Ref<Sprite> m_pBox, m_pExclamationMark;
	Ref<TextObject> m_pCountdown;
	Ref<SkeletalSprite> m_pOpening;
	Ref<PrizeCard> m_pCard;
	Weak<Pet> m_pDog;
	State m_eState = STATE_DORMANT;
	std::optional<double> m_fShakeStart;
	double m_fRevealStart = 0;
	bool m_bWarningShown = false;
};
