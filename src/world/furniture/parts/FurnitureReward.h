#pragma once

class FurnitureObject;
class Sprite;

// The day's countdown of a piece, the experience that a premium piece pays when it is over, and the star that
// says so.
class FurnitureReward
{
public:
	static constexpr int kiLength = 24 * 3600;

	explicit FurnitureReward(FurnitureObject& piece);
	~FurnitureReward();

	void Start();
	// Goes on from a saved start.
	void SetTimeStamp(double fSeconds);
	double GetTimeStamp() const { return m_fTimeStamp; }
	double GetTimeLeft() const { return m_fTimeLeft; }
	void CountDown(double fSeconds) { m_fTimeLeft = std::max(m_fTimeLeft - fSeconds, 0.0); }

	void Pay(bool bPayEnergy) const;

	// The star throbs on a piece that is ready.
	void UpdateShimmer(double fSeconds);
	void HideStar();

private:
	bool HasStar() const;

	FurnitureObject& m_Piece;
	double m_fTimeStamp = 0, m_fTimeLeft = 0, m_StarAnimTime = 0;
	Ref<Sprite> m_pPremiumStar;
};
