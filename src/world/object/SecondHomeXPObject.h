#pragma once

#include "world/house/special/street/SecondHomeRow.h"
#include "world/object/GameObject.h"
#include "world/services/RewardStream.h"

class SpriteAnimator;

// The keepsake in a holiday home, which pays its owner a stream of experience once a day.
class SecondHomeXPObject : public GameObject
{
public:
	explicit SecondHomeXPObject(const SecondHomeRow& home);

	void Update(double fSeconds) override;
	void Exit() override;
	bool IsInside(double x, double y) override;
	void MouseClick(const Vec2F& vTap) override;

protected:
	~SecondHomeXPObject() override;

private:
	int32_t LastGiftTime() const;
	void PictureLoaded();
	void TriggerXPCeremony();
	void SetAwarding(bool bAwarding);

	const SecondHomeRow m_Home;
	Ref<Sprite> m_pPicture = New<Sprite>();
	Ref<SpriteAnimator> m_pBounce;
	RewardStream m_Pay;
	bool m_bHasExpired = false;
};
