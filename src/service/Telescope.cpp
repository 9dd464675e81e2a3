/*
 * Keeps each account's best score per week, ranks it among its neighbours and pays jewels to
 * whoever led a week that is over. Post writes the scores, Ranking orders them for both Board and
 * PayPrizes, and WeekOf gives all of them the same week numbers, which change on Monday at
 * midnight UTC.
 */
#include "service/Telescope.h"

#include <algorithm>

#include "service/Accounts.h"
#include "service/Mailbox.h"
#include "service/Store.h"

namespace service {
namespace {
constexpr int64_t kiWeek = 7 * 24 * 3600 * int64_t{1000};
// The first Monday after the epoch.
constexpr int64_t kiFirstMonday = 4 * 24 * 3600 * int64_t{1000};
constexpr int64_t kiPrizePerNeighbour = 6, kiMostPrize = 100;

int64_t WeekOf(int64_t iNow) { return (iNow - kiFirstMonday) / kiWeek; }
} // namespace

void Telescope::Post(int64_t iAccount, int64_t iScore, int64_t iNow)
{
	const int64_t iWeek = WeekOf(iNow);
	const int64_t iBefore =
		m_Store.Number("SELECT score FROM scores WHERE week = ? AND account = ?", iWeek, iAccount);
	if (iScore <= iBefore)
		return;
	m_Store.Run("INSERT INTO scores (week, account, score) VALUES (?, ?, ?) "
				"ON CONFLICT DO UPDATE SET score = excluded.score",
				iWeek, iAccount, iScore);

	// Only neighbours between the old best and the new one hear of it, so nobody is told twice in
	// a week: going from 10 to 15 tells those at 10 to 14, not one at 8, who was passed before.
	auto beaten =
		m_Store.Ask("SELECT s.account, s.score FROM scores s JOIN neighbours n ON n.neighbour = s.account "
					"WHERE n.account = ? AND s.week = ? AND s.score >= ? AND s.score < ?",
					iAccount, iWeek, iBefore, iScore);
	while (beaten.Next())
		m_Mailbox.Tell(
			{.m_iTo = beaten.Number(0), .m_iFrom = iAccount},
			{{"@class", ".SocialRankChangedMessage"},
			 {"them", {{"userName", m_Accounts.Name(iAccount)}, {"Score", iScore}}},
			 {"you", {{"userName", m_Accounts.Name(beaten.Number(0))}, {"Score", beaten.Number(1)}}}});
}

// A posted score goes before the made-up one. Telescope 3 spots 5 + (3 + 10) % 8 = 10 things in
// week 2 and 5 + 18 % 8 = 7 in week 3. Accounts with neither have NULL as best and drop out. On a
// tie the lower id leads.
Value Telescope::Ranking(int64_t iAccount, int64_t iWeek)
{
	// Neighbours who live in the tables look through their telescopes as well. They spot 5 to 12 things, and
	// take turns at the most.
	auto scores = m_Store.Ask(
		"SELECT a.id, coalesce(s.score, CASE WHEN a.telescope > 0 THEN 5 + (a.telescope + ?2 * 5) % 8 END) "
		"AS best "
		"FROM accounts a "
		"LEFT JOIN scores s ON s.account = a.id AND s.week = ?2 "
		"WHERE best > 0 AND (a.id = ?1 OR a.id IN (SELECT neighbour FROM neighbours WHERE account = ?1)) "
		"ORDER BY best DESC, a.id",
		iAccount, iWeek);
	Value ranking = Value::array();
	while (scores.Next())
		ranking.push_back({{"userId", m_Accounts.PlayerID(scores.Number(0))},
						   {"userName", m_Accounts.Name(scores.Number(0))},
						   {"Score", scores.Number(1)},
						   {"rank", ranking.size() + 1}});
	return ranking;
}

Value Telescope::Board(int64_t iAccount, int64_t iNow)
{
	return {{"timePassed", (iNow - kiFirstMonday) % kiWeek},
			{"competitionLength", kiWeek},
			{"leaderboardData", {{"data", Ranking(iAccount, WeekOf(iNow))}}}};
}

void Telescope::PayPrizes(int64_t iAccount, int64_t iNow)
{
	auto weeks = m_Store.Ask("SELECT week FROM scores WHERE account = ? AND week < ? AND NOT paid", iAccount,
							 WeekOf(iNow));
	while (weeks.Next()) {
		const Value ranking = Ranking(iAccount, weeks.Number(0));
		// The player's own row doesn't count: 4 others make 24 jewels, 17 others 102, which is cut
		// to 100, and a player alone gets nothing.
		const int64_t iPrize =
			std::min<int64_t>(kiMostPrize, kiPrizePerNeighbour * (static_cast<int64_t>(ranking.size()) - 1));
		if (iPrize <= 0 || ranking[0]["userId"] != m_Accounts.PlayerID(iAccount))
			continue;
		m_Accounts.AddJewels(iAccount, iPrize);
		m_Mailbox.Say(iAccount,
					  "You saw more through your telescope than any of your neighbours last week and won " +
						  std::to_string(iPrize) + " Quill Jewels!");
	}
	// Lost weeks are marked as well, so each week is looked at once. The mark comes after the
	// loop, so that the rows being read don't change under the query.
	m_Store.Run("UPDATE scores SET paid = 1 WHERE account = ? AND week < ?", iAccount, WeekOf(iNow));
}
} // namespace service
