#pragma once

#include "world/furniture/FurnitureObject.h"

class SkeletalSprite;

// The parcel in which a new piece of furniture or an appliance arrives; a tap opens it. It is never saved:
// whoever sent it sends it again after a restart, until it has been opened.
class CardboardBox : public FurnitureObject
{
public:
	static constexpr int kiContentsTV = 1000, kiContentsDVD = 1001, kiContentsFridge = 1002,
						 kiContentsTable = 1003, kiContentsPiggyBank = 1004, kiContentsToilet = 1005,
						 kiContentsBath = 1006, kiContentsSink = 1007, kiContentsWashingMachine = 1008,
						 kiContentsDirtyBasket = 1009, kiContentsWashingBasket = 1010, kiContentsRadio = 1011,
						 kiContentsOven = 1012, kiContentsSuitcase = 1013, kiContentsSlotMachine = 1014;

	// It puts itself into the room. Contents below 1000 are a row of that category, which comes out in the
	// column iFurnitureX, or where the box stood.
	CardboardBox(int iGridX, int iGridY, int iContents, Room* pRoom, const std::string& sCategory = "",
				 int iFurnitureX = -1);

	int GetContentsIndex() const { return m_iFurnitureContainedIndex; }
	void Disable() { m_bEnabled = false; }
	void Enable() { m_bEnabled = true; }
	// Where it takes taps, in the room's space.
	const display::Rectangle& GetTapArea() const { return m_TapArea; }

	bool IsInside(double x, double y) override;
	void MouseClick(const Vec2F& vTap) override;
	void Update(double fSeconds) override;
	void RestorePosition() override {} // it stays where it came

	std::string m_Category; // for an appliance, a label that its room may look for
	bool m_bOpened = false, m_bEnabled = true, m_bRemoved = false;

protected:
	~CardboardBox() override;

private:
	void DeliverAppliance(Room& room) const;
	void DeliverFurniture(Room& room) const;

	int m_iFurnitureContainedIndex, m_iFurnitureX;
	Ref<SkeletalSprite> m_pFigure;
	display::Rectangle m_TapArea;
};
