/*
 * Builds the locations of data files in the install or storage folder and hands requests on to
 * loaders, caches and packs. Pictures needed soon go through a queue: AddAssetToLoaderList
 * collects them, StartLoader turns the list into one batch, and LoadedImages puts the results into
 * the bitmap cache. One such batch runs at a time, guarded by m_bLoaderInUse. GetXML and GetBIN
 * read from the open pack or else from the batch named in m_sLoaderName, which StartLoader
 * overwrites too.
 */
#include "engine/asset/AssetManager.h"

#include "engine/anim/AnimManager.h"
#include "engine/asset/AssetLoader.h"
#include "engine/asset/BitmapContainer.h"
#include "engine/asset/BitmapManager.h"
#include "engine/asset/EmbeddedAssetManager.h"
#include "engine/asset/FontManager.h"
#include "engine/asset/QueuedImageLoader.h"
#include "engine/asset/SwfManager.h"
#include "engine/asset/TextureManager.h"
#include "engine/asset/ZipManager.h"
#include "engine/audio/SoundManager.h"
#include "engine/skeletal/SkeletalAnimationManager.h"
#include "engine/utility/EngineSwitches.h"
#include "platform/files/Downloads.h"
#include "platform/files/Files.h"

static constexpr const char* ksGameDataPack = "ZipData81";

AssetManager::AssetManager() = default;

AssetManager::~AssetManager() = default;

void AssetManager::Initialise(std::function<void()> onReady, const std::string&)
{
	m_aLoaderAssetList.clear();
	m_aWaitingStarts.clear();
	m_pLoader = nullptr;
	m_bLoaderInUse = false;
	m_InitialAssetLoadCompleteCallback = std::move(onReady);
	BitmapManager::Instance()->Initialise();
	FontManager::Instance()->Initialise();
	SwfManager::Instance()->Initialise();
	AnimManager::Instance()->Initialise();
	SkeletalAnimationManager::Instance()->Initialise();
	SoundManager::Init();
	// Comes last because an Initialise above may clear its manager, as AnimManager's does, and
	// built-in assets put in earlier would be lost.
	EmbeddedAssetManager::Instance()->Initialise([&] {
		if (m_InitialAssetLoadCompleteCallback)
			m_InitialAssetLoadCompleteCallback();
	});
}

std::string AssetManager::GetFileLocation(const std::string& sPath, const FileLocationOptions& options) const
{
	// bForceInstall beats every other condition here, bForceStorage included.
	bool bUnpacked = (EngineSwitches::IS_ANDROID && !EngineSwitches::IS_AMAZON_STORE) ||
					 EngineSwitches::DOWNLOAD_ZIP_FILES || options.bForceStorage;
	return bUnpacked && !options.bForceInstall ? Files::Storage("Data/" + sPath)
											   : Files::Install("Data/" + sPath);
}

std::string AssetManager::GetServerPath() const
{
	// Without a server the suffix is left off too, so that callers can test the result with
	// empty().
	return Downloads::Server().empty() ? "" : Downloads::Server() + "v014/";
}

void AssetManager::WalkFolder(const std::string& sFolder, bool bForceStorage, const FileVisitor& visit) const
{
	std::string sLocation = GetFileLocation(sFolder, {.bForceStorage = bForceStorage});
	for (const Files::Entry& entry : Files::List(sLocation))
		if (entry.bFolder)
			WalkFolder(sFolder + "/" + entry.sName, bForceStorage, visit);
		else
			visit(sFolder + "/", sLocation + "/", entry.sName);
}

void AssetManager::LoadXMLFilesFromDirectory(const std::string& sFolder, AssetLoader* pLoader)
{
	WalkFolder(sFolder, false,
			   [&](const std::string&, const std::string& sLocation, const std::string& sFile) {
				   // The name already ends in ".xml", so the extension is passed empty. The item
				   // keeps that ending, which is the name GetXML asks the batch for.
				   if (sFile.ends_with(".xml"))
					   pLoader->AddXMLAsset(sFile, sLocation, "0", "");
			   });
}

void AssetManager::LoadBinFilesFromDirectory(const std::string& sKind, AssetLoader* pLoader,
											 bool bForceStorage)
{
	WalkFolder("Binary/" + sKind, bForceStorage,
			   [&](const std::string&, const std::string& sLocation, const std::string& sFile) {
				   if (sFile.ends_with(".bin"))
					   pLoader->AddBinAsset(sFile, sLocation, "0", "");
			   });
}

