#pragma once

// What brings a wish closer.
struct Wish
{
	static constexpr int REWARD_TRIGGER_NEIGHBOUR_VISITS = 5, REWARD_TRIGGER_HELP_NEIGHBOURS = 6;
	static constexpr int REWARD_TRIGGER_TELESCOPE_GAME = 4;
};

// The wishes of the wishing well.
// Not built yet: nobody wishes.
class WishManager : public Single<WishManager>
{
public:
	void Update(double fSeconds) {}
	void UpdateWishProgress(int iTrigger, int iAmount) {}
};
