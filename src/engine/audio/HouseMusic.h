#pragma once

// When the music of the house is heard: for as long as the player is in it, but for the time in which others
// play something in its place. It comes back when the last of them is done.
class HouseMusic
{
public:
	static void Begin();
	static void End();

	static void GiveWayTo(const void* pOther);
	static void ComeBackAfter(const void* pOther);
};
