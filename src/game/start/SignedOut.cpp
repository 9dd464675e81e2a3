#include "game/start/SignedOut.h"

#include "engine/widgets/BasicButton.h"
#include "engine/widgets/TextObject.h"
#include "game/QMR.h"

static void ContinueClicked(const std::any&) { QMR::RequestNewGameState(QMR::kiGameStateSignIn); }

SignedOut::SignedOut() : StartScreen(0x6090EF)
{
	addChild(New<TextObject>("Signed out of My Quillmere.\n\nPlease come back again soon!", 0, 120,
							 TextOptions{.iSize = 30,
										 .iWidth = QMR::kiScreenWidth,
										 .iHeight = 200,
										 .uiColour = 0xFFFFFF,
										 .bOutline = false}));
	Ref<Sprite> emblem = New<Sprite>();
	emblem->LoadSprite("hud/TW_LOGO_CROP.png");
	addChild(emblem)->setPosition((QMR::kiScreenWidth - emblem->width()) / 2, 300);
	addChild(New<BasicButton>("Continue", ContinueClicked))
		->setPosition(QMR::kiScreenWidth - 200, QMR::kiScreenHeight - 60);
}
