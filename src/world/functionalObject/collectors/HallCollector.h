#pragma once

#include "world/functionalObject/FunctionalObject.h"
#include "world/services/RewardStream.h"

class ServiceDialog;

// A service that stands on a table in the hall, is hired for a time, and gathers something from the whole
// house at a tap. Its saved state is its version, from 1; 0 is none.
class HallCollector : public FunctionalObject
{
public:
	static constexpr int NONE = 0, kiVersionWeek = 2, kiVersionPermanent = 4;

	// A new hire, from now on.
	void Activate(int iVersion);
	bool IsActive() const { return IsOnShow() && m_fTimeLeft > 0; }
	int GetVersion() const { return m_iState; }
	// None for the permanent one.
	std::optional<double> GetTimeLeft() const;

	// It joins what is still being paid.
	void StartCollection(const Reward& sum);

	void Update(double fSeconds) override;
	void MouseClick(const Vec2F& vTap) override;
	void RefreshSprites() override;
	void SetState(int iVersion) override;
	void Restore() override {}
	void ProgressTime(int iSeconds) override { m_fTimeLeft -= iSeconds; }

protected:
	struct Kind
	{
		const char *pID, *pName, *pShopTab;
		double fDownTheDoor; // where the pickups come from, as a share of its height
	};
	HallCollector(int x, int y, int iType, const Kind& kind);

	// Puts the pictures of the version into the look.
	virtual void Dress() = 0;
	// While it pays, and once more when that is over.
	virtual void Animate(std::optional<double> fSecondsPaying) = 0;
	virtual void Paid() {}
	virtual Ref<ServiceDialog> CreateDialog() = 0;

	// A picture of the hall's sheet with its middle so far from the collector's place.
	Sprite* AddPicture(const std::string& sImage, const Vec2F& vOffset);
	static double HeightOf(const std::string& sImage);

private:
	// Not while a house sitter does its work.
	bool IsOnShow() const;
	void Decline();
	Vec2F PayPoint() const;

	Kind m_Kind;
	RewardStream m_Pay;
	double m_fTimeLeft = 0, m_fTimePaying = 0;
};
