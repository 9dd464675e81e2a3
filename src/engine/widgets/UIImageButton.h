#pragma once

#include "engine/widgets/TouchButton.h"

// A button made of one picture file, on the screens that come before the sheets are there. It appears when
// the picture has arrived. Pressed, it sinks with everything that its owner has put on it.
class UIImageButton : public TouchButton
{
public:
	static constexpr auto kiButtonImageFacebookLogin = "mobileLogin/FACEBOOK_LOGIN";
	static constexpr auto kiButtonImageFacebookNoThanks = "mobileLogin/NO_THANKS";
	static constexpr auto kiButtonImageFacebookOfferLogin = "mobileLogin/FB_LOGIN_BUTTON";

	// The name lacks its ".png". With bIsPath it is a whole address, not one below "bitmaps/".
	UIImageButton(ClickCallback callback, const std::string& sName, std::any userData = {},
				  bool bIsPath = false);

protected:
	void ShowDown(bool bDown) override;

private:
	void loadImageCallback();
};
