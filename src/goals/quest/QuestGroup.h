#pragma once

// One running quest, and the names of the rows of the quest table.
// Not built yet: only the names that others ask for.
class QuestGroup : public Object
{
public:
	static constexpr uint32_t kiQuestBathroom = 8, kiQuestUtility = 9, kiQuestParty1 = 50, kiQuestParty9 = 58,
							  kiQuestGarden = 59, kiQuestOrchard = 74, kiQuestPressingMatter = 153;
	static constexpr uint32_t kiTelescopeRepair = 169, kiQuestYarnDIY = 179, kiQuestSewingDIY = 180;
};
