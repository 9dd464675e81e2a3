#include "online/server/LostHouse.h"

#include "engine/utility/LocalStorage.h"
#include "game/start/LoginHandler.h"
#include "online/server/ServiceSettings.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/files/Files.h"

static constexpr const char* ksHasLocalStore = "HasLocalStore";

bool LostHouse::StoreIsExpected() { return LocalStorage::Instance()->GetBoolean(ksHasLocalStore); }

void LostHouse::ExpectStore() { LocalStorage::Instance()->SetBoolean(ksHasLocalStore, true); }

std::string LostHouse::NewFolder()
{
	for (int i = 1;; ++i)
		if (std::string sFolder = Files::Storage("lost_house_" + std::to_string(i)); !Files::Exists(sFolder))
			return sFolder;
}

bool LostHouse::SetStoreAndJournalAside()
{
	const std::string sFolder = NewFolder();
	// The store's newest changes lie beside it, and would be wiped by a new store of the same name.
	for (const char* sEnding : {"-wal", "-shm", ""})
		if (const std::string sFile = ServiceSettings::LocalStore() + sEnding;
			Files::Exists(sFile) && !Files::MoveInto(sFolder, sFile))
			return false;
	GameDataManager::Instance()->SetAside(sFolder);
	// The player knows that the next house is a new one.
	for (const char* sKey : {ksHasLocalStore, LoginHandler::ksHouseOf})
		LocalStorage::Instance()->DeleteItem(sKey);
	return true;
}

void LostHouse::SetJournalAside() { GameDataManager::Instance()->SetAside(NewFolder()); }
