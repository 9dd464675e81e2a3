#pragma once

class ConsumableSettings;
class Plan;
class Producer;
class QuestTask;

// Goods, and the producers that make them: whatever is wanted is followed down to what it is made of.
class Maker
{
public:
	explicit Maker(Plan& plan) : m_Plan(plan) {}

	static const ConsumableSettings& RowOf(int iItem);

	// So many are put aside; what is missing is set about, which is a Hindrance.
	void Obtain(int iItem, int iCount);
	// So many more, whatever the player holds.
	void Produce(int iItem, int iCount);
	void Serve(int iMeal);
	// Takes all that is ready, and gives away what a quest wants given.
	void CollectAll();

private:
	// None for what is grown or mined.
	static Producer* ProducerOf(int iItem);
	void Prepare(Producer& producer, const ConsumableSettings& row);
	void StartRecipe(Producer& producer, int iItem);
	static void StartHive(int iRow);
	void Collect(Producer& producer);

	Plan& m_Plan;
};
