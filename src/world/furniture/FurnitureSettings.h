#pragma once

// One entry of the furniture catalogue.
struct FurnitureSettings
{
	std::string m_category;
	int m_index = 0, m_rentalValue = 0;
};
