#pragma once

#include "world/house/special/SpecialRoom.h"

class Bee;

// The garden of the bee hive. Its meadow shows what the hive is making, and is bare in between.
class BeeRoom : public SpecialRoom
{
public:
	BeeRoom(uint32_t uiID, const std::string& sName, int iType);

	void spriteSheetLoaded() override;
	void Enter() override;
	void EnterAtHome() override;
	void Exit() override;
	void ExitAfterFade() override;
	void Update(double fSeconds) override;

protected:
	~BeeRoom() override;

private:
	void FollowHive();
	void SetFlowerTypes();
	void ShowBees();
	void HideFlowers();

	std::vector<Ref<Sprite>> m_Flowers;
	std::vector<Ref<Bee>> m_Bees;
	std::optional<int> m_iHiveState; // that the meadow shows; none without the room's sheet
};
