#pragma once

#include "engine/sprite/Sprite.h"

class TextObject;
struct CropSupply;

// One of the garden's three tools. It shows what it holds and reports taps; what it does is the garden's
// business.
class CropToolButton : public Sprite
{
public:
	// Without a supply it is the seed tool.
	CropToolButton(const CropSupply* pSupply, std::function<void(CropToolButton*)> onTap);

	const CropSupply* GetSupply() const { return m_pSupply; }
	// Shows that crop's seeds and their price; -1 is the first.
	void SetCrop(int iCrop);
	int GetCropIndex() const { return m_iCropIndex; }
	int GetSeedCost() const { return m_iSeedCost; }
	void SetSelected(bool bSelected);
	void Update();

protected:
	~CropToolButton() override;

private:
	const CropSupply* m_pSupply;
	int m_iCropIndex = 0, m_iSeedCost = 0;
	Ref<Sprite> m_pHighlight, m_pPicture = New<Sprite>();
	Ref<TextObject> m_amountText;
};
