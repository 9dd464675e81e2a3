/*
 * Packs pictures into one sheet and describes it in an XML atlas. The constructor trims each
 * picture to its inked area, sorts the areas by their longer side, and has Lay try ever larger
 * sheets until all fit. Then it copies the pixels and writes one row for each entry, in the order
 * of the entries. Sizes, places and entries share one index; only aOrder knows the sorted order.
 */
#include "pack/Sheet.h"

#include <algorithm>
#include <numeric>
#include <optional>
#include <sstream>

#include <pugixml.hpp>

#include "pack/Source.h"
#include "platform/display/Places.h"

namespace {

// Between two pictures, so that a scaled one doesn't catch its neighbour's edge.
constexpr int kiGap = 2;
constexpr int kiSideMax = 2048;

// Where each picture goes on a sheet of that size, or nothing when they don't fit.
std::vector<Area> Lay(const std::vector<Area>& aInked, const std::vector<size_t>& aOrder, int iWidth,
					  int iHeight)
{
	std::vector<Area> aPlaces(aInked.size());
	// The room is wider by one gap because each picture brings its own gap at the right and below:
	// one of 64 pixels takes 66 of 66 and still fits a sheet of 64.
	display::Places room(iWidth + kiGap, iHeight + kiGap);
	for (const size_t i : aOrder) {
		const auto place = room.Take(aInked[i].iWidth + kiGap, aInked[i].iHeight + kiGap);
		if (!place)
			return {};
		aPlaces[i] = {int(place->x), int(place->y), aInked[i].iWidth, aInked[i].iHeight};
	}
	return aPlaces;
}

} // namespace

Sheet::Sheet(const std::string& sName, const std::vector<Entry>& aEntries)
{
	std::vector<Area> aInked;
	for (const Entry& entry : aEntries)
		aInked.push_back(entry.image.Inked());
	std::vector<size_t> aOrder(aEntries.size());
	std::iota(aOrder.begin(), aOrder.end(), 0);
	// Large pictures go first, while there is still unbroken room. Stable, so that pictures of
	// equal size keep the order of the entries.
	std::stable_sort(aOrder.begin(), aOrder.end(), [&](size_t a, size_t b) {
		return std::max(aInked[a].iWidth, aInked[a].iHeight) > std::max(aInked[b].iWidth, aInked[b].iHeight);
	});

	// The smallest sheet that holds them all: 64 x 64, 128 x 64, 128 x 128, …
	std::vector<Area> aPlaces;
	int iWidth = 32, iHeight = 64;
	// The shorter side doubles, and the width when both are equal. So the width is the first to
	// pass the limit, and checking it alone is enough.
	while (aPlaces.empty()) {
		(iWidth > iHeight ? iHeight : iWidth) *= 2;
		if (iWidth > kiSideMax)
			throw Fault("the sheet \"" + sName + "\" doesn't fit into " + std::to_string(kiSideMax) +
						" pixels a side");
		aPlaces = Lay(aInked, aOrder, iWidth, iHeight);
	}

	m_Image = Image(iWidth, iHeight);
	pugi::xml_document atlas;
	auto root = atlas.append_child("TextureAtlas");
	root.append_attribute("imagePath") = (sName + ".png").c_str();
	root.append_attribute("width") = iWidth;
	root.append_attribute("height") = iHeight;
	for (size_t i = 0; i < aEntries.size(); ++i) {
		const Area &inked = aInked[i], &place = aPlaces[i];
		const Image& image = aEntries[i].image;
		m_Image.Put(image, inked, place.x, place.y);
		auto row = root.append_child("SubTexture");
		row.append_attribute("name") = aEntries[i].sName.c_str();
		row.append_attribute("x") = place.x;
		row.append_attribute("y") = place.y;
		row.append_attribute("width") = place.iWidth;
		row.append_attribute("height") = place.iHeight;
		// An untrimmed picture needs no frame. For a trimmed one the frame gives the full size
		// and, as negative numbers, where it begins: ink that starts at x = 10 gives frameX = -10.
		if (inked.iWidth == image.Width() && inked.iHeight == image.Height())
			continue;
		row.append_attribute("frameX") = -inked.x;
		row.append_attribute("frameY") = -inked.y;
		row.append_attribute("frameWidth") = image.Width();
		row.append_attribute("frameHeight") = image.Height();
	}
	std::ostringstream text;
	atlas.save(text, "\t");
	m_sAtlas = text.str();
}
