/*
 * Loads the picture of a sprite sheet and cuts single sprites from it by name. The constructor
 * reads the atlas description; the texture comes only after LoadSpriteSheetFromBytes, when Arrived
 * puts it into the atlas and runs the waiting callbacks. FreeTexture takes it out again, and a
 * later load can bring it back.
 */
#include "engine/sprite/SpriteSheet.h"

#include <pugixml.hpp>

#include "engine/asset/AssetManager.h"
#include "engine/asset/TextureManager.h"
#include "engine/utility/EngineSwitches.h"
#include "platform/base/MissingAssets.h"

SpriteSheet::SpriteSheet(const pugi::xml_node& atlas, std::string sPath)
	: m_Path(std::move(sPath)),
	  m_ImageName(atlas.attribute("imagePath").value()),
	  m_Width(atlas.attribute("width").as_int()),
	  m_Height(atlas.attribute("height").as_int()),
	  m_Atlas(New<display::Atlas>(atlas))
{
	// Cuts off the last four characters, as in "figures.png", which becomes "figures". The minimum
	// keeps the length from wrapping around when the name is shorter than that.
	m_Name = m_ImageName.substr(0, m_ImageName.size() - std::min<size_t>(4, m_ImageName.size()));
	if (EngineSwitches::USE_ATF_FILES)
		m_ImageName = m_Name + EngineSwitches::ATF_TYPE + ".atf";
}

void SpriteSheet::LoadSpriteSheetFromBytes(std::function<void()> callback)
{
	if (callback)
		m_SpriteSheetLoadedCallback.push_back(std::move(callback));
	// While a load runs, further requests only join the list of callbacks and do not start a
	// second one.
	if (std::exchange(m_bLoading, true))
		return;
	BatchLoader::LoadPicture(AssetManager::Instance()->GetFileLocation(m_Path + m_ImageName),
							 Bind(this, &SpriteSheet::Arrived));
}

void SpriteSheet::Arrived(const BatchLoader::Item& picture)
{
	if (const Ref<Pixels>& pixels = picture.pPicture) {
		TextureManager* pTextures = TextureManager::Instance();
		Ref<display::Texture> texture = pTextures->CreateFromBitmapData(pixels, m_ImageName);
		if (EngineSwitches::DESTROY_BITMAP_DATA)
			texture->releasePixels();
		pTextures->AddToPermTextures(m_Path + m_ImageName);
		m_Atlas->setTexture(texture);
	} else
		Trace("SpriteSheet.Arrived() : no picture for the sheet " + m_Name);
	// Cleared before the callbacks run, so one of them can start a new load. They also run when no
	// picture came, so being called does not prove that the sheet is there.
	m_bLoading = false;
	// A callback may ask for the sheet again; that request is not one of these.
	for (auto& callback : std::exchange(m_SpriteSheetLoadedCallback, {}))
		callback();
}

void SpriteSheet::FreeTexture()
{
	if (!Loaded())
		return;
	TextureManager::Instance()->DisposeTexture(m_Atlas->texture());
	m_Atlas->texture()->dispose();
	// Comes last, because both calls above still get the texture from the atlas.
	m_Atlas->setTexture(nullptr);
}

Ref<display::Texture> SpriteSheet::GetSpriteAsTexture(const std::string& sImage)
{
	Ref<display::Texture> texture = m_Atlas->getTexture(sImage);
	if (!texture)
		MissingAssets::Report(sImage + " in the sheet " + m_Name);
	return texture;
}

Ref<display::Image> SpriteSheet::GetSprite(const std::string& sImage)
{
	if (Ref<display::Texture> texture = GetSpriteAsTexture(sImage))
		return New<display::Image>(texture);
	Trace("missing sprite from spritesheet - " + sImage);
	return nullptr;
}
