#pragma once

#include "world/functionalObject/producers/crafts/OldMachine.h"

// Sews yarn and cloth into clothes, for the wardrobe or for a neighbour. It turns up once there is yarn.
class SewingMachine : public OldMachine
{
public:
	SewingMachine(int x, int y, int iType);

	void EnterBeforeFade() override;
	bool IsQuestLocked(const ConsumableSettings& row) const override;

private:
	std::string GetProductPicture(const ConsumableSettings& row) const override;
	void StoreFood() override;
	std::optional<int> GetGiftID() const override;
	void GiftToFriend() override;
};
