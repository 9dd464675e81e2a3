#pragma once

#include "game/start/StartScreen.h"
#include "game/start/StatusLine.h"
#include "platform/base/ValueFwd.h"

// Asks the service whether somebody has a house on this device already, as after the game was installed anew.
// Then there is no need to ask the player how to begin.
class DeviceIDAccountScreen : public StartScreen
{
public:
	DeviceIDAccountScreen();

	void Enter() override;
	void Tick(double fSeconds) override { m_Status->Tick(); }
	void Destroy() override;

private:
	void DeviceChecked();
	void AccountChecked(const Value& reply);

	std::optional<StatusLine> m_Status;
};