void AssetManager::loadPersistantAssets(const std::string& sFolder, AssetLoader* pLoader,
										AssetLoader* pLoaded, bool bCache)
{
	WalkFolder(sFolder, false,
			   [&](const std::string& sPath, const std::string& sLocation, const std::string& sFile) {
				   // The first pass queues under path + file, and the second must ask pLoaded for
				   // the same name. The cache key drops the folder: for "a/b", the file
				   // "a/b/c/d.png" is kept as "c/d.png".
				   if (!bCache)
					   pLoader->AddImageAsset(sFile, sLocation, {.sExtension = "", .sItemPrefix = sPath});
				   else if (Ref<Pixels> pixels = pLoaded->m_pLoader->getPicture(sPath + sFile))
					   BitmapManager::Instance()->EmbedForGood((sPath + sFile).substr(sFolder.size() + 1),
															   pixels);
			   });
}

Xml AssetManager::GetXML(const std::string& sName)
{
	// An open pack answers alone: what it lacks isn't looked for in the batch.
	if (m_tempZip)
		return m_tempZip->GetXMLFile(sName);
	BatchLoader* pBatch = BatchLoader::Find(m_sLoaderName);
	return pBatch ? pBatch->getXml(sName + ".xml") : Xml();
}

std::optional<std::string> AssetManager::GetBIN(const std::string& sName)
{
	if (m_tempZip)
		return m_tempZip->GetFile(sName + ".bin");
	BatchLoader* pBatch = BatchLoader::Find(m_sLoaderName);
	Bytes pBytes = pBatch ? pBatch->getBytes(sName + ".bin") : nullptr;
	// Copies the bytes, so the result outlasts the batch.
	return pBytes ? std::optional(*pBytes) : std::nullopt;
}

bool AssetManager::FileExists(const std::string& sFile) const { return Files::Exists(Files::Storage(sFile)); }

void AssetManager::DeleteFile(const std::string& sFile) { Files::Delete(Files::Storage(sFile)); }

void AssetManager::LoadFile(const std::string& sFile, AssetLoader* pLoader)
{
	pLoader->AddBinAsset("", Files::Storage(sFile), "0", "");
	pLoader->Start();
}

void AssetManager::LoadFileWithCallback(const std::string& sFile, const std::string& sLoaderName,
										std::function<void()> onLoaded)
{
	LoadFile(sFile, New<AssetLoader>(sLoaderName, std::move(onLoaded), ""));
}

void AssetManager::DeleteAllGameData()
{
	DeleteFile("game_data.bin");
	DeleteFile("j_t.bin");
}

AssetLoader* AssetManager::LoadZipGameAssets()
{
	ZipManager::Instance()->AddZip("ZipData/", ksGameDataPack, 36000);
	return ZipManager::Instance()->Start();
}

void AssetManager::SetTempZip(std::function<void()> onDone)
{
	m_tempZip = ZipManager::Instance()->GetZip(ksGameDataPack);
	// Without the pack onDone still runs, and GetXML and GetBIN go on reading from the batch.
	if (m_tempZip)
		m_tempZip->LoadAllImages(std::move(onDone));
	else
		onDone();
}

void AssetManager::SetZipDirectory(const std::string& sDirectory)
{
	if (m_tempZip)
		m_tempZip->SetDirectory(sDirectory);
}

void AssetManager::AddAssetToLoaderList(const std::string& sPath, int, bool bUseAssetURL,
										const std::string& sCharacterImageID)
{
	BitmapManager* pBitmaps = BitmapManager::Instance();
	if (sPath.empty())
		return;
	// Nothing to load, but a person still gets an entry of their own: prefix "p_" and path "a.png"
	// are cached as "p_a.png".
	if (Ref<BitmapData> cached = pBitmaps->RequestBitmap(sPath)) {
		if (!sCharacterImageID.empty())
			pBitmaps->EmbedBitmap(sCharacterImageID + sPath, cached->m_BitmapData);
		return;
	}
	if (!sCharacterImageID.empty() && pBitmaps->ContainsBitmap(sCharacterImageID + sPath))
		return;
	// Each file is queued once. Two people wanting "a.png" leave one entry with two prefixes: one
	// load, two cache entries.
	auto i = std::ranges::find(m_aLoaderAssetList, sPath, &QueuedPicture::sPath);
	if (i == m_aLoaderAssetList.end()) {
		Trace("preloading asset - " + sPath);
		m_aLoaderAssetList.push_back(
			{sPath, bUseAssetURL ? GetFileLocation(GetBitmapDirectory() + sPath) : sPath, {}});
		// push_back may have moved the elements, so the iterator is taken anew.
		i = m_aLoaderAssetList.end() - 1;
	}
	if (!sCharacterImageID.empty())
		i->aPrefixes.push_back(sCharacterImageID);
}

