/*
 * Works the garden, the orchard and the stall by tapping the screen as a player would, at fixed
 * offsets from a plot or tree. What a step needs, such as energy, coins or a level, is asked for
 * before the taps, and a step that can't be finished ends in a Hindrance. Sow() does the planting
 * both for the crops the plan wants and for those that spare coins buy. Selling opens the stall,
 * fills the counter and then presses SELL.
 */
#include "debug/player/Gardener.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/ConsumableSettings.h"
#include "debug/player/Attention.h"
#include "debug/player/Builder.h"
#include "debug/player/Hand.h"
#include "debug/player/Maker.h"
#include "debug/player/Plan.h"
#include "game/play/InPlay.h"
#include "goals/grocer/StallSaleMenu.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/functionalObject/producers/Press.h"
#include "world/functionalObject/stock/StockSlots.h"
#include "world/garden/CropToolButton.h"
#include "world/garden/GrowMenu.h"
#include "world/garden/Plot.h"
#include "world/garden/Tree.h"
#include "world/house/House.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/Orchard.h"
#include "world/house/special/street/Exterior.h"

#include <map>

namespace honest {

// Tries 200, 140, 80 and 20 above tree.y() and stops once the state changes. It can return with
// the state unchanged.
void TapTree(Tree& tree)
{
	Attention::GoTo(*TheHouse().GetOrchard());
	const int iState = tree.GetState();
	// People and pets stand about in the orchard, and take the taps that hit them.
	for (int iUp = 200; iUp > 0 && tree.GetState() == iState; iUp -= 60) {
		Hand::TapInRoom(*TheHouse().GetOrchard(), tree.x() + 110, tree.y() - iUp);
		if (tree.GetState() == iState || Ghost::Instance()->Active())
			Attention::Settle();
	}
}

} // namespace honest

void Gardener::Harvest()
{
	Garden& garden = *TheHouse().GetGarden();
	if (garden.GetNumCropsReady() > 0) {
		Attention::GoTo(garden);
		for (int i = 0; i < Garden::kiNumPlots; ++i)
			for (int iTaps = 0; iTaps < 3 && garden.GetPlot(i).IsGrown(); ++iTaps) // crops overlap
				Hand::TapInRoom(garden, garden.GetPlot(i).x() + 60, garden.GetPlot(i).y() + 10);
		Attention::Settle();
	}
	for (int i = 0; i < Orchard::kiNumTrees; ++i)
		if (Tree& tree = TheHouse().GetOrchard()->GetTree(i); tree.IsGrown() && !tree.isDisabled())
			honest::TapTree(tree);
	Hand::Wait();
}

// Acts on the first tree with this fruit and ends in a Hindrance even after watering, as the fruit
// has yet to grow. It returns normally when no tree bears the fruit.
void Gardener::Water(int iFruit)
{
	Orchard& orchard = *TheHouse().GetOrchard();
	for (int i = 0; i < Orchard::kiNumTrees; ++i) {
		Tree& tree = orchard.GetTree(i);
		if (tree.GetCropIndex() != iFruit)
			continue;
		if (tree.isDisabled())
			Builder(m_Plan).Extend(orchard);
		Plan::NeedEnergy();
		if (tree.GetState() == Tree::kiStateDry)
			honest::TapTree(tree);
		throw Hindrance{tree.GetName() + " is growing"};
	}
}

void Gardener::WaterTrees()
{
	for (int i = 0; i < Orchard::kiNumTrees; ++i)
		if (Tree& tree = TheHouse().GetOrchard()->GetTree(i);
			tree.GetState() == Tree::kiStateDry && !tree.isDisabled())
		{
			// Asked before each tree, since the one before may have used up the energy.
			Plan::NeedEnergy();
			honest::TapTree(tree);
		}
}

