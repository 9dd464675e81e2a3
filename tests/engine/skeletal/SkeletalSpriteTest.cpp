/*
 * Plays, draws and stacks a figure made from a small skeleton of two bones. SetUp adds the
 * skeleton before it creates the figure, which finds it by the name "Test". Tests change the WAVE
 * animation directly through m_pWave and then step the figure by hand. As the body stands at x
 * equal to the frame number, BodyX shows that the bones really moved and not just the frame
 * counter.
 */
#include <numbers>

#include "engine/skeletal/SkeletalSprite.h"
#include "platform/Loop.h"
#include "platform/classic/Sprite.h"
#include "tests/engine/skeletal/Skeleton.h"

class SkeletalSpriteTest : public testing::Test
{
protected:
	void SetUp() override
	{
		m_pWave = TestSkeleton()->GetAnimation("WAVE");
		m_pFigure = New<SkeletalSprite>("Test");
	}
	void TearDown() override
	{
		m_pFigure = nullptr;
		Loop::EndGame();
	}
	// Steps of whole frames.
	void Step(int iTimes, double fFrames = 1)
	{
		for (int i = 0; i < iTimes; ++i)
			m_pFigure->Update(fFrames / 60);
	}
	double BodyX() const { return m_pFigure->GetBone("body")->GetSprite()->x(); }

	SkeletalAnimation* m_pWave = nullptr;
	Ref<SkeletalSprite> m_pFigure;
	int m_iFinished = 0;
};

TEST_F(SkeletalSpriteTest, TimeMovesWholeFrames)
{
	struct Case
	{
		double fSeconds, fSpeed;
		int iFrame;
	};
	for (auto [fSeconds, fSpeed, iFrame] :
		 {Case{0.5, 1, 3}, Case{0.1, 1, 6}, Case{0.05, 2, 6}, Case{0.01, 1, 0}, Case{0.05, 1, 3}})
	{
		m_pWave->SetSpeed(fSpeed);
		m_pFigure->SetAnimation("WAVE", {.bRestart = true});
		m_pFigure->Update(fSeconds);
		EXPECT_EQ(m_pFigure->GetAnimFrame(), iFrame) << fSeconds << " s at speed " << fSpeed;
		EXPECT_EQ(BodyX(), iFrame);
	}
	m_pFigure->PauseAnim(true);
	Step(3);
	EXPECT_EQ(m_pFigure->GetAnimFrame(), 3);
	m_pFigure->SetFrame(25);
	EXPECT_EQ(BodyX(), 9) << "the last frame";
}

TEST_F(SkeletalSpriteTest, AskingForTheClassicRootLeavesTheScreenAsItIs)
{
	Sprite* pRoot = m_pFigure->GetRootSprite();
	const int iBones = pRoot->numChildren();
	Ref<Sprite> inFront = New<Sprite>();
	pRoot->addChild(inFront);
	EXPECT_EQ(m_pFigure->GetRootSpriteFlash()->numChildren(), iBones);
	// Building the classic copy must not stack the bones anew, or they would cover what the owner
	// put in front.
	EXPECT_EQ(pRoot->getChildAt(iBones), inFront.get());
}

TEST_F(SkeletalSpriteTest, StopsOnItsLastFrameAndGoesBackFromThere)
{
	m_pWave->m_bLoop = false;
	m_pFigure->SetAnimation("WAVE", {.finished = [&] { ++m_iFinished; }});
	Step(9);
	// Nine steps reach frame 9, but the last frame is shown for its full time before the animation
	// counts as finished.
	EXPECT_FALSE(m_pFigure->AnimationFinished());
	Step(1);
	EXPECT_TRUE(m_pFigure->AnimationFinished());
	EXPECT_EQ(m_iFinished, 1);
	Step(1);
	EXPECT_EQ(m_iFinished, 2) << "told again until the owner does something else";

	Step(20, 3); // however long and coarse
	EXPECT_EQ(m_pFigure->GetAnimFrame(), 9);
	EXPECT_EQ(BodyX(), 9);
	m_pFigure->SetReverse(true);
	Step(1, 3);
	// The time spent waiting at the end is not saved up, so the first step back goes straight from
	// 9 to 6.
	EXPECT_EQ(m_pFigure->GetAnimFrame(), 6);
	Step(5, 3);
	// Played backwards, frame 0 is the end, and further steps stay there.
	EXPECT_EQ(m_pFigure->GetAnimFrame(), 0);
	EXPECT_TRUE(m_pFigure->AnimationFinished());
}

