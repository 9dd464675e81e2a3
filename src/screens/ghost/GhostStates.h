#pragma once

class Ghost;

// The side of the ghost that walks a new owner through filling the house, in numbered steps.
// Not built yet: of the steps only the greeting runs, in which the house gets its name; no room triggers any.
class GhostStates
{
public:
	static constexpr int kiStateNone = -1, kiStateWelcome = 0, kiStateGoInside = 1, kiStateGedcomFailed = 10,
						 kiStateHelp1 = 24, kiStateHelp2 = 25, kiStateHelp3 = 26, kiStateHelp4 = 27,
						 kiStateHelp5 = 28;

	// Starts a step. The data fill the gaps of its first page: {{"personName", "Ada"}}.
	void Init(int iState, const std::map<std::string, std::string>& data = {});
	void OnSetHouseName(const std::string& sName);

	bool AreAddButtonsDisabled() const { return false; }
	bool ShouldTriggerOnEnterEntranceHall() const { return false; }
	bool ShouldTriggerOnEnterFamilyRoom() const { return false; }
	bool ShouldTriggerOnEnterRelationRoom() const { return false; }
	void OnEnterEntranceHall() {}
	void OnEnterFamilyRoom() {}
	void OnEnterRelationRoom() {}

protected:
	explicit GhostStates(Ghost& ghost) : m_Ghost(ghost) {}

	// What the running step adds to a page.
	void ApplyPageRule(size_t iPage);

	int m_iState = kiStateNone;

private:
	Ghost& m_Ghost;
};
