#pragma once

#include <SDL_mixer.h>

#include "platform/base/Single.h"
#include "platform/device/Sound.h"

// The device's loudspeaker: what plays now. Without one everything plays all the same, unheard.
class Mixer : public Single<Mixer>
{
public:
	Mixer();
	~Mixer() override;

	void Play(const Ref<SoundChannel>& channel) { m_aPlaying.push_back(channel); }
	static void SetVolume(int iTrack, double fVolume);
	// On top of each sound's own, also for those that play already.
	void SetOverallVolume(double fVolume);
	double GetOverallVolume() const { return m_fOverallVolume; }
	static void Stop(int iTrack);
	static std::shared_ptr<Mix_Chunk> Decode(const std::string& sLocation);
	static double Length(const std::shared_ptr<Mix_Chunk>& pDecoded);

private:
	static constexpr int kiRate = 44100, kiBytesPerFrame = 4, kiTracks = 64;
	void Poll();
	void Read(const Ref<Sound>& sound);
	void Start(SoundChannel& channel);

	std::vector<Ref<SoundChannel>> m_aPlaying;
	double m_fOverallVolume = 1;
	// What each track plays, kept until another sound takes the track.
	struct Track
	{
		Mix_Chunk part;
		std::shared_ptr<Mix_Chunk> pDecoded;
	};
	std::array<Track, kiTracks> m_aTracks{};
};
