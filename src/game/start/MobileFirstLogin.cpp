/*
 * Shows two buttons and carries out the player's choice between a social login and a new house for
 * this device. UseFacebook starts the login and Tick watches for its success; NoFacebook has the
 * device checked if need be and then goes through SignUp to SignedUp. Both ways end in Finish,
 * which stores the choice and calls the callback. While a choice is under way the buttons are
 * hidden, and a timer, an error or a refused request brings them back for another try.
 */
#include "game/start/MobileFirstLogin.h"

#include "data/config/GameConfig.h"
#include "engine/utility/LocalStorage.h"
#include "engine/widgets/TextObject.h"
#include "engine/widgets/UIImageButton.h"
#include "game/start/SignInRecords.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/server/ServerManager.h"
#include "online/server/ServiceSettings.h"
#include "platform/base/Value.h"
#include "platform/device/SecureStore.h"
#include "platform/motion/Timer.h"

static constexpr int kiPopupWidth = 760, kiPopupHeight = 520, kiButtonWidth = 420, kiMargin = 50;
// A player who is stuck here for so long can read the device's id out to the support.
static constexpr double kfDeviceIDSeconds = 20;
static constexpr double kfSignUpPatience = 15, kfBlink = 0.01;

// An answer that came late would sign the device's account in, over whichever the player has chosen since.
static void GiveUpSignUp()
{
	ServerManager* pServer = ServerManager::Instance();
	pServer->SetCheckDeviceIDCallback(nullptr);
	pServer->KillRequest(ServerManager::kiRequestCheckDeviceID);
	pServer->KillRequest(ServerManager::kiRequestSignInDUID);
}

MobileFirstLogin::MobileFirstLogin(std::function<void()> onFinished, bool bDeviceChecked)
	: m_OnFinished(std::move(onFinished)), m_bDeviceChecked(bDeviceChecked)
{}

void MobileFirstLogin::Enter()
{
	AddTitlePicture(); // stands in until the backdrop is loaded
	AddBackdrop("mobileLogin/Backdrop.jpg");
	Ref<Sprite> popup = New<Sprite>();
	// Centres the popup on the screen. Its children are placed relative to its own corner.
	addChild(popup)->setPosition((GameConfig::SCREEN_W - kiPopupWidth) / 2,
								 (GameConfig::SCREEN_H - kiPopupHeight) / 2);
	Ref<TextObject> question =
		New<TextObject>("Do you want to Connect to Facebook to access an existing house, or start a "
						"new house from the beginning?",
						kiMargin, 145,
						TextOptions{.iSize = 32,
									.iWidth = kiPopupWidth - 2 * kiMargin,
									.iHeight = 140,
									.uiColour = TextLook::kuiOutline,
									.bOutline = false});
	question->setVisible(false); // it can't be read without its paper
	// The question becomes visible when the picture behind it has loaded.
	popup->LoadATFBackground("mobileLogin/Background.png", Bind(question, &TextObject::setVisible, true));
	popup->addChild(question);
	popup->addChild(m_pButtons);
	AddButton(UIImageButton::kiButtonImageFacebookLogin, 282, &MobileFirstLogin::UseFacebook);
	AddButton(UIImageButton::kiButtonImageFacebookNoThanks, 382, &MobileFirstLogin::NoFacebook);
	// The id takes the place of the version text in the same line.
	Timer::After(kfDeviceIDSeconds,
				 Bind(AddVersionLine(Version()), &TextObject::SetText, GameConfig::DEVICE_UID));
}

void MobileFirstLogin::AddButton(const char* sPicture, double y, void (MobileFirstLogin::*pClicked)())
{
	m_pButtons->addChild(New<UIImageButton>(Bind(this, pClicked), sPicture))
		->setPosition((kiPopupWidth - kiButtonWidth) / 2, y);
}

// A timer or a late error can still call this after Finish, and then the buttons have to stay
// hidden.
void MobileFirstLogin::ShowButtons() { m_pButtons->setVisible(!m_bFinished); }

void MobileFirstLogin::Tick(double)
{
	// LogInUser is given a callback for errors only, so success has to be looked for here. Finish
	// clears the flag, which keeps this from firing twice.
	if (m_bWaitsForFacebook && FacebookAPI::Instance()->LoggedIn())
		Finish(true);
}

