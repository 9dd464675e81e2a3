/*
 * Plays sounds through SDL_mixer's music hook and ends them by the game's clock. Play only
 * registers a channel and its track; Poll, on the game's loop, has the file read by a job, hands
 * the track to the Mixdown once there are samples, and calls the completion when the time is up.
 * Feed draws the mixed samples on the audio thread, or RecordUpToNow does so from Poll while
 * recording. Game and audio thread meet in the Track, whose atomics may change at any time and
 * whose other fields are set before Mixdown::Add.
 */
#include "platform/device/Mixer.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include "platform/Loop.h"
#include "platform/base/Clock.h"
#include "platform/base/Jobs.h"

// All our sounds have one channel, and a device with two plays it on both.
static bool OpenSpeaker()
{
	if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0)
		return false;
	// The last 0 allows no change of format, so SDL converts for the device and Feed can count on
	// 16 bit mono at kiRate.
	if (Mix_OpenAudioDevice(Mixdown::kiRate, AUDIO_S16SYS, 1, 1024, nullptr, 0) == 0)
		return true;
	SDL_QuitSubSystem(SDL_INIT_AUDIO);
	return false;
}

Mixer::Mixer()
{
	if (!OpenSpeaker()) {
		// The dummy driver gives an open device without a loudspeaker, which Mix_LoadWAV needs
		// before it can decode.
		SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
		if (!OpenSpeaker())
			Trace(std::string("Mixer.Mixer() : there is no sound: ") + SDL_GetError());
	}
	Mix_Init(MIX_INIT_MP3);
	Mix_HookMusic(&Mixer::Feed, this);
	Loop::AddPoll(Bind(this, &Mixer::Poll));
}

