#pragma once

// The offer wall and the rewarded videos.
// Not built yet: nothing is offered.
class TapJoyHandler : public Single<TapJoyHandler>
{
public:
	void init() {}
	void SetupGDPR() {}
	void CheckMissedCurrency() {}
	bool HasVideo() const { return false; }
	void LaunchVideo() {}
};
