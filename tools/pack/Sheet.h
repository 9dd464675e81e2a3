#pragma once

#include "pack/Image.h"

// Many pictures in one, for the graphics card, and the atlas that says where each of them lies.
class Sheet
{
public:
	struct Entry
	{
		std::string sName;
		Image image;
	};

	// The name is that by which the game asks for the sheet.
	Sheet(const std::string& sName, const std::vector<Entry>& aEntries);

	const Image& Picture() const { return m_Image; }
	const std::string& Atlas() const { return m_sAtlas; }

private:
	Image m_Image;
	std::string m_sAtlas;
};
