#pragma once

#include "engine/graphics/BitmapData.h"
#include "engine/utility/Vec2F.h"
#include "platform/classic/Sprite.h"
#include "platform/display/Container.h"
#include "platform/display/Image.h"

struct PixelFillOptions
{
	bool bAtBack = true;
	int iIndex = 0;
	bool bOpaque = false;
};

struct SpriteFillOptions
{
	bool bAtBack = true;
	int iIndex = 0;
	std::optional<display::Matrix> matrix{};
	double fWidth = 0; // 0 for the size of the drawing itself
	double fHeight = 0;
};

// Draws vector shapes onto a display object: what was drawn since the first call becomes one image when the
// drawing is ended. It costs nothing until something is drawn. The images are this object's until `clear`.
class Graphics
{
public:
	explicit Graphics(display::Container* pOwner);
	~Graphics();

	void clear();
	void beginFill(uint32_t uiRGB, double fAlpha = 1);
	void lineStyle(double fThickness, uint32_t uiRGB = 0, double fAlpha = 1, bool bPixelHinting = false,
				   const std::string& sScaleMode = "normal", const std::string& sCaps = "",
				   const std::string& sJoints = "", double fMiterLimit = 3);
	void drawCircle(double x, double y, double fRadius);
	void drawRoundRect(double x, double y, double fWidth, double fHeight, double fEllipseWidth,
					   double fEllipseHeight);
	void moveTo(double x, double y);
	void lineTo(double x, double y);
	// A picture as the fill. The matrix places the image that comes of it, not the picture in it.
	void beginBitmapFill(BitmapData* pData, std::optional<display::Matrix> matrix = {},
						 const classic::BitmapFillOptions& options = {});
	// These two need a fill that was begun.
	void drawRect(double x, double y, double fWidth, double fHeight);
	void drawTriangles(const std::vector<double>& aVertices, const std::vector<int>& aIndices = {},
					   const std::vector<double>& aUVT = {});
	// The drawing becomes an image: behind everything else, or on top. It shows what lies right of and below
	// the owner's origin.
	void endFill(bool bAtBack = true);

	// Images of pixels and of classic drawings. Opaque ones are written as they are, for large backgrounds.
	display::Image* FillFromBitmapData(const Ref<Pixels>& pixels, const PixelFillOptions& options = {});
	display::Image* FillFromSprite(const classic::Node* pSource, const SpriteFillOptions& options = {});
	// For a drawing that changes again and again: it is drawn into the same texture.
	void FillFromCachedSprite(const classic::Node* pSource);

	// Within the bounds of what was drawn and not ended yet.
	bool isInside(const Vec2F& vPoint) const;
	display::Image* CreateImage(display::Texture* pTexture);

private:
	struct Innards;
	Innards& Own();
	classic::Shape& Shape();
	display::Image* Rasterise(const classic::Node& source);
	display::Image* Rasterise(const classic::Node& source, const display::Matrix& matrix, double fWidth,
							  double fHeight);
	void Insert(display::Image* pImage, bool bAtBack, int iIndex);

	display::Container* m_Sprite;
	std::unique_ptr<Innards> m_pOwn;
};
