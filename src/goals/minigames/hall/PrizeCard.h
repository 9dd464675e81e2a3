#pragma once

#include "engine/sprite/Sprite.h"

// The starry card in the middle of the screen on which a present is handed over: some words, the thing, OK.
class PrizeCard : public Sprite
{
public:
	static constexpr double kfWidth = 714, kfHeight = 482;

	PrizeCard(const std::string& sMessage, std::function<void()> onOK);

	void ShowPrize(const Ref<Pixels>& portrait);
	void ShowPrize(const std::string& sPicturePath, const std::string& sAmount);
	// He floats beside it until he is hidden.
	void CallGhost() const;

private:
	void CentrePrize();

	Ref<Sprite> m_pPrize;
};
