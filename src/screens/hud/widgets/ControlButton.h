#pragma once

#include "engine/sprite/Sprite.h"

struct ControlButtonOptions
{
	bool bTallHitArea = false; // it also takes the touches that fall a little above it
	bool bHighlight = false;
};

// A square button of the HUD with an icon. It takes a tap only while both it and its holder are fully there.
class ControlButton : public Sprite
{
public:
	static constexpr int kiSize = 64, kiSpacing = 68;

	ControlButton(std::function<void()> action, const std::string& sIcon,
				  const ControlButtonOptions& options = {});

	void ChangeSprite(std::string_view sIcon);
	// Upside down.
	void SetIconFlipped(bool bFlipped);
	void SetIsGreyed(bool bGreyed) { setAlpha(bGreyed ? 0.5 : 1); }
	bool IsGreyed() const { return alpha() != 1; }
	void SetHighlight(bool bOn);
	// Swells once a second until it is tapped.
	void StartPulse();
	bool IsPulsing() const { return m_iPulseListener != 0; }
	// A red light that throbs over the icon while the warning is on.
	void CreateWarningOverlay();
	void activateWarning(bool bOn) { SetHighlight(bOn); }

private:
	void AddOverlay(uint32_t uiColour, double fAlpha);
	void onTouch(display::TouchEvent& event);
	void SetDown(bool bDown);
	void UpdatePulse();
	void StopPulse();
	void UpdateWarning();

	Ref<Sprite> m_pFace, m_button, m_overHighlight;
	std::string m_buttonName;
	std::function<void()> m_buttonCallback;
	int m_iPulseListener = 0;
	double m_fPulseStart = 0;
	bool m_bDown = false;
};
