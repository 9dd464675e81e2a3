#pragma once

class Door;
class Plan;

// Metal from the caves. The player doesn't know where it lies, and blasts one chamber after the other.
class Miner
{
public:
	explicit Miner(Plan& plan) : m_Plan(plan) {}

	// One step towards ingots of that row of the metals' table.
	void Mine(int iMetal);

private:
	static int FindSeam(int iMetal);
	static void WalkTo(int iChamber);
	static Door& DoorTo(int iChamber);
	static void BlastNextChamber();
	static void BuyTNT();

	Plan& m_Plan;
};
