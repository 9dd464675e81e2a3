/*
 * Lets the player choose a file and hands its bytes to a callback. Open starts the desktop's
 * dialog as a program of its own, AwaitChoice looks in on it every tenth of a second, and once it
 * has ended ReadChosen has a job read the file. The waiting timer's function shares ownership of
 * the program, which keeps it alive in between. An arranged choice or an offscreen driver skips
 * the dialog.
 */
#include "platform/device/FileChooser.h"

#include "platform/base/Jobs.h"
#include "platform/base/Trace.h"
#include "platform/files/Files.h"
#include "platform/motion/Timer.h"

#include <SDL_video.h>
#include <fcntl.h>
#include <signal.h>
#include <spawn.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cerrno>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

namespace {
using ChooserOutcome = FileChooser::Outcome;

// Serves the next Open only. An arranged empty location means a cancel, which is not the same as
// having none arranged.
std::optional<std::string> s_sArrangedChoice;

// The desktop's dialog: a program of its own, which writes the chosen location and ends.
class ChooserProgram
{
public:
	~ChooserProgram()
	{
		// Above 0 only while the process hasn't been waited for. Waiting after the kill keeps it
		// from staying behind as a zombie.
		if (m_iProcess > 0) {
			kill(m_iProcess, SIGKILL);
			waitpid(m_iProcess, nullptr, 0);
		}
		if (m_iOutput >= 0)
			close(m_iOutput);
	}

	// A failed start leaves the members as they were, so the same object can try another program.
	bool Start(std::vector<std::string> aWords)
	{
		int aPipe[2];
		// The flag closes both ends in the new program; the copy that dup2 puts on its standard
		// output doesn't inherit it and stays open.
		if (pipe2(aPipe, O_CLOEXEC) != 0)
			return false;
		std::vector<char*> aArguments;
		for (std::string& sWord : aWords)
			aArguments.push_back(sWord.data());
		aArguments.push_back(nullptr);

		posix_spawn_file_actions_t actions;
		posix_spawn_file_actions_init(&actions);
		posix_spawn_file_actions_adddup2(&actions, aPipe[1], STDOUT_FILENO);
		pid_t iProcess;
		const bool bStarted =
			posix_spawnp(&iProcess, aArguments[0], &actions, nullptr, aArguments.data(), environ) == 0;
		posix_spawn_file_actions_destroy(&actions);
		close(aPipe[1]);
		if (!bStarted)
			return close(aPipe[0]), false;
		m_iProcess = iProcess;
		// Without this, Poll would block in read for as long as the dialog is open.
		fcntl(m_iOutput = aPipe[0], F_SETFL, O_NONBLOCK);
		return true;
	}

	// Nothing while it runs; then the location, which is empty after a cancel.
	std::optional<std::string> Poll()
	{
		// Asked before reading: if the program has ended, all that it wrote is already in the
		// pipe. The other way round, a location written between the two steps would be lost.
		const bool bEnded = waitpid(m_iProcess, nullptr, WNOHANG) != 0;
		char aBytes[1024];
		for (ssize_t iCount; (iCount = read(m_iOutput, aBytes, sizeof aBytes)) > 0;)
			m_sWritten.append(aBytes, iCount);
		if (!bEnded)
			return {};
		// The process has been waited for and its number may go to another one, which the
		// destructor must not kill.
		m_iProcess = 0;
		// Takes off just the one line end that the dialog adds, as a file name may itself hold
		// one.
		if (m_sWritten.ends_with('\n'))
			m_sWritten.pop_back();
		return m_sWritten;
	}

private:
	pid_t m_iProcess = 0;
	int m_iOutput = -1;
	std::string m_sWritten;
};

struct ChosenFile
{
	ChooserOutcome eOutcome = ChooserOutcome::Cancelled;
	std::string sBytes{};
};

ChosenFile ReadChosenNow(const std::string& sLocation, size_t iLargest)
{
	if (sLocation.empty())
		return {};
	// Only a refusal is told apart here; a file that is missing falls through to Unreadable.
	if (access(sLocation.c_str(), R_OK) != 0 && errno == EACCES)
		return {ChooserOutcome::Forbidden};
	struct stat facts; // a pipe or a device would never end
	if (stat(sLocation.c_str(), &facts) == 0 && S_ISREG(facts.st_mode))
		if (std::optional<std::string> sBytes = Files::Read(sLocation, iLargest))
			return {ChooserOutcome::Read, std::move(*sBytes)};
	return {ChooserOutcome::Unreadable};
}

void ReadChosen(const std::string& sLocation, size_t iLargest, const FileChooser::Callback& onDone)
{
	// Shared by both functions, as they may run after this call has returned: the first fills it,
	// the second passes it on.
	auto pFile = std::make_shared<ChosenFile>();
	Jobs::Run([=] { *pFile = ReadChosenNow(sLocation, iLargest); },
			  [=] { onDone(pFile->eOutcome, pFile->sBytes); });
}

void AwaitChoice(const std::shared_ptr<ChooserProgram>& pProgram, size_t iLargest,
				 const FileChooser::Callback& onDone)
{
	Timer::After(0.1, [=] {
		if (const std::optional<std::string> sLocation = pProgram->Poll())
			ReadChosen(*sLocation, iLargest, onDone);
		else
			AwaitChoice(pProgram, iLargest, onDone);
	});
}
} // namespace

void FileChooser::AnswerWith(const std::string& sLocation) { s_sArrangedChoice = sLocation; }

void FileChooser::Open(const Request& request, Callback onDone)
{
	const char* sDriver = SDL_GetCurrentVideoDriver();
	// The exchange uses the arranged choice up. Offscreen with none arranged, the empty location
	// is answered as a cancel.
	if (s_sArrangedChoice || (sDriver && sDriver == std::string_view("offscreen")))
		return ReadChosen(std::exchange(s_sArrangedChoice, {}).value_or(""), request.iLargest, onDone);

	auto pProgram = std::make_shared<ChooserProgram>();
	// kdialog is tried only if zenity can't be started; a cancel in zenity doesn't bring up the
	// second dialog.
	if (pProgram->Start({"zenity", "--file-selection",
						 "--file-filter=" + request.sDescription + " | " + request.sPattern}) ||
		pProgram->Start({"kdialog", "--getopenfilename", ".", request.sDescription}))
		return AwaitChoice(pProgram, request.iLargest, onDone);
	Trace("FileChooser.Open() : neither zenity nor kdialog is installed");
	Timer::After(0, [onDone] { onDone(Outcome::Unreadable, ""); });
}
