/*
 * Lets the player pick a number of stars and sends the rating on. Touching a star stores its
 * index, lights the stars up to it and frees the rate button, which is greyed until then. A low
 * rating is handed to AppFeedback; a high one is logged and tracked, and then leads to the store
 * page or, on desktop, to a word of thanks.
 */
#include "screens/menu/system/RateTheApp.h"

#include "data/config/GameConfig.h"
#include "engine/sprite/SSSprite.h"
#include "game/play/InPlay.h"
#include "game/play/PlayerPrompts.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/server/ServerManager.h"
#include "platform/device/Device.h"
#include "screens/menu/system/AppFeedback.h"

static constexpr double kfUnlitStarAlpha = 0.25;

static std::string ReviewPage()
{
	// What is neither Android nor Amazon counts as iOS here. Desktop does not reach this function,
	// since RatePressed tests for it first.
	if (!GameConfig::IS_ANDROID && !GameConfig::IS_AMAZON_STORE)
		return GameConfig::REVIEW_PAGE_IOS;
	return std::string(GameConfig::IS_AMAZON_STORE ? GameConfig::STORE_PAGE_AMAZON
												   : GameConfig::STORE_PAGE_ANDROID) +
		   "&reviewId=0";
}

void RateTheApp::Create()
{
	constexpr double kfStar = 120, kfPitch = 136;
	AddFrame({.sTitle = "RATE QUILLMERE", .fWidth = 800, .bCross = false});
	AddText("How much do you like Quillmere?\nClick the stars to rate.", 30, {40, 84, 720, 100});
	for (int i = 0; i < std::ssize(m_Stars); ++i) {
		// The third star, i = 2, stands in the middle. In a frame 800 wide the stars begin at x =
		// 68, 204, 340, 476 and 612.
		Sprite* pStar =
			Put(New<SSSprite>("hud", "LEVEL_BIG"), (m_fFrameWidth - kfStar) / 2 + (i - 2) * kfPitch, 204);
		pStar->setScale(kfStar / pStar->width());
		pStar->setAlpha(kfUnlitStarAlpha);
		pStar->setName("star_" + std::to_string(i + 1));
		pStar->AddTouchEvent({}, Bind(this, &RateTheApp::StarTouched, i));
		m_Stars[i] = pStar;
	}
	m_StarText = AddText("", 30, {40, 352, 720, 50});
	m_rateButton =
		AddButtons({{"NO\nTHANKS", Bind(this, &RateTheApp::CancelPressed), UITextButton::kiButtonColourRed},
					{"NOT\nNOW", Bind(this, &RateTheApp::LaterPressed), UITextButton::kiButtonColourYellow},
					{"RATE IT", Bind(this, &RateTheApp::RatePressed)}})
			.back();
	// Without a touch m_iStarRating is 0, which would pass for a rating of one star.
	m_rateButton->SetIsGreyed(true);
}

void RateTheApp::StarTouched(int iStar)
{
	m_iStarRating = iStar;
	for (int i = 0; i < std::ssize(m_Stars); ++i)
		m_Stars[i]->setAlpha(i <= iStar ? 1 : kfUnlitStarAlpha);
	m_StarText->SetText(std::to_string(iStar + 1) + (iStar == 0 ? " Star" : " Stars"));
	m_rateButton->SetIsGreyed(false);
}

void RateTheApp::CancelPressed()
{
	Close();
	PlayerPrompts::Instance()->DisabledRateApp(true);
}

void RateTheApp::LaterPressed()
{
	Close();
	PlayerPrompts::Instance()->PostPoneRateApp();
}

void RateTheApp::RatePressed()
{
	// Ratings count from 0, so 3 means four stars: 0 to 2 go to the feedback menu, 3 and 4 go on
	// below.
	constexpr int kiFourStars = 3;
	Close();
	if (m_iStarRating < kiFourStars) {
		GetMenu<AppFeedback>()->SetStarRating(m_iStarRating);
		RunMenu<AppFeedback>();
		return;
	}
	// The logged number counts from 0 too: five stars are sent as "Feedback_4".
	std::string sFeedback = "Feedback_" + std::to_string(m_iStarRating);
	ServerManager::Instance()->AddLog(sFeedback, ServerManager::kiLogTypeFeedback, true);
	AnalyticsManager::Instance()->TrackEvent("Review " + sFeedback);
	PlayerPrompts::Instance()->DisabledRateApp(false);
	if (GameConfig::IS_DESKTOP) // which has no store to go to
		ShowPopup("Thank you! I shall carry your stars to those who built the house.");
	else
		Device::OpenPage(ReviewPage());
}
