#include "engine/graphics/TextureContainer.h"

#include "engine/asset/TextureManager.h"

TextureContainer::TextureContainer(BitmapData* pData)
{
	if (pData)
		AddRenderTexture(
			TextureManager::Instance()->CreateFromBitmapData(pData->m_BitmapData, pData->m_fileName),
			pData->m_fileName);
}

void TextureContainer::AddRenderTexture(Ref<display::Texture> texture, const std::string& sName)
{
	m_Texture = std::move(texture);
	m_Name = sName;
}

display::Texture* TextureContainer::CreateEmptyTexture(const std::string&)
{
	AddRenderTexture(New<display::Texture>(New<Pixels>(1, 1)), "Empty Texture");
	return m_Texture;
}

void TextureContainer::Dispose()
{
	// An empty slot is skipped, and clearing it below makes a second call harmless. The name
	// stays.
	if (m_Texture)
		TextureManager::Instance()->DisposeTexture(m_Texture);
	m_Texture = nullptr;
}
