#pragma once

class ServerDataObject;

// Keeps the house safe without a network: every change goes into a numbered file first, one for each deed, so
// that what is bought and what was paid for it are both there or neither. The files are sent one at a time,
// oldest first, and each is deleted when the service has confirmed it.
class SaveJournal : public Object
{
public:
	SaveJournal();

	// Joins the deed in hand, which goes to the disk with WriteDeed. Nothing happens while local saving is
	// off.
	void SaveServerObject(ServerDataObject object);
	void WriteDeed();
	bool HasSaveData() const { return HasFiles() || m_pDeed; }
	void DeleteSaveData();
	// For when somebody else is going to play: the journal is gone, and no reply is waited for.
	void Reset();
	// The same for a house that is gone, but the files are moved into this folder.
	void SetAside(const std::string& sFolder);
	// After a sign-in: what another account, or one of another service, has left to send waits for its owner,
	// and what has waited for this one comes back. The callback hears whether the house has been played on
	// without it.
	void GoToOwner(std::function<void(bool bPlayedElsewhere)> onDone);

	// Every frame of play: sends the next file when its turn has come.
	void Update(double fSeconds);
	// At sign-in: sends all files, then calls back. False when there is nothing to wait for; the callback has
	// then been called already, unless it was the service that had the journal thrown away.
	bool UploadAllSavedData(std::function<void()> onFinished);
	// The request queue was emptied: no reply is waited for. The files stay for the next sign-in.
	void StopUpload();
	// Whether the file in hand is on its way as a request with this code.
	bool IsSending(int iRequestCode) const { return m_Step == Step::kSent && m_iRequestCode == iRequestCode; }
	// The player does without the change that the service won't take. Those after it go on.
	void SkipRefusedFile();
	// How far the upload at sign-in has come, from 0 to 1.
	double UpdateUpload(double fSeconds = 0) const;

private:
	enum class Step
	{
		kIdle,
		kReading,
		kSent,
		kPausing, // before a refused file is sent again, or a bad journal thrown away
	};
	using Bytes = std::optional<std::string>;
	using Deed = std::vector<ServerDataObject>;
	struct Loaded;

	bool HasFiles() const { return m_lastSaveItemSaved < m_saveDataID; }
	void CountFiles();
	void WentToOwner(std::shared_ptr<std::optional<ServerDataObject>> pOldest,
					 const std::function<void(bool)>& onDone);

	void SaveNextFile();
	void saveDataLoaded(int iTicket, std::shared_ptr<Loaded> pFile);
	void SendNext();
	void Send(ServerDataObject object);
	void dataUploadedCallback(int iTicket);
	void connectionTestCallback(int iTicket, int iResult);
	void Pause(double fSeconds, bool bThenDiscard);
	void PauseIsOver(int iTicket, bool bDiscard);
	void DropOldestFile();
	void GoOn();
	void FinishUpload();

	void FileWritten(int iNumber, int iJournal, std::shared_ptr<Bytes> pUnwritten);
	void WriteAgainSoon();
	void WriteAgain();
	void WrittenAgain(int iJournal, std::shared_ptr<int> pWrittenUpTo);
	void StartAnew();
	void SetAttempts(int iAttempts);
	void logUploadProgress(const std::string& sText) const;

	// The files from the first number up to, but without, the second are waiting.
	int m_lastSaveItemSaved, m_saveDataID;
	// What the disk had no room for is sent from here, and written when there is room again.
	std::map<int, std::string> m_Unwritten;
	std::shared_ptr<Deed> m_pDeed; // in hand, not written yet
	bool m_bWillWriteAgain = false, m_bToldOfFullDisk = false;
	int m_iJournal = 0; // counts the times that the numbers began again

	Step m_Step = Step::kIdle;
	std::shared_ptr<Loaded> m_pSending;
	int m_iRequestCode = 0;
	int m_iTicket = 0; // of the file in hand: what is heard under an older one is ignored
	bool m_bUploadFromStart = false, m_bUploadFirstSaveContents = false;
	std::function<void()> m_SaveFinishedCallback;
};
