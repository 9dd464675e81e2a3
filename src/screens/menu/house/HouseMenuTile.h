#pragma once

#include "engine/sprite/Sprite.h"

class FunctionalObject;
class Room;
class TextObject;

// One room in the house menu: how it looks, and how its stock or its crops stand. It flashes red once the
// stock has run out, and stays so.
class HouseMenuTile : public Sprite
{
public:
	static constexpr double BACKGROUND_WIDTH = 360, BACKGROUND_HEIGHT = 100, THUMB_WIDTH = 140,
							THUMB_HEIGHT = 87.5;

	enum State
	{
		STATE_LOCKED,
		STATE_NORMAL,
		STATE_ALARM,
	};

	struct Crops
	{
		int iGrowing, iReady;
	};

	struct Description
	{
		std::string sLabel;
		std::string sPicture; // without the number of the makeover
		std::string sIcon;
		Room* pRoom;
		FunctionalObject* pAppliance = nullptr; // a room has this, or the next, or is not stocked yet
		std::function<Crops()> countCrops = {};
	};

	HouseMenuTile(const Description& room, std::function<void(Room*)> onTap);

	// The tile without the icon that hangs over its corner.
	display::Node* GetFrame() const { return getChildAt(0); }
	void Update();
	void Enable() { m_bEnabled = true; }
	void Disable() { m_bEnabled = false; }

protected:
	~HouseMenuTile() override;

private:
	void AddThumb(const Description& room);
	TextObject* AddLine(const std::string& sCaption, const std::string& sValue, double y);
	void Lock();
	void ShowStock();
	void ClickedCallback(display::TouchEvent& event);

	State m_eState = STATE_NORMAL;
	bool m_bEnabled = true;
	Weak<Room> m_pRoom;
	Weak<FunctionalObject> m_pAppliance;
	std::function<Crops()> m_CountCrops;
	std::function<void(Room*)> m_OnTap;
	Weak<TextObject> m_pStockText, m_pStockText2;
	Weak<Sprite> m_pLabel, m_pColourOverlay;
};
