#pragma once

#include "pack/Pictures.h"

// What the game finds before it has unpacked anything: the embedded pictures, tables and fonts, and the loose
// pictures of the tree, which the unpacking screen itself shows.
void MakeEmbedded(const std::filesystem::path& folder, Drawings& drawings, Folder& install);
void CopyLoose(const std::vector<PictureList>& aLists, const Folder& tree, Folder& install);
