/*
 * Turns classic drawing commands, bitmaps and text formats into display images and checks them on
 * a 200 by 100 screen. Each test draws through one Graphics, which puts its images into a fresh
 * container on the stage. Textures are shared through the one TextureManager by file name, so
 * several tests ask it by name whether a texture is still kept, and read pixels to see whether it
 * is still shown.
 */
#include <gtest/gtest.h>

#include "engine/graphics/Graphics.h"

#include "engine/asset/TextureManager.h"
#include "engine/graphics/Bitmap.h"
#include "engine/graphics/TextField.h"
#include "platform/Loop.h"
#include "platform/display/Screen.h"
#include "platform/display/Stage.h"

using display::Image;
using display::Matrix;
using display::Screen;

class GraphicsTest : public testing::Test
{
protected:
	static void SetUpTestSuite() { ASSERT_TRUE(Screen::Open(200, 100, false)); }
	static void TearDownTestSuite() { Screen::Close(); }
	void SetUp() override
	{
		display::Stage::Instance()->setSize(200, 100);
		m_pOwner = New<display::Container>();
		display::Stage::Instance()->addChild(m_pOwner);
		m_pGraphics = std::make_unique<Graphics>(m_pOwner);
	}
	void TearDown() override
	{
		// The Graphics was built on the owner and puts its images there, so it goes first.
		m_pGraphics = nullptr;
		m_pOwner = nullptr;
		Loop::EndGame();
	}
	// The cast is unchecked: the index must be that of an image, not of another child such as the
	// quad in the first test.
	Image* ImageAt(int i) { return static_cast<Image*>(m_pOwner->getChildAt(i)); }
	uint32_t PixelAt(int x, int y) { return Screen::Picture()->getPixel(x, y); }
	Ref<BitmapData> Picture(const std::string& sFile, uint32_t uiColour = 0xFFFF0000)
	{
		Ref<BitmapData> data = New<BitmapData>(20, 10, true, uiColour);
		// The file name is the key under which textures are shared, so two calls with the same
		// name give separate data but one texture.
		data->m_fileName = sFile;
		return data;
	}
	Ref<display::Container> m_pOwner;
	std::unique_ptr<Graphics> m_pGraphics;
};

TEST_F(GraphicsTest, EveryEndedDrawingIsAnImage)
{
	// This black quad is there before any drawing, so it shows that a finished fill is put behind
	// the existing children.
	m_pOwner->addChild(New<display::Quad>(5, 5, 0));
	m_pGraphics->drawRect(0, 0, 10, 10);
	m_pGraphics->endFill();
	EXPECT_EQ(m_pOwner->numChildren(), 1) << "a rectangle without a fill is nothing";

	m_pGraphics->beginFill(0x99FF99);
	m_pGraphics->drawRoundRect(0, 0, 100, 80, 35, 35);
	// The hit test goes by the box around the shape: this point counts as inside, although the
	// round corner leaves its pixel empty.
	EXPECT_TRUE(m_pGraphics->isInside({99, 79}));
	m_pGraphics->endFill();
	// Ending the fill hands the shape over to an image, and the open drawing is empty again.
	EXPECT_FALSE(m_pGraphics->isInside({50, 50}));
	ASSERT_EQ(m_pOwner->numChildren(), 2);
	EXPECT_EQ(ImageAt(0)->width(), 100);
	EXPECT_EQ(ImageAt(0)->height(), 80);
	EXPECT_EQ(PixelAt(50, 40), 0xFF99FF99);
	EXPECT_EQ(PixelAt(0, 0), 0xFF000000) << "behind the children";
	EXPECT_EQ(PixelAt(99, 79), 0u) << "round corners";

	m_pGraphics->lineStyle(4, 0xFF0000);
	m_pGraphics->moveTo(0, 0);
	m_pGraphics->lineTo(150, 50);
	m_pGraphics->endFill(false);
	EXPECT_EQ(m_pOwner->numChildren(), 3);
	// The line runs at y = x / 3, so x 120 gives y 40, in the middle of the stroke.
	EXPECT_EQ(PixelAt(120, 40), 0xFFFF0000);

	m_pGraphics->clear();
	// Clearing removes the two images that were drawn and leaves the quad, which the Graphics did
	// not make.
	EXPECT_EQ(m_pOwner->numChildren(), 1);
	EXPECT_EQ(TextureManager::Instance()->GetTextureByName("FillTexture_0"), nullptr);
}

