#pragma once

#include "platform/display/Geometry.h"

class BitmapData;
class Door;
class ParticleEmitter;
class SkeletalSprite;
class Sprite;

// The pictures of a door, by their paths below "room/" without the ending.
struct DoorLook
{
	// Absent: the door is part of the room's background. Empty: only until the room behind it is built.
	std::optional<std::string> m_DoorTextureName;
	std::optional<std::string> m_DoorTextureNamePreConstruction; // while the room behind it is not built
	std::string m_SignTextureName = "";
	int m_SignOffsetX = 0, m_SignOffsetY = 0;
};

// What a door looks like: boarded up, behind a scaffold, or ready to be walked through, with the sign that
// says who lives behind it.
class DoorPicture
{
public:
	// Works out the picture from the state of the room behind the door; DrawImage shows it.
	void Draw();
	void DrawImage();
	void ClearImage();
	void SetIsDisplayed(bool bDisplayed);
	bool GetIsDisplayed() const { return m_GfxImage.get() != nullptr; }
	// False for a door that the room's background shows itself; boards and signs stay.
	void SetDoorVisible(bool bVisible);
	// No longer the door of a room that nobody has begun to build.
	void ChangeDoorTexture();
	const DoorLook& GetLook() const { return m_Look; }
	// Both in the door's own space.
	display::Rectangle GetClickArea() const;
	display::Rectangle GetShownArea() const;

	// The scaffold, which stands while the room behind the door is being built and the door is on the screen.
	static constexpr const char* ksBuildSheet = "door_build";
	void AddBuildCover(bool bLoadSheet = false);
	bool HasBuildAnim() const { return m_BuildCover.get() != nullptr; }
	void Update(double fSeconds);

	// The room behind it has just been unlocked: the boards fly off, and the door shows as it now is.
	void ShowUnlocked();
	void BurstWood();
	void BlowCaveEntrance();
	// The dynamite at a cave chamber's door has gone off.
	void BlowCaveDoor();

	Ref<ParticleEmitter> m_Particles; // the hearts of a partner's door

protected:
	DoorPicture(Door& door, DoorLook look);
	~DoorPicture();

private:
	// One picture of those that the door is put together from.
	struct Piece
	{
		Ref<BitmapData> pPicture;
		display::Rectangle place;
		bool bMirrored = false;
	};
	void DrawLeaf(BitmapData* pLeaf);
	void DrawOverlay(const BitmapData* pLeaf);
	void DrawSign();
	void Show(const Piece& piece);
	void DropBuildCover();
	void PlayEffect(const std::string& sName, const std::string& sSheet, int iOffsetX, int iOffsetY);

	Door& m_Door;
	DoorLook m_Look;
	std::vector<Piece> m_aPieces;
	Ref<Sprite> m_GfxImage; // only while the door is on the screen
	Ref<SkeletalSprite> m_BuildCover;
	int m_iDoorWidth, m_iDoorHeight; // those of its leaf
	int noEntryX = 0, noEntryY = 0; // where the boards were last drawn: the effects start from there
	bool m_bDoorVisible = true;
};
