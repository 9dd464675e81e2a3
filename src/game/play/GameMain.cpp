/*
 * Runs the game from the making of a house to its end, with the work shared among the base classes
 * that the constructor lists. Initialise builds a fresh house and its managers, Enter brings it
 * into play, Update moves everything on each frame, and Exit takes it down. RestartGame and
 * LogoutClicked only ask for another game state. Most steps go through shared managers, so their
 * order matters. Much of it differs at a neighbour's house, where goals, gifts and prompts are
 * left out.
 */
#include "game/play/GameMain.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "data/tables/RecipeManager.h"
#include "engine/asset/BitmapManager.h"
#include "engine/asset/TextureManager.h"
#include "engine/audio/SoundManager.h"
#include "engine/effects/EffectsManager.h"
#include "engine/particle/ParticleMan.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "engine/utility/LocalStorage.h"
#include "game/QMR.h"
#include "game/play/Occasions.h"
#include "game/play/PlayerPrompts.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/challenge/SeasonalChallengeManager.h"
#include "goals/grocer/ChallengeManager.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "goals/minigames/critters/CritterHunt.h"
#include "goals/quest/QuestManager.h"
#include "goals/tutorial/Tutorial.h"
#include "online/ad/AdManager.h"
#include "online/ad/CrossPromotionalManager.h"
#include "online/ad/TapJoyHandler.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/facebookUtil/GiftHandler.h"
#include "online/server/ConnectionManager.h"
#include "online/server/LocalPushManager.h"
#include "online/server/ServerManager.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Clock.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/TweenManager.h"
#include "screens/menu/MenuManager.h"
#include "screens/menu/PopupManager.h"
#include "screens/shop/FunctionalRoomShop.h"
#include "screens/shop/furniture/FurnitureShop.h"
#include "world/birthday/BirthdayManager.h"
#include "world/collectable/CollectableManager.h"
#include "world/family/FamilyManager.h"
#include "world/family/HouseholdEvents.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/wishes/WishManager.h"
#include "world/furniture/RoomEditor.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/PressingRoom.h"
#include "world/house/special/street/Exterior.h"
#include "world/object/RubbishManager.h"
#include "world/pets/PetManager.h"

static constexpr int32_t kiTutorialJewels = 50;
// A stored 6 is shown as level 7, at which LevelUpUnlocks sets up the same bank upgrade.
static constexpr int32_t kiLevelPastTutorial = 2, kiLevelBankUpgrade = 6; // as stored
static constexpr int kiPressRoomSize = 2;
static constexpr double kfDayCheckAfterBackground = 60;

Ref<ParticleMan> GameMain::particleMan;

// Each base is handed the game while it is still being built. It may keep the reference but must
// not use it in its constructor, as GameMain's own members don't exist yet. The bases are built in
// the order of the class declaration, whatever the order here.
GameMain::GameMain()
	: GamePlayState(*this),
	  GameNotices(*this),
	  GameSaving(*this),
	  GameCatchUp(*this),
	  GameLevelUp(*this),
	  GameMessages(*this),
	  GameMenus(*this),
	  GameFamilyActions(*this),
	  GameFamilyTree(*this),
	  GamePeople(*this),
	  GameVisits(*this),
	  GameDailyCheck(*this),
	  GamePrompts(*this),
	  GameExtras(*this)
{
	particleMan = New<ParticleMan>(this);
	addTouchListener(Bind(this, &GamePlayState::onTouch));
	CrystalCaves::Instance()->GenerateRooms();
}

// The particle manager is static and was given this game, so it would otherwise outlive it.
GameMain::~GameMain() { particleMan = nullptr; }

QuestManager* GameMain::GetQuestManager()
{
	if (!m_pQuestManager)
		m_pQuestManager = New<QuestManager>();
	return m_pQuestManager;
}

RecipeManager* GameMain::GetRecipeManager() const { return RecipeManager::Instance(); }

// ---- Into play

