/*
 * Draws a row's frame by picking from one table the cells that belong to the given type.
 */
#include "goals/quest/screens/TaskBox.h"

#include "engine/sprite/Grid9Sprite.h"

TaskBox::TaskBox(int iType)
{
	// Neighbours overlap by one, so that their borders are one line.
	static constexpr struct
	{
		// A cell 332 wide at 0 ends at 332 and the next starts at 331. An unlisted type gets no
		// cells.
		int iType;
		double x, fWidth;
	} kaParts[] = {
		{TASK_BOX_TYPE_1_PART, 0, 700}, {TASK_BOX_TYPE_2_PART, 0, 332},	  {TASK_BOX_TYPE_2_PART, 331, 150},
		{TASK_BOX_TYPE_3_PART, 0, 332}, {TASK_BOX_TYPE_3_PART, 331, 150}, {TASK_BOX_TYPE_3_PART, 480, 90},
	};
	addChild(m_pContainer);
	for (const auto& part : kaParts)
		if (part.iType == iType)
			m_pContainer->addChild(New<Grid9Sprite>("hud", "box_grid9", part.fWidth, 0, 31, 37))
				->setX(part.x);
}
