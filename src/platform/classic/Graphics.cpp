/*
 * Records drawing calls as a list of pieces and plays them back through cairo, either to paint
 * them or to ask what lies at a point. Setting a fill or line only raises m_bNewPiece; the next
 * line or curve then opens a piece with copies of both styles, so earlier pieces keep theirs. A
 * new piece begins at the pen, which is why the pen is tracked apart from the steps. Adding a step
 * drops the cached bounds and calls m_OnChange, while painting and asking leave the recording as
 * it is.
 */
#include "platform/classic/Graphics.h"

#include <cairo.h>

#include "platform/classic/Warp.h"

using namespace classic;

void Graphics::clear()
{
	m_aPieces.clear();
	m_Fill = {}, m_Line = {};
	m_fX = m_fY = 0;
	m_bNewPiece = true;
	m_Bounds.reset();
	m_OnChange();
}

void Graphics::beginFill(uint32_t uiRGB, double fAlpha)
{
	m_Fill = {};
	m_Fill.bOn = true, m_Fill.uiRGB = uiRGB, m_Fill.fAlpha = fAlpha;
	m_bNewPiece = true;
}

void Graphics::beginBitmapFill(Ref<Pixels> pixels, const Matrix& matrix, const BitmapFillOptions& options)
{
	m_Fill = {};
	// The picture counts only if it has pixels and the matrix can be inverted, as cairo puts its
	// context in error for one that can't. Otherwise the fill stays off and the outline is
	// recorded without it.
	m_Fill.bOn =
		pixels && pixels->width() > 0 && pixels->height() > 0 && matrix.a * matrix.d != matrix.b * matrix.c;
	m_Fill.pPixels = std::move(pixels), m_Fill.matrix = matrix, m_Fill.bRepeat = options.bRepeat,
	m_Fill.bSmooth = options.bSmooth;
	m_bNewPiece = true;
}

void Graphics::endFill()
{
	m_Fill = {};
	m_bNewPiece = true;
}

void Graphics::lineStyle(double fThickness, uint32_t uiRGB, double fAlpha, const std::string& sCaps,
						 const std::string& sJoints, double fMiterLimit)
{
	m_Line.bOn = fThickness > 0;
	m_Line.fThickness = fThickness, m_Line.uiRGB = uiRGB, m_Line.fAlpha = fAlpha,
	m_Line.fMiterLimit = fMiterLimit;
	m_Line.iCap = sCaps == "none"	  ? CAIRO_LINE_CAP_BUTT
				  : sCaps == "square" ? CAIRO_LINE_CAP_SQUARE
									  : CAIRO_LINE_CAP_ROUND;
	m_Line.iJoint = sJoints == "miter"	 ? CAIRO_LINE_JOIN_MITER
					: sJoints == "bevel" ? CAIRO_LINE_JOIN_BEVEL
										 : CAIRO_LINE_JOIN_ROUND;
	m_bNewPiece = true;
}

// Gives the piece that steps go into. A newly opened one starts with a Move to the pen, so a
// lineTo right after a change of style goes on from where the last one ended.
Graphics::Piece& Graphics::piece()
{
	if (std::exchange(m_bNewPiece, false)) {
		m_aPieces.push_back({m_Fill, m_Line, {}, {}, {}});
		m_aPieces.back().aSteps.push_back({Step::Move, {m_fX, m_fY}});
	}
	m_Bounds.reset();
	m_OnChange();
	return m_aPieces.back();
}

void Graphics::add(Step::Kind eKind, std::initializer_list<double> xy)
{
	Step step{eKind, {}};
	std::copy(xy.begin(), xy.end(), step.aXY);
	if (xy.size() >= 2)
		m_fX = *(xy.end() - 2), m_fY = *(xy.end() - 1);
	piece().aSteps.push_back(step);
}

void Graphics::moveTo(double x, double y)
{
	// With a new piece due only the pen moves: piece() writes the Move itself, and a change of
	// style followed by moves alone leaves no piece behind.
	if (!m_bNewPiece)
		add(Step::Move, {x, y});
	m_fX = x, m_fY = y;
}

