#pragma once

struct Drawing;
struct Picture;

// Throws a Fault where a thing reaches beyond its page and would be cut off, as a goat's horns.
void CheckEdges(const Picture& picture, const Drawing& drawing);
