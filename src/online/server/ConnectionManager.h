#pragma once

class Probe;

// Watches the device's network and tells the player what can't be done without it.
class ConnectionManager : public Single<ConnectionManager>
{
public:
	ConnectionManager();
	~ConnectionManager() override;

	bool Connected() const;

	// These ask before something that needs the service or other people. True means no, and the ghost has
	// said why.
	bool PremiumCurrencyInteraction();
	bool FriendInteraction();
	bool FacebookInteraction(bool bShowText = true);

private:
	bool Refuses(const char* sWhy) const;
	void NetworkChanged();
	void Probed(bool bAvailable);

	Ref<Probe> m_pProbe;
};
