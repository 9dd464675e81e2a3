#pragma once

class ConsumableSettings;

// Looks after the family's small troubles: every few days somebody falls ill and wants a juice, and once an
// hour a baby wants burping. The inventory remembers both.
class HouseholdEvents
{
public:
	// At the start of play: who was ill still is, and three days after a cure it is somebody's turn.
	static void ProcessIllPerson();
	static void GenerateIllPerson();
	// Null when no known juice would help.
	static const ConsumableSettings* GetJuiceSettings();
	static std::string GetIllJuiceName();
	static bool HasIllJuice();
	static void UseIllJuice();

	static bool BabyGameAvailable();
};
