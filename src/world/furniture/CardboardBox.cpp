/*
 * Puts a parcel into a room, plays its opening when tapped, and then replaces it with what it
 * holds. The constructor does the placing itself. After the tap, each update moves the animation
 * on until it ends; then the box leaves the room and delivers once. Contents below 1000 become a
 * new piece of furniture with a little XP, and the others are passed to whatever shows the
 * appliance.
 */
#include "world/furniture/CardboardBox.h"

#include "engine/skeletal/SkeletalSprite.h"
#include "world/collectable/CollectableManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/furniture/FurnitureManager.h"
#include "world/house/special/indoors/Hall.h"
#include "world/house/special/indoors/Hub.h"

CardboardBox::CardboardBox(int iGridX, int iGridY, int iContents, Room* pRoom, const std::string& sCategory,
						   int iFurnitureX)
	: FurnitureObject(iGridX, iGridY, FurnitureManager::Instance()->AllocateIDForNewFurnitureObject(),
					  *FurnitureManager::Instance()->GetSettings(0, "Special")),
	  m_Category(sCategory),
	  m_iFurnitureContainedIndex(iContents),
	  m_iFurnitureX(iFurnitureX == -1 ? iGridX : iFurnitureX),
	  m_pFigure(New<SkeletalSprite>("Cardboard_Box", SkeletalSpriteOptions{.sSheet = "cardboard_box"}))
{
	m_bShouldSave = false;
	m_yLayer = -1; // it is in nothing's way
	setName("CardboardBox");
	m_pFigure->SetAnimation("STILL_FRAME");
	m_pFigure->Update(0);
	m_pFigure->setPosition(m_vPosition.x - 200, m_vPosition.y - 300);
	addChild(m_pFigure);
	// The figure must be posed, placed and added before this, since taps, floor position and width
	// all come from its measured bounds.
	m_TapArea = m_pFigure->bounds(this);
	constexpr int kiShadow = 8;
	m_vFloorPos.Set(m_TapArea.x, m_TapArea.bottom() - kiShadow); // nobody stands in it
	m_iWidth = int(m_TapArea.width);

	pRoom->AddFurniture(this, false);
	pRoom->UpdateFurnitureLayer(this, Room::kiRoomLayerCharRear);
	pRoom->BringOutFrom(*this);
}

CardboardBox::~CardboardBox() = default;

bool CardboardBox::IsInside(double x, double y)
{
	return m_bEnabled && !m_bOpened && m_TapArea.contains(x, y);
}

void CardboardBox::MouseClick(const Vec2F&)
{
	// The flag is set by the first tap, so a second one can't start the animation again.
	if (m_bEnabled && !std::exchange(m_bOpened, true))
		m_pFigure->SetAnimation("BOX_OPEN");
}

void CardboardBox::Update(double fSeconds)
{
	if (!m_bOpened)
		return;
	m_pFigure->Update(fSeconds);
	if (!m_pFigure->AnimationFinished() || std::exchange(m_bRemoved, true))
		return;
	// Leaving the room may let go of the last reference to the box, whose members are still read
	// below.
	Ref<CardboardBox> held = this;
	removeFromRoom();
	// Contents 999 would still be a catalogue row; from 1000 on they are an appliance code.
	m_iFurnitureContainedIndex < kiContentsTV ? DeliverFurniture(*m_Room) : DeliverAppliance(*m_Room);
}

// Some boxes are only for show: what they stand for is there already.
void CardboardBox::DeliverAppliance(Room& room) const
{
	FunctionalObjectManager* pAppliances = FunctionalObjectManager::Instance();
	switch (m_iFurnitureContainedIndex) {
	case kiContentsDVD:
		return pAppliances->AddDVDPlayer();
	case kiContentsFridge:
		return pAppliances->AddFridge();
	case kiContentsTable:
		return pAppliances->AddTable();
	case kiContentsPiggyBank:
		return room.SetBankVisible(true);
	case kiContentsToilet:
		return pAppliances->AddToilet();
	case kiContentsWashingMachine:
		return pAppliances->AddWashingMachine();
	case kiContentsWashingBasket:
		return pAppliances->AddWashingBasket();
	case kiContentsOven:
		return pAppliances->AddOven();
	case kiContentsRadio:
		if (auto* pHall = dynamic_cast<Hall*>(&room))
			pHall->RevealRadio();
		break;
	case kiContentsSlotMachine:
		if (auto* pHub = dynamic_cast<Hub*>(&room))
			pHub->RevealSlotMachine();
		break;
	}
}

void CardboardBox::DeliverFurniture(Room& room) const
{
	constexpr int kiXP = 4;
	FurnitureManager* pManager = FurnitureManager::Instance();
	// The piece takes over the ID that the box was given in its constructor, so none is allocated
	// here.
	Ref<FurnitureObject> piece = pManager->CreateFurnitureObject(
		m_iFurnitureX, m_iYPos, m_iFurnitureContainedIndex, GetFurnitureID(), m_Category);
	if (!piece)
		return;
	piece->SetGridPosOfTop(m_iFurnitureX, m_iYPos);
	room.AddFurniture(piece);
	pManager->AddFurnitureObjectToServerList(piece);
	// The tap area is in the room's space, so the room's x is added: an area at 100, 80 wide, in a
	// room at 500 gives 640.
	CollectableManager::Instance()->SpawnXP(m_TapArea.x + m_TapArea.width / 2 + room.x(),
											m_TapArea.y + m_TapArea.height / 2, kiXP);
}
