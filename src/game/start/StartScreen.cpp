/*
 * Supplies the parts from which the start-up screens are put together, and the two error dialogs
 * they share. Parts are added from back to front, beginning with the sky in the constructor, so
 * the order in which a screen calls the Add methods decides what covers what. The bottom strip is
 * laid out by distances from the lower edge. The pointers handed back give the caller no
 * ownership.
 */
#include "game/start/StartScreen.h"

#include "data/config/GameConfig.h"
#include "engine/widgets/TextObject.h"
#include "game/QMR.h"
#include "game/start/LoadingProgressBar.h"
#include "game/start/TitlePicture.h"
#include "online/server/ServerManager.h"
#include "platform/display/Image.h"
#include "screens/dialogs/DialogCard.h"
#include "screens/menu/social/FacebookError.h"

// From the bottom edge.
static constexpr int kiShadeUp = 104, kiStatusUp = 98, kiBarUp = 60, kiVersionUp = 26;
static constexpr double kfBackdropWidth = 1136, kfBackdropHeight = 640;
static constexpr uint32_t kuiSky = 0x92B4E3, kuiShade = 0x2B3A24, kuiHoney = 0xF6B93B;

StartScreen::StartScreen()
{
	addChild(New<display::Quad>(GameConfig::SCREEN_W, GameConfig::SCREEN_H, kuiSky));
}

void StartScreen::Destroy()
{
	// The title picture outlives this screen, so it must be taken out before dispose, or it would
	// still be a child of a screen that is going.
	if (TitlePicture::Exists())
		removeChild(TitlePicture::Instance());
	dispose();
}

void StartScreen::AddTitlePicture() { addChild(TitlePicture::Instance()); }

Sprite* StartScreen::AddBackdrop(const std::string& sPicture, std::function<void()> onLoaded)
{
	Ref<Sprite> backdrop = New<Sprite>();
	// The larger ratio wins, so that no edge stays bare. On 1024 x 768 the ratios are 0.90 and
	// 1.2; at 1.2 the picture is 1363.2 wide and starts at x = -169.6, which cuts both sides
	// equally. Surplus height is lost at the bottom only.
	double fScale = std::max(GameConfig::SCREEN_W / kfBackdropWidth, GameConfig::SCREEN_H / kfBackdropHeight);
	backdrop->setScale(fScale);
	addChild(backdrop)->setX((GameConfig::SCREEN_W - kfBackdropWidth * fScale) / 2);
	backdrop->LoadATFBackground(sPicture, std::move(onLoaded));
	return backdrop;
}

LoadingProgressBar* StartScreen::AddProgressBar()
{
	Ref<LoadingProgressBar> bar =
		New<LoadingProgressBar>(TextLook::kuiColour, TextLook::kuiOutline, kuiHoney);
	addChild(bar)->setPosition((GameConfig::SCREEN_W - bar->barWidth) / 2, GameConfig::SCREEN_H - kiBarUp);
	return bar;
}

TextObject* StartScreen::AddStatusText(const std::string& sText, int iSize)
{
	// The pictures are too lively to read on.
	Ref<display::Quad> shade = New<display::Quad>(GameConfig::SCREEN_W, kiShadeUp, kuiShade);
	shade->setAlpha(0.75);
	// The shade goes in before the text, so that it lies beneath it.
	addChild(shade)->setY(GameConfig::SCREEN_H - kiShadeUp);
	Ref<TextObject> text =
		New<TextObject>(sText, 0, GameConfig::SCREEN_H - kiStatusUp,
						TextOptions{.iSize = iSize, .iWidth = GameConfig::SCREEN_W, .iHeight = 2 * iSize});
	addChild(text);
	return text;
}

TextObject* StartScreen::AddVersionLine(const std::string& sText)
{
	Ref<TextObject> text =
		New<TextObject>(sText, 8, GameConfig::SCREEN_H - kiVersionUp,
						TextOptions{.iSize = 14, .iWidth = 500, .iHeight = 24, .sAlign = "left"});
	addChild(text);
	return text;
}

std::string StartScreen::Version() { return "V" + QMR::BuildVersion(); }

std::string StartScreen::VersionAndPlayer()
{
	return Version() + " ID: " + std::to_string(int64_t(ServerManager::Instance()->GetDatabaseUserID()));
}

void StartScreen::OfferRetry(const std::string& sProblem, int iRetriesMade, std::function<void()> retry)
{
	using namespace dialog;
	// With 0, 1 or 2 retries made the button is offered; from 3 on the card only advises a new
	// installation.
	bool bAgain = iRetriesMade < kiRetriesMax;
	addChild(New<DialogCard>(Description{
		.look = Look::Notice,
		.title = "Loading Error",
		.rows = {Text(sProblem),
				 Text(bAgain ? "Please make sure that your device has some space left, and try again."
							 : "Please install the game again.")},
		.wayOut = bAgain ? WayOut(Button{"RETRY", std::move(retry)}) : WayOut::EndedBy("closing the app"),
	}));
}

void StartScreen::ShowLoginError(const std::string& sMessage, int iErrorCode, const std::string& sAdvice,
								 std::function<void()> onOK)
{
	Ref<FacebookError> menu = New<FacebookError>("FB Error");
	menu->SetErrorText(sMessage + "\n\n" + sAdvice);
	menu->SetExitClickCallback(std::move(onOK));
	menu->Create();
	addChild(menu);
	// The log gets the error code, which the player isn't shown, and leaves out the advice.
	ServerManager::Instance()->AddLog("FB Login Error: " + sMessage + " : " + std::to_string(iErrorCode),
									  ServerManager::kiLogTypeLoginError, true);
}
