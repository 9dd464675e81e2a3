/*
 * Fetches pictures that are not on the disk and stores each one as it arrives. AddFile queues
 * them, Start runs the batch, and Completed reports its end. The loader is dropped then, so an
 * instance serves one batch and later calls of AddFile are ignored.
 */
#include "asset/AssetDownloader.h"

#include "asset/AssetManager.h"
#include "asset/BitmapContainer.h"
#include "platform/files/Files.h"

AssetDownloader::AssetDownloader() : m_pLoader(New<BatchLoader>("AssetDownloader")) {}

void AssetDownloader::AddFile(const std::string& sFolder, const std::string& sFileName,
							  const std::string& sExtension)
{
	AssetManager* pAssets = AssetManager::Instance();
	std::string sPath = pAssets->GetBitmapDirectory() + sFolder + sFileName;
	if (!m_pLoader || !Files::StaysInside(sPath) || Files::Exists(pAssets->GetFileLocation(sPath)) ||
		Files::Exists(pAssets->GetFileLocation(sPath, true)))
		return;
	if (pAssets->GetServerPath().empty())
		return;
	Trace("missing image, downloading: " + sPath);
	m_pLoader->add(BatchLoader::Kind::Picture, sFolder + sFileName, pAssets->GetServerPath() + sPath,
				   Bind(this, &AssetDownloader::Arrived, sFolder + sFileName));
}

bool AssetDownloader::Start(std::function<void()> callback)
{
	if (m_pLoader && !m_pLoader->items().empty()) {
		m_completeCallback = std::move(callback);
		// The captured reference keeps this object alive until the batch has ended, even if its
		// owner lets go.
		m_pLoader->start([self = Ref(this)] { self->Completed(); });
		return true;
	}
	// With nothing queued the callback runs before Start returns, and false tells the caller so.
	Destroy();
	if (callback)
		callback();
	return false;
}

void AssetDownloader::Arrived(std::string sName, bool bArrived)
{
	if (!bArrived || !m_pLoader)
		return;
	std::string sPath = AssetManager::Instance()->GetBitmapDirectory() + sName;
	Trace("saving image: Data/" + sPath);
	BitmapContainer::StoreDownload(sPath, m_pLoader->getBytes(sName));
}

void AssetDownloader::Completed()
{
	m_fLoaderProgress = 1;
	m_pLoader = nullptr;
	// The member is emptied before the call, so the callback can't run twice.
	if (auto callback = std::exchange(m_completeCallback, nullptr))
		callback();
}

void AssetDownloader::Destroy()
{
	if (m_pLoader)
		m_pLoader->cancel();
	m_pLoader = nullptr;
}
