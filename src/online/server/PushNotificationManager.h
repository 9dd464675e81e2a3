#pragma once

// Notifications that the service sends to the device.
// Not built yet: the device does not subscribe.
class PushNotificationManager : public Single<PushNotificationManager>
{
public:
	void Init() {}
	void sendDeviceID() {}
};
