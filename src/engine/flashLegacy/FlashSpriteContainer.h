#pragma once

#include "engine/asset/PictureHolder.h"
#include "engine/flashLegacy/FlashSprite.h"
#include "engine/utility/Vec2F.h"

// The counterpart of SpriteContainer on the layers above the picture: places one picture that may still be
// loading.
class FlashSpriteContainer : public PictureHolder
{
public:
	FlashSpriteContainer();

	// A newer picture always wins over an older one that still loads.
	void addChild(BitmapContainer* pContainer, std::function<void()> onAdded = {}) override;
	void removeBitmap();
	void removeExistingChild();
	void removeChild(BitmapContainer* pContainer);
	FlashSprite* getSprite() const { return m_pSprite; }
	FlashSprite* getSubSprite() const { return m_pSubSprite; }
	// Called every time a picture is put in view.
	void addCallback(std::function<void()> callback) { m_pOnLoadCallback = std::move(callback); }

	void SetAnchorPoint(const Vec2F& vPoint);
	void SetPosition(const Vec2F& vPosition);
	// Shows only these shares of the width and the height.
	void Clip(double fFractionX, double fFractionY);
	void SetScaleNumbers(double x, double y);
	void SetScale(const Vec2F& vScale) { SetScaleNumbers(vScale.x, vScale.y); }
	Vec2F& GetScale() { return m_vScale; }
	void ModifyScale(const Vec2F& vDelta) { SetScaleNumbers(m_vScale.x + vDelta.x, m_vScale.y + vDelta.y); }
	void SetAlpha(double fAlpha) { m_pSprite->setAlpha(fAlpha); }
	void SetOffset(const Vec2F& vOffset);
	void SetRotation(double fDegrees);
	void SetMirror(bool) {}
	Vec2F& GetPosition() { return m_vPosition; }
	BitmapContainer* GetBitmapContainer() const;
	bool Touched(const Vec2F& vPoint) const;
	// What GetSize answers while nothing shows.
	void SetSize(double fWidth, double fHeight);
	Vec2F GetSize() const;
	// Puts the sprite there, and undoes its scale and rotation.
	void Translate(const Vec2F& vOffset);

protected:
	~FlashSpriteContainer() override;

private:
	Ref<FlashSprite> m_pSprite, m_pSubSprite; // the inner one holds the picture; anchor and offset move it
	Ref<BitmapContainer> m_pBitmapContainer;
	std::function<void()> m_pOnLoadCallback;
	Vec2F m_vPosition, m_vOffset, m_vScale{1, 1}, m_vAnchorPoint;
	double m_fRotation = 0;
	Vec2F m_vSize;
	Ref<classic::Shape> m_pMask;
};
