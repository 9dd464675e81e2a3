/*
 * Takes the player from start-up to a loaded house by a chain of steps, each started through
 * SetState() and mostly left by a server callback. A first connection logs in, gets the flags,
 * settles the offline journal, uploads it, registers the device, and then fetches the house and
 * the neighbours. A reload skips the login and begins with the upload, then fetches the player's
 * house or a neighbour's. The order matters: the journal is dealt with before the house is
 * fetched.
 */
#include "game/start/InitialConnectionScreen.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "engine/sprite/RoundedBox.h"
#include "engine/utility/LocalStorage.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/start/LoadingProgressBar.h"
#include "game/start/LoginHandler.h"
#include "game/start/SignInRecords.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "online/server/LostHouse.h"
#include "online/server/ServerManager.h"
#include "online/server/gamedata/GameDataManager.h"
#include "online/server/gamedata/KnownHouses.h"
#include "platform/base/Jobs.h"
#include "platform/base/Members.h"
#include "platform/motion/Timer.h"
#include "screens/dialogs/DialogCard.h"

using Self = InitialConnectionScreen;

// The screen is seen before the work begins.
static constexpr int kiPauseFrames = 10;
static constexpr double kfNeighbourPatience = 8;
static constexpr int kiMessageWidth = 820, kiMessageHeight = 82, kiMessageUp = 196;

// A key that was never stored reads as an empty string, which LogInAs() takes as nobody known.
static std::string Stored(const char* sKey) { return LocalStorage::Instance()->GetString(sKey).value_or(""); }

InitialConnectionScreen::InitialConnectionScreen(bool bReload) : m_bReload(bReload)
{
	AddTitlePicture();
	m_Status.emplace(AddStatusText(""), "Connecting to Server");
	m_pVersion = AddVersionLine(Version());
}

void InitialConnectionScreen::Destroy()
{
	// The handler and the game outlive this screen, so they must let go of its callbacks.
	LoginHandler::Instance()->StopListening();
	GameMain::Instance()->SetGameFlagsCallback(nullptr);
	StartScreen::Destroy();
}

void InitialConnectionScreen::Tick(double)
{
	m_Status->Tick();
	// No step is set until the pause is over; with 10 frames, the eleventh tick starts the first.
	// After that, Tick() only watches for the Facebook login and the progress of an upload.
	if (!m_Step && ++m_iPause > kiPauseFrames)
		SetState(m_bReload ? &Self::UploadSaveData : &Self::MobileLoginCheck);
	else if (m_Step == &Self::ConnectFacebook && FacebookAPI::Instance()->LoggedIn())
		SetState(&Self::LogIn);
	else if (m_pBar)
		m_pBar->SetProgress(GameDataManager::Instance()->UpdateUpload());
}

void InitialConnectionScreen::SetState(Step step)
{
	// The new step is stored before it runs, so a step may itself call SetState() and the
	// innermost one stays current. Asking for the current step again does nothing, which keeps it
	// from sending its request twice.
	if (std::exchange(m_Step, step) != step)
		(this->*step)();
}

// ---- Who plays

void InitialConnectionScreen::MobileLoginCheck()
{
	m_Status->Set("Connecting");
	FacebookAPI* pFacebook = FacebookAPI::Instance();
	// Here Facebook itself provides the login, so nothing stored on the device is looked at.
	if (GameConfig::Instance()->DeviceFacebook()) {
		pFacebook->Initialise();
		return SetState(&Self::ConnectFacebook);
	}
	if (!LocalStorage::Instance()->HasItem("HasAccount"))
		return SetState(&Self::AskHowToLogIn);

	GameConfig::USE_FACEBOOK = LocalStorage::Instance()->GetBoolean("FacebookLogin");
	// The device's own id comes first, and the stored one serves only where the device has none.
	if (!GameConfig::USE_FACEBOOK)
		LogInAs(GameConfig::DEVICE_UID.empty() ? Stored("Mobile_UserID") : GameConfig::DEVICE_UID);
	else if (!pFacebook->IsLoggedIn()) {
		SetState(&Self::ConnectFacebook);
		pFacebook->LogInUser(Bind(this, &Self::LoginError));
	} else if (pFacebook->HasValidToken())
		FacebookAuthorised();
	else
		pFacebook->Reauthorize(Bind(this, &Self::FacebookAuthorised));
}