Mixer::~Mixer()
{
	// Unhooked first, because Feed reaches into this object from the audio thread.
	Mix_HookMusic(nullptr, nullptr);
	Mix_CloseAudio();
	SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

// On the loudspeaker's own thread.
void Mixer::Feed(void* pMixer, uint8_t* pBytes, int iBytes)
{
	Mixer& mixer = *static_cast<Mixer*>(pMixer);
	if (mixer.m_bRecords)
		return;
	std::array<float, 256> aHeard;
	for (std::span aOut(reinterpret_cast<int16_t*>(pBytes), size_t(iBytes) / sizeof(int16_t)); !aOut.empty();)
	{
		const std::span aPart = std::span(aHeard).first(std::min(aHeard.size(), aOut.size()));
		mixer.m_Mixdown.Render(aPart);
		// The Mixdown's ceiling of 0.9 keeps this within 16 bits: at most about 29490.
		std::ranges::transform(aPart, aOut.begin(), [](float f) { return int16_t(f * INT16_MAX); });
		aOut = aOut.subspan(aPart.size());
	}
}

// A sound without samples.
static std::shared_ptr<Mix_Chunk> Measure(const std::string& sLocation)
{
	Mix_Music* pMusic = Mix_LoadMUS(sLocation.c_str());
	if (!pMusic)
		return nullptr;
	auto pLength = std::make_shared<Mix_Chunk>();
	// Two seconds become 176400 bytes, which Length turns back into 2000 ms. An unknown duration
	// is negative and counts as 0. abuf stays null, by which Start knows that there is nothing to
	// play.
	pLength->alen = Uint32(std::max(Mix_MusicDuration(pMusic), 0.0) * Mixdown::kiRate) * sizeof(int16_t);
	Mix_FreeMusic(pMusic);
	return pLength;
}

// In the made-up time of a play nobody listens, so unless it is recorded the length is all that matters.
std::shared_ptr<Mix_Chunk> Mixer::Decode(const std::string& sLocation)
{
	if (Clock::IsFrozen() && !Instance()->m_bRecords)
		return Measure(sLocation);
	return {Mix_LoadWAV(sLocation.c_str()), [](Mix_Chunk* p) { Mix_FreeChunk(p); }};
}

double Mixer::Length(const std::shared_ptr<Mix_Chunk>& pDecoded)
{
	return pDecoded ? pDecoded->alen * 1000.0 / sizeof(int16_t) / Mixdown::kiRate : 0;
}

void Mixer::Play(const Ref<SoundChannel>& channel)
{
	static int s_iLast = 0; // also of an earlier game, whose channels may still be held
	channel->m_iTrack = ++s_iLast;
	const auto track = std::make_shared<Track>();
	track->fVolume = track->fHeard = float(channel->m_fVolume);
	// Entered before the file is read, so that volume and fades set meanwhile already find the
	// track.
	m_aTracks[channel->m_iTrack] = track;
	m_aPlaying.push_back(channel);
}

// None when the sound is over, or the whole device.
std::shared_ptr<Track> Mixer::FindTrack(int iTrack)
{
	if (!Exists())
		return nullptr;
	const auto found = Instance()->m_aTracks.find(iTrack);
	return found == Instance()->m_aTracks.end() ? nullptr : found->second;
}

void Mixer::SetVolume(int iTrack, double fVolume)
{
	if (const auto track = FindTrack(iTrack))
		track->fVolume = float(std::clamp(fVolume, 0.0, 1.0));
}

void Mixer::Stop(int iTrack)
{
	if (const auto track = FindTrack(iTrack))
		track->bStopped = true;
}

void Mixer::FadeIn(const SoundChannel& channel, double fSeconds)
{
	if (const auto track = FindTrack(channel.m_iTrack)) {
		track->fGlide = float(fSeconds);
		// Start looks at this once, so it has an effect only before the Poll that starts the
		// track.
		track->bFadesIn = true;
	}
}

void Mixer::FadeOut(SoundChannel& channel, double fSeconds)
{
	// The glide goes first: once bStopped is set, the audio thread may begin to fade at whatever
	// speed it finds.
	if (const auto track = FindTrack(channel.m_iTrack))
		track->fGlide = float(fSeconds);
	channel.stop();
}

void Mixer::SetOverallVolume(double fVolume)
{
	m_fOverallVolume = std::clamp(fVolume, 0.0, 1.0);
	m_Mixdown.SetVolume(float(m_fOverallVolume));
}

void Mixer::Record()
{
	m_bRecords = true;
	m_fRecorded = Clock::Running();
	m_aRecording.clear();
}

void Mixer::RecordUpToNow()
{
	const double fSeconds = (Clock::Running() - m_fRecorded) / 1000;
	const size_t uBefore = m_aRecording.size(), uNew = size_t(fSeconds * Mixdown::kiRate);
	m_aRecording.resize(uBefore + uNew);
	m_Mixdown.Render(std::span(m_aRecording).subspan(uBefore));
	// Only whole samples are counted as done, and the rest waits for the next call. After 16 ms,
	// 705 of 705.6 samples are rendered and 0.6 of one is carried over, so the recording doesn't
	// drift from the clock.
	m_fRecorded += uNew * 1000.0 / Mixdown::kiRate;
}

void Mixer::Read(const Ref<Sound>& sound)
{
	if (std::exchange(sound->m_bReading, true))
		return;
	auto pDecoded = std::make_shared<std::shared_ptr<Mix_Chunk>>();
	Jobs::Run([pDecoded, sLocation = sound->m_sLocation] { *pDecoded = Decode(sLocation); },
			  [pDecoded, sound] {
				  sound->m_pDecoded = std::move(*pDecoded);
				  // Set for a failed read too: the sound then has length 0, its channels end at
				  // once and the file isn't tried again.
				  sound->m_bRead = true;
				  if (!sound->m_pDecoded)
					  Trace("Mixer.Read() : " + sound->m_sLocation + " is no sound");
			  });
}

void Mixer::Start(const SoundChannel& channel, Track& track)
{
	std::shared_ptr<Mix_Chunk>& pDecoded = channel.m_pSound->m_pDecoded;
	if (m_bRecords && pDecoded && !pDecoded->abuf)
		pDecoded = Decode(channel.m_pSound->m_sLocation);
	if (!pDecoded || !pDecoded->abuf)
		return;
	const std::span aSamples(reinterpret_cast<const int16_t*>(pDecoded->abuf),
							 pDecoded->alen / sizeof(int16_t));
	// Skips what lies before the starting place, 22050 samples for 500 ms, so repeats begin there
	// too. A place past the end leaves an empty span, which Mix drops.
	track.aSamples =
		aSamples.subspan(std::min(aSamples.size(), size_t(channel.m_fFromMs / 1000 * Mixdown::kiRate)));
	// Keeps the samples alive while the audio thread reads them, and tells Poll that this track
	// has started.
	track.pOwner = pDecoded;
	track.iTimes = channel.m_iTimes;
	track.fHeard = track.bFadesIn ? 0 : track.fVolume.load();
	m_Mixdown.Add(m_aTracks[channel.m_iTrack]);
}

void Mixer::Poll()
{
	if (m_bRecords)
		RecordUpToNow();
	// The Mixdown holds its own share of the track, so one that is fading out is still heard after
	// this.
	std::erase_if(m_aPlaying, [this](auto& channel) {
		return !channel->m_bPlaying && m_aTracks.erase(channel->m_iTrack);
	});
	// By index: the end of one sound may start another.
	for (size_t i = 0, n = m_aPlaying.size(); i < n; ++i) {
		Ref<SoundChannel> channel = m_aPlaying[i];
		if (!channel->m_bPlaying)
			continue;
		if (!channel->m_pSound->m_bRead) {
			Read(channel->m_pSound);
			continue;
		}
		// A sound that was only measured has no owner, so Start is tried at each Poll and succeeds
		// once Record has been called.
		if (Track& track = *m_aTracks[channel->m_iTrack]; !track.pOwner)
			Start(*channel, track);
		// A sound of 3000 ms played twice from 1000 ms lasts 4000 ms, counted from play() and not
		// from the end of reading.
		double fLength = std::max(channel->m_pSound->length() - channel->m_fFromMs, 0.0) * channel->m_iTimes;
		if (Clock::Running() - channel->m_fStarted < fLength)
			continue;
		channel->m_bPlaying = false;
		if (auto callback = std::exchange(channel->m_OnComplete, nullptr))
			callback();
	}
}
