#pragma once

#include <filesystem>

class Folder;

// Sorts the files of the tree into the packs that packs.xml names, and writes those that changed.
void MakePacks(const std::filesystem::path& packs, const Folder& tree, Folder& install);
