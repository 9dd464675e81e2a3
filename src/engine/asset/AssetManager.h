#pragma once

#include "engine/asset/BitmapRequestOptions.h"
#include "platform/base/Single.h"
#include "platform/files/Xml.h"

class Animation;
class AssetLoader;
class BitmapContainer;
class BitmapData;
class QueuedImageLoader;
class ZipContainer;
namespace classic {
class Sprite;
}

struct FileLocationOptions
{
	bool bForceStorage = false;
	bool bForceInstall = false;
};

// Where the game finds its data files and asks for its pictures. The data tree "Data/" lies in the install
// folder or, on devices that get it in packs, unpacked in the storage folder.
class AssetManager : public Single<AssetManager>
{
public:
	AssetManager();
	~AssetManager() override;

	// Starts the caches and puts in what is built into the game. Calls back before it returns.
	void Initialise(std::function<void()> onReady, const std::string& sServerPath = "");

	// Where "Data/" + path lies; nobody looks whether it is there.
	std::string GetFileLocation(const std::string& sPath, const FileLocationOptions& options = {}) const;
	std::string GetBitmapDirectory() const { return "bitmaps/"; }
	// Where the content server keeps the data tree; empty when nothing is to be downloaded.
	std::string GetServerPath() const;

	// These queue what a data folder and the folders in it hold, by file name with extension.
	void LoadXMLFilesFromDirectory(const std::string& sFolder, AssetLoader* pLoader);
	void LoadBinFilesFromDirectory(const std::string& sKind, AssetLoader* pLoader,
								   bool bForceStorage = false);
	// Queues the pictures that stay in memory; once they are loaded, the second pass puts them into the
	// bitmap cache.
	void loadPersistantAssets(const std::string& sFolder, AssetLoader* pLoader,
							  AssetLoader* pLoaded = nullptr, bool bCache = false);

	// Tables and prebuilt files by their name without extension: from the open data pack, else from the batch
	// whose name was set last. None when missing.
	void SetLoaderName(const std::string& sName) { m_sLoaderName = sName; }
	Xml GetXML(const std::string& sName);
	std::optional<std::string> GetBIN(const std::string& sName);

	// Files of the game's own state, at the top of the storage folder.
	bool FileExists(const std::string& sFile) const;
	void DeleteFile(const std::string& sFile);
	void LoadFile(const std::string& sFile, AssetLoader* pLoader);
	// The bytes are the first content of the batch of that name while the callback runs.
	void LoadFileWithCallback(const std::string& sFile, const std::string& sLoaderName,
							  std::function<void()> onLoaded);
	void DeleteAllGameData();

	// The game-data pack: once opened it answers every GetXML and GetBIN.
	AssetLoader* LoadZipGameAssets();
	void SetTempZip(std::function<void()> onDone);
	void SetZipDirectory(const std::string& sDirectory);
	ZipContainer* GetTempZip() const { return m_tempZip; }

	// Collects the pictures that a house or a room will need, then loads them into the bitmap cache as one
	// batch. With a person's prefix the picture is kept under prefix + path.
	void AddAssetToLoaderList(const std::string& sPath, int iBytes = 0, bool bUseAssetURL = true,
							  const std::string& sCharacterImageID = "");
	// While a batch runs, the next one waits for its end.
	void StartLoader(std::function<void()> onDone, const std::string& sBatchName = "");
	bool m_bLoaderInUse = false;

	// A picture that may still have to be loaded; none for an empty name.
	Ref<BitmapContainer> RequestBitmapContainer(const std::string& sName, std::function<void()> onLoaded = {},
												const BitmapRequestOptions& options = {});
	Ref<BitmapContainer> RequestBitmapContainerNew(const std::string& sName,
												   std::function<void()> onLoaded = {},
												   const BitmapRequestOptions& options = {});
	// Only what is cached; the callback is never called.
	Ref<BitmapData> RequestBitmap(const std::string& sName, std::function<void()> onReady = {});
	Ref<BitmapData> RequestBitmapNew(const std::string& sName, std::function<void()> onReady = {});
	std::optional<std::string> RequestFont(const std::string& sFileName, std::function<void()> onReady = {});
	Ref<classic::Sprite> RequestSwf(const std::string& sName, std::function<void()> onReady = {});
	Animation* RequestAnim(const std::string& sName, std::function<void()> onReady = {});
	void DestroyTexAndBMP(const std::string& sName);

private:
	struct QueuedPicture
	{
		std::string sPath, sLocation;
		std::vector<std::string> aPrefixes; // of the people who each want their own copy
	};
	// Gets the path below "Data/" and the location of the folder, both ending in "/", and the file's name.
	using FileVisitor = std::function<void(const std::string&, const std::string&, const std::string&)>;
	void WalkFolder(const std::string& sFolder, bool bForceStorage, const FileVisitor& visit) const;
	void LoadedImages(std::function<void()> onDone);

	std::string m_sLoaderName;
	Ref<ZipContainer> m_tempZip;
	std::function<void()> m_InitialAssetLoadCompleteCallback;
	std::vector<QueuedPicture> m_aLoaderAssetList, m_aLoading;
	std::vector<std::function<void()>> m_aWaitingStarts;
	Ref<QueuedImageLoader> m_pLoader;
};
