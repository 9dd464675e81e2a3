/*
 * Queues the bitmap paths that neither data location holds and fetches them in one batch, storing
 * each picture as it arrives. Start empties the queue into the batch, so paths added later wait
 * for the next Start.
 */
#include "engine/asset/AssetDownloader.h"

#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapContainer.h"
#include "platform/base/MissingAssets.h"
#include "platform/files/Files.h"

void AssetDownloader::AddFile(const std::string& sFolder, const std::string& sFileName,
							  const std::string& sExtension)
{
	AssetManager* pAssets = AssetManager::Instance();
	std::string sPath = pAssets->GetBitmapDirectory() + sFolder + sFileName;
	// Downloads land in the storage folder, which GetFileLocation may not point to by default, so
	// it is asked as well.
	if (!Files::StaysInside(sPath) || Files::Exists(pAssets->GetFileLocation(sPath)) ||
		Files::Exists(pAssets->GetFileLocation(sPath, {.bForceStorage = true})))
		return;
	if (pAssets->GetServerPath().empty())
		return MissingAssets::Report("Data/" + sPath);
	Trace("missing image, downloading: " + sPath);
	m_aMissing.push_back(sPath);
}

bool AssetDownloader::Start(std::function<void()> callback)
{
	if (m_aMissing.empty()) {
		if (callback)
			callback();
		return false;
	}
	Ref<BatchLoader> batch = New<BatchLoader>("AssetDownloader");
	for (const std::string& sPath : std::exchange(m_aMissing, {}))
		batch->add(BatchLoader::Kind::Picture, sPath, AssetManager::Instance()->GetServerPath() + sPath,
				   Bind(this, &AssetDownloader::Arrived, sPath));
	m_pLoader = batch;
	m_completeCallback = std::move(callback);
	batch->start([self = Ref(this)] { self->Completed(); });
	return true;
}

void AssetDownloader::Arrived(std::string sPath, bool bArrived)
{
	if (!bArrived || !m_pLoader)
		return;
	Trace("saving image: Data/" + sPath);
	BitmapContainer::StoreDownload(sPath, m_pLoader->getBytes(sPath));
}

void AssetDownloader::Completed()
{
	m_fLoaderProgress = 1;
	m_pLoader = nullptr;
	// Taken out first, so that the callback may call Start again and leave a new one.
	if (auto callback = std::exchange(m_completeCallback, nullptr))
		callback();
}

void AssetDownloader::Destroy()
{
	m_aMissing.clear();
	// The pointer is cleared before the cancel, so an Arrived that still comes in returns without
	// storing.
	if (Ref<BatchLoader> batch = std::exchange(m_pLoader, nullptr).Lock())
		batch->cancel();
}
