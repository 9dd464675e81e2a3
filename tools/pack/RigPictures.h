#pragma once

#include <map>
#include <optional>

#include "pack/Pictures.h"

// The pictures that figures wear in previews, drawn when they are first asked for.
class RigPictures
{
public:
	// The folder is content/ itself.
	explicit RigPictures(const std::filesystem::path& folder);

	// By its path below "bitmaps/" or, for the images of a sheet, by its name. Null where there is none.
	Image* Find(const std::string& sName);

private:
	Drawings m_Drawings;
	std::vector<PictureList> m_aLists;
	std::map<std::string, const Picture*> m_aKnown;
	std::map<std::string, std::optional<Image>> m_aDrawn;
};
