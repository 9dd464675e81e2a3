#pragma once

#include "engine/sprite/Sprite.h"

class TextObject;
struct OutfitBill;

// What the outfit in the avatar editor comes to, in jewels and in coins.
class BillBox : public Sprite
{
public:
	static constexpr double kfHeight = 72;

	explicit BillBox(double fWidth);

	void Show(const OutfitBill& bill);
	// The amounts float up from it as they are paid.
	void ShowPaid(const OutfitBill& bill);

private:
	Ref<TextObject> AddLine(const char* pIcon, double y, double fWidth);

	Ref<TextObject> m_pJewels, m_pCoins;
};
