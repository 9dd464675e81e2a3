#pragma once

#include "pack/Folder.h"
#include "pack/Rig.h"

// What the game reads of a figure: its bones, and a key for each bone in each frame.
struct CompiledRig
{
	std::string sSheets, sAnimations;
};

CompiledRig CompileRig(const Rig& rig);

// Compiles every figure of that folder into "Animations/".
void CompileRigs(const std::filesystem::path& folder, Folder& to);
