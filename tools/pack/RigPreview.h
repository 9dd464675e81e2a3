#pragma once

#include "pack/Rig.h"

// Draws an animation of a figure from its first frame to its last as a film strip, so that one can judge it
// by eye.
void PreviewRig(const std::filesystem::path& rig, const std::string& sAnimation,
				const std::filesystem::path& out);
