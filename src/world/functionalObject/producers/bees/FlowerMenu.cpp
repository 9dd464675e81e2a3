/*
 * Lets the player fill two slots from eight flowers, four kinds twice over. The slots hold button
 * numbers or kiEmpty and are the only record of the choice. Each tap changes them, and Arrange
 * then works out all positions and the state of the GROW button from them. Cook turns the two
 * numbers into kinds, looks up the row and starts the hive.
 */
#include "world/functionalObject/producers/bees/FlowerMenu.h"

#include "engine/sprite/SSSprite.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/producers/bees/BeeHive.h"
#include "world/functionalObject/producers/bees/Flowers.h"

static Vec2F MeadowSlotAt(int iSlot) { return Vec2F(218 + 140 * iSlot, 350); }

void FlowerMenu::Create()
{
	AddFrame({.fHeight = 540});
	AddText("Choose the mix of flowers for your meadow.", 26, {30, 36, 636, 50});
	m_OKButton = AddButtons({{"GROW", Bind(this, &FlowerMenu::Cook)}})[0];
	// Zero would mean the first flower, so the slots have to be emptied before Arrange reads them.
	m_flowerSlots.fill(kiEmpty);
	for (int i = 0; i < std::ssize(m_flowerSlots); ++i)
		Put(New<SSSprite>("hiveroom", "flowerSlot"), MeadowSlotAt(i).x, MeadowSlotAt(i).y);
	for (int i = 0; i < std::ssize(m_flowerButtons); ++i) {
		// The remainder gives the kind and the quotient the copy: button 5 is the second daisy,
		// named DAISY_2.
		const std::string sKind = Flowers::kaNames[i % kiKinds];
		Ref<Sprite> flower = New<SSSprite>("hiveroom", sKind + "_ICON");
		flower->setName(sKind + "_" + std::to_string(i / kiKinds + 1));
		flower->AddTouchEvent(Bind(this, &FlowerMenu::flowerPressed, i));
		m_flowerButtons[i] = Put(flower, 0, 0);
	}
	Arrange();
}

void FlowerMenu::flowerPressed(int iFlower)
{
	// A flower already planted is taken out again, so none can fill both slots. With both full, a
	// tap on another changes nothing.
	if (auto held = std::ranges::find(m_flowerSlots, iFlower); held != m_flowerSlots.end())
		*held = kiEmpty;
	else if (auto free = std::ranges::find(m_flowerSlots, kiEmpty); free != m_flowerSlots.end())
		*free = iFlower;
	Arrange();
}

void FlowerMenu::Arrange()
{
	// All go back to the grid first, which also returns a flower just taken out; then the planted
	// ones move to their slots.
	for (int i = 0; i < std::ssize(m_flowerButtons); ++i)
		m_flowerButtons[i]->setPosition(88 + 140 * (i % kiKinds), 100 + 116 * (i / kiKinds));
	for (int i = 0; i < std::ssize(m_flowerSlots); ++i)
		if (m_flowerSlots[i] != kiEmpty)
			m_flowerButtons[m_flowerSlots[i]]->SetPos(MeadowSlotAt(i).Add({9.5, 9.5}));
	m_OKButton->SetIsGreyed(std::ranges::count(m_flowerSlots, kiEmpty) > 0);
}

void FlowerMenu::Cook()
{
	// Both slots have to be filled, as kiEmpty is no kind. Buttons 5 and 3 give daisy and
	// bluebell, which is row 7 in either order.
	auto KindIn = [this](int iSlot) { return Flowers::Type(m_flowerSlots[iSlot] % kiKinds); };
	FunctionalObjectManager::Instance()->m_pBeeHive->Cook(Flowers::ProductOf(KindIn(0), KindIn(1)));
	Close();
}
