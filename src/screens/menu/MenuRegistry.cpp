#include "screens/menu/MenuRegistry.h"

#include "game/play/GameMain.h"
#include "screens/menu/MenuManager.h"

// The family and its animals

// The house

// Cooking, growing and making

// Quests and levels

// Orders and challenges

// Games

// Neighbours

// Jewels and offers

// The app itself
#include "screens/menu/social/FacebookError.h"

// One row for each menu: its class, and what its constructor takes.
void RegisterAllMenus(MenuManager& menus, [[maybe_unused]] GameMain& game)
{
	// The family and its animals

	// The house

	// Cooking, growing and making

	// Quests and levels

	// Orders and challenges

	// Games

	// Neighbours

	// Jewels and offers

	// The app itself
	menus.Register<FacebookError>("Facebook Error");
}
