#pragma once

#include "screens/shop/browser/HudAssetBrowserTile.h"

class Person;

struct PersonTileOptions
{
	bool bShowStats = true; // the coins in the piggy bank of the person's room
	bool bShowHomeOwnerText = true;
};

// One person among the tiles of a browser: names above, a portrait, and a line at the foot. It is an empty
// frame until it is loaded.
class HudAssetBrowserTileCharacter : public HudAssetBrowserTile
{
public:
	HudAssetBrowserTileCharacter(int iID, Person* pPerson, TapCallback onTap,
								 const PersonTileOptions& options = {});

	Person* GetPerson() const { return person; }
	void Load();
	void unload();
	void AddRemark(const std::string& sText);

private:
	void MugshotLoaded();
	display::Rectangle PortraitRoom(const Vec2F& vCorner) const;
	void ClearTheFoot();
	void AddFoot();
	void ShowBank();

	Weak<Person> person;
	PersonTileOptions m_Shows;
	Weak<Sprite> mugShot;
	Weak<TextObject> bankText;
	double m_fNamesEnd = 0;
	bool m_bLoaded = false, m_bCrowdedFoot = false;
};
