/*
 * Passes the events of a room's life on to its sides and objects in a fixed order. A change of
 * rooms runs Exit and ExitAfterFade on the old room, then EnterBeforeFade and Enter on the new
 * one; m_bExiting is raised by the first and lowered by the last. Before the new room appears,
 * ReportSheetLoaded has to tell the house that its pictures are ready, whether or not it has a
 * sprite sheet of its own.
 */
#include "world/house/room/Room.h"

#include "data/player/PlayerStats.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "engine/utility/ForEach.h"
#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/challenge/SeasonalChallengeManager.h"
#include "goals/minigames/critters/CritterHunt.h"
#include "goals/quest/QuestManager.h"
#include "goals/tutorial/Tutorial.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/furniture/FurnitureShop.h"
#include "world/clothing/CharacterDynamicAtlasManager.h"
#include "world/functionalObject/FunctionalObject.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/object/PiggyBank.h"
#include "world/object/Rubbish.h"

static constexpr int kiLevelForBanks = 6;

Room::Room(uint32_t uiRoomID, std::string sName, int iRoomType, uint32_t uiCachedRoomFlags1,
		   uint32_t uiCachedRoomFlags2)
	: RoomNames(*this, std::move(sName)),
	  RoomDisplay(*this),
	  RoomDecor(*this, uiCachedRoomFlags1, uiCachedRoomFlags2),
	  RoomObjects(*this),
	  RoomOccupants(*this),
	  RoomBabyGame(*this),
	  RoomFurniture(*this),
	  RoomRubbish(*this),
	  RoomObstructions(*this),
	  RoomScroll(*this),
	  RoomInput(*this),
	  RoomDoors(*this),
	  RoomBuilding(*this),
	  RoomUpgrade(*this),
	  RoomBank(*this),
	  RoomRecord(*this),
	  m_uiRoomID(uiRoomID),
	  m_iRoomType(iRoomType)
{
	// The room type is set only after all the base classes have been constructed, so the calls
	// that depend on it stand here in the body.
	InitBuildState();
	if (House* pHouse = IsFamilyRoom() ? LoadedHouse() : nullptr)
		pHouse->AddFamilyRoom();
	ResizeRoom();
	addFrameListener(Bind(this, &Room::SortLayers));
}

Room::~Room() = default;

void Room::SetStates(const RoomStates& states)
{
	m_iRoomUnlockLevel = states.iUnlockLevel;
	m_iBuildCost = states.iBuildCost;
	m_iSkipCost = states.iSkipCost;
	m_fConstructionTime = states.fConstructionHours;
	m_roomNameStore = states.sStoredName;
	m_BackgroundName = states.sBackgroundName;
	m_ThumbName = states.sThumbName;
	m_bCanShareUnlock = states.bCanShareUnlock;
	m_roomSpriteSheet = states.sSpriteSheet;
	m_spawnsRubbish = states.bSpawnsRubbish;
	m_aiCanEnter = states.bAICanEnter;
	m_iInitialSize = states.iInitialSize;
	m_bCanPlaceFurniture = states.bCanPlaceFurniture;
	m_bCanUnlockEarly = states.bCanUnlockEarly;
}

void Room::UpdateLoop(double fSeconds)
{
	// The current room gets Update as well as this, so whatever must go on in rooms out of view
	// belongs here.
	UpdateReservation(fSeconds);
	if (m_pBank)
		m_pBank->UpdateLoop(fSeconds);
	UpdateBuilding(fSeconds);
	ForEach(m_aFurniture, &FurnitureObject::UpdateLite, fSeconds);
	UpdateUpgradeLoop(fSeconds);
}

void Room::Update(double fSeconds)
{
	if (m_pBank)
		m_pBank->Update(fSeconds);
	ForEach(m_aFurniture, &FurnitureObject::Update, fSeconds);
	// Doors, upgrade effects, camera and labels are updated only on screen; furniture, rubbish and
	// objects do not wait for that.
	if (IsDisplayed()) {
		ForEach(m_aDoors, &Door::Update, fSeconds);
		UpdateUpgrade(fSeconds);
		UpdateCamera(fSeconds);
		KeepLabelsApart();
	}
	UpdateRubbish(fSeconds);
	ForEach(GetGameObjects(), &GameObject::Update, fSeconds);
}

