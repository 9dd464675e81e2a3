#pragma once

class FunctionalObject;
class Plan;
class QuestTask;
class Room;

// The chores: rent, dirt, parcels, pests, and the appliances that meet the family's needs.
class Housekeeper
{
public:
	explicit Housekeeper(Plan& plan) : m_Plan(plan) {}

	static void CollectRent();
	static void OpenParcels();
	static void Clean(Room& room);
	// The dirtiest room.
	static void CleanSomewhere();
	// The stars of premium furniture, while there is energy.
	static void CollectStars();
	static void HuntPests();

	void Stock(const QuestTask& task);
	// With what lasts until tomorrow, where no quest has a wish.
	void StockAll();
	// Begins the next model, or completes it.
	void Upgrade(FunctionalObject& object);
	void UpgradeAll();

private:
	void Stock(FunctionalObject& holder, int iRow);
	// The one whose menu sells what this one holds.
	static FunctionalObject& SellerFor(FunctionalObject& holder);

	Plan& m_Plan;
};
