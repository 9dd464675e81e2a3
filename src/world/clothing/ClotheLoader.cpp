/*
 * Fetches one picture and puts it into the bitmap cache under the person's id followed by the
 * path. If that name is cached already, nothing is loaded and the caller must go on by itself.
 */
#include "world/clothing/ClotheLoader.h"

#include "engine/asset/AssetLoader.h"
#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapManager.h"

bool ClotheLoader::GetFile(const std::string& sPath, const std::string& sCharacterId,
						   std::function<void()> onLoaded)
{
	if (BitmapManager::Instance()->ContainsBitmap(sCharacterId + sPath))
		return true;
	m_sCharacterId = sCharacterId;
	m_OnLoaded = std::move(onLoaded);
	// Whoever asked may let go of this at once: the load holds it until it has ended.
	m_pLoader = New<AssetLoader>(
		"ClotheLoader", [held = Ref<ClotheLoader>(this)] { held->ClothesLoaded(); }, "");
	m_pLoader->AddImageAsset(sPath, AssetManager::Instance()->GetBitmapDirectory(),
							 {.sExtension = "", .bResolve = true});
	m_pLoader->Start();
	return false;
}

void ClotheLoader::ClothesLoaded()
{
	// The loader's callback holds this object and this object holds the loader; emptying the
	// member breaks that circle. The local reference keeps the loader alive until its pictures are
	// taken out.
	Ref<AssetLoader> loader = std::exchange(m_pLoader, nullptr);
	for (const std::string& sName : loader->m_imageAssetName) {
		if (sName.empty())
			continue;
		if (Ref<Pixels> pixels = loader->m_pLoader->getPicture(sName))
			BitmapManager::Instance()->EmbedBitmap(m_sCharacterId + sName, pixels);
		else
			Trace("ERROR LOADING " + sName);
	}
	loader->Destroy();
	// Emptied before the call, so it can't run twice.
	if (m_OnLoaded)
		std::exchange(m_OnLoaded, nullptr)();
}
