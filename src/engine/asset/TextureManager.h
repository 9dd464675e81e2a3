#pragma once

#include <set>

#include "engine/graphics/TextureContainer.h"
#include "platform/base/Single.h"
#include "platform/text/Text.h"

// The textures of picture files, one for each file name however many show it, and those of vector drawings.
// Freeing one takes its name out of the cache at once; the picture goes when nobody shows it any more.
// Permanent names stay.
class TextureManager : public Single<TextureManager>
{
public:
	// Made when the cache has none of the data's file name; data without a name always gets a new one.
	display::Texture* GetTexture(BitmapData* pData);
	// False when its name is permanent.
	bool FreeTexture(display::Texture* pTexture);
	display::Texture* GetTextureByName(const std::string& sName);
	void FreeTextureByName(const std::string& sName);
	// For owners that keep the texture themselves: it does not enter the cache.
	Ref<display::Texture> CreateFromBitmapData(const Ref<Pixels>& pixels, const std::string& sName);
	display::Texture* GetEmptyTexture(const std::string& sName);
	// For drawings: the data is named "FillTexture_" and a number.
	display::Texture* CreateFillTexture(BitmapData* pData);
	void DisposeTexture(display::Texture*) { --m_texCount; }

	void AddToPermTextures(const std::string& sName) { m_aPermTextures.insert(sName); }
	bool IsTexturePerm(const std::string& sName) const { return m_aPermTextures.contains(sName); }

	void DestroyAllTextures();
	void DestroyClothesBitmaps(); // the thumbnails of the clothes shop
	void AddTextField(display::Text* pField);
	void RemoveTextField(display::Text* pField);
	void ClearText();
	void PrintTextureList() const;
	int GetTextureCount() const { return m_texCount; }

private:
	display::Texture* Add(Ref<TextureContainer> entry);
	void Free(size_t iEntry);

	std::vector<Ref<TextureContainer>> m_aTextureCache;
	std::set<std::string> m_aPermTextures;
	std::vector<Ref<display::Text>> m_aTextFieldCache;
	int32_t m_fillTexCount = 0, m_texCount = 0;
};
