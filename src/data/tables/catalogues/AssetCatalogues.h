#pragma once

#include "data/tables/catalogues/AssetContainer.h"
#include "platform/base/Single.h"

// The three catalogues of the game: clothing, furniture and mementoes.
class AssetCatalogues : public Single<AssetCatalogues>
{
public:
	// Each reads its cache, or builds the catalogue from the tables and writes the cache, as GameConfig says,
	// and adds what no table holds. Called once, while the tables or caches are loaded.
	// False when a catalogue could not be read: the game can't start without it.
	bool initCharacterAssets();
	bool initFurnitureAssets();
	bool initMementoAssets();
	// The cache of the mementoes, from the catalogue as it stands.
	void WriteMementoAssets();

	AssetCategory* GetCategory(const std::string& sName) const { return m_pCharacter->GetCategory(sName); }
	AssetCategory* GetSubCategory(const std::string& sName, const std::string& sSubName) const
	{
		return m_pCharacter->GetSubCategory(sName, sSubName);
	}
	int GetNumAssetsByCategory(const std::string& sName) const
	{
		return m_pCharacter->GetNumAssetsByCategory(sName);
	}
	int GetNumAssetsBySubCategory(const std::string& sName, const std::string& sSubName) const
	{
		return m_pCharacter->GetNumAssetsBySubCategory(sName, sSubName);
	}
	std::string GetCharacterAssetByIndex(const std::string& sName, int iRow) const
	{
		return m_pCharacter->GetAssetByIndex(sName, iRow);
	}
	std::string GetCharacterAssetByString(const std::string& sName, const std::string& sFile) const
	{
		return m_pCharacter->GetAssetByString(sName, sFile);
	}

	AssetCategory* GetFurnitureCategory(const std::string& sName) const
	{
		return m_pFurniture->GetCategory(sName);
	}
	const std::vector<Ref<AssetCategory>>& GetFurnitureCategoryList() const
	{
		return m_pFurniture->GetAssetList();
	}
	AssetCategory* GetMementoCategory(const std::string& sName) const
	{
		return m_pMemento->GetCategory(sName);
	}
	const std::vector<Ref<AssetCategory>>& GetMementoCategoryList() const
	{
		return m_pMemento->GetAssetList();
	}

	// The category that a table's file name stands for.
	static std::string StripExtenstion(const std::string& sFile);
	static const std::array<std::string, 10> kaPramNames;

private:
	Ref<AssetContainer> m_pCharacter = New<AssetContainer>(), m_pFurniture = New<AssetContainer>(),
						m_pMemento = New<AssetContainer>();
};
