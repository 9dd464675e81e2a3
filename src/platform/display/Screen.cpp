/*
 * Opens the SDL window and renderer, and turns the display tree into pixels, in the window or in a
 * texture. Drawing takes two steps: nodes put what they show into a Painter, which is then
 * submitted to the renderer. Frames are placed by Fit(), drawings into textures by the node and
 * the area asked for. The renderer and the list of textures are shared with TextureBase, whose
 * objects enter themselves in that list so that Close() and Restore() reach them.
 */
#include "platform/display/Screen.h"

#include <SDL.h>

#include "platform/base/Heap.h"
#include "platform/base/Trace.h"
#include "platform/display/SpareTextures.h"
#include "platform/display/Stage.h"

using namespace display;

bool Screen::Open(int iWidth, int iHeight, bool bVisible)
{
	Heap::KeepPicturesOff();
	if (!bVisible) {
		// What is not seen is not heard either.
		SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
		SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
	}
	SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
	// SDL leaves batching off when a driver is asked for by name, so it has to be asked for too.
	// These hints count only if set before the renderer is created.
	SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
	SDL_SetHint(SDL_HINT_RENDER_VSYNC, bVisible ? "1" : "0");
	if (SDL_InitSubSystem(SDL_INIT_VIDEO) == 0)
		s_pWindow =
			SDL_CreateWindow("Quillmere", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, iWidth, iHeight,
							 (bVisible ? SDL_WINDOW_RESIZABLE : 0) | SDL_WINDOW_ALLOW_HIGHDPI);
	if (s_pWindow)
		s_pRenderer = SDL_CreateRenderer(s_pWindow, -1, SDL_RENDERER_TARGETTEXTURE);
	// A failure in either step before ends up here, as each needs the pointer or the result of the
	// last.
	if (!s_pRenderer)
		Trace(std::string("Screen.Open() : ") + SDL_GetError());
	return s_pRenderer != nullptr;
}

