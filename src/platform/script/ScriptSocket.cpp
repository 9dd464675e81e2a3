/*
 * Listens on a local socket and feeds each complete line it reads to the Script, sending back ok
 * or the reason of the failure. The sockets do not block, so Poll returns when nothing has come,
 * and a part of a line waits in m_sRead for its rest.
 */
#include "platform/script/ScriptSocket.h"

#include <fcntl.h>
#include <sys/socket.h>
#include <sys/un.h>
#include <unistd.h>

#include <cstring>

#include "platform/base/Trace.h"

ScriptSocket::ScriptSocket(const std::string& sPath, Script::Host host)
	: m_Script(std::move(host)), m_sPath(sPath)
{
	sockaddr_un address{};
	address.sun_family = AF_UNIX;
	std::strncpy(address.sun_path, sPath.c_str(), sizeof address.sun_path - 1);
	// A socket file left by an earlier run would make bind fail.
	unlink(sPath.c_str());
	m_iListener = socket(AF_UNIX, SOCK_STREAM | SOCK_NONBLOCK, 0);
	if (bind(m_iListener, reinterpret_cast<sockaddr*>(&address), sizeof address) != 0 ||
		listen(m_iListener, 4) != 0)
		Trace("ScriptSocket() : cannot listen at " + sPath);
}

ScriptSocket::~ScriptSocket()
{
	if (m_iCaller >= 0)
		close(m_iCaller);
	close(m_iListener);
	unlink(m_sPath.c_str());
}

void ScriptSocket::Poll()
{
	if (m_bBusy)
		return;
	if (m_iCaller < 0)
		m_iCaller = accept4(m_iListener, nullptr, nullptr, SOCK_NONBLOCK);
	if (m_iCaller < 0)
		return;
	char aBuffer[4096];
	ssize_t iRead = read(m_iCaller, aBuffer, sizeof aBuffer);
	if (iRead == 0) {
		close(std::exchange(m_iCaller, -1));
		return;
	}
	if (iRead > 0)
		m_sRead.append(aBuffer, iRead);
	for (size_t iEnd; (iEnd = m_sRead.find('\n')) != std::string::npos;) {
		std::string sLine = m_sRead.substr(0, iEnd), sAnswer = "ok\n";
		m_sRead.erase(0, iEnd + 1);
		// With this set a Poll from within RunLine returns at once, so the next line waits until
		// this one is answered.
		m_bBusy = true;
		try {
			m_Script.RunLine(sLine);
		} catch (const ScriptError& error) {
			sAnswer = error.sReason + "\n";
		}
		m_bBusy = false;
		if (send(m_iCaller, sAnswer.data(), sAnswer.size(), MSG_NOSIGNAL) < 0)
			return;
	}
}
