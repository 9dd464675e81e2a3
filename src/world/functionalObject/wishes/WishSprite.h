#pragma once

#include "engine/sprite/Sprite.h"

class TextObject;
class Wish;

// The card of one wish, which follows it.
class WishSprite : public Sprite
{
public:
	static constexpr double kfWidth = 483, kfHeight = 386;

	WishSprite(int x, int y, Wish* pWish);

protected:
	~WishSprite() override;

private:
	void Refresh();
	void ShowIcon();

	Ref<Wish> m_pWish;
	Ref<Sprite> m_pIcon;
	Ref<TextObject> m_pTitle, m_pGoal, m_pProgress, m_pTime;
};
