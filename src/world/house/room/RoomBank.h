#pragma once

#include "platform/base/ValueFwd.h"

class PiggyBank;
class Room;

// What a family room is worth, and the piggy bank into which its rent flows. A room without an owner has no
// bank: nothing happens to it, and it holds nothing.
class RoomBank
{
public:
	// The rent of a day. The base value counts for the house; what is paid is less while the owner is in
	// need.
	int GetRentalValue(bool bBase) const;
	// Of an empty room of that upgrade level.
	static double GetBaseRentalValue(int iLevel);
	// Whenever the wallpaper or the flooring has changed.
	void CalcWallpaperRental();
	void CalcFlooringRental();

	void DepositInBank(double fSeconds, bool bHouseSitter = false);
	// What the house sitter took out on the first so many days.
	int GetMissedAmount(int iDays) const;
	// For when the next save sets the money of all rooms at once.
	void SetMoneyWithoutSaving(int iMoney);
	void RestoreBankFromServerDataObject(const Value& record);
	void SetBankVisible(bool bVisible);

	Ref<PiggyBank> m_pBank;

protected:
	explicit RoomBank(Room& room);
	~RoomBank();

	// From SetOwner: a family room that has no bank yet gets one.
	void CreateBank();

private:
	double CalculateRentalValue() const;

	Room& m_Room;
	int m_iWallPaperRental = 0, m_iFlooringRental = 0;
};
