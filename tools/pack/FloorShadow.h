#pragma once

class Image;

// The soft shadow under whatever stands on a floor, the same for a sofa, a fridge and a horse.
namespace FloorShadow {

// What a picture leaves free below its foot for it, in units of the drawing.
constexpr double kfBelow = 7;

// Draws it behind the picture, as wide as what touches the floor.
void Draw(Image& image, double fScale);

} // namespace FloorShadow
