#pragma once

// The player's coins.
class PlayerCoins
{
public:
	// So much house value makes a jewel worth one coin.
	static constexpr int HOUSE_VALUE_JEWELS = 100;

	int32_t GetNumCoins() const { return m_iCoins; }
	void SetNumCoins(int32_t iCoins);
	void AddCoins(int32_t iCoins, const std::string& sReason = "");
	// Ask EnoughCoins first: this takes what isn't there too. The reason goes into the service's log.
	void UseCoins(int32_t iCoins, const std::string& sReason = "");
	// When they don't reach, the ghost says so and offers the rest for jewels. Nobody is called back: the
	// player makes the purchase again.
	bool EnoughCoins(int32_t iCost, std::function<void()> onAnswer = {}, bool bOfferJewels = true);
	// The coins that a jewel buys: more in a finer house, and at least one.
	int32_t CalculateJewelWorth() const;

	int32_t m_iCoins = 0;

protected:
	void RefreshCoinCounter();
};
