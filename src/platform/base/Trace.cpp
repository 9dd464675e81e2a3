#include "platform/base/Trace.h"

#include <algorithm>
#include <cstdio>

void Trace(std::string_view sLine)
{
	TraceLog::s_aLines.emplace_back(sLine);
	if (TraceLog::s_aLines.size() > TraceLog::kiLinesMax)
		TraceLog::s_aLines.pop_front();
	if (!TraceLog::s_bSilent)
		std::fprintf(stderr, "%.*s\n", static_cast<int>(sLine.size()), sLine.data());
}

bool TraceLog::Contains(std::string_view sText) { return Count(sText) > 0; }

int TraceLog::Count(std::string_view sText)
{
	return static_cast<int>(std::count_if(s_aLines.begin(), s_aLines.end(), [&](const std::string& sLine) {
		return sLine.find(sText) != std::string::npos;
	}));
}

void TraceLog::Clear() { s_aLines.clear(); }

void TraceLog::SetSilent(bool bSilent) { s_bSilent = bSilent; }
