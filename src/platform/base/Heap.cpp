#include "platform/base/Heap.h"

#ifdef __GLIBC__
#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <cstdint>

#include "platform/base/Unwatched.h"

void Heap::KeepPicturesOff()
{
	mallopt(M_MMAP_THRESHOLD, 1 << 20);
	// That also fixes how soon the heap's end is given back, at 128 KB. A software renderer takes and frees
	// megabytes for every frame, and would get them fresh from the system each time.
	mallopt(M_TRIM_THRESHOLD, 32 << 20);
}

void Heap::GiveBackHoles()
{
	if (!Unwatched::s_bKeepsFreedMemory)
		malloc_trim(0);
}

void Heap::WillFill(void* pBlock, size_t iBytes)
{
#ifdef MADV_POPULATE_WRITE
	const size_t iIntoPage = reinterpret_cast<uintptr_t>(pBlock) % size_t(getpagesize());
	if (iBytes >= 256 << 10)
		madvise(static_cast<char*>(pBlock) - iIntoPage, iBytes + iIntoPage, MADV_POPULATE_WRITE);
#endif
}
#else
void Heap::KeepPicturesOff() {}
void Heap::GiveBackHoles() {}
void Heap::WillFill(void*, size_t) {}
#endif
