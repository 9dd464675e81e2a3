/*
 * Keeps one set as two lists in step: entry i of collectionIDList and entry i of
 * collectionFurnitureNameList describe the same member. AddCollectionItem grows both together, the
 * lookups search by category or by category and row, and Fields presents the data to a visitor
 * under fixed names. Both lists are public, so code that changes one directly has to change the
 * other too.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "platform/base/Object.h"

// A themed set of furniture, with the room that it makes when it is complete.
class FurnitureCollection : public Object
{
public:
	std::string name, backgroundFilename, thumbnailFilename;
	int textColour = 0;
	std::optional<std::string> doorSideClosed, doorSideOpen, doorRearClosed, doorRearOpen, doorFront,
		rewardItem;
	// The members: the row and the category of each.
	std::vector<int> collectionIDList;
	std::vector<std::string> collectionFurnitureNameList;

	// Duplicates are not filtered: adding the same pair twice makes two members, and GetItemCount
	// counts both.
	void AddCollectionItem(const std::string& sCategory, int iRow)
	{
		collectionFurnitureNameList.push_back(sCategory);
		collectionIDList.push_back(iRow);
	}

	int GetItemCount() const { return int(collectionIDList.size()); }
	bool HasCollection() const { return GetItemCount() > 0; }
	// The first member of that category; -1 for none.
	int GetIndexOfFurnType(const std::string& sCategory) const
	{
		// With the categories Bed, Lamp, Bed, asking for Bed gives 0 and for Lamp 1.
		auto found = std::ranges::find(collectionFurnitureNameList, sCategory);
		return found == collectionFurnitureNameList.end() ? -1
														  : int(found - collectionFurnitureNameList.begin());
	}
	bool ContainsFurnType(const std::string& sCategory) const { return GetIndexOfFurnType(sCategory) >= 0; }
	bool ContainsFurnTypeWithId(const std::string& sCategory, int iRow) const
	{
		// Bounded by the shorter list, so lists of unequal length are not read past an end.
		for (size_t i = 0; i < std::min(collectionIDList.size(), collectionFurnitureNameList.size()); ++i)
			if (collectionFurnitureNameList[i] == sCategory && collectionIDList[i] == iRow)
				return true;
		return false;
	}

	// The visitor is handed the members themselves, so it can read them or fill them in.
	template <class V> void Fields(V& v)
	{
		v("name", name);
		v("backgroundFilename", backgroundFilename);
		v("thumbnailFilename", thumbnailFilename);
		v("textColour", textColour);
		v("doorSideClosed", doorSideClosed);
		v("doorSideOpen", doorSideOpen);
		v("doorRearClosed", doorRearClosed);
		v("doorRearOpen", doorRearOpen);
		v("doorFront", doorFront);
		v("rewardItem", rewardItem);
		v("collectionIDList", collectionIDList);
		v("collectionFurnitureNameList", collectionFurnitureNameList);
	}
};
