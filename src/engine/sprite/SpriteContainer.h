#pragma once

#include "engine/asset/PictureHolder.h"
#include "engine/sprite/Sprite.h"

class BitmapContainer;

// Holds one picture that may still be loading, or a picture of a sheet, and puts it in its place: every bone
// of every person has one. It is no display object itself; its sprite is (getSprite). Setters that change
// nothing do nothing.
class SpriteContainer : public PictureHolder
{
public:
	// With a path: that picture file, shown when it arrives.
	explicit SpriteContainer(const std::string& sImagePath = "");

	// Shows the container's picture now or when it arrives. A newer picture always wins over an older one
	// that still loads. Without a container the holder is empty.
	void addChild(BitmapContainer* pContainer, std::function<void()> onAdded = {}) override;
	void addSpriteChild(display::Node* pSprite) { Inner()->addChild(pSprite); }
	// Called every time a picture is put in view.
	void addCallback(std::function<void()> onLoaded) { m_OnLoad = std::move(onLoaded); }
	// For a picture that was asked for without one.
	void CreateTexture();
	// Takes the picture off the display, or stops it from coming.
	void removeBitmap();
	// Forgets a picture that has come; one that is still loading goes on.
	void removeExistingChild();
	void removeChild(BitmapContainer*) { TakeOut(); }

	void SetSprite(const std::string& sSheet, const std::string& sImage)
	{
		SetBitmapFromSpriteSheet(sSheet, sImage);
	}
	void SetBitmapFromSpriteSheet(const std::string& sSheet, const std::string& sImage);
	// Any image in place of the sheet's one; null for none.
	void SetBitmapFromImage(Ref<display::Node> image);
	void refreshSprite() { SetBitmapFromSpriteSheet(m_spriteSheetName, m_spriteName); }

	Sprite* getSprite() const { return m_pSprite; }
	display::Container* getSubSprite() const { return m_pSubSprite; }
	BitmapContainer* GetBitmapContainer() const { return m_pBitmapContainer; }

	virtual void SetPosition(const Vec2F& vPosition);
	void SetXY(double x, double y);
	void SetScale(const Vec2F& vScale);
	void SetScaleNumbers(double fScaleX, double fScaleY);
	void ModifyScale(const Vec2F& vDelta) { SetScaleNumbers(m_vScale.x + vDelta.x, m_vScale.y + vDelta.y); }
	void SetAlpha(double fAlpha);
	void SetRotation(double fDegrees);
	// The point of the picture that stands at the position. To be set before the picture.
	void SetAnchorPoint(const Vec2F& vPoint);
	// Moves the picture against its anchor, as for one that is larger than usual.
	void SetOffset(const Vec2F& vOffset);
	void Translate(const Vec2F& vOffset);
	const Vec2F& GetPosition() const { return m_vPosition; }
	const Vec2F& GetScale() const { return m_vScale; }
	// What GetSize answers while nothing shows.
	void SetSize(double fWidth, double fHeight) { m_vSize = Vec2F(int(fWidth), int(fHeight)); }
	Vec2F GetSize() const;
	bool Touched(const Vec2F& vPoint);

	// The classic twin, from which portraits are drawn: a copy of the sprite that shows the classic bitmap of
	// the same picture. It is made as the sprite stands then, and later follows only when told to.
	void CreateFlashSprite();
	classic::Sprite* getFlashSprite();
	classic::Sprite* getSubFSprite() const { return m_pFSubSprite; }
	void SetXYFlash();
	void SetScaleFlash();
	void SetAlphaFlash();
	void SetRotationFlash();

	// The name that is given back with the holder.
	void SetImageString(const std::string& sPath) { m_imageString = sPath; }
	virtual void Destroy() {}
	virtual void dispose();

protected:
	~SpriteContainer() override;

private:
	display::Container* Inner(); // made on first use
	void PutIn();
	void TakeOut();
	void PlaceInner(const Vec2F& vPlace);
	double ShownX() const; // a mirrored picture is hung up by its middle

	Ref<Sprite> m_pSprite;
	Ref<display::Container> m_pSubSprite; // holds the pictures; anchor and offset move it
	Ref<classic::Sprite> m_pFSprite, m_pFSubSprite;
	Ref<BitmapContainer> m_pBitmapContainer;
	Ref<display::Node> m_CurrentImage;
	std::string m_spriteSheetName, m_spriteName, m_imageString;
	std::function<void()> m_OnLoad;
	Vec2F m_vPosition, m_vScale{1, 1}, m_vAnchorPoint, m_vSize;
	double m_fAlpha = 1, m_fRotation = 0;
};
