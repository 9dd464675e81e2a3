#pragma once

#include "game/GameSide.h"
#include "platform/base/ValueFwd.h"

// The one place where what has changed is gathered and sent off. Whoever changes something marks it in their
// own store and asks for a save here; the game saves by itself every few seconds. One save is under way at a
// time.
class GameSaving : GameSide
{
public:
	using GameSide::GameSide;

	// With the next frame.
	void SaveGame() { m_SaveTimer = kfSaveDue; }
	// Now. On a visit only with the last flag, and then only the purse and the inventory.
	void PerformSave(bool bEvenIfDisabled = false, bool bPassedOn = false, bool bWhileVisiting = false);
	// The tutorial's checkpoints.
	void ForceSave(bool bEvenIfDisabled = false);
	// Saves and sends at once, for an app that is about to be suspended.
	void SaveAndUploadData();
	void UpdateSaveToServer(double fSeconds);

	// The service has answered the save with that id.
	void SaveGameComplete(int iRequest);
	// The request queue was emptied: no answer will come.
	void ForgetSaveInFlight();
	bool IsSaveInFlight() const { return m_bPerformingSave; }

	// What holds for the whole house goes with the next save as one word.
	void SaveAllRoomMoney();
	void SaveAllRubbishFlags(int iPiecesPerRoom);
	void SaveAllFurnitureTS();

	// A new player's record; play starts with its answer.
	void CreateNewSave() { SavePlayerDataToServer(true); }
	void SavePlayerDataToServer(bool bSend);
	// The rooms that a house document lacks.
	void SaveHouseRoomsToServer();
	void SaveGardenToServer();

	// Set by the tutorial while it runs.
	bool m_bDisableSaving = false;

protected:
	void InitialiseSaving();
	// Time in the background is no time in which an answer could have come.
	void RestartSaveTimeOut();

private:
	static constexpr double kfSaveDue = 10000;

	void CheckSaveTimeOut();
	Value GatherChanges(bool bVisiting);
	void GatherHouse(Value& save);

	double m_SaveTimer = 0;		// seconds since the last autosave
	double m_SaveGameTimer = 0; // when the save in flight left, in milliseconds
	bool m_bPerformingSave = false, m_saveErrorLogged = false;
	int m_saveRequestID = -1;
	std::shared_ptr<Value> m_StoredSaveObject;

	bool m_bSaveAllRoomMoney = false;
	int32_t m_iSaveAllRubbishFlags = 0, m_iSaveAllFurnitureTS = 0;
};
