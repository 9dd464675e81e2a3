#pragma once

#include "engine/flashLegacy/FlashSpriteContainer.h"
#include "engine/widgets/UIButton.h"
#include "platform/motion/Timer.h"

struct FlashUIButtonOptions
{
	std::string sGreyed{};
	std::any userData{};
};

// The image button of the layers above the picture: the scrapbook's arrows, the accept buttons of
// notifications. A press that leaves it before the release clicks nothing.
class FlashUIButton : public classic::Sprite
{
public:
	static constexpr double kfGreyedAlpha = 0.2;

	// The images are picture files; over may be empty for the up image, greyed for none.
	FlashUIButton(ClickCallback callback, const std::string& sUp, const std::string& sDown,
				  const std::string& sOver, const FlashUIButtonOptions& options = {});

	void SetClickCallback(ClickCallback callback) { m_ClickedCallback = std::move(callback); }
	void SetUserData(std::any userData) { m_Userdata = std::move(userData); }
	void Destroy();
	void SetIsGreyed(bool bGreyed);
	bool isGreyed() const { return m_bIsGreyed; }
	double GetWidth() const { return m_UpGfx->getSprite()->width(); }
	double GetHeight() const { return m_UpGfx->getSprite()->height(); }
	// Of the first FlashTextObject in the image layer.
	void setButtonText(const std::string& sText);

	// Grows a little, once a second.
	void StartPulsing();
	void StopPulsing();

protected:
	~FlashUIButton() override;

private:
	Ref<FlashSpriteContainer> AddImage(const std::string& sPath, std::function<void()> onLoaded = {});
	void AssetAvailableCallback();
	void Show(const FlashSpriteContainer* pImage);
	void MouseDownHandler(classic::Event& event);
	void MouseUpHandler(classic::Event& event);
	void MouseOverHandler(classic::Event& event);
	void MouseOutHandler(classic::Event& event);
	void UpdatePulse();
	void ShiftCentre(double fDirection);

	ClickCallback m_ClickedCallback;
	std::any m_Userdata;
	bool m_bIsGreyed = false, m_bIsDown = false;
	Ref<FlashSprite> m_SuperSprite; // the images, and over them the shape that takes the mouse
	Ref<FlashSpriteContainer> m_OverGfx, m_DownGfx, m_UpGfx, m_GreyedGfx;
	Ref<FlashSprite> m_ClickShape;
	Ref<Timer> m_pulseTimer;
	double pulseStartTime = 0;
	display::Point m_vPulseShift;
	std::string gfxName;
};
