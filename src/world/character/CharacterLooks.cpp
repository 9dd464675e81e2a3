/*
 * Writes changes of looks into the Appearance and then tells the parts that show them: the Figure
 * for build, skin and face, the BabyFigure for a baby, the Wardrobe for clothes. Changes of age
 * meet in ShowAge, and most single pieces of clothing in ChangePiece. Portraits are drawn as
 * pixels by Portrait and wrapped into a Sprite by Framed.
 */
#include "platform/display/Image.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/character/parts/BabyFigure.h"
#include "world/character/parts/Figure.h"
#include "world/character/parts/NameLabel.h"
#include "world/character/parts/Portrait.h"
#include "world/character/parts/Wardrobe.h"
#include "world/family/Person.h"

// The Appearance is the one record of what somebody looks like. These change it, and tell the parts that show
// it.

void Character::Dress(const Appearance& looks)
{
	const Appearance wanted = looks; // it may be this body's own
	const int iPram = m_Appearance.iPram;
	const bool bWasBaby = GetIsBaby();
	m_Appearance = wanted;
	// The old flag goes back in for a moment, because SetIsBaby returns at once if the flag
	// already has the wanted value. With the new one in place, the change between the two figures
	// would be skipped.
	m_Appearance.bBaby = bWasBaby;
	// Looks without a pram, which is 0, leave the body the pram that it has.
	if (wanted.iPram == 0)
		m_Appearance.iPram = iPram;
	SetIsBaby(wanted.bBaby);
	// Needed even after SetIsBaby, which does nothing if the baby flag stays the same, while the
	// child, toddler or old flag or the skin may have changed.
	ShowAge();
	m_pWardrobe->Changed();
}

// ---- Age

void Character::ShowAge()
{
	m_pFigure->UpdateScale();
	// The colour stays as it is; the call is there to refresh the figure and, for a baby, the
	// BabyFigure too.
	ChangeSkinColour(GetSkinColour());
	if (m_bIsActive)
		m_pNameLabel->Attach(this, m_Appearance);
}

void Character::ChangeYouth(bool Appearance::*pStage, bool bYoung)
{
	m_Appearance.*pStage = bYoung;
	// A boy loses his beard. The gender is asked here so that a girl doesn't set off the trace in
	// GrowsABeard. If there was a beard to lose, ChangePiece ends his full costume as well.
	if (bYoung && m_iGender == Person::kiGenderMale)
		ChangeFacialHairStyle(0);
	ShowAge();
}

void Character::SetIsChild(bool bChild) { ChangeYouth(&Appearance::bChild, bChild); }

void Character::SetIsToddler(bool bToddler)
{
	if (bToddler != GetIsToddler())
		ChangeYouth(&Appearance::bToddler, bToddler);
}

void Character::SetIsOld(bool bOld)
{
	if (std::exchange(m_Appearance.bOld, bOld) != bOld)
		ShowAge();
}

// Hides one figure and wakes the other. Growing out of babyhood also takes the baby's skeleton off
// the body and, if it is active, puts the clothes on. The same value again does nothing, so it
// doesn't touch the movement lock either.
void Character::SetIsBaby(bool bBaby)
{
	if (bBaby == GetIsBaby())
		return;
	// Made at the first change and then kept, so the lines below can use it without a check.
	if (!m_pBabyFigure)
		m_pBabyFigure = std::make_unique<BabyFigure>(m_Appearance);
	m_Appearance.bBaby = m_bMovementLocked = bBaby;
	m_pFigure->GetSprite()->setVisible(!bBaby);
	m_pBabyFigure->SetIsActive(bBaby && m_bIsActive);
	if (bBaby) {
		AbandonTask();
		SetBabyState(kiBabyStateSleeping);
	} else
		removeChild(GetBabySkeleton());
	ShowAge();
	if (m_bIsActive && !bBaby)
		m_pWardrobe->PutOn();
}

void Character::SetIsNPC(bool bNPC)
{
	m_bIsNPC = bNPC;
	m_AIController->SetAIControl(AIController::kiAIControlNPC);
}

// ---- Clothes

void Character::ChangePiece(int Appearance::*pPiece, int iNumber)
{
	// The exchange stores the number and returns the old one. A piece that is already worn thus
	// neither ends a full costume nor stirs the wardrobe.
	if (std::exchange(m_Appearance.*pPiece, iNumber) == iNumber)
		return;
	m_Appearance.iFullCostume = 0;
	m_pWardrobe->Changed();
}

void Character::ChangeUpperBodyCostume(int iRow)
{
	m_Appearance.iUpperBody = iRow;
	// This also tells the wardrobe, by way of ChangeFullCostume, so no call of Changed is needed
	// here.
	RemoveFullCostume();
}

