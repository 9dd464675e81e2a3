#pragma once

class Ghost;

// The side of the ghost that walks a new owner through filling the house, in numbered steps. The end of one
// may begin the next, or leave it waiting in a room. What he says in each is in GhostScript.cpp.
class GhostStates
{
public:
	enum State : int
	{
		kiStateNone = -1,
		kiStateWelcome,
		kiStateGoInside,
		kiStateWelcomeInside,
		kiStateAddRelation1,
		kiStateAddRelation2,
		kiStateComplete,
		kiStateNewRelation,
		kiStateNewFoundedDate,
		kiStateWelcomeBack,
		kiStateGedcomLoad,
		kiStateGedcomFailed,
		kiStateGedcomComplete1,
		kiStateGedcomComplete2,
		kiStateGedcomComplete3,
		kiStateAdd4People,
		kiStateAdd5People,
		kiStateAdd6People,
		kiStateAdd7People,
		kiStateAdd8People,
		kiStateAdd9People,
		kiStateAdd10People,
		kiStateAdd11People,
		kiStateLineup,
		kiStateComeToRoom,
		kiStateHelp1,
		kiStateHelp2,
		kiStateHelp3,
		kiStateHelp4,
		kiStateHelp5,
		kiStateMooseStart,
		kiStateMooseCaught,
		kiStateMooseCaughtAll,
		kiStateMooseEndSome,
		kiStateMooseEndNone,
		kiStateCantAddRelative,
		kiNumStates,
	};
	// What fills the gaps of a step's first page: {{"personName", "Ada"}}. With "skip" the welcome begins at
	// its question.
	using StateData = std::map<std::string, std::string>;

	void Init(int iState, const StateData& data = {});
	void OnSetHouseName(const std::string& sName);

	bool AreAddButtonsDisabled() const { return false; }
	bool GetCompletedTutorial() const { return m_bCompletedTutorial; }
	bool GetCompletedComeToRoom() const { return m_bCompletedComeToRoom; }
	bool ShouldTriggerOnEnterEntranceHall() const { return m_bTriggerOnEnterEntranceHall; }
	bool ShouldTriggerOnEnterFamilyRoom() const { return m_bTriggerOnEnterFamilyRoom; }
	bool ShouldTriggerOnEnterRelationRoom() const { return m_bTriggerOnEnterRelationRoom; }
	void OnEnterEntranceHall();
	void OnEnterFamilyRoom();
	void OnEnterRelationRoom();

	// The family came from a file.
	bool m_bLoadedFromGedcom = false;

protected:
	explicit GhostStates(Ghost& ghost) : m_Ghost(ghost) {}

	// What the running step adds to a page.
	void ApplyPageRule(size_t iPage);

	int m_iState = kiStateNone;

private:
	static std::vector<std::string> PagesOfState(int iState, const StateData& data);
	void SetUpState(const StateData& data);
	void OnStateAnswer(int iAnswer);
	void CompleteState(int iState, StateData data);
	void RemarkOnPopulation();

	Ghost& m_Ghost;
	int m_iStateAnswer = 0; // the last one
	bool m_bCompletedTutorial = true, m_bCompletedComeToRoom = true, m_bHoldForNewPerson = false;
	bool m_bTriggerOnEnterEntranceHall = false, m_bTriggerOnEnterFamilyRoom = false,
		 m_bTriggerOnEnterRelationRoom = false;
};
