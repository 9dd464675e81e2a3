/*
 * Stands for one picture that may still have to be loaded. The constructor takes it from the
 * bitmap cache under m_NameNoPath or sets up an empty Bitmap; in the second case a load method
 * fetches it from m_Name, and Arrived fills in the pixels, saves and caches them as asked, adds
 * the container to the waiting holders and calls back. A load under way keeps the container alive,
 * so Arrived has to cope with one that was cancelled, filled or stripped of its Bitmap meanwhile.
 */
#include "engine/asset/BitmapContainer.h"

#include "engine/asset/BitmapManager.h"
#include "engine/asset/TextureManager.h"
#include "engine/utility/EngineSwitches.h"
#include "platform/files/BatchLoader.h"
#include "platform/files/Files.h"

BitmapContainer::BitmapContainer(const std::string& sLocation, std::function<void()> onLoaded,
								 const BitmapContainerOptions& options)
	: m_Name(sLocation),
	  m_NameNoPath(options.sAssetName.empty() ? sLocation : options.sAssetName),
	  m_pOnLoadCallback(std::move(onLoaded)),
	  m_bCreateTexture(options.bCreateTexture),
	  m_bAddToBitmaps(options.bAddToBitmaps),
	  m_bSaveFile(options.bServerImage)
{
	// Counts as loaded with no picture at all, so no load can start; SetBitmap brings the content.
	m_bLoaded = options.bNoData;
	if (options.bNoData)
		return;
	if ((m_pData = BitmapManager::Instance()->RequestBitmap(m_NameNoPath))) {
		m_pBitmap = New<Bitmap>(m_pData, BitmapOptions{.bCreateTexture = options.bCreateTexture,
													   .bCreateEmptyTexture = options.bCreateTextureLater,
													   .sName = m_NameNoPath});
		m_bLoaded = true;
		width = m_pData->width();
		height = m_pData->height();
		return;
	}
	m_pData = New<BitmapData>(1, 1);
	m_pData->m_fileName = m_NameNoPath;
	m_pBitmap = New<Bitmap>(nullptr, BitmapOptions{.bCreateTexture = options.bCreateTexture,
												   .bCreateEmptyTexture = options.bCreateTextureLater,
												   .sName = m_NameNoPath});
}

void BitmapContainer::Load(PictureHolder* pHolder)
{
	m_pSprite = pHolder;
	StartLoading();
}

void BitmapContainer::LoadFlash(PictureHolder* pHolder)
{
	m_pSpriteFlash = pHolder;
	StartLoading();
}

void BitmapContainer::LoadWithCallback(std::function<void()> callback, std::function<void()> onFailed)
{
	// A loaded picture calls back at once, before this returns; otherwise the callback replaces
	// the one from the constructor.
	if (m_bLoaded)
		return callback ? callback() : void();
	if (m_Name.empty() && onFailed)
		return onFailed();
	m_pOnLoadCallback = std::move(callback);
	m_OnFailed = std::move(onFailed);
	StartLoading();
}

void BitmapContainer::LoadURL(bool) { StartLoading(); }

// Two holders may wait for the same container; it loads once. Without a location there is nothing to load:
// the picture is missing and no content server is set.
void BitmapContainer::StartLoading()
{
	if (m_bLoaded || m_bLoading || m_Name.empty())
		return;
	m_bLoading = true;
	BatchLoader::LoadPicture(m_Name,
							 [self = Ref(this)](const BatchLoader::Item& item) { self->Arrived(item); });
}

// What stands in for a picture that will not come has no place in the texture cache.
static void ForgetPlaceholder(const display::Image* pImage)
{
	if (pImage)
		TextureManager::Instance()->FreeTexture(pImage->texture());
}

