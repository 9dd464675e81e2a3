#pragma once

#include <array>
#include <atomic>
#include <cstdint>
#include <memory>
#include <mutex>
#include <span>
#include <vector>

// One sound on its way to the loudspeaker. The game says how loud it shall be, and the loudspeaker's thread
// follows, never so fast that it clicks.
struct Track
{
	std::span<const int16_t> aSamples;
	std::shared_ptr<const void> pOwner; // of the samples
	int iTimes = 1;
	bool bFadesIn = false;
	size_t iAt = 0;
	float fHeard = 0; // how loud it is now
	std::atomic<float> fVolume = 1;
	std::atomic<float> fGlide = 0; // seconds from silence to full, or back
	std::atomic<bool> bStopped = false;
};

// All that plays, added up. However much that is, it stays within what a loudspeaker can give: it becomes
// softer just before it would clip, and comes back within half a second.
class Mixdown
{
public:
	static constexpr int kiRate = 44100;

	void Add(std::shared_ptr<Track> track);
	// On top of each track's own.
	void SetVolume(float fVolume) { m_fVolume = fVolume; }
	// The next samples, between -1 and 1.
	void Render(std::span<float> aOut);

private:
	using Moment = std::array<float, 128>;
	static bool Mix(Track& track, Moment& moment);
	Moment MixAll();
	void Limit();

	std::mutex m_Mutex;
	std::vector<std::shared_ptr<Track>> m_aTracks;
	std::atomic<float> m_fVolume = 1;
	float m_fHeard = 1;
	Moment m_Coming{}, m_Ready{};
	float m_fRoom = 1, m_fGain = 1; // what the coming moment has room for; what the last one ended with
	size_t m_uTaken = m_Ready.size();
};
