#pragma once

class Character;

struct EndTaskOptions;

// A small favour that somebody asks of the player: to play hide-and-seek, or to find a lost thing or another
// of the family. The quests decide when, and who asks; a question mark shows until the player taps it.
class RandomTask
{
public:
	explicit RandomTask(Character& asker) : m_Body(asker) {}

	void AllocateTask(int iKind);
	void TaskIconClicked();
	// The player has tapped this person, who hides or is looked for.
	void Found();
	void EndTask(const EndTaskOptions& options);

private:
	// Each gives what the person asks; nothing when the house has no place or person for it.
	std::string StartHideAndSeek();
	std::string StartFindObject();
	std::string StartFindPerson();
	void Open(const std::string& sRequest);
	void Reward();
	void CallOff();
	std::string Thanks() const;

	Character& m_Body;
	int m_iTaskType = 0, m_iHiddenObjectID = 0;
};
