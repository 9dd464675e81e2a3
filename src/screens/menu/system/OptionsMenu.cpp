/*
 * Offers volume, help, support, login and the deletion of the game. Create lays it all out, and
 * Update then hides what needs a connection and drives a pending logout. Reset and logout both end
 * in LeaveAccount but get there differently: a reset waits for the service's answer through
 * ResetAnswered, while a logout waits in Update until the last save is through or time runs out.
 */
#include "screens/menu/system/OptionsMenu.h"

#include "data/config/GameConfig.h"
#include "engine/sprite/SSSprite.h"
#include "engine/utility/LocalStorage.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "game/start/LoginHandler.h"
#include "online/server/ConnectionManager.h"
#include "online/server/ServerManager.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Value.h"
#include "platform/device/Device.h"
#include "screens/menu/system/HelpMenu.h"
#include "screens/menu/system/LeaveAccount.h"
#include "screens/menu/system/RedeemMenu.h"
#include "world/collectable/CollectableManager.h"

void OptionsMenu::Create()
{
	// No logout is pending in a fresh menu. This must come before the Update(0) below, which would
	// otherwise go on with an old wait.
	m_fLogoutWait.reset();
	AddFrame({.sTitle = "OPTIONS"});
	AddVolume("MUSIC_2_BUTTON", GameConfig::SFX_VOLUME, GameConfig::SetSFXVolume, 152);
	AddVolume("MUSIC_BUTTON", GameConfig::MUSIC_VOLUME, GameConfig::SetMusicVolume, 256);
	AddPlates();
	AddSmallPrint();
	// Sets the online buttons at once, so that they do not show for a moment without a connection.
	Update(0);
}

void OptionsMenu::AddVolume(const char* pIcon, double fVolume, OptionsSlider::Callback set, double y)
{
	Ref<Sprite> icon = New<SSSprite>("hud", pIcon);
	// The icon is centred on x 135 and 46 below the row's top: one of 60 by 60 in the row at 152
	// lands at 105, 168.
	Put(icon, std::round(135 - icon->width() / 2), std::round(y + 46 - icon->height() / 2));
	Put(New<OptionsSlider>(std::move(set)), 200, y)->SetVolume(fVolume);
}

void OptionsMenu::AddPlates()
{
	using Plate = UITextButton;
	constexpr double kfTop = 68, kfBottom = 362, kfWidth = 151, kfGap = 15;
	// The two middle plates keep 15 each from the centre line. In a frame 800 wide they start at
	// 234 and 415.
	const double fMiddle = m_fFrameWidth / 2, fLeftOfMiddle = fMiddle - kfGap - kfWidth;
	const MenuButton reset{"DELETE", Bind(this, &OptionsMenu::AskToReset, size_t(0)),
						   Plate::kiButtonColourRed};
	const MenuButton help{"INFO", Bind(this, &OptionsMenu::GoOnTo, HelpMenu::ksName)};
	const MenuButton support{"SUPPORT", Bind(this, &OptionsMenu::MailButtonTouched),
							 Plate::kiButtonColourBlue};

	// On the social network's page the login is the page's own, and so are the offers.
	if (GameConfig::Instance()->DeviceFacebook()) {
		AddButton(help, fLeftOfMiddle, kfBottom);
		// Only what needs the service goes in here. Help and support stay visible offline.
		m_aOnlineButtons = {AddButton(reset, fMiddle + kfGap, kfBottom)};
		AddButton(support, m_fFrameWidth - kfWidth - 20, kfBottom);
		return;
	}
	const MenuButton login =
		GameConfig::USE_FACEBOOK
			? MenuButton{"LOG OUT", Bind(this, &OptionsMenu::LogoutTouched), Plate::kiButtonColourRed}
			: MenuButton{"LOGIN", Bind(this, &OptionsMenu::GoOnTo, "Login Offer"), Plate::kiButtonColourBlue};
	const MenuButton redeem{"REDEEM\nOFFER", Bind(this, &OptionsMenu::GoOnTo, RedeemMenu::ksName)};
	m_aOnlineButtons = {AddButton(reset, fLeftOfMiddle, kfTop), AddButton(redeem, fMiddle + kfGap, kfTop),
						AddButton(login, 70, kfBottom)};
	AddButton(help, std::round(fMiddle - kfWidth / 2), kfBottom);
	AddButton(support, m_fFrameWidth - kfWidth - 70, kfBottom);
}

void OptionsMenu::AddSmallPrint()
{
	const display::Rectangle terms{m_fFrameWidth - 280, 446, 250, 45};
	AddText("Terms & Conditions", 20, terms, "right");
	// Covers the same rectangle as the words and is added after them, so it lies on top and takes
	// the touch for the whole area.
	Ref<Sprite> zone = New<ColouredPoly>(terms.x, terms.y, terms.width, terms.height, 0, 0);
	zone->AddTouchEvent({}, Bind(this, &OptionsMenu::TermsTouched));
	addChild(zone);
	if (GameConfig::USE_VERSION_NUMBER)
		AddText("V" + QMR::BuildVersion() +
					" ID: " + std::to_string(int64_t(ServerManager::Instance()->GetDatabaseUserID())),
				20, {32, terms.y, 340, terms.height}, "left");
}

