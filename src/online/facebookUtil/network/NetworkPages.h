#pragma once

#include "platform/base/ValueFwd.h"

// The local neighbourhood's own pages. They lie over whatever the game shows, at the start as well as in
// play.
namespace NetworkPages {
using Action = std::function<void()>;
using TextCallback = std::function<void(const std::string&)>;

// Gives a name that isn't blank, or cancels. With a word on why the last one won't do.
void ShowLogin(const std::string& sName, TextCallback onName, Action onCancelled,
			   const std::string& sWord = {});

struct Question
{
	std::string sHeading = {}, sText = {}, sButton = {};
	Action onYes = {}, onNo = {};
};
void Confirm(const Question& question);
void ShowWord(const std::string& sText);
// From that story on.
void ShowStories(const Value& stories, size_t iStory, TextCallback onFollowed);
} // namespace NetworkPages
