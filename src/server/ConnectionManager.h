#pragma once

// Watches the device's network and tells the player what can't be done without it.
class ConnectionManager : public Single<ConnectionManager>
{
public:
	bool Connected() const;

	// These ask before something that needs the service or other people. True means no, and the ghost has
	// said why.
	bool PremiumCurrencyInteraction();
	bool FriendInteraction();
	bool FacebookInteraction(bool bShowText = true);
};
