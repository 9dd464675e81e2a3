#pragma once

#include <string>

// Where the platform starts the game: it finds out what device this is, fits the stage to the screen and puts
// the root on it.
class EntryPoint
{
public:
	static void Start();
	// For a screen of so many pixels.
	static void FitScreen(int iWidth, int iHeight);
};
