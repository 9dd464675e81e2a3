#pragma once

// Makes a desktop stand in for a phone, and lays out or damages the game's files as a play needs them.
// Beside the install folder the build leaves a second one, as iOS has it: with the data tree unpacked.
class TestHost
{
public:
	// "desktop", "android" or "ios", for the next game; false for any other.
	static bool SetKind(const std::string& sKind);
	// An empty folder to be thrown away: in memory where there is room, so that no play waits for a disk.
	static std::string FreshFolder();
	// Where pictures go when nobody has named a folder.
	static std::string PicturesFolder();
	// As if an earlier start had unpacked every pack. The files are only linked: change none of them
	// but with ReplaceStored.
	static bool SkipUnpacking();
	// Gives a file of the storage or the install folder other contents, or none at all, while the build's own
	// copy stays as it is.
	static bool ReplaceStored(const std::string& sName, const std::optional<std::string>& sBytes);
	static bool ReplaceInstalled(const std::string& sName, const std::optional<std::string>& sBytes);
	// Back to the build's install folder.
	static void MendInstalled();
};
