/*
 * Runs a field of 48 plots whose index decides everything about their place: 0 to 19 lie near, 20
 * to 47 beyond the bush. A press picks one kind of action, harvesting, sowing or applying a
 * supply, and MouseMoveHandler repeats it under the finger until the release or a dialog ends the
 * stroke. Each action looks up its plot with FindPlot and reports whether it did anything, which
 * is how MouseDownHandler chooses between them. The tool bar is made in EnterAtHome and put away
 * in Exit, so at other times GetTool returns null.
 */
#include "world/house/special/grounds/Garden.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/audio/SoundManager.h"
#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "goals/quest/tasks/QuestTaskKinds.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/garden/CropSupply.h"
#include "world/garden/CropToolBar.h"
#include "world/garden/CropToolButton.h"
#include "world/garden/Plot.h"

namespace {
struct GardenRow
{
	int y;
	std::array<int, 5> aNear;
	std::array<int, 7> aBeyondBush;
};

// Each row stands on the room's layer of its number, so that people walk between them.
constexpr GardenRow kaGardenRows[] = {
	{386, {328, 448, 568, 688, 808}, {907, 1062, 1219, 1361, 1515, 1658, 1817}},
	{446, {318, 438, 558, 678, 798}, {943, 1091, 1236, 1392, 1538, 1691, 1841}},
	{506, {302, 442, 572, 702, 832}, {979, 1131, 1277, 1427, 1571, 1713, 1874}},
	{586, {282, 437, 572, 722, 872}, {1009, 1166, 1311, 1472, 1616, 1766, 1913}},
};
constexpr int kiNearPlots = 20;
constexpr double kfCropFoot = 40; // below the upper edge of its plot

// Bounded only at the left and the top: a point at (2000, 700) is in the field as well.
bool IsInGardenField(const Vec2F& vPoint) { return vPoint.x >= 246 && vPoint.y >= 376; }
} // namespace

Garden::Garden(uint32_t uiID, const std::string& sName, int iType)
	: GrowingRoom(uiID, sName, iType,
				  {.pName = "Garden",
				   .pSheet = "garden",
				   .iCoins = UNLOCK_EXTENSION_AMOUNT,
				   .iMessage = Ghost::kiMessagePurchaseGardenExtension,
				   .iPlantingsBefore = kiNearPlots})
{
	// The size before the insertion is the index of the new plot, so a plot's own index matches
	// its place in the list. Plots from 20 on start inactive until FollowExtension wakes them.
	auto add = [this](int x, int y) {
		const int iIndex = int(m_aPlantings.size());
		m_aPlantings.emplace_back(New<Plot>(Vec2F(x, y), iIndex))->SetActive(iIndex < kiNearPlots);
		StandAmongPeople(m_aPlantings.back(), y + kfCropFoot);
	};
	// All near plots come before any beyond the bush. DrawAfterDoors and FollowExtension work from
	// the index alone and would go wrong if the two loops were merged.
	for (const GardenRow& row : kaGardenRows)
		for (int x : row.aNear)
			add(x, row.y);
	for (const GardenRow& row : kaGardenRows)
		for (int x : row.aBeyondBush)
			add(x, row.y);
}

// The tool bar hangs in the HUD and not in the room, so it would outlive the garden.
Garden::~Garden() { PutToolsAway(); }

// ---- Its plots

Plot& Garden::GetPlot(int iIndex) const { return static_cast<Plot&>(*m_aPlantings.at(iIndex)); }

// Goes by index and asks about disabled plots too, which CountPlots skips; leaving those out is up
// to the test.
Plot* Garden::FindPlot(const std::function<bool(const Plot&)>& test) const
{
	for (int i = 0; i < kiNumPlots; ++i)
		if (test(GetPlot(i)))
			return &GetPlot(i);
	return nullptr;
}

int Garden::CountPlots(const std::function<bool(const Plot&)>& test) const
{
	int iCount = 0;
	for (int i = 0; i < kiNumPlots; ++i)
		iCount += !GetPlot(i).isDisabled() && test(GetPlot(i));
	return iCount;
}

