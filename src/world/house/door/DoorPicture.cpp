/*
 * Builds a door's appearance in two steps that must run in order: Draw turns the state of the room
 * behind it into a list of pieces, and DrawImage turns that list into child images of m_GfxImage.
 * That sprite exists just while the door is displayed, so it doubles as the display flag. The
 * scaffold is kept outside the list, because it is animated and its sheet may arrive later.
 * Drawing the boards also records their position, from which the effects measure their offsets.
 */
#include "world/house/door/DoorPicture.h"

#include "engine/asset/AssetManager.h"
#include "engine/asset/TextureManager.h"
#include "engine/effects/EffectsManager.h"
#include "engine/particle/ParticleMan.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "game/play/InPlay.h"
#include "platform/base/MissingAssets.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"

using display::Rectangle;

namespace {
// These pictures are in memory from the start: a door never waits for one, and leaves out one that is
// missing.
Ref<BitmapData> Picture(const std::string& sName)
{
	// An empty name is a legitimate "no picture", so it is not reported as missing.
	if (sName.empty())
		return nullptr;
	Ref<BitmapData> picture = AssetManager::Instance()->RequestBitmap("room/" + sName + ".png");
	if (!picture)
		MissingAssets::Report("room/" + sName + ".png, which is not in memory");
	return picture;
}

Rectangle At(int x, int y, const BitmapData& picture)
{
	return {double(x), double(y), double(picture.width()), double(picture.height())};
}

// What bars a door of that wall.
const char* OverlayOf(int iWall)
{
	switch (iWall) {
	case Room::kiWallLeft:
		return "shared/Door_Boarded_Left";
	case Room::kiWallRight:
		return "shared/Door_Boarded_Right";
	case Room::kiWallRear:
		return "shared/Door_Boarded_front";
	// The hatch has no boards: the empty name makes DrawOverlay return before it touches noEntryX
	// and noEntryY.
	case Room::kiWallGardenCentre:
		return "";
	default:
		return "shared/New_noEntry";
	}
}
} // namespace

// The size starts as that of a rear door, so GetClickArea has usable numbers before the first
// Draw.
DoorPicture::DoorPicture(Door& door, DoorLook look)
	: m_Door(door),
	  m_Look(std::move(look)),
	  m_iDoorWidth(Door::kiRearDoorWidth),
	  m_iDoorHeight(Door::kiRearDoorHeight)
{}

DoorPicture::~DoorPicture() = default;

void DoorPicture::Draw()
{
	// Everything is reset first, so a door that ends up without a leaf has no stale pieces and
	// falls back to the rear door's size.
	m_aPieces.clear();
	m_iDoorWidth = Door::kiRearDoorWidth, m_iDoorHeight = Door::kiRearDoorHeight;
	const Room* pBehind = m_Door.GetConnectingRoom();
	if (!pBehind)
		return;
	// A door without a pre-construction name never counts as shut. Such a door, like the stairs to
	// the entrance hall, shows its usual picture and gets no boards even when the room behind it
	// is unbuilt.
	bool bShut = (!pBehind->m_bBuilt || pBehind->m_bBuilding) && m_Look.m_DoorTextureNamePreConstruction;
	// An absent m_DoorTextureName suppresses the leaf in both states, even if a pre-construction
	// name is set.
	Ref<BitmapData> pLeaf =
		m_Look.m_DoorTextureName
			? Picture(bShut ? *m_Look.m_DoorTextureNamePreConstruction : *m_Look.m_DoorTextureName)
			: nullptr;
	if (pLeaf)
		DrawLeaf(pLeaf);
	// This asks for the sheet first; the scaffold itself is made in the callback. An existing
	// scaffold is left as it is.
	AddBuildCover(true);
	// A relative's door is a bare one, without boards, until the builders come.
	if (bShut && (!m_Door.GetRoom()->IsFamilyRoom() || pBehind->m_bBuilding || pBehind->m_bFinished))
		DrawOverlay(pLeaf);
	// The pieces are shown in list order, so the sign comes last to lie over leaf and boards.
	DrawSign();
}

