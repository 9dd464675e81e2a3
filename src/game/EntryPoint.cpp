#include "game/EntryPoint.h"

#include "data/config/GameConfig.h"
#include "game/DeviceIdentity.h"
#include "game/Listeners.h"
#include "game/QMR.h"
#include "online/server/ServiceSettings.h"
#include "platform/device/SecureStore.h"
#include "platform/display/Screen.h"
#include "platform/display/Stage.h"
#include "platform/files/Downloads.h"

static constexpr int kiHeight = 640;

// A notch or rounded corners take some of these models' width.
static double UsableShare(const std::string& sModel)
{
	if (sModel == "crosshatch")
		return 0.8;
	bool bNarrowed = sModel == "taimen" || sModel == "HWANE" || sModel == "m7" || sModel == "lucye";
	return bNarrowed ? 0.8881944444444444 : 1;
}

static void ResizeAndroid(int iWidth, int iHeight)
{
	// Anything squarer than a tablet gets bars above and below rather than losing more at the sides.
	iHeight = std::min(iHeight, iWidth * QMR::kiStageHeight / QMR::kiStageWidth);
	if (iHeight < kiHeight)
		GameConfig::Instance()->SetScreenSize(iWidth * kiHeight / std::max(iHeight, 1), kiHeight);
	else
		GameConfig::Instance()->SetScreenSize(iWidth, iHeight);
}

// The game has three layouts for iOS, and takes the widest that the screen has room for.
static void ResizeIOS(int iWidth, int iHeight)
{
	int iAcross = iWidth * kiHeight / std::max(iHeight, 1);
	if (iAcross < 960)
		GameConfig::Instance()->SetScreenSize(QMR::kiStageWidth, QMR::kiStageHeight);
	else
		GameConfig::Instance()->SetScreenSize(iAcross < 1136 ? 960 : 1136, kiHeight);
}

// Once, since what is laid out stays so: a window that changes its size shows the same stage, scaled.
void EntryPoint::FitScreen(int iWidth, int iHeight)
{
	iWidth = int(iWidth * UsableShare(GameConfig::Instance()->GetDeviceName()));
	GameConfig::IS_IOS ? ResizeIOS(iWidth, iHeight) : ResizeAndroid(iWidth, iHeight);
	display::Stage::Instance()->setSize(GameConfig::SCREEN_W, GameConfig::SCREEN_H);
}

void EntryPoint::Start()
{
	ListenToData();
	// The service inside the game knows its player without it.
	if (!ServiceSettings::Instance()->IsLocal())
		SecureStore::Instance()->ReturnToSpare();
	Downloads::SetServer(ServiceSettings::Instance()->m_sPictures);
	GameConfig::Instance();
	GameConfig::RUNNING_ON_DEVICE = true;
	GameConfig::RestoreVolumes();
	DeviceIdentity::Instance();
	FitScreen(display::Screen::Width(), display::Screen::Height());
	if (GameConfig::IS_ANDROID && !GameConfig::IS_DESKTOP)
		GameConfig::handleDevicePropertiesParsed();
	display::Stage::Instance()->addChild(QMR::Instance());
	QMR::init();
}
