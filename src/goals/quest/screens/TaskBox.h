#pragma once
#include "engine/sprite/Sprite.h"

// The frame of one row in a list of tasks, ingredients or orders: up to three cells side by side. Whoever
// owns the row adds what it shows.
class TaskBox : public Sprite
{
public:
	static constexpr int TASK_BOX_TYPE_1_PART = 0, TASK_BOX_TYPE_2_PART = 1, TASK_BOX_TYPE_3_PART = 2;

	explicit TaskBox(int iType);
	// Only the frame goes.
	void Destroy() { m_pContainer->dispose(); }

private:
	Ref<Sprite> m_pContainer = New<Sprite>();
};
