#pragma once

// One list of orders to fill.
// Not built yet: it orders nothing and only keeps its time.
class Challenge : public Object
{
public:
	bool IsUnlocked() const { return false; }
	// It holds an order.
	bool Enabled() const { return false; }
	void Update(double fSeconds) {}
	// Opens the menu of the orders with this list.
	void ShowList() {}
	void Load() {}
	void GenerateList() {}
	// In milliseconds; 0 for none.
	double GetOrderTime() const { return m_fOrderTime; }
	void SetOrderTime(double fTime) { m_fOrderTime = fTime; }

private:
	double m_fOrderTime = 0;
};
