/*
 * Shows the television as one of three models and lets its screen flicker while a film is on. The
 * constructor makes one place for a film and offers the two upgrades; SetupAnimation then sets
 * picture, glow and icon for the current model. Update moves the sign and drives the flicker, and
 * a tap opens the shop only when nothing is stocked.
 */
#include "world/functionalObject/appliances/DVDPlayer.h"

#include "engine/sprite/SSSprite.h"
#include "engine/utility/MathsHelper.h"
#include "world/functionalObject/stock/StockBrowser.h"
#include "world/functionalObject/upgrade/UpgradeSign.h"

namespace {
struct Television
{
	const char* pPicture;
	double fGlowScale;
	Vec2F vGlow, vIcon; // the middle of its screen, from its corner; from its anchor
};
// Indexed by m_iUpgradeState: the basic set first, then the two models that the constructor
// offers, in the same order.
const Television kaTelevisions[] = {
	{"TV_VHS/TV_POOR_1", 0.7, {109, 95}, {-160, -300}},
	{"TV_VHS/TV_STANDARD_1", 0.8, {125, 87}, {-120, -250}},
	{"TV_VHS/PLASMA_1", 1, {125, 83}, {-100, -250}},
};
const Vec2F kvSetCorner(-250, -250); // from the anchor
// The sign hangs where a film stands, and goes above one that lasts for ever.
constexpr double kfSignFoot = -255, kfSignFootOverFilm = -340;
} // namespace

DVDPlayer::DVDPlayer(int x, int y, int iType)
	: Appliance(x, y, "DVDPlayer", iType, "LivingRoom"), m_GlowSprite(New<Sprite>())
{
	m_bHasExclamationIcon = m_bPositionConsumablesFromBottom = true;
	AllocConsumables(1, m_vPosition.Add({-125, -235}));
	OfferUpgrades({.pStatName = "TV",
				   .aModels = {{{6, "DVD Player"}, {10, "HD TV"}}},
				   .vButtons = m_vPosition.Add({-125, kfSignFoot}),
				   .vCrate = m_vPosition.Add({-125, -70})});
	m_GlowSprite->setAlpha(0);
	// The glow is placed and scaled about this point, so it stays centred on the screen whichever
	// scale the model has.
	m_GlowSprite->setPivotX(150), m_GlowSprite->setPivotY(109);
	addChild(m_GlowSprite); // the set faces the player, so its light lies in front
}

void DVDPlayer::SetupAnimation()
{
	const Television& model = kaTelevisions[m_iUpgradeState];
	ShowPicture("livingroom", model.pPicture, kvSetCorner);
	m_GlowSprite->setScale(model.fGlowScale);
	// For the first set this is (-250 + 109, -250 + 95), or (-141, -155) from the anchor.
	m_GlowSprite->SetPos(m_vPosition.Add(kvSetCorner).Add(model.vGlow));
	m_pExclamationIcon->SetPos(m_vPosition.Add(model.vIcon));
}

void DVDPlayer::RefreshSprites()
{
	Appliance::RefreshSprites();
	m_GlowSprite->SetBitmapFromSpriteSheet("livingroom", "TV_VHS/PLASMA_GLOW");
}

void DVDPlayer::MouseClick(const Vec2F&)
{
	if (!AnswersTap())
		return;
	if (Full())
		return Refuse("You can't stock again until this movie has been watched.");
	OpenShop({.sTitle = "TV Menu"});
}

void DVDPlayer::Update(double fSeconds)
{
	Appliance::Update(fSeconds);
	if (!m_bVisible)
		return;
	if (UpgradeSign* pSign = GetUpgradeSign())
		pSign->setY(m_vPosition.y + (Full() ? kfSignFootOverFilm : kfSignFoot));
	if (Full() && !IsUpgrading())
		UpdateGlow(fSeconds);
	else
		m_GlowSprite->setAlpha(0);
}

void DVDPlayer::UpdateGlow(double fSeconds)
{
	constexpr double kiMinGlowIntensity = 0.3, kiSpeedMultiplier = 8;
	// At 8 a second a fade takes about an eighth of a second. The old goal then becomes the start
	// of the next fade, so the light doesn't jump.
	m_GlowTransition += kiSpeedMultiplier * fSeconds;
	if (m_GlowTransition >= 1) {
		m_GlowTransition = 0;
		m_AlphaGlowIntensity =
			std::exchange(m_OmegaGlowIntensity, MathsHelper::RandomFloat(kiMinGlowIntensity, 1));
	}
	m_GlowSprite->setAlpha(MathsHelper::Lerp(m_AlphaGlowIntensity, m_OmegaGlowIntensity, m_GlowTransition));
}
