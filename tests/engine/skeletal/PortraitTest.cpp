/*
 * Compares a figure's classic copy with what the screen draws, and checks a bone cleared early and
 * a figure destroyed while loading. Dog returns before the pictures have arrived, so tests that
 * look at them call Settle first.
 */
#include "engine/asset/BitmapManager.h"
#include "engine/skeletal/SkeletalAnimationManager.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "platform/classic/Sprite.h"
#include "tests/StageWithAssets.h"

class FigurePortrait : public StageWithAssets
{
protected:
	// His pictures are still on their way.
	Ref<SkeletalSprite> Dog()
	{
		Ref<AssetLoader> batch = LoadPrebuilt("animations");
		SkeletalAnimationManager::Instance()->loadedAnims();
		return New<SkeletalSprite>("Dog", SkeletalSpriteOptions{.sFolder = "pet/dog/"});
	}
};

TEST_F(FigurePortrait, ShowsTheFigureAsTheScreenDoes)
{
	Ref<SkeletalSprite> dog = Dog();
	Settle();
	dog->SetAnimation("walk");
	// The copy is taken during another animation, so the comparison also shows that it follows the
	// figure when a redraw is asked for.
	classic::Sprite* pCopy = dog->GetRootSpriteFlash();
	dog->SetAnimation("trick");
	dog->SetFrame(20, {.bRedrawFlash = true});

	display::Rectangle all = dog->GetRootSprite()->bounds();
	Ref<Pixels> screen = display::Screen::DrawToPixels(*dog->GetRootSprite(), all);
	Ref<Pixels> portrait = New<Pixels>(screen->width(), screen->height());
	pCopy->drawInto(*portrait, display::Matrix::translation(-all.x, -all.y));
	int iCovered = 0, iDifferent = 0;
	for (int y = 0; y < screen->height(); ++y)
		for (int x = 0; x < screen->width(); ++x) {
			// The top bit of alpha is set from 128 upwards, so faint edge pixels count as empty
			// and only the outlines are compared.
			bool bOnScreen = screen->getPixel(x, y) >> 31;
			iCovered += bOnScreen;
			iDifferent += bOnScreen != bool(portrait->getPixel(x, y) >> 31);
		}
	EXPECT_GT(iCovered, 3000);
	EXPECT_LT(iDifferent, iCovered / 50);
}

TEST_F(FigurePortrait, LeavesOutWhatWasTakenOffBeforeTheFirstOne)
{
	Ref<SkeletalSprite> dog = Dog();
	Settle();
	dog->ClearBitmap("TAIL");
	dog->GetRootSpriteFlash();
	EXPECT_EQ(dog->GetBone("TAIL")->GetFlashSprite()->width(), 0);
	EXPECT_EQ(dog->GetBone("TAIL")->width(), 0);
	EXPECT_GT(dog->GetBone("HEAD")->GetFlashSprite()->width(), 0);
}

TEST_F(FigurePortrait, AFigureMayGoBeforeItsPicturesHaveCome)
{
	Ref<SkeletalSprite> dog = Dog();
	// The loads finish after the figure has gone, and its pictures must not stay behind.
	dog->Destroy();
	Settle();
	EXPECT_FALSE(BitmapManager::Instance()->ContainsBitmap("pet/dog/HEAD.png"));
}
