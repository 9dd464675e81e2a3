#pragma once

#include "world/functionalObject/cooldown/CooldownObject.h"

class SoundChannel;

// The cinema's projector, which starts a showing.
class Projector : public CooldownObject
{
public:
	Projector(int x, int y, int iType);

	void SetupAnimation() override
	{
		ShowPicture("cinemaroom", IsFixed() ? "PROJECTOR_FIXED" : "PROJECTOR_BROKEN");
	}
	void Update(double fSeconds) override;
	void SetCinemaFixed() { m_bCinemaFixed = true; }
	// Not during a showing.
	void SetCanInteract(bool bCan) { m_bCanInteract = bCan; }
	// Its beam and its whirr.
	void EnableLights(bool bOn);

protected:
	~Projector() override;

private:
	bool Admits() override;
	bool CanStir() const override { return IsFixed() && m_bCinemaFixed; }
	void Use() override;

	Ref<Sprite> m_pBeam;
	Ref<SoundChannel> m_pWhirr;
	double m_fBeamTime = 0;
	bool m_bCinemaFixed = false, m_bCanInteract = true, m_bSecondBeam = false;
};
