/*
 * Starts and stops the loop of the house through SoundManager, and keeps a set of those who play
 * in its place. The pointers serve as keys only, so one that asks twice counts once.
 */
#include "engine/audio/HouseMusic.h"

#include <set>

#include "engine/audio/SoundManager.h"

static std::set<const void*> s_aOthers;

void HouseMusic::Begin()
{
	s_aOthers.clear(); // those of the last house are gone with it
	SoundManager::PlayGameAmbience();
}

void HouseMusic::End() { SoundManager::StopGameAmbience(); }

void HouseMusic::GiveWayTo(const void* pOther)
{
	s_aOthers.insert(pOther);
	SoundManager::StopGameAmbience();
}

void HouseMusic::ComeBackAfter(const void* pOther)
{
	s_aOthers.erase(pOther);
	if (s_aOthers.empty())
		SoundManager::PlayGameAmbience();
}
