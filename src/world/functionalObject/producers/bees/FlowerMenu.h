#pragma once

#include "screens/menu/BaseMenu.h"

// The player plants the hive's meadow with two flowers, which decide what the bees make.
class FlowerMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Flower Menu";
	FlowerMenu() : BaseMenu(ksName) {}

	void Create() override;

private:
	static constexpr int kiKinds = 4, kiEmpty = -1;

	void flowerPressed(int iFlower);
	void Arrange();
	void Cook();

	std::array<Weak<Sprite>, 2 * kiKinds> m_flowerButtons; // each kind twice, for a pair of the same
	std::array<int, 2> m_flowerSlots{};					   // the flower in each
	Weak<UITextButton> m_OKButton;
};
