#pragma once

#include <functional>
#include <string>
#include <vector>

class FurnitureObject;
class Plan;
class QuestTask;
class Room;
struct FurnitureSettings;

// Furniture, wallpaper and flooring, bought in the shop for coins.
class Decorator
{
public:
	explicit Decorator(Plan& plan) : m_Plan(plan) {}

	// ---- For quests
	void Furnish(const QuestTask& task);
	void PlaceNamedPiece(const QuestTask& task);
	void Redecorate(const QuestTask& task);
	void AddAnyPiece();
	void RaiseRent();
	void UpgradeARoom(int iLevel);
	void UseFurniture(const QuestTask& task);

	void CoverBareSurfaces(Room& room);
	// Spare coins go into what brings rent and experience.
	void Improve();
	// Stores the poorest piece that isn't of that category, nor slept in.
	void MakeRoom(Room& room, const std::string& sCategory);

private:
	using Rooms = std::vector<Room*>;
	using Wish = std::function<bool(const FurnitureSettings&)>;

	static Rooms FamilyRooms();
	// What the level allows and coins buy.
	static std::vector<const FurnitureSettings*> OnSale(const std::string& sCategory);
	static const FurnitureSettings& Cheapest(const std::string& sCategory, const Wish& wish = {});
	static int FreePlaces(const Room& room);
	static Room& RoomiestRoom();
	void ImproveOnce(Room& room, int iBudget);
	void Buy(const FurnitureSettings& row, Room& room);
	static void TapInShop(const FurnitureSettings& row);
	static void PutDown(Room& room);

	Plan& m_Plan;
};
