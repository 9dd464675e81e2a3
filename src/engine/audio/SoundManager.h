#pragma once

#include <array>

#include "platform/device/Sound.h"

class MusicChannel;

// How one sound is played.
struct SoundOptions
{
	double fVolume = 1;
	// So many times over, or until its channel is stopped.
	int iTimes = 1;
	// In place of a count: as often as it fits into twice this time. Such a sound reports no end.
	double fDurationMs = 0;
	std::function<void()> onDone{};
	// A name that is not registered yet is registered now.
	bool bLoadOnDemand = false;
	// It follows the player's setting for music, not the one for effects.
	bool bMusic = false;
};

// The sounds of the game, by file name, and its music.
class SoundManager : public Single<SoundManager>
{
public:
	SoundManager();
	~SoundManager() override;

	static void Init();
	// Registers the sounds that the game plays. Nothing is read yet.
	static void load();
	static void loadSound(const std::string& sName);
	// In place of load: nothing is registered or played in this run.
	static void SwitchOff() { Instance()->m_bOff = true; }

	// None for a name that is not registered, or that has just begun while nobody waits for its end. The
	// volume is scaled by the player's setting.
	static Ref<SoundChannel> PlaySound(const std::string& sName, SoundOptions options);
	static Ref<SoundChannel> PlaySound(const std::string& sName, double fVolume = 1,
									   std::function<void()> onDone = {});
	static Ref<SoundChannel> PlayRepeated(const std::string& sName, double fVolume, int iTimes);
	// One of the three whose names end in 01, 02 and 03.
	static void PlayOneOfThree(const std::string& sName);

	// The music of the house, and the channel on which it plays.
	static Ref<SoundChannel> PlayGameAmbience();
	static void StopGameAmbience();
	static bool IsGameAmbiencePlaying();
	// The birds of the gardens, or the street; while one of the two plays, that one goes on.
	static Ref<SoundChannel> PlayExternalAmbience(bool bGarden);
	static void StopExternalAmbience();

	// Channels 0 and 1 hold a piece each, so that one can fade into the other. A piece goes round until it is
	// stopped, or plays once if somebody waits for its end. The player's setting doesn't scale it.
	static Ref<SoundChannel> PlayMusic(const std::string& sName, int iChannel,
									   std::function<void()> onDone = {}, double fVolume = 1);
	static void StopMusic(int iChannel);
	// By one step each frame.
	static void FadeMusic(int iChannel, double fTarget, double fStep, std::function<void()> onFaded = {});

	// The player's settings, from 0 to 1. They hold for what is playing too.
	static void SetMusicVolume(double fVolume);
	static void SetSFXVolume(double fVolume);
	// While the app is away or an advert plays.
	static void Mute(bool bMute);
	// A switch of its own, on top of that.
	static void ToggleMute();

private:
	Sound* FindSound(const std::string& sName) const;
	double MuteFactor() const { return m_bMuted ? 0 : 1; }
	void ApplyVolumes();

	std::map<std::string, Ref<Sound>> m_aSounds;
	Ref<SoundChannel> m_pHouseMusic, m_pOutdoors;
	std::array<Ref<MusicChannel>, 2> m_aMusic;
	double m_fMusic = 1, m_fEffects = 1;
	bool m_bMuted = false, m_bMuteSwitch = false, m_bOff = false;
};
