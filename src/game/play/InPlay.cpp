/*
 * Forwards short calls to the single GameMain, so that callers need not know its class. The
 * functions that return references follow GameMain's pointers unchecked and need a game with those
 * parts in place, whereas those that return pointers leave the test for null to the caller.
 */
#include "game/play/InPlay.h"

#include "game/play/GameMain.h"
#include "goals/quest/QuestManager.h"
#include "world/family/Person.h"
#include "world/house/House.h"

House& TheHouse() { return *GameMain::Instance()->GetHouse(); }

// Instance() is reached only once Exists() has said yes, so this may be asked when no game is up.
House* LoadedHouse() { return GameMain::Exists() ? GameMain::Instance()->GetHouse() : nullptr; }

void ReturnToPlay()
{
	GameMain::Instance()->ResumePlay();
	// Without a house, play resumes and there is no room to wake.
	if (House* pHouse = LoadedHouse())
		pHouse->SetCurrentRoomIsActive(true);
}

void SaveGame() { GameMain::Instance()->SaveGame(); }
void PerformSave() { GameMain::Instance()->PerformSave(); }

BaseMenu* RunMenu(const std::string& sName) { return GameMain::Instance()->RunMenu(sName); }
BaseMenu* GetMenu(const std::string& sName) { return GameMain::Instance()->GetMenu(sName); }
void PopMenu() { GameMain::Instance()->PopMenu(); }
bool ShowPopup(const std::string& sText, bool bMirror, std::function<void()> onDismissed)
{
	return GameMain::Instance()->ShowPopup(sText, bMirror, std::move(onDismissed));
}
void SetCeremonyActive(bool bActive) { GameMain::Instance()->SetCeremonyActive(bActive); }

QuestManager& Quests() { return *GameMain::Instance()->GetQuestManager(); }
bool IsQuestDone(uint32_t uiQuest) { return Quests().IsQuestComplete(uiQuest); }
PetManager& HousePets() { return *GameMain::Instance()->GetPetManager(); }
RecipeManager& Recipes() { return *GameMain::Instance()->GetRecipeManager(); }
Sprite& PlayScreen() { return *GameMain::Instance(); }
// GameMain keeps ownership; the pointer is for use at once, not for keeping.
ParticleMan* Particles() { return GameMain::particleMan.get(); }

Person* HouseOwner() { return GameMain::Instance()->GetHouseOwner(); }

// Null in two cases: there is no owner, or the owner is in no room.
Room* OwnersRoom()
{
	const Person* pOwner = HouseOwner();
	return pOwner ? pOwner->GetRoom() : nullptr;
}

Character* OwnersBody()
{
	const Person* pOwner = HouseOwner();
	return pOwner ? pOwner->GetCharacter() : nullptr;
}

void LockCharacter(bool bLock, const LockOptions& options)
{
	GameMain::Instance()->LockCharacter(bLock, options);
}
bool CarryBaby(bool bSpeak) { return GameMain::Instance()->CarryBaby(bSpeak); }