void GameMain::Initialise()
{
	Exit(); // a load that was given up half-way never came by there
	// Set as soon as building starts, so that Exit also clears up a house that was never entered.
	m_bHouseOpen = true;

	// Also makes the quest manager if there is none; UpdateAtHome uses the pointer without a
	// check.
	GetQuestManager()->Init();
	m_pPetManager = New<PetManager>();
	ResumePlayBehindNotices();
	InitialiseSaving();
	ForgetPeople();
	ForgetDay();
	particleMan->removeAllEmitters();
	particleMan = New<ParticleMan>(this);

	// The house comes first because the rubbish manager is given it, and it is filled by
	// CreateHouse only after the HUD and the family manager have been initialised.
	m_House = New<House>();
	HudManager::Instance()->Initialise(
		Bind(this, &GameFamilyTree::HUDAddRelationClicked), Bind(this, &GamePeople::HUDGoToRoomClicked),
		Bind(this, &GameFamilyTree::HUDCallFamilyClicked), Bind(this, &GameFamilyTree::HUDHelpClicked),
		Bind(this, &GameMenus::HUDFamilyButtonClicked), Bind(this, &GameMenus::HUDHouseButtonClicked));
	RubbishManager::Instance()->SetHouse(m_House);
	FamilyManager::Instance()->Initialise();
	m_House->CreateHouse();

	ResetTimeSinceActivity();
	ClearMessages();
	ChallengeManager::Instance()->init();
	SetupMenus();
}

// What a load leaves behind for as long as it has not reached play.
static void MarkLoadFinished()
{
	LocalStorage* pStorage = LocalStorage::Instance();
	pStorage->NoteInt("LoadAttempts", 0);
	pStorage->NoteInt("LoadIndex", -1);
	pStorage->NoteInt("LoadState", -1);
}

static bool AtHome() { return !QMR::m_bVisitingMode; }

// The order counts: goals look at the house that has been entered, and nothing is saved before all is there.
void GameMain::Enter(bool afterReconnect)
{
	AnalyticsManager::Instance()->TrackScreen("Game Screen");
	LocalPushManager::Instance()->ScheduleChurnMessage(false);
	TapJoyHandler::Instance()->CheckMissedCurrency();
	MarkLoadFinished();

	PrepareDay(afterReconnect);
	// Before EnterHouse, which picks the first room by the tutorial state that may be put right
	// here.
	RepairTutorialState();
	EnterHouse();
	BeginGoals();
	ShowHouseAndHud();
	SetupForLevel();
	BeginSaving();
	BeginOccasions();
	// Once per arrival at home: a reconnect goes through Enter again but should not bring up the
	// consent questions and the advert a second time.
	if (AtHome() && !afterReconnect) {
		AdManager::Instance()->SetupGDPR();
		AdManager::Instance()->ShowReturnHomeAd();
		TapJoyHandler::Instance()->SetupGDPR();
	}
}

void GameMain::PrepareDay(bool afterReconnect)
{
	if (Room* pPressRoom = m_House->GetPressRoom()) {
		pPressRoom->SetUpgradeLevel(kiPressRoomSize);
		pPressRoom->ResizeRoom();
	}
	SetCeremonyActive(false);
	// Initialise has forgotten the day, so it is checked without a delay, on visits as well.
	CheckDayIn(0);
	if (!AtHome())
		return;
	Occasions::Instance()->StartChallenges();
	if (!afterReconnect && !Tutorial::Instance()->Running())
		m_bShowCrossPromotionalAward = CrossPromotionalManager::Instance()->CheckRewards();
	NoteWaitingPrompts(afterReconnect);
}

void GameMain::BeginGoals()
{
	PlayerStats* pPlayer = PlayerStats::Instance();
	// One is added because the objects and quests go by the level that the player sees.
	FunctionalObjectManager::Instance()->SetupFunctionalObjects(pPlayer->GetLevel() + 1);
	if (!DebugSettings::DISABLE_QUESTS)
		Occasions::Instance()->StartQuests(pPlayer->GetLevel() + 1);
	if (AtHome())
		pPlayer->CheckLevelUp(); // the last game may have ended before the celebration did
}

void GameMain::SetupForLevel()
{
	SetupShopTabs();
	// Here for a player who passed that level in an earlier game; one who reaches it in play gets
	// the upgrade from LevelUpUnlocks.
	if (PlayerStats::Instance()->GetLevel() >= kiLevelBankUpgrade)
		HudManager::Instance()->SetupBankUpgrade();
	FamilyManager::Instance()->ResetAllAI();
	if (!AtHome())
		RubbishManager::Instance()->FloodHouseWithRubbish(false);
	PlayerPrompts::Instance()->Init();
}

