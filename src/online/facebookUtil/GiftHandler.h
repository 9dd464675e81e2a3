#pragma once

#include "platform/base/ValueFwd.h"

// Gifts that come by a link or with a notification.
// Not built yet: none is ever waiting.
class GiftHandler : public Single<GiftHandler>
{
public:
	void SetAwardURL(const std::string& sQuery) {}
	void SetGiftID(uint32_t uiGift) {}
	bool GiftChecked() const { return true; }
	bool GiftAwarded() const { return false; }
	void CheckAwardGift(const std::function<void()>& onChecked) { onChecked(); }
	void CheckAwardResult(const Value& reply) {}
	void ClaimGift(const Value& reply) {}
	void UpdateCRMReward() {}
	void AddFacebookLoginGift() {}
};
