#pragma once

#include <cstddef>

// Keeps the process no larger than what it uses, while pictures of a room's size come and go.
class Heap
{
public:
	// Left to itself the allocator soon takes even a room's pictures from the heap, where small things settle
	// between them.
	static void KeepPicturesOff();
	// Returns the holes to the system. It takes a few milliseconds: for when the screen is black.
	static void GiveBackHoles();
	// For a large block that is about to be filled: the system brings all its pages in one go.
	static void WillFill(void* pBlock, size_t iBytes);
};
