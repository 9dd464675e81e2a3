/*
 * Keeps decoded pictures in one list, with an index that finds them by name, and answers other
 * requests with containers that are told where their picture is. Pictures enter through AddBitmap,
 * to which embedding and the decoding of bytes in memory both lead, and a name that is already
 * there keeps its first picture. They leave through DestroyWhere, or all together in Initialise.
 * The index borrows its keys from the list's entries, so the two must change together.
 */
#include "engine/asset/BitmapManager.h"

#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapContainer.h"
#include "platform/base/Jobs.h"
#include "platform/base/MissingAssets.h"
#include "platform/files/Downloads.h"
#include "platform/files/Files.h"

void BitmapManager::Initialise()
{
	// The index goes first: its keys are views into the names of the entries that the next line
	// deletes.
	m_Index.clear();
	m_aBitmapCache.clear();
	m_Sizes.clear();
}

BitmapInstance* BitmapManager::Find(const std::string& sName) const
{
	auto i = m_Index.find(sName);
	return i != m_Index.end() ? i->second : nullptr;
}

Ref<BitmapData> BitmapManager::RequestBitmap(const std::string& sName, std::function<void()>)
{
	BitmapInstance* pEntry = Find(sName);
	if (!pEntry)
		return nullptr;
	// This mark is what DisplayUnusedBitmaps goes by; asking for the size alone does not set it.
	pEntry->m_bUsed = true;
	return pEntry->m_pData;
}

// In the storage folder are the pictures that were fetched before.
static std::string FindOnDevice(const std::string& sPath)
{
	for (bool bStorage : {false, true})
		if (std::string sLocation =
				AssetManager::Instance()->GetFileLocation(sPath, {.bForceStorage = bStorage});
			Files::Exists(sLocation))
			return sLocation;
	return "";
}

// Where a picture is that may have to be fetched: on the device, or on the content server.
static std::string FindOrDownload(const std::string& sPath, bool& bDownload)
{
	AssetManager* pAssets = AssetManager::Instance();
	bDownload = false;
	if (std::string sLocation = FindOnDevice(sPath); !sLocation.empty())
		return sLocation;
	// A path that leads out of the folder is never asked of the server. It ends like a missing
	// server path: reported, with an empty location and bDownload still false.
	if (!Files::StaysInside(sPath) || pAssets->GetServerPath().empty()) {
		MissingAssets::Report("Data/" + sPath);
		return "";
	}
	bDownload = true;
	return pAssets->GetServerPath() + sPath;
}

Ref<BitmapContainer> BitmapManager::RequestBitmapContainer(const std::string& sName,
														   std::function<void()> onLoaded,
														   const BitmapRequestOptions& options)
{
	std::string sLocation = sName, sPath = AssetManager::Instance()->GetBitmapDirectory() + sName;
	bool bServerImage = options.bServerImage && !options.bNameIsLocation;
	if (bServerImage) {
		// The flag goes in as "may be fetched" and comes back as "must be fetched", so the
		// container gets bServerImage only for a picture that the device lacks.
		sLocation = FindOrDownload(sPath, bServerImage);
		if (bServerImage)
			Trace("missing image, downloading: " + sName);
	} else if (!options.bNameIsLocation)
		sLocation =
			AssetManager::Instance()->GetFileLocation(sPath, {.bForceInstall = options.bForceInstall});
	return New<BitmapContainer>(sLocation, std::move(onLoaded),
								BitmapContainerOptions{.sAssetName = sName,
													   .bCreateTexture = options.bCreateTexture,
													   .bCreateTextureLater = options.bCreateTextureLater,
													   .bAddToBitmaps = options.bAddToBitmaps,
													   .bServerImage = bServerImage});
}

Vec2I BitmapManager::GetSizeOf(const std::string& sName)
{
	if (const BitmapInstance* pEntry = Find(sName))
		return Vec2I(pEntry->m_pData->width(), pEntry->m_pData->height());
	if (auto known = m_Sizes.find(sName); known != m_Sizes.end())
		return known->second;
	// Asked only when neither the cache nor an earlier measurement knows the name. A missing file
	// leaves nothing in m_Sizes, so the next call looks again and finds a picture stored
	// meanwhile.
	const std::string sLocation = FindOnDevice(AssetManager::Instance()->GetBitmapDirectory() + sName);
	if (sLocation.empty()) // it may be fetched yet
		return {};
	// The start of the file is enough to measure it, so nothing is decoded here.
	const PictureSize size = MeasurePicture(Files::ReadStart(sLocation, kiMeasuredBytes));
	return m_Sizes[sName] = Vec2I(size.iWidth, size.iHeight);
}

