#pragma once

#include <cstdint>
#include <functional>
#include <string>

class BaseMenu;
class Character;
class House;
class ParticleMan;
class Person;
class PetManager;
class QuestManager;
class RecipeManager;
class Room;
class Sprite;

// Short ways to what every wing asks of the game in play. Whoever needs only these leaves GameMain.h alone,
// and isn't compiled again when that changes.

// Only while a house is loaded; who may run without one asks for the house that may be null.
House& TheHouse();
House* LoadedHouse();
// After a dialog: play goes on, and the room takes touches again.
void ReturnToPlay();

// With the next frame, and now.
void SaveGame();
void PerformSave();

// Hides the HUD's buttons and opens the menu. Null when it does not open.
BaseMenu* RunMenu(const std::string& sName);
BaseMenu* GetMenu(const std::string& sName);
// The same by class: RunMenu<HelpMenu>().
template <class Menu> Menu* RunMenu() { return dynamic_cast<Menu*>(RunMenu(Menu::ksName)); }
template <class Menu> Menu* GetMenu() { return dynamic_cast<Menu*>(GetMenu(Menu::ksName)); }
// The top one goes, and the one beneath is back.
void PopMenu();
// The ghost says it as soon as he is free. False, and the text is dropped, while another one waits.
bool ShowPopup(const std::string& sText, bool bMirror = false, std::function<void()> onDismissed = {});
// Somebody rests, or the family gathers: nothing else comes up meanwhile.
void SetCeremonyActive(bool bActive);

QuestManager& Quests();
bool IsQuestDone(uint32_t uiQuest);
PetManager& HousePets();
RecipeManager& Recipes();
// What holds the house, the HUD and whatever lies over them.
Sprite& PlayScreen();
// None once the game is over.
ParticleMan* Particles();

// The player's own person, their room and their figure; none before they have moved in.
Person* HouseOwner();
Room* OwnersRoom();
Character* OwnersBody();

struct LockOptions
{
	bool cancelAction = true; // what the owner is doing ends
};
// Keeps the owner in place while a window is open or something goes on, and news back. It ends with the room.
void LockCharacter(bool bLock, const LockOptions& options = {});
// Whether the owner's arms are full, which the ghost then points out.
bool CarryBaby(bool bSpeak = true);
