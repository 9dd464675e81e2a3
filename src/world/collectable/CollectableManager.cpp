/*
 * Launches rewards as sprites below the HUD and keeps them in a list until they have arrived. Each
 * kind of reward is a small subclass that supplies its look, its counter and the way it is
 * credited to PlayerStats. Update moves them all and drops those that report arrival, while PayAll
 * credits them early and leaves them flying, to be credited once more with 0 at the end.
 */
#include "world/collectable/CollectableManager.h"

#include "data/player/PlayerStats.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "screens/hud/HudManager.h"
#include "world/collectable/Collectable.h"

namespace {
class CollectableCoin : public Collectable
{
public:
	CollectableCoin(Vec2F vFrom, int32_t iValue, std::string sLog)
		: Collectable(kLook, vFrom, HudManager::Instance()->m_pHudCoins, iValue), m_Log(std::move(sLog))
	{}

private:
	// Static, because Collectable keeps only a reference to it. The same holds for the other
	// kinds.
	static constexpr Look kLook{"particles", "COIN_", 10, 1.5, "ScoreCoinIncrease.mp3"};
	void Credit(int32_t iAmount) override { PlayerStats::Instance()->AddCoins(iAmount, m_Log); }
	std::string m_Log;
};

class CollectableXP : public Collectable
{
public:
	CollectableXP(Vec2F vFrom, int32_t iValue)
		: Collectable(kLook, vFrom, HudManager::Instance()->m_pHudLevel, iValue)
	{}

private:
	static constexpr Look kLook{"particles", "STAR_", 10, 1.5, "ScoreXPIncrease.mp3"};
	void Credit(int32_t iAmount) override { PlayerStats::Instance()->AddXP(iAmount); }
};

class CollectableEnergy : public Collectable
{
public:
	CollectableEnergy(Vec2F vFrom, int32_t iValue, bool bExtra)
		: Collectable(kLook, vFrom, HudManager::Instance()->m_pHudEnergy, iValue), m_bExtra(bExtra)
	{}

private:
	static constexpr Look kLook{"hud", "EnergyThumb", 1, 0.35, "UIEnergyIncreased.mp3"};
	void Credit(int32_t iAmount) override { PlayerStats::Instance()->AddEnergy(iAmount, m_bExtra); }
	bool m_bExtra;
};

class CollectablePremium : public Collectable
{
public:
	CollectablePremium(Vec2F vFrom, int32_t iValue)
		: Collectable(kLook, vFrom, HudManager::Instance()->m_pHudCurrency, iValue)
	{}

private:
	static constexpr Look kLook{"hud", "JEWEL_ICON", 1, 0.5, "UIDiamondsIncrease.mp3"};
	void Credit(int32_t iAmount) override
	{
		PlayerStats* pPlayer = PlayerStats::Instance();
		// An amount of 0 comes from a jewel that was only for show or has been paid ahead. The
		// balance is right by then, so just the counter is brought up to date, if there is one.
		if (iAmount > 0) {
			pPlayer->AddPremiumCurrency(iAmount, "Quest Reward Jewels", {.bSaveNow = false});
			// Saved after the jewels are added, so that they are in the save.
			SaveGame();
		} else if (HudValueIndiciator* pCounter = HudManager::Instance()->m_pHudCurrency) {
			pCounter->SetTextValue(std::to_string(pPlayer->GetPremiumCurrency()));
			pCounter->PulseText();
		}
	}
};
} // namespace

CollectableManager::CollectableManager() = default;

CollectableManager::~CollectableManager()
{
	// Disposing credits nothing.
	for (Collectable* pCollectable : m_aCollectables)
		pCollectable->dispose();
}

void CollectableManager::SpawnXP(double x, double y, int32_t iAmount)
{
	LaunchAtHome(New<CollectableXP>(Vec2F(x, y), iAmount));
}

void CollectableManager::SpawnCoins(double x, double y, int32_t iAmount, const std::string& sLog)
{
	Launch(New<CollectableCoin>(Vec2F(x, y), iAmount, sLog));
}

void CollectableManager::SpawnPremiumCurrency(double x, double y, int32_t iAmount, bool bBestowsReward)
{
	// With 0 the flight ends in the branch of Credit that only refreshes the counter.
	Launch(New<CollectablePremium>(Vec2F(x, y), bBestowsReward ? iAmount : 0));
}

void CollectableManager::SpawnEnergy(double x, double y, int32_t iAmount, const EnergyOptions& options)
{
	if (iAmount > 0)
		LaunchAtHome(New<CollectableEnergy>(Vec2F(x, y), iAmount, options.bPastCap));
}

// From a visit the player brings home only what is in the purse and the inventory.
void CollectableManager::LaunchAtHome(Ref<Collectable> pCollectable)
{
	// On a visit the new reward is simply released, without ever reaching the screen or the list.
	if (!QMR::m_bVisitingMode)
		Launch(std::move(pCollectable));
}

void CollectableManager::Launch(Ref<Collectable> pCollectable)
{
	// Under the HUD and all that lies over it, so that it crosses no menu on its way.
	Sprite& screen = PlayScreen();
	// Taking the HUD's own index puts the reward directly beneath it. A negative index, for a HUD
	// that isn't on this screen, becomes 0, the very bottom.
	screen.addChildAt(pCollectable, std::max(0, screen.getChildIndex(HudManager::Instance())));
	m_aCollectables.push_back(std::move(pCollectable));
}

void CollectableManager::Update(double fSeconds)
{
	// By index: paying one reward may spawn another.
	for (size_t i = 0; i < m_aCollectables.size();) {
		// The copy keeps the reward alive through its own Update, even if a spawn makes the vector
		// move its elements. New ones are added at the end, so i still points at this one when it
		// is erased, and the next then slides into its place.
		Ref<Collectable> pCollectable = m_aCollectables[i];
		if (pCollectable->Update(fSeconds)) {
			pCollectable->dispose();
			m_aCollectables.erase(m_aCollectables.begin() + i);
		} else
			++i;
	}
}

void CollectableManager::PayAll()
{
	// The hold must span all the payments, or the counters would not wait for the rewards still in
	// flight.
	HudManager::Instance()->HoldCounters(true);
	for (size_t i = 0; i < m_aCollectables.size(); ++i)
		Ref(m_aCollectables[i])->PayAhead();
	HudManager::Instance()->HoldCounters(false);
}
