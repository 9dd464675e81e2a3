#pragma once

#include <map>
#include <vector>

#include "platform/base/Single.h"
#include "platform/device/Sound.h"

// What the house hears now. The player's settings hold for all of it, whenever it began.
class PlayingSounds : public Single<PlayingSounds>
{
public:
	enum class Kind
	{
		Effect,
		Music
	};

	// Whether that name has begun within the last moment; if not, it begins now. Ten coins at once are no
	// more than one, only louder.
	bool HasJustBegun(const std::string& sName);
	// The more of a name are heard, the softer is the next, so that a shower of coins is no louder than one.
	void Add(const std::string& sName, const Ref<SoundChannel>& channel, Kind eKind, double fVolume,
			 double fSetting);
	void ApplySetting(Kind eKind, double fSetting);
	// How much of it is heard where the player is: less from another room.
	void SetShare(const SoundChannel* pChannel, double fShare);

	// Music changes like light, not like a switch: within half a second.
	static void FadeIn(const Ref<SoundChannel>& channel);
	// Whoever holds a sound lets go of it.
	static void FadeOut(Ref<SoundChannel>& held);

private:
	struct Playing
	{
		std::string sName;
		Ref<SoundChannel> channel;
		Kind eKind;
		double fVolume; // at a setting of 1, where it plays
		double fSetting;
		double fShare = 1;

		void Apply() const { channel->setVolume(fVolume * fSetting * fShare); }
	};
	std::map<std::string, double> m_aBegun;
	std::vector<Playing> m_aPlaying;
};
