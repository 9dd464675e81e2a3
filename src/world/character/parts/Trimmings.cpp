/*
 * Hangs short-lived extras on a body's sprite and takes them off again. Each extra has one slot,
 * which is empty while it isn't shown, so taking off what isn't there does no harm. Paper and
 * splash are children of the body, while the emitters are handed to the particle manager and must
 * be taken back from it. The splash moves only as long as its update is called with the time that
 * has passed.
 */
#include "world/character/parts/Trimmings.h"

#include "data/config/DebugSettings.h"
#include "engine/particle/ParticleEmitter_Hearts.h"
#include "engine/particle/ParticleEmitter_Zs.h"
#include "engine/particle/ParticleMan.h"
#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "game/play/InPlay.h"
#include "world/character/Character.h"
#include "world/character/parts/Anatomy.h"

static constexpr int kiParticlesAtMost = 40, kiSplashFrames = 4;
static constexpr double kfSplashFrameSeconds = 0.1;

Trimmings::Trimmings(Sprite& body, const Appearance& looks) : m_Body(body), m_Looks(looks) {}

Trimmings::~Trimmings() = default;

void Trimmings::Clear()
{
	SetProp(Character::kiPropNone);
	ShowSplash(false);
	EndZs();
	EndHearts();
}

void Trimmings::SetProp(int iProp)
{
	// The paper is drawn with the hands that hold it.
	constexpr const char* kaHands[Character::kiNumSkinColours] = {"", "_psty", "_bl", "_drk"};
	// Nothing happens when the wish already agrees with what is shown, so a second prop doesn't
	// replace the first. Past this line, a paper that exists is one to be taken away.
	if (DebugSettings::DISABLE_AI || (iProp != Character::kiPropNone) == (m_PropBitmap != nullptr))
		return;
	if (m_PropBitmap)
		return std::exchange(m_PropBitmap, nullptr)->dispose();
	// A skin colour outside the table falls back to entry 0. An adult with colour 2 gets
	// "props/newspaper_bl".
	const bool bKnown = m_Looks.iSkinColour >= 0 && m_Looks.iSkinColour < Character::kiNumSkinColours;
	const std::string sPaper =
		Anatomy::BuildOf(m_Looks) == Anatomy::kiAdult ? "props/newspaper" : "props/comic";
	m_PropBitmap = New<SSSprite>("body", sPaper + kaHands[bKnown ? m_Looks.iSkinColour : 0]);
	m_PropBitmap->setPosition(10, Anatomy::BuildOf(m_Looks) == Anatomy::kiAdult ? 140 : 175);
	m_Body.addChild(m_PropBitmap);
}

// ---- Particles

void Trimmings::StartZs(bool bBedFlipped)
{
	Start(m_SleepEmitter, New<ParticleEmitter_Zs>("particles", "Z", kiParticlesAtMost, &m_Body),
		  bBedFlipped ? 160 : -60);
}

void Trimmings::StartHearts()
{
	Start(m_HugEmitter, New<ParticleEmitter_Hearts>("particles", "heart", kiParticlesAtMost, &m_Body), 100);
}

void Trimmings::Start(Ref<ParticleEmitter>& slot, Ref<ParticleEmitter> emitter, double x)
{
	// The old emitter leaves the manager before its slot is filled again; otherwise nothing here
	// would still hold it to remove it.
	End(slot);
	slot = std::move(emitter);
	slot->setPos(x, 0);
	if (Particles())
		Particles()->addEmitter(slot);
}

void Trimmings::End(Ref<ParticleEmitter>& slot)
{
	// The slot is emptied even when there is no particle manager to tell.
	if (Ref<ParticleEmitter> emitter = std::exchange(slot, nullptr); emitter && Particles())
		Particles()->removeEmitter(emitter);
}

// ---- The splash

void Trimmings::ShowSplash(bool bShow)
{
	constexpr double kaWaterLine[Anatomy::kiNumBuilds] = {107, 137, 157};
	// An old splash goes in either case, so showing it twice leaves one, not two.
	if (m_SwimmingSplash)
		std::exchange(m_SwimmingSplash, nullptr)->dispose();
	if (!bShow)
		return;
	m_SwimmingSplash = New<Sprite>();
	m_SwimmingSplash->setPosition(m_Looks.bBaby ? 15 : -30, kaWaterLine[Anatomy::BuildOf(m_Looks)]);
	m_Body.addChild(m_SwimmingSplash);
	m_fSplashTimer = 0;
}

// The pool's sheet is there only while the pool is on the screen.
void Trimmings::UpdateSplash(double fSeconds)
{
	// The timer starts at 0, so the first update with any time in it draws a frame at once; after
	// that a frame stays for about 0.1 seconds.
	if (!m_SwimmingSplash || (m_fSplashTimer -= fSeconds) >= 0)
		return;
	m_fSplashTimer = kfSplashFrameSeconds;
	// The counter runs from 0 to 3 and the sheet's names from 1 to 4: after 3 comes 0, which is
	// HEAD_SPLASH_1.
	m_iSplashFrame = (m_iSplashFrame + 1) % kiSplashFrames;
	if (SpriteSheetManager::Instance()->IsSpriteSheetLoaded("poolroom"))
		m_SwimmingSplash->SetBitmapFromSpriteSheet("poolroom",
												   "HEAD_SPLASH_" + std::to_string(m_iSplashFrame + 1));
}
