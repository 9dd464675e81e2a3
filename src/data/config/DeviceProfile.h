#pragma once

#include "engine/utility/Vec2F.h"

// The side of GameConfig that knows the device: its model, its screen, and how it is named to the service.
class DeviceProfile
{
public:
	enum DeviceType : int32_t
	{
		DEVICE_FACEBOOK, // the social network's web page
		DEVICE_IPHONE,
		DEVICE_IPHONE_3G,
		DEVICE_IPHONE_3GS,
		DEVICE_IPHONE_4,
		DEVICE_IPHONE_4S,
		DEVICE_IPHONE_5,
		DEVICE_IPHONE_5C,
		DEVICE_IPHONE_5S,
		DEVICE_IPAD,
		DEVICE_IPAD_2,
		DEVICE_IPAD_3,
		DEVICE_IPAD_4,
		DEVICE_IPAD_AIR,
		DEVICE_IPOD,
		DEVICE_IPOD_2,
		DEVICE_IPOD_3,
		DEVICE_IPOD_4,
		DEVICE_IPOD_5,
		DEVICE_UNKNOWN = 999,
	};
	// The platforms, as the service numbers them.
	static constexpr int32_t DEVICE_ID_IOS = 0, DEVICE_ID_ANDROID = 1, DEVICE_ID_KINDLE = 2,
							 DEVICE_ID_WEB = 3;

	// Fits the game to a screen of so many pixels.
	void SetScreenSize(int32_t iWidth, int32_t iHeight);
	const Vec2F& GetScreenSize() const { return m_vScreenSize; }
	static double ScaleX(double fPoints);
	static double ScaleY(double fPoints);
	// What ends the names of the pictures made for this shape of screen.
	const std::string& GetDeviceSuffix() const { return m_sDeviceSuffix; }

	// The game runs inside the social network's web page.
	void SetFacebook();
	bool DeviceFacebook() const { return m_iDeviceType == DEVICE_FACEBOOK; }
	int32_t GetDeviceType() const { return m_iDeviceType; }
	const std::string& GetDeviceName() const;
	static int32_t ConvertDeviceID(std::string_view sModel);
	static bool isLowMemoryDevice();
	// Takes over what an Android device tells of its make.
	static void handleDevicePropertiesParsed();

	// The platform, for the service's logs and requests.
	static std::string GetDeviceCode();
	static int32_t GetDeviceInt();
	// For the subject of a mail to the support.
	static std::string GetSupportDetails(const std::string& sVersion, int64_t iUserID);
	// Where the last load stopped.
	static std::string GetFailedLoadDetails();

private:
	Vec2F m_vScreenSize;
	int32_t m_iDeviceType = DEVICE_IPHONE;
	std::string m_sDeviceSuffix, m_DeviceName = "unknown";
};
