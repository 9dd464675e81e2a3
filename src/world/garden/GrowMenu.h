#pragma once

#include "screens/menu/kit/TileBrowserMenu.h"

class ConsumableSettings;
class HudAssetBrowserTile;

// Where the player chooses what to grow: a tile for each row of a table, locked until its level.
class GrowMenu : public TileBrowserMenu
{
public:
	void Create() override;

protected:
	GrowMenu(const char* pName, const char* pTable, const Vec2F& vContentSize)
		: TileBrowserMenu(pName), m_pTable(pTable), m_vContentSize(vContentSize)
	{}

	// What the tile says below its picture.
	virtual std::vector<std::string> Describe(const ConsumableSettings& row) const = 0;
	// An open quest wants it. The menu opens on the page with the first of these.
	virtual bool IsAskedFor(int iRow) const { return false; }
	// When the menu has closed; -1 without a choice.
	virtual void Chosen(int iRow) = 0;

private:
	Ref<HudAssetBrowserTile> MakeTile(int iRow);
	void BuyCallback(int iRow);

	const char* m_pTable;
	Vec2F m_vContentSize;
};

// The garden's seeds.
class CropMenu : public GrowMenu
{
public:
	static constexpr const char* ksName = "Crop Menu";
	CropMenu() : GrowMenu(ksName, "Garden", Vec2F(703, 389)) {}

protected:
	std::vector<std::string> Describe(const ConsumableSettings& row) const override;
	bool IsAskedFor(int iRow) const override;
	void Chosen(int iRow) override;
};

// The workshop garden's timber.
class WoodMenu : public GrowMenu
{
public:
	static constexpr const char* ksName = "Wood Menu";
	WoodMenu() : GrowMenu(ksName, "Wood", Vec2F(565, 201)) {}

protected:
	std::vector<std::string> Describe(const ConsumableSettings& row) const override;
	void Chosen(int iRow) override;
};
