#pragma once

#include <cstdint>
#include <vector>

#include "platform/display/Geometry.h"
#include "platform/display/Texture.h"

struct SDL_Renderer;

namespace display {
enum class Blend : uint8_t
{
	Inherit,
	Normal,
	None, // pixels are written as they are
};

// Gathers everything that a frame shows as four-cornered pieces in one buffer and hands it to the renderer in
// as few runs as texture, blend mode and clip allow.
class Painter
{
public:
	struct Vertex
	{
		float x, y;
		uint32_t uiColour; // red in the lowest byte, multiplied by the alpha
		float u, v;
	};

	void clear();
	void submit(SDL_Renderer* pRenderer) const;

	// Room for one piece: four corners in the order upper left, upper right, lower right, lower left.
	Vertex* add(const TextureBase* pTexture)
	{
		if (m_aRuns.empty() || m_aRuns.back().pTexture != pTexture || m_bNewRun)
			startRun(pTexture);
		if (m_iCount + 4 > m_aVertices.size())
			m_aVertices.resize(std::max<size_t>(1024, m_aVertices.size() * 2));
		m_iCount += 4;
		return &m_aVertices[m_iCount - 4];
	}

	Blend blend() const { return m_eBlend; }
	void setBlend(Blend eBlend)
	{
		m_bNewRun |= eBlend != m_eBlend;
		m_eBlend = eBlend;
	}
	const Rectangle* clip() const { return m_bClipped ? &m_Clip : nullptr; }
	void setClip(const Rectangle* pClip);

	static uint32_t Colour(uint32_t uiRGB, float fAlpha)
	{
		auto channel = [&](int iShift) {
			return static_cast<uint32_t>((uiRGB >> iShift & 255) * fAlpha + 0.5f);
		};
		return channel(16) | channel(8) << 8 | channel(0) << 16 |
			   static_cast<uint32_t>(255 * fAlpha + 0.5f) << 24;
	}

private:
	struct Run
	{
		const TextureBase* pTexture;
		size_t iFirst;
		Blend eBlend;
		bool bClipped;
		Rectangle Clip;
	};
	void startRun(const TextureBase* pTexture);

	std::vector<Vertex> m_aVertices;
	size_t m_iCount = 0;
	std::vector<Run> m_aRuns;
	Blend m_eBlend = Blend::Normal;
	bool m_bNewRun = false, m_bClipped = false;
	Rectangle m_Clip;
};
} // namespace display
