/*
 * Exercises the single packed texture that holds what one person wears, with the real character
 * assets and a person whose number is 1. The fixture builds that person and looks up the atlas
 * under the same number, so a test has only to activate the body before it reads bones. A bone's
 * width tells whether a garment is drawn, zero meaning that it is not, and comparing base textures
 * tells whether two bones share a packing or whether it was made anew. SetBoneImage names a new
 * image, and Refresh packs what the texture does not hold yet.
 */
#include "data/tables/catalogues/AssetCatalogues.h"
#include "engine/asset/BitmapManager.h"
#include "engine/skeletal/SkeletalAnimationManager.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "tests/StageWithAssets.h"
#include "world/character/Character.h"
#include "world/clothing/CharacterDynamicAtlasManager.h"
#include "world/family/Person.h"

class ClothingAtlas : public StageWithAssets
{
protected:
	ClothingAtlas()
	{
		Ref<AssetLoader> batch = LoadPrebuilt("animations");
		SkeletalAnimationManager::Instance()->loadedAnims();
		batch = LoadPrebuilt("character");
		AssetCatalogues::Instance()->initCharacterAssets();
		m_pPerson = New<Person>(1, Person::kiGenderFemale, Character::kiSkinColourWhite);
		m_pBody = m_pPerson->GetCharacter();
		m_pAtlas = CharacterDynamicAtlasManager::Instance()->GetAtlasByPersonID(1);
	}
	void Activate() { m_pBody->SetIsActive(true), Settle(); }
	static void Cache(const std::string& sName, int iSize)
	{
		BitmapManager::Instance()->EmbedBitmap(sName, New<Pixels>(iSize, iSize, true, 0xFFFF0000));
	}
	double Worn(int iBone) const
	{
		return m_pBody->GetSkeleton()->GetBone(Character::kaBoneNames[iBone])->width();
	}
	Ref<display::TextureBase> TextureOf(int iBone) const
	{
		return m_pAtlas->GetBoneImage(iBone)->texture()->base();
	}

	Ref<Person> m_pPerson;
	Ref<Character> m_pBody;
	CharacterDynamicAtlas* m_pAtlas;
};

TEST_F(ClothingAtlas, AllThatAPersonWearsIsOneTexture)
{
	Activate();
	EXPECT_GT(Worn(Character::kiBoneBody), 0);
	EXPECT_EQ(Worn(Character::kiBoneHeadWear), 0);
	EXPECT_EQ(TextureOf(Character::kiBoneBody), TextureOf(Character::kiBoneLeftFoot));

	// Holding the old texture in a Ref keeps its address from being reused, so a different pointer
	// really means a different texture.
	Ref<display::TextureBase> before = TextureOf(Character::kiBoneBody);
	display::Screen::Restore();
	EXPECT_NE(TextureOf(Character::kiBoneBody), before) << "packed anew after a lost context";
	EXPECT_TRUE(TextureOf(Character::kiBoneBody)->native());
	m_pBody->SetIsActive(false);
	EXPECT_FALSE(m_pAtlas->IsUploaded());
}

TEST_F(ClothingAtlas, ComesBackWhenTheChipHasLostIt)
{
	Activate();
	Ref<display::TextureBase> lost = TextureOf(Character::kiBoneBody);
	display::Screen::Restore();
	EXPECT_NE(TextureOf(Character::kiBoneBody), lost);
	EXPECT_TRUE(TextureOf(Character::kiBoneBody)->native());
}

TEST_F(ClothingAtlas, NewClothesShowAfterARefreshIfTheyFit)
{
	Activate();
	// The texture has room for a square of 30 but not for one of 600.
	Cache("hat", 30), Cache("tent", 600);
	m_pAtlas->SetBoneImage(Character::kiBoneHeadWear, "hat");
	m_pAtlas->SetBoneImage(Character::kiBoneBody, "tent");
	// The hat is not packed yet, so the bone has no width until Refresh; the tent stays at zero
	// even after it.
	EXPECT_EQ(Worn(Character::kiBoneHeadWear), 0);
	m_pAtlas->Refresh();
	EXPECT_NEAR(Worn(Character::kiBoneHeadWear), 30, 1);
	EXPECT_EQ(Worn(Character::kiBoneBody), 0);

	Ref<display::TextureBase> packed = TextureOf(Character::kiBoneHeadWear);
	// The hat is in the texture already, so a second bone can show it without Refresh, and the
	// Refresh that follows finds nothing new and keeps the same texture.
	m_pAtlas->SetBoneImage(Character::kiBoneHair, "hat");
	EXPECT_NEAR(Worn(Character::kiBoneHair), 30, 1) << "what is packed shows at once";
	m_pAtlas->Refresh();
	EXPECT_EQ(TextureOf(Character::kiBoneHair), packed);
}

TEST_F(ClothingAtlas, SomebodyWhoWasNeverShownStaysHidden)
{
	m_pBody->SetIsActive(false);
	EXPECT_EQ(m_pBody->GetSkeleton()->alpha(), 0);
}

TEST_F(ClothingAtlas, ClothesThatTwoWearAreListedOnce)
{
	CharacterDynamicAtlasManager* pAtlases = CharacterDynamicAtlasManager::Instance();
	std::vector<std::string> aOfOne = pAtlases->GetAllClothes();
	// Person 2 adds no file to the list, while person 3, who differs only in the last argument,
	// does.
	pAtlases->CreateCharacterAtlas(2, "", "", 1);
	EXPECT_EQ(pAtlases->GetAllClothes(), aOfOne);
	pAtlases->CreateCharacterAtlas(3, "", "", 0);
	EXPECT_GT(pAtlases->GetAllClothes().size(), aOfOne.size());
}
