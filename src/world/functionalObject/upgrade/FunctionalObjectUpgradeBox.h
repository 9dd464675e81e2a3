#pragma once

#include "engine/sprite/Sprite.h"

class SkeletalSprite;

// The crate in which a working object is upgraded, with the middle of its lower edge at the origin. It shows
// once its sheet has arrived.
class FunctionalObjectUpgradeBox : public Sprite
{
public:
	static constexpr const char* SPRITESHEET_NAME = "upgrade_anim";

	FunctionalObjectUpgradeBox();

	void spriteSheetLoaded();
	void Update(double fSeconds);
	// It falls apart, and then leaves the display.
	void Burst();

protected:
	~FunctionalObjectUpgradeBox() override;

private:
	void Vanish() { removeFromParent(); }

	Ref<SkeletalSprite> m_flashSprite;
};
