/*
 * Puts a text field in a sprite and turns the end of a touch on it into a call with the user data.
 * While greyed it still stops that event, but calls nothing.
 */
#include "engine/widgets/BasicButton.h"

#include "platform/display/Stage.h"

BasicButton::BasicButton(const std::string& sLabel, ClickCallback callback, double fWidth, double fHeight,
						 std::any userData)
	: m_text(New<TextField>()), clickCallback(std::move(callback)), userdata(std::move(userData))
{
	// The cast gives null for anything but an int, so a 0 of another type stays.
	if (const int* pNumber = std::any_cast<int>(&userdata); pNumber && *pNumber == 0)
		userdata.reset();
	// A height of 40 gives 11 - 4.5 = 6.5.
	m_text->setPosition(0, (fHeight - kiFontSize) / 2 - kiFontSize / 4.0);
	m_text->setWidth(fWidth);
	m_text->setHeight(fHeight);
	m_text->setDefaultTextFormat({.font = "Eras", .size = kiFontSize, .colour = 0xFFFFFF, .align = "center"});
	m_text->setText(sLabel);
	m_text->addTouchListener(Bind(this, &BasicButton::onTouch));
	addChild(m_text);
}

void BasicButton::onTouch(display::TouchEvent& event)
{
	if (!event.getTouch(this, display::Phase::Ended))
		return;
	event.stopImmediatePropagation();
	// The data goes out as a copy, so SetUserData during the call can't change it.
	if (ClickCallback callback = clickCallback; callback && !m_bIsGreyed)
		callback(std::any(userdata));
	if (!stage())
		display::Stage::Instance()->dropSecondTap();
}

void BasicButton::SetIsGreyed(bool bGreyed)
{
	m_bIsGreyed = bGreyed;
	setAlpha(bGreyed ? kfGreyedAlpha : 1);
}
