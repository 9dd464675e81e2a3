/*
 * Turns the service's reply into a board and answers questions about it. Read leaves aEntries
 * empty when the reply has an error, and may then still name the player's own best as leader; the
 * other methods only read what it filled in.
 */
#include "goals/minigames/telescope/WeeklyBoard.h"

#include "engine/utility/TimeFormatter.h"
#include "platform/base/Members.h"

WeeklyBoard WeeklyBoard::Read(const Value& reply, const std::string& sBoard, const std::string& sPlayerID)
{
	WeeklyBoard board{.fMillisecondsLeft = RealOf(reply, "competitionLength") - RealOf(reply, "timePassed")};
	const Value& social = Member(reply, "leaderboardData");
	if (Has(social, "error")) {
		const Value& local = Member(Member(reply, "localLeaderboardData"), sBoard);
		const Entry own{TextOf(local, "userName"), IntOf(local, "Score"), 1, true};
		// Without a name or with a score of 0 there is nothing to show, so leader stays empty.
		if (TextOf(Member(social, "error"), "currentUser") == "NOTSOCIAL" && !own.sName.empty() &&
			own.iScore != 0)
			board.leader = own;
		return board;
	}
	for (const Value& entry : ListOf(social, "data"))
		board.aEntries.push_back({NameOf(entry, "userName"), IntOf(entry, "Score"), IntOf(entry, "rank"),
								  TextOf(entry, "userId") == sPlayerID});
	if (!board.aEntries.empty())
		board.leader = board.aEntries.front();
	return board;
}

std::span<const WeeklyBoard::Entry> WeeklyBoard::Window(int iRows) const
{
	const int iAll = int(aEntries.size()), iShown = std::min(iRows, iAll);
	const int iMine = int(std::ranges::find(aEntries, true, &Entry::bMine) - aEntries.begin());
	if (iMine == iAll)
		return {};
	// The player's row goes in the middle unless an end is near: with 20 entries and 5 rows, index
	// 10 shows 8 to 12, index 1 shows 0 to 4 and index 19 shows 15 to 19.
	return std::span(aEntries).subspan(std::clamp(iMine - iRows / 2, 0, iAll - iShown), iShown);
}

int WeeklyBoard::CountOthers() const { return int(std::ranges::count(aEntries, false, &Entry::bMine)); }

std::string WeeklyBoard::DescribeTimeLeft(int iNeighbours) const
{
	using Time = TimeFormatter;
	auto count = [this](double fUnit) {
		// The clamp keeps the number well within what int64_t can hold; the cast then drops the
		// fraction.
		return std::to_string(int64_t(std::clamp(fMillisecondsLeft / fUnit, -1e9, 1e9)));
	};
	const bool bLastHour = fMillisecondsLeft <= Time::millisecondsInAnHour;
	const std::string sLeft = bLastHour
								  ? "There are just" + count(Time::millisecondsInAMinute) + " minutes left"
							  : fMillisecondsLeft <= Time::millisecondsInADay
								  ? "There are just " + count(Time::millisecondsInAnHour) + " hours left"
								  : "There are " + count(Time::millisecondsInADay) + " days left";
	if ((bLastHour ? iNeighbours : CountOthers()) == 0)
		return sLeft + ", but no-one else is competing with you, so there’s no prize to be won yet!";
	return sLeft + " before you could win " + std::to_string(GetJewelPrize()) + " Quill Jewels!";
}
