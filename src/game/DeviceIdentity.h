#pragma once

// Settles the id under which the service knows this installation. The first start asks the device for it;
// from then on the stored one holds, whatever the device says.
class DeviceIdentity : public Single<DeviceIdentity>
{
public:
	DeviceIdentity();

	// Until then GameConfig::DEVICE_UID is one that all devices share, and must not be sent.
	bool IsSettled() const { return m_bSettled; }

private:
	void SettleWithoutIdentifiers();
	void callBackGetDeviceID(const std::string& sAnswer);
	void Settle(const std::string& sID);

	bool m_bSettled = false;
};
