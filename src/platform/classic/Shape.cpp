/*
 * Draws one Graphics, stretching it in nine parts when a grid is set and the shape is scaled, so
 * that the corners keep their size. Both the cairo way and the screen way end in drawContent(),
 * the latter through m_Drawing.
 */
#include "platform/classic/Shape.h"

#include <cairo.h>

using namespace classic;

void Shape::drawContent(cairo_t* pCairo, double fAlpha) const
{
	if (graphics.isEmpty())
		return;
	if (!m_Grid || (scaleX() == 1 && scaleY() == 1) || scaleX() == 0 || scaleY() == 0)
		return graphics.draw(pCairo, fAlpha);

	// The cuts, on the drawing and where they go before the shape's own scale.
	Rectangle all = graphics.bounds();
	auto cuts = [](double fStart, double fFrom, double fTo, double fEnd, double fScale, double(&from)[4],
				   double(&to)[4]) {
		// k shrinks the borders so that the scale brings them back to size. For 0, 10, 90, 100 at
		// scale 2 it is 0.5: the cuts go to 0, 5, 95, 100 and, once scaled, to 0, 10, 190, 200. At
		// scale 0.1 it stops at 5, where the borders meet.
		double k =
			std::min(1 / std::abs(fScale), (fEnd - fStart) / std::max(1e-9, fFrom - fStart + fEnd - fTo));
		double f[4] = {fStart, fFrom, fTo, fEnd};
		double t[4] = {fStart, fStart + (fFrom - fStart) * k, fEnd - (fEnd - fTo) * k, fEnd};
		std::copy(f, f + 4, from), std::copy(t, t + 4, to);
	};
	double fx[4], fy[4], tx[4], ty[4];
	cuts(all.x, m_Grid->x, m_Grid->right(), all.right(), scaleX(), fx, tx);
	cuts(all.y, m_Grid->y, m_Grid->bottom(), all.bottom(), scaleY(), fy, ty);
	for (int j = 0; j < 3; ++j)
		for (int i = 0; i < 3; ++i) {
			double w = tx[i + 1] - tx[i], h = ty[j + 1] - ty[j], fw = fx[i + 1] - fx[i],
				   fh = fy[j + 1] - fy[j];
			if (w <= 0 || h <= 0 || fw <= 0 || fh <= 0)
				continue;
			cairo_save(pCairo);
			cairo_set_antialias(pCairo, CAIRO_ANTIALIAS_NONE); // the pieces meet without a seam
			cairo_rectangle(pCairo, tx[i], ty[j], w, h);
			cairo_clip(pCairo);
			cairo_set_antialias(pCairo, CAIRO_ANTIALIAS_DEFAULT);
			// These act from the last to the first: the part's corner goes to 0, 0, is scaled,
			// then moved to its new place.
			cairo_translate(pCairo, tx[i], ty[j]);
			cairo_scale(pCairo, w / fw, h / fh);
			cairo_translate(pCairo, -fx[i], -fy[j]);
			graphics.draw(pCairo, fAlpha);
			cairo_restore(pCairo);
		}
}

void Shape::renderContent(display::Painter& painter, const Matrix& here, float fAlpha)
{
	if (graphics.isEmpty())
		return;
	m_Drawing.render(painter, here, fAlpha, graphics.bounds(), [this](Pixels& pixels, const Matrix& m) {
		cairo_surface_t* pSurface = pixels.CreateSurface();
		cairo_t* pCairo = cairo_create(pSurface);
		cairo_translate(pCairo, m.tx, m.ty);
		cairo_scale(pCairo, m.a, m.d);
		Shape::drawContent(pCairo, 1);
		cairo_destroy(pCairo);
		cairo_surface_destroy(pSurface);
	});
}
