#pragma once

#include "world/functionalObject/producers/crafts/CraftingDevice.h"

// An animal of the livestock field, which eats crops and gives two products. It comes with its quest.
// Its record counts its own rows; recipes and quests count those of all animals.
class FarmAnimal : public CraftingDevice
{
public:
	FarmAnimal(int x, int y, int iType);

	void SetupAnimation() override;
	void EnterBeforeFade() override;
	void Cook(int iRow) override { CraftingDevice::Cook(iRow - m_indexOffset); }
	bool HasConsumable(int iRow, int = kiAnySlot) const override
	{
		return CraftingDevice::HasConsumable(iRow - m_indexOffset);
	}

private:
	static ProducerSettings SettingsOf(int iType);
	void ShowState() override;

	int m_indexOffset = 0; // of its first row
};