// Sends nothing itself. Tick() goes on to LogIn() from this step as soon as Facebook reports a
// login; the callback given to LogInUser() handles failure.
void InitialConnectionScreen::ConnectFacebook() { m_Status->Set("Connecting to Facebook"); }

// Who has played here before need not wait for their profile.
void InitialConnectionScreen::FacebookAuthorised()
{
	// A stored id that IsSocialID() refuses goes the longer way, through a Facebook login.
	if (std::string sKnown = Stored("Login_UserID_Facebook"); LoginHandler::IsSocialID(sKnown)) {
		FacebookAPI::Instance()->SetupUserDetails();
		return LogInAs(sKnown);
	}
	FacebookAPI::Instance()->LogInUser(Bind(this, &Self::LoginError));
	SetState(&Self::ConnectFacebook);
}

void InitialConnectionScreen::LoginError(bool bCancelled, const std::string& sMessage, bool, int iErrorCode)
{
	// A player who cancelled has made a choice and gets no error message, only the question again.
	if (bCancelled)
		SetState(&Self::AskHowToLogIn);
	else
		ShowLoginError(sMessage, iErrorCode, "Press OK to login without Facebook",
					   Bind(this, &Self::FBErrorClicked));
}

// Without a token the service lets nobody into that house, whatever their id.
void InitialConnectionScreen::FBErrorClicked()
{
	// An empty id makes LogInAs() ask the player how to log in.
	LogInAs(FacebookAPI::Instance()->HasValidToken() ? Stored("Login_UserID_Facebook") : "");
}

void InitialConnectionScreen::LogInAs(const std::string& sUserID)
{
	FacebookAPI::Instance()->SetUserID(sUserID);
	if (GameConfig::USE_FACEBOOK)
		DebugSettings::Instance()->m_FacebookUserID = sUserID;
	// Each way of logging in that knows its id ends here, so the empty case is handled once.
	SetState(sUserID.empty() ? &Self::AskHowToLogIn : &Self::LogIn);
}

void InitialConnectionScreen::AskHowToLogIn() { QMR::RequestNewGameState(QMR::kiGameStateMobileFirstLogin); }

void InitialConnectionScreen::LogIn()
{
	m_Status->SetAtOnce("Logging In");
	// The third callback sends the player back to the question, where another way can be chosen.
	LoginHandler::Reload()->LogIn(Bind(this, &Self::SignInComplete), Bind(this, &Self::SetConnectionString),
								  Then(&Self::AskHowToLogIn));
}

void InitialConnectionScreen::SignInComplete()
{
	SetState(&Self::GetGameFlags);
	// The player is known only now, so the line that showed just the version gains them.
	m_pVersion->SetText(VersionAndPlayer());
}

// ---- The flags, and what was played off line

void InitialConnectionScreen::GetGameFlags()
{
	m_Status->Set("Logged In");
	// Registered before the request, so that the reply finds it.
	GameMain::Instance()->SetGameFlagsCallback(Bind(this, &Self::GameFlagsRecieved));
	ServerManager::Instance()->AddRequest(ServerManager::kiGetGameFlags, {});
}

void InitialConnectionScreen::GameFlagsRecieved()
{
	// The journal must be turned to the player who signed in before anyone asks whether it holds
	// unsent play.
	GameDataManager::Instance()->GoToOwner(Bind(this, &Self::JournalIsOwn));
}

