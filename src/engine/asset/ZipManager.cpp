/*
 * Runs a group of packs through one shared loader, counts them as they open, and then writes them
 * out in the order they were added. Resetting replaces the loader, to which AddZip ties each pack,
 * so it must come before the packs are added.
 */
#include "engine/asset/ZipManager.h"

void ZipManager::ResetZipLoader()
{
	if (m_pLoader)
		m_pLoader->Destroy();
	m_pLoader = New<AssetLoader>("Zip Loader", nullptr, "Building Foundations");
}

void ZipManager::AddZip(const std::string& sFolder, const std::string& sName, int iBytes)
{
	m_aZipFiles.push_back(New<ZipContainer>(sFolder, sName, iBytes, Bind(this, &ZipManager::Opened),
											m_pLoader, Bind(this, &ZipManager::Failed)));
}

AssetLoader* ZipManager::Start()
{
	// Counted before the loader starts, since Opened compares with it. A failed pack is never
	// counted, so the complete callback needs every pack to open.
	m_iNumZipsToLoad = int(m_aZipFiles.size());
	m_iNumZipsLoaded = 0;
	m_pLoader->Start();
	return m_pLoader;
}

// A copy is called: the callback may set the next one.
static void Call(std::function<void()> callback)
{
	if (callback)
		callback();
}

void ZipManager::Opened()
{
	if (++m_iNumZipsLoaded == m_iNumZipsToLoad)
		Call(m_CompleteCallback);
}

void ZipManager::Failed() { Call(m_FailCallback); }

void ZipManager::UncompressZipToDataDirectory(std::function<void()> onDone)
{
	Uncompress(0, std::move(onDone));
}

// One after the other: of a file that several packs carry, the last pack's copy stays.
void ZipManager::Uncompress(size_t iZip, std::function<void()> onDone)
{
	// The extra reference keeps the pack alive if a callback destroys the packs meanwhile. Past
	// the last pack the chain just ends, so with no packs onDone is never called.
	if (iZip < m_aZipFiles.size())
		Ref(m_aZipFiles[iZip])
			->UncompressToDataDirectory(Bind(this, &ZipManager::Uncompressed, iZip, onDone));
}

void ZipManager::Uncompressed(size_t iZip, std::function<void()> onDone)
{
	// Called before the next pack begins: if it destroys the packs, the next step finds none and
	// stops. A pack that fails doesn't get here, which ends the chain.
	onDone();
	Uncompress(iZip + 1, std::move(onDone));
}

void ZipManager::DestroyZips()
{
	for (const Ref<ZipContainer>& zip : m_aZipFiles)
		zip->Destroy();
	m_aZipFiles.clear();
	ResetZipLoader();
}

ZipContainer* ZipManager::GetZip(const std::string& sName) const
{
	auto i = std::ranges::find_if(m_aZipFiles, [&](auto& zip) { return zip->GetName() == sName; });
	return i != m_aZipFiles.end() ? i->get() : nullptr;
}
