#pragma once

#include "screens/dialogs/ConfirmationDialog.h"

// A question that names its price in coins or jewels. Testing and paying it is the owner's part.
class PurchaseConfirmationDialog : public ConfirmationDialog
{
public:
	PurchaseConfirmationDialog(const std::string& sQuestion, bool bJewels, int iAmount,
							   std::function<void()> onAccept, std::function<void()> onDecline);

	// "It will cost", the coin or the jewel and the amount, centred in that width.
	static Ref<Sprite> CreatePriceRow(bool bJewels, int iAmount, double fWidth);
};
