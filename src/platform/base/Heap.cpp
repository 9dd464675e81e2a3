#include "platform/base/Heap.h"

#ifdef __GLIBC__
#include <malloc.h>

void Heap::KeepPicturesOff() { mallopt(M_MMAP_THRESHOLD, 1 << 20); }

void Heap::GiveBackHoles()
{
	if (!s_bHoards)
		malloc_trim(0);
}

void Heap::Hoard()
{
	s_bHoards = true;
	mallopt(M_MMAP_THRESHOLD, 32 << 20);
	mallopt(M_TRIM_THRESHOLD, 1 << 30);
	mallopt(M_TOP_PAD, 64 << 20);
}
#else
void Heap::KeepPicturesOff() {}
void Heap::GiveBackHoles() {}
void Heap::Hoard() {}
#endif
