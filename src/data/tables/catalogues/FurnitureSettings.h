#pragma once

#include <string>
#include <vector>

// One row of the furniture catalogue.
struct FurnitureSettings
{
	// Where it stands: on the floor; on the floor against the rear wall; on the wall; in a baby's room.
	static constexpr int kiPositionFloor = 0, kiPositionWallFloor = 1, kiPositionWall = 2, kiPositionCot = 3;

	std::string m_category{};
	int m_index = 0; // its place in the category, by which saved records name it
	int m_rentalValue = 0;
	std::string m_type{}; // the price range
	std::string m_name{}, m_desc{};
	std::string m_imageName{}, m_thumbName{};
	int m_iLevelUnlocked = 0;			 // as the player sees it
	int m_iCost = 0, m_iCostPremium = 0; // coins; jewels as the purse counts them
	int m_iXPBoost = 0;
	std::string m_sAnimationName{}, m_CollectionName{};
	bool m_bOnSale = false;
	int m_Position = kiPositionFloor; // where its category leaves that open

	int CalculateXpGiven() const { return m_iXPBoost; }
	bool IsPremium() const { return m_iCostPremium > 0; }
	bool IsDecor() const { return m_category == "Wallpaper" || m_category == "Flooring"; }
	bool IsOneOf(std::initializer_list<std::string_view> categories) const
	{
		return std::ranges::count(categories, m_category) > 0;
	}
};

struct FurnitureCategory
{
	std::string m_category{};
	std::vector<FurnitureSettings> m_aFurnitureSettings{};
	std::vector<std::string> m_types{}; // its price ranges, the cheapest first
};
