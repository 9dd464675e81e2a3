#pragma once

#include "engine/sprite/Sprite.h"
#include "service/Value.h"

class ConsumableSettings;
class CropDisplay;

// What a garden plot and an orchard tree have in common: something grows for its time, perhaps fertilized,
// ripens whether or not anybody looks, and is saved as one record.
class Planting : public Sprite
{
public:
	static constexpr int kiStateGrowingFertilized = 5, kiStateGrownFertilized = 6;
	// Records of this plot type and above are those of trees.
	static constexpr int kiTreePlotIndexOffset = 1000;

	int GetState() const { return m_iState; }
	bool IsGrowing() const { return m_iState == m_Kind.iGrowing || m_iState == kiStateGrowingFertilized; }
	bool IsGrown() const { return m_iState == m_Kind.iGrown || m_iState == kiStateGrownFertilized; }
	bool IsFertilized() const { return m_iState >= kiStateGrowingFertilized; }
	int GetCropIndex() const { return m_iCropIndex; }
	int GetPlotIndex() const { return m_iPlotIndex; }
	const std::string& GetName() const;
	Vec2F GetPosition() const { return Vec2F(x(), y()); }
	// In seconds.
	virtual double GetTimeLeftToGrow() const { return IsGrowing() ? m_fTimeLeft : 0; }

	// Beyond the bush it is not seen, takes no taps and does not grow.
	void SetActive(bool bActive) { setVisible(bActive); }
	bool isDisabled() const { return !visible(); }

	// Doubles the yield of what is growing.
	void Fertilize();
	// What is growing is ripe at once.
	virtual void GrowAll();

	// Every frame, wherever the player is.
	void UpdateLite(double fSeconds)
	{
		if (IsGrowing() && !isDisabled() && (m_fTimeLeft -= fSeconds) <= 0)
			TimeIsUp();
	}

	// The bubble with its name and the time that is left.
	void ShowInfo(Sprite& room);
	void HideInfo();
	bool InfoShowing() const;

	void SetDirty() { m_bDirty = true; }
	// Appends its record if it has changed; each change is handed out once.
	void AddToArray(Value& plots);
	// Takes its own record from the list; false when there is none.
	bool RestoreFrom(const Value& plots);

protected:
	struct Kind
	{
		const char *pTable, *pSheet;
		int iGrowing, iGrown; // its numbers for these states
		int32_t iGrowerItem;  // the service that halves the time
		bool bTree;
		double fInfoX, fInfoY; // of the bubble
	};

	Planting(const Kind& kind, const Vec2F& vPosition, int iPlotIndex);
	~Planting() override;

	// An empty row for an index that the table lacks.
	static const ConsumableSettings& RowOf(const Kind& kind, int iCrop);
	static int GrowTimeOf(const Kind& kind, int iCrop);
	const ConsumableSettings& Row() const { return RowOf(m_Kind, m_iCropIndex); }
	int GrowTime() const { return GrowTimeOf(m_Kind, m_iCropIndex); }
	// As its sheet calls the crop.
	std::string ImageName() const;
	bool SheetIsThere() const;

	// Shows it, and has it saved.
	void ChangeState(int iState);
	// Takes one energy.
	void StartGrowing();
	void Ripen();
	virtual void TimeIsUp() { Ripen(); }
	// Puts the crop into the inventory and leaves the ground bare.
	void Yield(int iAmount, int iPickups, double fTextSeconds);

	int m_iState = 0, m_iCropIndex = 0;
	double m_uiTimeStamp = 0; // when it began to grow; 0 in older records, which tell the time left instead

private:
	void SetFlags(uint32_t uiWord, int iPlotType, double fTimeStamp);

	const Kind& m_Kind;
	int m_iPlotIndex;
	double m_fTimeLeft = 0;
	bool m_bDirty = false;
	Weak<CropDisplay> m_CropDisplay;
};
