/*
 * Carries one growing thing from sowing or watering to the inventory, and turns it into a saved
 * record and back. StartGrowing stamps the start and sets a countdown. When that runs out, or
 * GrowAll hurries it, TimeIsUp leads to Ripen, and Yield pays out and empties the state. The crop
 * index must be set before StartGrowing, because the grow time and the picture both come from its
 * table row. Changes mark the planting dirty, and AddToArray hands them out. RestoreFrom reads the
 * record and works out from the stamp what has happened meanwhile.
 */
#include "world/garden/Planting.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "engine/utility/Bitset.h"
#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "platform/base/Members.h"
#include "platform/motion/Tween.h"
#include "screens/hud/HudManager.h"
#include "world/collectable/CollectableManager.h"
#include "world/garden/CropDisplay.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"

namespace {
// The saved word holds the crop in bits 0 to 5, the state in bits 6 to 8 and the seconds left in
// bits 9 to 29. Six bits count 64 crops, so for plots PlotType carries the rest: crop 70 is saved
// as PlotType 1 with 6 in the word. Saved games depend on this layout.
constexpr int kiCropBits = 6, kiStateBit = 6, kiStateBits = 3, kiTimerBit = 9, kiTimerBits = 21;
constexpr int kiCropsPerPlotType = 1 << kiCropBits;

const std::vector<ConsumableSettings>& CropTable(const char* pName)
{
	static const std::vector<ConsumableSettings> none;
	const std::vector<ConsumableSettings>* pRows = GameStats::Instance()->GetConsumableCategory(pName);
	return pRows ? *pRows : none;
}
} // namespace

Planting::Planting(const Kind& kind, const Vec2F& vPosition, int iPlotIndex)
	: m_Kind(kind), m_iPlotIndex(iPlotIndex)
{
	SetPos(vPosition);
}

Planting::~Planting() = default;

const ConsumableSettings& Planting::RowOf(const Kind& kind, int iCrop)
{
	// Static, because a reference to it is returned.
	static const ConsumableSettings none;
	const std::vector<ConsumableSettings>& aRows = CropTable(kind.pTable);
	// The cast turns a negative index into a huge one, so a single comparison covers both ends.
	return size_t(iCrop) < aRows.size() ? aRows[iCrop] : none;
}

int Planting::GrowTimeOf(const Kind& kind, int iCrop)
{
	// The row's time is cut to a whole number before it is multiplied: 2.5 counts as 2 and gives
	// 120 seconds, or 60 with the service.
	return int(RowOf(kind, iCrop).m_fGrowTime) * (Inventory::Instance()->HasItem(kind.iGrowerItem) ? 30 : 60);
}

const std::string& Planting::GetName() const { return Row().m_NameString; }

std::string Planting::ImageName() const
{
	// Cuts the file ending: "LEEK.png" becomes "LEEK". Without a dot, rfind gives npos and the
	// whole name stays.
	return Row().m_ImageString.substr(0, Row().m_ImageString.rfind('.'));
}

bool Planting::SheetIsThere() const
{
	return SpriteSheetManager::Instance()->IsSpriteSheetLoaded(m_Kind.pSheet);
}

// ---- Growing

void Planting::ChangeState(int iState)
{
	m_iState = iState;
	SetDirty();
	refreshSprite();
}

void Planting::StartGrowing()
{
	m_uiTimeStamp = PlayerStats::Instance()->GetEstimatedServerTime();
	m_fTimeLeft = GrowTime();
	PlayerStats::Instance()->UseEnergy(1);
	ChangeState(m_Kind.iGrowing);
}

void Planting::Fertilize()
{
	if (m_iState != m_Kind.iGrowing)
		return;
	// The countdown runs on untouched; Ripen later turns this state into its grown counterpart.
	ChangeState(kiStateGrowingFertilized);

	Ref<Sprite> puff = New<SSSprite>("particles", MathsHelper::RandomBool() ? "SMOKE_1" : "SMOKE_3");
	puff->centrePivot();
	puff->setPosition(70, 30);
	addChild(puff);
	Tween::To(puff, 1)->y(-20)->scale(1.5)->alpha(0)->onComplete(Bind(puff.get(), &Sprite::dispose));
}

void Planting::GrowAll()
{
	if (!IsGrowing())
		return;
	TimeIsUp();
	// Ripen does not mark the record, and the stamp alone would still call for waiting, so the
	// early ripeness has to be saved.
	SetDirty();
}

// Nothing has to be saved for it: the record's stamp says as much.
void Planting::Ripen()
{
	m_iState = IsFertilized() ? kiStateGrownFertilized : m_Kind.iGrown;
	m_fTimeLeft = 0;
	HideInfo();
	refreshSprite();
}