void GameMain::BeginSaving()
{
	ConnectionManager::Instance(); // watches the network from now on
	m_bGameLoaded = true;
	ServerManager::Instance()->SetAnyConnectionError(false);
	// Before the save: sent past the journal, it could arrive after later ones and undo them.
	if (AtHome()) {
		StartOfflinePlay();
		// Jewels paid for a relative who never came before the last game ended go back now, in
		// time for the save below.
		RefundRelativeSlot();
	}
	PerformSave({.bEvenIfDisabled = true, .bWhileVisiting = true}); // a visit counts from the arrival on
}

void GameMain::BeginOccasions()
{
	FunctionalObjectManager::Instance()->CreateNPCs();
	BirthdayManager::Reload(); // looks for today's birthdays
	// During the tutorial no neighbours, illness, missed party or old questions may cut in.
	if (Tutorial::Instance()->Running())
		return;
	Occasions::Instance()->IntroduceNeighbours();
	if (AtHome()) {
		HouseholdEvents::ProcessIllPerson();
		OfferMissedParty();
		AskMissedQuestions();
	}
}

static void ResetTutorialJewels(const std::string& sReason)
{
	PlayerStats* pPlayer = PlayerStats::Instance();
	// Signed, so one number covers both directions: with 30 jewels 20 are added, with 65 the 15
	// too many are taken, and with exactly 50 nothing happens.
	int32_t iMissing = kiTutorialJewels - pPlayer->GetPremiumCurrency();
	if (iMissing > 0)
		pPlayer->AddPremiumCurrency(iMissing, sReason, {.bImmediate = true});
	else if (iMissing < 0)
		pPlayer->UsePremiumCurrency(-iMissing, sReason, {.bImmediate = true});
}

// A first game that was cut short may have left the player where the tutorial cannot go on from.
void GameMain::RepairTutorialState()
{
	PlayerStats* pPlayer = PlayerStats::Instance();
	// A reference, so each assignment below changes the player's own record.
	uint32_t& uiState = pPlayer->m_iTutorialState;

	// True in the states where a relative should already live in the house, or where the tutorial
	// is still open by state, level and inventory alike. It matters only if no relative's room is
	// found.
	const bool bNeedsRelative =
		uiState == Tutorial::kiTutorialStateAddedResident ||
		(uiState < Tutorial::kiTutorialStateFinished && pPlayer->GetLevel() < kiLevelPastTutorial &&
		 !Inventory::Instance()->HasItem(InventoryItem::kiTutorialComplete));

	if (uiState == Tutorial::kiTutorialStateStart)
		ResetTutorialJewels("Tutorial Jewel cheat fix");
	else if (bNeedsRelative && !Tutorial::GetRelativesRoom()) {
		ServerManager::Instance()->AddLog("Tutorial missing resident crash",
										  ServerManager::kiLogTypeErrorResidentCrash);
		// There is no one to go on with, so the player's stats are set up again, the jewels
		// brought back to 50 and the tutorial begun from its start.
		pPlayer->SetupStats(false);
		ResetTutorialJewels("Tutorial Jewel Fix Crash");
		uiState = Tutorial::kiTutorialStateStart;
	}
	// From a stored level of 2, shown as 3, the tutorial counts as finished whatever state was
	// saved.
	if (pPlayer->GetLevel() >= kiLevelPastTutorial)
		uiState = Tutorial::kiTutorialStateFinished;
	// The item is what EnterHouse and the test above look for, so an account that finished without
	// it is given it here.
	if (uiState == Tutorial::kiTutorialStateFinished)
		Inventory::Instance()->AddItemIfNonExistance(InventoryItem::kiTutorialComplete, 1);
}

void GameMain::EnterHouse()
{
	uint32_t uiState = PlayerStats::Instance()->m_iTutorialState;
	// Needs both: a tutorial that has begun and no sign that it was completed. Otherwise no
	// starting room is named and the owner is not moved.
	bool bMidTutorial = uiState != Tutorial::kiTutorialStateStart &&
						!Inventory::Instance()->HasItem(InventoryItem::kiTutorialComplete);
	Room* pRoom = bMidTutorial ? Tutorial::Instance()->GetStartingRoom(uiState) : nullptr;
	m_House->Enter(pRoom);
	if (pRoom)
		MoveOwnerToRoom(pRoom);
}

