/*
 * Lets emitters and falling objects run on a layer of the stage and counts or measures its
 * children as time passes. Emitters belong to the manager and move on during Wait, while falling
 * objects move only when a test calls Update.
 */
#include "engine/effects/FallingObjectManager.h"
#include "engine/particle/ParticleEmitter_Dust.h"
#include "engine/particle/ParticleEmitter_Explosion.h"
#include "engine/particle/ParticleEmitter_Hearts.h"
#include "engine/particle/ParticleEmitter_SmokeCloud.h"
#include "engine/particle/ParticleMan.h"
#include "engine/particle/ParticleMusicNotes.h"
#include "tests/StageWithAssets.h"

class Particles : public StageWithAssets
{
protected:
	Particles() { Upload("particles"); }
	// The manager becomes its only owner.
	template <class Kind, class... Args> Weak<Kind> Emit(Args... args)
	{
		Ref<Kind> emitter = New<Kind>("particles", args...);
		m_pManager->addEmitter(emitter);
		// The local reference ends here, so the weak one turns null as soon as the manager drops
		// the emitter; the tests use that to see its end.
		return emitter.get();
	}
	Ref<FallingObjectManager> Falling(double fFade = 0)
	{
		return New<FallingObjectManager>(std::vector{New<SSSprite>("particles", "star")},
										 std::vector<Ref<Sprite>>{m_pLayer}, fFade);
	}

	Sprite* m_pLayer = Show(New<Sprite>());
	Ref<ParticleMan> m_pManager = New<ParticleMan>(m_pStage);
};

TEST_F(Particles, StarsBurstOutInACircleAndEndByThemselves)
{
	auto burst = Emit<ParticleEmitter_Explosion>("star", 4, m_pLayer, Vec2I(300, 200));
	Wait(0.3);
	ASSERT_EQ(m_pLayer->numChildren(), 4);
	for (int i = 0; auto [dx, dy] : {std::pair{0, -1}, {1, 0}, {0, 1}, {-1, 0}}) {
		display::Rectangle star = m_pLayer->getChildAt(i++)->bounds(m_pLayer);
		EXPECT_NEAR(star.x + star.width / 2, 300 + 23 * dx, 1);
		EXPECT_NEAR(star.y + star.height / 2, 200 + 23 * dy, 1);
	}
	Wait(0.5);
	EXPECT_EQ(m_pLayer->numChildren(), 0) << "they have gone too far";
	EXPECT_FALSE(burst);
}

TEST_F(Particles, OneComesAFrameAtMostAndNoMoreThanThePoolHolds)
{
	auto hearts = Emit<ParticleEmitter_Hearts>("heart", 8, m_pLayer);
	hearts->setEmissionRate(1, 1);
	Wait(0.05);
	EXPECT_EQ(m_pLayer->numChildren(), 5);
	Wait(0.2);
	// Five came in the first 0.05 seconds, so 0.2 more would bring far more than eight, but the
	// pool is used up.
	EXPECT_EQ(m_pLayer->numChildren(), 8);
	m_pManager->removeEmitter(hearts);
	EXPECT_EQ(m_pLayer->numChildren(), 0);
}

TEST_F(Particles, APuffOutlivesItsEmittersTime)
{
	auto dust = Emit<ParticleEmitter_Dust>("SMOKE_1", 1, 1, m_pLayer);
	dust->addParticle();
	Wait(1.9);
	EXPECT_EQ(m_pLayer->numChildren(), 1);
	Wait(0.2);
	EXPECT_FALSE(dust);
}

TEST_F(Particles, NotesWaitForTheMusicToGoOn)
{
	auto notes = Emit<ParticleMusicNotes>("NOTE_2", 40, m_pLayer);
	Wait(1);
	notes->stop();
	Wait(2.1);
	ASSERT_TRUE(notes);
	// A stopped emitter stays with the manager even when it is finished, since a new rate can
	// start it again.
	EXPECT_TRUE(notes->stopped() && notes->finished());
	notes->setEmissionRate(100, 100);
	Wait(0.15);
	EXPECT_EQ(m_pLayer->numChildren(), 1);
}

TEST_F(Particles, ACloudComesAllAtOnceUnlessItsPlaceHasGone)
{
	auto cloud = Emit<ParticleEmitter_SmokeCloud>("SMOKE_1", 20, 1, m_pLayer);
	cloud->addParticle();
	EXPECT_EQ(m_pLayer->numChildren(), 20);
	cloud->removeParticles();
	m_pLayer->dispose();
	// With its layer disposed there is nowhere to put a puff, so the emitter finishes instead.
	cloud->addParticle();
	EXPECT_TRUE(cloud->finished());
}

TEST_F(Particles, ThingsFallByTheUpdateUntilTheyAreOutFadedOrLate)
{
	const struct
	{
		double y, fSpeed, fFade;
		int iUpdates; // of an eighth of a second
	} aCases[] = {{-150, 10, 0, 1}, {0, -30, 0, 5}, {-50, 0, 4, 2}, {-50, 0, 0, 81}};
	for (const auto& c : aCases) {
		Ref<FallingObjectManager> falling = Falling(c.fFade);
		for (int iDrop = 0; iDrop < 2; ++iDrop) {
			falling->AddObject(0, c.y, 0, c.fSpeed, 0, {});
			int i = 0;
			for (; !falling->IsEmpty() && i < 1000; ++i)
				falling->Update(0.125);
			EXPECT_EQ(i, c.iUpdates) << c.y << " " << c.fSpeed << " " << c.fFade;
		}
	}
	EXPECT_EQ(m_pLayer->numChildren(), 4) << "the second drop used the first one's picture";
}

TEST_F(Particles, GravityAddsToTheFallAndDisposingEndsIt)
{
	Ref<FallingObjectManager> falling = Falling();
	// Disposing takes the layer off the stage, so the test needs its own reference to look at it
	// afterwards.
	Ref<Sprite> layer = m_pLayer;
	falling->AddObject(40, 0, 0, 10, 2, {0, 4});
	falling->Update(0.5), falling->Update(0.5);
	// Gravity is scaled by the time step and speed is not: 10 + 4 × 0.5 = 12, then 14.
	EXPECT_EQ(layer->getChildAt(0)->y(), 12 + 14);
	EXPECT_EQ(layer->getChildAt(0)->rotation(), 2);
	falling->Dispose();
	falling->AddObject(40, 0, 0, 10, 2, {0, 4});
	EXPECT_TRUE(falling->IsEmpty());
	EXPECT_FALSE(layer->parent());
}
