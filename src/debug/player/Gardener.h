#pragma once

class Plan;

// The garden, the orchard, and the stall at which their surplus is sold.
class Gardener
{
public:
	explicit Gardener(Plan& plan) : m_Plan(plan) {}

	static void Harvest();
	// What the plan wants of it, beyond what is growing already.
	void SowWhatIsWanted();
	// The other plots get the crop that pays best of those that ripen in so many minutes.
	void SowTheRest(double fMinutes);
	static void WaterTrees();
	// The tree that bears that row of the fruit table.
	void Water(int iFruit);

	static void Sell(int iItem, int iCount);
	void SellSurplus();

private:
	void Sow(int iCrop, int iPlots);
	static void OpenStall();
	static void PutOnCounter(int iItem, int iCount);

	Plan& m_Plan;
};
