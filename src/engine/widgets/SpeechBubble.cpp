/*
 * Picks a stretched picture from a table whose rows follow the order of SpeechBubbleType; a type
 * outside it adds no child.
 */
#include "engine/widgets/SpeechBubble.h"

#include "engine/sprite/Grid9Sprite.h"

SpeechBubble::SpeechBubble(int iType)
{
	static constexpr struct
	{
		const char* pImage;
		double fWidth, fHeight, fCentreX, fCentreY;
	} kaTypes[] = {
		{"BUBBLE", 600, 0, 114, 63},
		{"Ghost_Bubble_2", 465, 122, 70, 49},
		{"Ghost_Bubble_Room_2", 465, 122, 70, 49},
		{"Ghost_Bubble_2", 395, 122, 70, 49},
		{"BUBBLE", 800, 122, 114, 63},
	};
	if (iType < 0 || iType >= static_cast<int>(std::size(kaTypes)))
		return;
	const auto& type = kaTypes[iType];
	addChild(New<Grid9Sprite>("ghost", type.pImage, type.fWidth, type.fHeight, type.fCentreX, type.fCentreY));
}

void SpeechBubble::Lower(double fShare, double fWidth)
{
	// Takes child 0 for the picture, so it needs a type from the table.
	auto* pPicture = static_cast<Grid9Sprite*>(getChildAt(0));
	// The scale also narrows: for 400 at a share of 0.5 the picture is made 800 wide.
	pPicture->SetWidth(fWidth / fShare);
	pPicture->setScale(fShare);
}