void GameMain::ShowHouseAndHud()
{
	HudManager* pHud = HudManager::Instance();
	m_House->setPosition(kiHouseViewMinX, kiHouseViewMinY);
	// House, HUD and menus take the child places 0, 1 and 2; Exit removes the same three.
	addChildAt(m_House, 0);
	FamilyManager::Instance()->Enter();
	pHud->Enter();
	addChildAt(pHud, 1);
	addChildAt(m_pMenuManager, 2);
	ResumePlayBehindNotices();

	// Somebody lives here, so play goes on from where it was. The steps after this block are for
	// an empty house.
	if (FamilyManager::Instance()->GetTotalNumPeople() > 0) {
		pHud->ShowTopInfo();
		Tutorial::Instance()->Init();
		return;
	}
	// To a newcomer all is new, and so nothing is news.
	Inventory::Instance()->SetAnnouncementLevel(GameStats::Instance()->GetLatestAnnouncementLevel());
	m_House->GetExterior()->GetFirstDoor()->Lock(true);
	pHud->HideTopInfo();
	// The title waits for its pictures: it begins from the callback of the upload.
	SpriteSheetManager::Instance()->UploadSpriteSheet("intro",
													  Bind(this, &GameFamilyTree::BeginIntroAnimation));
}

void GameMain::SetupShopTabs()
{
	// Reloaded first, so the tabs are set on the new shop. The second argument of HideTab says
	// whether to hide: garden goods until the garden is built, collectors until the dog is
	// unlocked.
	FunctionalRoomShop* pShop = FunctionalRoomShop::Reload();
	for (const char* sTab : {"Spray", "Fertilizer"})
		pShop->HideTab(sTab, !m_House->GetGarden()->IsBuilt());
	for (const char* sTab : {"XPCollector", "RentCollector"})
		pShop->HideTab(sTab, !PlayerStats::Instance()->m_bDogUnlocked);
}

void GameMain::StartOfflinePlay()
{
	if (GameConfig::DISABLE_OFFLINE_MODE)
		return;
	GameConfig::USE_LOCAL_SAVING = GameConfig::ALLOW_OFFLINE_MODE = true;

	// A record of 0 is how an account is kept on line.
	Inventory* pInventory = Inventory::Instance();
	// Added only when there is no record at all, so that a record of 0 is kept and the test for 1
	// below fails for that account.
	if (!pInventory->HasItem(InventoryItem::kiItemOfflineMode, true))
		pInventory->AddItem(InventoryItem::kiItemOfflineMode, 1);
	if (pInventory->GetNumItem(InventoryItem::kiItemOfflineMode) == 1)
		GameConfig::OFFLINE_MODE_ENABLED = true;
}

// ---- The frame

// The order counts: the HUD takes up the dialogs that the quests and popups of this frame have asked for, and
// the house and its people move once it is settled which dialog shows.
void GameMain::Update(double dt)
{
	// A notice that stops play stops all of it: no manager is updated and the up time doesn't
	// grow.
	if (NoticeStopsPlay())
		return;

	BirthdayManager::Instance()->Update(dt);
	PopupManager::Instance()->Update(dt);
	GameDataManager::Instance()->Update(dt);
	Ghost::Instance()->Update(dt);
	GiftHandler::Instance()->UpdateCRMReward();
	UpdateFamilyTree(dt);
	m_pMenuManager->Update(dt);
	m_fGameUpTime += dt;

	Tutorial::Instance()->Update(dt);
	m_pPetManager->Tick(dt);
	TweenManager::Instance()->Update(dt);
	EffectsManager::Instance()->Update(dt);
	WishManager::Instance()->Update(dt);
	UpdateSaveToServer(dt);
	FollowFamilySize();
	PassTime(dt);
	UpdateTerms();
	if (AtHome())
		UpdateAtHome(dt);

	FollowTrackedPerson();
	CountIdleTime(dt);
	CritterHunt::Instance()->Update(dt);
	CollectableManager::Instance()->Update(dt);
	HudManager::Instance()->Tick(dt);
	m_House->Update(dt);
	FamilyManager::Instance()->Tick(dt);
	UpdateCurrentDialog(dt);
	FadeMessages(dt);
}

