#pragma once

#include "engine/sprite/Grid9Sprite.h"
#include "engine/widgets/TextObject.h"

// The titled bar across the top of a dialog or menu.
class HeaderBar : public Sprite
{
public:
	// Centred over something of that width. With bFromBitmap it is there before the sheets are.
	HeaderBar(double fWidth, const std::string& sTitle, double fBarWidth = 481, bool bFromBitmap = false);

	void SetText(const std::string& sTitle) { m_pTitleText->SetText(sTitle); }
	void Destroy() { dispose(); }

private:
	Ref<Grid9Sprite> m_headerBG;
	Ref<TextObject> m_pTitleText;
};
