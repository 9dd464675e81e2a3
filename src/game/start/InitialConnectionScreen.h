#pragma once

#include "game/start/StartScreen.h"
#include "game/start/StatusLine.h"
#include "platform/base/ValueFwd.h"

// Stands on the screen while the game talks to its service, one step after the other: it signs in, takes the
// game flags, sends what was played off line, and fetches the house and the neighbours. On the way from one
// house to another only the sending and the house are left of that.
class InitialConnectionScreen : public StartScreen
{
public:
	explicit InitialConnectionScreen(bool bReload);

	void Tick(double fSeconds) override;
	void Destroy() override;

private:
	// A step is the operation that begins it.
	using Step = void (InitialConnectionScreen::*)();
	// Nothing happens when it is under way already.
	void SetState(Step step);
	auto Then(Step step) { return Bind(this, &InitialConnectionScreen::SetState, step); }

	void MobileLoginCheck();
	void ConnectFacebook();
	void LogIn();
	void GetGameFlags();
	void UploadSaveData();
	void SetLastDeviceID();
	void GetHouseData();
	void GetHouseDataNeighbour();
	void OfferToTurnBack();
	void TurnBack();
	void ConvertNeighbours();
	void GetNeighbourData();
	void AskHowToLogIn();

	void LogInAs(const std::string& sUserID);
	void FacebookAuthorised();
	void LoginError(bool bCancelled, const std::string& sMessage, bool bNotifyUser, int iErrorCode);
	void FBErrorClicked();
	void SetConnectionString(const std::string& sStatus) { m_Status->SetAtOnce(sStatus); }
	void SignInComplete();
	void GameFlagsRecieved();
	void JournalIsOwn(bool bPlayedElsewhere);
	void SaveInvalidCallback();
	void saveDataUploaded();
	void SendLastDeviceID();
	void DeviceIDSent(const std::string& sID);
	void HouseDataLoaded();
	void NeighbourDataLoaded(const Value& reply);

	const bool m_bReload;
	Step m_Step = nullptr;
	int m_iPause = 0; // frames
	std::optional<StatusLine> m_Status;
	Weak<TextObject> m_pVersion;
	Weak<Sprite> m_pSavingMessage;
	Weak<LoadingProgressBar> m_pBar;
};
