/*
 * Plays a motion read from XML on a sprite and compares where one corner of the box lands, then
 * checks that a motion added to AnimManager is the one AssetManager hands out.
 */
#include <gtest/gtest.h>

#include "engine/anim/AnimManager.h"
#include "engine/asset/AssetManager.h"
#include "engine/sprite/Sprite.h"
#include "platform/Loop.h"

// A box of 40 by 20 that turns about the middle of its lower edge.
static Xml Motion()
{
	return Xml::Parse(R"(<Motion duration="30">
		<source><Source x="100" y="200" scaleX="0.5" scaleY="1" rotation="0">
			<dimensions><geom:Rectangle left="0" top="0" width="40" height="20"/></dimensions>
			<transformationPoint><geom:Point x="0.5" y="1"/></transformationPoint></Source></source>
		<Keyframe index="0" x="50" y="20"/>
		<Keyframe index="10" x="10" scaleX="2" blank="true"/>
		<Keyframe index="20" rotation="90"/></Motion>)");
}

TEST(Animation, PutsAnObjectBetweenItsKeyframes)
{
	// Keyframe values add to or multiply the source's. At frame -1 the pivot (20, 20) lies at
	// (100, 200) and the corner 20 * 0.5 to its right. At frame 5, x is 30 and scaleX 1.5, so 100
	// + 30 + 20 * 0.5 * 1.5 = 145. At 99 the last pose holds, and the corner's 20 points down: 220
	// + 20 = 240.
	const struct
	{
		double fFrame, x, y; // of the box's lower right corner
		bool bBlank;
	} aCases[] = {{-1, 110, 200, false},
				  {0, 160, 220, false},
				  {5, 145, 220, false},
				  {10, 130, 220, true},
				  {99, 110, 240, false}};
	Ref<Animation> motion = New<Animation>(Motion());
	Ref<Sprite> box = New<Sprite>();
	for (const auto& c : aCases) {
		SCOPED_TRACE(c.fFrame);
		EXPECT_EQ(motion->ApplyAnimation(box, c.fFrame), c.bBlank);
		EXPECT_NEAR(box->localToGlobal(40, 20).x, c.x, 1e-9);
		EXPECT_NEAR(box->localToGlobal(40, 20).y, c.y, 1e-9);
	}
	// (100 - 40) / 2 = 30 across, and 50 - 20 = 30 down.
	Vec2F vOffset = motion->DetermineAnchorOffset_CentreXUpFromBottom({100, 50});
	EXPECT_EQ(std::pair(vOffset.x, vOffset.y), std::pair(30.0, 30.0));
}

TEST(Animation, TheFirstOfANameStays)
{
	AnimManager::Instance()->AddAnim("hop", Motion());
	AnimManager::Instance()->AddAnim("hop", Xml::Parse("<Motion duration=\"1\"/>"));
	EXPECT_EQ(AssetManager::Instance()->RequestAnim("hop")->GetDuration(), 30);
	EXPECT_FALSE(AssetManager::Instance()->RequestAnim("skip"));
	Loop::EndGame();
}
