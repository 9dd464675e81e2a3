/*
 * Collects drawing calls in classic shapes and turns them into images on the owner when endFill is
 * called. A plain drawing and a picture fill are kept in two separate shapes, each rasterised into
 * a texture of its own. The Fill methods skip the collecting and make an image straight from
 * pixels or from a classic node. Every image goes through CreateImage, whose list lets clear and
 * the destructor give the textures back.
 */
#include "engine/graphics/Graphics.h"

#include "engine/asset/TextureManager.h"
#include "platform/display/Screen.h"

using display::Image;
using display::Matrix;

static constexpr double kiFinePixelsMax = 1 << 20;

// The state of the drawing, made by Own at the first call that needs it. Methods that only
// continue or end a drawing return early while it is absent.
struct Graphics::Innards
{
	std::vector<Ref<Image>> m_ImageVec;
	Ref<classic::Shape> m_Shape;		 // the drawing that is open
	Ref<classic::Shape> m_BitmapToFill2; // the picture fill that waits for its end
	std::optional<Matrix> m_Matrix;
	Ref<Pixels> m_cachedBMP;
	Ref<display::Texture> m_cachedTexture;
};

Graphics::Graphics(display::Container* pOwner) : m_Sprite(pOwner) {}

Graphics::~Graphics()
{
	// An object that outlives the texture manager at shutdown has nobody to give its textures back
	// to.
	if (m_pOwn && TextureManager::Exists())
		for (const Ref<Image>& image : m_pOwn->m_ImageVec)
			TextureManager::Instance()->FreeTexture(image->texture());
}

Graphics::Innards& Graphics::Own()
{
	if (!m_pOwn)
		m_pOwn = std::make_unique<Innards>();
	return *m_pOwn;
}

// Opens a new drawing if none is open. As endFill takes the shape away, the next call after it
// starts from an empty one.
classic::Shape& Graphics::Shape()
{
	if (!Own().m_Shape)
		Own().m_Shape = New<classic::Shape>();
	return *Own().m_Shape;
}

void Graphics::clear()
{
	if (!m_pOwn)
		return;
	for (const Ref<Image>& image : std::exchange(m_pOwn->m_ImageVec, {})) {
		TextureManager::Instance()->FreeTexture(image->texture());
		image->dispose();
	}
	// The cached texture belonged to one of the images just freed, so FillFromCachedSprite has to
	// start anew with a new size, texture and image.
	m_pOwn->m_Shape = nullptr;
	m_pOwn->m_cachedBMP = nullptr;
	m_pOwn->m_cachedTexture = nullptr;
}

void Graphics::beginFill(uint32_t uiRGB, double fAlpha) { Shape().graphics.beginFill(uiRGB, fAlpha); }

void Graphics::lineStyle(double fThickness, uint32_t uiRGB, double fAlpha, bool, const std::string&,
						 const std::string& sCaps, const std::string& sJoints, double fMiterLimit)
{
	Shape().graphics.lineStyle(fThickness, uiRGB, fAlpha, sCaps, sJoints, fMiterLimit);
}

void Graphics::drawCircle(double x, double y, double fRadius) { Shape().graphics.drawCircle(x, y, fRadius); }

void Graphics::drawRoundRect(double x, double y, double fWidth, double fHeight, double fEllipseWidth,
							 double fEllipseHeight)
{
	Shape().graphics.drawRoundRect(x, y, std::trunc(fWidth), fHeight, fEllipseWidth, fEllipseHeight);
}

void Graphics::moveTo(double x, double y) { Shape().graphics.moveTo(x, y); }
void Graphics::lineTo(double x, double y) { Shape().graphics.lineTo(x, y); }

void Graphics::beginBitmapFill(BitmapData* pData, std::optional<Matrix> matrix,
							   const classic::BitmapFillOptions& options)
{
	// The matrix is held back from the fill itself; endFill puts it on the finished image.
	Own().m_BitmapToFill2 = New<classic::Shape>();
	Own().m_BitmapToFill2->graphics.beginBitmapFill(pData ? pData->m_BitmapData : nullptr, {},
													{.bRepeat = options.bRepeat, .bSmooth = options.bSmooth});
	Own().m_Matrix = matrix;
}

void Graphics::drawRect(double x, double y, double fWidth, double fHeight)
{
	if (!m_pOwn)
		return;
	// The picture fill comes first: while one is open the rectangle goes to it alone, and the
	// plain shape gets it otherwise. Triangles, below, go to both.
	for (classic::Shape* pShape : {m_pOwn->m_BitmapToFill2.get(), m_pOwn->m_Shape.get()})
		if (pShape)
			return pShape->graphics.drawRect(std::trunc(x), std::trunc(y), std::trunc(fWidth),
											 std::trunc(fHeight));
}

void Graphics::drawTriangles(const std::vector<double>& aVertices, const std::vector<int>& aIndices,
							 const std::vector<double>& aUVT)
{
	if (!m_pOwn)
		return;
	for (classic::Shape* pShape : {m_pOwn->m_BitmapToFill2.get(), m_pOwn->m_Shape.get()})
		if (pShape)
			pShape->graphics.drawTriangles(aVertices, aIndices, aUVT);
}

