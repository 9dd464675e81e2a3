#include "game/start/TitlePicture.h"

#include "data/config/GameConfig.h"
#include "game/QMR.h"

static constexpr double kfLongWidth = 1136;

TitlePicture::TitlePicture()
{
	bool bLong = GameConfig::SCREEN_W > QMR::kiStageWidth;
	LoadATFBackground("mainscreen/mainscreen" +
					  (bLong ? "_iPhone5" : GameConfig::Instance()->GetDeviceSuffix()) + ".jpg");
	// On a screen that is longer still it grows, and loses some lawn.
	double fWidth = bLong ? kfLongWidth : QMR::kiStageWidth;
	setScale(std::max(1.0, GameConfig::SCREEN_W / fWidth));
	setX(std::floor((GameConfig::SCREEN_W - fWidth * scaleX()) / 2));
}

void TitlePicture::Discard()
{
	if (Exists())
		Instance()->dispose();
	Destroy();
}
