/*
 * Reads the command line, prepares the folders and the screen, and runs the game either in a
 * window or through a script. The folders are set before the lock is taken, because the lock is on
 * the storage folder, and the lock comes before the screen, so that a second copy leaves without
 * opening one. The exit code is 0 for success, 2 for a command line that is not understood, and 1
 * for a failed script, a second copy or a screen that does not open.
 */
#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include "platform/Common.h"

#include "debug/PlayVerbs.h"
#include "debug/TestHost.h"
#include "game/EntryPoint.h"
#include "game/play/GameMain.h"
#include "platform/Loop.h"
#include "platform/base/Clock.h"
#include "platform/base/Random.h"
#include "platform/base/Unwatched.h"
#include "platform/device/PhotoLibrary.h"
#include "platform/device/SystemAlert.h"
#include "platform/display/Screen.h"
#include "platform/files/Files.h"
#include "platform/files/FolderLock.h"
#include "platform/script/ScriptSocket.h"
#include "world/gedcom/GedcomImport.h"

static constexpr const char* ksHelp = R"(quillmere [options]
  --size 1136x640     the window, in pixels
  --host KIND         behaves as on a "desktop", on "android" or on "ios"
  --storage FOLDER    where the game keeps its own files
  --install FOLDER    where its packs are
  --family-tree       the ghost offers a new player to bring their family from a GEDCOM file
  --script FILE       plays a script without a window, and ends; docs/plays.md
  --pictures FOLDER   where the script's pictures go; else to quillmere-pictures among the temporary files
  --no-pictures       the script takes none but that of a failure
  --listen SOCKET     takes a script's lines from the shell while the game runs
  --trace             writes the lines of diagnosis to the terminal
  --help              this text
)";

struct Options
{
	std::string sSize = "1136x640", sHost, sStorage, sInstall, sScript, sListen;
	std::string sPictures = TestHost::PicturesFolder();
	bool bNoPictures = false, bTrace = false, bHelp = false;
	int iWidth = 0, iHeight = 0;

	bool Read(int argc, char** argv)
	{
		// The tables point at the fields themselves, so reading an option writes straight into
		// them. The switch --family-tree is the exception: it sets a flag outside this object.
		const std::map<std::string_view, std::string*> aOptions = {
			{"--size", &sSize},		  {"--host", &sHost},	  {"--storage", &sStorage},
			{"--install", &sInstall}, {"--script", &sScript}, {"--pictures", &sPictures},
			{"--listen", &sListen}};
		const std::map<std::string_view, bool*> aSwitches = {{"--no-pictures", &bNoPictures},
															 {"--trace", &bTrace},
															 {"--help", &bHelp},
															 {"--family-tree", &GedcomImport::s_bOffered}};
		for (int i = 1; i < argc; ++i) {
			std::string_view sOption = argv[i];
			// A switch takes one argument, an option two: the ++i steps on to its value. An option
			// that comes last has no value, so ++i reaches argc and the whole reading fails.
			if (aSwitches.contains(sOption))
				*aSwitches.at(sOption) = true;
			else if (aOptions.contains(sOption) && ++i < argc)
				*aOptions.at(sOption) = argv[i];
			else
				return false;
		}
		// "800x600" fills both numbers and passes; "800" fills one and is refused, as is a zero or
		// negative side.
		return std::sscanf(sSize.c_str(), "%dx%d", &iWidth, &iHeight) == 2 && iWidth > 0 && iHeight > 0;
	}
};

// A play begins on a fixed day and with the same dice, with nothing stored unless it is given a folder.
static bool RunScript(const Options& options)
{
	// Stays empty when a storage folder was given, which also keeps the removal at the end from
	// deleting that folder.
	const std::string sFresh = options.sStorage.empty() ? TestHost::FreshFolder() : "";
	if (!sFresh.empty())
		Files::SetStorageFolder(sFresh);
	Unwatched::s_bUploadsLate = true;
	AddPlayVerbs();
	Clock::Freeze(Script::kfFirstDay);
	Random::Seed(1);
	bool bDone =
		Script(
			{.Start = EntryPoint::Start, .sPictures = options.sPictures, .bOnlyFailure = options.bNoPictures})
			.RunFile(options.sScript);
	// The game ends before its folder is removed, so that it has no more use for the files.
	Loop::EndGame();
	if (!sFresh.empty())
		std::filesystem::remove_all(sFresh);
	return bDone;
}

static bool RunInWindow(const Options& options)
{
	Ref<ScriptSocket> socket;
	// Captures the socket by reference, because the socket is handed this function before it has
	// itself been assigned; a captured copy would stay null and never be polled.
	auto Start = [&socket] {
		if (socket)
			Loop::AddPoll(Bind(socket, &ScriptSocket::Poll)); // a restart has ended all polls
		EntryPoint::Start();
	};
	if (!options.sListen.empty()) {
		AddPlayVerbs();
		socket = New<ScriptSocket>(options.sListen, Script::Host{Start, options.sPictures});
	}
	Start();
	Loop::Run();
	// A window that is closed never goes to the background, where a phone would save.
	if (GameMain::Instance()->m_bGameLoaded)
		GameMain::Instance()->SaveAndUploadData();
	Loop::EndGame();
	return true;
}

// Two games in one storage folder would save over each other.
static int GiveWayToRunningGame(const Options& options)
{
	const char* sMessage = "Quillmere is running already. Please go on playing there.";
	std::fprintf(stderr, "%s\n", sMessage);
	// A scripted run gets the line on the terminal alone, with no alert to wait for.
	if (options.sScript.empty())
		ShowSystemAlert("Quillmere", sMessage);
	return 1;
}

int main(int argc, char** argv)
{
	Options options;
	if (!options.Read(argc, argv))
		return std::fputs(ksHelp, stderr), 2;
	if (options.bHelp)
		return std::fputs(ksHelp, stdout), 0;
	TraceLog::SetSilent(!options.bTrace);
	Files::SetInstallFolder(options.sInstall);
	Files::SetStorageFolder(options.sStorage);
	if (options.sScript.empty())
		PhotoLibrary::UseOwnersPicturesFolder();
	if (!options.sHost.empty() && !TestHost::SetKind(options.sHost))
		return std::fputs(ksHelp, stderr), 2;
	// Lives until main returns, so the folder stays locked through the last save.
	std::optional<FolderLock> lock;
	// Such a script gets a folder of its own in RunScript, so it takes no lock and can run beside
	// an open game.
	const bool bFreshFolder = !options.sScript.empty() && options.sStorage.empty();
	if (!bFreshFolder && lock.emplace(Files::StorageFolder()).IsHeldByAnother())
		return GiveWayToRunningGame(options);
	if (!display::Screen::Open(options.iWidth, options.iHeight, options.sScript.empty()))
		return TraceLog::PrintLast(), 1;
	bool bDone = options.sScript.empty() ? RunInWindow(options) : RunScript(options);
	display::Screen::Close();
	return bDone ? 0 : 1;
}
