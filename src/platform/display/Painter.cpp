#include "platform/display/Painter.h"

#include <SDL.h>

using namespace display;

void Painter::clear()
{
	m_iCount = 0;
	m_aRuns.clear();
	m_eBlend = Blend::Normal;
	m_bNewRun = m_bClipped = false;
}

void Painter::startRun(const TextureBase* pTexture)
{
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

// Every piece is two triangles over its four corners, so one list of indices serves all runs.
static const std::vector<int>& Indices(size_t iPieces)
{
	static std::vector<int> s_aIndices;
	for (int i = static_cast<int>(s_aIndices.size() / 6); i < static_cast<int>(iPieces); ++i)
		for (int iCorner : {0, 1, 2, 2, 3, 0})
			s_aIndices.push_back(i * 4 + iCorner);
	return s_aIndices;
}

void Painter::submit(SDL_Renderer* pRenderer) const
{
	static const SDL_BlendMode s_Premultiplied = SDL_ComposeCustomBlendMode(
		SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
		SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
	bool bClipped = false;
	for (size_t i = 0; i < m_aRuns.size(); ++i) {
		const Run& run = m_aRuns[i];
		size_t iCount = (i + 1 < m_aRuns.size() ? m_aRuns[i + 1].iFirst : m_iCount) - run.iFirst;
		SDL_Texture* pTexture = run.pTexture ? run.pTexture->native() : nullptr;
		if (iCount == 0 || (run.pTexture && !pTexture))
			continue;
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
		const Vertex& first = m_aVertices[run.iFirst];
		SDL_RenderGeometryRaw(pRenderer, pTexture, &first.x, sizeof(Vertex),
							  reinterpret_cast<const SDL_Color*>(&first.uiColour), sizeof(Vertex), &first.u,
							  sizeof(Vertex), static_cast<int>(iCount), Indices(iCount / 4).data(),
							  static_cast<int>(iCount / 4 * 6), sizeof(int));
	}
	if (bClipped)
		SDL_RenderSetClipRect(pRenderer, nullptr);
}
