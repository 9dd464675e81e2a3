#include "platform/files/Unpacker.h"

#include <fcntl.h>
#include <unistd.h>

#include <filesystem>

#include "platform/base/Jobs.h"
#include "platform/files/Files.h"

namespace fs = std::filesystem;

// What the workers share. The files first go into a folder of their own, under their numbers; while it is
// there, the pack is in progress.
struct Unpacker::Work
{
	std::shared_ptr<const std::string> pBytes;
	std::string sFolder, sPack, sUnfinished;
	std::vector<std::string> aTargets; // where each entry belongs; empty for one that is left out
	std::atomic<size_t> iNext = 0, iWritten = 0;
	std::atomic<int> iBroken = 0;
	std::atomic<bool> bFailed = false;
};

static constexpr int kiWorkers = 6;

static std::string Unfinished(const std::string& sFolder, const std::string& sPack)
{
	return sFolder + "/.unpacking/" + sPack;
}

// The emptied folder goes on to the next pack: removing one can take as long as flushing a pack.
static std::string Spare(const std::string& sFolder) { return Unfinished(sFolder, ".spare"); }

bool Unpacker::WasInterrupted(const std::string& sFolder, const std::string& sPack)
{
	return Files::Exists(Unfinished(sFolder, sPack));
}

Unpacker::Unpacker(std::shared_ptr<const std::string> pBytes, std::string sFolder, std::string sPack,
				   std::function<void(bool)> onDone)
	: m_pWork(std::make_shared<Work>()), m_OnDone(std::move(onDone))
{
	m_pWork->pBytes = std::move(pBytes);
	m_pWork->sUnfinished = Unfinished(sFolder, sPack);
	m_pWork->sFolder = std::move(sFolder);
	m_pWork->sPack = std::move(sPack);
	std::unique_ptr<ZipArchive> pArchive = ZipArchive::Open(m_pWork->pBytes);
	int iRefused = 0;
	if (pArchive)
		for (const ZipArchive::Entry& entry : pArchive->entries()) {
			bool bInside = Files::StaysInside(entry.sName);
			iRefused += !bInside;
			m_pWork->aTargets.push_back(entry.iSize && bInside ? m_pWork->sFolder + "/" + entry.sName : "");
		}
	if (iRefused)
		Trace("Unpacker.Unpacker() : pack " + m_pWork->sPack + " holds " + std::to_string(iRefused) +
			  " files that would leave the data folder; they are left out");
	std::error_code error;
	fs::remove_all(m_pWork->sUnfinished, error);
	if (rename(Spare(m_pWork->sFolder).c_str(), m_pWork->sUnfinished.c_str()) != 0)
		fs::create_directories(m_pWork->sUnfinished, error);
	for (; m_iWorkers < kiWorkers; ++m_iWorkers)
		Jobs::Run([pWork = m_pWork] { WriteFiles(*pWork); }, [self = Ref(this)] { self->FilesWritten(); });
}

double Unpacker::progress() const
{
	return m_pWork->aTargets.empty() ? 1 : double(m_pWork->iWritten) / double(m_pWork->aTargets.size());
}

void Unpacker::WriteFiles(Work& work)
{
	std::unique_ptr<ZipArchive> pArchive;
	for (size_t i; !work.bFailed && (i = work.iNext++) < work.aTargets.size(); ++work.iWritten) {
		if (work.aTargets[i].empty())
			continue;
		if (!pArchive)
			pArchive = ZipArchive::Open(work.pBytes);
		std::optional<std::string> sBytes = pArchive->read(int(i));
		if (!sBytes)
			work.aTargets[i].clear(), ++work.iBroken;
		else if (!Files::WriteUnflushed(work.sUnfinished + "/" + std::to_string(i), *sBytes))
			work.bFailed = true;
	}
}

void Unpacker::FilesWritten()
{
	if (--m_iWorkers == 0)
		Jobs::Run([pWork = m_pWork] { MoveInPlace(*pWork); }, [self = Ref(this)] { self->Finished(); });
}

// One flush for all: thousands of single ones would take minutes on a phone.
static bool FlushAll(const std::string& sFolder)
{
	int iFolder = open(sFolder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
	if (iFolder < 0)
		return false;
#ifdef __linux__
	bool bFlushed = syncfs(iFolder) == 0;
#else
	sync();
	bool bFlushed = true;
#endif
	close(iFolder);
	return bFlushed;
}

// In the archive's order, so that of two files of one name the later stays.
void Unpacker::MoveInPlace(Work& work)
{
	if (work.bFailed || !FlushAll(work.sUnfinished)) {
		work.bFailed = true;
		return;
	}
	std::error_code error;
	for (size_t i = 0; i < work.aTargets.size(); ++i) {
		if (work.aTargets[i].empty())
			continue;
		std::string sFrom = work.sUnfinished + "/" + std::to_string(i);
		auto move = [&] { return rename(sFrom.c_str(), work.aTargets[i].c_str()) == 0; };
		if (move())
			continue;
		fs::create_directories(fs::path(work.aTargets[i]).parent_path(), error);
		if (!move())
			work.bFailed = true;
	}
	if (!work.bFailed && rename(work.sUnfinished.c_str(), Spare(work.sFolder).c_str()) != 0)
		fs::remove_all(work.sUnfinished, error);
}

void Unpacker::Finished()
{
	if (m_pWork->iBroken)
		Trace("Unpacker.Finished() : pack " + m_pWork->sPack + " holds " + std::to_string(m_pWork->iBroken) +
			  " broken files; they are left out");
	if (m_pWork->bFailed)
		Trace("Unpacker.Finished() : pack " + m_pWork->sPack + " could not be written out");
	if (auto onDone = std::exchange(m_OnDone, nullptr))
		onDone(!m_pWork->bFailed);
}