TEST_F(GraphicsTest, DrawingShowsInPlaceAndIsCutByItsOffset)
{
	m_pGraphics->beginFill(0xFF0000);
	m_pGraphics->drawRect(10, 10, 50, 50);
	m_pGraphics->endFill();
	// The image is as large as the rectangle but starts at the owner's origin, with the drawing 10
	// points inside it. Of the 50 points only 10 to 49 fit, so x 55 stays empty.
	EXPECT_EQ(ImageAt(0)->width(), 50);
	EXPECT_EQ(PixelAt(9, 20), 0u);
	EXPECT_EQ(PixelAt(49, 49), 0xFFFF0000);
	EXPECT_EQ(PixelAt(55, 20), 0u);
}

TEST_F(GraphicsTest, PictureFillsAndClassicSpritesBecomeImages)
{
	m_pGraphics->beginBitmapFill(Picture("a"), Matrix::translation(30, 20));
	m_pGraphics->drawRect(0, 0, 40, 10);
	m_pGraphics->endFill();
	EXPECT_EQ(ImageAt(0)->x(), 30);
	// The matrix moves the whole image to x 30, and the 20 point picture repeats to fill 40
	// points, which ends at 69.
	EXPECT_EQ(PixelAt(69, 29), 0xFFFF0000) << "tiled";
	EXPECT_EQ(PixelAt(29, 25), 0u);
	m_pGraphics->clear();

	// Room for a glow: drawn into twice its size, the content starts in the middle, and the image moves left.
	Ref<classic::Sprite> sprite = New<classic::Sprite>();
	sprite->graphics.beginFill(0x0000FF);
	sprite->graphics.drawRect(0, 0, 20, 10);
	Image* pImage = m_pGraphics->FillFromSprite(
		sprite, {.bAtBack = false, .matrix = Matrix::translation(20, 10), .fWidth = 40, .fHeight = 20});
	ASSERT_TRUE(pImage);
	EXPECT_EQ(pImage->x(), -20);
	EXPECT_EQ(pImage->width(), 40);
	EXPECT_EQ(PixelAt(5, 5), 0u);
	// The content takes x 20 to 39 and y 10 to 19 of the image. With the image at x -20 it shows
	// at x 0 to 19, while y is not moved back.
	EXPECT_EQ(PixelAt(5, 15), 0xFF0000FF);
	// A sprite with nothing drawn gives no image, so callers have to expect null.
	EXPECT_EQ(m_pGraphics->FillFromSprite(New<classic::Sprite>()), nullptr);
}

TEST_F(GraphicsTest, RedrawnSpriteKeepsItsImage)
{
	Ref<classic::Sprite> sprite = New<classic::Sprite>();
	for (uint32_t uiColour : {0xFF0000u, 0x00FF00u}) {
		sprite->graphics.clear();
		sprite->graphics.beginFill(uiColour);
		sprite->graphics.drawRect(0, 0, 30, 30);
		// The second pass finds the image made for this sprite and changes only its picture, so
		// the child count stays at 1.
		m_pGraphics->FillFromCachedSprite(sprite);
		EXPECT_EQ(m_pOwner->numChildren(), 1);
		EXPECT_EQ(PixelAt(10, 10), 0xFF000000 | uiColour);
	}
}