int Garden::GetNumCropsGrowing() const { return CountPlots(&Plot::IsGrowing); }

int Garden::GetNumCropsReady() const { return CountPlots(&Plot::IsGrown); }

// With true, ripe plots count as free, since a harvest empties them. Of 20 plots with 12 growing,
// 5 ripe and 3 empty, true gives 8 and false gives 3.
int Garden::GetNumFreePlots(bool bOnceHarvested) const
{
	return CountPlots([=](const Plot& plot) {
		return bOnceHarvested ? !plot.IsGrowing() : plot.GetState() == Plot::kiStateEmpty;
	});
}

int Garden::GetCurrentNumCropGrowingOrGrown(int iCrop) const
{
	return CountPlots([=](const Plot& plot) {
		return plot.GetCropIndex() == iCrop && (plot.IsGrowing() || plot.IsGrown());
	});
}

// Takes the growing plots in the order in which they ripen. If 6 are wanted, 4 are free and three
// crops have 100, 250 and 400 seconds left, 2 more are needed and the answer is 250. If 9 are
// wanted, 5 are needed: 400 seconds for the three, plus two full growing times of the given crop.
double Garden::GetTimeToGrowCropAmount(int iCount, int iCrop) const
{
	std::vector<double> aLeft;
	for (const Planting* pPlot : m_aPlantings)
		if (!pPlot->isDisabled() && pPlot->IsGrowing())
			aLeft.push_back(pPlot->GetTimeLeftToGrow());
	std::ranges::sort(aLeft);

	const int iNeeded = iCount - GetNumFreePlots(), iGrowing = int(aLeft.size());
	// When nothing is growing, a shortfall of up to 48 gives 0; a larger one is counted wholly in
	// growing times below.
	if (iNeeded <= 0 || (aLeft.empty() && iNeeded <= kiNumPlots))
		return 0;
	if (iNeeded <= iGrowing)
		return aLeft[iNeeded - 1];
	return (aLeft.empty() ? 0 : aLeft.back()) +
		   double(iNeeded - iGrowing) * Plot::GetTimeRequiredToGrowCrop(iCrop);
}

// ---- On the screen

std::string Garden::GetFunctionalRoomBGName()
{
	std::string sName = SpecialRoom::GetFunctionalRoomBGName();
	// Inserted before the extension, so "a.png" becomes "a_ext.png". The name needs a dot, as
	// insert throws when rfind finds none.
	return IsExtended() ? sName.insert(sName.rfind('.'), "_ext") : sName;
}

void Garden::DrawAfterDoors()
{
	// The base has to go first: it settles which plots are active, and DrawSoil draws soil only
	// under those.
	GrowingRoom::DrawAfterDoors();
	AddToRoomLayer(m_pSoil, kiRoomLayerRear);
	DrawSoil();
	// Integer division gives the row: plot 7 goes to layer 7 / 5 = 1, plot 34 to (34 - 20) / 7 =
	// 2.
	for (int i = 0; i < kiNumPlots; ++i)
		AddToRoomLayer(m_aPlantings[i], i < kiNearPlots ? i / 5 : (i - kiNearPlots) / 7);
}

// Called both when the room is drawn and when its sheet arrives, in either order: without the
// sheet it draws nothing, and clearing first keeps the soil from doubling.
void Garden::DrawSoil()
{
	m_pSoil->removeChildren();
	if (!SpriteSheetManager::Instance()->IsSpriteSheetLoaded("garden"))
		return;
	for (const Planting* pPlot : m_aPlantings)
		if (!pPlot->isDisabled())
			m_pSoil->addChild(New<SSSprite>("garden", "SOIL"))->setPosition(pPlot->x(), pPlot->y());
}

void Garden::spriteSheetLoaded()
{
	DrawSoil();
	GrowingRoom::spriteSheetLoaded();
}

void Garden::Enter()
{
	// EnterAtHome overwrites m_pTools without disposing of what it held, so a bar that is still
	// there has to go first.
	PutToolsAway();
	GrowingRoom::Enter();
}

