#pragma once

#include <map>

#include "platform/base/Single.h"
#include "platform/device/Mixdown.h"
#include "platform/device/Sound.h"

// The device's loudspeaker: what plays now. Without one everything plays all the same, unheard.
class Mixer : public Single<Mixer>
{
public:
	Mixer();
	~Mixer() override;

	void Play(const Ref<SoundChannel>& channel);
	static void SetVolume(int iTrack, double fVolume);
	static void Stop(int iTrack);
	// It begins in silence, and has come up after so many seconds.
	void FadeIn(const SoundChannel& channel, double fSeconds);
	// It is over for the game at once, and so many seconds later for the ear.
	void FadeOut(SoundChannel& channel, double fSeconds);
	// On top of each sound's own, also for those that play already.
	void SetOverallVolume(double fVolume);
	double GetOverallVolume() const { return m_fOverallVolume; }
	static std::shared_ptr<Mix_Chunk> Decode(const std::string& sLocation);
	static double Length(const std::shared_ptr<Mix_Chunk>& pDecoded);

	// From now on what would reach the loudspeaker is kept instead, by the clock of a play. Loops that are
	// playing begin anew.
	void Record();
	std::vector<float> TakeRecording() { return std::exchange(m_aRecording, {}); }

private:
	static void Feed(void* pMixer, uint8_t* pBytes, int iBytes);
	void Poll();
	void RecordUpToNow();
	void Read(const Ref<Sound>& sound);
	void Start(const SoundChannel& channel, Track& track);
	static std::shared_ptr<Track> FindTrack(int iTrack);

	std::vector<Ref<SoundChannel>> m_aPlaying;
	std::map<int, std::shared_ptr<Track>> m_aTracks; // of those, by the number that the channel has
	double m_fOverallVolume = 1;
	Mixdown m_Mixdown;
	std::atomic<bool> m_bRecords = false;
	double m_fRecorded = 0; // up to that time of the clock
	std::vector<float> m_aRecording;
};
