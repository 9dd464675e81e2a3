/*
 * Builds a bubble with a name, a time and, if asked for, a button for each supply. Texts and
 * greying are worked out once, in the constructor, and don't follow the planting afterwards. A tap
 * hides the bubble and leaves the rest to the supply, saving the game only if something was used.
 */
#include "world/garden/CropDisplay.h"

#include "engine/sprite/Grid9Sprite.h"
#include "engine/widgets/TextObject.h"
#include "engine/widgets/UISpriteButton.h"
#include "game/play/InPlay.h"
#include "screens/WhatIsOpen.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/hud/widgets/ProgressBar.h"
#include "world/garden/CropSupply.h"
#include "world/garden/Planting.h"

CropDisplay::CropDisplay(Planting& owner, bool bWithSupplies) : m_pOwner(&owner)
{
	constexpr double kfWidth = 162;
	addChild(New<Grid9Sprite>("hud", "buttonSurround", kfWidth, bWithSupplies ? 132 : 72));
	addChild(DialogBase::CreateCardText(owner.GetName(), 18, {0, 8, kfWidth, 30}, "center", 12));
	addChild(DialogBase::CreateCardText(ProgressBar::ConvertTimeToText(owner.GetTimeLeftToGrow()), 18,
										{0, 33, kfWidth, 30}, "center", 12));
	if (!bWithSupplies)
		return;
	AddSupply(CropSupply::kFertilizer, 22);
	AddSupply(CropSupply::kGrowSpray, 90);
	AddTouchEvent(); // a tap that misses the buttons is not for the tree behind
}

void CropDisplay::AddSupply(const CropSupply& supply, double fX)
{
	// The button keeps the supply's address, so the supply must outlive the bubble; both of those
	// used are static.
	Ref<TouchButton> button = New<UISpriteButton>(Bind(this, &CropDisplay::SupplyClicked, &supply), "hud",
												  supply.pImage, UISpriteButtonOptions{.bShadow = false});
	button->setScale(0.5);
	button->setPosition(fX, 64);
	button->SetIsGreyed(!supply.Helps(*m_pOwner));
	addChild(button);
	addChild(DialogBase::CreateCardText(supply.CountText(), 16, {fX, 98, 58, 26}, "right"));
}

void CropDisplay::SupplyClicked(const CropSupply* pSupply)
{
	// The planting is held weakly and may be gone by now. This reference keeps it alive until the
	// supply is applied.
	Ref<Planting> owner = m_pOwner.get();
	if (!owner || !MayNow(Want::Control))
		return;
	owner->HideInfo();
	if (pSupply->ApplyTo(*owner, "OrchardPop02FruitV02.mp3"))
		SaveGame();
}
