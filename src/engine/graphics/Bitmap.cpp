/*
 * Pairs a texture, shown through one image, with a classic bitmap of the same pixels. Show swaps
 * the picture data alone; after construction the texture follows through CreateTexture or
 * SetTexture, which do nothing on a bitmap built without an image.
 */
#include "engine/graphics/Bitmap.h"

#include "engine/asset/TextureManager.h"

using display::Texture;

Bitmap::Bitmap(BitmapData* pData, const BitmapOptions& options) : bitmap(New<classic::Bitmap>())
{
	Show(pData);
	TextureManager* pTextures = TextureManager::Instance();
	Texture* pTexture = options.bCreateTexture && pData ? pTextures->GetTexture(pData)
						: options.bCreateTexture || options.bCreateEmptyTexture
							? pTextures->GetEmptyTexture(options.sName)
							: nullptr;
	if (pTexture)
		addChild(m_image = New<display::Image>(pTexture));
	else
		setTouchable(false);
}

void Bitmap::Show(BitmapData* pData)
{
	m_data = pData;
	bitmap->setBitmapData(pData ? pData->m_BitmapData : nullptr);
	bitmapData = nullptr;
	if (!pData || !pData->m_BitmapData)
		return;
	bitmapData = New<BitmapData>(pData->m_BitmapData);
	bitmapData->m_fileName = pData->m_fileName;
}

void Bitmap::SetTexture(Texture* pTexture)
{
	if (!m_image)
		return;
	// Holds the new texture while the old one is given back, as the image takes it only
	// afterwards. Setting the texture that is already shown frees nothing.
	Ref<Texture> texture = pTexture;
	if (m_image->texture() != pTexture)
		TextureManager::Instance()->FreeTexture(m_image->texture());
	m_image->setTexture(texture);
	m_image->readjustSize();
}

void Bitmap::SetBitmapData(BitmapData* pData, bool bCreateTexture)
{
	Show(pData);
	if (bCreateTexture)
		CreateTexture();
}

void Bitmap::CreateTexture()
{
	if (m_image && m_data)
		SetTexture(TextureManager::Instance()->GetTexture(m_data));
}

void Bitmap::FreeTexture()
{
	if (m_image && m_image->texture() && TextureManager::Instance()->FreeTexture(m_image->texture()))
		dispose();
}
