/*
 * Adds a picture of each sitter to the canvas, from back to front, and then draws the whole canvas
 * to pixels. The pictures stay on the canvas as its children, so using it again would add them a
 * second time.
 */
#include "world/object/studio/GroupPhoto.h"

#include "platform/display/Image.h"
#include "platform/display/Screen.h"
#include "platform/picture/Pixels.h"
#include "world/character/Character.h"
#include "world/family/Person.h"
#include "world/object/studio/GroundTarget.h"
#include "world/pets/Pet.h"

namespace {
// Null for an empty target and for one that holds a pet.
Character* SitterOn(const GroundTarget& target)
{
	return target.GetPerson() ? target.GetPerson()->GetCharacter() : nullptr;
}

void AddSitter(Sprite& canvas, const GroundTarget& target)
{
	auto add = [&](const Ref<Pixels>& shot, double x, double y, double fScale) {
		if (!shot)
			return;
		Ref<display::Image> image = New<display::Image>(New<display::Texture>(shot));
		image->setScale(fScale);
		image->setPosition(x + target.GetPhotoXOffset(), y + target.GetPhotoYOffset());
		canvas.addChild(image);
	};
	Character* pBody = SitterOn(target);
	// The numbers are for a target at (150, 575), whose photo offsets are 0: a grown-up's picture
	// goes to (100, 300) there, and a baby's to (120, 391) at 0.8 of its size.
	if (target.GetPet())
		add(target.GetPet()->GetFullShot(), 140, 480, 1);
	else if (pBody && (pBody->GetIsBaby() || pBody->GetIsChild()))
		add(pBody->GetFullBodyPixels(), 120, pBody->GetIsBaby() ? 391 : 360, 0.8);
	else if (pBody)
		add(pBody->GetFullBodyPixels(), 100, 300, 1);
}
} // namespace

Ref<Pixels> ComposeGroupPhoto(Sprite& canvas, std::span<const Ref<GroundTarget>> aTargets)
{
	// Within a row from the last target to the first, and the babies in front of the others.
	std::vector<GroundTarget*> aInOrder(aTargets.rbegin(), aTargets.rend());
	// Depth is compared first, and false sorts before true. From a baby at 0, an adult at 0 and an
	// adult at 25 comes adult, baby, adult.
	std::ranges::stable_sort(aInOrder, {}, [](const GroundTarget* pTarget) {
		const Character* pBody = SitterOn(*pTarget);
		return std::pair(pTarget->GetPhotoYOffset(), pBody && pBody->GetIsBaby());
	});
	for (const GroundTarget* pTarget : aInOrder)
		AddSitter(canvas, *pTarget);
	return display::Screen::DrawToPixels(canvas, {0, 0, 1024, 640});
}
