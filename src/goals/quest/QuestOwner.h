#pragma once

// Finds the member of the family who asks for a quest. The ghost's quests have one too: it is their room that
// a task may be about.
class QuestOwner
{
public:
	static constexpr int kiNobody = -1;

	// From the table's "Ghost" cell.
	static int IconTypeOf(std::string_view sCell);
	// None when the quest needs a man or a woman and the family has no such relative.
	static std::optional<int> Choose(uint32_t uiQuest, int iIconType);
	// For an owner who was saved: people leave, and become babies or somebody else altogether.
	static bool StillFits(int iPersonID, int iIconType);
};
