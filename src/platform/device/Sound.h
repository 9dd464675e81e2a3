#pragma once

#include <functional>
#include <memory>
#include <string>

#include "platform/base/Object.h"

struct Mix_Chunk;
class SoundChannel;

// One sound file: an effect, a loop or a piece of music. It is read when it is first played.
class Sound : public Object
{
public:
	explicit Sound(std::string sLocation) : m_sLocation(std::move(sLocation)) {}

	// Plays from a place in the file, and again from there as often as asked. None when the file is missing.
	Ref<SoundChannel> play(double fVolume = 1, int iTimes = 1, double fFromMs = 0);
	// In milliseconds; 0 for what is no sound. Reads the file at once if it was never played.
	double length();

private:
	friend class Mixer;
	friend class SoundChannel;
	std::string m_sLocation;
	std::shared_ptr<Mix_Chunk> m_pDecoded;
	bool m_bRead = false, m_bReading = false;
};

// A sound while it plays. It ends on time by the sound's length, whether anything can be heard or not: a show
// in the cinema goes on when its gunshot is over.
class SoundChannel : public Object
{
public:
	double volume() const { return m_fVolume; }
	void setVolume(double fVolume);
	// The completion is not called.
	void stop();
	bool playing() const { return m_bPlaying; }
	void onComplete(std::function<void()> callback) { m_OnComplete = std::move(callback); }

private:
	friend class Mixer;
	friend class Sound;
	Ref<Sound> m_pSound;
	double m_fVolume = 1, m_fFromMs = 0, m_fStarted = 0;
	int m_iTimes = 1, m_iTrack = -1;
	bool m_bPlaying = true;
	std::function<void()> m_OnComplete;
};
