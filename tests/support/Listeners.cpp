#include "game/Listeners.h"

#include <gtest/gtest.h>

// Many tests begin without the app, which would connect the house's floors.
class Listeners : public testing::Environment
{
	void SetUp() override { ListenToData(); }
};
static testing::Environment* const s_pListeners = testing::AddGlobalTestEnvironment(new Listeners);
