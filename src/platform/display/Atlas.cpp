/*
 * Cuts named images out of one large picture. The regions come from XML or from Pack, which copies
 * small pictures into one and notes where each went. getTexture makes the texture of a region when
 * it is first asked for and keeps it for later calls, until setTexture brings another picture.
 */
#include "platform/display/Atlas.h"

#include <pugixml.hpp>

#include "platform/display/Places.h"

using namespace display;

Atlas::Atlas(const pugi::xml_node& atlas)
{
	for (pugi::xml_node image : atlas.children("SubTexture")) {
		auto number = [&](const char* sName) { return image.attribute(sName).as_double(); };
		Region region{{number("x"), number("y"), number("width"), number("height")}, {}, {}};
		if (image.attribute("frameWidth"))
			region.Frame = {number("frameX"), number("frameY"), number("frameWidth"), number("frameHeight")};
		// Of two images with the same name the first is kept.
		m_Regions.try_emplace(image.attribute("name").value(), std::move(region));
	}
}

Ref<Atlas> Atlas::Pack(const std::vector<Picture>& aPictures, int iMargin, int iSize,
					   std::function<void()> restore)
{
	Ref<Atlas> atlas = Ref<Atlas>::Adopt(new Atlas);
	Ref<Pixels> all = New<Pixels>(iSize, iSize);
	Places places(iSize, iSize);
	for (const auto& [sName, pPixels] : aPictures) {
		int w = pPixels->width(), h = pPixels->height();
		// The margin counts on both sides: 10 by 10 with a margin of 2 takes 14 by 14, and the
		// picture begins 2 in from the corner.
		std::optional<Rectangle> place = places.Take(w + 2 * iMargin, h + 2 * iMargin);
		if (!place)
			continue;
		int x = static_cast<int>(place->x) + iMargin, y = static_cast<int>(place->y) + iMargin;
		// Row by row, because the rows of the large picture are iSize long.
		for (int iRow = 0; iRow < h; ++iRow)
			std::copy_n(pPixels->data() + size_t(iRow) * w, w, all->data() + size_t(y + iRow) * iSize + x);
		atlas->m_Regions.try_emplace(sName, Region{{double(x), double(y), double(w), double(h)}, {}, {}});
	}
	atlas->m_pTexture = New<Texture>(all);
	if (restore)
		atlas->m_pTexture->setRestore(std::move(restore));
	return atlas;
}

void Atlas::setTexture(Ref<Texture> texture)
{
	m_pTexture = std::move(texture);
	// These were cut from the picture before; getTexture makes them anew from this one.
	for (auto& [sName, region] : m_Regions)
		region.pTexture = nullptr;
}

Ref<Texture> Atlas::getTexture(const std::string& sName)
{
	auto found = m_Regions.find(sName);
	if (!m_pTexture || found == m_Regions.end())
		return nullptr;
	Region& region = found->second;
	if (!region.pTexture)
		region.pTexture = New<Texture>(*m_pTexture, region.Area, region.Frame ? &*region.Frame : nullptr);
	return region.pTexture;
}

double Atlas::getWidth(const std::string& sName) const
{
	auto found = m_Regions.find(sName);
	if (found == m_Regions.end())
		return 0;
	// The frame is the size before trimming, so it goes before the area in the picture.
	return found->second.Frame ? found->second.Frame->width : found->second.Area.width;
}

double Atlas::getHeight(const std::string& sName) const
{
	auto found = m_Regions.find(sName);
	if (found == m_Regions.end())
		return 0;
	return found->second.Frame ? found->second.Frame->height : found->second.Area.height;
}
