#pragma once

// The people whom a picker offers: friends or neighbours who may be asked again by now.
class FacebookFriendList
{
public:
	static constexpr int FILTER_TYPE_NONE = 0, FILTER_TYPE_NO_NEIGHBOURS = 1, FILTER_TYPE_NEIGHBOURS_ONLY = 2,
						 FILTER_TYPE_NO_RESIDENTS = 3;

	struct Row
	{
		std::string sFullName = {};
		std::string sFacebookID = {}; // a neighbour may have none
		std::string sUserID = {};	  // only neighbours have one
		bool bSearchFound = true, bFilteredOut = false;
	};
	struct Whom
	{
		bool bInvitable = false, bPlaying = true;
	};

	// The kinds are those of FacebookUserRequests.
	void PopulateFromFacebookFriends(int iRequestKind, Whom whom);
	void PopulateFromNeighbours(int iRequestKind);
	void Filter(int iFilter);
	// Finds those of whose name a word begins with the term.
	void FilterSearchTerm(const std::string& sTerm);

	const std::vector<Row>& GetRows() const { return m_aRows; }
	int GetSize() const { return int(m_aRows.size()); }
	// Minutes until the first of the friends whom the filter lets through can be asked again; -1 if none
	// waits.
	static double GetSoonestTimeRequestReady(int iRequestKind, int iFilter);

private:
	std::vector<Row> m_aRows;
};
