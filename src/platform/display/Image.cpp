/*
 * Turns images, plain and rounded rectangles and stretchable frames into four-cornered pieces for
 * the painter. Each render first has place bring the node's matrix up to date, then lays out
 * corners in the node's own space, which Corner carries to the screen. Textured pieces go through
 * AddPiece; the others pass no texture and show their vertex colour alone.
 */
#include "platform/display/Image.h"

#include <numbers>

using namespace display;

static void Corner(Painter::Vertex& vertex, const Matrix& m, double x, double y, float u, float v,
				   uint32_t uiColour)
{
	vertex = {float(m.a * x + m.c * y + m.tx), float(m.b * x + m.d * y + m.ty), uiColour, u, v};
}

// One upright piece of a texture: places in the node's space, and on the picture.
static void AddPiece(Painter& painter, const Texture& texture, const Matrix& m, double x0, double y0,
					 double x1, double y1, float u0, float v0, float u1, float v1, uint32_t uiColour)
{
	Painter::Vertex* p = painter.add(texture.base());
	Corner(p[0], m, x0, y0, u0, v0, uiColour);
	Corner(p[1], m, x1, y0, u1, v0, uiColour);
	Corner(p[2], m, x1, y1, u1, v1, uiColour);
	Corner(p[3], m, x0, y1, u0, v1, uiColour);
}

void Image::readjustSize()
{
	m_fWidth = m_pTexture ? m_pTexture->width() : 0;
	m_fHeight = m_pTexture ? m_pTexture->height() : 0;
	Changed();
}

void Image::dispose()
{
	Node::dispose();
	m_pTexture = nullptr;
}

void Image::render(Painter& painter, const Matrix& parent, float fAlpha, bool bMoved)
{
	// Needed even when nothing is drawn: a parent's move is announced through bMoved, and if it
	// were missed here, a texture set later would show at the old place.
	const Matrix& here = place(parent, bMoved);
	if (!m_pTexture || m_pTexture->width() == 0 || m_pTexture->height() == 0)
		return;
	const Texture& t = *m_pTexture;
	// The shown size can differ from the texture's after setTexture: 100 shown for a texture 200
	// wide gives 0.5, which also scales the drawn region.
	double sx = m_fWidth / t.width(), sy = m_fHeight / t.height();
	const Rectangle& r = t.m_Drawn;
	Blend eBlend = painter.blend();
	if (m_eBlend != Blend::Inherit)
		painter.setBlend(m_eBlend);
	AddPiece(painter, t, here, r.x * sx, r.y * sy, r.right() * sx, r.bottom() * sy, t.u0, t.v0, t.u1, t.v1,
			 Painter::Colour(0xFFFFFF, fAlpha));
	// Nodes drawn after this one must find the blend mode they would have had without it.
	painter.setBlend(eBlend);
}

void Quad::render(Painter& painter, const Matrix& parent, float fAlpha, bool bMoved)
{
	const Matrix& here = place(parent, bMoved);
	uint32_t uiColour = Painter::Colour(m_uiColour, fAlpha);
	Painter::Vertex* p = painter.add(nullptr);
	Corner(p[0], here, 0, 0, 0, 0, uiColour);
	Corner(p[1], here, m_fWidth, 0, 0, 0, uiColour);
	Corner(p[2], here, m_fWidth, m_fHeight, 0, 0, uiColour);
	Corner(p[3], here, 0, m_fHeight, 0, 0, uiColour);
}

// The radius is held between 0 and half the shorter side, so opposite corners cannot overlap: 30
// on a 100 by 20 rectangle becomes 10.
RoundedQuad::RoundedQuad(double fWidth, double fHeight, double fRadius, uint32_t uiRGB)
	: Quad(fWidth, fHeight, uiRGB), m_fRadius(std::max(0.0, std::min({fRadius, fWidth / 2, fHeight / 2})))
{}