void BitmapManager::EmbedBitmap(const std::string& sName, const Ref<Pixels>& pixels)
{
	if (!ContainsBitmap(sName))
		AddBitmap(sName, New<BitmapData>(pixels));
}

void BitmapManager::EmbedForGood(const std::string& sName, const Ref<Pixels>& pixels)
{
	EmbedBitmap(sName, pixels);
	// Find can't give null here, since EmbedBitmap has either found the name or just added it. A
	// picture that was cached before keeps its pixels and is only marked.
	Find(sName)->m_bForGood = true;
}

void BitmapManager::AddBitmap(const std::string& sName, const Ref<BitmapData>& data)
{
	if (ContainsBitmap(sName))
		return Trace("bitmap already added!");
	data->m_fileName = sName;
	m_aBitmapCache.push_back(std::make_unique<BitmapInstance>(sName, data));
	// The key is a view, so it must point into the entry's own name and not into sName, which may
	// end with the call. The entry is held by pointer and stays in place when the vector grows.
	m_Index.emplace(m_aBitmapCache.back()->m_Name, m_aBitmapCache.back().get());
	Trace("Bitmaps - Added Bitmap #" + std::to_string(m_aBitmapCache.size()) + " : " + sName);
}

template <class Test> bool BitmapManager::DestroyWhere(Test test)
{
	return std::erase_if(m_aBitmapCache, [&](auto& pEntry) {
			   if (!test(pEntry->m_Name))
				   return false;
			   // Must come before the entry goes, because the key is a view into its name. The
			   // mark m_bForGood isn't looked at here; DestroyBitmap tests it before calling.
			   m_Index.erase(pEntry->m_Name);
			   Trace("Bitmaps - Removed Bitmap #" + std::to_string(m_Index.size() + 2) + " : " +
					 pEntry->m_Name);
			   return true;
		   }) > 0;
}

bool BitmapManager::DestroyBitmap(const std::string& sName, bool)
{
	return ContainsBitmap(sName) && !Find(sName)->m_bForGood &&
		   DestroyWhere([&](const std::string& s) { return s == sName; });
}

static bool Contains(const std::string& sText, const char* sPart) { return sText.find(sPart) != sText.npos; }

void BitmapManager::DestroyClothesBitmaps(bool bAll)
{
	// The part may stand anywhere in the name, so clothes with a person's prefix match too. With
	// bAll false, "clothing/hair_2.png" stays and "clothing/hat.png" goes.
	DestroyWhere([&](const std::string& s) {
		return Contains(s, "clothing/") && (bAll || (!Contains(s, "clothing_id_") && !Contains(s, "hair_")));
	});
}

void BitmapManager::DestroyBitmapsWithID(const std::string& sPrefix)
{
	// Every name starts with the empty prefix, which would clear the whole cache.
	if (!sPrefix.empty())
		DestroyWhere([&](const std::string& s) { return s.starts_with(sPrefix); });
}

std::vector<std::string> BitmapManager::GetAllClothes() const
{
	std::vector<std::string> aNames;
	for (auto& pEntry : m_aBitmapCache)
		if (pEntry->m_Name.starts_with("clothing/"))
			aNames.push_back(pEntry->m_Name);
	return aNames;
}

void BitmapManager::PrintBitmapList() const
{
	Trace("num bitmaps: " + std::to_string(m_aBitmapCache.size()));
	for (size_t i = 0; i < m_aBitmapCache.size(); ++i)
		Trace("bitmap #" + std::to_string(i) + " = " + m_aBitmapCache[i]->m_Name);
}

void BitmapManager::DisplayUnusedBitmaps() const
{
	for (auto& pEntry : m_aBitmapCache)
		if (!pEntry->m_bUsed)
			Trace("bitmap not used: " + pEntry->m_Name);
}

void BitmapManager::ByteArrayToBitmap(const std::string& sName, std::string sBytes,
									  std::function<void()> callback)
{
	// The slot is shared by both functions: the first puts the decoded picture in, the second
	// takes it out. It stays null when the bytes are no picture.
	auto pPicture = std::make_shared<Ref<Pixels>>();
	Jobs::Run([=, sBytes = std::move(sBytes)] { *pPicture = DecodePicture(sBytes.data(), sBytes.size()); },
			  [=, self = Ref(this), callback = std::move(callback)] {
				  if (*pPicture)
					  self->EmbedBitmap(sName, *pPicture);
				  else
					  Trace("BitmapManager.ByteArrayToBitmap() : " + sName + " is no picture");
				  // Called after a failure too, since ZipContainer counts these calls to know when
				  // its last picture is through. The callback must not be empty.
				  callback();
			  });
}