void OptionsMenu::Update(double fSeconds)
{
	for (const Weak<UITextButton>& button : m_aOnlineButtons)
		if (button)
			button->setVisible(ConnectionManager::Instance()->Connected());
	if (m_fLogoutWait)
		WaitForLastSave(fSeconds);
}

void OptionsMenu::GoOnTo(const char* pMenu)
{
	Close();
	RunMenu(pMenu);
}

void OptionsMenu::TermsTouched()
{
	if (!Device::OpenPage(GameConfig::TERMS_PAGE))
		Say("I can find no browser here. The terms are at\n" + GameConfig::TERMS_PAGE);
}

void OptionsMenu::MailButtonTouched()
{
	const int64_t iUserID = ServerManager::Instance()->GetDatabaseUserID();
	// The build and the user ID travel in the subject, which is why the body and the help text ask
	// the player to leave it alone.
	const std::string sSubject =
		"Quillmere Support - " + GameConfig::GetSupportDetails(QMR::BuildVersion(), iUserID);
	if (!Device::ComposeMail(
			{.sTo = GameConfig::SUPPORT_ADDRESS,
			 .sSubject = sSubject,
			 .sBody = "Please enter your query here, important - do not remove subject line, this is "
					  "required if we need to look into your account."}))
		Say(std::string("I can find no mail program here.\nPlease write to ") + GameConfig::SUPPORT_ADDRESS);
}

// ---- Resetting the game. Nothing on the device is touched until the service has deleted the account.

void OptionsMenu::AskToReset(size_t iQuestion)
{
	static constexpr std::array kaQuestions = {
		"Are you sure you want to reset your game? You'll lose all progress! Proceed?",
		"You will lose ALL progress and will not be able to recover the game being deleted! Still proceed?",
		"Are you REALLY sure you want to proceed? Final check - there's no going back..."};
	// Each yes calls this again with the next index. Questions 0, 1 and 2 are asked in turn, and 3
	// falls through to the deletion.
	if (iQuestion < kaQuestions.size())
		return Ask(kaQuestions[iQuestion], Bind(this, &OptionsMenu::AskToReset, iQuestion + 1));
	Close();
	// A negative result counts as a failure at once, so the player is told even if the request was
	// not taken on.
	if (ServerManager::Instance()->AddRequest(ServerManager::kiRequestDeleteAllRecords_DEBUG, {},
											  Bind(this, &OptionsMenu::ResetAnswered)) < 0)
		ResetAnswered(ServerManager::kiRequestFailure);
}

void OptionsMenu::ResetAnswered(int iResult)
{
	if (iResult == ServerManager::kiRequestSuccess) {
		// Done for a reset only. A logout leaves this entry, since that game still exists.
		LocalStorage::Instance()->DeleteItem(LoginHandler::ksHouseOf); // there is none to come back to
		LeaveAccount();
	} else
		ShowPopup("I am afraid your game could not be reset. Please try again later.");
}

// ---- Logging out. The game lives on, so all of it has to reach the service first.

void OptionsMenu::LogoutTouched()
{
	Ask("Are you sure you want to log out?", Bind(this, &OptionsMenu::SaveForLogout));
}

void OptionsMenu::SaveForLogout()
{
	// Greys the buttons so that nothing else is begun during the wait.
	for (int i = 0; i < numChildren(); ++i)
		if (auto* pButton = dynamic_cast<TouchButton*>(getChildAt(i)))
			pButton->SetIsGreyed(true);
	// Both are set before the save is asked for. If its callback came at once, setting them
	// afterwards would wipe out the answer.
	m_fLogoutWait = 0;
	m_bLastSaveMade = false;
	GameMain::Instance()->SaveBeforeLeaving(Bind(this, &OptionsMenu::LastSaveMade));
}

void OptionsMenu::WaitForLastSave(double fSeconds)
{
	constexpr double kfPatience = 15;
	// The callback alone is not enough: no save may be under way and no data may be left to send.
	bool bSaved = m_bLastSaveMade && !GameMain::Instance()->IsSaveInFlight() &&
				  !GameDataManager::Instance()->HasSaveData();
	// Time is added only while something is unsaved. In steps of 0.5 seconds the 30th call reaches
	// 15 and gives up, but a save found complete on that call still counts.
	if (!bSaved && (*m_fLogoutWait += fSeconds) < kfPatience)
		return;
	// Ends the wait, so that Update does not come back here and finish the logout twice.
	m_fLogoutWait.reset();
	Close();
	if (!bSaved) {
		ShowPopup("Your latest changes could not be saved, so I have left you logged in.");
		return;
	}
	CollectableManager::Destroy();
	LeaveAccount();
}