void BitmapContainer::Arrived(const BatchLoader::Item& item)
{
	// Cleared first, so that a failed load can be tried again.
	m_bLoading = false;
	auto onFailed = std::exchange(m_OnFailed, nullptr);
	// SetBitmap may have brought a picture while the load ran; that one stays.
	if (m_bLoaded)
		return;
	// A cancelled load ends silently; onFailed is for a picture that didn't come.
	if (m_bCancelLoad || !item.pPicture) {
		ForgetPlaceholder(GetImage());
		if (onFailed && !m_bCancelLoad)
			onFailed();
		return;
	}
	// Another container may have brought the same picture meanwhile.
	Ref<BitmapData> cached = BitmapManager::Instance()->RequestBitmap(m_NameNoPath);
	m_pData = cached ? cached : New<BitmapData>(item.pPicture);
	m_pData->m_fileName = m_NameNoPath;
	if (m_pBitmap) { // gone when the texture was given back meanwhile
		m_pBitmap->SetBitmapData(m_pData, m_bCreateTexture);
		m_pBitmap->setPosition(x, y);
	}
	if (std::exchange(m_bSaveFile, false))
		StoreDownload("bitmaps/" + m_NameNoPath, item.pBytes);
	// Read before ReleasePixels, which lets m_pData go. Pixels found in the cache are shared, so
	// they are neither added again nor released.
	width = m_pData->width();
	height = m_pData->height();
	if (!cached && m_bAddToBitmaps)
		BitmapManager::Instance()->AddBitmap(m_NameNoPath, m_pData);
	else if (!cached && EngineSwitches::DESTROY_BITMAP_DATA)
		ReleasePixels();
	// Set before the holders and the callback run, so that they meet a finished container.
	m_bLoaded = true;
	for (Ref<PictureHolder> holder : {m_pSprite.Lock(), m_pSpriteFlash.Lock()})
		if (holder)
			holder->addChild(this, holder->m_pAddChildCallback);
	TriggerCallback();
}

void BitmapContainer::ReleasePixels()
{
	if (GetImage() && GetImage()->texture())
		GetImage()->texture()->releasePixels();
	if (m_pBitmap)
		m_pBitmap->SetBitmapData(nullptr);
	m_pData = nullptr;
}

void BitmapContainer::StoreDownload(const std::string& sPath, const Bytes& pBytes)
{
	if (pBytes && (sPath.ends_with("png") || sPath.ends_with("jpg")))
		Files::Write(Files::Storage("Data/" + sPath), *pBytes);
}

void BitmapContainer::TriggerCallback()
{
	// Taken out first, so it runs once and may set a successor.
	if (auto callback = std::exchange(m_pOnLoadCallback, nullptr))
		callback();
}

void BitmapContainer::CreateTexture()
{
	// Kept even before the picture is there: Arrived passes it on to SetBitmapData.
	m_bCreateTexture = true;
	if (!m_bLoaded || m_bCreatedTexture || !m_pBitmap)
		return;
	m_bCreatedTexture = true;
	m_pBitmap->SetBitmapData(m_pData, true);
}

void BitmapContainer::FreeTexture()
{
	if (m_pBitmap)
		m_pBitmap->FreeTexture();
	m_pBitmap = nullptr;
}

void BitmapContainer::Destroy()
{
	Cancel();
	// Has to come before m_pBitmap is dropped, since GetImage reads the image from it.
	if (!m_bLoaded)
		ForgetPlaceholder(GetImage());
	TextureManager::Instance()->FreeTextureByName(m_NameNoPath);
	BitmapManager::Instance()->DestroyBitmap(m_NameNoPath);
	m_pBitmap = nullptr;
	m_pData = nullptr;
}

void BitmapContainer::SetBitmap(const Ref<Bitmap>& bitmap)
{
	// The bitmap must not be null; its bitmapData may be.
	m_pBitmap = bitmap;
	m_pData = bitmap->bitmapData;
	if (m_pData)
		m_pData->m_fileName = m_NameNoPath;
	width = int(bitmap->width());
	height = int(bitmap->height());
	m_bLoaded = true;
}

display::Image* BitmapContainer::GetImage() const { return m_pBitmap ? m_pBitmap->m_image.get() : nullptr; }

void BitmapContainer::SetX(int iX)
{
	// Remembered without a Bitmap too; Arrived sets the position from x and y.
	x = iX;
	if (m_pBitmap)
		m_pBitmap->setX(iX);
}

void BitmapContainer::SetY(int iY)
{
	y = iY;
	if (m_pBitmap)
		m_pBitmap->setY(iY);
}