void Garden::EnterAtHome()
{
	GrowingRoom::EnterAtHome();
	m_pTools = New<CropToolBar>();
	HudManager::Instance()->addChildAt(m_pTools, 0);
}

void Garden::Exit()
{
	GrowingRoom::Exit();
	PutToolsAway();
}

void Garden::Update(double fSeconds)
{
	GrowingRoom::Update(fSeconds);
	for (int i = 0; i < kiNumPlots; ++i)
		GetPlot(i).Update(fSeconds);
	if (m_pTools)
		m_pTools->Update();
}

// ---- The tools

CropToolButton* Garden::GetTool() const { return m_pTools ? m_pTools->GetSelected() : nullptr; }

void Garden::PutToolsAway()
{
	if (Ref<CropToolBar> tools = std::exchange(m_pTools, nullptr))
		tools->dispose();
}

void Garden::CropSelectCallback(int iCrop)
{
	if (m_pTools)
		m_pTools->SetCrop(iCrop);
}

// ---- The finger

void Garden::MouseDownHandler(const classic::Event& event)
{
	m_bStroke = m_bTextPopped = false;
	if (!MayTend())
		return SpecialRoom::MouseDownHandler(event);

	const Vec2F vPoint = ToRoomPoint(event);
	const CropToolButton* pTool = GetTool();
	// The tool has the first go, and only if it did nothing is a harvest tried. So a ripe crop can
	// be picked with seeds in hand.
	const bool bToolUsed = pTool && UseTool(*pTool, vPoint);
	// Whatever the player holds, unless a question has come up.
	m_bHarvesting = !bToolUsed && MayTend() && CheckHarvestCrop(vPoint);
	// A press that did nothing still starts a stroke if a tool is held over the field, so the
	// finger may set down beside a plot. With seeds the reminder may speak first, and then there
	// is no stroke; a supply skips it.
	if (m_bHarvesting)
		m_bStroke = true;
	else if (bToolUsed || (pTool && IsInGardenField(vPoint)))
		m_bStroke = pTool->GetSupply() || !RemindOfFreshness();
	else {
		// A press outside the field puts a supply down, while seeds stay in hand.
		if (pTool && pTool->GetSupply())
			m_pTools->Select(nullptr);
		return SpecialRoom::MouseDownHandler(event);
	}
	HideInfo();
	m_bStroke &= MayTend();
}

void Garden::MouseMoveHandler(const classic::Event& event)
{
	if (!m_bStroke) {
		SpecialRoom::MouseMoveHandler(event);
		if (m_bMouseIsMove)
			HideInfo();
		return;
	}
	// A stroke that began as a harvest stays one, even with a tool selected, and so never sows the
	// plots it has just emptied.
	if (const CropToolButton* pTool = m_bHarvesting ? nullptr : GetTool(); MayTend())
		pTool ? UseTool(*pTool, ToRoomPoint(event)) : CheckHarvestCrop(ToRoomPoint(event));
	// A question ends the stroke, for behind it the room never hears that the finger is lifted.
	m_bStroke = MayTend();
}

bool Garden::MouseUpHandler(const classic::Event& event)
{
	// The base handler never saw the press that began this stroke, so it is not told of the
	// release either.
	if (std::exchange(m_bStroke, false))
		return true;
	if (!MayTend() || !m_bMouseDown || m_bMouseIsMove)
		return SpecialRoom::MouseUpHandler(event);

	if (m_pTools)
		m_pTools->Select(nullptr);
	const Vec2F vPoint = ToRoomPoint(event);
	Plot* pPlot = FindPlot([&](const Plot& plot) { return plot.IsOnCrop(vPoint) && plot.IsGrowing(); });
	// Read before HideInfo, which closes every panel: a second tap on the same crop then only
	// closes its panel instead of opening it again.
	const bool bOpens = pPlot && !pPlot->InfoShowing();
	HideInfo();
	if (!bOpens)
		return SpecialRoom::MouseUpHandler(event);
	pPlot->ShowInfo(*this);
	// The base handler is skipped here, so the press has to be cleared by hand.
	m_bMouseDown = m_bTouchDown = false;
	return true;
}

