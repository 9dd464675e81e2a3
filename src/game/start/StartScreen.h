#pragma once

#include "engine/sprite/Sprite.h"

class LoadingProgressBar;
class TextObject;

// One of the screens on the way into play. The root makes it, enters it, ticks it every frame and destroys it
// when the next one is due. They all look alike: a picture, and along the bottom edge a line of text, a bar
// and the version.
class StartScreen : public Sprite
{
public:
	virtual void Enter() {}
	virtual void Tick(double fSeconds) {}
	virtual void Destroy();

protected:
	// How often the player is offered to try again what has failed.
	static constexpr int kiRetriesMax = 3;

	StartScreen();

	void AddTitlePicture();
	// Another picture, of 1136 x 640, made to fill the screen.
	Sprite* AddBackdrop(const std::string& sPicture, std::function<void()> onLoaded = {});
	LoadingProgressBar* AddProgressBar();
	// On a dark strip, which the bar and the version share.
	TextObject* AddStatusText(const std::string& sText, int iSize = 22);
	TextObject* AddVersionLine(const std::string& sText);
	static std::string Version();
	static std::string VersionAndPlayer();

	// Says what is wrong with the game's files. The button is there until it has been tried often enough.
	void OfferRetry(const std::string& sProblem, int iRetriesMade, std::function<void()> retry);
	// A login at the social network has failed; the advice says what OK does.
	void ShowLoginError(const std::string& sMessage, int iErrorCode, const std::string& sAdvice,
						std::function<void()> onOK);
};
