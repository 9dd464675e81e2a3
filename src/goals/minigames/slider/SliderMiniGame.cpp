/*
 * Runs a thing through four states: dormant, tuning, playing and looping. A release on the
 * picture, or StartGame, begins tuning; the sliding meter reports back through TuningEnded, which
 * moves on to playing or back to dormant. SetState is the one place where sound, particles, meter
 * and buttons are switched, so subclasses that override it must call it. Playing time is measured
 * on the running clock, while the wait between plays uses the device's clock, which can be saved
 * and compared later.
 */
#include "goals/minigames/slider/SliderMiniGame.h"

#include "data/config/DebugSettings.h"
#include "engine/audio/PlayingSounds.h"
#include "engine/audio/SoundManager.h"
#include "engine/particle/ParticleEmitter.h"
#include "engine/particle/ParticleMan.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "goals/minigames/slider/SlidingMeter.h"
#include "platform/base/Clock.h"
#include "platform/base/Date.h"
#include "platform/device/Sound.h"
#include "screens/hud/HudManager.h"
#include "world/house/room/Room.h"

#include <cmath>

static constexpr double kfSliderWidth = 150, kfSliderHeight = 30;

SliderMiniGame::SliderMiniGame(std::string sSheet, std::string sPicture, bool bBabyGame)
	: m_sSheet(std::move(sSheet)),
	  m_sPicture(std::move(sPicture)),
	  m_pImage(New<Sprite>()),
	  m_babyGame(bBabyGame)
{
	m_pSlider =
		New<SlidingMeter>(kfSliderWidth, kfSliderHeight,
						  SlidingMeterOptions{.onSuccess = Bind(this, &SliderMiniGame::TuningEnded, true),
											  .onFailure = Bind(this, &SliderMiniGame::TuningEnded, false),
											  .bBabyGame = bBabyGame});
	addChild(m_pImage);
	RefreshSprite();
	// The thing steps itself from here until a host first calls Update.
	m_iFrameListener = addFrameListener(Bind(this, &SliderMiniGame::OnEnterFrame));
}

SliderMiniGame::~SliderMiniGame()
{
	Silence();
	// The meter hangs on the HUD and not on this sprite, so it has to be taken off separately.
	m_pSlider->removeFromParent();
}

void SliderMiniGame::RefreshSprite()
{
	if (m_sSheet.empty())
		return;
	m_pImage->SetBitmapFromSpriteSheet(m_sSheet, m_sPicture);
	// Puts the origin at the middle of the bottom edge: a picture 60 wide and 80 high goes to
	// (-30, -80).
	if (display::Node* pPicture = m_pImage->GetImage())
		pPicture->setPosition(-pPicture->width() / 2, -pPicture->height());
}

void SliderMiniGame::SetRepeatMessageAndInterval(std::string sMessage, double fMilliseconds)
{
	m_sRepeatMessage = std::move(sMessage);
	m_fRepeatInterval = fMilliseconds;
}

void SliderMiniGame::AddPArticleEmitter(ParticleEmitter* pEmitter) { m_aEmitters.push_back(pEmitter); }

// ---- Taps

bool SliderMiniGame::OnPicture(const Vec2F& vPoint) const
{
	// The bounds are in this sprite's own coordinates, so its position is taken off the point
	// first.
	return m_pImage->GetImage() && m_pImage->bounds(this).contains(vPoint.x - x(), vPoint.y - y());
}

bool SliderMiniGame::MouseClickHandler(const classic::Event& event, double fRoomX)
{
	if (event.type() == classic::EventType::MouseDown) {
		// The press is remembered because its release may come after the meter has ended. Without
		// that, the release of a missed tap on the picture would count as a new tap and open the
		// meter again.
		m_bTuningPress = m_eState == STATE_TUNING;
		if (m_bTuningPress)
			m_pSlider->MouseClick();
		return m_bTuningPress;
	}
	if (std::exchange(m_bTuningPress, false) || m_eState == STATE_TUNING)
		return true;
	if (m_eState != STATE_DORMANT || !OnPicture({event.stageX() - fRoomX, event.stageY()}) || CarryBaby())
		return false;
	Tapped();
	return true;
}

void SliderMiniGame::Tapped()
{
	m_fLastUse = std::min(m_fLastUse, Clock::Now()); // the clock was put back
	// With an interval of 60 minutes and a last use 20 minutes ago the wait is 40 minutes and the
	// popup shows; after 61 minutes it is negative and tuning begins.
	const double fWait = m_fRepeatInterval - (Clock::Now() - m_fLastUse);
	if (fWait < 0 || DebugSettings::TEST_RADIO)
		SetState(STATE_TUNING);
	else if (!m_sRepeatMessage.empty())
		ShowPopup(m_sRepeatMessage + WaitText(fWait), true);
}