void Room::Exit()
{
	// RoomDoors::WalkToDoor reads this flag to notice that a walk has already led out of the room.
	m_bExiting = true;
	SeasonalChallengeManager::Instance()->ExitRoom();
	HudManager::Instance()->RemoveAllContextMenus();
	EndUpgradeRoomDust();
	BreakOffBabyGame();
	UpdateRubbish(1); // a piece that was just tapped is still cleaned and paid for
	TellObjects(&GameObject::Exit);
}

void Room::ExitAfterFade()
{
	// The sheets are freed here and not in Exit, because the room is still visible until the fade
	// has finished.
	SpriteSheetManager::Instance()->FreeSpriteSheet(m_roomSpriteSheet);
	SpriteSheetManager::Instance()->FreeSpriteSheet(Door::ksBuildSheet);
	ForEach(GetRubbish(), &Rubbish::Exit);
	TellObjects(&GameObject::ExitAfterFade);
}

// From now on it can be shown.
void Room::ReportSheetLoaded()
{
	// Furnishing comes before the report, so that the house hears of the room when its things are
	// in place.
	if (!QMR::m_bVisitingMode)
		FurnishAtHome();
	if (House* pHouse = LoadedHouse())
		pHouse->SetRoomSpritesheetLoaded();
}

void Room::EnterBeforeFade()
{
	SeasonalChallengeManager::Instance()->EnterRoom(GetRoomName());
	// With a sheet, the report comes from the spriteSheetLoaded callback; without one no callback
	// follows, so the end of this method makes the report itself, after the objects have been
	// told.
	if (!m_roomSpriteSheet.empty())
		SpriteSheetManager::Instance()->UploadSpriteSheet(m_roomSpriteSheet,
														  Bind(this, &Room::spriteSheetLoaded));
	ForEach(GetRubbish(), &Rubbish::Enter);
	TellObjects(&GameObject::EnterBeforeFade);
	CritterHunt::Instance()->OnEnterRoom(this);
	if (m_roomSpriteSheet.empty())
		ReportSheetLoaded();
}

void Room::spriteSheetLoaded()
{
	// Functional objects hear of the sheet before ReportSheetLoaded goes on to furnish the room.
	ForEach(GetFunctionalObjects(), &FunctionalObject::onSpriteSheetLoaded);
	ReportSheetLoaded();
}

void Room::Enter()
{
	HudManager* pHud = HudManager::Instance();
	m_bExiting = false;
	CheckForFurnitureOverDoors();
	CharacterDynamicAtlasManager::Instance()->UpdateActiveSpritesheets();
	pHud->HideButtons();
	// Exit ended the dust, so an upgrade still under way needs it started again.
	if (m_bUpgrading)
		BeginUpgradeRoomDust();
	if (FurnitureShop::Instance()->IsFurnitureInventoryActive()) {
		FurnitureShop::Instance()->CloseFurnitureInventory();
		LockCharacter(false);
	}
	pHud->SetRoomData(this);
	if (m_pBank)
		TellOfBank();
	// The buttons were hidden above and stay so during the tutorial.
	if (!Tutorial::Instance()->Running())
		pHud->ShowButtons();
	TellObjects(&GameObject::Enter);
	if (!Quests().isRandomQuestActive())
		ShareRoomUnlockEvent();
	if (!QMR::m_bVisitingMode)
		EnterAtHome();
}

// A full bank is worth a word now and then; what banks are for is said once.
void Room::TellOfBank()
{
	Ghost* pGhost = Ghost::Instance();
	// Only draws from 195 up pass, which is about three entries in a hundred, and only with a full
	// bank.
	if (m_pBank->IsFull() && MathsHelper::RandomInt(0, 200) >= 195)
		pGhost->ShowMessage(Ghost::kiMessageBankFull);
	if (Tutorial::Instance()->Running() || PlayerStats::Instance()->GetLevel() < kiLevelForBanks)
		return;
	// The player gets one of the two messages. When the first is shown, the second is saved as
	// well, so that it does not follow on a later entry; when the first returns false, the second
	// has its turn.
	if (pGhost->ShowMessage(Ghost::kiMessageNewBanks, {.bRememberNow = true}))
		pGhost->SaveMessage(Ghost::kiMessageNewBanksNewUser);
	else
		pGhost->ShowMessage(Ghost::kiMessageNewBanksNewUser, {.bRememberNow = true});
}

void Room::Destroy()
{
	EndUpgradeRoomDust();
	// This also empties the relations' slots and the exit door, through Discard.
	RemoveDoors();
	ForgetOccupants();
	ForgetObstructions();
}
