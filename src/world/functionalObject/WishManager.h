#pragma once

// The wishes of the wishing well.
// Not built yet: nobody wishes.
class WishManager : public Single<WishManager>
{
public:
	void Update(double fSeconds) {}
};
