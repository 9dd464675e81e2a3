/*
 * Keeps the latest lines in a bounded queue that can be searched or summed up after a failure, and
 * copies them to stderr unless silent.
 */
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

void TraceLog::PrintLast()
{
	constexpr int kiShown = 15, kiAlike = 10, kiWidth = 200;
	// When not silent, the lines have already been printed.
	if (!s_bSilent || s_aLines.empty())
		return;
	std::string sLast;
	auto line = s_aLines.rbegin();
	for (int i = 0; i < kiShown && line != s_aLines.rend(); ++i) {
		// Walks back to the nearest older line whose first 10 characters differ. If three in a row
		// begin alike, the newest is shown with "(after 2 like it)", and the three use up one of
		// the 15 places.
		auto other = std::find_if(line, s_aLines.rend(), [&](const std::string& sLine) {
			return sLine.compare(0, kiAlike, *line, 0, kiAlike) != 0;
		});
		std::string sMore =
			other - line > 1 ? " (after " + std::to_string(other - line - 1) + " like it)" : "";
		// The walk goes from new to old, so each line is put in front to print the oldest first.
		sLast.insert(0, "    | " + line->substr(0, kiWidth) + sMore + "\n");
		line = other;
	}
	std::fprintf(stderr, "The last traces:\n%s", sLast.c_str());
}

void TraceLog::SetSilent(bool bSilent) { s_bSilent = bSilent; }
