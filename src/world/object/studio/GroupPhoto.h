#pragma once

#include <span>

class GroundTarget;
class Pixels;
class Sprite;

// Draws those who stand on the targets onto a canvas that holds the backdrop, from the back row to the front.
Ref<Pixels> ComposeGroupPhoto(Sprite& canvas, std::span<const Ref<GroundTarget>> aTargets);
