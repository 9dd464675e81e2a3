/*
 * Starts burst effects on a shared stage and checks when they begin, when they report their end
 * and who gives back their sprite sheet. Burst hooks an effect's end to a counter, Run advances
 * nothing but the effects manager, and Settle lets the pending sheet arrive, so a test decides the
 * order of the two.
 */
#include "engine/effects/EffectsManager.h"
#include "engine/skeletal/SkeletalAnimationManager.h"
#include "tests/StageWithAssets.h"

class Effects : public StageWithAssets
{
protected:
	Effects()
	{
		Ref<AssetLoader> batch = LoadPrebuilt("animations");
		SkeletalAnimationManager::Instance()->loadedAnims();
	}
	Ref<FlashAnimationEffect> Burst(const std::string& sSheet = "door_burst")
	{
		Ref<FlashAnimationEffect> effect = m_pEffects->AddFlashEffect("DoorBurst", {}, m_pStage, sSheet);
		effect->SetEndCallback(m_Count);
		return effect;
	}
	void Run(int iFrames)
	{
		while (iFrames--)
			m_pEffects->Update(1 / 60.0);
	}
	bool Uploaded() const { return m_pSheets->IsSpriteSheetLoaded("door_burst"); }

	EffectsManager* m_pEffects = EffectsManager::Instance();
};

TEST_F(Effects, WaitForTheirSheetPlayOnceAndGiveItBack)
{
	Ref<FlashAnimationEffect> effect = Burst();
	// Ten seconds' worth of updates pass here, yet the frame stays 0, because playing starts only
	// once the sheet is there.
	Run(600);
	EXPECT_EQ(effect->GetFlashSprite()->GetAnimFrame(), 0);
	Settle();
	EXPECT_GT(effect->width(), 0) << "it has taken its pictures";
	Run(600);
	EXPECT_EQ(m_iCalls, 1);
	EXPECT_FALSE(effect->parent());
	EXPECT_FALSE(Uploaded());
}

TEST_F(Effects, LeaveASheetThatWasThereBefore)
{
	Upload("door_burst");
	Burst();
	Run(600);
	EXPECT_EQ(m_iCalls, 1);
	EXPECT_TRUE(Uploaded());
}

TEST_F(Effects, TheLastToEndGivesTheSheetBack)
{
	for (bool bSecondComesLate : {false, true}) {
		Ref<FlashAnimationEffect> first = Burst();
		if (bSecondComesLate)
			Settle();
		Ref<FlashAnimationEffect> second = Burst();
		Settle();
		first->DestroyEffect();
		EXPECT_TRUE(Uploaded());
		second->DestroyEffect();
		EXPECT_FALSE(Uploaded());
		Run(1);
		EXPECT_EQ(m_pStage->numChildren(), 1) << "one leaves in a frame";
		Run(1);
	}
	// DestroyEffect reports the end too: two passes of two effects make four calls.
	EXPECT_EQ(m_iCalls, 4);
}

TEST_F(Effects, EndAlsoWithoutTheirSheet)
{
	Burst("no_such_sheet");
	Run(600);
	EXPECT_EQ(m_iCalls, 1);
}
