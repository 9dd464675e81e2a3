#pragma once

#include "game/play/GameSide.h"
#include "platform/base/ValueFwd.h"

struct SaveOptions
{
	bool bEvenIfDisabled = false;
	// On a visit only the purse, the inventory and the visit itself are saved.
	bool bWhileVisiting = false;
};

// The one place where what has changed is gathered and sent off. Whoever changes something marks it in their
// own store and asks for a save here; the game saves by itself every few seconds. One save is under way at a
// time.
class GameSaving : GameSide
{
public:
	using GameSide::GameSide;

	// Whether a save that is asked for now will come.
	bool MaySave() const { return CanSave({}); }
	// With the next frame.
	void SaveGame() { m_SaveTimer = kfSaveDue; }
	// Now.
	void PerformSave(const SaveOptions& options = {});
	// The tutorial's checkpoints.
	void ForceSave(bool bEvenIfDisabled = false) { PerformSave({.bEvenIfDisabled = bEvenIfDisabled}); }
	// Saves and sends at once, for an app that is about to be suspended, wherever the player is.
	void SaveAndUploadData();
	// Into the journal, however saves go otherwise: what waits in the request queue is about to be dropped.
	void SaveForNextSignIn();
	// The last save of a house. One that is in flight is waited for first, since it would hold this one back.
	void SaveBeforeLeaving(std::function<void()> leave);
	void UpdateSaveToServer(double fSeconds);

	// The service has answered the save with that id.
	void SaveGameComplete(int iRequest);
	// The request queue was emptied: no answer will come.
	void ForgetSaveInFlight();
	bool IsSaveInFlight() const;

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

private:
	static constexpr double kfSaveDue = 10000;
	static constexpr int kiNoRequest = -1;

	bool CanSave(const SaveOptions& options) const;
	void CheckSaveTimeOut();
	Value GatherChanges();
	void GatherHouse(Value& save);

	double m_SaveTimer = 0; // seconds since the last autosave

	// The save in flight.
	int m_saveRequestID = kiNoRequest;
	double m_SaveGameTimer = 0; // seconds of play
	bool m_saveErrorLogged = false;
	std::function<void()> m_OnSaved;
	std::shared_ptr<Value> m_StoredSaveObject;

	bool m_bSaveAllRoomMoney = false;
	int32_t m_iSaveAllRubbishFlags = 0, m_iSaveAllFurnitureTS = 0;
};
