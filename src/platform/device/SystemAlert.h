#pragma once

// The system's own box, for a game that can't come as far as its own notices. Returns when it is closed.
void ShowSystemAlert(const char* sTitle, const char* sMessage);
