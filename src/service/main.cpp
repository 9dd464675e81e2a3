/*
 * Runs the service from the command line: it reads the options, builds the Service, puts a
 * SocketServer before it and answers until SIGINT or SIGTERM. Wrong options exit with 2, an
 * exception with 1.
 */
#include <chrono>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <fstream>

#include "service/SocketServer.h"

namespace {
// A signal handler cannot capture anything, so it finds the server here. It is set before the
// handlers are installed.
service::SocketServer* s_pServer;

int Usage()
{
	std::fprintf(stderr,
				 "quillmere-service --store FILE --tables FOLDER [--port NUMBER] [--secret FILE]\n\n"
				 "Answers the game on ws://127.0.0.1:NUMBER (8642 if not given, 0 for any free one).\n"
				 "FILE keeps every house; it is made when it is missing.\n"
				 "With a secret, the first line of its file, only games that know it are answered.\n");
	return 2;
}
} // namespace

int main(int iArguments, char** pArguments)
{
	std::string sStore, sTables, sSecret;
	int iPort = 8642;
	// Options come in pairs; a last name without its value shows the usage.
	for (int i = 1; i < iArguments; i += 2) {
		const std::string sName = pArguments[i];
		if (i + 1 == iArguments)
			return Usage();
		// An unknown name shows the usage too, as does a secret file that is missing or empty.
		if (sName == "--store")
			sStore = pArguments[i + 1];
		else if (sName == "--tables")
			sTables = pArguments[i + 1];
		else if (sName == "--port")
			iPort = std::atoi(pArguments[i + 1]);
		else if (sName != "--secret" || !std::getline(std::ifstream(pArguments[i + 1]), sSecret))
			return Usage();
	}
	if (sStore.empty() || sTables.empty())
		return Usage();

	try {
		using namespace std::chrono;
		const auto report = [](const std::string& sLine) { std::fprintf(stderr, "%s\n", sLine.c_str()); };
		service::Service service(sStore, sTables, report,
								 duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count());
		service.SetSecret(sSecret);
		service::SocketServer server(service, iPort);
		s_pServer = &server;
		for (const int iSignal : {SIGINT, SIGTERM})
			std::signal(iSignal, [](int) { s_pServer->End(); });
		// The server is asked for its port, because 0 lets the system choose one.
		std::printf("Answering on ws://127.0.0.1:%d\n", server.Port());
		// Run blocks, so a reader at a pipe would otherwise wait for this line.
		std::fflush(stdout);
		server.Run();
		return 0;
	} catch (const std::exception& error) {
		std::fprintf(stderr, "%s\n", error.what());
		return 1;
	}
}
