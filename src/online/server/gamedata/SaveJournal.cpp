#include "online/server/gamedata/SaveJournal.h"

#include <charconv>

#include "data/config/GameConfig.h"
#include "engine/utility/LocalStorage.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "online/facebookUtil/FacebookAppRequests.h"
#include "online/server/ConnectionManager.h"
#include "online/server/LostHouse.h"
#include "online/server/ServerManager.h"
#include "online/server/ServerRequest.h"
#include "online/server/ServiceSettings.h"
#include "online/server/gamedata/KnownHouses.h"
#include "online/server/gamedata/ServerDataObject.h"
#include "platform/base/Jobs.h"
#include "platform/files/Files.h"
#include "platform/motion/Timer.h"
#include "service/StoreFault.h"

// The files and their counters are written, read and deleted by the one worker that keeps the order of its
// jobs. So a file is never there before it is counted, never read before it is whole, and none turns up after
// the journal was thrown away.

namespace {
constexpr const char *ksNextNumber = "LastSaveID", *ksOldestNumber = "LastSaveItem",
					 *ksAttempts = "offline_mode_save_attempt";
constexpr const char *ksUploadLog = "upload_data_log", *ksErrorLog = "upload_data_error_log";
constexpr const char *ksPrefix = "save_data_", *ksExtension = ".bin", *ksWaitingFolder = "unsent_";
constexpr double kfDiscardDelay = 0.1, kfWriteAgainDelay = 2;
// A file whose number lies further than this behind the one before is none of the journal's.
constexpr int kiGapMax = 1000;

std::string FileName(int iNumber) { return ksPrefix + std::to_string(iNumber) + ksExtension; }

// Of the files in that folder, oldest first.
std::vector<int> FileNumbers(const std::string& sFolder)
{
	std::vector<int> aNumbers;
	for (const Files::Entry& entry : Files::List(sFolder)) {
		const std::string& sName = entry.sName;
		int iNumber = -1;
		if (sName.starts_with(ksPrefix))
			std::from_chars(sName.data() + std::string_view(ksPrefix).size(), sName.data() + sName.size(),
							iNumber);
		if (iNumber >= 0 && iNumber < INT32_MAX / 2 && sName == FileName(iNumber))
			aNumbers.push_back(iNumber);
	}
	std::ranges::sort(aNumbers);
	return aNumbers;
}

ServerDataObject Stamped(ServerDataObject object)
{
	object.m_UserID = ServerManager::Instance()->GetDatabaseUserID();
	object.m_Service = ServerManager::Instance()->isLiveService();
	object.m_sAddress = ServiceSettings::Instance()->m_sAddress;
	object.m_sLastDevice = GameConfig::LAST_DEVICE_ID;
	return object;
}

std::optional<ServerDataObject> FirstOf(std::string_view sBytes)
{
	ServerDataObject::Fault fault;
	auto aObjects = ServerDataObject::Unpack(sBytes, fault);
	return aObjects.empty() ? std::nullopt : std::optional(std::move(aObjects[0]));
}

// It speaks for all files of that folder. None when none of them can be read.
std::optional<ServerDataObject> OldestIn(const std::string& sFolder)
{
	for (const int iNumber : FileNumbers(sFolder))
		if (const auto sBytes = Files::Read(sFolder + "/" + FileName(iNumber)))
			if (auto object = FirstOf(*sBytes))
				return object;
	return {};
}

// Who is signed in now, and what the device knows of their house.
struct Owner
{
	// Nobody has played the house since this was written. Where it has a mark from before, its service has
	// only had to go on with an older copy of its store.
	bool HasNothingNewerThan(const ServerDataObject& object) const
	{
		const std::string sMark = object.m_sLastDevice.value_or(GameConfig::DEVICE_UID);
		return sMark == m_sMark || m_Houses.CameBefore(m_sMark, sMark);
	}
	// Every service numbers its players from the start. One that has only moved to another address still
	// knows who played last; the service inside the game never moves.
	bool Wrote(const ServerDataObject& object) const
	{
		const std::string sAddress = object.m_sAddress.value_or(m_sAddress);
		return object.m_UserID == m_UserID &&
			   (sAddress == m_sAddress ||
				(!sAddress.empty() && !m_sAddress.empty() && HasNothingNewerThan(object)));
	}

