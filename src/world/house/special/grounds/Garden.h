#pragma once

#include "world/house/special/grounds/GrowingRoom.h"

class CropToolBar;
class CropToolButton;
class Plot;
struct CropSupply;

// The vegetable garden behind the kitchen: 20 plots, and 28 more beyond the bush. A finger that begins to
// sow, spray or harvest goes on with it over every plot that it crosses.
class Garden : public GrowingRoom
{
public:
	static constexpr int UNLOCK_EXTENSION_AMOUNT = 10000;
	static constexpr int kiNumPlots = 48;

	Garden(uint32_t uiID, const std::string& sName, int iType);

	Plot& GetPlot(int iIndex) const;
	// The crop menu's answer; -1 when it was closed without one.
	void CropSelectCallback(int iCrop);

	int GetNumCropsGrowing() const;
	int GetNumCropsReady() const;
	int GetNumFreePlots(bool bOnceHarvested = true) const;
	int GetCurrentNumCropGrowingOrGrown(int iCrop) const;
	// The seconds until there will have been room for so many.
	double GetTimeToGrowCropAmount(int iCount, int iCrop) const;

	void spriteSheetLoaded() override;
	void Enter() override;
	void EnterAtHome() override;
	void Exit() override;
	void Update(double fSeconds) override;
	void MouseDownHandler(const classic::Event& event) override;
	void MouseMoveHandler(const classic::Event& event) override;
	bool MouseUpHandler(const classic::Event& event) override;
	void SetDoorGfxPos(Door* pDoor) override { PlaceDoor(pDoor, 500); }
	std::string GetFunctionalRoomBGName() override;

protected:
	~Garden() override;
	void DrawAfterDoors() override;

private:
	// The first for which it holds, where neighbours overlap.
	Plot* FindPlot(const std::function<bool(const Plot&)>& test) const;
	int CountPlots(const std::function<bool(const Plot&)>& test) const;
	CropToolButton* GetTool() const;
	void PutToolsAway();
	void DrawSoil();

	// These are true when they did something at that point of the room.
	bool UseTool(const CropToolButton& tool, const Vec2F& vPoint);
	bool CheckPlantCrop(const CropToolButton& seeds, const Vec2F& vPoint);
	bool CheckSupply(const CropSupply& supply, const Vec2F& vPoint);
	bool CheckHarvestCrop(const Vec2F& vPoint);
	bool RemindOfFreshness();
	void PopOncePerStroke(const std::string& sText, const Vec2F& vPoint);

	Ref<Sprite> m_pSoil = New<Sprite>();
	Ref<CropToolBar> m_pTools; // while the player is in their own garden
	bool m_bStroke = false, m_bHarvesting = false, m_bTextPopped = false;
	bool m_bPlantedCropThisSession = false;
};
