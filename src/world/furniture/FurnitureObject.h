#pragma once

#include "engine/utility/Rect.h"
#include "platform/base/ValueFwd.h"
#include "world/furniture/FurnitureSettings.h"
#include "world/object/GameObject.h"

class Character;

// One piece of furniture in a room or in storage.
// Not built yet: no piece is ever made; this is what rooms ask of one.
class FurnitureObject : public GameObject
{
public:
	static constexpr int kiObjectFloor = 0, kiObjectWallFloor = 1, kiObjectWall = 2;

	FurnitureObject(int x, int y, uint32_t uiID, FurnitureSettings settings)
		: GameObject(x, y), m_iFurnitureID(uiID), m_Settings(std::move(settings)), m_vFloorPos(x, y)
	{}

	uint32_t GetFurnitureID() const { return m_iFurnitureID; }
	const std::string& GetCategory() const { return m_Settings.m_category; }
	virtual int GetObjectType() const { return kiObjectFloor; }
	bool IsSeat() const
	{
		return GetCategory() == "Sofas" || GetCategory() == "Chairs" || GetCategory() == "Armchairs";
	}
	Vec2F GetFlashSpriteSize() const { return GetSize(); }
	// The layer of its room that it is drawn on; -1 before it has one.
	int roomLayer() const { return m_iRoomLayer; }
	void SetRoomLayer(int iLayer) { m_iRoomLayer = iLayer; }

	Vec2F GetBodyOffset() const { return {}; }
	bool isFlipped() const { return false; }
	virtual bool Interact() { return false; }
	int m_iFurnitureIndex = 0;

	virtual void LoadImage(bool bNow = false) {}
	virtual void Draw() {}
	virtual void Destroy() {}
	virtual void UpdateLite(double fSeconds) {}
	void AddHitBox(Sprite* pLayer) {}
	void SetInteractionIconVisible() {}
	void removeUpgradeButton() {}
	virtual bool CollidesWithRect(const Rect& rect) const { return false; }
	virtual bool CollidesWithRoomMarkers() const { return false; }

	void PerformScaleAnimation() {}
	void SetBaby(Character* pBaby) {}
	void UnStore() {}
	void SetTimeStamp(double fTime) {}
	void Store(bool bPlaySound = true) { m_bStored = m_bDirty = true; }
	bool GrabAlertStored() { return false; }
	// Answers true once for each change.
	bool IsDirty() { return std::exchange(m_bDirty, false); }
	virtual Value GetAsServerDataObject() const;

	uint32_t m_iFurnitureID;
	FurnitureSettings m_Settings;
	Vec2F m_vFloorPos;
	bool m_bStored = false;

private:
	int m_iRoomLayer = -1;
	bool m_bDirty = false;
};
