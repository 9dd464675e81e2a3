/*
 * Checks sprites and what is built on them: touches and hit tests, images borrowed from sheets,
 * pictures shared through the bitmap manager, holders, frames and animators. Pictures arrive some
 * time after they are asked for, so the tests call Settle before they look at the result. Several
 * tests dispose of one user of a picture and then check that the others can still draw it. The
 * animator tests need no stage and step time by hand.
 */
#include <numbers>

#include "engine/asset/BitmapContainer.h"
#include "engine/asset/BitmapManager.h"
#include "engine/sprite/ColouredPoly.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteAnimator.h"
#include "engine/sprite/SpriteContainer.h"
#include "tests/StageWithAssets.h"

using Sprites = StageWithAssets;

static constexpr const char *ksHead = "StandardParts/White/HEAD.png",
							*ksBody = "StandardParts/White/BODY.png";

// Draws the sprite into pixels over its own bounds and looks at the middle one. A picture that is
// transparent in its middle would therefore count as not drawn.
static bool Draws(Sprite* pSprite)
{
	display::Rectangle all = pSprite->bounds();
	return display::Screen::DrawToPixels(*pSprite, all)->getPixel(all.width / 2, all.height / 2) != 0;
}

// The first handler given hears the end of a touch and the second its beginning. The first tap
// gives "eE": the child keeps the beginning from its parent but passes on the end, and its second
// handler has replaced the one saying 'x'. With the child's handlers gone, the parent hears both,
// "BE".
TEST_F(Sprites, KeepTheBeginningOfATouchAndPassOnItsEnd)
{
	std::string sHeard;
	auto says = [&](char c) { return [&, c](display::TouchEvent&, Sprite*) { sHeard += c; }; };
	Sprite* pParent = Show(New<Sprite>());
	Ref<ColouredPoly> unseen = New<ColouredPoly>(10, 10, 50, 50, 0, 0);
	pParent->addChild(unseen);
	pParent->AddTouchEvent(says('E'), says('B'));
	unseen->AddTouchEvent(says('x'));
	unseen->AddTouchEvent(says('e'));
	Tap(20, 20);
	unseen->RemoveTouchEvents();
	Tap(20, 20);
	EXPECT_EQ(sHeard, "eEBE");
}

TEST_F(Sprites, AreHitInTheirGrandparentsSpace)
{
	Ref<Sprite> grandparent = New<Sprite>(), parent = New<Sprite>();
	Ref<ColouredPoly> square = New<ColouredPoly>(100, 50, 10, 10, 0, 1);
	grandparent->addChild(parent), parent->addChild(square);
	grandparent->setPosition(500, 500), parent->setPosition(10, 10);
	// The square starts at 100 in its parent, which stands at 10, so it covers 110 to 120 across
	// and 60 to 70 down. The grandparent's own 500 does not count.
	EXPECT_TRUE(square->hitTestPoint(119.9, 60));
	EXPECT_FALSE(square->hitTestPoint(109.9, 60));
	square->setVisible(false);
	// A hidden sprite is still hit unless the third argument asks for visible ones only.
	EXPECT_TRUE(square->hitTestPoint(115, 65));
	EXPECT_FALSE(square->hitTestPoint(115, 65, true));
}

// The sprite is made before its sheet is loaded and so starts without an image. Refreshing it
// twice must leave a single image, placed at index 0 so that it doesn't cover the child added
// earlier.
TEST_F(Sprites, TakeTheirSheetImageAgainBehindAllElse)
{
	Ref<SSSprite> early = New<SSSprite>("particles", "star");
	early->addChild(New<Sprite>());
	EXPECT_FALSE(early->GetImage());
	Upload("particles");
	EXPECT_TRUE(Draws(early->Clone()));
	early->refreshSprite(), early->refreshSprite();
	EXPECT_EQ(early->numChildren(), 2);
	EXPECT_EQ(early->getChildAt(0), early->GetImage());
	early->dispose(), early->dispose();
	EXPECT_TRUE(Draws(New<SSSprite>("particles", "star"))) << "the sheet was only borrowed";
}

