#pragma once

#include <cstdint>

// The screen in points, whatever its pixels. The game reads these through its root, as LogicalScreen::NAME.
class LogicalScreen
{
public:
	// Start-up sets the width to the device's.
	static inline int32_t kiScreenWidth = 1024, kiScreenHeight = 640;
	// What the game is laid out for.
	static constexpr int32_t kiStageWidth = 1024, kiStageHeight = 768;
	static inline double m_stageScale = 1, m_invStageScale = 1;
};
