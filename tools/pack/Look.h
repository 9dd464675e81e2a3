#pragma once

#include <filesystem>

#include "pack/Source.h"

// A quick look at one's work: writes a picture that shows a drawing with these parameters, or every picture
// of a list with its name beneath, on the checks that stand for what is transparent.
void Look(const std::filesystem::path& file, const std::filesystem::path& out, Parameters aValues);