// piece() comes first because add() moves the pen before it asks for the piece; a new piece would
// otherwise begin at the line's end.
void Graphics::lineTo(double x, double y) { piece(), add(Step::To, {x, y}); }

void Graphics::drawRect(double x, double y, double w, double h) { drawRoundRect(x, y, w, h, 0, 0); }

void Graphics::drawRoundRect(double x, double y, double w, double h, double fEllipseWidth,
							 double fEllipseHeight)
{
	double rx = std::min(fEllipseWidth, std::abs(w)) / 2, ry = std::min(fEllipseHeight, std::abs(h)) / 2;
	moveTo(x + rx, y);
	if (rx <= 0 || ry <= 0) {
		moveTo(x, y);
		lineTo(x + w, y), lineTo(x + w, y + h), lineTo(x, y + h);
		return add(Step::Close, {});
	}
	constexpr double k = 1 - 0.5522847498; // what makes four curves a circle
	double r = x + w, b = y + h;
	// The control points lie k radii from the corner. For a circle of radius 10 around 0, 0 the
	// first curve runs from 0, -10 by 5.52, -10 and 10, -5.52 to 10, 0.
	lineTo(r - rx, y), add(Step::Curve, {r - rx * k, y, r, y + ry * k, r, y + ry});
	lineTo(r, b - ry), add(Step::Curve, {r, b - ry * k, r - rx * k, b, r - rx, b});
	lineTo(x + rx, b), add(Step::Curve, {x + rx * k, b, x, b - ry * k, x, b - ry});
	lineTo(x, y + ry), add(Step::Curve, {x, y + ry * k, x + rx * k, y, x + rx, y});
	add(Step::Close, {});
}

void Graphics::drawTriangles(const std::vector<double>& aCorners, const std::vector<int>& aIndices,
							 const std::vector<double>& aUVT)
{
	// Four corners with 12 values have three each, with 8 they have two; with fewer than 8 the
	// places are ignored and the triangles are ordinary outlines.
	int iCorners = static_cast<int>(aCorners.size() / 2), iUVT = aUVT.size() >= size_t(3 * iCorners) ? 3 : 2;
	bool bPicture = m_Fill.pPixels && iCorners > 0 && aUVT.size() >= size_t(iUVT * iCorners);
	int iCount = aIndices.empty() ? iCorners : static_cast<int>(aIndices.size());
	// Triangles with places on the picture get a piece to themselves, here and again after the
	// loop, since fill() lays the picture by the piece's corners alone.
	m_bNewPiece |= bPicture;
	for (int i = 0; i + 2 < iCount; i += 3) {
		int aAt[3];
		for (int j = 0; j < 3; ++j)
			aAt[j] = aIndices.empty() ? i + j : aIndices[i + j];
		if (std::any_of(aAt, aAt + 3, [&](int at) { return at < 0 || at >= iCorners; }))
			continue;
		moveTo(aCorners[2 * aAt[0]], aCorners[2 * aAt[0] + 1]);
		lineTo(aCorners[2 * aAt[1]], aCorners[2 * aAt[1] + 1]);
		lineTo(aCorners[2 * aAt[2]], aCorners[2 * aAt[2] + 1]);
		add(Step::Close, {});
		if (bPicture)
			for (int at : aAt) {
				// Corners are stored three to a triangle, shared ones again, with x, y in one list
				// and u, v and nearness in the other; a missing nearness is 1.
				Piece& here = piece();
				here.aCorners.insert(here.aCorners.end(), {aCorners[2 * at], aCorners[2 * at + 1]});
				here.aUVT.insert(here.aUVT.end(), {aUVT[iUVT * at], aUVT[iUVT * at + 1],
												   iUVT == 3 ? aUVT[iUVT * at + 2] : 1.0});
			}
	}
	m_bNewPiece |= bPicture;
}