void AssetManager::StartLoader(std::function<void()> onDone, const std::string& sBatchName)
{
	if (!onDone)
		onDone = [] {};
	if (m_bLoaderInUse) {
		// The list stays where it is meanwhile. The first waiting start takes all of it; those
		// behind it wait again and, unless more was added, find it empty and just call back.
		m_aWaitingStarts.push_back(Bind(this, &AssetManager::StartLoader, std::move(onDone), sBatchName));
		return;
	}
	if (m_aLoaderAssetList.empty())
		return onDone();
	m_bLoaderInUse = true;
	m_sLoaderName = sBatchName;
	m_pLoader = New<QueuedImageLoader>(EngineSwitches::USE_NEW_LOADER ? "" : "myLoader");
	// Pictures added from here on go into the next batch.
	m_aLoading = std::exchange(m_aLoaderAssetList, {});
	for (const QueuedPicture& picture : m_aLoading)
		m_pLoader->AddImage(picture.sPath, picture.sLocation);
	m_pLoader->Start([this, onDone = std::move(onDone)](double fProgress) {
		// Progress below 1 is ignored; the pictures are stored at the end.
		if (fProgress >= 1)
			LoadedImages(onDone);
	});
}

void AssetManager::LoadedImages(std::function<void()> onDone)
{
	BitmapManager* pBitmaps = BitmapManager::Instance();
	for (const QueuedPicture& picture : std::exchange(m_aLoading, {})) {
		Ref<Pixels> pixels = m_pLoader->GetPicture(picture.sPath);
		// A missing picture is only traced, so the others are still cached and onDone still runs.
		if (!pixels)
			Trace("AssetManager.loadedImages() : Missing Asset Error");
		else if (picture.aPrefixes.empty())
			pBitmaps->EmbedBitmap(picture.sPath, pixels);
		else
			for (const std::string& sPrefix : picture.aPrefixes)
				pBitmaps->EmbedBitmap(sPrefix + picture.sPath, pixels);
	}
	// The state is reset before onDone, which may start the next batch itself. onDone is a copy of
	// its own, so it survives even if the loader takes the lambda down with it.
	m_pLoader = nullptr;
	m_bLoaderInUse = false;
	onDone();
	// The list is taken out first: a start that has to wait again adds itself to the new one, not
	// to the one being walked.
	for (auto& start : std::exchange(m_aWaitingStarts, {}))
		start();
}

Ref<BitmapContainer> AssetManager::RequestBitmapContainer(const std::string& sName,
														  std::function<void()> onLoaded,
														  const BitmapRequestOptions& options)
{
	if (sName.empty())
		return nullptr;
	return BitmapManager::Instance()->RequestBitmapContainer(sName, std::move(onLoaded), options);
}

Ref<BitmapContainer> AssetManager::RequestBitmapContainerNew(const std::string& sName,
															 std::function<void()> onLoaded,
															 const BitmapRequestOptions& options)
{
	return RequestBitmapContainer(sName, std::move(onLoaded), options);
}

Ref<BitmapData> AssetManager::RequestBitmap(const std::string& sName, std::function<void()>)
{
	return BitmapManager::Instance()->RequestBitmap(sName);
}

Ref<BitmapData> AssetManager::RequestBitmapNew(const std::string& sName, std::function<void()>)
{
	return BitmapManager::Instance()->RequestBitmap(sName);
}

std::optional<std::string> AssetManager::RequestFont(const std::string& sFileName, std::function<void()>)
{
	return FontManager::Instance()->RequestFont(sFileName);
}

Ref<classic::Sprite> AssetManager::RequestSwf(const std::string& sName, std::function<void()>)
{
	return SwfManager::Instance()->RequestSwf(sName);
}

Animation* AssetManager::RequestAnim(const std::string& sName, std::function<void()>)
{
	return AnimManager::Instance()->RequestAnim(sName);
}

void AssetManager::DestroyTexAndBMP(const std::string& sName)
{
	// Texture and pixels are cached apart, so both are dropped by name.
	TextureManager::Instance()->FreeTextureByName(sName);
	BitmapManager::Instance()->DestroyBitmap(sName);
}