TEST_F(Sprites, OneWhoGivesAPictureBackLeavesItToTheOthers)
{
	Ref<SpriteContainer> first = New<SpriteContainer>(ksHead), second = New<SpriteContainer>(ksHead);
	Settle();
	// Disposing of the first holder takes the picture out of the manager, yet the second must go
	// on drawing the one it has.
	first->dispose();
	EXPECT_FALSE(BitmapManager::Instance()->ContainsBitmap(ksHead));
	EXPECT_TRUE(Draws(second->getSprite()));
}

TEST_F(Sprites, PicturesThatCameWithTheStartOutliveThoseWhoShowThem)
{
	Ref<AssetLoader> batch = New<AssetLoader>("persistent", nullptr, "");
	m_pAssets->loadPersistantAssets("persistantAssets", batch);
	Load(batch);
	m_pAssets->loadPersistantAssets("persistantAssets", nullptr, batch, true);
	// Two pictures are each asked for twice, with the sprite disposed of in between, which makes
	// four calls. Nothing settles before the count, so each callback has to come straight away.
	for (const char* sPicture : {"room/shared/utility.png", "hud/HEADER.png"})
		for (int i = 0; i < 2; ++i) {
			Ref<Sprite> sprite = New<Sprite>();
			sprite->LoadSprite(sPicture, m_Count);
			sprite->dispose();
		}
	EXPECT_EQ(m_iCalls, 4);
}

TEST_F(Sprites, NobodyHearsOfAPictureThatIsMissingOrNoLongerWanted)
{
	Ref<Sprite> missing = New<Sprite>(), gone = New<Sprite>();
	missing->LoadSprite("no/such.png", m_Count);
	gone->LoadSprite(ksHead, m_Count);
	gone->dispose();
	Settle();
	EXPECT_EQ(m_iCalls, 0);
	EXPECT_EQ(missing->width(), 0);
}

TEST_F(Sprites, AHolderShowsItsNewestPictureAndCallsBackInOrder)
{
	// The second addChild replaces the first picture while it is still loading, so 'x' and 'y'
	// stay silent. For the picture that stays, the request's callback 'a' comes first, then the
	// holder's 'b', then the 'c' given to addChild.
	std::string sHeard;
	auto says = [&](char c) { return [&, c] { sHeard += c; }; };
	Ref<SpriteContainer> holder = New<SpriteContainer>();
	holder->SetSize(64, 64);
	holder->addCallback(says('b'));
	holder->addChild(m_pAssets->RequestBitmapContainer(ksHead, says('x')), says('y'));
	holder->addChild(m_pAssets->RequestBitmapContainer(ksBody, says('a')), says('c'));
	// The size set by hand holds until the picture arrives and brings its own width of 45.
	EXPECT_EQ(holder->GetSize().x, 64);
	Settle();
	EXPECT_EQ(sHeard, "abc");
	EXPECT_EQ(holder->GetSize().x, 45);
}

TEST_F(Sprites, AMirroredHolderHangsByItsMiddleAndSoDoesItsTwin)
{
	Ref<SpriteContainer> holder = New<SpriteContainer>(ksHead);
	Settle();
	holder->SetScale({-1, 1});
	holder->SetPosition({100, 0});
	// The picture is 84 wide and hangs by its middle, so x is 100 + 42 = 142. Mirrored about that
	// point it still covers 100 to 184.
	EXPECT_EQ(holder->getSprite()->x(), 100 + 84 / 2);
	EXPECT_EQ(holder->getFlashSprite()->x(), 100 + 84 / 2);
	EXPECT_EQ(holder->getFlashSprite()->width(), 84);
	holder->SetRotation(90), holder->SetRotationFlash();
	EXPECT_DOUBLE_EQ(holder->getSprite()->rotation(), std::numbers::pi / 2);
	EXPECT_EQ(holder->getFlashSprite()->rotation(), 90);
}

