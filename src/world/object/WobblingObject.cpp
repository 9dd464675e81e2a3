/*
 * Puts a picture under a wobble animator, which moves only when the owner calls Update.
 */
#include "world/object/WobblingObject.h"

#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteAnimator.h"

WobblingObject::WobblingObject(const std::string& sSheet, const std::string& sImage)
{
	Ref<Sprite> picture = New<SSSprite>(sSheet, sImage);
	const Vec2F vMiddle(picture->width() / 2, picture->height() / 2);
	picture->setName(sImage);
	// With pivot and position both at the middle, the picture rocks in place and its corner stays
	// at this object's origin.
	picture->setPivotX(vMiddle.x), picture->setPivotY(vMiddle.y);
	picture->SetPos(vMiddle);
	addChild(picture);
	m_pWobble = New<SpriteAnimator>(SpriteAnimator::kiWobble, picture);
}

WobblingObject::~WobblingObject() = default;

void WobblingObject::StartAnim() { m_pWobble->Start(); }
void WobblingObject::StopAnim() { m_pWobble->Stop(); }
void WobblingObject::Update(double fSeconds) { m_pWobble->Update(fSeconds); }
