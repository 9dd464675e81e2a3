#pragma once

#include <span>

// One question of the help menu. An answer is one paragraph of 630 letters at most.
struct HelpTopic
{
	const char *pQuestion, *pAnswer;

	static std::span<const HelpTopic> All();
};
