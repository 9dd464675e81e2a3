#pragma once

#include "platform/device/Sound.h"

// The sounds of the game, by file name, and its music.
// Not built yet: the music channels of the mini-games are missing.
class SoundManager : public Single<SoundManager>
{
public:
	static void Init();
	// Registers the sounds that the game plays. Nothing is read yet.
	static void load();

	// None for a name that is not registered. The volume is scaled by the player's setting.
	static Ref<SoundChannel> PlaySound(const std::string& sName, double fVolume = 1,
									   std::function<void()> onDone = {});
	// So many times over, or until its channel is stopped.
	static Ref<SoundChannel> PlayRepeated(const std::string& sName, double fVolume, int iTimes);
	// The music of the house.
	static void PlayGameAmbience();
	static void StopGameAmbience();
	// The birds of the gardens, or the street; nothing while one of the two plays.
	static void PlayExternalAmbience(bool bGarden);
	static void StopExternalAmbience();

	// The player's settings, from 0 to 1.
	static void SetMusicVolume(double fVolume);
	static void SetSFXVolume(double fVolume) { Instance()->m_fEffects = fVolume; }
	static void Mute(bool bMute);

private:
	Ref<SoundChannel> Play(const std::string& sName, double fVolume, int iTimes);
	double MusicVolume() const { return m_bMuted ? 0 : 0.7 * m_fMusic; }
	void ApplyMusicVolume();

	std::map<std::string, Ref<Sound>> m_aSounds;
	Ref<SoundChannel> m_pMusic, m_pOutdoors;
	double m_fMusic = 1, m_fEffects = 1;
	bool m_bMuted = false;
};
