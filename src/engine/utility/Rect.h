#pragma once

// A rectangle given by two corners. The derived fields are worked out by Set alone; the corners are never
// swapped. Some keep a width and a height in x2 and y2 instead, and read only those four.
class Rect
{
public:
	double x, y, x2, y2;
	double w, h, hw, hh, cx, cy;

	Rect(double fX = 0, double fY = 0, double fX2 = 0, double fY2 = 0) { Set(fX, fY, fX2, fY2); }

	void Set(double fX, double fY, double fX2, double fY2)
	{
		x = fX, y = fY, x2 = fX2, y2 = fY2;
		w = x2 - x, h = y2 - y;
		hw = w / 2, hh = h / 2;
		cx = x + hw, cy = y + hh;
	}
};
