#include "platform/device/Mixer.h"

#include <SDL.h>

#include "platform/Loop.h"
#include "platform/base/Clock.h"
#include "platform/base/Jobs.h"

static bool OpenSpeaker(int iRate)
{
	if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0)
		return false;
	if (Mix_OpenAudioDevice(iRate, AUDIO_S16SYS, 2, 1024, nullptr, 0) == 0)
		return true;
	SDL_QuitSubSystem(SDL_INIT_AUDIO);
	return false;
}

Mixer::Mixer()
{
	if (!OpenSpeaker(kiRate)) {
		SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
		if (!OpenSpeaker(kiRate))
			Trace(std::string("Mixer.Mixer() : there is no sound: ") + SDL_GetError());
	}
	Mix_Init(MIX_INIT_MP3);
	Mix_AllocateChannels(kiTracks);
	SetOverallVolume(1);
	Loop::AddPoll(Bind(this, &Mixer::Poll));
}

Mixer::~Mixer()
{
	Mix_HaltChannel(-1);
	Mix_CloseAudio();
	SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

std::shared_ptr<Mix_Chunk> Mixer::Decode(const std::string& sLocation)
{
	return {Mix_LoadWAV(sLocation.c_str()), [](Mix_Chunk* p) { Mix_FreeChunk(p); }};
}

double Mixer::Length(const std::shared_ptr<Mix_Chunk>& pDecoded)
{
	return pDecoded ? pDecoded->alen * 1000.0 / kiBytesPerFrame / kiRate : 0;
}

void Mixer::SetVolume(int iTrack, double fVolume)
{
	if (iTrack >= 0)
		Mix_Volume(iTrack, int(std::clamp(fVolume, 0.0, 1.0) * MIX_MAX_VOLUME + 0.5));
}

void Mixer::SetOverallVolume(double fVolume)
{
	m_fOverallVolume = std::clamp(fVolume, 0.0, 1.0);
	Mix_MasterVolume(int(m_fOverallVolume * MIX_MAX_VOLUME + 0.5));
}

// Whoever holds a channel may outlast the device.
void Mixer::Stop(int iTrack)
{
	if (iTrack >= 0 && Mix_QuerySpec(nullptr, nullptr, nullptr))
		Mix_HaltChannel(iTrack);
}

void Mixer::Read(const Ref<Sound>& sound)
{
	if (std::exchange(sound->m_bReading, true))
		return;
	auto pDecoded = std::make_shared<std::shared_ptr<Mix_Chunk>>();
	Jobs::Run([pDecoded, sLocation = sound->m_sLocation] { *pDecoded = Decode(sLocation); },
			  [pDecoded, sound] {
				  sound->m_pDecoded = std::move(*pDecoded);
				  sound->m_bRead = true;
				  if (!sound->m_pDecoded)
					  Trace("Mixer.Read() : " + sound->m_sLocation + " is no sound");
			  });
}

void Mixer::Start(SoundChannel& channel)
{
	std::shared_ptr<Mix_Chunk> pDecoded = channel.m_pSound->m_pDecoded;
	if (!pDecoded || (channel.m_iTrack = Mix_GroupAvailable(-1)) < 0)
		return;
	Uint32 iSkip = std::min(Uint32(channel.m_fFromMs / 1000 * kiRate) * kiBytesPerFrame, pDecoded->alen);
	Track& track = m_aTracks[size_t(channel.m_iTrack)];
	track.part = {0, pDecoded->abuf + iSkip, pDecoded->alen - iSkip, MIX_MAX_VOLUME};
	track.pDecoded = std::move(pDecoded);
	SetVolume(channel.m_iTrack, channel.m_fVolume);
	Mix_PlayChannel(channel.m_iTrack, &track.part, channel.m_iTimes - 1);
}

void Mixer::Poll()
{
	std::erase_if(m_aPlaying, [](auto& channel) { return !channel->m_bPlaying; });
	// By index: the end of one sound may start another.
	for (size_t i = 0, n = m_aPlaying.size(); i < n; ++i) {
		Ref<SoundChannel> channel = m_aPlaying[i];
		if (!channel->m_bPlaying)
			continue;
		if (!channel->m_pSound->m_bRead) {
			Read(channel->m_pSound);
			continue;
		}
		if (channel->m_iTrack == -1)
			Start(*channel);
		double fLength = std::max(channel->m_pSound->length() - channel->m_fFromMs, 0.0) * channel->m_iTimes;
		if (Clock::Running() - channel->m_fStarted < fLength)
			continue;
		channel->m_bPlaying = false;
		if (auto callback = std::exchange(channel->m_OnComplete, nullptr))
			callback();
	}
}
