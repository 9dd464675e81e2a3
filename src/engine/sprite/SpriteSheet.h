#pragma once

#include <functional>
#include <string>
#include <vector>

#include "platform/display/Atlas.h"
#include "platform/display/Image.h"
#include "platform/files/BatchLoader.h"

// One sheet of the game's artwork: many small images in one picture. Its images are known from the start, the
// picture itself is there only while somebody needs it.
class SpriteSheet : public Object
{
public:
	// `sPath` is the folder of the sheet, with its last slash.
	SpriteSheet(const pugi::xml_node& atlas, std::string sPath);

	const std::string& GetName() const { return m_Name; }
	bool Loaded() const { return m_Atlas->texture() != nullptr; }

	// Reads and uploads the picture. Whoever asks while it is on its way is called back with the others. A
	// picture that is missing or broken leaves a trace line and calls back all the same.
	void LoadSpriteSheetFromBytes(std::function<void()> callback = nullptr);
	void FreeTexture();

	bool Has(const std::string& sImage) const { return m_Atlas->hasRegion(sImage); }
	Ref<display::Image> GetSprite(const std::string& sImage);
	Ref<display::Texture> GetSpriteAsTexture(const std::string& sImage);
	double GetSpriteWidth(const std::string& sImage) const { return m_Atlas->getWidth(sImage); }
	double GetSpriteHeight(const std::string& sImage) const { return m_Atlas->getHeight(sImage); }

private:
	void Arrived(const BatchLoader::Item& picture);

	std::string m_Path, m_Name, m_ImageName;
	int m_Width, m_Height;
	Ref<display::Atlas> m_Atlas;
	bool m_bLoading = false;
	std::vector<std::function<void()>> m_SpriteSheetLoadedCallback;
};
