/*
 * Fills two gallery pages, one with particles and falling things, one with effects and small
 * motions, each in a cell with its caption. What would run out or stand still is driven by frame
 * listeners, which burst stars again, throw in new objects or update an animator. The emitters are
 * registered with the shared Particles() and not just with the page, so ShowEffects removes them
 * all before it opens its own page.
 */
#include "debug/gallery/Gallery.h"
#include "engine/asset/AssetManager.h"
#include "engine/effects/EffectsManager.h"
#include "engine/effects/FallingObjectManager.h"
#include "engine/flashLegacy/FlashOverlay.h"
#include "engine/graphics/BitmapData.h"
#include "engine/particle/ParticleEmitter_Dust.h"
#include "engine/particle/ParticleEmitter_Exhaust.h"
#include "engine/particle/ParticleEmitter_Explosion.h"
#include "engine/particle/ParticleEmitter_ExplosionFlash.h"
#include "engine/particle/ParticleEmitter_Hearts.h"
#include "engine/particle/ParticleEmitter_PressSmoke.h"
#include "engine/particle/ParticleEmitter_SmokeCloud.h"
#include "engine/particle/ParticleEmitter_Zs.h"
#include "engine/particle/ParticleMan.h"
#include "engine/particle/ParticleMusicNotes.h"
#include "engine/sprite/SpriteAnimator.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"

namespace {
constexpr const char* ksSheet = "particles";

// Particles rise, so they start low in their cell.
template <class Kind, class... Args> Kind* Emit(Gallery& page, const std::string& sCaption, Args... args)
{
	// The cell goes last to the constructor, after the sheet and whatever the kind needs: "heart",
	// 40 becomes (ksSheet, "heart", 40, cell).
	Ref<Kind> emitter = New<Kind>(ksSheet, args..., page.Cell(sCaption));
	emitter->setPos(0, 50);
	Particles()->addEmitter(emitter);
	return emitter;
}

// Stars are gone in half a second: they burst again every second.
void AddExplosions(Gallery& page)
{
	Sprite *pCell = page.Cell("Explosion"), *pAbove = page.Cell("ExplosionFlash");
	// The flash draws into a layer on the FlashOverlay and not into its cell, so the layer has to
	// be put at the cell's position by hand.
	Ref<classic::Sprite> layer = New<classic::Sprite>();
	FlashOverlay::Instance()->addChild(layer);
	layer->setPosition(pAbove->x(), pAbove->y());
	AssetManager::Instance()->AddAssetToLoaderList("particles/star.png");
	AssetManager::Instance()->StartLoader([] {});
	// The listener below takes the bitmap's data without checking for it, so the star must have
	// arrived before the first frame.
	Gallery::AwaitPictures();
	// fLeft lives in the closure from frame to frame and starts at 0, so the first burst comes
	// with the first frame that takes any time. The layer is held by a Ref, since nothing else in
	// this function keeps it; the cell carries the listener itself and needs no more than a
	// pointer.
	pCell->addFrameListener([pCell, layer, fLeft = 0.0](double fSeconds) mutable {
		if ((fLeft -= fSeconds) > 0)
			return;
		// Set to a full second rather than added to, so that one long frame brings one burst and
		// not several.
		fLeft = 1;
		Ref<Pixels> star = AssetManager::Instance()->RequestBitmap("particles/star.png")->m_BitmapData;
		Particles()->addEmitter(New<ParticleEmitter_Explosion>(ksSheet, "star", 10, pCell, Vec2I()));
		Particles()->addFlashEmitter(New<ParticleEmitter_ExplosionFlash>(star, 10, layer, Vec2I()));
	});
}

void AddFalling(Gallery& page, const std::string& sCaption, const std::string& sSheet,
				std::initializer_list<const char*> aImages)
{
	// Half the side of the window: the clip runs from -90 to 90 both ways, a square of 180 around
	// the cell's origin.
	constexpr double kfReach = 90;
	SpriteSheetManager::Instance()->UploadSpriteSheet(sSheet);
	// The sprites below name images of this sheet, so it is awaited before they are made.
	Gallery::AwaitPictures();
	std::vector<Ref<SSSprite>> aPictures;
	for (const char* sImage : aImages)
		aPictures.push_back(New<SSSprite>(sSheet, sImage));
	Sprite* pCell = page.Cell(sCaption);
	pCell->setClipRect(display::Rectangle{-kfReach, -kfReach, 2 * kfReach, 2 * kfReach});
	auto falling = New<FallingObjectManager>(aPictures, std::vector<Ref<Sprite>>{pCell});
	// The captured Ref keeps the manager alive after this function has returned, and this listener
	// is what moves it on.
	pCell->addFrameListener([falling](double fSeconds) {
		// Only a roll of 0 adds an object, which enters at the upper edge of the window at a
		// random place across. The roll is made once a frame, so a faster frame rate means more
		// objects.
		if (MathsHelper::RandomInt(0, 5) == 0)
			falling->AddObject(MathsHelper::RandomFloat(-kfReach, kfReach), -kfReach, 0, 2,
							   MathsHelper::RandomFloat(-1.5, 1.5), {0, 3});
		falling->Update(fSeconds);
	});
}
} // namespace