Rectangle Graphics::bounds() const
{
	if (m_Bounds)
		return *m_Bounds;
	// Lines and curves stay within their points.
	double l = 0, t = 0, r = 0, b = 0;
	bool bAny = false;
	for (const Piece& piece : m_aPieces) {
		if (!piece.fill.bOn && !piece.line.bOn)
			continue;
		// A line reaches half its thickness to both sides: from 0, 0 to 10, 0 with thickness 4
		// gives x -2, y -2, width 14 and height 4.
		double fHalf = piece.line.bOn ? piece.line.fThickness / 2 : 0;
		for (const Step& step : piece.aSteps)
			for (int i = 0, n = step.eKind == Step::Curve	? 6
								: step.eKind == Step::Close ? 0
															: 2;
				 i < n; i += 2) {
				double x = step.aXY[i], y = step.aXY[i + 1];
				if (!std::exchange(bAny, true))
					l = r = x, t = b = y;
				l = std::min(l, x - fHalf), t = std::min(t, y - fHalf);
				r = std::max(r, x + fHalf), b = std::max(b, y + fHalf);
			}
	}
	m_Bounds = Rectangle{l, t, r - l, b - t};
	return *m_Bounds;
}

// A drawRect on a new piece leaves a Move, three To and a Close. Each of the four points must be a
// corner of the bounds, which works only without a line, as that would widen them.
std::optional<Rectangle> Graphics::asRectangle() const
{
	if (m_aPieces.size() != 1 || !m_aPieces[0].fill.bOn || m_aPieces[0].line.bOn)
		return {};
	const std::vector<Step>& aSteps = m_aPieces[0].aSteps;
	if (aSteps.size() != 5 || aSteps[4].eKind != Step::Close)
		return {};
	Rectangle all = bounds();
	for (int i = 0; i < 4; ++i) {
		double x = aSteps[i].aXY[0], y = aSteps[i].aXY[1];
		if ((x != all.x && x != all.right()) || (y != all.y && y != all.bottom()))
			return {};
	}
	return all;
}

void Graphics::append(cairo_t* pCairo, const Piece& piece) const
{
	cairo_new_path(pCairo);
	for (const Step& step : piece.aSteps)
		switch (const double* p = step.aXY; step.eKind) {
		case Step::Move:
			cairo_move_to(pCairo, p[0], p[1]);
			break;
		case Step::To:
			cairo_line_to(pCairo, p[0], p[1]);
			break;
		case Step::Curve:
			cairo_curve_to(pCairo, p[0], p[1], p[2], p[3], p[4], p[5]);
			break;
		case Step::Close:
			cairo_close_path(pCairo);
			break;
		}
}

void Graphics::setLine(cairo_t* pCairo, const Line& line) const
{
	cairo_set_line_width(pCairo, line.fThickness);
	cairo_set_line_cap(pCairo, static_cast<cairo_line_cap_t>(line.iCap));
	cairo_set_line_join(pCairo, static_cast<cairo_line_join_t>(line.iJoint));
	cairo_set_miter_limit(pCairo, line.fMiterLimit);
}

bool Graphics::contains(double x, double y) const
{
	Rectangle all = bounds();
	if (isEmpty() || x < all.x || y < all.y || x > all.right() || y > all.bottom())
		return false;
	// Nothing is painted here; cairo just needs a surface before it answers questions about a
	// path. The fill rule must be the one draw() uses, or holes would count as inside.
	cairo_surface_t* pSurface = cairo_image_surface_create(CAIRO_FORMAT_A8, 1, 1);
	cairo_t* pCairo = cairo_create(pSurface);
	cairo_set_fill_rule(pCairo, CAIRO_FILL_RULE_EVEN_ODD);
	bool bInside = false;
	for (const Piece& piece : m_aPieces) {
		append(pCairo, piece);
		setLine(pCairo, piece.line);
		bInside |= (piece.fill.bOn && cairo_in_fill(pCairo, x, y)) ||
				   (piece.line.bOn && cairo_in_stroke(pCairo, x, y));
	}
	cairo_destroy(pCairo);
	cairo_surface_destroy(pSurface);
	return bInside;
}

