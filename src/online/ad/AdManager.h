#pragma once

// Video adverts.
// Not built yet: none is shown.
class AdManager : public Single<AdManager>
{
public:
	void Initialise() {}
	void SetupGDPR() {}
	void showAd(const std::function<void()>& onDone) { onDone(); }
};
