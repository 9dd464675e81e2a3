/*
 * Offers the social login, waits for it and decides what becomes of the game on the device. After
 * LOG IN, Update polls until the login is there and asks the server for that account's player.
 * Without one the device's game is moved over; with one the player chooses between the two in
 * SelectAccount. Failure or a long wait brings the buttons back.
 */
#include "screens/menu/social/LoginOffer.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "game/play/InPlay.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/server/ServerManager.h"
#include "platform/base/Members.h"
#include "screens/menu/social/AccountSwitch.h"
#include "screens/menu/social/FacebookError.h"
#include "screens/menu/social/SelectAccount.h"
#include "screens/menu/social/SocialPicture.h"
#include "world/collectable/CollectableManager.h"

void LoginOffer::Create()
{
	static constexpr std::pair<const char*, const char*> kaReasons[] = {
		{"ADD_FRIEND_2", "Find your friends and make them your neighbours."},
		{"shareLarge", "Share your news, and the gifts that come with it."},
		{"JEWELS", "Get 50 jewels for your first login!"},
	};
	// Kept now, because after the login GetUserID is asked again for the social account. Abandon
	// and SelectAccount need the device's id.
	m_MobileUserID = FacebookAPI::Instance()->GetUserID();
	m_bWaitsForLogin = false;
	++m_iAttempt;
	AddFrame({.sTitle = "PLAY WITH FRIENDS", .fHeight = 480, .onCross = Bind(this, &LoginOffer::Decline)});
	// The rows stand at 80, 192 and 304.
	double y = 80;
	for (const auto& [sPicture, sReason] : kaReasons) {
		Put(New<SocialPicture>("hud", sPicture, 88), 70, y);
		AddText(sReason, 26, {185, y + 10, 450, 78}, "left");
		y += 112;
	}
	m_LoginButton = AddButtons(
		{{"LOG IN", Bind(this, &LoginOffer::LoginTouched), UITextButton::kiButtonColourBlue, 240}})[0];
}

void LoginOffer::ShowButtons(bool bShown)
{
	if (!IsOpen())
		return;
	m_LoginButton->setVisible(bShown);
	m_pExitButton->setVisible(bShown);
}

void LoginOffer::Decline()
{
	AccountSwitch::Abandon(m_MobileUserID);
	Close();
}

void LoginOffer::LoginTouched()
{
	CollectableManager::Destroy();
	GameConfig::USE_FACEBOOK = m_bWaitsForLogin = true;
	ShowButtons(false);
	FacebookAPI::Instance()->LogInUser(Bind(this, &LoginOffer::LoginError));
}

void LoginOffer::LoginError(bool bCancelled, const std::string& sMessage, bool, int iCode)
{
	// A cancelled login needs no explanation, so just the buttons return.
	if (bCancelled || !IsOpen())
		return ShowButtons(true);
	Ref<FacebookError> box = New<FacebookError>("FB Error");
	box->SetErrorText(sMessage + "\n\nPress OK to return to offer screen.");
	box->SetExitClickCallback(Bind(this, &LoginOffer::ShowButtons, true));
	box->Create();
	// The box is a child of this menu, so the menu's own offset is taken off again: at (120, 60)
	// the box is put at (-120, -60).
	Put(box, -x(), -y());
	ServerManager::Instance()->AddLog("FB Login Error: " + sMessage + " : " + std::to_string(iCode),
									  ServerManager::kiLogTypeLoginError, true);
}

void LoginOffer::Update(double)
{
	constexpr double kfPatience = 5; // seconds, after which the player may try again or leave
	if (!m_bWaitsForLogin || !FacebookAPI::Instance()->LoggedIn())
		return;
	// Cleared before the request, which would otherwise go out again on each update.
	m_bWaitsForLogin = false;
	// The buttons return after 5 seconds, but a later reply still counts while the menu is open
	// and no newer attempt has raised m_iAttempt.
	Timer::After(kfPatience, Bind(this, &LoginOffer::ShowButtons, true));
	ServerManager::Instance()->RequestPlayerData(
		FacebookAPI::Instance()->GetUserID(),
		Bind(this, &LoginOffer::requestPlayerDataCallback, ++m_iAttempt));
}

void LoginOffer::requestPlayerDataCallback(int iAttempt, const Value& reply)
{
	if (iAttempt != m_iAttempt || !IsOpen())
		return;
	Close();
	const std::span<const Value> aPlayers = ListOf(reply, "player");
	if (aPlayers.empty())
		return AccountSwitch::Instance()->Take(AccountSwitch::Road::MoveDeviceGame);
	// The levels and the device's id are handed over before the menu runs. The first player in the
	// reply stands for the social game.
	GetMenu<SelectAccount>()->SetAccounts(PlayerStats::Instance()->GetLevel(),
										  IntOf(aPlayers[0], "CurrentLevel"), m_MobileUserID);
	RunMenu<SelectAccount>();
}
