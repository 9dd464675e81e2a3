#pragma once

#include <vector>

struct Score;

constexpr int kiSampleRate = 44100;

// Plays a score: its samples between -1 and 1. The end of a loop runs into its beginning.
std::vector<float> Play(const Score& score);
