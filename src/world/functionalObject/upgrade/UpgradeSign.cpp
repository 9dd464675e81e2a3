#include "world/functionalObject/upgrade/UpgradeSign.h"

#include "engine/sprite/Grid9Sprite.h"
#include "engine/widgets/TextObject.h"
#include "screens/dialogs/DialogBase.h"

UpgradeSign::UpgradeSign()
{
	constexpr int kiWidth = 150, kiHeight = 92, kiLineHeight = 23;
	addChild(New<Grid9Sprite>("hud", "buttonSurround", kiWidth, kiHeight));
	for (int y = 9; Ref<TextObject> & line : m_aLines) {
		line = New<TextObject>("", 0, y,
							   TextOptions{.iSize = 18,
										   .iWidth = kiWidth,
										   .iHeight = 30,
										   .uiColour = DialogBase::kuiTextColour,
										   .bOutline = false});
		addChild(line);
		y += kiLineHeight;
	}
	setPivotX(kiWidth / 2), setPivotY(kiHeight);
}

UpgradeSign::~UpgradeSign() = default;

void UpgradeSign::SetLines(const Lines& asLines)
{
	for (size_t i = 0; i < asLines.size(); ++i)
		if (m_aLines[i]->text() != asLines[i])
			m_aLines[i]->SetText(asLines[i]);
}
