#pragma once

#include "platform/device/Sound.h"

// The sounds of the game, by file name.
class SoundManager : public Single<SoundManager>
{
public:
	static void Init();
	// Registers the sounds that the game plays. Nothing is read yet.
	static void load();

private:
	static void loadSound(const std::string& sName);

	struct SoundDef
	{
		std::string name;
		Ref<Sound> soundFile;
	};
	std::vector<SoundDef> m_aSounds;
};
