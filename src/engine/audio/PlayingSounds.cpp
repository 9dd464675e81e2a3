/*
 * Keeps a list of the channels that play, each with the factors of its volume, so that a change of
 * setting or share can be worked out anew at any time. A second table holds when each name last
 * began.
 */
#include "engine/audio/PlayingSounds.h"

#include "platform/base/Clock.h"
#include "platform/device/Mixer.h"

static constexpr double kfTogetherMs = 60, kfFadeSeconds = 0.5;

bool PlayingSounds::HasJustBegun(const std::string& sName)
{
	const double fNow = Clock::Running();
	const auto [begun, bFirst] = m_aBegun.try_emplace(sName, fNow);
	if (!bFirst && fNow - begun->second < kfTogetherMs)
		return true;
	// A refused call leaves the time alone: after a start at 0, a call at 50 ms is refused and one
	// at 70 ms passes.
	begun->second = fNow;
	return false;
}

void PlayingSounds::Add(const std::string& sName, const Ref<SoundChannel>& channel, Kind eKind,
						double fVolume, double fSetting)
{
	// Those that have ended go first, or they would be counted as alike below.
	std::erase_if(m_aPlaying, [](const Playing& old) { return !old.channel->playing(); });
	const auto iAlike =
		std::ranges::count_if(m_aPlaying, [&](const Playing& other) { return other.sName == sName; });
	// With two of the name still playing, a third at 0.9 gets 0.3.
	fVolume /= 1 + double(iAlike); // the same tone, so they add up in full
	m_aPlaying.push_back({sName, channel, eKind, fVolume, fSetting});
	m_aPlaying.back().Apply();
}

void PlayingSounds::ApplySetting(Kind eKind, double fSetting)
{
	for (Playing& sound : m_aPlaying)
		if (sound.eKind == eKind) {
			sound.fSetting = fSetting;
			sound.Apply();
		}
}

void PlayingSounds::SetShare(const SoundChannel* pChannel, double fShare)
{
	for (Playing& sound : m_aPlaying)
		if (sound.channel == pChannel) {
			sound.fShare = fShare;
			sound.Apply();
		}
}

void PlayingSounds::FadeIn(const Ref<SoundChannel>& channel)
{
	if (channel)
		Mixer::Instance()->FadeIn(*channel, kfFadeSeconds);
}

void PlayingSounds::FadeOut(Ref<SoundChannel>& held)
{
	// The holder is emptied before the fade ends, so it can take a new channel at once.
	if (Ref<SoundChannel> channel = std::exchange(held, nullptr))
		Mixer::Instance()->FadeOut(*channel, kfFadeSeconds);
}
