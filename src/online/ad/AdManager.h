#pragma once

// The moments at which an advert could come. The game has none: play goes on at once.
class AdManager : public Single<AdManager>
{
public:
	void Initialise() {}
	void SetupGDPR() {}
	void showAd(const std::function<void()>& onDone = {})
	{
		if (onDone)
			onDone();
	}

	// One of them is the arrival from a neighbour's house.
	void SetReturnHomeAd() { m_bReturnsHome = true; }
	void ShowReturnHomeAd()
	{
		if (std::exchange(m_bReturnsHome, false))
			showAd();
	}

private:
	bool m_bReturnsHome = false;
};
