#pragma once

#include <deque>

struct SDL_Texture;

namespace display {
// The room that pictures have left on the chip, kept for the next of the same size. Backgrounds, sheets and
// doors come in a few sizes, and fresh memory costs ten times as much as filling it.
class SpareTextures
{
public:
	// With whatever it showed last. Null when there is none of that kind.
	static SDL_Texture* Take(int iAccess, int iWidth, int iHeight);
	// Destroys it, now or when newer ones have crowded it out.
	static void Give(SDL_Texture* pTexture);
	static void Clear() { KeepAtMost(0); }
	// While what is given may belong to a graphics context that is lost, nothing is kept.
	static void Suspend() { Clear(), s_bSuspended = true; }
	static void Resume() { s_bSuspended = false; }

private:
	struct Spare
	{
		SDL_Texture* pTexture;
		int iAccess, iWidth, iHeight;
		int pixels() const { return iWidth * iHeight; }
	};
	static void KeepAtMost(int iPixels);

	static inline std::deque<Spare> s_aSpares; // the oldest first
	static inline int s_iPixels = 0;
	static inline bool s_bSuspended = false;
};
} // namespace display