	const double m_UserID = ServerManager::Instance()->GetDatabaseUserID();
	const std::string m_sAddress = ServiceSettings::Instance()->m_sAddress;
	const std::string m_sMark = GameConfig::LAST_DEVICE_ID;
	const KnownHouses m_Houses{};
};

std::string WaitingFolder(const ServerDataObject& object)
{
	std::string sName = ksWaitingFolder + std::to_string(int64_t(object.m_UserID));
	if (const std::string sAddress = object.m_sAddress.value_or(""); !sAddress.empty())
		sName += "_" + sAddress;
	std::ranges::replace_if(
		sName, [](unsigned char c) { return !std::isalnum(c) && c != '.'; }, '_');
	return sName;
}

void MoveFiles(const std::string& sFrom, const std::string& sTo)
{
	for (const int iNumber : FileNumbers(sFrom))
		Files::MoveInto(sTo, sFrom + "/" + FileName(iNumber));
}

void Store(const char* sCounter, int iValue) { LocalStorage::Instance()->NoteInt(sCounter, iValue); }

void Log(const char* sName, const std::string& sText)
{
	Trace("GameDataManager : " + sText);
	ServerManager::Instance()->AddGSLog(sName, sText, {.bWithVersion = true});
}
} // namespace

// What the worker has made of a file.
struct SaveJournal::Loaded
{
	void Unpack(const Bytes& sBytes)
	{
		bExists = sBytes.has_value();
		if (sBytes)
			aObjects = ServerDataObject::Unpack(*sBytes, fault);
	}

	bool bExists = false;
	std::vector<ServerDataObject> aObjects;
	size_t uNext = 0; // of them to be sent
	ServerDataObject::Fault fault{};
};

SaveJournal::SaveJournal()
{
	const LocalStorage* pStorage = LocalStorage::Instance();
	m_saveDataID = std::max(pStorage->GetInt(ksNextNumber), 0);
	m_lastSaveItemSaved = std::clamp(pStorage->GetInt(ksOldestNumber), 0, m_saveDataID);
	CountFiles();
}

// The counters may be lost, or have found no room on the disk: the files know better.
void SaveJournal::CountFiles()
{
	const std::vector<int> aNumbers = FileNumbers(Files::StorageFolder());
	if (!aNumbers.empty() && !HasFiles() && aNumbers.back() >= m_saveDataID)
		m_lastSaveItemSaved = m_saveDataID = std::max(m_saveDataID, aNumbers.front());
	for (const int iNumber : aNumbers)
		if (iNumber >= m_saveDataID && iNumber - m_saveDataID < kiGapMax)
			m_saveDataID = iNumber + 1;
}

// ---- Writing and throwing away

void SaveJournal::SaveServerObject(ServerDataObject object)
{
	if (!GameConfig::USE_LOCAL_SAVING)
		return;
	if (!m_pDeed)
		m_pDeed = std::make_shared<Deed>();
	m_pDeed->push_back(Stamped(std::move(object)));
}

void SaveJournal::WriteDeed()
{
	const auto pDeed = std::exchange(m_pDeed, nullptr);
	if (!pDeed)
		return;
	const int iNumber = m_saveDataID++;
	Trace("Save: " + FileName(iNumber));
	Store(ksNextNumber, m_saveDataID);

	auto pUnwritten = std::make_shared<Bytes>();
	Jobs::RunInOrder(
		[pUnwritten, sFile = Files::Storage(FileName(iNumber)), pDeed] {
			std::string sBytes = pDeed->front().Pack(std::span(*pDeed).subspan(1));
			if (!Files::WriteNow(sFile, sBytes))
				*pUnwritten = std::move(sBytes);
		},
		Bind(this, &SaveJournal::FileWritten, iNumber, m_iJournal, pUnwritten));
}

void SaveJournal::FileWritten(int iNumber, int iJournal, std::shared_ptr<Bytes> pUnwritten)
{
	if (!*pUnwritten || iJournal != m_iJournal)
		return;
	Trace("GameDataManager.SaveServerObject() : could not write " + FileName(iNumber));
	m_Unwritten[iNumber] = std::move(**pUnwritten);
	WriteAgainSoon();
}

void SaveJournal::WriteAgainSoon()
{
	if (!std::exchange(m_bWillWriteAgain, true))
		Timer::After(kfWriteAgainDelay, Bind(this, &SaveJournal::WriteAgain));
}

