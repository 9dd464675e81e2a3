/*
 * Checks the particles that live on classic sprites and need no stage: a burst that is updated by
 * hand until it says it is over, and a set of pictures turned in advance and picked by angle.
 */
#include <gtest/gtest.h>

#include "engine/particle/ParticleEmitter_ExplosionFlash.h"
#include "platform/classic/Root.h"

TEST(FlashParticleTest, StarsBurstOutOnceAndEnd)
{
	Ref<classic::Sprite> page = New<classic::Sprite>();
	auto burst = New<ParticleEmitter_ExplosionFlash>(New<Pixels>(10, 10), 10, page, Vec2I(50, 60));
	EXPECT_EQ(page->numChildren(), 10);
	// Half their size, their middle where the stamp is.
	EXPECT_DOUBLE_EQ(page->getChildAt(3)->x(), 47.5);
	EXPECT_DOUBLE_EQ(page->getChildAt(3)->y(), 57.5);
	int iFrames = 0;
	while (burst->update(16) && ++iFrames < 200)
		ASSERT_LE(page->numChildren(), 10);
	EXPECT_EQ(page->numChildren(), 0);
	// The square root of 2 × 100 / 500 is 0.63 seconds, about 40 updates of 16 ms.
	EXPECT_NEAR(iFrames * 0.016, 0.63, 0.1) << "100 pixels at 500 pixels per second squared";
}

TEST(FlashParticleTest, TurnedImagesAreChosenByAngle)
{
	Ref<Pixels> arrow = New<Pixels>(9, 9);
	arrow->data()[4] = 0xFFFFFFFF; // up
	PreRotImagesFlash images(arrow, 36);
	struct
	{
		double fDegrees;
		// Steps are 10 degrees, cut towards zero: -5 gives 0, but -10 gives -1, which wraps to 35.
		int iFrame;
	} aCases[] = {{0, 0}, {-5, 0}, {-10, 35}, {350, 35}, {365, 0}, {90, 9}};
	for (auto [fDegrees, iFrame] : aCases)
		EXPECT_EQ(images.getImage(fDegrees), images.getImage(iFrame * 10 + 0.001)) << fDegrees;
	EXPECT_GT(images.getImage(90)->getPixel(7, 4) >> 24, 100) << "a quarter turn clockwise points right";
}
