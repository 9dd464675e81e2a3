/*
 * Shows a horse in its stall, works out from the time of its last feed whether it is hungry, and
 * pays for a feed. Feed stores the time in the inventory under the stall's slot, and
 * SecondsUntilHungry reads it back, so the state outlasts this object. Update switches to the sad
 * animation when the time is up and lets the reward run once the ghost is done.
 */
#include "world/pets/horses/Horse.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "engine/audio/SoundManager.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "game/play/InPlay.h"
#include "screens/ghost/Ghost.h"

namespace {
constexpr int kiHorseContentSeconds = 4 * 3600;

struct HorseReaction
{
	int iXP;
	const char *sBeforeName, *sAfterName;
};
constexpr HorseReaction LOVES{150, "Mmmm! ", " LOVES that! You’ve earned 150 XP!"},
	LIKES{50, "", " quite likes that food. You’ve earned 50 XP!"},
	HATES{10, "", " HATES that! Urgh! You’ve earned just 10 XP!"};

constexpr struct HorseBreed
{
	const char *sSkeleton, *sImages;
	// Indexed by taste - 1: taste 2 is what the Shetland loves and the Shire hates.
	HorseReaction aToTaste[3];
} kaHorseBreeds[Horse::kiNumBreeds] = {
	{"horse", "MUSTANG", {LOVES, LIKES, HATES}},
	{"horse_shet", "SHETLAND", {LIKES, LOVES, HATES}},
	{"horse_shire", "SHIRE", {LOVES, HATES, LIKES}},
	{"horse_anda", "ANDALUSIAN", {HATES, LIKES, LOVES}},
};

constexpr std::pair<const char*, const char*> kaHorseBones[] = {
	{"E1", "_HEAD_EAT"},	{"E2", "_HEAD_EAT2"},	{"HS", "_HEAD_SAD"}, {"HB", "_HEAD_NORMAL"},
	{"HD", "_HEAD_NORMAL"}, {"B1", "_BODY_NORMAL"}, {"B2", "_BODY_SAD"},
};
} // namespace

bool Horse::IsBreed(int iBreed)
{
	// Has to hold before a Horse is made, because the constructor and GetName index these two
	// tables without a check.
	return iBreed >= 0 && iBreed < kiNumBreeds &&
		   iBreed < std::ssize(GameStats::Instance()->m_StablesServiceStats);
}

std::string Horse::TimeInWords(int iSeconds)
{
	const bool bHours = iSeconds > 3600;
	// Rounds down: 7300 seconds give "2 hours.", 3600 still count as minutes and give "60
	// minutes.", and 59 give "0 minutes."
	const int iCount = iSeconds / (bHours ? 3600 : 60);
	return std::to_string(iCount) + (bHours ? " hour" : " minute") + (iCount == 1 ? "." : "s.");
}

Horse::Horse(int iBreed, int iStall)
	: m_iBreed(iBreed), m_iStall(iStall), m_Skeleton(New<SkeletalSprite>(kaHorseBreeds[iBreed].sSkeleton))
{
	for (auto [sBone, sSuffix] : kaHorseBones)
		m_Skeleton->SetBoneBitmapFromSpriteSheet(sBone, GetImage(sSuffix), ksSheet);
	m_Skeleton->SetAnimation(IsHorseFeeding() ? "IDLE" : "SAD");
	addChild(m_Skeleton);
}

Horse::~Horse() = default;

std::string Horse::GetName() const
{
	const std::string sGiven = PlayerStats::Instance()->GetHorseName(m_iStall);
	// The given name belongs to the stall; without one, the breed's name stands in.
	return sGiven.empty() ? GameStats::Instance()->m_StablesServiceStats[m_iBreed].name() : sGiven;
}

std::string Horse::GetImage(const char* sSuffix) const
{
	return std::string(kaHorseBreeds[m_iBreed].sImages) + sSuffix;
}

int Horse::SecondsUntilHungry() const
{
	const int64_t iFed = Inventory::Instance()->GetNumItem(InventoryItem::kiStableHorseSlotTS + m_iStall);
	const int64_t iPassed = PlayerStats::Instance()->GetEstimatedServerTime() - iFed;
	// Fed an hour ago, 14400 - 3600 leaves 10800 seconds. The clamp keeps a feed time ahead of the
	// clock from giving more than four hours, and 0 stands for a horse not yet fed.
	return iFed > 0 ? std::clamp<int64_t>(kiHorseContentSeconds - iPassed, 0, kiHorseContentSeconds) : 0;
}

void Horse::Feed(int iTaste)
{
	// The taste must have passed IsFood, as anything outside 1 to 3 would read beyond the array.
	const HorseReaction& reaction = kaHorseBreeds[m_iBreed].aToTaste[iTaste - 1];
	SoundManager::PlaySound("horse_whinny.mp3");
	Ghost::Instance()->ShowText(reaction.sBeforeName + GetName() + reaction.sAfterName +
								" Experiment with other foods to find what this horse really loves.");
	m_Pay.Start({.iXP = reaction.iXP}, {.iXP = reaction.iXP}, 0);
	Inventory::Instance()->SetItem(InventoryItem::kiStableHorseSlotTS + m_iStall,
								   PlayerStats::Instance()->GetEstimatedServerTime());
	// Comes after the feed time is set, so that the save includes it.
	SaveGame();
	m_Skeleton->SetAnimation("EAT");
}

void Horse::Update(double fSeconds)
{
	// Set once on the change, so the sad animation isn't started afresh each frame.
	if (!m_Skeleton->IsAnimation("SAD") && !IsHorseFeeding())
		m_Skeleton->SetAnimation("SAD");
	m_Skeleton->Update(fSeconds);
	if (m_Pay.IsRunning() && !Ghost::Instance()->Active()) {
		// The horse's own point (50, 400), converted to the play screen's coordinates for the
		// reward to appear at.
		const display::Point at = matrixTo(&PlayScreen()).apply(50, 400);
		m_Pay.Update(fSeconds, {at.x, at.y});
	}
}