void DoorPicture::DrawLeaf(BitmapData* pLeaf)
{
	// The size is taken even from a hidden leaf, so a painted rear door can still be tapped over
	// its full area.
	m_iDoorWidth = pLeaf->width(), m_iDoorHeight = pLeaf->height();
	if (m_bDoorVisible)
		m_aPieces.push_back({pLeaf, At(0, 0, *pLeaf), m_Door.GetDoorWall() == Room::kiWallRight});
}

void DoorPicture::DrawOverlay(const BitmapData* pLeaf)
{
	constexpr int kiTallerOnPaintedDoor = 50;
	Ref<BitmapData> pOverlay = Picture(OverlayOf(m_Door.GetDoorWall()));
	if (!pOverlay)
		return;
	// This is the place for boards without a leaf to centre on, as on a door whose name is empty
	// or absent.
	noEntryX = 40, noEntryY = 100;
	if (pLeaf) {
		// On the front wall the boards end 5 above the leaf's foot; elsewhere they are centred.
		// With a leaf 172 high and boards 100 high, iSpare is 72, which gives y = 67 on the front
		// wall and 36 on another.
		int iSpare = pLeaf->height() - pOverlay->height();
		noEntryX = (pLeaf->width() - pOverlay->width()) / 2;
		noEntryY = m_Door.GetDoorWall() == Room::kiWallFront ? iSpare - 5 : iSpare / 2;
	}
	m_aPieces.push_back({pOverlay, At(noEntryX, noEntryY, *pOverlay)});
	// Over a painted door the boards' area is made 50 taller, and Show fills the extra height by
	// repeating the picture.
	if (!m_bDoorVisible)
		m_aPieces.back().place.height += kiTallerOnPaintedDoor;
}

void DoorPicture::DrawSign()
{
	Ref<BitmapData> pSign = Picture(m_Look.m_SignTextureName);
	if (!pSign)
		return;
	int iWall = m_Door.GetDoorWall();
	// On the rear wall the sign is centred on the standard width, so a sign 101 wide starts at x =
	// 50. On side walls it hangs beside the door, towards the middle of the room: from x = 71 on
	// the left wall, and ending at x = 0 on the right one.
	int x = iWall == Room::kiWallRear	 ? (Door::kiRearDoorWidth - pSign->width()) / 2
			: iWall == Room::kiWallLeft	 ? Door::kiSideDoorWidth
			: iWall == Room::kiWallRight ? -pSign->width()
										 : 0;
	m_aPieces.push_back({pSign, At(x + m_Look.m_SignOffsetX, m_Look.m_SignOffsetY, *pSign)});
}

void DoorPicture::DrawImage()
{
	if (!m_GfxImage)
		return;
	// This detaches the scaffold along with the old images, which is why it is added again below,
	// on top of the new ones.
	m_GfxImage->removeChildren();
	for (const Piece& piece : m_aPieces)
		Show(piece);
	if (m_BuildCover)
		m_GfxImage->addChild(m_BuildCover);
}

// All doors of a kind share one texture. A piece that is taller than its picture repeats it.
void DoorPicture::Show(const Piece& piece)
{
	const display::Texture& whole = *TextureManager::Instance()->GetTexture(piece.pPicture);
	// Boards 200 high in a place 250 high become two images: a whole one at y = 0 and a strip of
	// 50 at y = 200. The min crops the last part so that nothing sticks out below the place.
	for (double y = 0; y < piece.place.height; y += whole.height()) {
		Rectangle part{0, 0, whole.width(), std::min(whole.height(), piece.place.height - y)};
		Ref<display::Image> pImage = New<display::Image>(New<display::Texture>(whole, part));
		// A scale of -1 flips the image about its own x, so a mirrored one is anchored at the
		// right edge and extends leftwards over the same area.
		pImage->setPosition(piece.bMirrored ? piece.place.right() : piece.place.x, piece.place.y + y);
		pImage->setScaleX(piece.bMirrored ? -1 : 1);
		m_GfxImage->addChild(pImage);
	}
}

