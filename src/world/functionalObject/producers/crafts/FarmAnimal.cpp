/*
 * Puts one of four animals on the field, from a table row with its pictures, quest, notification
 * and size. The constructor cuts the shared recipe table down to the animal's own rows and
 * remembers where they began, so that row numbers counted over all animals can be shifted to its
 * own. It shows itself once its quest is done, and its animation follows the state of the stock.
 */
#include "world/functionalObject/producers/crafts/FarmAnimal.h"

#include "data/tables/GoodsKinds.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestGroup.h"
#include "online/server/LocalPushManager.h"

namespace {
struct Livestock
{
	int iType;
	const char* pPictures;
	uint32_t uiQuest;
	int iNotification;
	Vec2F vHooves; // in its figure
	double fHeight;
};

// The type has to be one of the four in the table, for the result of the search is dereferenced as
// it is.
const Livestock& LivestockOf(int iType)
{
	using T = FunctionalObjectTypes;
	using Q = QuestGroup;
	using N = LocalPushManager;
	// clang-format off
	static const Livestock kaAnimals[] = {
		{T::kiFunctionalObjectAlpaca, "ALPACA/", Q::kiQuestAlpaca, N::NOTIFICATION_ANIMAL_1_READY, {130, 300}, 230},
		{T::kiFunctionalObjectSheep,  "SHEEP/",  Q::kiQuestSheep,  N::NOTIFICATION_ANIMAL_2_READY, {130, 200}, 170},
		{T::kiFunctionalObjectGoat,   "GOAT/",   Q::kiQuestGoat,   N::NOTIFICATION_ANIMAL_3_READY, {130, 200}, 170},
		{T::kiFunctionalObjectRabbit, "RABBIT/", Q::kiQuestRabbit, N::NOTIFICATION_ANIMAL_4_READY, {120, 220}, 105},
	};
	// clang-format on
	return *std::ranges::find(kaAnimals, iType, &Livestock::iType);
}

// Below the animal's place: the line at which people pass from behind its layer to the front of it.
constexpr double kfGrazingLine = 90;
} // namespace

ProducerSettings FarmAnimal::SettingsOf(int iType)
{
	const Livestock& animal = LivestockOf(iType);
	ProducerSettings settings = UsualSettings();
	settings.uiQuest = animal.uiQuest;
	// The panel floats 55 above the animal's height: for the alpaca 90 - 230 - 55 = -195, for the
	// rabbit 90 - 105 - 55 = -70.
	settings.look = {.sSheet = "farmroom",
					 .vFoot = {120, kfGrazingLine},
					 .vPanel = {120, kfGrazingLine - animal.fHeight - 55}};
	settings.sounds.sWork = GoodsKind::MakersID(iType) + std::string(".mp3");
	settings.ready = {.iID = animal.iNotification,
					  .sText = "Your {producer} has produced {name} and it's ready to collect!"};
	return settings;
}

FarmAnimal::FarmAnimal(int x, int y, int iType)
	: CraftingDevice(x, y, iType, SettingsOf(iType), UsualBook("Production"))
{
	// An animal's rows lie together.
	auto IsOwn = [this](const ConsumableSettings& row) { return row.m_Animal == GetID(); };
	const Table all = GetRows();
	const auto first = std::ranges::find_if(all, IsOwn);
	// With two rows to an animal, the third one's begin at 4, and Cook(5) then starts row 1 of its
	// own record.
	m_indexOffset = int(first - all.begin());
	m_ConsumableSettings = Table(first, std::find_if_not(first, all.end(), IsOwn));
}

void FarmAnimal::SetupAnimation()
{
	const Livestock& animal = LivestockOf(GetType());
	// Taking the hooves from the foot gives the figure's corner: for the alpaca {120 - 130, 90 -
	// 300} = {-10, -210}.
	ShowFigure(
		{GetID(), m_Settings.look.sSheet, animal.pPictures, m_Settings.look.vFoot.Subtract(animal.vHooves)});
	ShowState();
}

void FarmAnimal::EnterBeforeFade()
{
	setVisible(IsQuestDone(LivestockOf(GetType()).uiQuest));
	CraftingDevice::EnterBeforeFade();
}

void FarmAnimal::ShowState()
{
	CraftingDevice::ShowState();
	// Eating goes before ripe, and without a figure there is nothing to animate yet.
	if (m_pFlashSprite)
		m_pFlashSprite->SetAnimation(m_bStocking ? "EAT" : m_bInStock ? "RIPE" : "IDLE");
}
