#pragma once

#include <filesystem>

// Turns content/ into the data tree in work/tree, as the game sees it once all is unpacked, and that into
// the packs and the loose files of the install. Makes again only what changed.
void Pack(const std::filesystem::path& content, const std::filesystem::path& work,
		  const std::filesystem::path& out);
