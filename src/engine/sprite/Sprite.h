#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/graphics/Graphics.h"
#include "engine/utility/Vec2F.h"
#include "platform/display/Container.h"
#include "platform/display/Touch.h"

class BitmapContainer;
class SpriteContainer;

namespace classic {
class Sprite;
}

struct PictureOptions
{
	bool bServerImage = false;	  // fetched from the game's server when the device lacks it
	int iChildIndex = -1;		  // -1: on top
	bool bNameIsLocation = false; // the path is a whole address, not one below "bitmaps/"
};

// What nearly everything on the screen is: a display container that draws vector shapes, shows one picture of
// a sheet or a picture file, and answers touches. A sprite that uses none of that costs no more than a
// container.
class Sprite : public display::Container
{
public:
	Sprite();

	Graphics graphics;

	// Both the touch and the sprite are passed; an operation given with Bind takes as many of them as it
	// wants.
	using TouchCallback = std::function<void(display::TouchEvent&, Sprite*)>;
	// A began touch goes no further, whether or not anybody asked for it; an ended one does. A later call
	// replaces the callbacks.
	void AddTouchEvent(TouchCallback onEnded = {}, TouchCallback onBegan = {});
	void RemoveTouchEvents();

	// Whether something lies at a whole point of the grandparent's space. Buttons also click on a hit.
	virtual bool hitTestPoint(double x, double y, bool bForTouch = false);

	// The matrix of the first child; null without children.
	const display::Matrix* transformMatrix() const;
	void setTransformMatrix(const display::Matrix& matrix);

	void SetPos(const Vec2F& vPosition) { setPosition(vPosition.x, vPosition.y); }
	void SetScale(const Vec2F& vScale) { setScaleX(vScale.x), setScaleY(vScale.y); }
	virtual void fadeIn(double fSeconds, double fDelay);

	// Shows a picture file in a child of its own, at once or when it arrives.
	void LoadSprite(const std::string& sPath, std::function<void()> onLoaded = {},
					const PictureOptions& options = {});
	// The same for the backgrounds that come with the install, before any pack is unpacked.
	void LoadATFBackground(const std::string& sFile, std::function<void()> onLoaded = {});
	// A picture of a sprite sheet, behind all other children. It replaces the one before.
	void SetBitmapFromSpriteSheet(const std::string& sSheet, const std::string& sImage);
	// The same picture again, after its sheet was uploaded anew.
	virtual void refreshSprite();
	display::Node* GetImage() const { return m_pPictures ? m_pPictures->pSheetImage.get() : nullptr; }

	// The classic shadow, for drawing into pixels: it holds the classic bitmaps of the Bitmap children.
	classic::Sprite* getFlashSprite();

	display::Node* addChild(display::Node* pChild) override;
	void dispose() override;

protected:
	~Sprite() override;

	// What few sprites have.
	struct Pictures
	{
		std::string sSheet, sImage;
		Ref<display::Node> pSheetImage;
		std::vector<Ref<SpriteContainer>> aLoaded;
		Ref<classic::Sprite> m_FlashSprite;
	};
	Pictures& UsePictures();
	std::unique_ptr<Pictures> m_pPictures;

private:
	void Show(const Ref<BitmapContainer>& picture, const std::string& sPath, int iChildIndex);
	int m_iTouchListener = 0;
};