// What the player strives for, is given and is told of, only in their own house: at a neighbour's it would
// not be saved.
void GameMain::UpdateAtHome(double fSeconds)
{
	UpdateGifts();
	m_pQuestManager->Update(fSeconds);
	SeasonalChallengeManager::Instance()->Tick(fSeconds);
	AchievementManager::Instance()->Update(fSeconds);
	CheckDailyReward(fSeconds);
	UpdateLatePrompts();
}

void GameMain::UpdateCurrentDialog(double fSeconds)
{
	if (GetCurrentGameState() != kiGameStateDialog)
		return;
	// The ghost is not among the notices, so it is ticked by itself. Any other dialog is looked
	// up, and one that isn't found is passed over.
	if (GetCurrentDialog() == kiDialogGhost)
		Ghost::Instance()->Tick(fSeconds);
	else if (DialogBase* pNotice = FindNotice(GetCurrentDialog()))
		pNotice->Tick(fSeconds);
}

void GameMain::OnExitRoom() { CritterHunt::Instance()->OnExitRoom(); }

// ---- Out of play

void GameMain::Exit()
{
	// Clears the flag as it reads it, so a second call, such as the one at the start of
	// Initialise, does nothing.
	if (!std::exchange(m_bHouseOpen, false))
		return;
	// Goes first because a ceremony that is cut short brings the HUD back, and the HUD is
	// destroyed at the end of this method.
	ForgetFamilyTreeWork();
	Tutorial::Destroy();
	SeasonalChallengeManager::Instance()->EndChallenges();
	HudManager* pHud = HudManager::Instance();
	pHud->Exit();
	removeChild(pHud);
	removeChild(m_pMenuManager);
	FamilyManager::Instance()->Exit();
	BirthdayManager::Destroy();
	FurnitureShop::Destroy();
	RoomEditor::Destroy();
	Ghost::Instance()->Reset();
	removeChild(m_House);
	m_House->Exit();
	HudManager::Destroy();
}

void GameMain::FreeHouseResources()
{
	TextureManager::Instance()->DestroyAllTextures();
	TextureManager::Instance()->ClearText();
	BitmapManager::Instance()->DestroyClothesBitmaps();
	FunctionalObjectManager::Instance()->DestroyNPCClothes();
}

void GameMain::RestartGame()
{
	m_bGameLoaded = false;
	ForgetSaveInFlight(); // signing out empties the request queue
	BirthdayManager::Destroy();
	FreeHouseResources();
	Tutorial::Destroy();
	Ghost::Instance()->Reset();
	PopupManager::Instance()->Clear();
	// Exit destroys the HUD, so a restart may find none; then there are no dialogs to remove.
	if (HudManager::Exists())
		HudManager::Instance()->removeAllDialog();
	QMR::RequestNewGameState(QMR::kiGameStateReloadGame);
}

void GameMain::LogoutClicked()
{
	// The game ends only once the service has confirmed the sign-out; after a failure the player
	// simply stays in play.
	ServerManager::Instance()->AddRequest(kiRequestSignOut, {}, [](int iResult) {
		if (iResult == ServerManager::kiRequestSuccess)
			QMR::RequestNewGameState(QMR::kiGameStateOver);
	});
}

// ---- The app comes and goes

void GameMain::onAppDeactivate()
{
	SoundManager::Mute(true);
	// On a desktop, losing the focus doesn't save. Elsewhere hasInstance is asked first, as the
	// app may be put away before the server manager exists or the player has signed in.
	if (!GameConfig::IS_DESKTOP && ServerManager::hasInstance() && ServerManager::Instance()->loggedIn())
		SaveAndUploadData();
}

void GameMain::onAppActivate()
{
	// The player may come back on another day, so the day is checked again, after a wait this
	// time.
	CheckDayIn(kfDayCheckAfterBackground);
	SoundManager::Mute(false);
	LocalPushManager::Instance()->ScheduleChurnMessage(true);
}

void GameMain::AddDebugText(const std::string& sText, bool bTimeStamp)
{
	if (!DebugSettings::LOG_SEVER)
		return;
	if (bTimeStamp) {
		Date now;
		// Room to spare: a stamp such as "---- 09:05:03 ----- " takes 20 characters and the
		// closing zero.
		char sStamp[64];
		snprintf(sStamp, sizeof sStamp, "---- %02d:%02d:%02d ----- ", now.hours(), now.minutes(),
				 now.seconds());
		m_FullDebugString += sStamp;
	}
	m_FullDebugString += sText + "\n";
}
