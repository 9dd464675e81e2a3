/*
 * Collects a frame's pieces in one vertex buffer, divided into runs, and sends them to SDL. Blend
 * mode and clip apply to what is added after they are set: a change only marks that a new run is
 * due, and the next add opens it. clear comes before a frame's pieces, submit after them.
 */
#include "platform/display/Painter.h"

#include <SDL.h>

#include <span>

using namespace display;

void Painter::clear()
{
	// Only the count goes back to 0; the buffer keeps its size for the next frame.
	m_iCount = 0;
	m_aRuns.clear();
	m_eBlend = Blend::Normal;
	m_bNewRun = m_bClipped = false;
}

void Painter::startRun(const TextureBase* pTexture)
{
	// A run stores just its first vertex, as it ends where the next one starts.
	m_aRuns.push_back({pTexture, m_iCount, m_eBlend, m_bClipped, m_Clip});
	m_bNewRun = false;
}

void Painter::setClip(const Rectangle* pClip)
{
	m_bNewRun = true;
	m_bClipped = pClip != nullptr;
	if (pClip)
		m_Clip = *pClip;
}

// Folded panels and the far end of a room lie beside the screen, and every run is a call to the chip. What is
// in view usually shows by its first piece.
static bool IsInView(std::span<const Painter::Vertex> vertices, const Rectangle& view)
{
	for (size_t i = 0; i < vertices.size(); i += 4) {
		const Painter::Vertex* p = &vertices[i];
		const auto [left, right] = std::minmax({p[0].x, p[1].x, p[2].x, p[3].x});
		const auto [top, bottom] = std::minmax({p[0].y, p[1].y, p[2].y, p[3].y});
		// The box around the piece is tested, so a turned piece beside a corner may pass, which
		// costs only a call.
		if (right > view.x && left < view.right() && bottom > view.y && top < view.bottom())
			return true;
	}
	return false;
}

// Every piece is two triangles over its four corners, so one list of indices serves all runs.
static const std::vector<int>& Indices(size_t iPieces)
{
	static std::vector<int> s_aIndices;
	// Only missing pieces are appended. Piece 1 gets 4, 5, 6 and 6, 7, 4.
	for (int i = static_cast<int>(s_aIndices.size() / 6); i < static_cast<int>(iPieces); ++i)
		for (int iCorner : {0, 1, 2, 2, 3, 0})
			s_aIndices.push_back(i * 4 + iCorner);
	return s_aIndices;
}

void Painter::submit(SDL_Renderer* pRenderer) const
{
	// The colours already contain their alpha, so the source counts in full and what lies beneath
	// by one minus alpha.
	static const SDL_BlendMode s_Premultiplied = SDL_ComposeCustomBlendMode(
		SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
		SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
	SDL_Rect whole;
	SDL_RenderGetViewport(pRenderer, &whole);
	const Rectangle target{0, 0, double(whole.w), double(whole.h)};
	bool bClipped = false;
	for (size_t i = 0; i < m_aRuns.size(); ++i) {
		const Run& run = m_aRuns[i];
		const size_t iEnd = i + 1 < m_aRuns.size() ? m_aRuns[i + 1].iFirst : m_iCount;
		const std::span vertices(m_aVertices.data() + run.iFirst, iEnd - run.iFirst);
		if (!IsInView(vertices, run.bClipped ? run.Clip : target))
			continue;
		SDL_Texture* pTexture = run.pTexture ? run.pTexture->native() : nullptr;
		// Without this the pieces would show as plain coloured areas.
		if (run.pTexture && !pTexture)
			continue;
		// An unclipped run needs the call only to lift the clip of an earlier one.
		if (run.bClipped || bClipped) {
			SDL_Rect clip{int(std::floor(run.Clip.x)), int(std::floor(run.Clip.y)),
						  int(std::ceil(run.Clip.width)), int(std::ceil(run.Clip.height))};
			SDL_RenderSetClipRect(pRenderer, run.bClipped ? &clip : nullptr);
			bClipped = run.bClipped;
		}
		SDL_BlendMode eBlend = run.eBlend == Blend::None ? SDL_BLENDMODE_NONE : s_Premultiplied;
		if (pTexture)
			SDL_SetTextureBlendMode(pTexture, eBlend);
		else
			SDL_SetRenderDrawBlendMode(pRenderer, eBlend);
		// There is always a first vertex, because a run is opened only by add, which puts a piece
		// in it.
		const Vertex& first = vertices.front();
		const int iPieces = int(vertices.size() / 4);
		SDL_RenderGeometryRaw(pRenderer, pTexture, &first.x, sizeof(Vertex),
							  reinterpret_cast<const SDL_Color*>(&first.uiColour), sizeof(Vertex), &first.u,
							  sizeof(Vertex), iPieces * 4, Indices(iPieces).data(), iPieces * 6, sizeof(int));
	}
	if (bClipped)
		SDL_RenderSetClipRect(pRenderer, nullptr);
}
