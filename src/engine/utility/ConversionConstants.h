#pragma once

// What a skip or a shortcut costs: jewels for each unit of what it saves.
class ConversionConstants
{
public:
	ConversionConstants() = delete;

	static constexpr double TIME_TO_JEWEL_RATIO = 1.0 / 288; // a whole minute of waiting
	static constexpr double COIN_TO_JEWEL_RATIO = 1.0 / 200;
	static constexpr double RUBBISH_TO_JEWEL_RATIO = 1.0 / 30; // a piece left to tidy
	static constexpr double ROOM_VALUE_TO_JEWEL_RATIO_A = 1.0 / 50;
	static constexpr double ROOM_VALUE_TO_JEWEL_RATIO_B = 1.0 / 100;
};
