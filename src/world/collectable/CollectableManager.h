#pragma once

class Collectable;

struct EnergyOptions
{
	bool bPastCap = false; // otherwise none of it counts if it would pass the cap
};

// Rewards on their way to the player: each flies from where it was earned to its counter in the top bar, and
// counts when it arrives, or when the game is saved before that. One pickup carries a whole reward. Destroy
// drops those in flight unpaid.
class CollectableManager : public Single<CollectableManager>
{
public:
	CollectableManager();
	~CollectableManager() override;

	// At a point of the game's screen. A visit earns neither experience nor energy.
	void SpawnXP(double x, double y, int32_t iAmount);
	void SpawnCoins(double x, double y, int32_t iAmount, const std::string& sLog = {});
	// Without bBestowsReward the jewel only shows what has been paid already.
	void SpawnPremiumCurrency(double x, double y, int32_t iAmount, bool bBestowsReward = true);
	void SpawnEnergy(double x, double y, int32_t iAmount, const EnergyOptions& options = {});

	void Update(double fSeconds);
	// All that is in flight is the player's at once. It flies on, and the counters wait for it.
	void PayAll();
	int GetNumInFlight() const { return static_cast<int>(m_aCollectables.size()); }

private:
	void Launch(Ref<Collectable> pCollectable);
	void LaunchAtHome(Ref<Collectable> pCollectable);

	std::vector<Ref<Collectable>> m_aCollectables;
};
