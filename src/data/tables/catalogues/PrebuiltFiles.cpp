/*
 * Runs the game's own loading stages over a data tree with the writing of binaries switched on,
 * and collects the .bin files that result. BuildPrebuiltFiles makes a temporary storage folder,
 * links the tree into it as Data, and passes each source folder through Stage. The storage folder
 * and the GameConfig flags are shared by the whole process, so they are changed before the stages
 * and set again after them.
 */
#include "data/tables/catalogues/PrebuiltFiles.h"

#include <unistd.h>

#include <filesystem>

#include "data/config/GameConfig.h"
#include "data/tables/catalogues/AssetCatalogues.h"
#include "engine/asset/AssetLoader.h"
#include "engine/asset/AssetManager.h"
#include "engine/skeletal/SkeletalAnimationManager.h"
#include "platform/Loop.h"
#include "platform/base/Jobs.h"
#include "platform/files/Files.h"

namespace fs = std::filesystem;

// As the loading screen does it: the sources of one stage are loaded as one batch, and read from it.
static void Stage(const char* sFolder, const std::function<void()>& read)
{
	// The callback writes to this local by reference, so the function must not return before the
	// loader has reported.
	bool bLoaded = false;
	Ref<AssetLoader> loader = New<AssetLoader>(
		"GameAssetLoader", [&] { bLoaded = true; }, "");
	AssetManager::Instance()->LoadXMLFilesFromDirectory(sFolder, loader);
	loader->Start();
	// The jobs are pumped here because nothing else runs them while this function waits; the
	// callback is the only thing that ends the loop.
	while (!bLoaded)
		Jobs::Pump(true);
	AssetManager::Instance()->SetLoaderName("GameAssetLoader");
	read();
	loader->Destroy();
}

std::map<std::string, std::string> BuildPrebuiltFiles(const std::string& sTree)
{
	std::string sBefore = Files::StorageFolder();
	std::string sStorage = (fs::temp_directory_path() / "prebuilt-XXXXXX").string();
	// mkdtemp writes the real name over the X's in place. On failure the map is empty and no
	// setting has been touched yet.
	if (!mkdtemp(sStorage.data()))
		return {};
	// Absolute, because a relative target would be resolved from the link's own folder. The
	// remove_all at the end deletes the link and not the tree behind it.
	fs::create_directory_symlink(fs::absolute(sTree), fs::path(sStorage) / "Data");
	Files::SetStorageFolder(sStorage);

	AssetCatalogues* pCatalogues = AssetCatalogues::Instance();
	GameConfig::Instance();
	GameConfig::CREATE_ANIMATION_BINARY = GameConfig::CREATE_CHARACTER_BINARY =
		GameConfig::CREATE_FURNITURE_BINARY = GameConfig::LOAD_XML = true;
	Stage("Animations", [] { SkeletalAnimationManager::Instance()->loadedAnims(); });
	Stage("ClothingData", [&] { pCatalogues->initCharacterAssets(); });
	Stage("FurnitureData", [&] { pCatalogues->initFurnitureAssets(); });
	Stage("MementoData", [&] { pCatalogues->initMementoAssets(), pCatalogues->WriteMementoAssets(); });
	GameConfig::CREATE_ANIMATION_BINARY = GameConfig::CREATE_CHARACTER_BINARY =
		GameConfig::CREATE_FURNITURE_BINARY = GameConfig::LOAD_XML = false;
	Loop::EndGame(); // and everything is written

	std::map<std::string, std::string> files;
	// A file a_b.bin goes to Binary/a/a_b.bin, but a_animation.bin goes to
	// Binary/animations/a_animation.bin. Names without an underscore are passed over, and a file
	// that cannot be read gets empty contents.
	for (const Files::Entry& file : Files::List(sStorage))
		if (size_t iKind = file.sName.find('_'); file.sName.ends_with(".bin") && iKind != std::string::npos) {
			bool bSkeleton = file.sName.ends_with("_animation.bin");
			std::string sKind = bSkeleton ? "animations" : file.sName.substr(0, iKind);
			files["Binary/" + sKind + "/" + file.sName] =
				Files::Read(Files::Storage(file.sName)).value_or("");
		}
	// The former folder is set again before the temporary one is deleted, so storage does not
	// point to a folder that is gone.
	Files::SetStorageFolder(sBefore);
	fs::remove_all(sStorage);
	return files;
}
