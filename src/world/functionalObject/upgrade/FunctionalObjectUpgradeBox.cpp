/*
 * Shows an animated crate that can be built only when its sprite sheet has arrived. Until then
 * Update does nothing and Burst has no animation to play.
 */
#include "world/functionalObject/upgrade/FunctionalObjectUpgradeBox.h"

#include "engine/skeletal/SkeletalSprite.h"
#include "engine/sprite/SpriteSheetManager.h"

FunctionalObjectUpgradeBox::FunctionalObjectUpgradeBox()
{
	setName("crate");
	SpriteSheetManager::Instance()->UploadSpriteSheet(
		SPRITESHEET_NAME, Bind(this, &FunctionalObjectUpgradeBox::spriteSheetLoaded));
}

FunctionalObjectUpgradeBox::~FunctionalObjectUpgradeBox() = default;

void FunctionalObjectUpgradeBox::spriteSheetLoaded()
{
	constexpr double kfFootX = 322, kfFootY = 268; // in the figure
	// A later call finds the figure in place and only refreshes it, so it isn't added twice.
	if (m_flashSprite)
		return m_flashSprite->refreshSprites();
	m_flashSprite = New<SkeletalSprite>("upgrade_box", SkeletalSpriteOptions{.sSheet = SPRITESHEET_NAME});
	m_flashSprite->SetAnimation("WORKING");
	m_flashSprite->setPosition(m_flashSprite->x() - kfFootX, -kfFootY);
	addChild(m_flashSprite);
}

void FunctionalObjectUpgradeBox::Update(double fSeconds)
{
	if (m_flashSprite)
		m_flashSprite->Update(fSeconds);
}

void FunctionalObjectUpgradeBox::Burst()
{
	// Nothing would ever call Vanish without an animation to finish.
	if (!m_flashSprite)
		return Vanish();
	m_flashSprite->SetAnimation("REVEAL", {.finished = Bind(this, &FunctionalObjectUpgradeBox::Vanish)});
}
