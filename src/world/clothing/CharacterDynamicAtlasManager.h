#pragma once

#include "world/clothing/CharacterDynamicAtlas.h"

// The clothing atlases of everybody in the house.
class CharacterDynamicAtlasManager : public Single<CharacterDynamicAtlasManager>
{
public:
	// Without a file list the person wears what everybody of that gender starts with.
	CharacterDynamicAtlas* CreateCharacterAtlas(uint32_t uiPerson, const std::string& sForename,
												const std::string& sSurname, int iGender,
												const CharacterDynamicAtlas::FileList& aFiles = {});
	CharacterDynamicAtlas* GetAtlasByPersonID(uint32_t uiPerson) const;
	CharacterDynamicAtlas::FileList GetDefaultClothingFilelist(int iGender) const;
	// Every piece that anybody wears, each once.
	std::vector<std::string> GetAllClothes() const;
	// People outside the room on screen need no clothes.
	void UpdateActiveSpritesheets();

private:
	std::vector<Ref<CharacterDynamicAtlas>> m_characterAtlas;
};
