#pragma once

#include <deque>
#include <string>
#include <string_view>

// One line of diagnosis: the class and the operation, then a colon and the text.
void Trace(std::string_view sLine);

// What was traced last, for the plays and tests that expect a line.
class TraceLog
{
public:
	static bool Contains(std::string_view sText);
	static int Count(std::string_view sText);
	static void Clear();
	// Lines reach the terminal only when somebody has asked for them.
	static void SetSilent(bool bSilent);
	// After a failure: what led up to it. Of a row of lines that begin alike only the last is shown.
	static void PrintLast();

private:
	friend void Trace(std::string_view);
	static constexpr size_t kiLinesMax = 2000;
	static inline std::deque<std::string> s_aLines;
	static inline bool s_bSilent = true;
};