void Gardener::Sow(int iCrop, int iPlots)
{
	Garden& garden = *TheHouse().GetGarden();
	const ConsumableSettings& crop = StockSlots::TableOf("Garden")[iCrop];
	if (iPlots <= 0 || garden.GetNumFreePlots(false) == 0)
		return;
	Plan::NeedEnergy();
	m_Plan.NeedCoins(int(crop.GetCost(false)));
	Attention::GoTo(garden);
	RunMenu<CropMenu>();
	Hand::Wait();
	Hand::TapAt(Hand::LeafTo(crop.m_NameString));
	// Energy and coins are checked again before each tap, as sowing uses them up. Plots passed
	// over don't count against iPlots: with 5 wanted and 3 empty, 3 are sown at most.
	for (int i = 0; i < Garden::kiNumPlots && iPlots > 0; ++i) {
		const Plot& plot = garden.GetPlot(i);
		if (plot.isDisabled() || plot.GetState() != Plot::kiStateEmpty || honest::Purse().m_iEnergy < 1 ||
			honest::Purse().GetNumCoins() < crop.GetCost(false))
			continue;
		Hand::TapInRoom(garden, plot.x() + 60, plot.y() + 25);
		--iPlots;
		if (Ghost::Instance()->Active())
			Attention::Settle();
	}
	// The seeds are put away.
	for (CropToolButton* pTool : Hand::FindAll<CropToolButton>(*HudManager::Instance()))
		if (!pTool->GetSupply())
			Hand::Tap(*pTool);
}

void Gardener::SowWhatIsWanted()
{
	// Six wanted with four in the ground leaves two to sow. Each crop has its own Try, so a lack
	// of coins for one doesn't keep back the next.
	for (auto [iCrop, iCount] : m_Plan.m_CropsWanted)
		Plan::Try([&, iCrop = iCrop, iCount = iCount] {
			Sow(iCrop, iCount - TheHouse().GetGarden()->GetCurrentNumCropGrowingOrGrown(iCrop));
		});
}

void Gardener::SowTheRest(double fMinutes)
{
	// Row 0 is the choice when no other qualifies, even if it takes longer than fMinutes. A crop
	// unlocked at the present level isn't considered, and on a tie the earlier row stays.
	const ConsumableSettings* pBest = &StockSlots::TableOf("Garden")[0];
	for (const ConsumableSettings& crop : StockSlots::TableOf("Garden"))
		if (crop.m_iLevelUnlocked < honest::Level() && crop.m_fGrowTime <= fMinutes &&
			crop.m_iXPBonus > pBest->m_iXPBonus)
			pBest = &crop;
	// Spare coins of 50 at a cost of 20 pay for 2 plots. Sow() takes m_iType as a row number, so
	// the two have to agree.
	Sow(pBest->m_iType, std::min(Garden::kiNumPlots, m_Plan.SpareCoins() / int(pBest->GetCost(false))));
}

// ---- The stall

void Gardener::OpenStall()
{
	constexpr int kiLevelOfStall = 10;
	Plan::NeedLevel(kiLevelOfStall, "the stall");
	Attention::GoTo(*TheHouse().GetExterior());
	RunMenu<StallSaleMenu>();
	Hand::Wait();
}

void Gardener::PutOnCounter(int iItem, int iCount)
{
	// The tile's label holds the number in hand, so this is read before the touches, one for each
	// piece.
	const int iHeld = Inventory::Instance()->GetNumItem(iItem);
	const display::Point tile =
		Hand::LeafTo(Maker::RowOf(iItem).m_NameString + " (" + std::to_string(iHeld) + ")");
	for (int i = 0; i < iCount; ++i)
		Hand::Touch(tile);
}

void Gardener::Sell(int iItem, int iCount)
{
	OpenStall();
	PutOnCounter(iItem, iCount);
	Hand::Press("SELL");
}

void Gardener::SellSurplus()
{
	constexpr int kiKept = 15, kiWorthTheWay = 100;
	// With 75 unreserved, 60 are over the 15 kept. Alone that isn't worth the way; a second such
	// crop makes 120, and all goes in one sale.
	std::map<int, int> surplus;
	int iAll = 0;
	for (const char* sTable : {"Garden", "Tree"})
		for (const ConsumableSettings& row : StockSlots::TableOf(sTable))
			if (const int iOver = m_Plan.Unreserved(row.m_iInventoryIndex) - kiKept; iOver > 0)
				iAll += surplus[row.m_iInventoryIndex] = iOver;
	if (iAll < kiWorthTheWay)
		return;
	OpenStall();
	for (auto [iItem, iCount] : surplus)
		PutOnCounter(iItem, iCount);
	Hand::Press("SELL");
}
