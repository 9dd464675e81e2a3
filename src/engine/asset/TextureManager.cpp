/*
 * Keeps textures in a list that is searched from the front, by name or by pointer. GetTexture
 * shares an entry between all data of one file name, while drawings and empty textures get an
 * entry at each call. Single entries leave through Free, whose callers test for permanent names
 * first. Text fields are kept in a list of their own.
 */
#include "engine/asset/TextureManager.h"

using display::Texture;

Texture* TextureManager::Add(Ref<TextureContainer> entry)
{
	m_aTextureCache.push_back(std::move(entry));
	return m_aTextureCache.back()->GetTexture();
}

void TextureManager::Free(size_t iEntry)
{
	// This reference keeps the entry alive after it is erased, so that it can be disposed of once
	// the cache no longer finds it.
	Ref<TextureContainer> entry = m_aTextureCache[iEntry];
	if (entry->GetName().find("FillTexture_") != std::string::npos)
		--m_fillTexCount;
	m_aTextureCache.erase(m_aTextureCache.begin() + iEntry);
	entry->Dispose();
}

Texture* TextureManager::GetTexture(BitmapData* pData)
{
	if (!pData)
		return nullptr;
	if (pData->m_fileName.empty())
		Trace("Adding Texture with no tag");
	else if (Texture* pKnown = GetTextureByName(pData->m_fileName))
		return pKnown;
	return Add(New<TextureContainer>(pData));
}

bool TextureManager::FreeTexture(Texture* pTexture)
{
	for (size_t i = 0; pTexture && i < m_aTextureCache.size(); ++i)
		if (m_aTextureCache[i]->GetTexture() == pTexture) {
			if (IsTexturePerm(m_aTextureCache[i]->GetName()))
				return false;
			Free(i);
			return true;
		}
	// Null and a texture that isn't in the cache count as freed; only a permanent name gives
	// false.
	return true;
}

Texture* TextureManager::GetTextureByName(const std::string& sName)
{
	for (const auto& entry : m_aTextureCache)
		if (entry->GetName() == sName)
			return entry->GetTexture();
	return nullptr;
}

void TextureManager::FreeTextureByName(const std::string& sName)
{
	// An empty name would match the first texture without a name and free that one.
	if (!sName.empty())
		FreeTexture(GetTextureByName(sName));
}

Ref<Texture> TextureManager::CreateFromBitmapData(const Ref<Pixels>& pixels, const std::string&)
{
	// DisposeTexture takes this off again; the textures of the cache are not counted at this
	// place.
	++m_texCount;
	return New<Texture>(pixels);
}

Texture* TextureManager::GetEmptyTexture(const std::string& sName)
{
	Ref<TextureContainer> entry = New<TextureContainer>();
	entry->CreateEmptyTexture(sName);
	return Add(entry);
}

Texture* TextureManager::CreateFillTexture(BitmapData* pData)
{
	pData->m_fileName = "FillTexture_" + std::to_string(m_fillTexCount++);
	return Add(New<TextureContainer>(pData));
}

void TextureManager::DestroyAllTextures()
{
	Trace("Destroying all textures");
	// From the end, because Free moves the later entries down: after entry 2 of 4 is freed, the
	// former entry 3 stands at 2, and it has had its turn.
	for (size_t i = m_aTextureCache.size(); i-- > 0;)
		if (!IsTexturePerm(m_aTextureCache[i]->GetName()))
			Free(i);
	m_aTextureCache.clear();
}

void TextureManager::DestroyClothesBitmaps()
{
	for (size_t i = m_aTextureCache.size(); i-- > 0;) {
		const std::string& sName = m_aTextureCache[i]->GetName();
		// Both parts must be in the name, so the textures of full-size clothes stay.
		bool bThumb =
			sName.find("clothing/") != std::string::npos && sName.find("thumbs/") != std::string::npos;
		if (bThumb && !IsTexturePerm(sName))
			Free(i);
	}
}

void TextureManager::AddTextField(display::Text* pField) { m_aTextFieldCache.push_back(pField); }

void TextureManager::RemoveTextField(display::Text* pField)
{
	auto entry = std::find(m_aTextFieldCache.begin(), m_aTextFieldCache.end(), pField);
	if (entry != m_aTextFieldCache.end())
		m_aTextFieldCache.erase(entry);
}

void TextureManager::ClearText()
{
	// The list is emptied before the first field is disposed of, so a call of RemoveTextField on
	// the way can't disturb this loop.
	for (const Ref<display::Text>& field : std::exchange(m_aTextFieldCache, {}))
		field->dispose();
}

void TextureManager::PrintTextureList() const
{
	Trace("num textures: " + std::to_string(m_aTextureCache.size()));
	for (size_t i = 0; i < m_aTextureCache.size(); ++i)
		Trace("texture #" + std::to_string(i) + " = " + m_aTextureCache[i]->GetName());
}