void InitialConnectionScreen::JournalIsOwn(bool bPlayedElsewhere)
{
	GameDataManager* pJournal = GameDataManager::Instance();
	// An account that no device has played yet is not the one that the journal was written for, though a new
	// store may have given it the same number.
	if (GameConfig::LAST_DEVICE_ID.empty() && pJournal->HasSaveData())
		LostHouse::SetJournalAside();
	// Asked again, as the journal may just have been set aside. Play on another device matters
	// only if there is unsent play here; otherwise there is nothing to conflict.
	if (bPlayedElsewhere && pJournal->HasSaveData())
		GameMain::Instance()->BeginSaveInvalidDialog(Bind(this, &Self::SaveInvalidCallback));
	else
		SetState(&Self::UploadSaveData);
}

void InitialConnectionScreen::SaveInvalidCallback()
{
	// The journal is dropped without being sent, so this goes past UploadSaveData() and joins the
	// chain behind it.
	GameDataManager::Instance()->DeleteSaveData();
	ServerManager::Instance()->AddGSLog("save_invalid", "Last Device ID: " + GameConfig::LAST_DEVICE_ID +
															", This Device ID: " + GameConfig::DEVICE_UID);
	SetState(&Self::SetLastDeviceID);
}

void InitialConnectionScreen::UploadSaveData()
{
	// False means that there is nothing to upload and no callback to wait for, so the next step is
	// called directly.
	if (!GameDataManager::Instance()->UploadAllSavedData(Bind(this, &Self::saveDataUploaded)))
		return saveDataUploaded();
	m_Status->Set("Uploading save data");
	// While the bar exists, Tick() calls UpdateUpload() and shows what it returns.
	m_pBar = AddProgressBar();
	Ref<RoundedBox> plate =
		New<RoundedBox>(kiMessageWidth, kiMessageHeight, 18, TextLook::kuiColour, 3, TextLook::kuiOutline);
	plate->addChild(New<TextObject>("Saving game progress to Server. This may take some time, please do not "
									"close the game down as it may result in your game progress being lost.",
									16, 14,
									TextOptions{.iSize = 20,
												.iWidth = kiMessageWidth - 32,
												.iHeight = kiMessageHeight,
												.uiColour = TextLook::kuiOutline,
												.bOutline = false}));
	// Centred, with its top edge 196 above the bottom: on a screen of 1024 by 768 that is (1024 -
	// 820) / 2 = 102 and 768 - 196 = 572.
	addChild(plate)->setPosition((GameConfig::SCREEN_W - kiMessageWidth) / 2,
								 GameConfig::SCREEN_H - kiMessageUp);
	m_pSavingMessage = plate.get();
}

void InitialConnectionScreen::saveDataUploaded()
{
	// The bar and the message are made together, so one test covers both. Neither exists when
	// there was nothing to upload.
	if (m_pBar) {
		m_pBar->Destroy();
		m_pSavingMessage->dispose();
	}
	// A reload was signed in before, so it need not register the device again.
	if (!m_bReload)
		SetState(&Self::SetLastDeviceID);
	else
		SetState(QMR::m_bVisitingMode ? &Self::GetHouseDataNeighbour : &Self::GetHouseData);
}

// Not before the journal is gone from the disk: it was written before this, and would look left behind.
void InitialConnectionScreen::SetLastDeviceID()
{
	// The empty job only holds a place in the queue: when its turn is over, the writes queued
	// before it are done.
	Jobs::RunInOrder([] {}, Bind(this, &Self::SendLastDeviceID));
}

void InitialConnectionScreen::SendLastDeviceID()
{
	// The id is taken from the same details that are sent, so LAST_DEVICE_ID later becomes exactly
	// what the service was told.
	const Value details = SignInRecords::DeviceDetails();
	KnownHouses().GetsMark(TextOf(details, "DeviceUDID"));
	ServerManager::Instance()->AddRequest(ServerManager::kiSendDeviceID, {details}, nullptr,
										  Bind(this, &Self::DeviceIDSent, TextOf(details, "DeviceUDID")));
}

