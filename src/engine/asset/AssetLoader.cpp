/*
 * Gathers files into one named batch and counts them for the progress. Items are added first;
 * Start then runs the batch with the callback from the constructor, and Destroy cancels it and
 * drops what it holds. The byte counts passed in aren't used.
 */
#include "engine/asset/AssetLoader.h"

#include "engine/asset/AssetManager.h"
#include "platform/files/Files.h"

AssetLoader::AssetLoader(const std::string& sName, std::function<void()> onComplete,
						 const std::string& sLabel)
	: m_pLoader(New<BatchLoader>(sName)), m_sLabel(sLabel), m_OnComplete(std::move(onComplete))
{}

void AssetLoader::Add(BatchLoader::Kind eKind, const std::string& sItem, const std::string& sLocation)
{
	m_pLoader->add(eKind, sItem, sLocation);
	++m_iToLoad;
}

void AssetLoader::AddXMLAsset(const std::string& sName, const std::string& sFolder, const std::string&,
							  const std::string& sExtension)
{
	Add(BatchLoader::Kind::Xml, sName, sFolder + sName + sExtension);
}

void AssetLoader::AddBinAsset(const std::string& sName, const std::string& sFolder, const std::string&,
							  const std::string& sExtension)
{
	Add(BatchLoader::Kind::Bytes, sName, sFolder + sName + sExtension);
}

void AssetLoader::AddImageAsset(const std::string& sName, const std::string& sFolder,
								const ImageAssetOptions& options)
{
	std::string sLocation = sFolder + sName + options.sExtension;
	// The item's name leaves out the extension: prefix "a/" and name "b" with ".png" load "b.png"
	// but are read back as "a/b".
	Add(BatchLoader::Kind::Picture, options.sItemPrefix + sName,
		options.bResolve ? AssetManager::Instance()->GetFileLocation(sLocation) : sLocation);
	m_imageAssetName.push_back(sName);
}

void AssetLoader::AddZipLoader(const std::string& sName, const std::string& sFolder, const std::string&,
							   std::function<void()> onLoaded, const std::string& sExtension,
							   std::function<void()> onFail)
{
	// Goes past Add, which takes no callback for a single item, and so has to set the count
	// itself.
	m_pLoader->add(BatchLoader::Kind::Bytes, sName, Files::Install(sFolder + sName + sExtension),
				   [onLoaded = std::move(onLoaded), onFail = std::move(onFail)](bool bArrived) {
					   if (auto& callback = bArrived ? onLoaded : onFail)
						   callback();
				   });
	m_iToLoad = 1;
}

void AssetLoader::Start() { m_pLoader->start(m_OnComplete); }

void AssetLoader::Cancel() { m_pLoader->cancel(); }

void AssetLoader::Destroy()
{
	m_pLoader->cancel();
	m_pLoader->unload();
	m_imageAssetName.clear();
}

// Without counted files the batch isn't asked and the progress stays 0.
double AssetLoader::GetLoaderProgress() const { return m_iToLoad ? m_pLoader->progress() : 0; }