void Character::ChangeLowerBodyCostume(int iRow)
{
	m_Appearance.iLowerBody = iRow;
	RemoveFullCostume();
}

void Character::ChangeFullCostume(int iNumber)
{
	// A negative number counts as 0, which is no costume.
	m_Appearance.iFullCostume = std::max(iNumber, 0);
	m_pWardrobe->Changed();
}

static bool GrowsABeard(int iGender)
{
	if (iGender != Person::kiGenderMale)
		Trace("Character.ChangeFacialHairStyle() : Cannot change facial hair on female.");
	return iGender == Person::kiGenderMale;
}

void Character::ChangeFacialHairStyle(int iNumber)
{
	if (GrowsABeard(m_iGender))
		ChangePiece(&Appearance::iFacialHairStyle, iNumber);
}

void Character::ChangeFacialHairColour(int iColour)
{
	if (GrowsABeard(m_iGender))
		m_Appearance.iFacialHairColour = iColour;
}

void Character::SetNPCFilelist(const std::string& sFolder, const std::vector<std::string>& aFiles,
							   int iHairStyle)
{
	m_pWardrobe->SetUniform({.sFolder = sFolder, .aFiles = aFiles, .iHairStyle = iHairStyle});
}

void Character::SetWearingPartyHat(bool bWear) { m_pWardrobe->SetWearingPartyHat(bWear); }
void Character::SetTryingClothesOn(bool bTrying) { m_pWardrobe->SetTryingOn(bTrying); }

// ---- Skin and face

void Character::ChangeSkinColour(int iColour)
{
	m_Appearance.iSkinColour = iColour;
	m_pFigure->Refresh();
	if (GetIsBaby())
		m_pBabyFigure->Refresh();
}

void Character::ChangeEyes(int iEyes, int iBrows) { m_pFigure->ChangeEyes(iEyes, iBrows); }

void Character::ChangeMouth(int iMouth) { m_pFigure->ChangeMouth(iMouth); }

// ---- Babies

void Character::ChangePram(int iRow)
{
	// Row 0 is stored as 1. That leaves 0 free to mean that no pram is given, as Dress reads it.
	m_Appearance.iPram = iRow + 1;
	if (m_pBabyFigure)
		m_pBabyFigure->Refresh();
}

SkeletalSprite* Character::GetBabySkeleton() const
{
	return m_pBabyFigure ? m_pBabyFigure->GetSkeleton() : nullptr;
}

std::string Character::GetCarrySpriteName(bool bGameActive, int iPhase) const
{
	constexpr const char* kaPhases[] = {"_CARRIED_CRY.png", "_CARRIED_BURP.png", "_CARRIED.png"};
	// Outside the game the phase is ignored and the last picture is taken. In the game a phase
	// other than 0 to 2 adds no ending, and the bare path for the skin colour comes back.
	if (!bGameActive)
		iPhase = 2;
	return BabyFigure::PathFor(GetSkinColour()) +
		   (iPhase >= 0 && iPhase < std::ssize(kaPhases) ? kaPhases[iPhase] : "");
}

Ref<Sprite> Character::GetBabyFace() const
{
	auto face = New<Sprite>();
	face->LoadSprite(BabyFigure::PathFor(GetSkinColour()) + "_HAPPY.png");
	return face;
}

// ---- Portraits

static Ref<Sprite> Framed(const Ref<Pixels>& pixels, double fWidth, double fHeight)
{
	auto image = New<display::Image>(New<display::Texture>(pixels));
	image->setWidth(fWidth);
	image->setHeight(fHeight);
	auto frame = New<Sprite>();
	frame->addChild(image);
	return frame;
}

void Character::LoadMugshot(std::function<void()> onLoaded) { m_pWardrobe->LoadHair(std::move(onLoaded)); }

Ref<Sprite> Character::GetMugshot(int iWidth, int iHeight, const MugshotOptions& options)
{
	Face face = options.bAvatarMode ? Face() : m_pFigure->GetFace();
	face.iEyes = kiEyesNormal; // nobody is caught blinking
	const Ref<Pixels> head = Portrait(*this, *m_pWardrobe, face).DrawHead(iWidth, iHeight, options.room);
	// A baby's picture keeps the size in which it was drawn; that of others is stretched to the
	// size asked for.
	return GetIsBaby() ? Framed(head, head->width(), head->height()) : Framed(head, iWidth, iHeight);
}

Ref<Pixels> Character::GetFullBodyPixels(const FullBodyShotOptions& options)
{
	return Portrait(*this, *m_pWardrobe, Face()).DrawFullBody(options);
}

Ref<Sprite> Character::GetFullBodyShot(const FullBodyShotOptions& options)
{
	const Ref<Pixels> pixels = GetFullBodyPixels(options);
	return Framed(pixels, pixels->width(), pixels->height());
}
