#pragma once

// How far the ore of one chamber has been mined. It is a view of one word of the inventory: a state, or the
// time at which the drill began.
class MetalSeam
{
public:
	enum State
	{
		STATE_UNUSED,
		STATE_MINING,
		STATE_COLLECTABLE,
		STATE_COLLECTED,
	};
	static constexpr int TIME_TO_MINE = 24 * 3600, kiIngots = 4;

	explicit MetalSeam(int iChamber) : m_iChamber(iChamber) {}

	int GetChamber() const { return m_iChamber; }
	// In the table of metals: iron, copper, gold.
	int GetRow() const;
	std::string GetName() const;
	// "4 ingots of Iron", and the ghost's word that they have been put away.
	std::string DescribeYield() const;
	std::string DescribeCollected() const { return DescribeYield() + " has been added to your inventory."; }

	State GetState() const;
	// 0 unless it is being mined.
	int GetSecondsLeft() const;

	void StartMining();
	void FinishMining() { Store(STATE_COLLECTABLE); }
	// The ingots go into the inventory.
	void CollectByHand();
	void CollectByMachine();

	// All seams share one notification, which is for the drill that ends first.
	static void ScheduleReminder();

private:
	int32_t Stored() const;
	void Store(int32_t iValue);
	void Collect(int iForQuests, const std::string& sLog, int iLogType);

	int m_iChamber;
};
