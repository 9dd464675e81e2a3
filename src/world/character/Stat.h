#pragma once

// One need of a person. It does not run down: it is met exactly while the household has what serves it.
class Stat
{
public:
	explicit Stat(int iType) : m_iType(iType) {}

	bool NeedHasConsumable() const;
	void Update();
	double GetRentalStrength() const { return m_bEnabled ? m_fStrength : 100; }
	// Unmet when last looked at; unless the supply is ignored, also: and there is something for it now.
	bool RequireImmediateAttention(bool bIgnoreSupply = false) const
	{
		return m_bEnabled && m_fStrength == 0 && (bIgnoreSupply || NeedHasConsumable());
	}
	// The supply is there to be used.
	bool RequireAttention() const { return m_bEnabled && NeedHasConsumable(); }

	const int m_iType;
	bool m_bEnabled = false; // once the house has the room for it
	int m_fStrength = 0;	 // 0 or 100
};
