/*
 * Registers sounds by file name and plays them in one of two ways. What goes through PlaySound is
 * thinned out, scaled and entered in PlayingSounds, so that later changes of the settings reach
 * it; the loops of the house and of the outdoors go this way too, and are held here until they are
 * stopped. PlayMusic goes past PlayingSounds and hands its piece to one of two MusicChannels,
 * which replace and fade it. A sound has to be registered before either way can play it.
 */
#include "engine/audio/SoundManager.h"

#include "engine/asset/AssetManager.h"
#include "engine/audio/MusicChannel.h"
#include "engine/audio/PlayingSounds.h"
#include "engine/utility/MathsHelper.h"
#include "platform/device/Mixer.h"

// clang-format off
static constexpr const char* kaSounds[] = {
	"car_idle.mp3", "Cleaning01.mp3", "Cleaning02.mp3", "Cleaning03.mp3", "FrontDoorAmbienceLoop.mp3",
	"GardenAmbience.mp3", "InGameMusicLoop.mp3", "CharsEnterOrLeaveRoom01.mp3",
	"CharsEnterOrLeaveRoom02.mp3", "CharsEnterOrLeaveRoom03.mp3", "StockTV01.mp3", "StockTV02.mp3",
	"StockTV03.mp3", "WashingMachine.mp3", "FruitPress.mp3", "BathStock01.mp3", "BathStock02.mp3",
	"BathStock03.mp3", "GardenHarvestV02.mp3", "OrchardPop01FlowersV02.mp3", "OrchardPop02FruitV02.mp3",
	"OrchardPop03PickedV02.mp3", "FireplaceMusicBox.mp3", "FireplaceMusicbox02.mp3",
	"FireplaceMusicbox03.mp3", "Dance01.mp3", "Dance02V02(StuckNeedle).mp3", "Dance03.mp3", "Spin.mp3",
	"SpinWinV02.mp3", "UIGhostAppears.mp3", "UIGhostDisappears.mp3", "ScoreCoinIncrease.mp3",
	"ScoreXPIncrease.mp3", "UIDiamondsIncrease.mp3", "UIEnergyIncreased.mp3", "KitchenStock.mp3",
	"LevelUpV02.mp3", "HouseLevelUpV02.mp3", "QuestCompleteV02.mp3", "tnt_explosion.mp3", "UIPiggyBank.mp3",
	"RestComplete.mp3", "NapComplete.mp3", "Radio01.mp3", "Radio02.mp3", "Radio03.mp3", "RadioButton.mp3",
	"RadioTuning5s.mp3", "BeeHiveV01OneShot.mp3", "PhotoStudioChangeBackdrop.mp3",
	"PhotoStudioChangeLayout.mp3", "PhotoStudioSelectCharacter01.mp3", "PhotoStudioSelectCharacter02.mp3",
	"PhotoStudioSelectNewPlace01.mp3", "PhotoStudioSelectNewPlace02.mp3", "PhotoStudioTakePhoto.mp3",
	"PoolAmbienceLoop.mp3", "PoolDive01.mp3", "PoolDive02.mp3", "PoolDive03.mp3", "PoolEmpty.mp3",
	"PoolFill.mp3", "Chime0.mp3", "Chime1.mp3", "Chime2.mp3", "Chime3.mp3", "Chime4.mp3", "ToiletFlush.mp3",
	"xylophone_small_single_note.mp3", "xylophone_small_single_note2.mp3",
	"xylophone_small_single_note3.mp3", "belching.mp3", "FurnitureMoveEnd.mp3", "FurnitureMoveStart.mp3",
	"FurnitureRestore.mp3", "FurnitureStorage.mp3", "PremiumItemXP.mp3", "UIButtonBuySell01.mp3",
	"UIButtonBuySell02.mp3", "UIButtonCancelOrClose.mp3", "MouseToy01.mp3", "MouseToy02.mp3",
	"MouseToy03.mp3", "MouseToy04.mp3", "NapSleepBonusV01.mp3", "NewMember.mp3", "Dud.mp3", "LeftRight.mp3",
	"PopUpClose.mp3", "PopUpOpen.mp3", "harp.mp3", "crowdcheering.mp3", "CraftingHut.mp3",
	"MiningMachine.mp3", "Alpaca.mp3", "Rabbit.mp3", "Goat.mp3", "Sheep.mp3", "YarnSpinningMachine.mp3",
	"SewingMachine.mp3", "dog.mp3", "gun.mp3", "monster.mp3", "projector_running.mp3", "scream.mp3",
	"twang.mp3", "horse_whinny.mp3", "Construct.mp3", "UnlockRoom.mp3", "OvenCooking.mp3", "ItemStocked.mp3",
	"PlantCrop.mp3", "PickCrop.mp3", "Enhance.mp3", "BuyUpgrade.mp3", "NewItem.mp3", "HooverSound.mp3",
	"AchievementCompleteV01.mp3", "MovingFromRoomToRoomV01.mp3", "CleaningDirt01.mp3", "CleaningDirt02.mp3",
	"CleaningDirt03.mp3", "CatchMouse.mp3"};
