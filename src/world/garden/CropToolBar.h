#pragma once

#include "engine/sprite/Sprite.h"

class CropToolButton;

// The seeds, the fertilizer and the grow spray, side by side on the HUD. At most one is in the player's hand.
class CropToolBar : public Sprite
{
public:
	CropToolBar();

	// None with bare hands.
	CropToolButton* GetSelected() const { return m_pSelected; }
	void Select(CropToolButton* pTool);
	void SetCrop(int iCrop);
	void Update();

protected:
	~CropToolBar() override;

private:
	void ToolClicked(CropToolButton* pTool);

	std::vector<Ref<CropToolButton>> m_aTools;
	CropToolButton* m_pSelected = nullptr;
};
