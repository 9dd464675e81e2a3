#pragma once

#include "engine/sprite/SpriteContainer.h"
#include "engine/widgets/TouchButton.h"

struct UIButtonOptions
{
	std::string sGreyed{};
	std::any userData{};
	std::string sSheet = "hud";
	bool bStrip = true;
	bool bNativeRelease = false;
};

// The button used most: close crosses, page arrows, the HUD's icons. It shows one picture at rest, one while
// it is pressed and perhaps one when it is greyed. The fourth, for a pointer above it, is there for those who
// derive from it.
class UIButton : public TouchButton
{
public:
	// The names are pictures of the sheet, given as plain names or as the paths that they were drawn under
	// (bStrip). An empty sheet stands for picture files; the button appears when the first of them has
	// arrived.
	UIButton(ClickCallback callback, const std::string& sUp, const std::string& sDown,
			 const std::string& sOver, const UIButtonOptions& options = {});

	// "hud/CloseButton.png" is the sheet's picture "CloseButton".
	static std::string StripPathAndExtension(const std::string& sName);

protected:
	void ShowDown(bool bDown) override;
	void ShowGreyed(bool bGreyed) override;
	// A greyed one still keeps touches from what lies behind it.
	bool IgnoresTouches() const override { return false; }
	void ShowOnly(SpriteContainer* pGfx);

	Ref<SpriteContainer> m_UpGfx, m_DownGfx, m_OverGfx, m_GreyedGfx; // the last may be missing
};