std::string SliderMiniGame::WaitText(double fMilliseconds)
{
	auto Count = [](int iNumber, const char* pUnit) {
		return std::to_string(iNumber) + pUnit + (iNumber > 1 ? "s" : "");
	};
	// Below an hour the minutes are rounded up, so half a minute reads "1 minute." and never zero.
	// From an hour on they are cut off: 65.9 minutes give "1 hour and 5 minutes."
	const int iAllMinutes = int(fMilliseconds / Date::kfMinute), iHours = iAllMinutes / 60,
			  iMinutes = iAllMinutes % 60;
	if (iHours == 0)
		return Count(iMinutes + 1, " minute") + ".";
	return Count(iHours, " hour") + (iMinutes > 0 ? " and " + Count(iMinutes, " minute") : "") + ".";
}

// ---- Tuning and playing

void SliderMiniGame::StartGame(std::function<void(bool)> onEnded)
{
	m_completeCallback = std::move(onEnded);
	SetState(STATE_TUNING);
}

void SliderMiniGame::TuningEnded(bool bSuccess)
{
	// The state is set before the callback runs, so the callback already finds the thing playing
	// or dormant. It runs from a copy, since it may call StartGame and replace the stored one.
	SetState(bSuccess ? STATE_PLAYING : STATE_DORMANT);
	if (auto onEnded = m_completeCallback)
		onEnded(bSuccess);
}

void SliderMiniGame::SetState(State eState)
{
	const State eWas = std::exchange(m_eState, eState);
	if (eWas == eState)
		return;
	// The old tune and particles go before new ones start, so they never pile up when playing
	// turns into looping.
	Silence();
	if (eWas == STATE_TUNING || eState == STATE_TUNING)
		ShowMeter(eState == STATE_TUNING);
	if (eState == STATE_PLAYING || eState == STATE_LOOPING)
		StartPlaying();
	// Dormant frames are not animated, so this call is what puts the picture upright again after a
	// play.
	UpdateAnimation();
}

void SliderMiniGame::ShowMeter(bool bShow)
{
	HudManager* pHud = HudManager::Instance();
	pHud->SetStatIndicatorButtonsVisible(!bShow);
	LockCharacter(bShow);
	if (!bShow) {
		m_pSlider->Stop();
		m_pSlider->removeFromParent();
		return pHud->ShowButtons();
	}
	const Room* pRoom = HudManager::CurrentRoom();
	pHud->HideButtons();
	// The HUD does not move with the room, so the room's offset is added: a room at -300 and a
	// thing at 500 put the meter at 125, centred under the thing.
	m_pSlider->setPosition((pRoom ? pRoom->x() : 0) + x() - kfSliderWidth / 2, y() + 10);
	pHud->addChild(m_pSlider);
	m_pSlider->Start(!m_babyGame);
}

std::string SliderMiniGame::RandomTune()
{
	return "Radio0" + std::to_string(MathsHelper::RandomInt(1, 3)) + ".mp3";
}

void SliderMiniGame::StartPlaying()
{
	m_fPlayStartTime = Clock::Running();
	// Looping does not start the wait.
	if (m_eState == STATE_PLAYING)
		m_fLastUse = Clock::Now();
	for (ParticleEmitter* pEmitter : m_aEmitters)
		Particles()->addEmitter(pEmitter);
	if (m_sSoundName.empty())
		return;
	// A play draws a fresh tune and keeps its name; a loop repeats the name that is already set.
	m_pTune = m_eState == STATE_PLAYING ? SoundManager::PlaySound(m_sSoundName = RandomTune())
										: SoundManager::PlayRepeated(m_sSoundName, 1, INT32_MAX);
	SetVolume(m_fVolume);
}

void SliderMiniGame::Silence()
{
	PlayingSounds::FadeOut(m_pTune);
	if (Particles())
		for (ParticleEmitter* pEmitter : m_aEmitters)
			Particles()->removeEmitter(pEmitter);
}

void SliderMiniGame::SetVolume(double fVolume)
{
	m_fVolume = fVolume;
	if (m_pTune)
		PlayingSounds::Instance()->SetShare(m_pTune, fVolume);
}

void SliderMiniGame::FinishPlaying()
{
	Stop();
	SaveGame();
}

void SliderMiniGame::Update(double)
{
	// The first call from a host drops the frame listener, otherwise each frame would be stepped
	// twice.
	if (m_iFrameListener)
		removeFrameListener(std::exchange(m_iFrameListener, 0));
	OnEnterFrame();
}

void SliderMiniGame::OnEnterFrame()
{
	if (m_eState == STATE_TUNING)
		m_pSlider->OnEnterFrame();
	else if (m_eState == STATE_PLAYING && Clock::Running() - m_fPlayStartTime >= m_fPlayTime)
		FinishPlaying();
	else if (m_eState != STATE_DORMANT)
		UpdateAnimation();
}

void SliderMiniGame::UpdateAnimation()
{
	// At rest the swing is 0, which gives no skew and a scale of 1. While it is heard, the scale
	// goes between 1 by 1.03 and 1.06 by 0.97, so it squashes and stretches in turn.
	const double fSwing = m_eState == STATE_PLAYING || m_eState == STATE_LOOPING ? 0.03 : 0;
	const double fBeat = std::sin(Clock::Running() / 100);
	m_pImage->setSkewX(2 * fSwing * std::sin(Clock::Running() / 200));
	m_pImage->SetScale({1 + fSwing * (1 - fBeat), 1 + fSwing * fBeat});
}
