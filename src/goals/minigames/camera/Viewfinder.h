#pragma once

#include "engine/sprite/Sprite.h"
#include "goals/minigames/camera/PhotoPrint.h"

class TextField;

struct ViewfinderActions
{
	std::function<void()> shutter{}, exit{};
	std::function<void(PhotoFilter)> chooseFilter{};
};

// What the player sees through the camera: its marks, its controls and the name of the filter.
class Viewfinder : public Sprite
{
public:
	explicit Viewfinder(const ViewfinderActions& actions);

	// Marks its swatch, and names it for a moment unless it was marked already.
	void ShowFilter(PhotoFilter eFilter);
	void ClearCaption() { m_fCaptionLeft = 0; }
	void Update(double fSeconds);

protected:
	~Viewfinder() override;

private:
	void AddBrackets();
	void AddPicture(const std::string& sName, double x, double y, std::function<void()> onTap = {});

	Ref<display::Node> m_pMark;
	Ref<TextField> m_pCaption;
	std::optional<PhotoFilter> m_eShown;
	double m_fCaptionLeft = 0; // seconds; it fades during the last
};
