#pragma once

// Keeps the process no larger than what it uses, while pictures of a room's size come and go.
class Heap
{
public:
	// Left to itself the allocator soon takes even a room's pictures from the heap, where small things settle
	// between them.
	static void KeepPicturesOff();
	// Returns the holes to the system. It takes a few milliseconds: for when the screen is black.
	static void GiveBackHoles();
	// The opposite of both, for a run that goes through thousands of rooms: fresh memory is slow to come by.
	static void Hoard();

private:
	static inline bool s_bHoards = false;
};
