#pragma once

// Where the game's service is, as the file "service.json" in the storage folder says, or else the one that
// came with the game. Without either it runs inside the game.
class ServiceSettings : public Single<ServiceSettings>
{
public:
	ServiceSettings();

	bool IsLocal() const { return m_sAddress.empty(); }
	// An open line is only ever made to this machine, which is there without any network.
	bool NeedsNetwork() const { return m_sAddress.starts_with("wss://"); }
	// The address with the key in its path.
	std::string Endpoint() const;
	// The file in which the service inside the game keeps its houses.
	static std::string LocalStore();

	std::string m_sAddress, m_sKey, m_sSecret;
	// A web page that tells whether the network leads anywhere. Without one, any network is taken to.
	std::string m_sProbe;
	// The content server, which has the pictures that didn't come with the game. It counts without a
	// service's address, too.
	std::string m_sPictures;
};