void InitialConnectionScreen::DeviceIDSent(const std::string& sID)
{
	// Set only when the reply has come, so a request that got none leaves the old id standing.
	GameConfig::LAST_DEVICE_ID = sID;
	SetState(&Self::GetHouseData);
}

// ---- The house and its neighbours

void InitialConnectionScreen::GetHouseData()
{
	m_Status->SetAtOnce("Retrieving House Data");
	LoginHandler::Instance()->GetHouseDataCallback(Bind(this, &Self::HouseDataLoaded));
	LoginHandler::Instance()->GetHouseDataFromServer();
}

void InitialConnectionScreen::GetHouseDataNeighbour()
{
	m_Status->SetAtOnce("Retrieving Neighbour Data");
	LoginHandler::Reload()->GetNeighbourData(Bind(this, &Self::HouseDataLoaded));
	// The timer cancels nothing: the request goes on, and a house that comes late is still taken.
	Timer::After(kfNeighbourPatience, Bind(this, &Self::OfferToTurnBack));
}

// The house of somebody who is a neighbour no longer never comes, however often it is asked for.
void InitialConnectionScreen::OfferToTurnBack()
{
	using namespace dialog;
	// A visit that was refused has its own way home on the screen.
	if (GameMain::Instance()->NoticeStopsPlay()) {
		// Looks again after another 8 seconds, as the notice may be gone by then and the house
		// still not here.
		Timer::After(kfNeighbourPatience, Bind(this, &Self::OfferToTurnBack));
		return;
	}
	// The card lies over a visit that is still waiting, so the house can arrive while it is open.
	addChild(New<DialogCard>(Description{
		.look = Look::Notice,
		.rows = {Text("Your neighbour isn't answering the door. You can keep "
					  "waiting, or go home.")},
		.wayOut = Button{"GO HOME", Bind(this, &Self::TurnBack)},
	}));
}

void InitialConnectionScreen::TurnBack()
{
	// A house that has just come must not be loaded as the player's own.
	if (!LoginHandler::Instance()->GetHouseData().is_null())
		return;
	// The visit is ended before the player's own house is asked for. m_bReload is still true, so
	// that house also leaves HouseDataLoaded() by the reload branch.
	GameMain::Instance()->TurnBack();
	SetState(&Self::GetHouseData);
}

void InitialConnectionScreen::HouseDataLoaded()
{
	// A reload needs nothing but the house. On a first connection, old Facebook friends are
	// converted before the neighbours are fetched, so that the list can include them.
	if (m_bReload)
		QMR::RequestNewGameState(QMR::kiGameStateReloadHouseAfterConnection);
	else if (GameConfig::USE_FACEBOOK && !GameConfig::CONVERTED_FRIENDS)
		SetState(&Self::ConvertNeighbours);
	else
		SetState(&Self::GetNeighbourData);
}

void InitialConnectionScreen::ConvertNeighbours()
{
	m_Status->Set("Moving in neighbours");
	// The reply is not looked at; the neighbours are fetched next in either case.
	ServerManager::Instance()->AddRequest(ServerManager::kiConvertNeighbours,
										  {Value(FacebookAPI::Instance()->GetUserID())}, nullptr,
										  Then(&Self::GetNeighbourData));
}

void InitialConnectionScreen::GetNeighbourData()
{
	m_Status->Set("Moving in neighbours");
	ServerManager::Instance()->AddRequest(ServerManager::kiGetNeighbours, {}, nullptr,
										  Bind(this, &Self::NeighbourDataLoaded));
}

void InitialConnectionScreen::NeighbourDataLoaded(const Value& reply)
{
	// Once true it stays true: an empty list does not take back neighbours known from before.
	GameConfig::HAS_NEIGHBOURS |= !ListOf(reply, "neighbours").empty();
	FacebookFriends::Instance()->AddNeighbourObject(Member(reply, "neighbours"));
	// The last step of a first connection, which hands over to the sign-in state.
	QMR::RequestNewGameState(QMR::kiGameStateSignIn);
}
