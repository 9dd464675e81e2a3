#pragma once

class MenuManager;

// Makes every menu of the game and registers it, for the house that is being loaded.
void RegisterAllMenus(MenuManager& menus);
