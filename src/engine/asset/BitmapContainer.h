#pragma once

#include "engine/asset/PictureHolder.h"
#include "engine/graphics/Bitmap.h"
#include "platform/files/BatchLoader.h"

struct BitmapContainerOptions
{
	bool bNoData = false;
	std::string sAssetName{};
	bool bCreateTexture = true;
	bool bCreateTextureLater = false;
	bool bAddToBitmaps = true;
	bool bServerImage = false;
};

// One picture that somebody asked for and that may still be loading. Attached to a holder it shows there at
// once or when it arrives. Its callback runs at most once.
class BitmapContainer : public Object
{
public:
	// Without an asset name the location is the name in the cache too. With bNoData the bitmap comes later,
	// by SetBitmap.
	BitmapContainer(const std::string& sLocation, std::function<void()> onLoaded = {},
					const BitmapContainerOptions& options = {});

	int width = 0, height = 0; // once known

	void Load(PictureHolder* pHolder);
	void LoadFlash(PictureHolder* pHolder);
	// At once when the picture is there already. For one that cannot be had, onFailed is called instead.
	void LoadWithCallback(std::function<void()> callback, std::function<void()> onFailed = {});
	void LoadURL(bool bIgnored = false);
	void TriggerCallback();
	void CreateTexture();
	// What arrives later is dropped.
	void Cancel() { m_bCancelLoad = true; }
	void FreeTexture();
	void Destroy();
	void SetBitmap(const Ref<Bitmap>& bitmap);

	bool Loaded() const { return m_bLoaded; }
	const std::string& GetName() const { return m_Name; }
	BitmapData* GetData() const { return m_pData; }
	Bitmap* GetBitmap() const { return m_pBitmap; }
	display::Image* GetImage() const;
	void SetX(int iX);
	void SetY(int iY);

	// Keeps a downloaded picture on the device, where the next request finds it.
	static void StoreDownload(const std::string& sPath, const Bytes& pBytes);

private:
	void StartLoading();
	void Arrived(const BatchLoader::Item& item);
	void ReleasePixels();

	Ref<BitmapData> m_pData;
	Ref<Bitmap> m_pBitmap;
	Weak<PictureHolder> m_pSprite, m_pSpriteFlash;
	std::string m_Name, m_NameNoPath;
	std::function<void()> m_pOnLoadCallback, m_OnFailed;
	int x = 0, y = 0;
	bool m_bLoaded = false, m_bCancelLoad = false, m_bLoading = false;
	bool m_bCreateTexture, m_bCreatedTexture = false, m_bAddToBitmaps, m_bSaveFile;
};