TEST_F(SkeletalSpriteTest, LoopsJoinsAndRestarts)
{
	m_pFigure->SetAnimation("WAVE", {.finished = [&] { ++m_iFinished; }});
	m_pFigure->SetFrame(9);
	Step(1, 2.4);
	EXPECT_EQ(m_pFigure->GetAnimFrame(), 0) << "a loop shows its start, whatever was left of the step";
	Step(1, 0.7);
	EXPECT_EQ(m_pFigure->GetAnimFrame(), 2) << "which is not lost: 1.4 + 0.7";
	// Going round is not an end: a looping animation does not call back.
	EXPECT_EQ(m_iFinished, 0);

	m_pFigure->SetAnimation("WAVE");
	EXPECT_EQ(m_pFigure->GetAnimFrame(), 2) << "plays already";
	m_pFigure->SetAnimation("WAVE", {.bRestart = true});
	EXPECT_EQ(m_pFigure->GetAnimFrame(), 0);

	m_pWave->JoinAnimation("REST");
	// At its end the animation goes over to the joined one instead of starting again.
	Step(10);
	EXPECT_TRUE(m_pFigure->IsAnimation("REST"));
	m_pFigure->SetAnimation("FLY");
	EXPECT_TRUE(m_pFigure->IsAnimation("REST")) << "what it can't do changes nothing";

	m_pWave->JoinAnimation("");
	// With no frames there is nothing to wrap round, and stepping must still end and stay at 0.
	m_pWave->m_iFrames = 0; // a broken file
	m_pFigure->SetAnimation("WAVE");
	Step(3);
	EXPECT_EQ(m_pFigure->GetAnimFrame(), 0);
}

// The places that owners give their figures, and the figures' drawings, all count on this.
TEST_F(SkeletalSpriteTest, StandsSixtyLeftOfThePlaceItIsGiven)
{
	// The sixty points come off only when a position is set; a figure that was never placed stands
	// at 0.
	EXPECT_EQ(m_pFigure->GetRootSprite()->localToGlobal(0, 0).x, 0);
	m_pFigure->SetPos({200, 0});
	EXPECT_EQ(m_pFigure->GetRootSprite()->localToGlobal(0, 0).x, 140);
}

TEST_F(SkeletalSpriteTest, BonesShowOnlyTheirKeys)
{
	Ref<display::Container> hat = New<display::Container>();
	m_pFigure->SetAnimation("WAVE");
	m_pFigure->AttachSpriteToAnim(hat, "arm");
	BoneSprite* pArm = m_pFigure->GetBone("arm");
	for (int iFrame = 0; iFrame < 10; ++iFrame) {
		m_pFigure->SetFrame(iFrame);
		// The bone's own alpha is just 0 or 1. The 0.5 in the key of frame 6 goes to what the bone
		// carries, as the hat shows below.
		EXPECT_EQ(pArm->alpha(), iFrame == 2 || iFrame == 3 || iFrame == 6) << "frame " << iFrame;
	}
	m_pFigure->SetFrame(6);
	EXPECT_EQ(pArm->GetFrameRotation(), 90);
	// Keys are in degrees, sprites turn in radians.
	EXPECT_DOUBLE_EQ(pArm->GetSprite()->rotation(), std::numbers::pi / 2);
	EXPECT_DOUBLE_EQ(hat->rotation(), std::numbers::pi / 2);
	EXPECT_EQ(hat->scaleX(), 2);
	EXPECT_EQ(hat->alpha(), 0.5);

	pArm->m_bVisible = false;
	pArm->setAlpha(0);
	m_pFigure->SetFrame(3);
	// Frame 3 has a key for the arm, but a bone marked invisible keeps the alpha its owner gave
	// it.
	EXPECT_EQ(pArm->alpha(), 0) << "hidden by its owner";
	m_pFigure->SetAnimation("REST");
	EXPECT_EQ(m_pFigure->GetBone("body")->alpha(), 1);
}

TEST_F(SkeletalSpriteTest, StacksBonesAndTheirParts)
{
	Sprite* pRoot = m_pFigure->GetRootSprite();
	// The zIndex decides, not the order in the sheets, where the body comes first.
	EXPECT_EQ(pRoot->getChildIndex(m_pFigure->GetBone("arm")), 0);
	EXPECT_EQ(pRoot->getChildIndex(m_pFigure->GetBone("body")), 1);
	m_pFigure->ChangeBoneLayer("arm", 2);
	EXPECT_EQ(pRoot->numChildren(), 1) << "beyond the last layer it is off the screen";
	m_pFigure->ChangeBoneLayer("arm", 1);
	EXPECT_EQ(pRoot->getChildIndex(m_pFigure->GetBone("arm")), 1) << "on one layer in the order of the bones";

	BoneSprite* pBody = m_pFigure->GetBone("body");
	for (auto [sPart, bOnTop] : {std::pair("A", false), {"B", false}, {"C", true}})
		m_pFigure->AddSubPartToBone("body", sPart, bOnTop);
	EXPECT_EQ(pBody->numChildren(), 4);
	// Parts not on top go under the bone's picture, which gives A, B, picture, C.
	EXPECT_EQ(pBody->getChildIndex(pBody->GetSprite()), 2) << "below C";
	// Unknown bone names are passed over without harm.
	m_pFigure->AddSubPartToBone("nobody", "A");
	m_pFigure->SetBoneVisible("nobody", false);

	m_pFigure->SetAnimation("WAVE");
	// No picture is loaded here, so the size is the 100 by 60 that the sheet states for the body.
	EXPECT_EQ(m_pFigure->GetSize().x, 100);
	EXPECT_EQ(m_pFigure->m_rBoundingBox.h, 60);
}
