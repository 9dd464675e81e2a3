#pragma once

#include "world/object/GameObject.h"

class ConsumableSettings;
class ProgressBar;

// What stands in the slot of an appliance until its time is up: a meal, a film, a bar of soap.
class ConsumableObject : public GameObject
{
public:
	static constexpr const char* ksChefImage = "CHEF.png"; // such a row shows whatever the chef has cooked

	explicit ConsumableObject(const ConsumableSettings& row);

	// Of the picture's upper left corner.
	void SetPosition(double x, double y);
	void Tick(double fSeconds, bool bRedrawText);
	void Progress(double fSeconds) { Tick(fSeconds, false); }

	// Its row.
	int GetType() const { return m_iType; }
	const std::string& GetImageString() const { return m_ImageString; }
	double GetConsumableTime() const { return m_fBaseTime; }
	double GetTimeRemaining() const;
	std::string GetTimeRemainingText(bool bRefresh) const;
	// 0 leaves it as it is.
	void SetTimeRemaining(double fSeconds);
	ProgressBar* GetProgressBar() const { return m_pProgressBar; }

	const bool m_bLastsForever;
	bool m_bFinished = false;
	double m_imageWidth, m_imageHeight;

protected:
	~ConsumableObject() override;

private:
	std::string PickDish();

	int m_iType;
	double m_fBaseTime;
	std::string m_ImageString;
	Ref<ProgressBar> m_pProgressBar;
};
