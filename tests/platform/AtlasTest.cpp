/*
 * Tests the atlas, which hands out named parts of one picture, with regions read from XML or
 * packed from single pictures. Parts are put on a small stage and recognised by the colours of
 * pixels read back from the screen.
 */
#include <gtest/gtest.h>

#include <pugixml.hpp>

#include "platform/Loop.h"
#include "platform/display/Atlas.h"
#include "platform/display/Image.h"
#include "platform/display/Screen.h"
#include "platform/display/Stage.h"

using namespace display;

class AtlasTest : public testing::Test
{
protected:
	static void SetUpTestSuite() { ASSERT_TRUE(Screen::Open(64, 64, false)); }
	static void TearDownTestSuite() { Screen::Close(); }
	void SetUp() override { Stage::Instance()->setSize(64, 64); }
	void TearDown() override { Loop::EndGame(); }
	static Atlas::Picture Plain(const std::string& sName, int w, int h, uint32_t uiColour)
	{
		return {sName, New<Pixels>(w, h, true, uiColour)};
	}
};

TEST_F(AtlasTest, RegionsAreKnownBeforeThePicture)
{
	// Region b is 4 by 4 but belongs in a frame of 10 by 8, where it starts at (3, 1). Its width
	// is therefore 10, pixel (1, 1) is empty and (4, 2) is coloured.
	pugi::xml_document xml;
	xml.load_string(R"(<TextureAtlas><SubTexture name="a" x="4" y="0" width="4" height="4"/>
		<SubTexture name="b" x="0" y="0" width="4" height="4" frameX="-3" frameY="-1" frameWidth="10" frameHeight="8"/>
		</TextureAtlas>)");
	Ref<Atlas> atlas = New<Atlas>(xml.first_child());
	EXPECT_EQ(atlas->getWidth("b"), 10);
	EXPECT_EQ(atlas->getHeight("a"), 4);
	EXPECT_EQ(atlas->getWidth("c"), 0);
	EXPECT_EQ(atlas->getTexture("a"), nullptr);

	// Red on the left and blue on the right, so the colour tells which region was drawn.
	Ref<Pixels> pixels = New<Pixels>(8, 4, true, 0xFFFF0000);
	for (int y = 0; y < 4; ++y)
		std::fill_n(pixels->data() + y * 8 + 4, 4, 0xFF0000FF);
	atlas->setTexture(New<Texture>(pixels));
	EXPECT_EQ(atlas->getTexture("c"), nullptr);
	Ref<Image> a = New<Image>(atlas->getTexture("a")), b = New<Image>(atlas->getTexture("b"));
	Stage::Instance()->addChild(a);
	Stage::Instance()->addChild(b);
	a->setPosition(32, 32);
	Ref<Pixels> shown = Screen::Picture();
	EXPECT_EQ(shown->getPixel(33, 33), 0xFF0000FF);
	EXPECT_EQ(shown->getPixel(1, 1), 0u) << "the trimmed border of b";
	EXPECT_EQ(shown->getPixel(4, 2), 0xFFFF0000);

	atlas->setTexture(nullptr);
	EXPECT_EQ(atlas->getTexture("a"), nullptr);
	EXPECT_EQ(atlas->getWidth("a"), 4);
}

TEST_F(AtlasTest, PacksInOrderAndLeavesOutWhatFindsNoRoom)
{
	// Beside the body, 40 wide, at most 24 of 64 pixels are left: too few for the coat's 30,
	// enough for a hat's 20. Packing goes on after the coat is left out.
	Ref<Atlas> atlas = Atlas::Pack({Plain("body", 40, 62, 0xFFFF0000), Plain("coat", 30, 30, 0xFF00FF00),
									Plain("hat", 20, 30, 0xFF0000FF), Plain("hat", 20, 30, 0xFF0000FF),
									Plain("shoe", 10, 2, 0xFFFFFFFF)},
								   1, 64);
	EXPECT_TRUE(atlas->hasRegion("body"));
	EXPECT_FALSE(atlas->hasRegion("coat"));
	EXPECT_FALSE(atlas->hasRegion("shoe")) << "both hats took the rest";
	Ref<Image> hat = New<Image>(atlas->getTexture("hat"));
	Stage::Instance()->addChild(hat);
	Ref<Pixels> shown = Screen::Picture();
	// The last pixel of the hat and the first beyond it: nothing of a neighbour may show.
	EXPECT_EQ(shown->getPixel(19, 29), 0xFF0000FF);
	EXPECT_EQ(shown->getPixel(20, 29), 0u);

	Screen::Restore();
	EXPECT_EQ(Screen::Picture()->getPixel(10, 10), 0xFF0000FF) << "back after a lost graphics context";
}
