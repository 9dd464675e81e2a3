#pragma once

#include "platform/files/BatchLoader.h"

struct ImageAssetOptions
{
	std::string sExtension = ".png";
	std::string sItemPrefix{};
	bool bResolve = false;
};

// One named batch of files for the game: a stage of the loading screen, a saved journal, a pack. Whoever
// knows the name reads the contents back while the batch lives. Locations are folder + name + extension.
class AssetLoader : public Object
{
public:
	AssetLoader(const std::string& sName, std::function<void()> onComplete, const std::string& sLabel);

	// Known by the batch's name; items by the name they were added under.
	Ref<BatchLoader> m_pLoader;
	std::vector<std::string> m_imageAssetName;

	void AddXMLAsset(const std::string& sName, const std::string& sFolder = "",
					 const std::string& sBytes = "0", const std::string& sExtension = ".xml");
	void AddBinAsset(const std::string& sName, const std::string& sFolder = "",
					 const std::string& sBytes = "0", const std::string& sExtension = ".bin");
	// With bResolve folder and name are a path below "Data/".
	void AddImageAsset(const std::string& sName, const std::string& sFolder = "",
					   const ImageAssetOptions& options = {});
	// A pack; the folder is one of the install folder.
	void AddZipLoader(const std::string& sName, const std::string& sFolder, const std::string& sBytes,
					  std::function<void()> onLoaded, const std::string& sExtension = ".zip",
					  std::function<void()> onFail = {});

	void Start();
	void Cancel();
	void Destroy();
	double GetLoaderProgress() const;
	int GetNumFilesToLoad() const { return m_iToLoad; }
	const std::string& GetLoaderName() const { return m_sLabel; }

private:
	void Add(BatchLoader::Kind eKind, const std::string& sItem, const std::string& sLocation);
	std::string m_sLabel;
	std::function<void()> m_OnComplete;
	int m_iToLoad = 0;
};
