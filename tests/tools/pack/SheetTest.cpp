/*
 * Packs 121 pictures into one sheet, reads the atlas text back as XML and rebuilds each picture
 * from its row to compare it with the one that went in. A second test expects a Fault for a
 * picture that is too wide.
 */
#include <gtest/gtest.h>

#include "pack/Sheet.h"

#include <random>

#include <pugixml.hpp>

#include "pack/Source.h"

TEST(Sheet, GivesEveryPictureBackPixelByPixel)
{
	// The fixed seed gives the same pictures in each run, so a failure can be repeated.
	std::mt19937 dice(7);
	const auto upTo = [&](int iMost) { return static_cast<int>(dice() % iMost); };
	std::vector<Sheet::Entry> aEntries{{"empty", Image(9, 5)}};
	for (int i = 0; i < 120; ++i) {
		// An inked block somewhere in a transparent frame.
		Image image(20 + upTo(100), 20 + upTo(100));
		// Even the smallest frame keeps some ink: of 20 columns, margins of 9 on both sides leave
		// columns 9 and 10.
		const int iLeft = upTo(10), iTop = upTo(10), iRight = image.Width() - upTo(10),
				  iBottom = image.Height() - upTo(10);
		for (int y = iTop; y < iBottom; ++y)
			for (int x = iLeft; x < iRight; ++x)
				image.At(x, y) = 0xff000000 | dice();
		aEntries.push_back({"picture " + std::to_string(i), image});
	}
	const Sheet sheet("hud", aEntries);

	pugi::xml_document atlas;
	ASSERT_TRUE(atlas.load_string(sheet.Atlas().c_str()));
	const auto root = atlas.child("TextureAtlas");
	EXPECT_STREQ(root.attribute("imagePath").value(), "hud.png");
	EXPECT_EQ(root.attribute("width").as_int(), sheet.Picture().Width());
	std::vector<Area> aTaken;
	auto row = root.first_child();
	// The rows must come in the order of the entries, as both are walked in step.
	for (const auto& [sName, image] : aEntries) {
		ASSERT_EQ(row.attribute("name").value(), sName);
		const auto number = [&](const char* pName, int iElse = 0) {
			return row.attribute(pName).as_int(iElse);
		};
		const Area area{number("x"), number("y"), number("width"), number("height")};
		// Neighbours need two free pixels between them: after an area at x 0 of width 10, the next
		// starts at 12 or later.
		for (const Area& other : aTaken)
			EXPECT_TRUE(area.x >= other.x + other.iWidth + 2 || other.x >= area.x + area.iWidth + 2 ||
						area.y >= other.y + other.iHeight + 2 || other.y >= area.y + area.iHeight + 2)
				<< sName << " is too close to another";
		aTaken.push_back(area);
		// A row without frame attributes falls back to the area's own size and to no offset.
		Image shown(number("frameWidth", area.iWidth), number("frameHeight", area.iHeight));
		shown.Put(sheet.Picture(), area, -number("frameX"), -number("frameY"));
		ASSERT_EQ(shown, image) << sName;
		row = row.next_sibling();
	}
}

TEST(Sheet, RefusesWhatNoGraphicsCardTakes)
{
	Image wide(2049, 1);
	// Ink at both ends means that trimming transparent edges cannot bring the width down to 2048.
	wide.At(0, 0) = wide.At(2048, 0) = 0xffffffff;
	EXPECT_THROW(Sheet("wide", {{"wide", wide}}), Fault);
}
