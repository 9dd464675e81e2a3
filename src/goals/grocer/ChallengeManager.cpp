/*
 * Owns one order list for each kind and passes saved times, sales and requests on to them. A
 * kind's number is its list's position, so init must add the lists in the order of the CHALLENGE
 * constants.
 */
#include "goals/grocer/ChallengeManager.h"

#include "platform/base/Members.h"

static constexpr std::pair<const char*, int> kaOrderTimes[] = {
	{"GrocerOrderTime", ChallengeManager::CHALLENGE_GROCER},
	{"SewingOrderTime", ChallengeManager::CHALLENGE_SEWING},
	{"CraftingOrderTime", ChallengeManager::CHALLENGE_CRAFTING},
};

void ChallengeManager::init()
{
	m_aLists.clear();
	for (const OrderDescription& description : OrderDescription::All())
		m_aLists.push_back(New<GrocersList>(description));
}

void ChallengeManager::GenerateList(int iKind)
{
	if (GrocersList* pList = GetChallenge(iKind))
		pList->GenerateList();
}

void ChallengeManager::ReadOrderTimes(const Value& record)
{
	// The lists are used without a null check, since the constructor has already filled all three
	// kinds.
	for (const auto& [sKey, iKind] : kaOrderTimes)
		GetChallenge(iKind)->SetOrderTime(RealOf(record, sKey));
}

void ChallengeManager::WriteOrderTimes(Value& record) const
{
	// Times are kept as fractional milliseconds but recorded as whole ones.
	for (const auto& [sKey, iKind] : kaOrderTimes)
		record[sKey] = std::llround(GetChallenge(iKind)->GetOrderTime());
}

void ChallengeManager::ReportStallSale(int32_t iItem, int iCount)
{
	// Only the grocer's list counts stall sales; the tally below takes in goods that nobody
	// ordered too.
	GetChallenge(CHALLENGE_GROCER)->SellItems(iItem, iCount);
	m_NumItemsSold[iItem] += iCount;
}

int ChallengeManager::GetNumSoldAtStall(int32_t iItem) const
{
	auto found = m_NumItemsSold.find(iItem);
	return found == m_NumItemsSold.end() ? 0 : found->second;
}
