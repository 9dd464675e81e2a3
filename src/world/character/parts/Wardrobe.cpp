/*
 * Turns a person's looks, uniform and hats into a list of picture paths, one for each bone, and
 * brings the body to that state. Dressing may take two passes: the first asks for the pictures
 * that are missing, and the last of them to arrive starts the second, which packs the atlas and
 * adjusts the skeleton. Every pass works the outfit out again, so a setter only has to note its
 * change and call Changed. Pictures are cached under names that begin with the person's own
 * prefix, so they can be freed without touching anybody else's.
 */
#include "world/character/parts/Wardrobe.h"

#include "engine/asset/BitmapManager.h"
#include "engine/utility/MathsHelper.h"
#include "platform/motion/Tween.h"
#include "world/character/Character.h"
#include "world/character/parts/Figure.h"
#include "world/clothing/CharacterDynamicAtlasManager.h"
#include "world/clothing/ClotheLoader.h"

static constexpr int kiNumPartyHats = 4;

Wardrobe::Wardrobe(Character& character, Figure& figure, uint32_t uiPerson)
	: m_Character(character),
	  m_Figure(figure),
	  m_characterImageID("clothing_id_" + std::to_string(uiPerson) + "_")
{
	// The atlas belongs to the manager and may already exist for this person; then it is taken
	// over and pointed at the new character.
	CharacterDynamicAtlasManager* pAtlases = CharacterDynamicAtlasManager::Instance();
	m_characterAtlas = pAtlases->GetAtlasByPersonID(uiPerson);
	if (!m_characterAtlas)
		m_characterAtlas = pAtlases->CreateCharacterAtlas(uiPerson, "", "", character.GetGender());
	m_characterAtlas->SetCharacter(&character);
}

Wardrobe::~Wardrobe() = default;

// ---- What is worn

Outfit Wardrobe::GetOutfit() const
{
	const Appearance& looks = m_Character.GetAppearance();
	Outfit outfit = Outfit::Everyday(looks, m_Character.GetGender());
	// Noted before uniform or costume can replace it, to tell below whether the person's own hat
	// is still on.
	const std::string sOwnHat = outfit.aPaths[Character::kiBoneHeadWear];
	// A uniform goes before a costume, and a party hat then replaces whatever either put on the
	// head.
	if (m_Uniform)
		outfit.PutOnUniform(*m_Uniform, m_Character.GetGender());
	else if (looks.iFullCostume && (!m_Character.GetIsIll() || m_bOutOfBed))
		outfit.PutOnCostume(looks.iFullCostume, m_Character.GetGender());
	const bool bPartyHatOn = m_iPartyHat && !m_bTryingOn;
	if (bPartyHatOn)
		outfit.aPaths[Character::kiBoneHeadWear] =
			"clothing/special/PARTY_" + std::to_string(m_iPartyHat) + ".png";
	const bool bOwnHatOn = !sOwnHat.empty() && outfit.aPaths[Character::kiBoneHeadWear] == sOwnHat;
	// Hair is tucked away under the person's own hat or a party hat, not under one that came with
	// a costume. Bareheaded changes only the hair; the hat stays in the outfit.
	if ((bOwnHatOn || bPartyHatOn) && !m_bBareheaded)
		outfit.TuckHairAway(m_Character.GetGender());
	return outfit;
}

void Wardrobe::SetUniform(const Uniform& uniform)
{
	m_Uniform = uniform;
	Changed();
}

void Wardrobe::SetWearingPartyHat(bool bWear)
{
	// Somebody who has a party hat keeps the same one, as a new number is drawn only when going
	// from none to one. 0 stands for no hat.
	if (bWear == (m_iPartyHat != 0))
		return;
	m_iPartyHat = bWear ? MathsHelper::RandomInt(1, kiNumPartyHats) : 0;
	Changed();
}

void Wardrobe::SetTryingOn(bool bTrying)
{
	if (std::exchange(m_bTryingOn, bTrying) != bTrying && m_iPartyHat)
		Changed();
}

void Wardrobe::SetOutOfBed(bool bOut)
{
	m_bOutOfBed = bOut;
	Changed();
}

void Wardrobe::SetBareheaded(bool bBare)
{
	if (std::exchange(m_bBareheaded, bBare) != bBare &&
		(m_Character.GetAppearance().iHeadWear || m_iPartyHat))
		Changed();
}

void Wardrobe::Changed()
{
	if (m_bWanted)
		PutOn();
}

// ---- Loading

std::string Wardrobe::PrefixFor(int iBone) const
{
	// Person 7's hair is kept under "hair_clothing_id_7_" and the rest under "clothing_id_7_", so
	// that the two can be freed separately.
	return (iBone == Character::kiBoneHair ? "hair_" : "") + m_characterImageID;
}

Ref<Pixels> Wardrobe::FindPicture(int iBone, const std::string& sPath) const
{
	Ref<BitmapData> data = BitmapManager::Instance()->RequestBitmap(PrefixFor(iBone) + sPath);
	return data ? data->m_BitmapData : nullptr;
}

