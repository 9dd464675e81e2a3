#include "game/play/GamePrompts.h"

#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "engine/utility/LocalStorage.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/Occasions.h"
#include "game/play/PlayerPrompts.h"
#include "goals/tutorial/Tutorial.h"
#include "online/ad/AdManager.h"
#include "online/ad/TapJoyHandler.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/facebookUtil/FacebookAppRequests.h"
#include "online/facebookUtil/GiftHandler.h"
#include "screens/WhatIsOpen.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudAnnouncementDialog.h"
#include "screens/menu/house/HouseMenu.h"

// Each waits for so many seconds of play, so that they come in this order.
static constexpr double kfGiftTime = 0.5, kfInboxTime = 1.5, kfRenameTime = 2, kfRateTime = 2.5;
static constexpr double kfRenameDelay = 0.5;
static constexpr int kiTermsY = 14;

// ---- Terms and consent

void GamePrompts::CheckTerms()
{
	m_bShowTerms = PlayerPrompts::ShouldShowTerms();
	if (!m_bShowTerms)
		return CheckOptIn();
	Ghost::Instance()->ShowTermsDialog(
		"To continue playing this app, you need to confirm that you agree to our terms of service",
		{.iBubbleY = kiTermsY, .onDismissed = Bind(&m_Game, &GamePrompts::TermsAccepted)});
}

void GamePrompts::TermsAccepted()
{
	Inventory::Instance()->SetItem(InventoryItem::kiTermsAccepted, GameConfig::SERVER_TERMS_VERSION);
	CheckOptIn();
}

void GamePrompts::CheckOptIn()
{
	if (Inventory::Instance()->HasItem(InventoryItem::kiPersonalisedAds))
		return TermsSettled();
	m_bShowTerms = true;
	Ghost::Instance()->ShowText(
		"We use an identifier on your device with your consent in order to provide you with "
		"tailored content and present you relevant advertising that fits your interest.",
		{.iBubbleY = kiTermsY, .onDismissed = Bind(&m_Game, &GamePrompts::OptInPage2)});
}

void GamePrompts::OptInPage2()
{
	Ghost::Instance()->ShowOptInDialog(
		"If you do not wish to receive personalised ads, press the opt out button.",
		{.iBubbleY = kiTermsY, .onDismissed = Bind(&m_Game, &GamePrompts::OptInChosen)});
}

void GamePrompts::OptInChosen()
{
	AdManager::Instance()->SetupGDPR();
	TapJoyHandler::Instance()->SetupGDPR();
	AnalyticsManager::Instance()->SetupGDPR();
	TermsSettled();
}

void GamePrompts::TermsSettled()
{
	m_bShowTerms = false;
	if (std::exchange(m_bShowIntroAfterTerms, false))
		m_Game.BeginGhostIntroDialog();
}

void GamePrompts::IntroduceGhost()
{
	if (m_bCheckTerms || m_bShowTerms)
		m_bShowIntroAfterTerms = true;
	else
		m_Game.BeginGhostIntroDialog();
}

// ---- What waits for the first seconds of play

void GamePrompts::NoteWaitingPrompts(bool afterReconnect)
{
	// After signing in, the account may be another, or the last questions were cut short.
	if (!afterReconnect) {
		m_bCheckTerms = true;
		m_bShowTerms = m_bShowIntroAfterTerms = false;
		if (FacebookAppRequests::Instance()->GetNumRequests() > 0 && !Tutorial::Instance()->Running())
			m_bShowFacebookNotifications = true;
	}
	m_bFBRewardJewels = LocalStorage::Instance()->GetString(GiftHandler::ksLoginGiftDue) ==
						FacebookAPI::Instance()->GetUserID();
	GiftHandler::Instance()->RecallComeBackGift();
}

void GamePrompts::UpdateTerms()
{
	if (m_bCheckTerms && !Ghost::Instance()->Active()) {
		m_bCheckTerms = false;
		CheckTerms();
	}
}

void GamePrompts::UpdateGifts()
{
	// The service may take its time over a gift, and the player be in the midst of something by then.
	if (m_bShowTerms || m_Game.GetGameUpTime() <= kfGiftTime || !MayNow(Want::News))
		return;

	GiftHandler* pGifts = GiftHandler::Instance();
	// The tutorial saves nothing between its checkpoints: a gift would be noted as taken, and its pay lost.
	if (Tutorial::Instance()->Running() && !pGifts->IsNextRefused())
		return;
	if (pGifts->GiftAwarded() && pGifts->GiftChecked())
		m_Game.RunMenu("Gift Popup");
	else if (m_bFBRewardJewels && !Inventory::Instance()->HasItem(InventoryItem::kiItemFacebookJewelReward)) {
		m_bFBRewardJewels = false;
		pGifts->AddFacebookLoginGift();
		m_Game.RunMenu("Gift Popup");
		LocalStorage::Instance()->DeleteItem(GiftHandler::ksLoginGiftDue);
	}
}

void GamePrompts::UpdateLatePrompts()
{
	PlayerPrompts* pPrompts = PlayerPrompts::Instance();
	auto MayAskAfter = [&](double fSeconds) {
		return m_Game.GetGameUpTime() > fSeconds && MayNow(Want::News);
	};
	auto RunOutsideTutorial = [&](const char* sMenu) {
		if (!Tutorial::Instance()->Running())
			m_Game.RunMenu(sMenu);
	};

	if (m_bShowFacebookNotifications && MayAskAfter(kfInboxTime)) {
		m_bShowFacebookNotifications = false;
		RunOutsideTutorial("Facebook Notifications");
	}
	// He asks until the house has a name, and so only if there is a menu to name it in.
	if (pPrompts->ShouldShowRenameHouse() && MayAskAfter(kfRenameTime))
		Ghost::Instance()->ShowMessage(
			Ghost::kiMessageRenameHouse,
			{.fDelay = kfRenameDelay, .onEnded = Bind(&m_Game, &GamePrompts::StartRenameHouseCallback)});
	// Whoever is still being shown around has enough to take in.
	if (MayAskAfter(kfRateTime) && !Tutorial::Instance()->Running())
		Occasions::Instance()->TellNews();
	if (pPrompts->ShouldShowRateApp() && MayAskAfter(kfRateTime)) {
		RunOutsideTutorial("Rate App");
		pPrompts->ShouldShowRateApp(true);
	}
}

void GamePrompts::ShowAnnouncementDialog()
{
	constexpr size_t kuMostPages = 25;
	const int32_t iHeard = Inventory::Instance()->GetAnnouncementLevel();
	if (GameStats::Instance()->GetLatestAnnouncementLevel() <= iHeard || !MayNow(Want::Question))
		return;
	std::vector<Announcement> aDue = GameStats::Instance()->GetAnnouncements(Announcement::TYPE_SPLASH);
	std::erase_if(aDue, [=](const Announcement& news) { return news.level <= iHeard; });
	aDue.erase(aDue.begin(), aDue.end() - std::min(aDue.size(), kuMostPages));
	auto dialog = New<HudAnnouncementDialog>();
	dialog->SetAnnouncements(aDue);
	dialog->Show();
}

void GamePrompts::StartRenameHouseCallback()
{
	if (m_Game.RunMenu(HouseMenu::ksName))
		m_Game.GetHouseMenu()->EditHouseNameClick();
}