// Oldest first, and no further than the first that fails.
void SaveJournal::WriteAgain()
{
	auto pWrittenUpTo = std::make_shared<int>(-1);
	Jobs::RunInOrder(
		[pWrittenUpTo, sFolder = Files::StorageFolder(), aFiles = m_Unwritten] {
			for (const auto& [iNumber, sBytes] : aFiles) {
				if (!Files::WriteNow(sFolder + "/" + FileName(iNumber), sBytes))
					return;
				*pWrittenUpTo = iNumber;
			}
		},
		Bind(this, &SaveJournal::WrittenAgain, m_iJournal, pWrittenUpTo));
}

// Of a change that the service has taken meanwhile the player need not hear.
void SaveJournal::WrittenAgain(int iJournal, std::shared_ptr<int> pWrittenUpTo)
{
	m_bWillWriteAgain = false;
	if (iJournal == m_iJournal)
		m_Unwritten.erase(m_Unwritten.begin(), m_Unwritten.upper_bound(*pWrittenUpTo));
	if (!m_Unwritten.empty()) {
		m_bToldOfFullDisk = true;
		GameMain::Instance()->BeginStorageFailureDialog(StoreFault::kFull);
		WriteAgainSoon();
	} else if (std::exchange(m_bToldOfFullDisk, false))
		GameMain::Instance()->RetryStorage();
}

void SaveJournal::DeleteSaveData()
{
	if (!HasSaveData())
		return;
	m_pDeed = nullptr;
	SetAttempts(0);
	StartAnew();
}

void SaveJournal::Reset()
{
	DeleteSaveData();
	StopUpload();
}

void SaveJournal::SetAside(const std::string& sFolder)
{
	Jobs::RunInOrder([sFolder, sStorage = Files::StorageFolder()] { MoveFiles(sStorage, sFolder); }, nullptr);
	Reset();
}

void SaveJournal::GoToOwner(std::function<void(bool)> onDone)
{
	WriteDeed();
	auto pOldest = std::make_shared<std::optional<ServerDataObject>>();
	Jobs::RunInOrder(
		[pOldest, sStorage = Files::StorageFolder(), owner = Owner()] {
			const auto newest = OldestIn(sStorage);
			if (newest && !owner.Wrote(*newest))
				MoveFiles(sStorage, sStorage + "/" + WaitingFolder(*newest));
			const bool bPlayedHereLast =
				owner.m_Houses.Knows(owner.m_sMark) || (newest && newest->m_sLastDevice == owner.m_sMark);
			for (const Files::Entry& entry : Files::List(sStorage)) {
				const std::string sFolder = sStorage + "/" + entry.sName;
				if (!entry.sName.starts_with(ksWaitingFolder))
					continue;
				// While it waited for this address, the player may have gone on with the house under another.
				if (const auto object = OldestIn(sFolder); object && owner.Wrote(*object))
					MoveFiles(sFolder, bPlayedHereLast && !owner.HasNothingNewerThan(*object)
										   ? LostHouse::NewFolder()
										   : sStorage);
			}
			*pOldest = OldestIn(sStorage);
		},
		Bind(this, &SaveJournal::WentToOwner, pOldest, std::move(onDone)));
}

void SaveJournal::WentToOwner(std::shared_ptr<std::optional<ServerDataObject>> pOldest,
							  const std::function<void(bool)>& onDone)
{
	if (m_Step != Step::kSent && m_Unwritten.empty()) {
		m_lastSaveItemSaved = m_saveDataID = 0;
		CountFiles();
		Store(ksNextNumber, m_saveDataID);
		Store(ksOldestNumber, m_lastSaveItemSaved);
	}
	if (!*pOldest && !m_Unwritten.empty())
		*pOldest = FirstOf(m_Unwritten.begin()->second);
	onDone(*pOldest && !Owner().HasNothingNewerThan(**pOldest));
}

void SaveJournal::StopUpload()
{
	WriteDeed();
	++m_iTicket;
	m_Step = Step::kIdle;
	m_bUploadFromStart = false;
	m_SaveFinishedCallback = nullptr;
}