void Gallery::ShowParticles()
{
	// Seven emitters, two cells for the explosion and three falls fill the 4 by 3 cells; one more
	// needs a larger page.
	Gallery& page = Open("Particles and falling things", 4, 3);
	Emit<ParticleEmitter_Hearts>(page, "Hearts", "heart", 40);
	Emit<ParticleEmitter_Zs>(page, "Zs", "Z", 40);
	Emit<ParticleMusicNotes>(page, "MusicNotes", "NOTE_2", 40);
	Emit<ParticleEmitter_PressSmoke>(page, "PressSmoke", "SMOKE_1", 100, 0);
	Emit<ParticleEmitter_Dust>(page, "Dust", "SMOKE_3", 20, 3);
	Emit<ParticleEmitter_Exhaust>(page, "Exhaust", "SMOKE_1", 100, 0)->setEmissionRate(10, 100);
	Emit<ParticleEmitter_SmokeCloud>(page, "SmokeCloud", "SMOKE_3", 20, 1);
	AddExplosions(page);
	AddFalling(page, "confetti", "party", {"B", "B1", "O", "O1", "O2", "P1", "R1", "G1"});
	AddFalling(page, "shreds", "party", {"BALLOON_BIT_1", "BALLOON_BIT_2", "BALLOON_BIT_3"});
	AddFalling(page, "rocks", "caves", {"R2", "R3", "R4", "R5", "R6", "R7", "R8"});
}

// Effects play once, moved on by the game; beside them the small motions that anything may have.
void Gallery::ShowEffects()
{
	static constexpr std::pair<const char*, const char*> kaEffects[] = {{"ghost", "ghost"},
																		{"DoorBurst", "door_burst"},
																		{"cave_door_open", "orchard"},
																		{"tnt_explode", "caves"},
																		{"interaction", "interactions"}};
	Particles()->removeAllEmitters();
	// Five effects and seven motions take up all twelve cells.
	Gallery& page = Open("Effects and motions", 4, 3);
	for (auto [sSkeleton, sSheet] : kaEffects) {
		Sprite* pCell = page.Cell(sSkeleton);
		pCell->setScale(0.45);
		FlashAnimationEffect* pEffect =
			EffectsManager::Instance()->AddFlashEffect(sSkeleton, {}, pCell, sSheet);
		// Leaves the name of the effect that ended last in m_sHeard. The captured pointer stays
		// valid because it points to a literal.
		pEffect->SetEndCallback([sSkeleton] { Instance()->m_sHeard = sSkeleton; });
		// The bounds are measured next, and for that the effect's pictures have to be there.
		AwaitPictures();
		display::Rectangle start = pEffect->bounds();
		// Moves the middle of the bounds to the cell's origin: with x at -20 and a width of 100
		// the middle lies at 30, and the position becomes 20 - 50 = -30.
		pEffect->setPosition(-start.x - start.width / 2, -start.y - start.height / 2);
	}
	// The animator gets its type by counting, from 0 for kiScaleAndBounce to 6 for kiMoveYUp, so a
	// caption is right only while this list keeps the order of those types.
	int iType = 0;
	for (const char* sMotion :
		 {"kiScaleAndBounce", "kiBob", "kiBounce", "kiBounceXY", "kiWobble", "kiMoveY", "kiMoveYUp"})
	{
		Ref<SSSprite> piggy = New<SSSprite>("hud", "stats/PIGGY_GOLD");
		piggy->centrePivot();
		page.Cell(sMotion)->addChild(piggy);
		auto animator = New<SpriteAnimator>(iType++, piggy, true, 10);
		animator->Start();
		// The listener's copy keeps the animator alive and updates it for as long as the piggy has
		// its frames.
		piggy->addFrameListener([animator](double fSeconds) { animator->Update(fSeconds); });
	}
}
