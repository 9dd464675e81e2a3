#include "goals/grocer/ChallengeManager.h"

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

void ChallengeManager::ReportStallSale(int32_t iItem, int iCount)
{
	GetChallenge(CHALLENGE_GROCER)->SellItems(iItem, iCount);
	m_NumItemsSold[iItem] += iCount;
}

int ChallengeManager::GetNumSoldAtStall(int32_t iItem) const
{
	auto found = m_NumItemsSold.find(iItem);
	return found == m_NumItemsSold.end() ? 0 : found->second;
}