void Graphics::endFill(bool bAtBack)
{
	if (!m_pOwn)
		return;
	// Each shape is taken out before it is rasterised, so a second endFill adds nothing. At the
	// back both images go in at index 0, so the plain shape, inserted last, lies behind the
	// picture fill; on top it lies before it.
	if (Ref<classic::Shape> fill = std::exchange(m_pOwn->m_BitmapToFill2, nullptr))
		if (Image* pImage = Rasterise(*fill)) {
			if (m_pOwn->m_Matrix)
				pImage->setTransformationMatrix(*m_pOwn->m_Matrix);
			m_pOwn->m_Matrix.reset();
			Insert(pImage, bAtBack, 0);
		}
	if (Ref<classic::Shape> shape = std::exchange(m_pOwn->m_Shape, nullptr))
		if (Image* pImage = Rasterise(*shape))
			Insert(pImage, bAtBack, 0);
}

// The raster covers the drawing's size from the origin on, so a drawing that starts elsewhere shows in its
// place.
Image* Graphics::Rasterise(const classic::Node& source)
{
	display::Rectangle size = source.bounds();
	return Rasterise(source, {}, size.width, size.height);
}

Image* Graphics::Rasterise(const classic::Node& source, const Matrix& matrix, double fWidth, double fHeight)
{
	fWidth = std::trunc(fWidth), fHeight = std::trunc(fHeight);
	if (fWidth < 1 || fHeight < 1)
		return nullptr;
	// As fine as the screen, but for pictures so large that their memory counts for more.
	double fScale = std::clamp(display::Screen::PixelsPerPoint(), 1.0, 2.0);
	// At scale 2, 500 by 500 points make 1,000,000 pixels and stay fine; 600 by 600 would make
	// 1,440,000, over the limit of 1,048,576, and fall back to scale 1.
	if (fWidth * fHeight * fScale * fScale > kiFinePixelsMax)
		fScale = 1;
	Ref<BitmapData> data = New<BitmapData>(std::ceil(fWidth * fScale), std::ceil(fHeight * fScale), true, 0);
	// Scales by the rounded size, so the drawing fills the raster to its edge: 101 points at 1.5
	// give 151.5, rounded up to 152, and a scale of 152/101. The texture's size is then set back
	// to 101 points.
	source.drawInto(*data->m_BitmapData,
					matrix.then(Matrix::scaling(data->width() / fWidth, data->height() / fHeight)));
	display::Texture* pTexture = TextureManager::Instance()->CreateFillTexture(data);
	pTexture->setSize(fWidth, fHeight);
	return CreateImage(pTexture);
}

void Graphics::Insert(Image* pImage, bool bAtBack, int iIndex)
{
	if (bAtBack)
		m_Sprite->addChildAt(pImage, iIndex);
	else
		m_Sprite->addChild(pImage);
}

Image* Graphics::FillFromBitmapData(const Ref<Pixels>& pixels, const PixelFillOptions& options)
{
	if (!pixels)
		return nullptr;
	Ref<BitmapData> data = New<BitmapData>(pixels);
	Image* pImage = CreateImage(TextureManager::Instance()->CreateFillTexture(data));
	if (options.bOpaque) {
		pImage->setBlendMode(display::Blend::None);
		// This changes the owner as well, not just the new image.
		m_Sprite->setBlendMode(display::Blend::None);
	}
	Insert(pImage, options.bAtBack, options.iIndex);
	return pImage;
}

Image* Graphics::FillFromSprite(const classic::Node* pSource, const SpriteFillOptions& options)
{
	if (!pSource)
		return nullptr;
	double fWidth = options.fWidth, fHeight = options.fHeight;
	// A width of 0 replaces both sizes, even if a height was given.
	if (fWidth == 0)
		fWidth = pSource->width(), fHeight = pSource->height();
	Image* pImage = Rasterise(*pSource, options.matrix.value_or(Matrix()), fWidth, fHeight);
	if (!pImage)
		return nullptr;
	// The matrix has moved the drawing by tx inside the raster; the image moves back by as much,
	// so a tx of 10 puts it at -10.
	if (options.matrix)
		pImage->setX(-options.matrix->tx);
	Insert(pImage, options.bAtBack, options.iIndex);
	return pImage;
}

void Graphics::FillFromCachedSprite(const classic::Node* pSource)
{
	if (!pSource || pSource->width() < 1 || pSource->height() < 1)
		return;
	Innards& own = Own();
	// The first drawing fixes the size of the pixels, and later ones are drawn into the same size
	// until clear.
	if (!own.m_cachedBMP)
		own.m_cachedBMP =
			New<Pixels>(static_cast<int>(pSource->width()), static_cast<int>(pSource->height()));
	// Drawing adds to what is there, so the last picture is wiped first.
	own.m_cachedBMP->fill(0);
	pSource->drawInto(*own.m_cachedBMP);
	if (own.m_cachedTexture)
		return own.m_cachedTexture->upload(own.m_cachedBMP);
	own.m_cachedTexture = TextureManager::Instance()->CreateFillTexture(New<BitmapData>(own.m_cachedBMP));
	Insert(CreateImage(own.m_cachedTexture), false, 0);
}

bool Graphics::isInside(const Vec2F& vPoint) const
{
	// A picture fill does not count, and after endFill the answer is false until a new drawing
	// begins.
	return m_pOwn && m_pOwn->m_Shape && m_pOwn->m_Shape->bounds().contains(vPoint.x, vPoint.y);
}

Image* Graphics::CreateImage(display::Texture* pTexture)
{
	Own().m_ImageVec.push_back(New<Image>(pTexture));
	return Own().m_ImageVec.back();
}
