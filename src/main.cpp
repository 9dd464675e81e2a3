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
#include "platform/device/SystemAlert.h"
#include "platform/display/Screen.h"
#include "platform/files/Files.h"
#include "platform/files/FolderLock.h"
#include "platform/script/ScriptSocket.h"

static constexpr const char* ksHelp = R"(quillmere [options]
  --size 1136x640     the window, in pixels
  --host KIND         behaves as on a "desktop", on "android" or on "ios"
  --storage FOLDER    where the game keeps its own files
  --install FOLDER    where its packs are
  --script FILE       plays a script without a window, and ends; docs/plays.md
  --pictures FOLDER   where the script's pictures go
  --listen SOCKET     takes a script's lines from the shell while the game runs
)";

struct Options
{
	std::string sSize = "1136x640", sHost, sStorage, sInstall, sScript, sPictures = ".", sListen;
	int iWidth = 0, iHeight = 0;

	bool Read(int argc, char** argv)
	{
		const std::map<std::string_view, std::string*> aOptions = {
			{"--size", &sSize},		  {"--host", &sHost},	  {"--storage", &sStorage},
			{"--install", &sInstall}, {"--script", &sScript}, {"--pictures", &sPictures},
			{"--listen", &sListen}};
		for (int i = 1; i < argc; i += 2) {
			if (i + 1 == argc || !aOptions.contains(argv[i]))
				return false;
			*aOptions.at(argv[i]) = argv[i + 1];
		}
		return std::sscanf(sSize.c_str(), "%dx%d", &iWidth, &iHeight) == 2 && iWidth > 0 && iHeight > 0;
	}
};

// A play begins on a fixed day, with nothing stored unless it is given a folder.
static bool RunScript(const Options& options)
{
	const std::string sFresh = options.sStorage.empty() ? TestHost::FreshFolder() : "";
	if (!sFresh.empty())
		Files::SetStorageFolder(sFresh);
	AddPlayVerbs();
	Clock::Freeze(Script::kfFirstDay);
	bool bDone = Script({EntryPoint::Start, options.sPictures}).RunFile(options.sScript);
	Loop::EndGame();
	if (!sFresh.empty())
		std::filesystem::remove_all(sFresh);
	return bDone;
}

static bool RunInWindow(const Options& options)
{
	Ref<ScriptSocket> socket;
	if (!options.sListen.empty()) {
		AddPlayVerbs();
		socket = New<ScriptSocket>(options.sListen, Script::Host{EntryPoint::Start, options.sPictures});
		Loop::AddPoll(Bind(socket, &ScriptSocket::Poll));
	}
	EntryPoint::Start();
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
	if (options.sScript.empty())
		ShowSystemAlert("Quillmere", sMessage);
	return 1;
}

int main(int argc, char** argv)
{
	Options options;
	if (!options.Read(argc, argv))
		return std::fputs(ksHelp, stderr), 2;
	Files::SetInstallFolder(options.sInstall);
	Files::SetStorageFolder(options.sStorage);
	if (!options.sHost.empty() && !TestHost::SetKind(options.sHost))
		return std::fputs(ksHelp, stderr), 2;
	std::optional<FolderLock> lock;
	const bool bFreshFolder = !options.sScript.empty() && options.sStorage.empty();
	if (!bFreshFolder && lock.emplace(Files::StorageFolder()).IsHeldByAnother())
		return GiveWayToRunningGame(options);
	if (!display::Screen::Open(options.iWidth, options.iHeight, options.sScript.empty()))
		return 1;
	bool bDone = options.sScript.empty() ? RunInWindow(options) : RunScript(options);
	display::Screen::Close();
	return bDone ? 0 : 1;
}