// clang-format on

static constexpr double kfHouseMusicVolume = 0.7;
static constexpr double kfLeadInMs = 20; // the silence with which every MP3 begins

// Both channels exist from the start, as PlayMusic, StopMusic and FadeMusic use them without a
// check for null.
SoundManager::SoundManager() : m_aMusic{New<MusicChannel>(), New<MusicChannel>()} {}

// Defined here, where MusicChannel is a complete type; the header only declares it.
SoundManager::~SoundManager() = default;

// Silences what is held here: the two loops fade out, the two pieces of music stop at once.
// Registered sounds, settings and effects that are still playing stay as they are.
void SoundManager::Init()
{
	StopGameAmbience();
	StopExternalAmbience();
	StopMusic(0);
	StopMusic(1);
}

// A name that is not in kaSounds stays silent until loadSound or bLoadOnDemand registers it.
void SoundManager::load()
{
	for (const char* sName : kaSounds)
		loadSound(sName);
}

void SoundManager::loadSound(const std::string& sName)
{
	// This is the one place that looks at m_bOff. The map then stays empty, FindSound finds
	// nothing and every way of playing gives null, so SwitchOff has to come before load. A name
	// that is already there keeps its Sound.
	if (SoundManager* p = Instance(); !p->m_bOff && !p->FindSound(sName))
		p->m_aSounds[sName] = New<Sound>(AssetManager::Instance()->GetFileLocation("sounds/" + sName));
}

Sound* SoundManager::FindSound(const std::string& sName) const
{
	auto sound = m_aSounds.find(sName);
	return sound == m_aSounds.end() ? nullptr : sound->second.get();
}

Ref<SoundChannel> SoundManager::PlaySound(const std::string& sName, SoundOptions options)
{
	if (options.bLoadOnDemand)
		loadSound(sName);
	const SoundManager* p = Instance();
	Sound* pSound = p->FindSound(sName);
	if (!pSound)
		return nullptr;
	// A loop, a repeated sound or one with onDone has to play even if its name has just begun,
	// since its caller counts on the channel or on the callback.
	const bool bNobodyWaits = options.iTimes == 1 && !options.onDone;
	// HasJustBegun stands first so that it notes the start even when somebody waits: after such a
	// sound at 0 ms, a plain one of the same name at 30 ms is refused.
	if (PlayingSounds::Instance()->HasJustBegun(sName) && bNobodyWaits)
		return nullptr;
	Ref<SoundChannel> channel;
	if (options.fDurationMs > 0) {
		const double fLength = pSound->length();
		// For 3000 ms and a length of 800 this is 3.75 * 2 = 7.5, cut to 7 times. A length of 0
		// would divide by zero, so it gives 0 times instead.
		channel = pSound->play(1, fLength > 0 ? int(options.fDurationMs / fLength * 2) : 0);
	} else if ((channel = pSound->play(1, options.iTimes, kfLeadInMs)))
		channel->onComplete(std::move(options.onDone));
	if (!channel)
		return nullptr;
	// Only a loop is still worth hearing when a mute is over.
	const double fVolume = options.iTimes == INT32_MAX ? options.fVolume : options.fVolume * p->MuteFactor();
	// The channel began at volume 1, and Add sets the real one at once. A one-shot begun under a
	// mute carries the 0 in fVolume for good; a loop carries it in the setting alone, which
	// ApplyVolumes replaces when the mute ends.
	PlayingSounds::Instance()->Add(sName, channel,
								   options.bMusic ? PlayingSounds::Kind::Music : PlayingSounds::Kind::Effect,
								   fVolume, (options.bMusic ? p->m_fMusic : p->m_fEffects) * p->MuteFactor());
	return channel;
}

Ref<SoundChannel> SoundManager::PlaySound(const std::string& sName, double fVolume,
										  std::function<void()> onDone)
{
	return PlaySound(sName, {.fVolume = fVolume, .onDone = std::move(onDone)});
}

// The name comes without number and ending: "StockTV" and a draw of 2 give "StockTV02.mp3".
void SoundManager::PlayOneOfThree(const std::string& sName)
{
	PlaySound(sName + "0" + std::to_string(MathsHelper::RandomInt(1, 3)) + ".mp3");
}

