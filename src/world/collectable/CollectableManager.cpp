#include "world/collectable/CollectableManager.h"

#include "data/player/PlayerStats.h"
#include "game/play/GameMain.h"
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
	static constexpr Look kLook{"particles", "COIN_", 10, 1.5, "ScoreCoinIncrease.mp3"};
	void Credit() override { PlayerStats::Instance()->AddCoins(m_iValue, m_Log); }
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
	void Credit() override { PlayerStats::Instance()->AddXP(m_iValue); }
};

class CollectableEnergy : public Collectable
{
public:
	CollectableEnergy(Vec2F vFrom, int32_t iValue, bool bExtra)
		: Collectable(kLook, vFrom, HudManager::Instance()->m_pHudEnergy, iValue), m_bExtra(bExtra)
	{}

private:
	static constexpr Look kLook{"hud", "EnergyThumb", 1, 0.35, "UIEnergyIncreased.mp3"};
	void Credit() override { PlayerStats::Instance()->AddEnergy(m_iValue, m_bExtra); }
	bool m_bExtra;
};

class CollectablePremium : public Collectable
{
public:
	CollectablePremium(Vec2F vFrom, int32_t iValue, bool bBestowsReward)
		: Collectable(kLook, vFrom, HudManager::Instance()->m_pHudCurrency, iValue),
		  m_BestowsReward(bBestowsReward)
	{}

private:
	static constexpr Look kLook{"hud", "JEWEL_ICON", 1, 0.5, "UIDiamondsIncrease.mp3"};
	void Credit() override
	{
		if (m_BestowsReward)
			PlayerStats::Instance()->AddPremiumCurrency(m_iValue, "Quest Reward Jewels");
		else if (HudValueIndiciator* pCounter = HudManager::Instance()->m_pHudCurrency)
			pCounter->PulseText();
	}
	bool m_BestowsReward;
};
} // namespace

CollectableManager::CollectableManager() = default;

CollectableManager::~CollectableManager()
{
	for (Collectable* pCollectable : m_aCollectables)
		pCollectable->dispose();
}

void CollectableManager::SpawnXP(double x, double y, int32_t iAmount)
{
	Launch(New<CollectableXP>(Vec2F(x, y), iAmount));
}

void CollectableManager::SpawnCoins(double x, double y, int32_t iAmount, const std::string& sLog)
{
	Launch(New<CollectableCoin>(Vec2F(x, y), iAmount, sLog));
}

void CollectableManager::SpawnPremiumCurrency(double x, double y, int32_t iAmount, bool bBestowsReward)
{
	Launch(New<CollectablePremium>(Vec2F(x, y), iAmount, bBestowsReward));
}

void CollectableManager::SpawnEnergy(double x, double y, int32_t iAmount, bool bExtraEnergy)
{
	if (iAmount > 0)
		Launch(New<CollectableEnergy>(Vec2F(x, y), iAmount, bExtraEnergy));
}

void CollectableManager::Launch(Ref<Collectable> pCollectable)
{
	GameMain::Instance()->addChild(pCollectable);
	m_aCollectables.push_back(std::move(pCollectable));
}

void CollectableManager::Update(double fSeconds)
{
	// By index: paying one reward may spawn another.
	for (size_t i = 0; i < m_aCollectables.size();) {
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
	for (const Ref<Collectable>& pCollectable : std::exchange(m_aCollectables, {})) {
		pCollectable->Credit();
		pCollectable->dispose();
	}
}