void Planting::Yield(int iAmount, int iPickups, double fTextSeconds)
{
	// Pickups and text want screen positions: a planting at 400 in a room scrolled to -150 is at
	// 250.
	const double fScreenX = x() + TheHouse().GetCurrentRoom()->x();
	for (int i = 0; i < iPickups; ++i)
		CollectableManager::Instance()->SpawnXP(fScreenX, y(), Row().m_iXPBonus);
	Inventory::Instance()->AddItem(Row().m_iInventoryIndex, iAmount);
	HudManager::Instance()->PopText(GetName() + " X" + std::to_string(iAmount), fScreenX + 50, y() - 20, 200,
									25, fTextSeconds);
	// Only the state is reset. The crop index stays, so callers may still read Row() afterwards.
	ChangeState(0);
}

// ---- The bubble

void Planting::ShowInfo(Sprite& room)
{
	HideInfo();
	Ref<CropDisplay> bubble = New<CropDisplay>(*this, m_Kind.bTree);
	double fX = x() + m_Kind.fInfoX;
	// The bubble is placed in room coordinates, so the screen's edges are shifted by the room's
	// own offset.
	if (!m_Kind.bTree) // to a tree the player walks, and the view follows
		fX = std::clamp(fX, -room.x(), QMR::kiScreenWidth - bubble->width() - room.x());
	bubble->setPosition(fX, y() + m_Kind.fInfoY);
	room.addChild(bubble);
	m_CropDisplay = bubble.get();
}

void Planting::HideInfo()
{
	if (Ref<CropDisplay> bubble = std::exchange(m_CropDisplay, nullptr).get())
		bubble->dispose();
}

bool Planting::InfoShowing() const { return m_CropDisplay && m_CropDisplay->parent(); }

// ---- The saved record

void Planting::AddToArray(Value& plots)
{
	if (!std::exchange(m_bDirty, false))
		return;
	Bitset word;
	word.SetBits(m_Kind.bTree ? 0 : m_iCropIndex % kiCropsPerPlotType, 0, kiCropBits);
	word.SetBits(m_iState, kiStateBit, kiStateBits);
	// The countdown can end a little below zero, which must not reach the unsigned field.
	word.SetBits(uint32_t(std::max(0.0, m_fTimeLeft)), kiTimerBit, kiTimerBits);
	plots.push_back({{"CropFlags", word.GetRawData()},
					 {"PlotType", m_Kind.bTree ? kiTreePlotIndexOffset + m_iCropIndex
											   : m_iCropIndex / kiCropsPerPlotType},
					 {"PlotIndex", m_iPlotIndex},
					 {"TimeStamp", int64_t(m_uiTimeStamp)}});
}

bool Planting::RestoreFrom(const Value& plots)
{
	bool bFound = false;
	for (const Value& record : ListOf(plots)) {
		const int iType = IntOf(record, "PlotType");
		if (IntOf(record, "PlotIndex") != m_iPlotIndex || (iType >= kiTreePlotIndexOffset) != m_Kind.bTree)
			continue;
		SetFlags(uint32_t(IntOf(record, "CropFlags")), iType, IntOf(record, "TimeStamp"));
		refreshSprite();
		// The search goes on, so the last matching record wins.
		bFound = true;
	}
	return bFound;
}

void Planting::SetFlags(uint32_t uiWord, int iPlotType, double fTimeStamp)
{
	const Bitset word(uiWord);
	const int64_t iCrop = m_Kind.bTree
							  ? iPlotType - kiTreePlotIndexOffset
							  : word.GetBits(0, kiCropBits) + int64_t(kiCropsPerPlotType) * iPlotType;
	// Cleared first, so that a crop the table lacks leaves an empty planting.
	m_iState = m_iCropIndex = 0;
	if (iCrop < 0 || iCrop >= std::ssize(CropTable(m_Kind.pTable)))
		return;
	m_iCropIndex = int(iCrop);
	m_uiTimeStamp = fTimeStamp;
	m_iState = int(word.GetBits(kiStateBit, kiStateBits));

	// Three bits can hold states that this kind does not use. They become 0, except a plot's
	// withered state, which is one above grown.
	if (!IsGrowing()) {
		// No tap would ever get it out of any other state.
		if (!IsGrown() && (m_Kind.bTree || m_iState != m_Kind.iGrown + 1))
			m_iState = 0;
	} else if (fTimeStamp == 0) {
		m_fTimeLeft = word.GetBits(kiTimerBit, kiTimerBits);
		SetDirty();
	} else {
		// With stamp 1000, 600 seconds to grow and the time at 1200, 400 are left. The cap keeps a
		// clock that is behind the stamp from making the wait longer than the full time.
		const double fLeft = fTimeStamp + GrowTime() - PlayerStats::Instance()->GetTimeStamp() / 1000;
		m_fTimeLeft = std::min<double>(std::trunc(fLeft), GrowTime());
		// Calls Ripen and not TimeIsUp, so a crop that ripened before loading triggers nothing
		// that a subclass adds there.
		if (fLeft <= 0)
			Ripen();
	}
}