void DoorPicture::ClearImage()
{
	// The sprite and the pieces stay, so the door still counts as displayed and DrawImage can
	// bring the pieces back. The scaffold has to be made anew through Draw or AddBuildCover.
	DropBuildCover();
	if (m_GfxImage)
		m_GfxImage->removeChildren();
}

void DoorPicture::SetIsDisplayed(bool bDisplayed)
{
	if (bDisplayed == GetIsDisplayed())
		return;
	if (bDisplayed) {
		// The new sprite is empty until Draw and DrawImage run. Index 0 puts it behind the door's
		// other children.
		m_GfxImage = New<Sprite>();
		m_Door.addChildAt(m_GfxImage, 0);
	} else {
		// The scaffold is just detached here and stays in m_BuildCover; the next DrawImage after
		// the door reappears attaches it again.
		m_GfxImage->removeChildren();
		std::exchange(m_GfxImage, nullptr)->removeFromParent();
		m_aPieces.clear();
	}
	if (!m_Particles || !Particles())
		return;
	if (bDisplayed)
		Particles()->addEmitter(m_Particles);
	else
		Particles()->removeEmitter(m_Particles);
}

void DoorPicture::SetDoorVisible(bool bVisible)
{
	// The flag is kept even while the door is off the screen, and the next Draw takes it into
	// account.
	m_bDoorVisible = bVisible;
	if (GetIsDisplayed()) {
		Draw();
		DrawImage();
	}
}

void DoorPicture::ChangeDoorTexture()
{
	// This replaces a bare door's picture with the ordinary one, on side and rear walls alone.
	// Nothing is redrawn here, so the change shows after the next Draw and DrawImage.
	if (m_Door.IsOnSideWall())
		m_Look.m_DoorTextureNamePreConstruction = "shared/side_door_1";
	else if (m_Door.GetDoorWall() == Room::kiWallRear)
		m_Look.m_DoorTextureNamePreConstruction = "shared/closeddoor";
}

Rectangle DoorPicture::GetClickArea() const
{
	// Outside the house the area reaches 80 above the door as well.
	if (m_Door.GetRoom()->GetRoomID() == House::m_iExteriorRoomID)
		return {0, -80, Door::kiRearDoorWidth, Door::kiRearDoorHeight + 80};
	switch (m_Door.GetDoorWall()) {
	case Room::kiWallGardenCentre:
	case Room::kiWallRear: // gates and ladders have a size of their own
		return {0, 0, double(m_iDoorWidth), double(m_iDoorHeight)};
	case Room::kiWallFront:
		return {0, 80, Door::kiFrontDoorWidth,
				92}; // the stairwell; the floor behind it stays free to walk on
	default:
		return {0, 0, Door::kiSideDoorWidth, Door::kiSideDoorHeight};
	}
}

Rectangle DoorPicture::GetShownArea() const
{
	// The tap area is the starting point, so the result has a sensible size even without pieces.
	// Signs beside a side door widen it, to negative x on the right wall.
	Rectangle area = GetClickArea();
	for (const Piece& piece : m_aPieces)
		area.include(piece.place);
	return area;
}

