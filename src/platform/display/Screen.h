#pragma once

#include <string>

#include "platform/display/Texture.h"

struct SDL_Renderer;
struct SDL_Window;
union SDL_Event;

namespace display {
class Node;
class Overlay;
class Painter;

// The device's screen and its graphics context. It outlives every game played on it.
class Screen
{
public:
	// Without a display the same renderer draws into memory. False, with a trace line, when there is none at
	// all.
	static bool Open(int iWidth, int iHeight, bool bVisible);
	static void Close();
	static bool IsOpen() { return s_pRenderer != nullptr; }
	static SDL_Renderer* Renderer() { return s_pRenderer; }

	static int Width(); // in pixels
	static int Height();
	static double PixelsPerPoint() { return IsOpen() ? Fit().a : 1; }
	// Draws the stage, fitted to the screen. A frame in which nothing has changed is not drawn again.
	static void Draw();
	// Does all that a drawing does to the tree, and paints nothing: without a GPU the pixels are nearly all
	// of the cost.
	static void Rehearse();
	// From a place in the window to the stage's points.
	static Point ToStage(double x, double y);
	static Rectangle ToWindow(const Rectangle& onStage);

	// Any part of the tree as pixels, or as a texture: `area` is in the node's own space.
	static Ref<Pixels> DrawToPixels(Node& node, const Rectangle& area, double fScale = 1);
	static Ref<Texture> DrawToTexture(Node& node, const Rectangle& area, double fScale = 1);
	// The pixels of what DrawToTexture has made. It waits for the chip, so it is best asked a frame later.
	static Ref<Pixels> ReadBack(const Texture& drawn);
	// Whether the node itself is solid at a point of the stage, whatever stands before it. A shadow and the
	// air about a picture are not, and neither is a hole, unless it is narrow: no more than that to either
	// side.
	static bool IsDrawnAt(Node& node, const Point& onStage, int iNarrow = 0);
	// What the screen shows now.
	static Ref<Pixels> Picture();

	// The chip has lost all pictures: they are made again.
	static void Restore();
	// Another number after every loss.
	static int Context() { return s_iContext; }
	// How many pictures are on the chip, for those who look for leaks.
	static int TextureCount() { return static_cast<int>(s_aTextures.size()); }

private:
	friend class TextureBase;
	static Matrix Fit();
	static Painter& Compose();
	static void DrawOn(const Ref<TextureBase>& target, Node& node, const Rectangle& area, double fScale,
					   Overlay* pOver = nullptr);

	static inline SDL_Window* s_pWindow = nullptr;
	static inline SDL_Renderer* s_pRenderer = nullptr;
	static inline std::vector<TextureBase*> s_aTextures;
	static inline int s_iContext = 1;
};
} // namespace display
