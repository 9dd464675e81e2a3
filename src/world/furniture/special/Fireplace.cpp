/*
 * Shows a fire in the hearth and starts the ceremony that lights it. A tap reaches Interact, which
 * sends the owner over; the ceremony starts the countdown on arrival, and UpdateLite derives the
 * burning state from what is left of it. The flame figure exists only between ImageLoadedPostSetup
 * and Destroy, so whatever touches it checks for it first.
 */
#include "world/furniture/special/Fireplace.h"

#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapContainer.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "game/play/InPlay.h"
#include "world/character/Character.h"
#include "world/furniture/special/FiresideCeremony.h"

namespace {
struct FireKind
{
	std::string_view sSkeleton;
	const char* sFolder;
	int dx, dy; // from the middle of the hearth's foot
};
constexpr FireKind kaFireKinds[] = {{"CoalFire", "COAL_FIRE/", 0, -30},
									{"ElectricFire", "ELECTRIC_FIRE/", 0, -70},
									{"WoodFire", "WOOD_FIRE/", 10, -20},
									{"GasFire", "GAS_FIRE/", 20, -50}};
constexpr int kiRowWithoutLogs = 10, kiRowWithGoldenLogs = 11, kiHearthMiddleX = 128;
// Every fire is drawn on a square, over which its flames may reach; a figure is placed by its point (60, 0).
constexpr int kiFireSize = 110, kiFigureOriginX = 60;
} // namespace

Fireplace::Fireplace(int iGridX, int iGridY, uint32_t uiID, FurnitureSettings settings)
	: FurnitureObject(iGridX, iGridY, uiID, std::move(settings)), m_pCeremony(New<FiresideCeremony>(*this))
{}

Fireplace::~Fireplace() = default;

// ---- The fire. It lies in the piece's picture, and so moves and swells with it.

void Fireplace::ImageLoadedPostSetup()
{
	// The settings' animation name picks the kind of fire; a hearth with another name gets none. A
	// figure that already exists is kept, so a repeated call adds no second one.
	auto pKind = std::ranges::find(kaFireKinds, m_Settings.m_sAnimationName, &FireKind::sSkeleton);
	if (m_pFireAnimation || pKind == std::end(kaFireKinds))
		return;
	const std::string sFolder = std::string("furniture/fireplaces/2000/") + pKind->sFolder;
	m_pFireAnimation =
		New<SkeletalSprite>(m_Settings.m_sAnimationName, SkeletalSpriteOptions{.sFolder = sFolder});
	m_pFireAnimation->SetAnimation(m_bBurning ? "ON" : "OFF");
	m_pFireAnimation->Update(0);
	int dy = pKind->dy;
	if (pKind->sSkeleton == "WoodFire" && GetIndex() == kiRowWithoutLogs) {
		m_pFireAnimation->SetBoneVisible("WOOD", false);
		dy -= 10;
	} else if (pKind->sSkeleton == "WoodFire" && GetIndex() == kiRowWithGoldenLogs) {
		m_pFireAnimation->SetBoneBitmap(
			"WOOD", AssetManager::Instance()->RequestBitmapContainer(sFolder + "WOOD_GOLD.png"));
		dy -= 5;
	}
	// A coal fire stands at x = 128 - 55 + 60 + 0 = 133. A wood fire in row 10 stands at x = 143
	// and at the picture's height - 110 - 20 - 10, which is 140 above the foot.
	m_pFireAnimation->setPosition(kiHearthMiddleX - kiFireSize / 2 + kiFigureOriginX + pKind->dx,
								  GetHeight() - kiFireSize + dy);
	m_pFireAnimation->setVisible(!m_bEditModeActive);
	GetSprite()->addChild(m_pFireAnimation);
}

void Fireplace::SetBurning(bool bBurning)
{
	// The animation changes only when the state does, so UpdateLite can call this each time
	// without starting it over.
	if (std::exchange(m_bBurning, bBurning) != bBurning && m_pFireAnimation)
		m_pFireAnimation->SetAnimation(bBurning ? "ON" : "OFF");
}

void Fireplace::Destroy()
{
	// The member is emptied first, so that SetBurning, SetEditMode and Update pass the figure over
	// from here on.
	if (Ref<SkeletalSprite> fire = std::exchange(m_pFireAnimation, nullptr)) {
		fire->Destroy();
		fire->removeFromParent();
	}
	FurnitureObject::Destroy();
}

void Fireplace::SetEditMode(bool bActive)
{
	FurnitureObject::SetEditMode(bActive);
	if (m_pFireAnimation)
		m_pFireAnimation->setVisible(!bActive);
}

void Fireplace::Store(bool bPlaySound)
{
	// The ceremony ends first, so that nobody goes on dancing at a hearth that is being put away.
	m_pCeremony->End();
	SetBurning(false);
	FurnitureObject::Store(bPlaySound);
}

// ---- Lighting it

void Fireplace::MouseClick(const Vec2F& vTap)
{
	if (!m_pCeremony->IsUnderWay())
		FurnitureObject::MouseClick(vTap);
}

bool Fireplace::Interact()
{
	Character* pOwner = OwnersBody();
	// An owner who sleeps, sits or bathes is not pulled away. False means that nobody was sent.
	if (!pOwner || pOwner->GetIsSleeping() || pOwner->GetIsSitting() || pOwner->GetIsBathing())
		return false;
	if (GetInteractionTimeLeft() > 0)
		return ShowTimeLeft("Burn time:", GetInteractionTimeLeft()), false;
	m_pCeremony->SendOwnerToFire();
	return true;
}

void Fireplace::UpdateLite(double fSeconds)
{
	FurnitureObject::UpdateLite(fSeconds);
	SetBurning(!m_bStored && GetInteractionTimeLeft() > 0);
	m_pCeremony->Update(fSeconds);
}

// The ceremony's clock runs here too: while the player watches, the dance takes half as long.
void Fireplace::Update(double fSeconds)
{
	FurnitureObject::Update(fSeconds);
	if (m_pFireAnimation)
		m_pFireAnimation->Update(fSeconds);
	m_pCeremony->Update(fSeconds);
}
