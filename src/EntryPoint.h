#pragma once

#include <string>

// Where the platform starts the game.
class EntryPoint
{
public:
	// The read-only files and the game's own; empty ones stay where the platform puts them.
	static void SetFolders(const std::string& sInstall, const std::string& sStorage);
	static void Start();
};