static void SetColour(cairo_t* pCairo, uint32_t uiRGB, double fAlpha)
{
	cairo_set_source_rgba(pCairo, (uiRGB >> 16 & 255) / 255.0, (uiRGB >> 8 & 255) / 255.0,
						  (uiRGB & 255) / 255.0, fAlpha);
}

void Graphics::draw(cairo_t* pCairo, double fAlpha) const
{
	cairo_save(pCairo);
	cairo_set_fill_rule(pCairo, CAIRO_FILL_RULE_EVEN_ODD);
	for (const Piece& piece : m_aPieces) {
		if (piece.fill.bOn)
			fill(pCairo, piece, fAlpha);
		if (piece.line.bOn) {
			// fill() has used the path up, so it is laid again for the line, which goes over the
			// fill.
			append(pCairo, piece);
			setLine(pCairo, piece.line);
			SetColour(pCairo, piece.line.uiRGB, piece.line.fAlpha * fAlpha);
			cairo_stroke(pCairo);
		}
	}
	cairo_new_path(pCairo);
	cairo_restore(pCairo);
}

void Graphics::fill(cairo_t* pCairo, const Piece& piece, double fAlpha) const
{
	append(pCairo, piece);
	if (!piece.fill.pPixels) {
		SetColour(pCairo, piece.fill.uiRGB, piece.fill.fAlpha * fAlpha);
		return cairo_fill(pCairo);
	}
	// A picture is painted through the outline as a clip; the restore at the end undoes both clip
	// and matrix.
	cairo_save(pCairo);
	cairo_clip(pCairo);
	Ref<Pixels>
		warped; // the fill's own picture is not held: a worker may draw, and must leave its count alone
	cairo_matrix_t place{1, 0, 0, 1, 0, 0};
	if (!piece.aCorners.empty()) {
		// The picture is laid over the triangles in pixels of the target, and shows there as it is.
		double l, t, r, b;
		cairo_matrix_t m;
		cairo_get_matrix(pCairo, &m);
		cairo_identity_matrix(pCairo);
		cairo_clip_extents(pCairo, &l, &t, &r, &b);
		l = std::floor(l), t = std::floor(t);
		std::vector<WarpCorner> aCorners;
		for (size_t i = 0; i * 2 < piece.aCorners.size(); ++i) {
			double x = piece.aCorners[2 * i], y = piece.aCorners[2 * i + 1];
			const double* p = &piece.aUVT[3 * i];
			cairo_matrix_transform_point(&m, &x, &y);
			aCorners.push_back({x - l, y - t, p[0], p[1], p[2]});
		}
		warped = New<Pixels>(static_cast<int>(std::ceil(r) - l), static_cast<int>(std::ceil(b) - t));
		Warp(*warped, aCorners, *piece.fill.pPixels, piece.fill.bRepeat, piece.fill.bSmooth);
		cairo_matrix_init_translate(&place, l, t);
	} else {
		const Matrix& m = piece.fill.matrix;
		cairo_matrix_init(&place, m.a, m.b, m.c, m.d, m.tx, m.ty);
	}
	cairo_surface_t* pSurface = (warped ? warped : piece.fill.pPixels)->CreateSurface();
	// This adds to the matrix in force: the identity for warped triangles, the drawing's own for a
	// plain picture fill.
	cairo_transform(pCairo, &place);
	cairo_set_source_surface(pCairo, pSurface, 0, 0);
	cairo_pattern_set_extend(cairo_get_source(pCairo),
							 piece.fill.bRepeat ? CAIRO_EXTEND_REPEAT : CAIRO_EXTEND_PAD);
	cairo_pattern_set_filter(cairo_get_source(pCairo),
							 piece.fill.bSmooth ? CAIRO_FILTER_GOOD : CAIRO_FILTER_NEAREST);
	cairo_paint_with_alpha(pCairo, fAlpha);
	cairo_surface_destroy(pSurface);
	cairo_restore(pCairo);
}
