#pragma once

#include "platform/base/ValueFwd.h"

class House;

// What the house is worth, the rank that this earns it, and its name.
class HouseValue
{
public:
	static constexpr const char* ksDefaultHouseName = "QUILLMERE";

	void CalculateHouseValue();
	// The sum of the rooms' rental values, as of the last second.
	int GetHouseValue() const { return m_iHouseValue; }
	// "20,000"; empty while the value has never been anything but 0.
	const std::string& GetHouseValueAsString() const { return m_sHouseValue; }
	// Three digits: "005".
	static std::string ConvertValueToString(int iValue);

	// A new level is announced as soon as the player is free to look.
	void CheckHouseLevelUp();
	// The player has seen the announcement: the level is theirs.
	void StartHouseLevelUpAnim();

	// The callback gets the service's reply.
	void SetHouseName(const std::string& sName, bool bSave, std::function<void(const Value&)> callback = {});
	// In capitals.
	const std::string& houseName() const { return m_sHouseName; }

protected:
	explicit HouseValue(House& house) : m_House(house) {}
	~HouseValue() = default;

	// From Enter, and from Update in every frame.
	void EnterHouseValue();
	void UpdateHouseValue(double fSeconds);

private:
	int ReachedLevel() const;
	void AnnounceLevel();

	House& m_House;
	int m_iHouseValue = 0;
	double m_houseLevelUpTimer = 0;
	std::string m_sHouseValue, m_sHouseName = ksDefaultHouseName;
};
