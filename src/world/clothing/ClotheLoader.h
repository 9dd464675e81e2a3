#pragma once

#include "engine/asset/AssetLoader.h"

// Loads one piece of clothing for one person, who keeps it in the bitmap cache under a name of their own.
class ClotheLoader : public Object
{
public:
	// True when the person has it already; then nothing is called back. Otherwise `onLoaded` comes once the
	// load has ended, well or not.
	bool GetFile(const std::string& sPath, const std::string& sCharacterId, std::function<void()> onLoaded);

private:
	void ClothesLoaded();

	Ref<AssetLoader> m_pLoader;
	std::string m_sCharacterId;
	std::function<void()> m_OnLoaded;
};