void MobileFirstLogin::Destroy()
{
	// The requests would otherwise outlive the screen and answer to it after its end.
	GiveUpSignUp();
	StartScreen::Destroy();
}

void MobileFirstLogin::UseFacebook()
{
	GameConfig::USE_FACEBOOK = m_bWaitsForFacebook = true;
	m_pButtons->setVisible(false);
	// The buttons are gone for a hundredth of a second only. The player can then press again or
	// choose the other way while the login is still open.
	m_pButtonsReturn = Timer::After(kfBlink, Bind(this, &MobileFirstLogin::ShowButtons));
	FacebookAPI::Instance()->LogInUser(Bind(this, &MobileFirstLogin::LoginError));
}

void MobileFirstLogin::LoginError(bool bCancelled, const std::string& sMessage, bool, int iErrorCode)
{
	// A cancelled login needs no message. After any other error the buttons wait until the message
	// is confirmed.
	if (bCancelled)
		ShowButtons();
	else
		ShowLoginError(sMessage, iErrorCode, "Press OK to return to login screen.",
					   Bind(this, &MobileFirstLogin::ShowButtons));
}

void MobileFirstLogin::NoFacebook()
{
	GameConfig::USE_FACEBOOK = m_bWaitsForFacebook = false;
	m_pButtons->setVisible(false);
	// The short timer of UseFacebook may still be running and would bring the buttons back in the
	// middle of the sign-up.
	if (m_pButtonsReturn)
		m_pButtonsReturn->stop();
	m_pButtonsReturn = Timer::After(kfSignUpPatience, Bind(this, &MobileFirstLogin::ShowButtons));

	// Withdraws what an earlier press has left behind, so that two sign-ups are never under way
	// together.
	GiveUpSignUp();
	// The check made before this screen counts for one press. A later press finds false here and
	// asks the service again before SignUp.
	if (std::exchange(m_bDeviceChecked, false))
		return SignUp();
	ServerManager* pServer = ServerManager::Instance();
	pServer->SetCheckDeviceIDCallback(Bind(this, &MobileFirstLogin::SignUp));
	pServer->AddRequest(ServerManager::kiRequestCheckDeviceID,
						{GameConfig::DEVICE_UID, GameConfig::DEVICE_OS});
}

void MobileFirstLogin::SignUp()
{
	// On a service that others share the house opens to this device's id alone, which may be made up.
	if (!ServiceSettings::Instance()->IsLocal() && !SecureStore::Instance()->Write())
		return ShowLoginError("This device has no room left to remember you by.", -1, "Please make some.",
							  Bind(this, &MobileFirstLogin::ShowButtons));
	// LoginHandler registers its SignInCallback in the same place. With the listener removed, this
	// sign-up reports only to the two callbacks given below.
	ServerManager::Instance()->SetFBLoginCB(nullptr);
	ServerManager::Instance()->AddRequest(ServerManager::kiRequestSignInDUID, {SignInRecords::NewAccount()},
										  Bind(this, &MobileFirstLogin::SignUpAnswered),
										  Bind(this, &MobileFirstLogin::SignedUp));
}

void MobileFirstLogin::SignUpAnswered(int iResult)
{
	// On a failure the buttons come back at once instead of after the 15 seconds. Success is left
	// to SignedUp.
	if (iResult != ServerManager::kiRequestSuccess)
		ShowButtons();
}

void MobileFirstLogin::SignedUp()
{
	GameConfig::FIRST_RUN = true;
	LocalStorage::Instance()->SetString("Device_UDID", GameConfig::DEVICE_UID);
	// From here on the game goes by the id that the service has given the new account.
	FacebookAPI::Instance()->SetUserID(ServerManager::Instance()->GetUserID());
	Finish(false);
}

void MobileFirstLogin::Finish(bool bFacebook)
{
	// Set first, so that no later ShowButtons can offer the choice again.
	m_bFinished = true;
	m_bWaitsForFacebook = false;
	m_pButtons->setVisible(false);
	LocalStorage* pStorage = LocalStorage::Instance();
	// It may name somebody who played here before.
	pStorage->DeleteItem("Login_UserID_Facebook");
	// In this order, so that a start that is cut short between the two never signs in the wrong way.
	pStorage->SetBoolean("FacebookLogin", bFacebook);
	pStorage->SetBoolean("HasAccount", true);
	// Comes last, so that whoever takes over finds both marks stored.
	m_OnFinished();
}
