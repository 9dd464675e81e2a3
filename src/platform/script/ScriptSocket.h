#pragma once

#include <string>

#include "platform/base/Object.h"
#include "platform/script/Script.h"

// Takes a script's lines from the shell while the game runs, one connection after another, and answers each.
class ScriptSocket : public Object
{
public:
	ScriptSocket(const std::string& sPath, Script::Host host);
	~ScriptSocket() override;
	void Poll();

private:
	Script m_Script;
	std::string m_sPath, m_sRead;
	int m_iListener = -1, m_iCaller = -1;
	bool m_bBusy = false; // a line may run frames, which poll again
};
