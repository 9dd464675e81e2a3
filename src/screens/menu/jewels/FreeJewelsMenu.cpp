/*
 * Lays out one or two choices, each a picture above a button, and closes itself once the chosen
 * offer wall or video has been started.
 */
#include "screens/menu/jewels/FreeJewelsMenu.h"

#include "game/play/GameMain.h"
#include "online/ad/TapJoyHandler.h"
#include "screens/menu/social/SocialPicture.h"

void FreeJewelsMenu::Create()
{
	const bool bHasVideo = GameMain::Instance()->VideoAvailable();
	AddFrame({.sTitle = "FREE JEWELS", .fWidth = bHasVideo ? 696.0 : 596.0, .fHeight = 300});
	// Measured from the frame, so AddFrame() comes first. If the frame has the width asked for,
	// two choices stand at 208 and 488 and a single one at 298.
	const double fMiddle = m_fFrameWidth / 2, fApart = bHasVideo ? 140 : 0;
	AddChoice("JEWELS_OFFER", {"EARN\nJEWELS", Bind(this, &FreeJewelsMenu::OfferTouched)}, fMiddle - fApart);
	if (bHasVideo)
		AddChoice("JEWELS_VIDEO_2", {"WATCH\nVIDEO", Bind(this, &FreeJewelsMenu::VideoTouched)},
				  fMiddle + fApart);
}

void FreeJewelsMenu::AddChoice(const char* pPicture, const MenuButton& button, double fMiddle)
{
	constexpr double kfPicture = 128;
	Put(New<SocialPicture>("hud", pPicture, kfPicture), fMiddle - kfPicture / 2, 62);
	AddButton(button, std::round(fMiddle - button.fWidth / 2), 204);
}

void FreeJewelsMenu::OfferTouched()
{
	TapJoyHandler::Instance()->ShowOfferWall();
	Close();
}

void FreeJewelsMenu::VideoTouched()
{
	GameMain::Instance()->LaunchVideo();
	Close();
}
