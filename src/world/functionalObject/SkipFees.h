#pragma once

// What it costs, in jewels, to end a job with so many seconds left.
namespace SkipFees {
// Two for each whole hour, and at least two.
int ByTheHour(double fSecondsLeft);
// As waiting is priced elsewhere in the house: ten for each whole fifth of a day, and at least ten.
int ByTheDay(double fSecondsLeft);
// By the hour, with the factor and the cap that the service sets.
int AsTheServiceSays(double fSecondsLeft);
} // namespace SkipFees
