/*
 * Serves a fixed map of files over HTTP from a thread of its own. The constructor has the port
 * listening before it starts the thread, so m_sAddress can be used at once. Serve takes one
 * connection at a time, and nothing changes the map after the start, so it needs no lock.
 */
#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <map>
#include <string>
#include <thread>

// A content server on this machine: answers with the files that it was given, and 404 for the rest.
class WebServer
{
public:
	explicit WebServer(std::map<std::string, std::string> files) : m_Files(std::move(files))
	{
		m_iSocket = socket(AF_INET, SOCK_STREAM, 0);
		sockaddr_in address{};
		address.sin_family = AF_INET;
		address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
		socklen_t iSize = sizeof address;
		bind(m_iSocket, reinterpret_cast<sockaddr*>(&address), iSize);
		listen(m_iSocket, 16);
		// The port was left at 0, so the system chose a free one; it is read back here for the
		// address.
		getsockname(m_iSocket, reinterpret_cast<sockaddr*>(&address), &iSize);
		m_sAddress = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
		m_Thread = std::thread([this] { Serve(); });
	}
	~WebServer()
	{
		// Wakes the thread out of accept with an error, which ends the loop in Serve; otherwise
		// join would wait for ever.
		shutdown(m_iSocket, SHUT_RDWR);
		m_Thread.join();
		close(m_iSocket);
	}

	std::string m_sAddress;

private:
	void Serve()
	{
		for (int iClient; (iClient = accept(m_iSocket, nullptr, nullptr)) >= 0; close(iClient)) {
			std::string sRequest;
			char aBytes[4096];
			for (ssize_t n; sRequest.find("\r\n\r\n") == sRequest.npos &&
							(n = read(iClient, aBytes, sizeof aBytes)) > 0;)
				sRequest.append(aBytes, size_t(n));
			size_t iPath = sRequest.find('/');
			// "GET /a.png HTTP/1.1" gives "/a.png", so the map's keys begin with a slash.
			auto file = m_Files.find(sRequest.substr(iPath, sRequest.find(' ', iPath) - iPath));
			std::string sBody = file != m_Files.end() ? file->second : "no such file";
			std::string sReply = std::string("HTTP/1.1 ") +
								 (file != m_Files.end() ? "200 OK" : "404 Not Found") +
								 "\r\nConnection: close\r\nContent-Length: " + std::to_string(sBody.size()) +
								 "\r\n\r\n" + sBody;
			for (size_t i = 0; i < sReply.size();)
				if (ssize_t n = write(iClient, sReply.data() + i, sReply.size() - i); n > 0)
					i += size_t(n);
				else
					break;
		}
	}

	std::map<std::string, std::string> m_Files;
	int m_iSocket;
	std::thread m_Thread;
};
