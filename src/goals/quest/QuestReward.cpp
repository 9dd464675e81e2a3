/*
 * Cuts a table cell at its commas into the four amounts that a page pays.
 */
#include "goals/quest/QuestReward.h"

#include "data/tables/GameStats.h"
#include "platform/base/Number.h"

QuestReward QuestReward::FromCell(std::string_view sCell)
{
	auto next = [&] {
		const std::string_view sNumber = sCell.substr(0, sCell.find(','));
		// The last number has no comma behind it, so the cut stops at the end of the cell.
		sCell.remove_prefix(std::min(sNumber.size() + 1, sCell.size()));
		return ToNumber(sNumber);
	};
	// Braces evaluate from left to right, so the calls take the numbers in the order of the cell.
	return {ToInt32(next()), ToInt32(next()), ToInt32(next()), GameStats::ToJewels(next())};
}
