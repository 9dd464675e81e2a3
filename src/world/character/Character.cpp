#include "world/character/Character.h"

#include "engine/asset/BitmapManager.h"
#include "world/clothing/CharacterDynamicAtlasManager.h"
#include "world/clothing/ClotheLoader.h"

const std::array<std::string, Character::kiNumBones> Character::kaBoneNames = {
	"Body",			"Head",			 "LeftHand", "LeftFoot",   "LeftLeg", "LeftThigh", "RightFoot",
	"RightLeg",		"RightThigh",	 "Hair",	 "EyeWear",	   "LeftArm", "RightHand", "RightArm",
	"LeftShoulder", "RightShoulder", "Waist",	 "FacialHair", "HeadWear"};

Character::Character(uint32_t uiPerson, int iGender, bool bStatic)
	: m_pSkeleton(New<SkeletalSprite>("Male")),
	  m_characterImageID("clothing_id_" + std::to_string(uiPerson) + "_"),
	  m_bStatic(bStatic)
{
	CharacterDynamicAtlasManager* pAtlases = CharacterDynamicAtlasManager::Instance();
	m_characterAtlas = pAtlases->GetAtlasByPersonID(uiPerson);
	if (!m_characterAtlas)
		m_characterAtlas = pAtlases->CreateCharacterAtlas(uiPerson, "", "", iGender);
	m_characterAtlas->SetCharacter(this);
	m_pSkeleton->SetAnimation("STAND_NO_ANIM");
	m_pSkeleton->setVisible(false);
	addChild(m_pSkeleton);
}

void Character::SetIsActive(bool bActive)
{
	m_bActive = bActive;
	if (m_bStatic || !m_characterAtlas)
		return;
	m_pSkeleton->setAlpha(0);
	if (bActive) {
		LoadClothes();
		return;
	}
	BitmapManager::Instance()->DestroyBitmapsWithID(m_characterImageID);
	m_characterAtlas->Upload(false);
}

void Character::LoadClothes()
{
	++m_iLoading; // this call itself, so that the end is not reached before all have been asked for
	for (int iBone = 0; iBone < kiNumBones; ++iBone) {
		std::string sPath = m_characterAtlas->GetFileList()[iBone];
		if (sPath.empty())
			continue;
		if (sPath.starts_with(m_characterImageID))
			sPath.erase(0, m_characterImageID.size());
		else
			m_characterAtlas->SetBoneImage(iBone, m_characterImageID + sPath);
		++m_iLoading;
		if (New<ClotheLoader>()->GetFile(sPath, m_characterImageID, Bind(this, &Character::ClothesLoaded)))
			--m_iLoading;
	}
	ClothesLoaded();
}

void Character::ClothesLoaded()
{
	if (--m_iLoading == 0 && m_bActive && m_characterAtlas)
		m_characterAtlas->Upload(true, {.bFadeIn = true});
}
