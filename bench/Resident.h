#pragma once

#include <fstream>

#include <unistd.h>

// What the whole process holds in memory.
inline double ResidentMegabytes()
{
	double fPages = 0, fResident = 0;
	std::ifstream("/proc/self/statm") >> fPages >> fResident;
	return fResident * sysconf(_SC_PAGESIZE) / (1 << 20);
}
