#pragma once

// The packs in which Android gets the game's files, and the note of how many of them are unpacked.
class AssetPacks
{
public:
	// By its place in the order of unpacking, from 0.
	static std::string Name(int iPack);
	// Those after the version in GameConfig, without those whose files are in place already.
	static std::vector<int> Outstanding();

	// 0 when the file is missing or makes no sense.
	static int32_t ReadVersion();
	static void WriteVersion(int32_t iVersion);
	static std::string VersionFile(int32_t iVersion);
	// What was unpacked is damaged: all packs are outstanding again, also after a restart.
	static void ForgetUnpacked();
	// The same after an update of the game that has brought other packs.
	static void ForgetOlderEdition();
	// The game in play still needs what is sound.
	static void UnpackAtNextStart();
};