// The numbers begin at 0 again. Files that a killed game left behind go too, lest they be taken for new ones.
void SaveJournal::StartAnew()
{
	m_lastSaveItemSaved = m_saveDataID = 0;
	Store(ksNextNumber, 0);
	Store(ksOldestNumber, 0);
	Jobs::RunInOrder(
		[sFolder = Files::StorageFolder()] {
			// Newest first: whatever a kill leaves of them builds on nothing that is gone.
			for (std::vector<int> aNumbers = FileNumbers(sFolder); !aNumbers.empty(); aNumbers.pop_back())
				Files::Delete(sFolder + "/" + FileName(aNumbers.back()));
		},
		nullptr);
	m_Unwritten.clear();
	++m_iJournal;
	++m_iTicket;
	m_Step = Step::kIdle;
}

void SaveJournal::SetAttempts(int iAttempts) { Store(ksAttempts, iAttempts); }

// ---- Sending

void SaveJournal::Update(double fSeconds)
{
	if (GameConfig::USE_LOCAL_SAVING && HasFiles() && m_Step == Step::kIdle &&
		ConnectionManager::Instance()->Connected())
	{
		m_bUploadFromStart = false;
		SaveNextFile();
	}
}

bool SaveJournal::UploadAllSavedData(std::function<void()> onFinished)
{
	if (std::exchange(GameConfig::KILL_SAVE_DATA, false)) {
		DeleteSaveData();
		StartAnew();
		return false;
	}
	WriteDeed();
	const int iAttempt = LocalStorage::Instance()->GetInt(ksAttempts) + 1;
	const int iAttemptsMax = GameConfig::MAX_OFFLINE_SAVE_ATTEMPTS;
	if (HasSaveData() && iAttemptsMax != 0 && iAttempt > iAttemptsMax) {
		Log(ksErrorLog, "Failed " + std::to_string(iAttemptsMax) + " Times, Deleting data");
		DeleteSaveData();
	}
	if (!HasSaveData()) {
		StartAnew();
		onFinished();
		return false;
	}

	SetAttempts(iAttempt);
	if (GameConfig::LOG_OFFLINE_MODE)
		Log(ksUploadLog, "Starting Data Upload, Num Files: " + std::to_string(m_saveDataID) + "/" +
							 std::to_string(m_lastSaveItemSaved) + " Attempt: " + std::to_string(iAttempt));
	m_bUploadFromStart = true;
	m_bUploadFirstSaveContents = iAttempt > 1;
	m_SaveFinishedCallback = std::move(onFinished);
	// A file that left during play is waited for: a second copy could arrive after newer ones and undo them.
	if (m_Step != Step::kSent)
		SaveNextFile();
	return true;
}

double SaveJournal::UpdateUpload(double fSeconds) const
{
	return HasFiles() ? static_cast<double>(m_lastSaveItemSaved) / m_saveDataID : 1;
}

void SaveJournal::SaveNextFile()
{
	if (!HasFiles())
		return FinishUpload();
	m_Step = Step::kReading;
	const std::string sName = FileName(m_lastSaveItemSaved);
	logUploadProgress("Loading File: " + sName);
	auto pFile = std::make_shared<Loaded>();
	Jobs::RunInOrder([pFile, sFile = Files::Storage(sName)] { pFile->Unpack(Files::Read(sFile)); },
					 Bind(this, &SaveJournal::saveDataLoaded, ++m_iTicket, pFile));
}

void SaveJournal::saveDataLoaded(int iTicket, std::shared_ptr<Loaded> pFile)
{
	if (iTicket != m_iTicket)
		return;
	logUploadProgress("File Loaded");
	if (auto i = m_Unwritten.find(m_lastSaveItemSaved); i != m_Unwritten.end())
		pFile->Unpack(i->second);
	if (!pFile->bExists)
		return DropOldestFile();
	logUploadProgress("bin OK");

	if (!pFile->aObjects.empty()) {
		m_pSending = std::move(pFile);
		return SendNext();
	}
	// What follows builds on this change, so the house goes back to what the service has.
	const bool bCut = pFile->fault == ServerDataObject::Fault::kCompression;
	Log(ksUploadLog, (bCut ? "bin error: " : "bin read error: ") + FileName(m_lastSaveItemSaved) +
						 (bCut ? " is cut or garbled" : " holds no saved object"));
	Log(ksErrorLog, bCut ? "FATAL BIN ERROR" : "FATAL BIN read ERROR");
	Pause(kfDiscardDelay, /*bThenDiscard=*/true);
}

