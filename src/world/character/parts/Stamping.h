#pragma once

#include "platform/display/Geometry.h"
#include "platform/picture/Pixels.h"

class BoneNode;

// Drawing a figure into pixels from its picture files, for the portraits of people and pets.
namespace stamping {
// A portrait is wanted at once, also of somebody whose pictures aren't loaded. The files are a few kilobytes.
Ref<Pixels> PictureNow(const std::string& sPath);
void Stamp(Pixels& canvas, const Ref<Pixels>& picture, const display::Matrix& matrix, double fAlpha = 1);
// From a bone's picture to the figure, as an animation begins.
display::Matrix FirstPose(const BoneNode* pBone, const std::string& sAnimation);
} // namespace stamping
