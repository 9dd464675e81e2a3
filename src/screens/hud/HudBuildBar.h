#pragma once

#include "engine/sprite/Sprite.h"

class HudManager;
class TextObject;
class UIActionButton;

// The side of the HUD with the tools that move, store and sell furniture, and the way to what is stored.
class HudBuildBar
{
public:
	static constexpr int HUD_BUTTON_MOVE = 0, HUD_BUTTON_STORAGE = 1, HUD_BUTTON_INVENTORY = 2,
						 HUD_BUTTON_SELL = 3;

	void BuildButtonClick();
	void ShowBuildButtons();
	void HideBuildButtons(bool bEndEditor = true);
	bool BuildIconsVisible() const { return m_BuildIconsVisible; }
	void SetButtonEnabled(int iButton, bool bEnabled);

	// Takes up the Move tool, or puts it away.
	void MoveObjectClickCallback() { ToolClicked(HUD_BUTTON_MOVE); }
	// The bar is back, with no tool in hand.
	void OnMoveObjectComplete();

protected:
	explicit HudBuildBar(HudManager& hud);
	~HudBuildBar();

	void CreateBuildBar();

private:
	static constexpr int kiNoTool = -1;
	void ToolClicked(int iTool);
	void SelectTool(int iTool);
	void InventoryClickCallback();

	HudManager& m_Hud;
	Ref<Sprite> m_BuildBar;
	std::array<Ref<UIActionButton>, 4> m_aTools; // by their numbers
	Ref<TextObject> m_pHint;
	int m_SelectedBuildItem = kiNoTool;
	bool m_BuildIconsVisible = false;
};
