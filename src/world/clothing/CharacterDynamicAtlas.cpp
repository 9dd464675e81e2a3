/*
 * Packs the pictures named for a person's bones into one texture and gives each bone its region of
 * it. Names can change at any time: a change is shown at once if the present texture has the
 * picture, else the bone is marked dirty and waits for Refresh. The pictures come from the bitmap
 * cache and must be there before packing. Letting the texture go keeps the names, so the same
 * clothes can be packed again later.
 */
#include "world/clothing/CharacterDynamicAtlas.h"

#include "data/config/GameConfig.h"
#include "engine/asset/BitmapManager.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "world/character/Character.h"

// The smallest that the outfit fits into is taken: without a hat that is the first.
static constexpr int kaAtlasSizes[] = {256, 352, 512};

CharacterDynamicAtlas::CharacterDynamicAtlas(uint32_t uiPerson, const std::string& sForename,
											 const std::string& sSurname, int iGender, const FileList& aFiles)
	: m_personID(uiPerson),
	  m_forename(sForename),
	  m_surname(sSurname),
	  m_gender(iGender),
	  m_boneImages(Character::kiNumBones),
	  m_filelist(aFiles)
{
	// Every bone indexes this list, so it gets its full length whatever was passed in.
	m_filelist.resize(Character::kiNumBones);
}

CharacterDynamicAtlas::~CharacterDynamicAtlas() = default;

void CharacterDynamicAtlas::SetCharacter(Character* pCharacter) { m_character = pCharacter; }

// What is not in the bitmap cache, or finds no room, is left out.
void CharacterDynamicAtlas::Create()
{
	std::vector<display::Atlas::Picture> aPictures;
	// Two bones with the same name share one region.
	for (const std::string& sName : m_filelist)
		if (!sName.empty() && !std::ranges::count(aPictures, sName, &display::Atlas::Picture::sName))
			if (Ref<BitmapData> data = BitmapManager::Instance()->RequestBitmap(sName))
				aPictures.push_back({sName, data->m_BitmapData});
	std::ranges::stable_sort(aPictures, std::greater(), [](const auto& p) { return p.pPixels->height(); });
	// If a piece finds no room at 256, that attempt is disposed of and all are packed again at
	// 352, then at 512. The last attempt stays even if something is still left out.
	for (int iSize : kaAtlasSizes) {
		ReleaseAtlas();
		m_Atlas = display::Atlas::Pack(aPictures, 1, iSize, Bind(this, &CharacterDynamicAtlas::onRestore));
		if (std::ranges::all_of(aPictures, [this](const auto& p) { return m_Atlas->hasRegion(p.sName); }))
			break;
	}
	// Also for pieces that were left out; otherwise Refresh would pack again on every call for a
	// picture that isn't there.
	for (CharacterDynamicImage& image : m_boneImages)
		image.m_bDirty = false;
	// Nothing here reads these pixels again: onRestore packs anew from the bitmap cache.
	if (GameConfig::DESTROY_BITMAP_DATA)
		m_Atlas->texture()->releasePixels();
}

void CharacterDynamicAtlas::ReleaseAtlas()
{
	if (m_Atlas)
		m_Atlas->texture()->dispose();
	m_Atlas = nullptr;
}

bool CharacterDynamicAtlas::ShowRegion(int iBone)
{
	// False means that there is no atlas or no region in it. The bone is left as it is, and the
	// caller decides whether to strip it or mark it.
	Ref<display::Texture> texture = m_Atlas ? m_Atlas->getTexture(m_filelist[iBone]) : nullptr;
	if (!texture)
		return false;
	m_boneImages[iBone].m_Image = New<display::Image>(texture);
	if (m_character)
		m_character->GetSkeleton()->SetBoneBitmapFromImage(Character::kaBoneNames[iBone],
														   m_boneImages[iBone].m_Image);
	return true;
}

void CharacterDynamicAtlas::Upload(bool bUpload, const AtlasUploadOptions& options)
{
	SkeletalSprite* pSkeleton = m_character ? m_character->GetSkeleton() : nullptr;
	// Without force, a call for the state that already holds packs nothing; it can only make a
	// hidden body visible again.
	if (m_bUploaded == bUpload && !options.bForce) {
		// Not on the way down: the person has just been hidden.
		if (bUpload && pSkeleton && pSkeleton->alpha() == 0)
			pSkeleton->setAlpha(1);
		return;
	}
	m_bUploaded = bUpload;
	if (!bUpload) {
		ReleaseAtlas();
		for (int iBone = 0; iBone < Character::kiNumBones; ++iBone)
			RemoveImageFromBone(iBone);
		return;
	}
	Create();
	for (int iBone = 0; iBone < Character::kiNumBones; ++iBone)
		if (!ShowRegion(iBone))
			RemoveImageFromBone(iBone);
	if (options.bFadeIn && pSkeleton)
		pSkeleton->fadeIn(0.5, 0);
}

void CharacterDynamicAtlas::SetBoneImage(int iBone, const std::string& sName)
{
	m_filelist[iBone] = sName;
	// While the texture exists, an empty name strips the bone without packing, and a picture
	// already in the atlas is shown directly. Otherwise the bone turns dirty; before an upload
	// that is so for every change, and Create clears the mark.
	if (m_bUploaded && sName.empty())
		RemoveImageFromBone(iBone);
	else if (m_bUploaded && ShowRegion(iBone))
		m_boneImages[iBone].m_bDirty = false;
	else
		m_boneImages[iBone].SetDirty();
}

void CharacterDynamicAtlas::Refresh()
{
	if (!m_bUploaded) {
		// A static character is uploaded from here if need be. Anybody else without a texture
		// stays dirty until Upload.
		if (!m_character || !m_character->GetIsStaticCharacer())
			return;
		Upload(true);
	}
	if (std::ranges::none_of(m_boneImages, &CharacterDynamicImage::m_bDirty))
		return;
	// Packing disposes of the old texture, so all bones need new images, not just the dirty ones.
	Create();
	for (int iBone = 0; iBone < Character::kiNumBones; ++iBone)
		if (!ShowRegion(iBone))
			RemoveImageFromBone(iBone);
}

void CharacterDynamicAtlas::Reload()
{
	// Force is needed because the state asked for is the one that already holds.
	if (m_bUploaded)
		Upload(true, {.bForce = true});
}

void CharacterDynamicAtlas::onRestore()
{
	Upload(true, {.bForce = true});
	Refresh();
}

// The head and the hands are skin: nobody takes them off.
void CharacterDynamicAtlas::RemoveImageFromBone(int iBone)
{
	if (iBone == Character::kiBoneHead || iBone == Character::kiBoneRightHand ||
		iBone == Character::kiBoneLeftHand)
		return;
	m_boneImages[iBone].m_Image = nullptr;
	if (m_character)
		m_character->GetSkeleton()->SetBoneBitmapFromImage(Character::kaBoneNames[iBone], nullptr);
}

void CharacterDynamicAtlas::GetClothesList(std::vector<std::string>& aList) const
{
	// Adds to what the caller has collected and skips names already in the list, so it can be
	// called for one atlas after another.
	for (const std::string& sName : m_filelist)
		if (!sName.empty() && std::ranges::find(aList, sName) == aList.end())
			aList.push_back(sName);
}

void CharacterDynamicAtlas::Destroy()
{
	ReleaseAtlas();
	for (CharacterDynamicImage& image : m_boneImages)
		if (Ref<display::Image> shown = std::exchange(image.m_Image, nullptr))
			shown->dispose();
}