void SaveJournal::SendNext()
{
	if (m_pSending->uNext == m_pSending->aObjects.size())
		return DropOldestFile();
	++m_iTicket;
	Send(std::move(m_pSending->aObjects[m_pSending->uNext++]));
}

void SaveJournal::Send(ServerDataObject object)
{
	logUploadProgress("bin uncompress OK");
	logUploadProgress("bin read obj OK");
	if (!Owner().Wrote(object) || object.m_Service != ServerManager::Instance()->isLiveService()) {
		logUploadProgress("data is from wrong user");
		return Pause(kfDiscardDelay, /*bThenDiscard=*/true);
	}
	if (m_bUploadFirstSaveContents) {
		logUploadProgress("Server Object Type: " + std::to_string(object.m_iType));
		for (const Value& data : object.m_aDataObjects)
			logUploadProgress("Server Object Data: " +
							  data.dump(-1, ' ', false, Value::error_handler_t::replace));
		m_bUploadFirstSaveContents = false;
	}
	if (!object.CanBeUploaded()) {
		Trace("GameDataManager.saveDataLoaded() : no request for type " + std::to_string(object.m_iType));
		return SendNext();
	}
	m_Step = Step::kSent;
	m_iRequestCode = object.GetRequestCode();
	const int iRequest =
		std::move(object).UploadServerDataObject(Bind(this, &SaveJournal::connectionTestCallback, m_iTicket),
												 Bind(this, &SaveJournal::dataUploadedCallback, m_iTicket));
	// Not from a neighbour's house: the rest goes on the way home.
	if (iRequest < 0)
		FinishUpload();
}

void SaveJournal::dataUploadedCallback(int iTicket)
{
	if (iTicket != m_iTicket)
		return;
	// Some neighbours answer at once.
	if (m_iRequestCode == ServerManager::kiRequestAddNotification && !QMR::m_bVisitingMode)
		FacebookAppRequests::Instance()->Refresh();
	SendNext();
}

void SaveJournal::connectionTestCallback(int iTicket, int iResult)
{
	if (iTicket == m_iTicket && iResult != ServerManager::kiRequestSuccess)
		Pause(ServerRequest::SaveRetryTime(), /*bThenDiscard=*/false);
}

void SaveJournal::SkipRefusedFile()
{
	if (m_Step != Step::kSent)
		return;
	Log(ksErrorLog, "Skipped refused file: " + FileName(m_lastSaveItemSaved));
	ServerManager::Instance()->KillRequest(m_iRequestCode);
	SendNext();
}

void SaveJournal::Pause(double fSeconds, bool bThenDiscard)
{
	m_Step = Step::kPausing;
	Timer::After(fSeconds, Bind(this, &SaveJournal::PauseIsOver, ++m_iTicket, bThenDiscard));
}

void SaveJournal::PauseIsOver(int iTicket, bool bDiscard)
{
	if (iTicket != m_iTicket)
		return;
	if (bDiscard)
		DeleteSaveData();
	GoOn();
}

void SaveJournal::DropOldestFile()
{
	Jobs::RunInOrder([sFile = Files::Storage(FileName(m_lastSaveItemSaved))] { Files::Delete(sFile); },
					 nullptr);
	m_Unwritten.erase(m_lastSaveItemSaved);
	Store(ksOldestNumber, ++m_lastSaveItemSaved);
	SetAttempts(0);
	GoOn();
}

// At sign-in the files go back to back; in play the next one waits for the next frame.
void SaveJournal::GoOn()
{
	++m_iTicket;
	m_Step = Step::kIdle;
	if (m_bUploadFromStart)
		SaveNextFile();
}

void SaveJournal::FinishUpload()
{
	m_Step = Step::kIdle;
	if (!std::exchange(m_bUploadFromStart, false))
		return;
	if (!HasFiles())
		StartAnew();
	SetAttempts(0);
	if (GameConfig::LOG_OFFLINE_MODE)
		Log(ksUploadLog, "Finished Data Upload");
	std::exchange(m_SaveFinishedCallback, nullptr)();
}

// An upload that has failed before tells of each step with its first file.
void SaveJournal::logUploadProgress(const std::string& sText) const
{
	if (GameConfig::LOG_OFFLINE_MODE && m_bUploadFirstSaveContents)
		Log(ksUploadLog, sText);
}
