#pragma once

#include <functional>
#include <string>
#include <vector>

#include "platform/base/Single.h"

struct Mix_Chunk;
class SoundChannel;

// One sound file. It is read when it is first played.
class Sound : public Object
{
public:
	explicit Sound(std::string sLocation) : m_sLocation(std::move(sLocation)) {}
	~Sound() override;

	// Plays from a place in the file, and again from there as often as asked. Nothing when there is no such
	// sound.
	Ref<SoundChannel> play(double fStartMs = 0, int iTimes = 1, double fVolume = 1);
	// In milliseconds; 0 for a missing sound.
	double length();

private:
	friend class SoundChannel;
	bool load();
	std::string m_sLocation;
	Mix_Chunk* m_pChunk = nullptr;
	bool m_bTried = false;
};

// A sound while it plays. It ends on time by the sound's length, whether anything can be heard or not.
class SoundChannel : public Object
{
public:
	double volume() const { return m_fVolume; }
	void setVolume(double fVolume);
	// Towards a volume over a time.
	void fadeTo(double fVolume, double fSeconds, std::function<void()> onDone = {});
	void stop();
	bool playing() const { return m_bPlaying; }
	void onComplete(std::function<void()> callback) { m_OnComplete = std::move(callback); }

private:
	friend class Sound;
	friend class Mixer;
	Ref<Sound> m_pSound;
	double m_fVolume = 1;
	bool m_bPlaying = true;
	std::function<void()> m_OnComplete;
};
