/*
 * Starts sounds and lets a channel steer its track in the Mixer by number; play() only registers
 * the channel, and the file is read later.
 */
#include "platform/device/Sound.h"

#include "platform/base/Clock.h"
#include "platform/device/Mixer.h"
#include "platform/files/Files.h"

Ref<SoundChannel> Sound::play(double fVolume, int iTimes, double fFromMs)
{
	if (!m_bRead && !Files::Exists(m_sLocation)) {
		Trace("Sound.play() : there is no " + m_sLocation);
		return nullptr;
	}
	Ref<SoundChannel> channel = New<SoundChannel>();
	channel->m_pSound = this;
	channel->m_fVolume = fVolume;
	channel->m_iTimes = std::max(iTimes, 1);
	channel->m_fFromMs = fFromMs;
	channel->m_fStarted = Clock::Running();
	Mixer::Instance()->Play(channel);
	return channel;
}

double Sound::length()
{
	if (!m_bRead) {
		// Called for its effect: the audio device must be open before decoding.
		Mixer::Instance();
		m_pDecoded = Mixer::Decode(m_sLocation);
		// m_bReading as well, so that the Mixer starts no job for it.
		m_bRead = m_bReading = true;
	}
	return Mixer::Length(m_pDecoded);
}

void SoundChannel::setVolume(double fVolume)
{
	m_fVolume = fVolume;
	if (m_bPlaying)
		Mixer::SetVolume(m_iTrack, fVolume);
}

void SoundChannel::stop()
{
	if (std::exchange(m_bPlaying, false))
		Mixer::Stop(m_iTrack);
}