Ref<SoundChannel> SoundManager::PlayRepeated(const std::string& sName, double fVolume, int iTimes)
{
	return PlaySound(sName, {.fVolume = fVolume, .iTimes = iTimes});
}

Ref<SoundChannel> SoundManager::PlayGameAmbience()
{
	// A reference to the member, so that the assignment below stores the new channel there.
	Ref<SoundChannel>& music = Instance()->m_pHouseMusic;
	// A loop that is already held goes on, and repeated calls don't pile up. If PlaySound gives
	// null, the member stays empty and the next call tries again.
	if (!music) {
		music = PlaySound("InGameMusicLoop.mp3",
						  {.fVolume = kfHouseMusicVolume, .iTimes = INT32_MAX, .bMusic = true});
		PlayingSounds::FadeIn(music);
	}
	return music;
}

// FadeOut empties the member at once, so IsGameAmbiencePlaying is false while the end of the loop
// can still be heard.
void SoundManager::StopGameAmbience() { PlayingSounds::FadeOut(Instance()->m_pHouseMusic); }

bool SoundManager::IsGameAmbiencePlaying() { return Instance()->m_pHouseMusic != nullptr; }

Ref<SoundChannel> SoundManager::PlayExternalAmbience(bool bGarden)
{
	Ref<SoundChannel>& outdoors = Instance()->m_pOutdoors;
	// bGarden counts only when nothing is held; to change from the street to the garden, call
	// StopExternalAmbience first. The loop follows the setting for effects, as PlayRepeated
	// doesn't set bMusic.
	if (!outdoors)
		outdoors = PlayRepeated(bGarden ? "GardenAmbience.mp3" : "FrontDoorAmbienceLoop.mp3", 1, INT32_MAX);
	return outdoors;
}

void SoundManager::StopExternalAmbience() { PlayingSounds::FadeOut(Instance()->m_pOutdoors); }

// The piece is not entered in PlayingSounds, so ApplySetting doesn't touch it and FadeMusic has
// its volume to itself.
Ref<SoundChannel> SoundManager::PlayMusic(const std::string& sName, int iChannel,
										  std::function<void()> onDone, double fVolume)
{
	const SoundManager* p = Instance();
	Sound* pSound = p->FindSound(sName);
	Ref<SoundChannel> piece;
	// Whether onDone is set decides between once and endless, so it is read here before it is
	// moved away below.
	if (pSound)
		piece = pSound->play(fVolume * p->MuteFactor(), onDone ? 1 : INT32_MAX);
	if (piece)
		piece->onComplete(std::move(onDone));
	// An unknown name gives a null piece, and holding that still stops what the channel played
	// before.
	p->m_aMusic.at(iChannel)->Hold(piece);
	return piece;
}

// A channel other than 0 or 1 makes at() throw std::out_of_range, here as in PlayMusic and
// FadeMusic.
void SoundManager::StopMusic(int iChannel) { Instance()->m_aMusic.at(iChannel)->Hold(nullptr); }

void SoundManager::FadeMusic(int iChannel, double fTarget, double fStep, std::function<void()> onFaded)
{
	Instance()->m_aMusic.at(iChannel)->Fade(fTarget, fStep, std::move(onFaded));
}

void SoundManager::SetMusicVolume(double fVolume)
{
	Instance()->m_fMusic = fVolume;
	Instance()->ApplyVolumes();
}

void SoundManager::SetSFXVolume(double fVolume)
{
	Instance()->m_fEffects = fVolume;
	Instance()->ApplyVolumes();
}

void SoundManager::Mute(bool bMute)
{
	Instance()->m_bMuted = bMute;
	Instance()->ApplyVolumes();
}

void SoundManager::ToggleMute()
{
	// This switch is not part of MuteFactor and works through the mixer's overall volume alone. An
	// effect begun while only the switch is on keeps its own volume.
	Instance()->m_bMuteSwitch ^= true;
	Instance()->ApplyVolumes();
}

// Has to run after each change of a setting or mute flag, as the entries in PlayingSounds keep a
// copy of the setting. The overall volume is 1 only if neither mute is on.
void SoundManager::ApplyVolumes()
{
	// With a music setting of 0.5, a piece entered at 0.7 comes to 0.35, and under Mute to 0.
	PlayingSounds::Instance()->ApplySetting(PlayingSounds::Kind::Music, m_fMusic * MuteFactor());
	PlayingSounds::Instance()->ApplySetting(PlayingSounds::Kind::Effect, m_fEffects * MuteFactor());
	// The settings alone are no reason to open the loudspeaker.
	if (const bool bSilent = m_bMuted || m_bMuteSwitch; bSilent || Mixer::Exists())
		Mixer::Instance()->SetOverallVolume(bSilent ? 0 : 1);
}
