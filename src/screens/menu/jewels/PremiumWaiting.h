#pragma once

#include "screens/menu/BaseMenu.h"

// Stands while a change of jewels waits for the answer to the one before. Only that answer ends it.
class PremiumWaiting : public BaseMenu
{
public:
	static constexpr const char* ksName = "Premium Waiting";

	PremiumWaiting() : BaseMenu(ksName) {}
	void Create() override;
	// Nothing waits any more.
	static void EndWait();
	// Also when another menu covers it.
	void SyncComplete();
};
