#pragma once

#include <cstdint>

class Character;
class House;
class QuestManager;
class Room;

// Short ways to what every wing asks of the game in play.

// Only while a house is loaded; who may run without one asks GameMain::GetHouse.
House& TheHouse();
// After a dialog: play goes on, and the room takes touches again.
void ReturnToPlay();

QuestManager& Quests();
bool IsQuestDone(uint32_t uiQuest);

// The player's own room and figure; none before they have moved in.
Room* OwnersRoom();
Character* OwnersBody();
