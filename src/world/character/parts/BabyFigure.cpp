/*
 * Builds a baby's skeleton and swaps the pictures on its face and pram bones. The mood picks the
 * ending of the face's file name and the skin colour its beginning, so both meet in LoadFace. The
 * constructor loads neither picture: the face waits for ShowMood or Refresh, the pram for
 * SetIsActive or Refresh. The appearance is held by reference and must outlive the figure.
 */
#include "world/character/parts/BabyFigure.h"

#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapContainer.h"
#include "world/character/Character.h"
#include "world/clothing/CostumeManager.h"

static const std::string& BabyBone(int iBone) { return Character::kaBabyBoneNames[iBone]; }

BabyFigure::BabyFigure(const Appearance& looks)
	: m_Looks(looks), m_pSkeleton(New<SkeletalSprite>("Baby", SkeletalSpriteOptions{.sFolder = "baby/"}))
{
	m_pSkeleton->SetAnimation("SLEEP");
	m_pSkeleton->setScale(Character::kfBabyScale);
	m_pSkeleton->setPosition(40, 0);
	ShowPram(false);
}

BabyFigure::~BabyFigure() { m_pSkeleton->removeFromParent(); }

std::string BabyFigure::PathFor(int iSkinColour)
{
	constexpr const char* kaSkins[] = {"WHITE", "AFRICAN", "ASIAN", "LATIN"};
	// A colour outside 0 to 3 falls back to the first entry, so 4 gives "baby/WHITE/WHITE".
	const std::string sSkin =
		kaSkins[iSkinColour >= 0 && iSkinColour < std::ssize(kaSkins) ? iSkinColour : 0];
	return "baby/" + sSkin + "/" + sSkin;
}

void BabyFigure::ShowMood(int iMood)
{
	constexpr struct
	{
		int iMood;
		const char *sAnimation, *sFace;
	} kaMoods[] = {{Character::kiBabyStateSleeping, "SLEEP", "_SLEEP.png"},
				   {Character::kiBabyStateCrying, "CRY", "_CRY.png"},
				   {Character::kiBabyStateHappy, "HAPPY", "_HAPPY.png"}};
	// A mood that is not in the table leaves face and animation as they were.
	for (const auto& mood : kaMoods)
		if (mood.iMood == iMood) {
			m_sFace = mood.sFace;
			m_pSkeleton->SetAnimation(mood.sAnimation, {.bRestart = true});
			LoadFace();
		}
}

void BabyFigure::ShowFace(bool bShow)
{
	m_pSkeleton->SetBoneVisible(BabyBone(Character::kiBoneBabyFace), bShow);
}

void BabyFigure::ShowPram(bool bShow)
{
	m_pSkeleton->SetBoneVisible(BabyBone(Character::kiBoneBabyPram), bShow);
	m_pSkeleton->SetBoneVisible(BabyBone(Character::kiBoneBabyPramShadow), bShow);
}

void BabyFigure::Refresh()
{
	LoadFace();
	LoadPram();
}

void BabyFigure::SetIsActive(bool bActive)
{
	if (std::exchange(m_bActive, bActive) == bActive)
		return;
	// The bone gets its other bitmap before the pram's picture is destroyed, so that it is not
	// left showing a destroyed one.
	LoadPram();
	if (!bActive)
		AssetManager::Instance()->DestroyTexAndBMP(PramPath(m_Looks));
}

std::string BabyFigure::PramPath(const Appearance& looks)
{
	// Choices count from 1 and prams from 0: 3 gives pram 2, while 0 and 1 both give pram 0.
	return CostumeManager::Instance()->GetPram(std::max(looks.iPram - 1, 0));
}

void BabyFigure::LoadFace()
{
	m_pSkeleton->SetBoneBitmap(
		BabyBone(Character::kiBoneBabyFace),
		AssetManager::Instance()->RequestBitmapContainer(PathFor(m_Looks.iSkinColour) + m_sFace));
}

void BabyFigure::LoadPram()
{
	m_pSkeleton->SetBoneBitmap(
		BabyBone(Character::kiBoneBabyPram),
		AssetManager::Instance()->RequestBitmapContainer(m_bActive ? PramPath(m_Looks) : ""));
}