void Screen::Close()
{
	// The order matters: free() passes the textures to SpareTextures, Clear() destroys them, and
	// only then may the renderer go, which takes its textures with it.
	for (TextureBase* pTexture : std::vector(s_aTextures))
		pTexture->free();
	SpareTextures::Clear();
	if (s_pRenderer)
		SDL_DestroyRenderer(std::exchange(s_pRenderer, nullptr));
	if (s_pWindow)
		SDL_DestroyWindow(std::exchange(s_pWindow, nullptr));
	SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

int Screen::Width()
{
	int w = 0, h = 0;
	SDL_GetRendererOutputSize(s_pRenderer, &w, &h);
	return w;
}

int Screen::Height()
{
	int w = 0, h = 0;
	SDL_GetRendererOutputSize(s_pRenderer, &w, &h);
	return h;
}

// The whole stage, as large as it goes, in the middle.
Matrix Screen::Fit()
{
	Stage* pStage = Stage::Instance();
	// The smaller ratio lets both sides fit. A stage of 1024 x 640 on 2048 x 1536 pixels gets
	// min(2, 2.4) = 2, and (1536 - 1280) / 2 = 128 pixels above it. Rounding down keeps the offset
	// on whole pixels.
	double fScale = std::min(Width() / pStage->stageWidth(), Height() / pStage->stageHeight());
	return {fScale,
			0,
			0,
			fScale,
			std::floor((Width() - pStage->stageWidth() * fScale) / 2),
			std::floor((Height() - pStage->stageHeight() * fScale) / 2)};
}

Point Screen::ToStage(double x, double y)
{
	int w = 0, h = 0;
	SDL_GetWindowSize(s_pWindow, &w, &h);
	// SDL gives places in window units, which a dense screen has fewer of than pixels. With 1024
	// units for 2048 pixels the density is 2, and x = 100 is pixel 200 before the fit is undone.
	double fDensity = w > 0 ? double(Width()) / w : 1;
	return Fit().inverted().apply(x * fDensity, y * fDensity);
}

Rectangle Screen::ToWindow(const Rectangle& onStage)
{
	if (!s_pWindow)
		return onStage;
	int w = 0, h = 0;
	SDL_GetWindowSize(s_pWindow, &w, &h);
	double fDensity = Width() > 0 ? double(w) / Width() : 1;
	return Fit().then(Matrix::scaling(fDensity, fDensity)).bounds(onStage);
}

Painter& Screen::Compose()
{
	static Painter s_Painter;
	static Matrix s_Fit;
	Matrix fit = Fit();
	Stage* pStage = Stage::Instance();
	s_Painter.clear();
	// Three numbers are enough to compare, as Fit() scales both axes alike and never turns.
	bool bResized = fit.a != s_Fit.a || fit.tx != s_Fit.tx || fit.ty != s_Fit.ty;
	s_Fit = fit;
	// In a window of another shape, what waits beside the stage must not show in the bars.
	Rectangle stage = fit.bounds({0, 0, pStage->stageWidth(), pStage->stageHeight()});
	if (fit.tx > 0 || fit.ty > 0)
		s_Painter.setClip(&stage);
	pStage->render(s_Painter, fit, static_cast<float>(pStage->alpha()), bResized);
	if (pStage->overlay())
		pStage->overlay()->DrawOver(s_Painter, fit);
	return s_Painter;
}

void Screen::Rehearse()
{
	// The flag stays set here, so a later Draw() still paints the change.
	if (s_pRenderer && Node::s_bChanged)
		Compose();
}

void Screen::Draw()
{
	if (!s_pRenderer || !Node::s_bChanged)
		return;
	// Cleared before composing, so that a change reported during the drawing brings another frame.
	Node::s_bChanged = false;
	Painter& painter = Compose();
	SDL_SetRenderDrawBlendMode(s_pRenderer, SDL_BLENDMODE_NONE);
	SDL_SetRenderDrawColor(s_pRenderer, 0, 0, 0, 255);
	SDL_RenderClear(s_pRenderer);
	painter.submit(s_pRenderer);
	SDL_RenderPresent(s_pRenderer);
}

void Screen::DrawOn(const Ref<TextureBase>& target, Node& node, const Rectangle& area, double fScale,
					Overlay* pOver)
{
	if (!target->native())
		return;
	Painter painter;
	// The node's own transformation is undone, then the area's corner is moved to the texture's.
	// With area.x = 10 and a scale of 2, local x = 10 lands on 10 * 2 - 20 = 0.
	Matrix place = node.transformationMatrix().inverted().then(
		{fScale, 0, 0, fScale, -area.x * fScale, -area.y * fScale});
	node.render(painter, place, 1, true);
	if (pOver)
		pOver->DrawOver(painter, place);
	SDL_Texture* pBefore = SDL_GetRenderTarget(s_pRenderer);
	SDL_SetRenderTarget(s_pRenderer, target->native());
	SDL_SetRenderDrawBlendMode(s_pRenderer, SDL_BLENDMODE_NONE);
	SDL_SetRenderDrawColor(s_pRenderer, 0, 0, 0, 0);
	SDL_RenderClear(s_pRenderer);
	painter.submit(s_pRenderer);
	SDL_SetRenderTarget(s_pRenderer, pBefore);
	// Everything inside has been placed for this drawing; the next frame places it for the screen again.
	node.render(painter, node.parent() ? node.parent()->matrixTo(nullptr).then(Fit()) : Fit(), 1, true);
	// What the second render has put into the painter is not submitted; it only places the nodes.
	Node::Changed();
}

static int PixelsOf(double fPoints, double fScale)
{
	// Rounded up, so that a part of a pixel still has room: 10.2 points at scale 2 make 21 pixels.
	// At least 1, since TextureBase creates nothing for an empty size.
	return std::clamp(static_cast<int>(std::ceil(fPoints * fScale)), 1, Pixels::kiSizeMax);
}

Ref<Texture> Screen::DrawToTexture(Node& node, const Rectangle& area, double fScale)
{
	auto target = New<TextureBase>(PixelsOf(area.width, fScale), PixelsOf(area.height, fScale));
	DrawOn(target, node, area, fScale);
	return New<Texture>(target);
}

// Reads whatever target is set at the moment, so the size passed must be that target's.
static Ref<Pixels> Read(SDL_Renderer* pRenderer, int iWidth, int iHeight)
{
	Ref<Pixels> pixels = New<Pixels>(iWidth, iHeight);
	Heap::WillFill(pixels->data(), size_t(iWidth) * iHeight * 4);
	SDL_RenderReadPixels(pRenderer, nullptr, SDL_PIXELFORMAT_ARGB8888, pixels->data(), iWidth * 4);
	return pixels;
}

static Ref<Pixels> Read(SDL_Renderer* pRenderer, const TextureBase& target)
{
	SDL_SetRenderTarget(pRenderer, target.native());
	Ref<Pixels> pixels = Read(pRenderer, target.m_iWidth, target.m_iHeight);
	SDL_SetRenderTarget(pRenderer, nullptr);
	return pixels;
}

Ref<Pixels> Screen::DrawToPixels(Node& node, const Rectangle& area, double fScale)
{
	auto target = New<TextureBase>(PixelsOf(area.width, fScale), PixelsOf(area.height, fScale));
	DrawOn(target, node, area, fScale);
	return Read(s_pRenderer, *target);
}

Ref<Pixels> Screen::ReadBack(const Texture& drawn) { return Read(s_pRenderer, *drawn.base()); }

bool Screen::IsDrawnAt(Node& node, const Point& onStage, int iNarrow)
{
	constexpr double kfSolid = 0.6; // a shadow is thinner
	const Point point = node.globalToLocal(onStage.x, onStage.y);
	if (!IsOpen() || !node.visible() || !node.bounds(&node).contains(point.x, point.y))
		return false;
	// An odd size puts the point into the middle pixel: iNarrow = 2 gives 5 x 5 pixels with the
	// point in (2, 2).
	const double fSize = 2 * iNarrow + 1;
	const Ref<Pixels> about = DrawToPixels(node, {point.x - fSize / 2, point.y - fSize / 2, fSize, fSize});
	auto meetsIt = [&](int dx, int dy) {
		// The node is drawn here without its own alpha, so that is multiplied in. At alpha 0.5 a
		// full 255 counts as 127.5, below the limit of 153.
		for (int i = 0; i <= iNarrow; ++i)
			if ((about->getPixel(iNarrow + i * dx, iNarrow + i * dy) >> 24) * node.alpha() > 255 * kfSolid)
				return true;
		return false;
	};
	// Solid pixels must lie on two opposite sides, so a point just outside an edge fails. With
	// iNarrow = 0 all four calls look at the same pixel.
	return (meetsIt(-1, 0) && meetsIt(1, 0)) || (meetsIt(0, -1) && meetsIt(0, 1));
}

Ref<Pixels> Screen::Picture()
{
	Stage* pStage = Stage::Instance();
	double w = pStage->stageWidth(), h = pStage->stageHeight();
	auto target = New<TextureBase>(PixelsOf(w, 1), PixelsOf(h, 1));
	// Drawn anew at one pixel per point, so the bars and the screen's scale are not in it.
	DrawOn(target, *pStage, {0, 0, w, h}, 1, pStage->overlay());
	return Read(s_pRenderer, *target);
}

void Screen::Restore()
{
	++s_iContext;
	// Must come before the loop: restore() frees each old texture first, and one from the lost
	// context must not be handed out again.
	SpareTextures::Suspend();
	// An owner's restore operation may create or destroy textures. The copy keeps the loop valid,
	// and the search skips those that are gone by now.
	for (TextureBase* pTexture : std::vector(s_aTextures))
		if (std::find(s_aTextures.begin(), s_aTextures.end(), pTexture) != s_aTextures.end())
			pTexture->restore();
	SpareTextures::Resume();
	Node::Changed();
}