TEST_F(GraphicsTest, PicturesOfOneFileShareATextureThatLastsAsLongAsAnyShowsIt)
{
	TextureManager* pTextures = TextureManager::Instance();
	Ref<Bitmap> first = New<Bitmap>(Picture("hud/JEWELS.png")),
				second = New<Bitmap>(Picture("hud/JEWELS.png"));
	EXPECT_EQ(first->m_image->texture(), second->m_image->texture());
	EXPECT_EQ(pTextures->GetTextureCount(), 1);
	m_pOwner->addChild(first);
	m_pOwner->addChild(second);
	second->setX(50);
	// This takes the bitmap off its parent and the name out of the manager, but the texture itself
	// lives on while the second bitmap holds it.
	first->FreeTexture();
	EXPECT_EQ(pTextures->GetTextureByName("hud/JEWELS.png"), nullptr);
	EXPECT_EQ(m_pOwner->numChildren(), 1);
	EXPECT_EQ(PixelAt(60, 5), 0xFFFF0000) << "the other one still shows it";

	pTextures->AddToPermTextures("sheet.png");
	Ref<Bitmap> permanent = New<Bitmap>(Picture("sheet.png"));
	m_pOwner->addChild(permanent);
	// For a permanent texture this changes nothing. Only DestroyAllTextures drops the name, and
	// even then the bitmap on the stage keeps its picture.
	permanent->FreeTexture();
	EXPECT_TRUE(permanent->parent());
	pTextures->DestroyAllTextures();
	EXPECT_EQ(pTextures->GetTextureByName("sheet.png"), nullptr);
	EXPECT_EQ(PixelAt(5, 5), 0xFFFF0000);
}

TEST_F(GraphicsTest, PlaceholderGivesWayToThePicture)
{
	Ref<Bitmap> bitmap = New<Bitmap>(
		nullptr, BitmapOptions{.bCreateTexture = false, .bCreateEmptyTexture = true, .sName = "a.png"});
	m_pOwner->addChild(bitmap);
	EXPECT_EQ(bitmap->m_image->width(), 1);
	// The one point placeholder is dropped from the manager as soon as its last user has a real
	// picture.
	bitmap->SetBitmapData(Picture("a.png"), true);
	EXPECT_EQ(TextureManager::Instance()->GetTextureByName("Empty Texture"), nullptr);
	EXPECT_EQ(PixelAt(19, 9), 0xFFFF0000);
	bitmap->setScale(0.5);
	EXPECT_EQ(bitmap->width(), 20) << "a picture tells its own size";

	Ref<Bitmap> classicOnly = New<Bitmap>(Picture("b.png"), BitmapOptions{.bCreateTexture = false});
	EXPECT_FALSE(classicOnly->touchable());
	// Without a texture there is no child to measure, so the size comes from the bitmap data.
	EXPECT_EQ(classicOnly->height(), 10);
	EXPECT_EQ(classicOnly->numChildren(), 0);
}

TEST_F(GraphicsTest, ClothesThumbnailsAreFreedTogether)
{
	TextureManager* pTextures = TextureManager::Instance();
	for (const char* sName :
		 {"clothing/thumbs/a.png", "clothing/thumbs/b.png", "clothing/a.png", "thumbs/a.png"})
		pTextures->GetTexture(Picture(sName));
	// Both folder parts must be in the name; a path with just one of them stays.
	pTextures->DestroyClothesBitmaps();
	EXPECT_FALSE(pTextures->GetTextureByName("clothing/thumbs/a.png"));
	EXPECT_FALSE(pTextures->GetTextureByName("clothing/thumbs/b.png"));
	EXPECT_TRUE(pTextures->GetTextureByName("clothing/a.png"));
	EXPECT_TRUE(pTextures->GetTextureByName("thumbs/a.png"));
}

TEST_F(GraphicsTest, TextFieldTakesClassicFormats)
{
	Ref<TextField> field = New<TextField>();
	EXPECT_EQ(field->localBounds().width, 320);
	field->setText("Hello");
	field->setTextFormat({.size = 20, .align = "center"});
	double fCentred = field->textBounds().x;
	EXPECT_GT(fCentred, 100);
	EXPECT_LE(field->textBounds().y, 2) << "at the top";
	// The getter gives a reference to the field's own format, so a change made here is still there
	// when it is handed back on the next line.
	field->getTextFormat().align = "right";
	field->setTextFormat(field->getTextFormat());
	double fRight = field->textBounds().x;
	EXPECT_GT(fRight, fCentred);
	field->setTextFormat({.size = 20, .align = "center"});
	EXPECT_EQ(field->textBounds().x, fRight) << "centring does not undo it";
	int iWidth = field->textWidth();
	field->getTextFormat().size = 10;
	field->setTextFormat(field->getTextFormat());
	EXPECT_NEAR(field->textWidth(), iWidth / 2, 2);
	field->setFilters({Filter::Glow(0)});
	// An empty list does not take the earlier filter away.
	field->setFilters({});
	EXPECT_EQ(field->filters().size(), 1u);
}