void DoorPicture::AddBuildCover(bool bLoadSheet)
{
	int iWall = m_Door.GetDoorWall();
	const Room* pBehind = m_Door.GetConnectingRoom();
	// These conditions are tested again when the sheet arrives, since by then the door may have
	// left the screen or the building may be over. Without the test for m_BuildCover, two pending
	// requests would each add a scaffold.
	if (m_BuildCover || !GetIsDisplayed() || !pBehind || !pBehind->m_bBuilding ||
		(iWall != Room::kiWallRear && !m_Door.IsOnSideWall()))
		return;
	if (bLoadSheet) {
		SpriteSheetManager::Instance()->UploadSpriteSheet(ksBuildSheet,
														  Bind(&m_Door, &DoorPicture::AddBuildCover, false));
		return;
	}
	m_BuildCover = New<SkeletalSprite>(iWall == Room::kiWallRear ? "door_front" : "door_side",
									   SkeletalSpriteOptions{.sFolder = "", .sSheet = ksBuildSheet});
	m_BuildCover->SetAnimation("ANIMATION");
	// It is drawn for the left wall; on the right one it is mirrored about the middle of the door.
	m_BuildCover->SetPos(
		Vec2F(m_BuildCover->x(), 0).Add(iWall == Room::kiWallRear ? Vec2F(-10, -10) : Vec2F(-25, -15)));
	// If the sprite starts at x = 0, it stands at -25 on the left wall. Here that becomes 71 + 25
	// = 96, from where the flipped picture extends leftwards, overhanging the door by the same 25.
	if (iWall == Room::kiWallRight) {
		m_BuildCover->setScaleX(-1);
		m_BuildCover->setX(Door::kiSideDoorWidth - m_BuildCover->x());
	}
	m_GfxImage->addChild(m_BuildCover);
}

void DoorPicture::Update(double fSeconds)
{
	if (!m_BuildCover)
		return;
	const Room* pBehind = m_Door.GetConnectingRoom();
	// The scaffold removes itself here on the first update after building has ended, without
	// waiting for a redraw.
	if (pBehind && pBehind->m_bBuilding)
		m_BuildCover->Update(fSeconds);
	else
		DropBuildCover();
}

void DoorPicture::DropBuildCover()
{
	// The member is cleared first, so HasBuildAnim is already false while the sprite is taken
	// down. Calling this without a scaffold does nothing.
	if (Ref<SkeletalSprite> pCover = std::exchange(m_BuildCover, nullptr)) {
		pCover->removeFromParent();
		pCover->Destroy();
	}
}

void DoorPicture::ShowUnlocked()
{
	if (!GetIsDisplayed())
		return;
	// The burst uses the position recorded when the boards were last drawn, so it is started
	// before Draw works out the door's new state.
	BurstWood();
	Draw();
	DrawImage();
}

void DoorPicture::BurstWood()
{
	if (m_Door.GetDoorWall() == Room::kiWallRear)
		PlayEffect("DoorBurst", "door_burst", -120, -160);
}

// A door on kiWallGardenCentre never gets boards, so its recorded position stays 0, 0 and the
// effect plays at (0, -140) in the door's space.
void DoorPicture::BlowCaveEntrance() { PlayEffect("cave_door_open", "orchard", 0, -140); }

void DoorPicture::BlowCaveDoor()
{
	// The old name is what tells a rear chamber door from a side one, so it must be read before
	// both names are overwritten.
	bool bRear = m_Look.m_DoorTextureNamePreConstruction == "shared/CAVE_DOOR_CLOSED";
	m_Look.m_DoorTextureName = m_Look.m_DoorTextureNamePreConstruction =
		bRear ? "shared/CAVE_FRONT_DOOR" : "shared/CAVE_SIDE_DOOR";
	// The new offset has to be set before SetDoorGfxPos, which reads the door's height on the
	// wall.
	if (bRear)
		m_Door.SetOffsetY(-30);
	m_Door.GetRoom()->SetDoorGfxPos(&m_Door);
	m_Door.GetRoom()->redraw();
	PlayEffect("tnt_explode", "caves", -30, 60);
}

void DoorPicture::PlayEffect(const std::string& sName, const std::string& sSheet, int iOffsetX, int iOffsetY)
{
	EffectsManager::Instance()->AddFlashEffect(sName, Vec2F(noEntryX + iOffsetX, noEntryY + iOffsetY),
											   &m_Door, sSheet);
}
