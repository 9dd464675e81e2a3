#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "platform/display/Geometry.h"
#include "platform/picture/Pixels.h"

typedef struct _cairo cairo_t;

namespace classic {
using display::Matrix;
using display::Rectangle;

struct BitmapFillOptions
{
	bool bRepeat = true;
	bool bSmooth = false;
};

// A vector drawing as a list of pieces, each with its fill, its line and its outline. Where outlines of one
// fill overlap there is a hole.
class Graphics
{
public:
	explicit Graphics(std::function<void()> onChange) : m_OnChange(std::move(onChange)) {}

	void clear();
	void beginFill(uint32_t uiRGB, double fAlpha = 1);
	// The matrix places the picture in the drawing. Without repeating, its border goes on for ever.
	void beginBitmapFill(Ref<Pixels> pixels, const Matrix& matrix = {},
						 const BitmapFillOptions& options = {});
	void endFill();
	// Thickness 0 draws no line. Caps are "none", "round" or "square", joints "miter", "round" or "bevel";
	// round unless said otherwise.
	void lineStyle(double fThickness, uint32_t uiRGB = 0, double fAlpha = 1, const std::string& sCaps = "",
				   const std::string& sJoints = "", double fMiterLimit = 3);

	void moveTo(double x, double y);
	void lineTo(double x, double y);
	void drawRect(double x, double y, double w, double h);
	void drawRoundRect(double x, double y, double w, double h, double fEllipseWidth, double fEllipseHeight);
	void drawCircle(double x, double y, double r) { drawEllipse(x - r, y - r, 2 * r, 2 * r); }
	void drawEllipse(double x, double y, double w, double h) { drawRoundRect(x, y, w, h, w, h); }
	// Corners as x, y pairs; without indices every three follow each other. With a bitmap fill each corner
	// may have a place on the picture (u, v from 0 to 1), or that and a third value, its nearness, which
	// gives perspective.
	void drawTriangles(const std::vector<double>& aCorners, const std::vector<int>& aIndices = {},
					   const std::vector<double>& aUVT = {});

	bool isEmpty() const { return m_aPieces.empty(); }
	Rectangle bounds() const;
	bool contains(double x, double y) const; // on a fill or a line
	std::optional<Rectangle> asRectangle() const;
	void draw(cairo_t* pCairo, double fAlpha) const;

private:
	struct Style
	{
		bool bOn = false;
		uint32_t uiRGB = 0;
		double fAlpha = 1;
	};
	struct Fill : Style
	{
		Ref<Pixels> pPixels;
		Matrix matrix;
		bool bRepeat = true, bSmooth = false;
	};
	struct Line : Style
	{
		double fThickness = 0, fMiterLimit = 3;
		int iCap = 0, iJoint = 0;
	};
	struct Step
	{
		enum Kind : char
		{
			Move,
			To,
			Curve,
			Close,
		} eKind;
		double aXY[6];
	};
	struct Piece
	{
		Fill fill;
		Line line;
		std::vector<Step> aSteps;
		std::vector<double> aCorners, aUVT; // triangles with a picture drawn over them
	};

	Piece& piece();
	void add(Step::Kind eKind, std::initializer_list<double> xy);
	void append(cairo_t* pCairo, const Piece& piece) const;
	void setLine(cairo_t* pCairo, const Line& line) const;
	void fill(cairo_t* pCairo, const Piece& piece, double fAlpha) const;

	std::function<void()> m_OnChange;
	Fill m_Fill;
	Line m_Line;
	bool m_bNewPiece = true;
	std::vector<Piece> m_aPieces;
	double m_fX = 0, m_fY = 0; // the pen
	mutable std::optional<Rectangle> m_Bounds;
};
} // namespace classic
