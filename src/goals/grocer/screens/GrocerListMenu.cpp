/*
 * Shows the rows of an order, the time left and the progress towards the next reward, and starts
 * the selling or skipping of an item. Setup builds the fixed parts once, while Refresh replaces
 * the rows. Selling and skipping both close this menu before they go on. Since the order can
 * change while a question is open, its order time is noted beforehand and compared afterwards.
 * After a points ceremony the menu opens the rewards if a step was reached.
 */
#include "goals/grocer/screens/GrocerListMenu.h"

#include "data/tables/GameStats.h"
#include "engine/utility/Tools.h"
#include "game/play/InPlay.h"
#include "goals/grocer/GrocersList.h"
#include "goals/grocer/StallSaleMenu.h"
#include "goals/grocer/screens/GrocerListMenuItem.h"
#include "goals/grocer/screens/GrocerListRewards.h"
#include "goals/grocer/screens/GrocerListThermometer.h"
#include "screens/shop/Purchase.h"
#include "screens/shop/browser/TilePicture.h"

void GrocerListMenu::Setup(GrocersList& list)
{
	m_pList = &list;
	m_bEnabled = true;
	AddClient(list.GetDescription());
	m_pThermometer = Put(New<GrocerListThermometer>(list.GetDescription()), 586, 34);
	if (list.GetDescription().iWholeListBonus > 0)
		AddBonusLine();
	m_pRewardsButton = AddButtons({{"REWARDS", Bind(this, &GrocerListMenu::RewardsClicked),
									UITextButton::kiButtonColourBlue, 190}})
						   .front();
	// Comes last, because it reaches SetEnabled, which needs the rewards button, and Update, which
	// needs the speech text.
	Refresh();
}

void GrocerListMenu::AddBonusLine()
{
	const OrderDescription& list = m_pList->GetDescription();
	AddText("Sell all these items to earn the following rewards: ", 18, {36, 454, 330, 58}, "left");
	addChild(Fitted(list.pSheet, "Stall/BIG_FLAME", {364, 448, 56, 62}));
	AddText("+ " + std::to_string(list.iWholeListBonus) + " " + list.pPointsName, 26, {424, 462, 130, 42},
			"left");
}

void GrocerListMenu::Refresh()
{
	// The member list is emptied before the old rows are disposed of, and a row that has already
	// gone is skipped. New rows stand 92 apart: at 166, 258, 350.
	for (const Weak<GrocerListMenuItem>& row : std::exchange(m_aRows, {}))
		if (row)
			row->dispose();
	for (int i = 0; i < m_pList->GetNumItems(); ++i)
		m_aRows.push_back(Put(New<GrocerListMenuItem>(m_pList->GetDescription(), m_pList->GetItem(i),
													  Bind(this, &GrocerListMenu::SellClicked, i),
													  Bind(this, &GrocerListMenu::SkipClicked, i)),
							  26, 166 + 92 * i));
	if (m_pList->GetNumItems() == 1)
		ShowOnlyGood();
	// New rows don't know the menu's state, so it is applied again; a refresh during a ceremony
	// leaves them greyed. Update(0) then sets the speech without waiting for the next frame.
	SetEnabled(m_bEnabled);
	Update(0);
}

// Large, where the grocer has his other rows. It goes with its row.
void GrocerListMenu::ShowOnlyGood()
{
	const std::string sImage = m_pList->GetItem(0).GetImageName();
	if (sImage.empty())
		return;
	auto picture =
		New<TilePicture>(sImage, TilePictureOptions{.fWidth = 540, .fHeight = 180, .bFillBox = true});
	picture->setY(125);
	m_aRows.front()->addChild(picture);
	picture->Load();
}

void GrocerListMenu::Update(double)
{
	// There is nothing to tell before Setup has given the menu its list.
	if (!m_pList)
		return;
	const OrderDescription& list = m_pList->GetDescription();
	const auto [pBefore, pAfter] = m_pList->AllComplete() ? list.aComeBackText : list.aSellText;
	SetSpeech(pBefore + Tools::GetTimeLeftString(m_pList->GetTimeLeft(), true) + pAfter);
}

void GrocerListMenu::SetEnabled(bool bEnabled)
{
	m_bEnabled = bEnabled;
	for (GrocerListMenuItem* pRow : m_aRows)
		pRow->setEnabled(bEnabled);
	m_pExitButton->SetIsGreyed(!bEnabled);
	m_pRewardsButton->SetIsGreyed(!bEnabled);
}

// ---- Filling an order. Its ceremony comes by itself once the menu has closed.

void GrocerListMenu::SellClicked(int iPosition)
{
	// The order time is bound now, while the position still belongs to the order on view.
	if (!m_pList->GetDescription().bSoldAtStall)
		return Ask("Sell this item from your inventory?",
				   Bind(this, &GrocerListMenu::HandOver, iPosition, m_pList->GetOrderTime()));
	Close();
	RunMenu<StallSaleMenu>();
}

void GrocerListMenu::HandOver(int iPosition, double fOrder)
{
	Close();
	// In a new order the same position would mean another item, so nothing is handed over.
	if (m_pList->GetOrderTime() == fOrder) // else it ran out behind the question
		m_pList->GetItem(iPosition).HandOver();
}

void GrocerListMenu::SkipClicked(int iPosition)
{
	// The callbacks hold the list itself and not this menu, which has closed by the time they run.
	// A false from deliver means that nothing was skipped; if the purchase falls through, the list
	// is shown again.
	Ref<GrocersList> list = m_pList.get();
	const Purchase skip{.sQuestion = "Are you sure you wish to skip?",
						.price = ShopPrice::Jewels(GameStats::ToJewels(list->GetDescription().iSkipFee)),
						.sReason =
							"Skip Grocer List Item: " + std::to_string(list->GetItem(iPosition).GetType()),
						.deliver =
							[list, iPosition, fOrder = list->GetOrderTime()] {
								if (list->GetOrderTime() != fOrder) // it ran out behind the question
									return false;
								list->GetItem(iPosition).SetComplete();
								return true;
							},
						.onEnded =
							[list](bool bBought) {
								if (!bBought)
									list->ShowList();
							}};
	// The menu stays open in this case, as it is only closed below.
	if (!skip.Affordable())
		return;
	Close();
	skip.Ask();
}

// ---- The ladder

void GrocerListMenu::beginPointsCeremony(int iPoints)
{
	SetEnabled(false);
	m_pThermometer->StartCeremony(iPoints, Bind(this, &GrocerListMenu::pointsCeremonyEnded));
}

void GrocerListMenu::pointsCeremonyEnded()
{
	// The rise runs on a timer, and the menu may have closed in the meantime.
	if (!IsOpen())
		return;
	SetEnabled(true);
	if (!m_pList->GetLadder().HasReachedStep())
		return;
	RewardsClicked();
	GetMenu<GrocerListRewards>()->beginUnlockCeremony();
	// The unlock has taken the target's points and moved the ladder on, so the thermometer must be
	// read anew. From 60 points at step 0, the 50 are taken and it shows 10 of 75.
	m_pThermometer->SetLevel();
}

void GrocerListMenu::RewardsClicked()
{
	if (auto* pRewards = RunMenu<GrocerListRewards>())
		pRewards->Setup(m_pList->GetDescription());
}
