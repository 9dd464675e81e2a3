#pragma once

#include <functional>
#include <string>

struct WebPut
{
	std::string sFolder{}; // encrypted, or on this very device: the password travels with it
	std::string sName{};   // the last step of the path, whatever characters it has
	std::string sUser{}, sPassword{};
};

// An HTTP PUT without a body. The callback gets the status, or 0 when no answer came.
void SendWebPut(WebPut put, std::function<void(long iStatus)> done);