TEST_F(Sprites, AFrameStaysWhenItsNextPictureIsNotThere)
{
	Upload("hud");
	Ref<Grid9Sprite> frame = New<Grid9Sprite>("hud", "ORANGE_BUTTON", 300, 90);
	// This sheet was not uploaded, so the call must leave both the old image and the old size, not
	// take on 10 by 10.
	frame->SetImage("caves", "R2", 10, 10);
	EXPECT_EQ(frame->width(), 300);
	EXPECT_EQ(frame->height(), 90);
	Ref<Sprite> label = New<Sprite>();
	frame->addChild(label);
	frame->SetImage("hud", "RED_BUTTON", 300, 90);
	EXPECT_EQ(frame->getChildIndex(label), 1) << "one that is there goes behind what stands on the frame";
	EXPECT_EQ(New<Grid9Sprite>("", "", 300, 90, 31, 31, ksHead)->width(), 0) << "it loads nothing itself";
}

TEST(SpriteAnimator, EachKindMovesWhatIsItsOwn)
{
	using A = SpriteAnimator;
	// A quarter of the fast cycle, at an intensity of 2.
	const double s = 0.04 * std::sqrt(0.5), h = 2 * std::sqrt(0.5);
	// The expected state of the sprite after a single update. Values an animator of that kind does
	// not touch stay at 1 for scales, 0 for angles and 120.7 for y.
	const struct
	{
		int iType;
		double fScaleX, fScaleY, fSkew, fRotation, y;
	} aCases[] = {{A::kiScaleAndBounce, 0.97, 1.06, s, 0, 120.7},
				  {A::kiBob, 1, 1, s, 0, 120.7},
				  {A::kiBounce, 1, 1.06, 0, 0, 120.7},
				  {A::kiBounceXY, 1.06, 1.06, 0, 0, 120.7},
				  {A::kiWobble, 0.97, 1.06, 0, s, 120.7},
				  {A::kiMoveY, 1, 1, 0, 0, 120 + h},
				  {A::kiMoveYUp, 1, 1, 0, 0, 120 - h}};
	for (const auto& c : aCases) {
		SCOPED_TRACE(c.iType);
		Ref<Sprite> thing = New<Sprite>();
		// The fraction tells the kinds apart: those that move y work from the whole number 120,
		// the others leave 120.7 as it was.
		thing->setY(120.7);
		Ref<A> animator = New<A>(c.iType, thing, true, 2);
		// If this second counted, the phase reached below would be wrong for each kind.
		animator->Update(1); // before its start
		animator->Start();
		// The bounce runs at 5 radians a second and reaches pi / 2 here, its peak. Sway and
		// movement run at half that and reach pi / 4, whose sine is sqrt(0.5), so s is about
		// 0.0283 and h about 1.414.
		animator->Update(std::numbers::pi / 10);
		EXPECT_NEAR(thing->scaleX(), c.fScaleX, 1e-9);
		EXPECT_NEAR(thing->scaleY(), c.fScaleY, 1e-9);
		EXPECT_NEAR(thing->skewX(), c.fSkew, 1e-9);
		EXPECT_NEAR(thing->rotation(), c.fRotation, 1e-9);
		EXPECT_NEAR(thing->y(), c.y, 1e-9);
	}
}

TEST(SpriteAnimator, OneThatDoesNotLoopEndsAfterItsCycles)
{
	// One cycle is 2 * pi, about 6.283. The bounce passes it after 13 steps (1.3 * 5 = 6.5) and
	// the bob after 26 (2.6 * 2.5 = 6.5). Of these three only the wobble repeats, and since it
	// starts each cycle from zero it needs 78 steps, where one unbroken run would end at 76.
	for (auto [iType, iSteps] : {std::pair{SpriteAnimator::kiBounce, 13},
								 {SpriteAnimator::kiBob, 26},
								 {SpriteAnimator::kiWobble, 3 * 26}})
	{
		Ref<Sprite> thing = New<Sprite>();
		Ref<SpriteAnimator> animator = New<SpriteAnimator>(iType, thing, false);
		animator->SetRepeat(3);
		animator->Start();
		int i = 0;
		// The limit ends the test even if an animator never stops.
		for (; animator->IsActive() && i < 1000; ++i)
			animator->Update(0.1);
		EXPECT_EQ(i, iSteps);
		EXPECT_EQ(thing->scaleY(), 1);
	}
}
