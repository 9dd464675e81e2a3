/*
 * Turns the asset tables into a catalogue of keepsakes and matches the service's records against
 * it. The catalogue is read at the first lookup and then kept. A record's category number becomes
 * a name, the name finds a category, and the item number picks the settings from which a Memento
 * is made. The fixed table of kinds serves both directions between number and name.
 */
#include "goals/mementoes/MementoManager.h"

#include "data/config/GameConfig.h"
#include "data/tables/catalogues/AssetCatalogues.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Members.h"
#include "platform/base/Trace.h"

#include <algorithm>

namespace {
struct KeepsakeKind
{
	const char *sCategory, *sSingular;
};

// In the order of their numbers.
constexpr KeepsakeKind kaKeepsakeKinds[] = {
	{"books", "Book"},		{"jewellery", "Jewellery"}, {"medals", "Medal"},
	{"memories", "Memory"}, {"travel", "Travel"},
};

// Matches exactly, so the name has to be in lower case like the table.
const KeepsakeKind* FindKeepsakeKind(const std::string& sCategory)
{
	const auto found = std::ranges::find(kaKeepsakeKinds, sCategory, &KeepsakeKind::sCategory);
	return found != std::end(kaKeepsakeKinds) ? found : nullptr;
}

std::string CategoryKey(std::string sName)
{
	// Goes through unsigned char because tolower is undefined for negative values, which a plain
	// char can hold. "Medals" becomes "medals".
	std::ranges::transform(sName, sName.begin(), [](unsigned char c) { return char(std::tolower(c)); });
	return sName;
}
} // namespace

// Appends, so it must run only while the list is empty; GetMementoCategory sees to that.
void MementoManager::ReadCatalogue()
{
	for (const AssetCategory* pRows : AssetCatalogues::Instance()->GetMementoCategoryList()) {
		// The reference holds through this pass, since nothing else is appended to the outer list
		// until the next one.
		MementoCategory& kind = m_aMementoCategories.emplace_back();
		kind.category = CategoryKey(pRows->m_CategoryName);
		if (pRows->GetTypes())
			kind.types = *pRows->GetTypes();
		// Every asset is taken in order, so mementoIndex equals its place in the list. GetSettings
		// relies on that.
		for (int i = 0; i < pRows->GetNumAssets(); ++i)
			kind.mementoSettingsList.push_back(
				{.category = kind.category,
				 .name = pRows->GetAssetShopName(i),
				 .imagePath = pRows->m_CategoryDir + pRows->GetAssetName(i),
				 .cost = pRows->GetCostByIndex(i),
				 .premiumCost = pRows->GetCostPremiumByIndex(i) * GameConfig::JEWEL_MULTIPLIER,
				 .levelUnlocked = pRows->GetLevelByIndex(i),
				 .mementoIndex = i});
	}
}

// Compares the name as it is given, so callers pass it in lower case. The pointer stays valid
// because a filled catalogue is not changed again.
const MementoCategory* MementoManager::GetMementoCategory(const std::string& sName)
{
	if (m_aMementoCategories.empty())
		ReadCatalogue();
	const auto found = std::ranges::find(m_aMementoCategories, sName, &MementoCategory::category);
	return found != m_aMementoCategories.end() ? &*found : nullptr;
}

const MementoSettings* MementoManager::GetSettings(int iIndex, const std::string& sCategory)
{
	// Any mix of capitals is accepted here, unlike in GetMementoCategory.
	const MementoCategory* pKind = GetMementoCategory(CategoryKey(sCategory));
	if (!pKind || iIndex < 0 || iIndex >= std::ssize(pKind->mementoSettingsList))
		return nullptr;
	return &pKind->mementoSettingsList[iIndex];
}

void MementoManager::AddMementoFromServerDataObject(const Value& record)
{
	// Category 2 with item 0 becomes "medals" and then the first medal in the catalogue.
	const MementoSettings* pSettings =
		GetSettings(IntOf(record, "item_id"), GetCategoryFromInt(IntOf(record, "item_category")));
	if (!pSettings)
		return;
	m_aMementoList.push_back(New<Memento>(*pSettings, IntOf(record, "id"), IntOf(record, "owner_id"),
										  TextOf(record, "reward_desc"), TextOf(record, "description")));
}

void MementoManager::OnPersonDeleted(uint32_t uiPersonID)
{
	// The list itself is left alone while it is walked; only deletions are sent, one for each
	// keepsake of that person.
	for (const Memento* pMemento : m_aMementoList)
		if (uint32_t(pMemento->ownerID) == uiPersonID)
			GameDataManager::Instance()->DeleteMemento(pMemento->GetMementoID());
}

int MementoManager::GetCategoryAsInt(const std::string& sName)
{
	const KeepsakeKind* pKind = FindKeepsakeKind(sName);
	// The distance from the start of the table is the number, so "medals" gives 2. An unknown name
	// gives the same 0 as "books".
	return pKind ? int(pKind - kaKeepsakeKinds) : 0;
}

std::string MementoManager::GetCategoryFromInt(int iNumber)
{
	// The number comes from a record, so both ends are checked before it is used as an index.
	if (iNumber >= 0 && iNumber < std::ssize(kaKeepsakeKinds))
		return kaKeepsakeKinds[iNumber].sCategory;
	Trace("Error: Category Index " + std::to_string(iNumber) + " Is not handled in GetCategoryFromInt");
	return "";
}

std::string MementoManager::GetSingularCategoryName(const Memento* pMemento)
{
	// The category was put in lower case when the catalogue was read, so it can be looked up
	// directly.
	const KeepsakeKind* pKind = FindKeepsakeKind(pMemento->mementoSettings.category);
	return pKind ? pKind->sSingular : "";
}
