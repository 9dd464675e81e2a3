/*
 * Poses and paints the skeleton of everybody who is not a baby. A holder sprite carries the scale
 * of the age, and the skeleton inside it carries place, direction and animation. Skin and face are
 * sub-parts that exist only after Paint; until then changes of face are merely remembered, and
 * Paint shows the latest through Refresh. LieDown and ShowHeadOnly last until ShowWholeBody undoes
 * them.
 */
#include "world/character/parts/Figure.h"

#include "engine/skeletal/SkeletalAnimationManager.h"
#include "engine/utility/MathsHelper.h"
#include "world/character/AnimFsm.h"
#include "world/character/Character.h"

namespace {
// The young have small bodies and large heads; their feet stay where an adult's are.
const struct Proportions
{
	// The head's scale comes on top of the body's, as its bones lie inside the scaled holder: a
	// toddler's head is drawn at 1.5 times kfToddlerScale.
	double fBody, fHead;
	Vec2F vHeadPivot, vStanding, vLying; // the last two: the skeleton's place in its holder
} kaProportions[Anatomy::kiNumBuilds] = {
	{1, 1, {0, 0}, {60, 0}, {60, 0}},
	{Character::kfChildScale, 1.2, {12, 20}, {74, 63}, {30, 10}},
	{Character::kfToddlerScale, 1.5, {21, 38}, {100, 168}, {0, 50}},
};

// Indexed by the state's number, so the rows must keep the order of the states in AnimFsm.
constexpr struct Movement
{
	enum Kind
	{
		Plays,
		Idles,
		Walks,
		Dances,
	} eKind;
	const char* sAnimation = "";
	int iDirection = 0; // 0: as before
} kaMovements[AnimFsm::kiNumStates] = {
	{Movement::Idles},				// stand
	{Movement::Idles},				// wave
	{Movement::Walks, "WALK2", -1}, // walk left
	{Movement::Walks, "WALK2", 1},	// walk right
	{Movement::Plays, "WAVE", 1},	// face left: who opens a talk, standing on the left
	{Movement::Plays, "TALK", -1},	// face right: the other
	{Movement::Plays, "WAVE", -1},	// wave left
	{Movement::Plays, "WAVE", 1},	// wave right
	{Movement::Plays, "SIT", -1},
	{Movement::Plays, "SIT", 1},
	{Movement::Plays, "HUG", -1},
	{Movement::Plays, "HUG", 1},
	{Movement::Idles}, // yawn
	{Movement::Dances},
	{Movement::Plays, "WALK5", 1}, // run
	{Movement::Plays, "BENDS"},
	{Movement::Plays, "KNEE_BENDS"},
	{Movement::Plays, "STAR_JUMP"},
};
constexpr const char* kaDances[] = {"DANCE", "DANCE2", "DANCE3"};

constexpr const char* kaAboveTheCovers[] = {"Head", "Hair", "FacialHair"};
constexpr double kfPillowDegrees = 70;
// Enough of an animation for its first pose to show.
constexpr double kfFirstPose = 0.01;
} // namespace

Figure::Figure(const Appearance& looks, int iGender)
	: m_Looks(looks), m_iGender(iGender), m_pSkeleton(New<SkeletalSprite>("Male"))
{
	// These two must come to an end, as Idle waits for AnimationFinished before it goes from WAIT
	// back to IDLE. The flag is set in the manager's container, not on this one skeleton.
	if (SkeletalAnimationContainer* pAll =
			SkeletalAnimationManager::Instance()->GetAnimationContainer("Male"))
		for (const char* sOnce : {"WAVE", "WAIT"})
			if (SkeletalAnimation* pAnimation = pAll->GetAnimation(sOnce))
				pAnimation->m_bLoop = false;
	m_pSkeleton->SetAnimation("STAND_NO_ANIM");
	m_pSkeleton->setAlpha(0); // until it is dressed
	m_pHolder->addChild(m_pSkeleton);
	ShowWholeBody();
}

// ---- Skin and face

void Figure::Paint()
{
	// A second call would add every sub-part again.
	if (std::exchange(m_bPainted, true))
		return;
	// The head is left out because its skin is the bone's own bitmap; the other bare bones carry
	// theirs in a sub-part, which leaves the bone's bitmap free. Refresh makes the same
	// distinction, and the two must agree.
	for (int iBone = 0; iBone < Character::kiNumBones; ++iBone)
		if (iBone != Character::kiBoneHead && !Anatomy::Skin(iBone, m_Looks).empty())
			m_pSkeleton->AddSubPartToBone(Character::kaBoneNames[iBone], "BodyPart");
	for (const char* sPart : {"Ill", "Eyes", "Brows", "Mouth"})
		m_pSkeleton->AddSubPartToBone("Head", sPart, true);
	m_pSkeleton->SetFrame(m_pSkeleton->GetAnimFrame(), {.bResetTimer = false}); // puts them in their places
	Refresh();
}

void Figure::Refresh()
{
	// Before Paint there are no sub-parts to give an image to. Nothing is lost, since Paint ends
	// with a call of this.
	if (!m_bPainted)
		return;
	for (int iBone = 0; iBone < Character::kiNumBones; ++iBone)
		if (const std::string sSkin = Anatomy::Skin(iBone, m_Looks); iBone == Character::kiBoneHead)
			m_pSkeleton->SetBoneBitmapFromSpriteSheet("Head", sSkin, "body");
		else if (!sSkin.empty())
			m_pSkeleton->SetSubPartImageFromSpriteSheet(Character::kaBoneNames[iBone], "BodyPart", sSkin,
														"body");
	ShowOnHead("Eyes", Anatomy::Eyes(m_Face.iEyes, m_Looks, m_iGender));
	ShowOnHead("Brows", Anatomy::Brows(m_Face.iBrows));
	ShowOnHead("Mouth", Anatomy::Mouth(m_Face.iMouth));
	ShowOnHead("Ill", "face/ILL_FACE");
	m_pSkeleton->SetSubPartAlpha("Head", "Brows", m_Looks.bToddler ? Anatomy::kfToddlerBrowsAlpha : 1);
	// The ill face has its image all the time and is shown or hidden by its alpha alone, so the
	// remembered state is applied again here.
	ShowIll(m_bIll);
}

