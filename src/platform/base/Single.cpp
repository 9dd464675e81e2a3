/*
 * Lists the destroy functions of living singles in the order in which they were made.
 */
#include "platform/base/Single.h"

#include <algorithm>

std::vector<void (*)()> Singles::s_aDestroy;

void Singles::Made(void (*pDestroy)()) { s_aDestroy.push_back(pDestroy); }

void Singles::Gone(void (*pDestroy)()) { std::erase(s_aDestroy, pDestroy); }

void Singles::DestroyAll()
{
	// Each function takes itself off the list through Gone, which ends the loop.
	while (!s_aDestroy.empty())
		s_aDestroy.back()();
}
