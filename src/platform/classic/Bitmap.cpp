/*
 * Shows the pixels in two ways: drawContent paints them with cairo, while renderContent hands a
 * textured image to the painter. Textures are looked up by the address of the pixels, so bitmaps
 * with the same pixels find the same one.
 */
#include "platform/classic/Bitmap.h"

#include <cairo.h>

#include <unordered_map>

using namespace classic;

// Ten stars of one picture share one texture. It keeps the pixels, so their address stays theirs.
static Ref<display::Texture> TextureOf(const Ref<Pixels>& pixels)
{
	static std::unordered_map<const Pixels*, Weak<display::Texture>> s_aTextures;
	// The map only watches its textures and keeps none alive. Entries of dead ones go first, since
	// their pixels' address may by now belong to others.
	std::erase_if(s_aTextures, [](const auto& entry) { return !entry.second; });
	if (Ref<display::Texture> known = s_aTextures[pixels].Lock())
		return known;
	Ref<display::Texture> texture = New<display::Texture>(pixels);
	s_aTextures[pixels] = texture;
	return texture;
}

Rectangle Bitmap::localBounds() const
{
	return m_pPixels ? Rectangle{0, 0, double(m_pPixels->width()), double(m_pPixels->height())} : Rectangle{};
}

void Bitmap::drawContent(cairo_t* pCairo, double fAlpha) const
{
	if (!m_pPixels || m_pPixels->width() == 0 || m_pPixels->height() == 0)
		return;
	cairo_surface_t* pSurface = m_pPixels->CreateSurface();
	cairo_set_source_surface(pCairo, pSurface, 0, 0);
	cairo_paint_with_alpha(pCairo, fAlpha);
	cairo_surface_destroy(pSurface);
	cairo_set_source_rgb(pCairo, 0, 0, 0); // the surface must not outlive this call
}

void Bitmap::renderContent(display::Painter& painter, const Matrix& here, float fAlpha)
{
	if (!m_pPixels)
		return;
	// Made at the first rendering and kept until setBitmapData drops it.
	if (!m_pImage)
		m_pImage = New<display::Image>(TextureOf(m_pPixels));
	m_pImage->render(painter, here, fAlpha, true);
}
