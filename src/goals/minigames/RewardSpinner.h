#pragma once
#include "screens/dialogs/DialogCard.h"

struct SpinnerOptions
{
	bool bShared = false; // it thanks the player for that
	int iGameMode = 0;
	std::function<void()> onClosed = {};
	bool bUsesTokens = true;
};

// The wheel of prizes: a dialog for the HUD's queue, which stands in the middle of the screen.
// Not built yet: it has no wheel, and nothing is won.
class RewardSpinner : public DialogCard
{
public:
	static constexpr int GAME_MODE_ALL_REWARDS = 0;

	explicit RewardSpinner(const SpinnerOptions& options)
		: DialogCard(dialog::Description{.title = "SPIN TO WIN!",
										 .rows = {dialog::Text("The wheel is out of order today.")},
										 .wayOut = {dialog::Button{"OK", options.onClosed}}})
	{}
};