void Figure::ShowOnHead(const std::string& sPart, const std::string& sImage)
{
	m_pSkeleton->SetSubPartImageFromSpriteSheet("Head", sPart, sImage, "body");
}

void Figure::ChangeEyes(int iEyes, int iBrows)
{
	// The new value is stored even when nothing is painted yet, and the image is changed only if
	// the value differs.
	if (std::exchange(m_Face.iEyes, iEyes) != iEyes && m_bPainted)
		ShowOnHead("Eyes", Anatomy::Eyes(iEyes, m_Looks, m_iGender));
	if (std::exchange(m_Face.iBrows, iBrows) != iBrows && m_bPainted)
		ShowOnHead("Brows", Anatomy::Brows(iBrows));
}

void Figure::ChangeMouth(int iMouth)
{
	if (std::exchange(m_Face.iMouth, iMouth) != iMouth && m_bPainted)
		ShowOnHead("Mouth", Anatomy::Mouth(iMouth));
}

void Figure::ShowIll(bool bIll)
{
	m_bIll = bIll;
	m_pSkeleton->SetSubPartAlpha("Head", "Ill", bIll ? Anatomy::kfIllAlpha : 0);
}

// ---- Size

void Figure::UpdateScale()
{
	// Also puts the skeleton back at its standing place, so calling this on somebody who lies down
	// would move them.
	const Proportions& build = kaProportions[Anatomy::BuildOf(m_Looks)];
	m_pHolder->setScale(build.fBody);
	m_pSkeleton->SetPos(build.vStanding);
	for (int iBone : Anatomy::kaHeadBones)
		m_pSkeleton->SetBoneScale(Character::kaBoneNames[iBone], build.fHead, build.vHeadPivot.x,
								  build.vHeadPivot.y);
}

// ---- Poses

void Figure::Play(int iState, bool bCarryingBaby)
{
	// An unknown state is treated as state 0, which idles.
	const Movement& movement = kaMovements[iState >= 0 && iState < AnimFsm::kiNumStates ? iState : 0];
	if (movement.eKind == Movement::Idles)
		Idle(bCarryingBaby);
	else if (movement.eKind == Movement::Dances)
		m_pSkeleton->SetAnimation(kaDances[MathsHelper::RandomInt(0, std::ssize(kaDances) - 1)]);
	else
		m_pSkeleton->SetAnimation(movement.eKind == Movement::Walks && bCarryingBaby ? "WALK_BABY"
																					 : movement.sAnimation);
	// Idling, dancing and the exercises have direction 0 and go on facing the way they did.
	if (movement.iDirection)
		SetDirection(movement.iDirection);
}

void Figure::Idle(bool bCarryingBaby)
{
	// IDLE and WAIT are left to run to their end; any other animation is replaced at once. Calling
	// this repeatedly therefore does not cut a WAIT short.
	if (!m_pSkeleton->IsAnimation("IDLE") && !m_pSkeleton->IsAnimation("WAIT"))
		m_pSkeleton->SetAnimation(bCarryingBaby ? "HOLD_BABY" : "IDLE");
	else if (m_pSkeleton->AnimationFinished())
		m_pSkeleton->SetAnimation("IDLE");
}

void Figure::StandStill()
{
	m_pSkeleton->SetAnimation("STAND_NO_ANIM");
	// A small step forward applies the new pose now instead of at the next regular update.
	m_pSkeleton->Update(kfFirstPose);
	SetDirection(1);
}

void Figure::ShowHeadOnly()
{
	m_pSkeleton->SetBonesVisible(false);
	for (const char* sBone : kaAboveTheCovers)
		m_pSkeleton->SetBoneVisible(sBone, true);
}

void Figure::LieDown(bool bTiltHead)
{
	// The pose must be taken before the pause, or the skeleton would freeze in whatever it was
	// doing. Hat and eyewear are hidden with the body, as ShowHeadOnly brings back just head, hair
	// and facial hair.
	m_pSkeleton->SetAnimation("IDLE");
	m_pSkeleton->Update(kfFirstPose);
	m_pSkeleton->PauseAnim(true);
	ShowHeadOnly();
	TurnHead(bTiltHead ? kfPillowDegrees : 0);
	m_pSkeleton->SetPos(kaProportions[Anatomy::BuildOf(m_Looks)].vLying);
}

void Figure::ShowWholeBody()
{
	// Everything is shown first and the hands hidden afterwards; the other way round they would
	// reappear.
	m_pSkeleton->SetBonesVisible(true);
	m_pSkeleton->SetBoneVisible("LeftHand", false); // hands are drawn with the arms
	m_pSkeleton->SetBoneVisible("RightHand", false);
	m_pSkeleton->PauseAnim(false);
	TurnHead(0);
	// Brings the skeleton back from its lying place to its standing one.
	UpdateScale();
}

void Figure::TurnHead(double fDegrees)
{
	for (const char* sBone : kaAboveTheCovers)
		if (BoneSprite* pBone = m_pSkeleton->GetBone(sBone))
			pBone->SetRotation(fDegrees);
}
