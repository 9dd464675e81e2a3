#pragma once
#include "goals/quest/tasks/QuestTaskKinds.h"
#include "platform/base/ValueFwd.h"

class FunctionalObject;
class Person;
class Room;
struct FurnitureSettings;

// One thing that a page of a quest asks for. Most tasks look at the house to see how they stand
// (TaskProgress); some are told of the player's deeds. TaskTypes aims them at their targets, and TaskSkipFee
// prices them.
class QuestTask : public Object, public QuestTaskKinds
{
public:
	static constexpr int32_t kiAnyItem = -1;
	// Ends an icon's name that is a whole path, and not a file of the quest icons' folder.
	static constexpr const char* ksCustomIcon = "IS_CUSTOM";

	QuestTask(uint32_t uiQuest, uint32_t uiPage, uint32_t uiTask, Kind eKind);

	// Its page begins.
	void SetupTask() { UpdateTask(); }
	// While the player is trying something out in a menu or an editor, it answers as it last stood.
	bool IsComplete();
	bool IsDone() { return m_bSkipped || IsComplete(); }
	void Skip() { m_bSkipped = m_bProgressChanged = true; }
	bool isSkipped() const { return m_bSkipped; }
	// In tens of jewels; m_iSkipFee gets what is shown and charged.
	int CalculateQuestSkipFee();
	// The player's line. Whoever it names in %GetFullName% or %GetPossesiveName% may be renamed later.
	void SetText(const std::string& sText, Person* pNamed);
	std::string GetText() const;
	// Such a piece is what it wants, whichever room it has to stand in.
	bool IsAboutPiece(const FurnitureSettings& piece) const;
	// Where and how; empty when there is nothing to say.
	std::string GetHelpText() const;
	// The picture's path; empty for none.
	std::string GetIconPath() const;

	// ---- The player's deeds. What is about something else is ignored.

	void ReportServeFood(int iMeal);
	void ReportCropAction(int iItem, const Room* pRoom, uint32_t uiKind, int iAmount = 1);
	void ReportCraftGift(int iItem, bool bSewn);
	void TriggerFurnitureInteraction(const std::string& sCategory, const Room* pRoom = nullptr);
	void TriggerFurniturePlacement(const std::string& sCategory, int iFurnitureIndex, const Room* pRoom);

	// ---- Saving

	// Before a save, which holds what was made or sold just now: after a restart nobody could count that any
	// more. Unlike IsComplete it also looks behind a menu.
	void CountDeeds();
	// Each of the two answers true once for a change.
	bool TakeProgressChanged() { return std::exchange(m_bProgressChanged, false); }
	bool IsDirty() { return std::exchange(m_bDirty, false); }
	void SetDirty() { m_bDirty = true; }
	Value GetAsServerDataObject() const;
	void SetupFromServerData(const Value& entry);

	const uint32_t m_iQuestID, m_iQuestPage, m_iTaskID;
	const Kind m_iTaskType;
	std::string m_sHelpTextString, m_sQuestIcon;
	bool m_bCounterDisabled = false;
	int32_t m_iSkipFee = 0;

	// ---- What it is about, by its kind

	Weak<Room> m_pTargetRoom; // none: any
	Weak<FunctionalObject> m_pTargetFunctionalObject;
	Weak<Person> m_pTargetPerson;
	std::string m_sTargetString;   // a category of furniture, a neighbour's id or a shared item's name
	int32_t m_iTargetVariable = 0; // a count, level, sum, year or clothing slot; the decor that has to go
	int32_t m_iTargetItem = 0;	   // a row of its table, a piece of clothing, or the lowest price
	int32_t m_iTargetFurnitureID = 0;
	int32_t m_iOriginalVariable = 0; // how things stood when the task was set

	// ---- How it stands

	int32_t m_iVarCounter = 0;
	int32_t m_iCurrentCounter = -1; // shown beside the target
	bool m_bComplete = false;
	// A working object counts once for each filling: it has been seen empty since the last one.
	bool m_bAwaitsFilling = false;
	// The meal that stands on the table has been counted.
	bool m_bServingCounted = false;

protected:
	~QuestTask() override;

private:
	void UpdateTask();
	void Count(int iAmount);
	void NoteChanges();
	int32_t GetTaskProgressFlag() const;

	std::string m_sTaskString, m_sTextAsSet; // the second for when the person has moved out
	Weak<Person> m_pNamed;
	bool m_bSkipped = false, m_bProgressChanged = false, m_bDirty = false;
	// As of the last change that was noted for saving.
	bool m_bNotedComplete = false;
	int32_t m_iNotedProgress = 0;
	bool m_bRestoredComplete = false;
};
