/*
 * Keeps textures nobody uses and hands them out again for the same access and exact size.
 * TextureBase gives them in free() and takes them in create(). s_iPixels must stay the sum over
 * the queue.
 */
#include "platform/display/SpareTextures.h"

#include <SDL.h>

#include <algorithm>

using namespace display;

// In pixels: 64 KB and 40 MB.
static constexpr int kiSmallestSpare = 16 << 10, kiAllSpares = 10 << 20;

SDL_Texture* SpareTextures::Take(int iAccess, int iWidth, int iHeight)
{
	const auto found = std::ranges::find_if(s_aSpares, [&](const Spare& spare) {
		return spare.iAccess == iAccess && spare.iWidth == iWidth && spare.iHeight == iHeight;
	});
	if (found == s_aSpares.end())
		return nullptr;
	const Spare spare = *found;
	s_aSpares.erase(found);
	s_iPixels -= spare.pixels();
	return spare.pTexture;
}

void SpareTextures::Give(SDL_Texture* pTexture)
{
	Spare spare{pTexture, 0, 0, 0};
	SDL_QueryTexture(pTexture, nullptr, &spare.iAccess, &spare.iWidth, &spare.iHeight);
	if (s_bSuspended || spare.pixels() < kiSmallestSpare)
		return SDL_DestroyTexture(pTexture);
	s_aSpares.push_back(spare);
	s_iPixels += spare.pixels();
	KeepAtMost(kiAllSpares);
}

void SpareTextures::KeepAtMost(int iPixels)
{
	// The oldest go first. No spare is without pixels, so at a limit of 0 the sum runs out
	// together with the queue.
	for (; s_iPixels > iPixels; s_aSpares.pop_front()) {
		s_iPixels -= s_aSpares.front().pixels();
		SDL_DestroyTexture(s_aSpares.front().pTexture);
	}
}
