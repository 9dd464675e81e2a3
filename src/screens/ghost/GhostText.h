#pragma once

#include <string>

// One page of what the ghost says, and the face that he makes with it.
struct GhostText
{
	std::string m_Text;
	int m_iEmotion;
};
