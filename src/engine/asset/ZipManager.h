#pragma once

#include "engine/asset/ZipContainer.h"

// The packs being read. One road at a time: reset, set the callbacks, add packs, start, and destroy them when
// done.
class ZipManager : public Single<ZipManager>
{
public:
	ZipManager() { ResetZipLoader(); }

	void AddZip(const std::string& sFolder, const std::string& sName, int iBytes);
	// The batch, for its progress.
	AssetLoader* Start();
	void SetCompleteCallback(std::function<void()> onAllOpened)
	{
		m_CompleteCallback = std::move(onAllOpened);
	}
	void SetFailCallback(std::function<void()> onFail) { m_FailCallback = std::move(onFail); }
	void ResetZipLoader();
	// Calls back once for each pack.
	void UncompressZipToDataDirectory(std::function<void()> onDone);
	void DestroyZips();

	ZipContainer* GetZip(const std::string& sName) const;
	ZipContainer* GetZipByIndex() const { return m_aZipFiles.empty() ? nullptr : m_aZipFiles.front().get(); }
	double GetDownloadProgress() const { return m_pLoader->GetLoaderProgress(); }
	double GetCurrentZipProgress() const { return GetZipByIndex() ? GetZipByIndex()->GetUnzipProgress() : 0; }

private:
	void Opened();
	void Failed();
	void Uncompress(size_t iZip, std::function<void()> onDone);
	void Uncompressed(size_t iZip, std::function<void()> onDone);

	std::vector<Ref<ZipContainer>> m_aZipFiles;
	Ref<AssetLoader> m_pLoader;
	std::function<void()> m_CompleteCallback, m_FailCallback;
	int m_iNumZipsToLoad = 0, m_iNumZipsLoaded = 0;
};
