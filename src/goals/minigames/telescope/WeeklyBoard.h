#pragma once

#include <span>

#include "platform/base/ValueFwd.h"

// The week's competition as the service has told it, and what there is to say of it. Order and ranks are the
// service's.
struct WeeklyBoard
{
	struct Entry
	{
		std::string sName = {};
		int iScore = 0, iRank = 0;
		bool bMine = false;
	};

	static WeeklyBoard Read(const Value& reply, const std::string& sBoard, const std::string& sPlayerID);

	// The rows around the player's own; none when they are not on the board.
	std::span<const Entry> Window(int iRows) const;
	int CountOthers() const;
	int GetJewelPrize() const { return std::min(100, 6 * CountOthers()); }
	std::string DescribeTimeLeft(int iNeighbours) const;

	std::vector<Entry> aEntries = {}; // the leader first
	// The first of them; or, for a player without neighbours to be ranked among, their own best.
	std::optional<Entry> leader = {};
	double fMillisecondsLeft = 0;
};
