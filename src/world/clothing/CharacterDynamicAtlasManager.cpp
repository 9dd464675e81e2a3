/*
 * Holds the atlases for as long as the manager lives and hands out plain pointers to them. An
 * atlas is found by walking the list for the person's id, and one made without a list of files is
 * given the default clothes for the gender. It also makes people inactive who are away from the
 * room shown.
 */
#include "world/clothing/CharacterDynamicAtlasManager.h"

#include "game/play/InPlay.h"
#include "world/character/Character.h"
#include "world/clothing/CostumeManager.h"
#include "world/family/FamilyManager.h"
#include "world/house/House.h"

CharacterDynamicAtlas*
CharacterDynamicAtlasManager::CreateCharacterAtlas(uint32_t uiPerson, const std::string& sForename,
												   const std::string& sSurname, int iGender,
												   const CharacterDynamicAtlas::FileList& aFiles)
{
	// No check is made for an atlas the person already has, so look it up first: a second one
	// would never be found, as the search stops at the first match.
	return m_characterAtlas.emplace_back(
		New<CharacterDynamicAtlas>(uiPerson, sForename, sSurname, iGender,
								   aFiles.empty() ? GetDefaultClothingFilelist(iGender) : aFiles));
}

CharacterDynamicAtlas* CharacterDynamicAtlasManager::GetAtlasByPersonID(uint32_t uiPerson) const
{
	for (CharacterDynamicAtlas* pAtlas : m_characterAtlas)
		if (pAtlas->GetPersonID() == uiPerson)
			return pAtlas;
	return nullptr;
}

CharacterDynamicAtlas::FileList CharacterDynamicAtlasManager::GetDefaultClothingFilelist(int iGender) const
{
	CharacterDynamicAtlas::FileList aNames(Character::kiNumBones);
	int iOutfit = iGender == Person::kiGenderMale ? 0 : 2;
	CostumeManager::Instance()->PreloadCostume(iGender, iOutfit, iOutfit, 0, 0, 0, -1, 0, 0, aNames);
	return aNames;
}

std::vector<std::string> CharacterDynamicAtlasManager::GetAllClothes() const
{
	std::vector<std::string> aClothes;
	for (CharacterDynamicAtlas* pAtlas : m_characterAtlas)
		pAtlas->GetClothesList(aClothes);
	return aClothes;
}

void CharacterDynamicAtlasManager::UpdateActiveSpritesheets()
{
	// This only switches people off; nobody is made active here. House owners stay active wherever
	// they are.
	Room* pShown = TheHouse().GetCurrentRoom();
	for (Person* pPerson : FamilyManager::Instance()->GetAllPeople())
		if (pPerson->GetCharacter()->GetIsActive() && pPerson->GetLocation() != pShown &&
			!pPerson->GetIsHouseOwner())
			pPerson->GetCharacter()->SetIsActive(false);
}
