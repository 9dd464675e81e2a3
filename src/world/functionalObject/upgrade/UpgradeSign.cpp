/*
 * Builds a plate with three lines of text once, and afterwards only changes the texts, so it can
 * be refreshed often.
 */
#include "world/functionalObject/upgrade/UpgradeSign.h"

#include "engine/sprite/Grid9Sprite.h"
#include "engine/widgets/TextObject.h"

UpgradeSign::UpgradeSign()
{
	constexpr int kiWidth = 150, kiHeight = 92, kiLineHeight = 23;
	addChild(New<Grid9Sprite>("hud", "ORANGE_BUTTON", kiWidth, kiHeight, 32, 32));
	// The lines start at 7, 30 and 53.
	for (int y = 7; Ref<TextObject> & line : m_aLines) {
		line = New<TextObject>("", 0, y,
							   TextOptions{.iSize = 18,
										   .iWidth = kiWidth,
										   .iHeight = 30,
										   .uiOutlineColour = 0x403C2B,
										   .bDropShadow = true});
		addChild(line);
		y += kiLineHeight;
	}
	setPivotX(kiWidth / 2), setPivotY(kiHeight);
}

UpgradeSign::~UpgradeSign() = default;

void UpgradeSign::SetLines(const Lines& asLines)
{
	// Lines that stay the same are skipped: most ticks of a countdown change only the time.
	for (size_t i = 0; i < asLines.size(); ++i)
		if (m_aLines[i]->text() != asLines[i])
			m_aLines[i]->SetText(asLines[i]);
}
