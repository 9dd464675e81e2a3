#pragma once

#include "world/functionalObject/producers/crafts/CraftingDevice.h"

// A machine of the sewing room: it stands rusty until its quest is done.
class OldMachine : public CraftingDevice
{
public:
	void Update(double fSeconds) override;
	void MouseClick(const Vec2F& vTap) override;

protected:
	struct Model
	{
		const char* pWork;
		const char *pRusty, *pRepaired;
		uint32_t uiQuest;
		int iIntroduction; // the ghost's, at the first tap
		const char* pSound;
		ProducerSettings::Notification ready;
	};

	OldMachine(int x, int y, int iType, const Model& model);

private:
	static ProducerSettings SettingsOf(const Model& model);

	const Model m_Model;
	bool m_bBuilt = false;
};