void Wardrobe::PutOn()
{
	m_bWanted = true;
	const Outfit outfit = GetOutfit();
	// A path is asked for only if its insertion into the set is new. A picture that failed is
	// still in the set on the next pass, so it isn't asked for again and the body gets dressed
	// without it.
	for (int iBone = 0; iBone < Character::kiNumBones; ++iBone)
		if (const std::string& sPath = outfit.aPaths[iBone];
			!sPath.empty() && !FindPicture(iBone, sPath) && m_aAsked.insert(sPath).second)
		{
			++m_iLoading;
			New<ClotheLoader>()->GetFile(sPath, PrefixFor(iBone), Bind(this, &Wardrobe::PictureLoaded));
		}
	if (m_iLoading > 0)
		return;
	// The round is over, so a later one may try the failed pictures again.
	m_aAsked.clear();
	Wear(outfit);
	// The list is emptied before the calls, so a callback that waits anew doesn't change the list
	// being walked.
	for (const auto& callback : std::exchange(m_aWaiting, {}))
		callback();
}

// The choice may have changed meanwhile, so it is looked at anew.
void Wardrobe::PictureLoaded()
{
	// Keeps the character, and with it what the callbacks rely on, alive until this has returned.
	Ref<Character> held = &m_Character;
	if (--m_iLoading == 0 && m_Character.GetPerson())
		PutOn();
}

void Wardrobe::WhenDressed(std::function<void()> callback)
{
	if (m_iLoading > 0)
		m_aWaiting.push_back(std::move(callback));
	else
		callback();
}

void Wardrobe::LoadHair(std::function<void()> onLoaded)
{
	// The callback comes exactly once: from here if there is no hair or it is cached already,
	// otherwise from the loader.
	const std::string sPath = GetOutfit().aPaths[Character::kiBoneHair];
	if (sPath.empty() || New<ClotheLoader>()->GetFile(sPath, PrefixFor(Character::kiBoneHair), onLoaded))
		onLoaded();
}

// ---- On and off

void Wardrobe::Wear(const Outfit& outfit)
{
	CharacterDynamicAtlas::FileList aNames(Character::kiNumBones);
	for (int iBone = 0; iBone < Character::kiNumBones; ++iBone)
		if (!outfit.aPaths[iBone].empty())
			aNames[iBone] = PrefixFor(iBone) + outfit.aPaths[iBone];
	// This must be a copy, because SetBoneImage writes into the very list that GetFileList refers
	// to, and the old name is still needed to free its picture.
	const CharacterDynamicAtlas::FileList aBefore = m_characterAtlas->GetFileList();
	for (int iBone = 0; iBone < Character::kiNumBones; ++iBone)
		if (aNames[iBone] != aBefore[iBone]) {
			m_characterAtlas->SetBoneImage(iBone, aNames[iBone]);
			// Whoever tries on the whole shop must not keep it all.
			if (m_characterAtlas->IsUploaded())
				BitmapManager::Instance()->DestroyBitmap(aBefore[iBone]);
		}
	m_Figure.Paint();
	// Upload packs everything for a body that has no texture yet. For one that has, it packs
	// nothing, and Refresh does so if a new picture has no region.
	m_characterAtlas->Upload(true, {.bFadeIn = !m_Character.GetIsStaticCharacer()});
	m_characterAtlas->Refresh();

	SkeletalSprite* pSkeleton = m_Figure.GetSkeleton();
	if (m_Character.GetIsStaticCharacer())
		pSkeleton->setAlpha(1);
	pSkeleton->ChangeBoneLayer("Waist", Anatomy::WaistLayer(outfit.HasSkirt()));
	// The offset depends on the picture's size, so it is set after loading. A bone without a
	// picture keeps the offset it had.
	for (int iBone = 0; iBone < Character::kiNumBones; ++iBone)
		if (Ref<Pixels> picture = FindPicture(iBone, outfit.aPaths[iBone]))
			if (BoneSprite* pBone = pSkeleton->GetBone(Character::kaBoneNames[iBone]))
				pBone->GetSpriteContainer()->SetOffset(
					Anatomy::Overhang(iBone, Vec2F(picture->width(), picture->height()), outfit.HasSkirt()));
}

void Wardrobe::TakeOff()
{
	m_bWanted = false;
	// A fade that is still running would bring the body back into view after its alpha is set to
	// 0.
	Tween::Kill(m_Figure.GetSkeleton());
	m_Figure.GetSkeleton()->setAlpha(0);
	m_characterAtlas->Upload(false);
	FreePictures();
	BitmapManager::Instance()->DestroyBitmapsWithID(PrefixFor(Character::kiBoneHair));
}

void Wardrobe::FreePictures()
{
	BitmapManager::Instance()->DestroyBitmapsWithID(m_characterImageID);
	// What has been freed must be free to be asked for again.
	m_aAsked.clear();
}

void Wardrobe::ReloadAtlas() { m_characterAtlas->Reload(); }
