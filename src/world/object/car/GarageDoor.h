#pragma once

#include "world/object/GameObject.h"

// The shutter in the garage's left wall, which slides up for the car. The garage's sheet has to be there.
class GarageDoor : public GameObject
{
public:
	GarageDoor();

	void Open() { m_bOpen = true; }
	void Close() { m_bOpen = false; }
	// All the way up.
	bool Opened() const;
	// The post beside it always shows.
	void SetDoorVisible(bool bVisible) { m_pPanel->setVisible(bVisible); }
	void Update(double fSeconds) override;

private:
	Ref<Sprite> m_pPanel;
	bool m_bOpen = false;
};
