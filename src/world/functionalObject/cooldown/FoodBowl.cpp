/*
 * Shows the bowl full or empty and throws morsels about while a pet eats. StartEating and
 * FinishedEating switch the eating on and off, and Update times the morsels by it.
 */
#include "world/functionalObject/cooldown/FoodBowl.h"

#include <numbers>

#include "engine/effects/FallingObjectManager.h"
#include "engine/sprite/SpriteAnimator.h"
#include "engine/utility/MathsHelper.h"
#include "world/pets/Pet.h"

FoodBowl::FoodBowl(int x, int y, int iType)
	: PetTreat(x, y, "FoodBowl", iType,
			   {.pSkipReason = "Skipped pet food",
				.pBeforeTime = "There's more pet food coming in ",
				.pAfterTime = ",\n or you can buy more now for 5 Quill Jewels."})
{
	StirWhenReady(SpriteAnimator::kiBounce, m_vPosition.Add({55, 56}));
}

FoodBowl::~FoodBowl() = default;

void FoodBowl::Treat(Pet& pet)
{
	pet.EatFromBowl(this); // first, for it empties the bowl if it is called from a meal
	ShowPicture("petroom", "FOODBOWL_FULL");
}

void FoodBowl::FinishedEating()
{
	m_IsEating = false;
	SetupAnimation();
}

void FoodBowl::Update(double fSeconds)
{
	PetTreat::Update(fSeconds);
	if (m_IsEating && m_bVisible && (m_fUntilMorsel -= fSeconds) <= 0) {
		m_fUntilMorsel = MathsHelper::RandomFloat(0.1, 1.5);
		FlingMorsel();
	}
	// Outside the check for eating, so morsels already in the air go on falling when the meal is
	// over.
	if (m_pMorsels)
		m_pMorsels->Update(fSeconds);
}

void FoodBowl::FlingMorsel()
{
	constexpr double kfEighthTurn = std::numbers::pi / 4, kfSpeed = 5;
	// Made at the first morsel, with one layer behind the bowl's other children and one in front.
	if (!m_pMorsels) {
		Ref<Sprite> behind = New<Sprite>(), inFront = New<Sprite>();
		addChildAt(behind, 0);
		addChild(inFront);
		m_pMorsels = New<FallingObjectManager>(std::vector{New<SSSprite>("petroom", "FOOD_BIT")},
											   std::vector{behind, inFront});
	}
	// Up to 45 degrees either side of straight up, always at the same speed: an angle of 0 gives
	// (0, -5), and 45 degrees about (-3.5, -3.5).
	const double fAngle = MathsHelper::RandomFloat(-kfEighthTurn, kfEighthTurn);
	m_pMorsels->AddObject(m_vPosition.x + m_pLook->width() / 2, m_vPosition.y, -kfSpeed * std::sin(fAngle),
						  -kfSpeed * std::cos(fAngle),
						  MathsHelper::RandomFloat(-2 * kfEighthTurn, 2 * kfEighthTurn), Vec2F(0, 10));
}

void FoodBowl::ExitAfterFade()
{
	PetTreat::ExitAfterFade();
	// The member is emptied before disposal, so a later Update finds nothing to move.
	if (Ref<FallingObjectManager> morsels = std::exchange(m_pMorsels, nullptr))
		morsels->Dispose();
}
