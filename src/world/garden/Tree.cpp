/*
 * Runs an orchard tree on top of the shared growing code: watering starts the countdown, and the
 * harvest returns the tree to dry. Its fruit is fixed by the item given to the constructor, unless
 * a saved record names another. refreshSprite rebuilds the crown for each state, and Update only
 * sways it.
 */
#include "world/garden/Tree.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteAnimator.h"
#include "engine/utility/MathsHelper.h"

// From the tree's point to the foot of its trunk, and from the picture's corner to that.
static constexpr double kfTrunkX = 110, kfTrunkY = 66, kfTreeHalfWidth = 143, kfTreeHeight = 345;

const Planting::Kind Tree::kKind = {.pTable = "Tree",
									.pSheet = "orchard",
									.iGrowing = kiStateGrowing,
									.iGrown = kiStateGrown,
									.iGrowerItem = InventoryItem::kiGardenServiceFruitGrower,
									.bTree = true,
									.fInfoX = kfTrunkX - 81,
									.fInfoY = -100};

Tree::Tree(const Vec2F& vPosition, int32_t iFruitItem, int iPlotIndex)
	: Planting(kKind, vPosition, iPlotIndex), m_pSway(New<SpriteAnimator>(SpriteAnimator::kiBob, m_pCrown))
{
	// Fruit items are numbered in the order of the table's rows, so the difference is the row.
	m_iCropIndex = iFruitItem - InventoryItem::kiTreeCropOffset;
	m_pShadow->setPosition(kfTrunkX - 110, kfTrunkY - 28);
	addChild(m_pShadow);
	// The pivot lies at the foot of the trunk, so the crown sways about the ground.
	m_pCrown->setPivotX(kfTreeHalfWidth), m_pCrown->setPivotY(kfTreeHeight);
	m_pCrown->setPosition(kfTrunkX, kfTrunkY);
	addChild(m_pCrown);
}

Tree::~Tree() = default;

bool Tree::Water()
{
	// The energy is checked here because StartGrowing takes it without asking.
	if (m_iState != kiStateDry || !PlayerStats::Instance()->EnoughEnergy(1))
		return false;
	StartGrowing();
	return true;
}

void Tree::BearFruit()
{
	// Ripen does not look at the state it starts from, so a dry tree bears too. It leaves the
	// record unmarked, hence SetDirty.
	Ripen();
	SetDirty();
}

int Tree::Harvest()
{
	if (!IsGrown())
		return 0;
	const int iTimes = (IsFertilized() ? 2 : 1) *
					   (Inventory::Instance()->HasItem(InventoryItem::kiGardenServiceDung) ? 2 : 1);
	// The bounds are 3 and 5, with one doubling 6 and 10, with both 12 and 20.
	const int iAmount = MathsHelper::RandomInt(3 * iTimes, 5 * iTimes);
	Yield(iAmount, 1, 3);
	return iAmount;
}

double Tree::GetTimeLeftToGrow() const
{
	return m_iState == kiStateDry ? GrowTime() : Planting::GetTimeLeftToGrow();
}

// The crowns overlap, so each tree answers for the strip above its own trunk.
bool Tree::IsInside(const Vec2F& vPoint) const
{
	// y grows downwards. For a tree at y 200 the foot is at 266, and the strip reaches from there
	// up to -79.
	const double fAboveFoot = y() + kfTrunkY - vPoint.y;
	return !isDisabled() && std::abs(vPoint.x - x() - kfTrunkX) <= 105 && fAboveFoot > 0 &&
		   fAboveFoot < kfTreeHeight;
}

void Tree::Update(double fSeconds) { m_pSway->Update(fSeconds); }

void Tree::refreshSprite()
{
	IsFertilized() ? m_pSway->Start() : m_pSway->Stop();
	// The crown is put together anew below; without this, old fruit would stay under the new.
	m_pCrown->removeChildren();
	if (!SheetIsThere())
		return;
	m_pShadow->SetBitmapFromSpriteSheet("orchard", "TREE_SHADOW");
	// No two neighbours have grown alike.
	constexpr const char* kaShapes[] = {"TREE", "TREE_2", "TREE_3"};
	// The shape follows from the plot index, so it survives every refresh: trees 0 and 3 look
	// alike, tree 1 differs.
	m_pCrown->addChild(New<SSSprite>("orchard", kaShapes[GetPlotIndex() % std::size(kaShapes)]));
	if (m_iState == kiStateDry)
		return Hang("WaterIcon", kfTreeHalfWidth, 120);
	// Three fixed places on the crown. The sheet's "_GROWING" pictures are those for ripe fruit,
	// "_FLOWER" those for the time before.
	for (auto [fX, fY] : {std::pair(92, 140), {140, 70}, {176, 156}})
		Hang(ImageName() + (IsGrown() ? "_GROWING" : "_FLOWER"), fX, fY);
}

void Tree::Hang(const std::string& sImage, double fX, double fY)
{
	Ref<Sprite> picture = New<SSSprite>("orchard", sImage);
	picture->setName(sImage);
	// Centres the picture on the point, whatever its size.
	picture->setPosition(fX - picture->width() / 2, fY - picture->height() / 2);
	m_pCrown->addChild(picture);
}
