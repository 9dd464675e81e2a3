#pragma once

// The player account that is shared with the partner app.
// Not built yet: no account is linked.
class PlayfabManager : public Single<PlayfabManager>
{
public:
	bool HasPondle() const { return false; }
	std::string GetPlayfabID() const { return ""; }
	std::string GetLastError() const { return ""; }
};
