/*
 * Keeps the accounts of one round: what is put aside, and the dearest price that couldn't be paid.
 * The Need methods throw a Hindrance, and Try turns it into a text for the caller.
 */
#include "debug/player/Plan.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "debug/player/Attention.h"
#include "debug/player/Hand.h"
#include "platform/base/Clock.h"

using honest::Purse;

void Plan::NeedCoins(int iCoins)
{
	// Beside what is being saved for, a trifle doesn't count.
	const int iPutBy = iCoins > m_iSavingFor / 8 ? m_iSavingFor : 0;
	if (iCoins == 0 || Purse().GetNumCoins() - iPutBy >= iCoins)
		return;
	m_iSavingFor = std::max(m_iSavingFor, iCoins);
	throw Hindrance{"it costs " + std::to_string(iCoins) + " coins"};
}

void Plan::NeedJewels(int iJewels)
{
	if (Purse().GetPremiumCurrency() < iJewels)
		throw Hindrance{"it costs " + std::to_string(iJewels) + " jewels"};
}

void Plan::NeedEnergy()
{
	if (Purse().m_iEnergy < 1)
		throw Hindrance{"no energy is left"};
}

void Plan::NeedLevel(int iLevel, const std::string& sFor)
{
	if (honest::Level() < iLevel)
		throw Hindrance{sFor + " is locked until level " + std::to_string(iLevel)};
}

int Plan::SpareCoins() const
{
	const int iForTheNextQuest = 150 * honest::Level();
	return Purse().GetNumCoins() - m_iSavingFor - iForTheNextQuest;
}

int Plan::Reserve(int iItem, int iCount)
{
	// Counted before the new claim is added: with 5 held, reserving 3 and then 4 answers 0 and
	// then 2.
	const int iMissing = std::max(iCount - Unreserved(iItem), 0);
	m_Reserved[iItem] += iCount;
	return iMissing;
}

int Plan::Unreserved(int iItem) const
{
	const auto reserved = m_Reserved.find(iItem);
	return std::max(
		Inventory::Instance()->GetNumItem(iItem) - (reserved == m_Reserved.end() ? 0 : reserved->second), 0);
}

std::string Plan::Try(const std::function<void()>& deed)
{
	const double fBegan = Clock::Running();
	std::string sWhyNot;
	try {
		deed();
	} catch (const Hindrance& hindrance) {
		sWhyNot = hindrance.sWhy;
	}
	// If the clock has moved, the deed took time in the game, even when it was hindered later on,
	// and its results must be settled. Other exceptions pass through.
	if (Clock::Running() != fBegan)
		Attention::Settle();
	return sWhyNot;
}
