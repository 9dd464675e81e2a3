#pragma once

#include "engine/sprite/Sprite.h"
#include "game/play/GameCatchUp.h"
#include "game/play/GameDailyCheck.h"
#include "game/play/GameExtras.h"
#include "game/play/GameFamilyActions.h"
#include "game/play/GameFamilyTree.h"
#include "game/play/GameFlags.h"
#include "game/play/GameLevelUp.h"
#include "game/play/GameMenus.h"
#include "game/play/GameMessages.h"
#include "game/play/GameNotices.h"
#include "game/play/GamePeople.h"
#include "game/play/GamePlayState.h"
#include "game/play/GamePrompts.h"
#include "game/play/GameSaving.h"
#include "game/play/GameVisits.h"

class House;
class ParticleMan;
class PetManager;
class QuestManager;
class RecipeManager;

// The game in play: the screen that holds the house, the HUD and the menus, and the frame that moves them
// all. It lasts for the whole run; each house that is loaded goes through Initialise, Enter and Exit.
class GameMain : public Single<GameMain, Sprite>,
				 public GamePlayState,
				 public GameNotices,
				 public GameFlags,
				 public GameSaving,
				 public GameCatchUp,
				 public GameLevelUp,
				 public GameMessages,
				 public GameMenus,
				 public GameFamilyActions,
				 public GameFamilyTree,
				 public GamePeople,
				 public GameVisits,
				 public GameDailyCheck,
				 public GamePrompts,
				 public GameExtras
{
public:
	// The part of the screen that rooms are drawn for.
	static constexpr int32_t kiHouseViewMinX = 0, kiHouseViewMinY = 0;
	static constexpr int32_t kiHouseViewMaxX = 1024, kiHouseViewMaxY = 640;
	static constexpr int32_t kiHouseViewWidth = kiHouseViewMaxX - kiHouseViewMinX;
	static constexpr int32_t kiHouseViewHeight = kiHouseViewMaxY - kiHouseViewMinY;

	// In seconds. A longer frame is the app coming back from the background; what counts time in play leaves
	// the rest of it out.
	static constexpr double kfLongestFrame = 1;

	GameMain();
	~GameMain() override;

	// Where the notices are shown, above every screen.
	void SetRootSprite(Sprite* pRoot) { m_RootSprite = pRoot; }
	Sprite* GetRootSprite() const { return m_RootSprite; }

	// An empty house, ready for its document.
	void Initialise();
	// afterReconnect: the player comes from another house, not from signing in.
	void Enter(bool afterReconnect);
	void Update(double dt); // seconds
	void Exit();
	// Signs in anew and loads everything from the service.
	void RestartGame();
	void LogoutClicked();
	void SetNotLoaded() { m_bGameLoaded = false; }
	// Gives back the pictures of a house that is about to be left.
	void FreeHouseResources();

	void onAppDeactivate();
	void onAppActivate();

	// The player's own, or the neighbour's on a visit.
	House* GetHouse() const { return m_House; }
	PetManager* GetPetManager() const { return m_pPetManager; }
	QuestManager* GetQuestManager();
	RecipeManager* GetRecipeManager() const;

	// Called by the house between two rooms.
	void OnExitRoom();
	void OnEnterRoom() {}

	// Seconds of play since the app started.
	double GetGameUpTime() const { return m_fGameUpTime; }
	// Night never falls in this house.
	bool GetIsNightTime() const { return false; }
	void SetIsNightTime(bool) {}

	// Lines for whoever looks into a failed load or a bad connection. They stay in memory.
	void AddEarlyLog(const std::string& sText) { m_earlyLogs.push_back(sText); }
	void SendEarlyLogs() {}
	void AddDebugText(const std::string& sText, bool bTimeStamp = true);

	// From entering play until a reload is asked for.
	bool m_bGameLoaded = false;
	static Ref<ParticleMan> particleMan;

private:
	void PrepareDay(bool afterReconnect);
	void RepairTutorialState();
	void EnterHouse();
	void BeginGoals();
	void ShowHouseAndHud();
	void SetupForLevel();
	void SetupShopTabs();
	void BeginSaving();
	void BeginOccasions();
	void StartOfflinePlay();
	void UpdateAtHome(double fSeconds);
	void UpdateCurrentDialog(double fSeconds);

	Weak<Sprite> m_RootSprite;
	Ref<House> m_House;
	Ref<PetManager> m_pPetManager;
	Ref<QuestManager> m_pQuestManager;
	bool m_bHouseOpen = false; // from Initialise to Exit
	double m_fGameUpTime = 0;
	std::vector<std::string> m_earlyLogs;
	std::string m_FullDebugString;
};
