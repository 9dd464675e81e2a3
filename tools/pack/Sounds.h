#pragma once

#include <filesystem>

class Folder;

// Plays the scores of content/sounds and writes each as an MP3 of its name.
void MakeSounds(const std::filesystem::path& folder, Folder& tree);
