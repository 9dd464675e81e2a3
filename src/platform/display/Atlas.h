#pragma once

#include <functional>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "platform/display/Texture.h"

namespace pugi {
class xml_node;
}

namespace display {
// Many small images in one picture, each found by its name. The regions are known before the picture is
// there.
class Atlas : public Object
{
public:
	// From atlas XML: one "SubTexture" for each image.
	explicit Atlas(const pugi::xml_node& atlas);

	// Packs pictures at run time into one transparent picture of iSize by iSize, in their order, each with a
	// margin all round. One that finds no room is left out. `restore` is called when the graphics context was
	// lost; without it the picture comes back by itself.
	struct Picture
	{
		std::string sName;
		Ref<Pixels> pPixels;
	};
	static Ref<Atlas> Pack(const std::vector<Picture>& aPictures, int iMargin, int iSize,
						   std::function<void()> restore = nullptr);

	// The picture of all regions; none takes it away, and images made from it show nothing once it is
	// disposed.
	void setTexture(Ref<Texture> texture);
	Texture* texture() const { return m_pTexture; }

	// One image as a texture; null while the picture is not there, or when there is no such image.
	Ref<Texture> getTexture(const std::string& sName);
	bool hasRegion(const std::string& sName) const { return m_Regions.contains(sName); }
	// The size at which an image shows; 0 when there is no such image.
	double getWidth(const std::string& sName) const;
	double getHeight(const std::string& sName) const;

private:
	Atlas() = default;
	struct Region
	{
		Rectangle Area;
		std::optional<Rectangle> Frame;
		Ref<Texture> pTexture; // shared by all images that show it
	};
	std::unordered_map<std::string, Region> m_Regions;
	Ref<Texture> m_pTexture;
};
} // namespace display
