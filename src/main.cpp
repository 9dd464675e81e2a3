#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <string>

#include "EntryPoint.h"
#include "debug/PlayVerbs.h"
#include "platform/Common.h"
#include "platform/Loop.h"
#include "platform/base/Clock.h"
#include "platform/display/Screen.h"
#include "platform/script/ScriptSocket.h"

static constexpr const char* ksHelp = R"(quillmere [options]
  --size 1136x640     the window, in pixels
  --storage FOLDER    where the game keeps its own files
  --install FOLDER    where its packs are
  --script FILE       plays a script without a window, and ends; docs/plays.md
  --pictures FOLDER   where the script's pictures go
  --listen SOCKET     takes a script's lines from the shell while the game runs
)";

int main(int argc, char** argv)
{
	int iWidth = 1136, iHeight = 640;
	std::string sScript, sListen, sStorage, sInstall;
	Script::Host host{EntryPoint::Start, "."};
	for (int i = 1; i < argc; i += 2) {
		std::string sOption = argv[i], sValue = i + 1 < argc ? argv[i + 1] : "";
		if (sValue.empty() ||
			(sOption == "--size" && std::sscanf(sValue.c_str(), "%dx%d", &iWidth, &iHeight) != 2))
			return std::fputs(ksHelp, stderr), 2;
		else if (sOption == "--script")
			sScript = sValue;
		else if (sOption == "--pictures")
			host.sPictures = sValue;
		else if (sOption == "--listen")
			sListen = sValue;
		else if (sOption == "--storage")
			sStorage = sValue;
		else if (sOption == "--install")
			sInstall = sValue;
		else if (sOption != "--size")
			return std::fputs(ksHelp, stderr), 2;
	}
	if (!display::Screen::Open(iWidth, iHeight, sScript.empty()))
		return 1;
	if (!sScript.empty() || !sListen.empty())
		AddPlayVerbs();
	bool bDone = true;
	if (!sScript.empty()) {
		// A play begins on a fixed day, with nothing stored unless it is given a folder.
		std::string sFresh = sStorage.empty() ? "/tmp/quillmere-XXXXXX" : "";
		if (!sFresh.empty() && !mkdtemp(sFresh.data()))
			return 1;
		EntryPoint::SetFolders(sInstall, sStorage.empty() ? sFresh : sStorage);
		Clock::Freeze(Script::kfFirstDay);
		bDone = Script(host).RunFile(sScript);
		Loop::EndGame();
		if (!sFresh.empty())
			std::filesystem::remove_all(sFresh);
	} else {
		EntryPoint::SetFolders(sInstall, sStorage);
		EntryPoint::Start();
		Ref<ScriptSocket> socket = sListen.empty() ? nullptr : New<ScriptSocket>(sListen, host);
		if (socket)
			Loop::AddPoll(Bind(socket, &ScriptSocket::Poll));
		Loop::Run();
		Loop::EndGame();
	}
	display::Screen::Close();
	return bDone ? 0 : 1;
}
