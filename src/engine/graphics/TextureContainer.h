#pragma once

#include "engine/graphics/BitmapData.h"
#include "platform/display/Texture.h"

// One named texture of the texture cache. The picture stays on the graphics chip as long as anybody shows it.
class TextureContainer : public Object
{
public:
	explicit TextureContainer(BitmapData* pData = nullptr);

	void AddRenderTexture(Ref<display::Texture> texture, const std::string& sName);
	const std::string& GetName() const { return m_Name; }
	display::Texture* GetTexture() const { return m_Texture; }
	// A see-through picture of one pixel, shown while the real one still loads.
	display::Texture* CreateEmptyTexture(const std::string& sName = "");
	void Dispose();

private:
	std::string m_Name;
	Ref<display::Texture> m_Texture;
};
