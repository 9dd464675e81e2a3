#pragma once

#include "sprite/Sprite.h"

// The root of everything on the game's display, and the keeper of what holds for the whole program.
class QMR : public Single<QMR, Sprite>
{
public:
	// The logical screen. Start-up sets the width to the device's.
	static inline int32_t kiScreenWidth = 1024, kiScreenHeight = 640;
	static inline double m_stageScale = 1, m_invStageScale = 1;
};
