#pragma once

#include "engine/sprite/Sprite.h"

class HudManager;
class TextField;
class TextObject;

// The side of the HUD that writes over the house: the name of the room, and the costs and yields that swell
// and fade where they happened.
class HudLabels
{
public:
	// Up to three lines, which wait for ScrollOn; none hides them.
	void SetRoomLabel(const std::vector<std::string>& aLines = {});
	// The room's labels fade in, and out.
	void ScrollOn();
	void ScrollOff() { m_eFade = Fade::Out; }

	// Centred on the point.
	void PopText(const std::string& sText, double x, double y, double fWidth = 200, double fHeight = 25,
				 double fSeconds = 3);
	void PopTextImage(const std::string& sText, const std::string& sSheet, const std::string& sImage,
					  double x, double y, double fIconWidth, double fIconHeight, double fWidth = 200,
					  double fSeconds = 2);

	Ref<TextObject> m_UpgradingRoomText;

protected:
	explicit HudLabels(HudManager& hud);
	~HudLabels();

	void CreateLabels();
	void AddLabels();
	void TickLabels();

private:
	enum class Fade
	{
		None,
		In,
		Out,
	};
	double RoomNameWidth() const;
	void SetLabelsAlpha(double fAlpha);
	void ClearPopsAround(double x, double y);
	Ref<TextField> Pop(const std::string& sText, const display::Rectangle& box, double fSeconds);

	HudManager& m_Hud;
	std::vector<Ref<TextField>> m_RoomLabels;
	std::vector<Ref<Sprite>> m_PoppingText;
	Fade m_eFade = Fade::None;
};
