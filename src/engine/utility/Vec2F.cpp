/*
 * Finds a vector's length and divides by it: (3, 4) has length 5 and becomes (0.6, 0.8).
 */
#include "engine/utility/Vec2F.h"

double Vec2F::Magnitude() const { return std::sqrt(x * x + y * y); }

void Vec2F::Normalise()
{
	double fLength = Magnitude();
	*this = fLength == 0 ? Vec2F(0, 1) : Scale(1 / fLength);
}
