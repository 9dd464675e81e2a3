#include "platform/base/Heap.h"

#ifdef __GLIBC__
#include <malloc.h>

void Heap::KeepPicturesOff() { mallopt(M_MMAP_THRESHOLD, 1 << 20); }
void Heap::GiveBackHoles() { malloc_trim(0); }
#else
void Heap::KeepPicturesOff() {}
void Heap::GiveBackHoles() {}
#endif
