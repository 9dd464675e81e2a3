/*
 * Adds up the playing tracks in moments of 128 samples and turns the sum down before it can clip.
 * Render hands out m_Ready and calls Limit when that is used up. Limit fetches the next moment
 * from MixAll but scales the one before it, so the output runs one moment late and the gain can
 * fall ahead of a peak. The mutex guards only the list of tracks, so Render needs a single caller
 * at a time.
 */
#include "platform/device/Mixdown.h"

#include <algorithm>
#include <cmath>

static constexpr float kfCeiling = 0.9f, kfRecovery = 0.5f, kfNoClick = 0.006f;

static float Toward(float fFrom, float fTo, float fSeconds, size_t uSamples)
{
	// Even a glide of 0 takes 6 ms: 128 samples last 2.9 ms, so the volume moves by at most 0.48
	// in a moment.
	const float fMost = float(uSamples) / Mixdown::kiRate / std::max(fSeconds, kfNoClick);
	return std::clamp(fTo, fFrom - fMost, fFrom + fMost);
}

void Mixdown::Add(std::shared_ptr<Track> track)
{
	std::lock_guard lock(m_Mutex);
	m_aTracks.push_back(std::move(track));
}

// False when nothing more comes of it.
bool Mixdown::Mix(Track& track, Moment& moment)
{
	const float fFrom = track.fHeard;
	track.fHeard = Toward(fFrom, track.bStopped ? 0 : track.fVolume.load(), track.fGlide, moment.size());
	const float fStep = (track.fHeard - fFrom) / float(moment.size());
	for (size_t i = 0; i < moment.size(); ++i) {
		if (track.iAt == track.aSamples.size()) {
			if (--track.iTimes <= 0 || track.aSamples.empty())
				return false;
			track.iAt = 0;
		}
		moment[i] += track.aSamples[track.iAt++] / 32768.0f * (fFrom + fStep * float(i));
	}
	return !track.bStopped || track.fHeard > 0;
}

Mixdown::Moment Mixdown::MixAll()
{
	Moment moment{};
	{
		std::lock_guard lock(m_Mutex);
		std::erase_if(m_aTracks, [&](const auto& track) { return !Mix(*track, moment); });
	}
	const float fFrom = m_fHeard;
	m_fHeard = Toward(fFrom, m_fVolume, 0, moment.size());
	for (size_t i = 0; i < moment.size(); ++i)
		moment[i] *= std::lerp(fFrom, m_fHeard, float(i) / float(moment.size()));
	return moment;
}

// Where two moments meet, the gain is one that both have room for; so it is all the way between.
void Mixdown::Limit()
{
	const Moment next = MixAll();
	float fPeak = kfCeiling;
	for (const float f : next)
		fPeak = std::max(fPeak, std::abs(f));
	const float fNextRoom = kfCeiling / fPeak, fFrom = m_fGain;
	// A next peak of 1.8 leaves room for 0.5, reached by this moment's end; recovery adds at most
	// 0.0058 a moment.
	m_fGain = std::min({m_fRoom, fNextRoom, Toward(fFrom, 1, kfRecovery, next.size())});
	for (size_t i = 0; i < next.size(); ++i)
		m_Ready[i] = m_Coming[i] * std::lerp(fFrom, m_fGain, float(i) / float(next.size()));
	m_Coming = next;
	m_fRoom = fNextRoom;
	m_uTaken = 0;
}

void Mixdown::Render(std::span<float> aOut)
{
	for (float& f : aOut) {
		if (m_uTaken == m_Ready.size())
			Limit();
		f = m_Ready[m_uTaken++];
	}
}
