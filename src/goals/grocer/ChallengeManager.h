#pragma once

#include "goals/grocer/GrocersList.h"
#include "platform/base/ValueFwd.h"

// The order lists of the grocer, the sewing room and the workshop.
class ChallengeManager : public Single<ChallengeManager>
{
public:
	static constexpr int CHALLENGE_GROCER = 0, CHALLENGE_SEWING = 1, CHALLENGE_CRAFTING = 2;

	ChallengeManager() { init(); }
	// When a game starts; a reload keeps the lists.
	void init();
	// None for what is no kind.
	GrocersList* GetChallenge(int iKind) const
	{
		return size_t(iKind) < m_aLists.size() ? m_aLists[iKind].get() : nullptr;
	}
	void GenerateList(int iKind);

	// The player's record keeps since when each list holds.
	void ReadOrderTimes(const Value& record);
	void WriteOrderTimes(Value& record) const;

	// Goods have gone over the stall's counter.
	void ReportStallSale(int32_t iItem, int iCount);
	// Since the game started; it isn't saved.
	int GetNumSoldAtStall(int32_t iItem) const;

private:
	std::vector<Ref<GrocersList>> m_aLists;
	std::map<int32_t, int> m_NumItemsSold;
};
