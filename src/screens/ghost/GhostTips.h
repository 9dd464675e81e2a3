#pragma once

// The words of one of the ghost's messages, and how they are delivered.
struct GhostTip
{
	enum class Manner
	{
		InMist,	   // he comes and goes in a puff of it
		Surprised, // one page, blurted out
		Chef,	   // somebody else speaks in his place
		Craftsman,
	};

	int iMessage;
	std::vector<std::string> aPages;
	Manner eManner = Manner::InMist;

	static const std::vector<GhostTip>& All();
	// None for a message without words.
	static const GhostTip* Find(int iMessage);
};