void RoundedQuad::render(Painter& painter, const Matrix& parent, float fAlpha, bool bMoved)
{
	// Upright slices: two for each step of the corners, one for the middle.
	constexpr int kiSteps = 8;
	const Matrix& here = place(parent, bMoved);
	uint32_t uiColour = Painter::Colour(m_uiColour, fAlpha);
	double r = m_fRadius, fBefore = 0, fInsetBefore = r;
	// A slice runs from x0 to x1, and its insets are measured from the top and mirrored at the
	// bottom, so one call fills both the upper and the lower corner.
	auto slice = [&](double x0, double in0, double x1, double in1) {
		Painter::Vertex* p = painter.add(nullptr);
		Corner(p[0], here, x0, in0, 0, 0, uiColour);
		Corner(p[1], here, x1, in1, 0, 0, uiColour);
		Corner(p[2], here, x1, m_fHeight - in1, 0, 0, uiColour);
		Corner(p[3], here, x0, m_fHeight - in0, 0, 0, uiColour);
	};
	// Each step of each corner fades out over a point, or its edge would be a stair.
	auto fringe = [&](Point from, Point to, double fOutFrom, double fOutTo) {
		for (int iCorner = 0; iCorner < 4; ++iCorner) {
			auto at = [&](Painter::Vertex& vertex, Point on, double fOut, uint32_t uiShade) {
				// Pushes the point away from the corner's centre at (r, r). With r = 10 a solid
				// edge point lies 9.4 from the centre and moves out by 0.94. The bits of iCorner
				// then mirror it to the other sides.
				double x = on.x + (on.x - r) * fOut / r, y = on.y + (on.y - r) * fOut / r;
				Corner(vertex, here, iCorner & 1 ? m_fWidth - x : x, iCorner & 2 ? m_fHeight - y : y, 0, 0,
					   uiShade);
			};
			Painter::Vertex* p = painter.add(nullptr);
			at(p[0], from, 0, uiColour), at(p[1], to, 0, uiColour);
			at(p[2], to, fOutTo, 0), at(p[3], from, fOutFrom, 0);
		}
	};
	// Eight steps sweep a quarter turn. A radius of 0 skips them, as fringe divides by r, and the
	// last slice alone fills the rectangle.
	for (int i = 1; i <= kiSteps && r > 0; ++i) {
		double fAngle = i * std::numbers::pi / 2 / kiSteps;
		// The last step uses the full radius so that its inset is 0 and it meets the straight
		// edge: r = 10 gives 3.35 for both x and inset at step 4, and x = 10, inset 0 at step 8.
		double fSolid = i < kiSteps ? std::max(0.0, r - 0.6) : r; // the fringe makes up for it
		double x = r - fSolid * std::cos(fAngle), fInset = r - fSolid * std::sin(fAngle);
		slice(fBefore, fInsetBefore, x, fInset);
		slice(m_fWidth - x, fInset, m_fWidth - fBefore, fInsetBefore);
		// The fringe narrows to nothing at both ends of the arc, where the straight edges begin,
		// so it does not stick out beyond them.
		fringe({fBefore, fInsetBefore}, {x, fInset}, i > 1, i < kiSteps);
		fBefore = x, fInsetBefore = fInset;
	}
	slice(r, 0, m_fWidth - r, 0);
}

// The texture must not be null, since the frame starts at its size. That is read from the member
// because the parameter has already been moved from.
NineSlice::NineSlice(Ref<Texture> texture, const Rectangle& centre)
	: m_pTexture(std::move(texture)),
	  m_Centre(centre),
	  m_fWidth(m_pTexture->width()),
	  m_fHeight(m_pTexture->height())
{}

void NineSlice::dispose()
{
	Node::dispose();
	m_pTexture = nullptr;
}

void NineSlice::render(Painter& painter, const Matrix& parent, float fAlpha, bool bMoved)
{
	const Matrix& here = place(parent, bMoved);
	if (!m_pTexture)
		return;
	const Texture& t = *m_pTexture;
	// The cuts, on the picture and on the frame. A frame smaller than its corners squeezes them.
	auto cuts = [](double fPicture, double fFrame, double fFrom, double fTo, double(&from)[4],
				   double(&to)[4]) {
		// k is 1 while both borders fit. The tiny lower limit avoids a division by zero when there
		// are no borders.
		double fEnd = fPicture - fTo, k = std::min(1.0, fFrame / std::max(1e-9, fFrom + fEnd));
		// A picture 30 wide with the stretch region from 10 to 20 is cut on a frame of 100 at 0,
		// 10, 90, 100. On a frame of 10, k is 0.5 and the cuts 0, 5, 5, 10 leave no middle.
		double f[4] = {0, fFrom, fTo, fPicture}, g[4] = {0, fFrom * k, fFrame - fEnd * k, fFrame};
		std::copy(f, f + 4, from), std::copy(g, g + 4, to);
	};
	double px[4], py[4], fx[4], fy[4];
	cuts(t.width(), m_fWidth, m_Centre.x, m_Centre.right(), px, fx);
	cuts(t.height(), m_fHeight, m_Centre.y, m_Centre.bottom(), py, fy);
	const Rectangle& r = t.m_Drawn;
	uint32_t uiColour = Painter::Colour(0xFFFFFF, fAlpha);
	for (int j = 0; j < 3; ++j)
		for (int i = 0; i < 3; ++i) {
			// Trimmed borders are not on the picture: only what the drawn region shares with the piece shows.
			double ax = std::max(px[i], r.x), bx = std::min(px[i + 1], r.right());
			double ay = std::max(py[j], r.y), by = std::min(py[j + 1], r.bottom());
			// Besides skipping what would not show, this ensures that the widths and heights
			// divided by below are above zero.
			if (bx <= ax || by <= ay || fx[i + 1] <= fx[i] || fy[j + 1] <= fy[j])
				continue;
			double kx = (fx[i + 1] - fx[i]) / (px[i + 1] - px[i]),
				   ky = (fy[j + 1] - fy[j]) / (py[j + 1] - py[j]);
			// The texture coordinates span the drawn region and not the whole picture, so
			// positions are taken relative to r.
			auto u = [&](double x) { return t.u0 + float((x - r.x) / r.width) * (t.u1 - t.u0); };
			auto v = [&](double y) { return t.v0 + float((y - r.y) / r.height) * (t.v1 - t.v0); };
			AddPiece(painter, t, here, fx[i] + (ax - px[i]) * kx, fy[j] + (ay - py[j]) * ky,
					 fx[i] + (bx - px[i]) * kx, fy[j] + (by - py[j]) * ky, u(ax), v(ay), u(bx), v(by),
					 uiColour);
		}
}
