#pragma once

#include "data/tables/catalogues/AssetCategory.h"
#include "platform/base/Value.h"

// One catalogue: everything to wear, or all furniture, or all mementoes, by category.
class AssetContainer : public Object
{
public:
	std::vector<Ref<AssetCategory>> m_aAssets;

	AssetCategory* GetCategory(const std::string& sName) const;
	const std::vector<Ref<AssetCategory>>& GetAssetList() const { return m_aAssets; }
	AssetCategory* GetSubCategory(const std::string& sName, const std::string& sSubName) const;
	int GetNumAssetsByCategory(const std::string& sName) const;
	int GetNumAssetsBySubCategory(const std::string& sName, const std::string& sSubName) const;
	std::string GetAssetByIndex(const std::string& sName, int iRow) const;
	std::string GetAssetByString(const std::string& sName, const std::string& sFile) const;

	// Each table becomes one category; an absent one adds nothing.
	void InitFromXML2(const pugi::xml_node& table, const std::string& sName, const std::string& sFolder);
	void InitMementoFromXML(const pugi::xml_node& table, const std::string& sName,
							const std::string& sFolder);
	// A listing of folders instead of a table: many categories with sub-categories.
	void InitFromXML(const pugi::xml_node& listing);
	void AddFileList(const pugi::xml_node& table, const std::string& sName);

	// What no table holds: rewards and costumes from the server, prams and things for babies.
	void InitFurnitureFromServerDataRW(const std::string& sName, const std::string& sFolder,
									   const Value& entries);
	void InitCharacterFromServerData(const std::string& sName, const Value& entries);
	void InitCharacterFromServerDataRW(const std::string& sName, const Value& entries);
	void CreatePramFurnitureCategory();
	void CreateBabyFurnitureCategory();
	void RecostFurniture();

	bool IsSound() const;

	template <class V> void Fields(V& v) { v("m_aAssets", m_aAssets); }
};