bool Garden::UseTool(const CropToolButton& tool, const Vec2F& vPoint)
{
	return tool.GetSupply() ? CheckSupply(*tool.GetSupply(), vPoint) : CheckPlantCrop(tool, vPoint);
}

bool Garden::CheckPlantCrop(const CropToolButton& seeds, const Vec2F& vPoint)
{
	PlayerStats* pPlayer = PlayerStats::Instance();
	Plot* pPlot = FindPlot(
		[&](const Plot& plot) { return plot.IsOnSoil(vPoint) && plot.GetState() == Plot::kiStateEmpty; });
	// Energy and coins are asked about only when there is an empty plot under the finger, and
	// before planting, so a refusal leaves the plot as it was.
	if (!pPlot || !pPlayer->EnoughEnergy(1) || !pPlayer->EnoughCoins(seeds.GetSeedCost()))
		return false;
	pPlot->PlantCrop(seeds.GetCropIndex());
	// Report reads the crop from the plot, so it has to come after PlantCrop.
	Report(*pPlot, QuestTaskKinds::kiQuestTaskTypePlant, 1);
	SoundManager::PlaySound("PlantCrop.mp3");
	pPlayer->UseCoins(seeds.GetSeedCost()); // no Purchase: one stroke sows a row, and each would save
	return true;
}

bool Garden::CheckSupply(const CropSupply& supply, const Vec2F& vPoint)
{
	Plot* pPlot = FindPlot([&](const Plot& plot) { return plot.IsOnCrop(vPoint) && supply.Helps(plot); });
	if (!pPlot || !supply.ApplyTo(*pPlot, "Enhance.mp3"))
		return false;
	PopOncePerStroke(supply.bRipens ? "Instant Grow!" : "Doubled Yield!", vPoint.Add({50, -20}));
	return true;
}

bool Garden::CheckHarvestCrop(const Vec2F& vPoint)
{
	Plot* pPlot = FindPlot([&](const Plot& plot) { return plot.IsOnCrop(vPoint) && !plot.IsGrowing(); });
	if (!pPlot)
		return false;
	// The bonus is read before HarvestCrop can change the plot's state.
	if (const int iBonus = pPlot->GetBonusState(); iBonus != Plot::kiBonusStateNone)
		PopOncePerStroke(iBonus == Plot::kiBonusStateSuperFresh ? "Triple Bonus - Super Fresh!"
																: "Double Bonus - Fresh Bonus!",
						 pPlot->GetPosition().Add({50, -80}));
	// An amount of 0 means that nothing was gathered: the plot is cleared instead and no quest
	// hears of it.
	if (const int iAmount = pPlot->HarvestCrop())
		Report(*pPlot, QuestTaskKinds::kiQuestTaskTypeHarvest, iAmount);
	else
		pPlot->ClearCrop();
	SoundManager::PlaySound("PickCrop.mp3");
	return true;
}

void Garden::PopOncePerStroke(const std::string& sText, const Vec2F& vPoint)
{
	// The room's own x turns a room point into a screen point: with the room at -300, a point at
	// 500 pops up at 200. MouseDownHandler resets the flag for the next stroke.
	if (!std::exchange(m_bTextPopped, true))
		HudManager::Instance()->PopText(sText, x() + vPoint.x, vPoint.y, 400, 60);
}

// At the first sowing after a load, and from then on after every fourth load.
bool Garden::RemindOfFreshness()
{
	if (std::exchange(m_bPlantedCropThisSession, true))
		return false;
	// The stored count runs from 1 to 4 and round again. 0 and 4 both give 1, and the ghost
	// speaks; 1, 2 and 3 give 2, 3 and 4, and it stays silent.
	const int iLoads = Inventory::Instance()->GetNumItem(InventoryItem::kiItemShownPlantMessage) % 4 + 1;
	Inventory::Instance()->SetItem(InventoryItem::kiItemShownPlantMessage, iLoads);
	if (iLoads != 1)
		return false;
	Ghost::Instance()->ShowText("Remember to harvest promptly to claim a freshness bonus! Harvest any "
								"non-skipped crop within 30 minutes of ripening.");
	return true;
}
