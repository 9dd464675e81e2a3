#pragma once

class Pixels;

enum class PhotoFilter
{
	Colour,
	Mono,
	Sepia,
	Seventies, // gaudy and grainy
};

constexpr int kiPrintBorder = 50;

// The view inside a white border, all of it in the filter's colours.
Ref<Pixels> DevelopPrint(const Pixels& view, PhotoFilter eFilter);
