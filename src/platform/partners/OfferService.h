#pragma once

#include <functional>
#include <string>

#include "platform/base/Object.h"

// Whoever runs the offer wall and the rewarded videos, and keeps what the player earns there until the game
// takes it. This one is a device without such a service: it never connects. A call that fails gets no answer.
class OfferService : public Object
{
public:
	struct Listener
	{
		std::function<void()> onConnected{};
		// A placement was asked for content, and has some or none.
		std::function<void(const std::string& sPlacement, bool bHasContent)> onContent{};
		std::function<void()> onVideoDismissed{}, onWallDismissed{};
		// Something was earned, or a video has begun or ended.
		std::function<void()> onCreditExpected{};
		std::function<void(int iBalance)> onBalance{};
		std::function<void()> onSpent{};
	};
	static constexpr const char *ksWall = "OfferWall", *ksVideo = "Video";

	virtual void Connect(const std::string& sKey, Listener listener) {}
	virtual void SetConsent(const std::string& sConsent) {}
	virtual void RequestContent(const std::string& sPlacement) {}
	virtual void ShowContent(const std::string& sPlacement) {}
	virtual void AskBalance() {}
	virtual void Spend(int iAmount) {}
};
