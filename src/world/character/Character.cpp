/*
 * Holds a person's body together: figure, wardrobe, labels, needs, face and AI are separate parts,
 * which Character creates, updates in a fixed order and ties to the room. In a frame, mood and AI
 * come before Animate, which ticks the shared AnimFsm and hands the resulting state to the figure.
 * SetIsActive brings the body into view or out of it, with clothes and label following. Destroy
 * lets go of the person, which is why many methods test m_Person first.
 */
#include "world/character/Character.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/GameMain.h"
#include "world/character/AnimFsm.h"
#include "world/character/CharacterMenu.h"
#include "world/character/CharacterStats.h"
#include "world/character/FacialAnimator.h"
#include "world/character/RandomTask.h"
#include "world/character/ai/AIController.h"
#include "world/character/baby/BabyCarrier.h"
#include "world/character/baby/Infant.h"
#include "world/character/parts/BabyFigure.h"
#include "world/character/parts/Figure.h"
#include "world/character/parts/NameLabel.h"
#include "world/character/parts/NeedsIcon.h"
#include "world/character/parts/Trimmings.h"
#include "world/character/parts/Wardrobe.h"
#include "world/collectable/CollectableManager.h"
#include "world/family/FamilyManager.h"
#include "world/furniture/Sofa.h"
#include "world/house/room/Room.h"

// A body's life: its making, its frame, its coming into view, its place. What it looks like is in
// CharacterLooks.cpp, what it lies and swims in in CharacterPoses.cpp, and what a tap does in
// CharacterTaps.cpp.

static constexpr double kfSolesBelowGround = 7, kfBabyAboveGround = 150, kfToddlerSitsHigher = 25;

static double DanceRewardWait() { return MathsHelper::RandomFloat(1, 5); }
static double YawnWait() { return MathsHelper::RandomFloat(10, 16); }

static Appearance FirstLooks(int iGender, int iSkinColour)
{
	const bool bMale = iGender == Person::kiGenderMale;
	return {.iSkinColour = iSkinColour,
			.iUpperBody = bMale ? 0 : 2,
			.iLowerBody = bMale ? 0 : 2,
			.iPram = bMale ? 1 : 2};
}

// Members are initialised in the order of their declaration, not of this list. The figure and the
// trimmings take m_Appearance and the wardrobe takes the figure, so the class has to declare them
// in that order. pPerson is used at once and must not be null.
Character::Character(Person* pPerson, int iGender, int iSkinColour)
	: m_Person(pPerson),
	  m_iGender(iGender),
	  m_bIsStaticCharacter(FamilyManager::Instance()->IsStaticCharacter(pPerson->GetPersonID())),
	  m_Appearance(FirstLooks(iGender, iSkinColour)),
	  m_pFigure(std::make_unique<Figure>(m_Appearance, iGender)),
	  m_pWardrobe(New<Wardrobe>(*this, *m_pFigure, pPerson->GetPersonID())),
	  m_pNameLabel(std::make_unique<NameLabel>()),
	  m_pNeedsIcon(New<NeedsIcon>(*this)),
	  m_pTrimmings(std::make_unique<Trimmings>(*this, m_Appearance)),
	  m_pStats(std::make_unique<CharacterStats>()),
	  m_AnimFSM(std::make_unique<AnimFsm>()),
	  m_FacialAnimator(New<FacialAnimator>(*this)),
	  m_pTask(std::make_unique<RandomTask>(*this)),
	  m_pInfant(std::make_unique<Infant>(*this)),
	  m_pArms(std::make_unique<BabyCarrier>(*this)),
	  m_fDanceRewardTimer(DanceRewardWait()),
	  m_fYawnWaitTime(YawnWait())
{
	setTouchable(false); // the room asks, in the order of what comes first
	addChild(m_pFigure->GetSprite());
	addChild(m_pNeedsIcon);
	m_pStats->EnableForBuiltRooms();
	m_AIController = New<AIController>(pPerson, this, m_AnimFSM.get());
}

Character::~Character() = default;

void Character::Destroy()
{
	// The member is cleared before the menu is destroyed, so that anything called back from there
	// finds no menu.
	if (m_CharacterMenu)
		std::exchange(m_CharacterMenu, nullptr)->Destroy();
	m_Person = nullptr;
	m_bIsActive = false;
	m_pTrimmings->Clear();
	m_pNameLabel->Detach();
	m_pWardrobe->TakeOff();
	if (m_pBabyFigure)
		GetBabySkeleton()->removeFromParent();
	removeFromParent();
}

bool Character::IsOwner() const { return m_Person && m_Person->GetIsHouseOwner(); }

SkeletalSprite* Character::GetSkeleton() const { return m_pFigure->GetSkeleton(); }

// Only those whose clothes are always at hand can go wherever they like. A newcomer, or a baby that has grown
// up, becomes one of them while there is memory to spare.
void Character::RestoreAIControl()
{
	if (m_Person && !GetIsBaby() && !m_bIsNPC)
		m_bIsStaticCharacter = FamilyManager::Instance()->ClaimStaticPlace(m_Person->GetPersonID());
	// Being the owner is asked first, so an owner with a static place still obeys the player.
	// Others without such a place are kept in their room.
	m_AIController->SetAIControl(IsOwner()				? AIController::kiAIControlPlayerControl
								 : m_bIsStaticCharacter ? AIController::kiAIControlAIControl
														: AIController::kiAIControlStayInRoom);
}

// ---- The frame

void Character::Tick(double fSeconds, bool bForce)
{
	PayForDancing(fSeconds);
	if (m_bIsStaticCharacter && !m_pWardrobe->IsWanted() && !GetIsBaby())
		m_pWardrobe->PutOn();
	// The skeleton moves only while the body hangs in the scene or the caller insists; needs, mood
	// and AI below go on regardless.
	if (parent() || bForce)
		(GetIsBaby() ? GetBabySkeleton() : GetSkeleton())->Update(fSeconds);
	if (GetIsBaby()) {
		m_pInfant->UpdateBaby(fSeconds);
		if (const BoneSprite* pFace = GetBabySkeleton()->GetBone(kaBabyBoneNames[kiBoneBabyFace]))
			m_pNameLabel->KeepAbove(*pFace->GetSpriteContainer()->getSprite());
	} else
		m_pArms->Rock();
	m_pTrimmings->UpdateSplash(fSeconds);
	// The order counts: the mood reads the needs just updated, and a yawn it asks for is in the
	// machine before Animate ticks it, so it can show in the same frame.
	m_pStats->Update();
	m_pNeedsIcon->Update();
	m_pNameLabel->Update(fSeconds);
	ChooseMood();
	m_AIController->Tick(fSeconds);
	Animate();
	m_FacialAnimator->Tick(fSeconds);
}

void Character::Progress(double) { m_pStats->Update(); }

void Character::PayForDancing(double fSeconds)
{
	// The timer is the last condition, so it runs down only during a dance that earns rewards and
	// stands still otherwise.
	if (m_AIController->GetCurrentGoalAction() != AIController::kiActionDance ||
		!m_AIController->GetGoalGeneratesRewards() || (m_fDanceRewardTimer -= fSeconds) > 0)
		return;
	SpawnXP(1);
	SpawnCoins(-1);
	m_fDanceRewardTimer = DanceRewardWait();
}

void Character::ChooseMood()
{
	// For each fifth of the needs that are met.
	constexpr int kaMoods[] = {FacialAnimator::kiEmotionVeryAngry, FacialAnimator::kiEmotionAngry,
							   FacialAnimator::kiEmotionNeutral, FacialAnimator::kiEmotionHappy,
							   FacialAnimator::kiEmotionVeryHappy};
	GameMain* pGame = GameMain::Instance();
	// NPCs and those with a task get the best mood. For the rest, 47 percent gives 47 / 20 = 2,
	// neutral; 100 would give 5, so the index is capped at 4.
	if (!IsOwner())
		m_FacialAnimator->SetBaseEmotion(
			kaMoods[m_bIsNPC || m_bHasTask ? 4
										   : std::min(m_pStats->GetRentalStrengthAsPercentage() / 20, 4u)]);
	else if (m_AIController->IsDoingWelcomeWave())
		m_FacialAnimator->SetBaseEmotion(FacialAnimator::kiEmotionHappy);
	else if (pGame->GetTimeSinceActivity() > m_fYawnWaitTime && !IsBusy() &&
			 m_AIController->GetAIControl() == AIController::kiAIControlPlayerControl)
	{
		m_AnimFSM->AddInput(AnimFsm::kiAnimInputYawn);
		// A new wait is drawn and the activity time reset, or the next frame would ask for a yawn
		// again.
		m_fYawnWaitTime = YawnWait();
		pGame->ResetTimeSinceActivity();
	} else
		m_FacialAnimator->SetBaseEmotion(FacialAnimator::kiEmotionVeryHappy);
}

void Character::Animate()
{
	// Behind a dialog everybody waits, and afterwards takes up what they were doing.
	const bool bFrozen = GameMain::Instance()->GetCurrentGameState() == GameMain::kiGameStateDialog &&
						 m_AIController->GetAIControl() != AIController::kiAIControlAvatarEditor &&
						 !m_AIController->IsDoingWelcomeWave();
	// True only in the first frame after a freeze. The machine was not ticked meanwhile and kept
	// its state and pending inputs: somebody walking left stood still during the dialog and now
	// walks left again, unless an input sends them elsewhere.
	const bool bThaws = std::exchange(m_bFrozen, bFrozen) && !bFrozen;
	const bool bChanged = !bFrozen && m_AnimFSM->Tick();
	// Leaving only after the tick means that inputs are used up and the state goes on changing
	// during a swim.
	if (m_bSwimming)
		return; // the stroke is no state of the machine
	if (bFrozen && !m_bIsSitting)
		SetCurrentAnimation(AnimFsm::kiAnimStand);
	else if (bChanged || bThaws)
		SetCurrentAnimation(m_AnimFSM->GetCurrentAnimState());
}

void Character::SetCurrentAnimation(int iState)
{
	m_iCurrentAnim = iState;
	m_pFigure->Play(iState, isCarryingBaby());
}

void Character::SetNoAnim() { m_pFigure->StandStill(); }

int Character::GetAnimFrame() const { return GetSkeleton()->GetAnimFrame(); }

int Character::GetDirection() const { return m_pFigure->GetDirection(); }

void Character::LookTowards(double x) { m_pFigure->SetDirection(x < m_vPos.x ? -1 : 1); }

// ---- Being seen

void Character::SetIsActive(bool bActive)
{
	m_bIsActive = bActive;
	if (!m_Person || (DebugSettings::DISABLE_AI && !IsOwner()))
		return;
	if (!bActive && m_CharacterMenu)
		GameMain::Instance()->CancelPersonSelection();

	if (GetIsBaby())
		m_pBabyFigure->SetIsActive(bActive);
	// Static characters keep their clothes on out of view; the others give them up and are dressed
	// again on their return.
	if (bActive && !GetIsBaby())
		m_pWardrobe->PutOn();
	else if (!bActive && !m_bIsStaticCharacter)
		m_pWardrobe->TakeOff();

	if (bActive)
		m_pNameLabel->Attach(this, m_Appearance);
	else
		m_pNameLabel->Detach();
	// Nobody comes into view as stiff as for a picture.
	if (bActive && GetSkeleton()->IsAnimation("STAND_NO_ANIM"))
		SetCurrentAnimation(m_AnimFSM->GetCurrentAnimState());
}

void Character::SetActiveWithCallback(std::function<void(Person*)> onDressed)
{
	SetIsActive(true);
	// The clothes may be ready only later, so the person is captured and tested at that time; if
	// there is none, onDressed is not called. The Character itself is not captured.
	m_pWardrobe->WhenDressed([person = m_Person, onDressed = std::move(onDressed)] {
		if (person)
			onDressed(person);
	});
}

void Character::ReloadAllClothes() { m_pWardrobe->PutOn(); }

void Character::reloadAtlas() { m_pWardrobe->ReloadAtlas(); }

void Character::DestroyAllClothes() { m_pWardrobe->FreePictures(); }

// ---- Place

void Character::SetPosition(const Vec2F& vPosition, const CharacterPositionOptions& options)
{
	if (GetIsBaby() && !options.bAllowBaby)
		return;
	// This has to be compared before m_vPos changes. A move straight up or down keeps the
	// direction.
	if (m_bSwimming && vPosition.x != m_vPos.x)
		LookTowards(vPosition.x);
	if (options.bOnlyX) {
		// m_vPos.y keeps its old value here, and the layer below is still chosen by it.
		m_vPos.x = vPosition.x;
		setPosition(vPosition.x, 0);
	} else {
		const Rect& box = GetSkeleton()->m_rBoundingBox;
		m_vPos = vPosition;
		// vPosition is a point on the floor beneath the body, while the sprite is placed by its
		// corner: with hw 60 and h 300, (400, 500) puts it at (340, 207).
		setPosition(m_vPos.x - box.hw, m_vPos.y - box.h + kfSolesBelowGround);
	}
	if (options.bUpdateLayer)
		MoveToLayer(
			options.iForcedLayer != Room::kiRoomLayerNone
				? options.iForcedLayer
				: Room::GetPersonRoomLayer({m_vPos.x, m_vPos.y - (GetIsBaby() ? kfBabyAboveGround : 0)}));
}

void Character::MoveToLayer(int iLayer)
{
	// Even within one layer a move can change who stands in front, so the layer is sorted again.
	Room* pRoom = m_Person ? m_Person->GetLocation() : nullptr;
	if (pRoom && iLayer != m_iRoomRenderLayer)
		pRoom->ChangePersonRenderLayer(m_Person, m_iRoomRenderLayer, iLayer);
	else if (pRoom)
		pRoom->DepthSortPeopleInLayer(iLayer);
}

void Character::SetSittingOffset(Sofa* pSofa)
{
	// The offset is added to the sprite's place and not to m_vPos, so a second call without
	// SetPosition in between would shift it twice.
	const Vec2F vOffset = pSofa->GetBodyOffset();
	setPosition(x() + vOffset.x, y() + vOffset.y - (GetIsToddler() ? kfToddlerSitsHigher : 0));
}

// ---- Rewards

// The middle of the body, on the screen.
Vec2F Character::RewardPoint() const
{
	// x() counts within the room, and the room's offset turns it into a place on the screen;
	// without a room it is taken as it is.
	const Room* pRoom = m_Person ? m_Person->GetLocation() : nullptr;
	const Vec2F& vSize = GetSkeleton()->GetSize();
	return {std::trunc(x() + (pRoom ? pRoom->GetRoomOffsetX() : 0) + vSize.x / 2),
			std::trunc(y() + vSize.y / 2)};
}

void Character::SpawnXP(int iAmount)
{
	const Vec2F vFrom = RewardPoint();
	CollectableManager::Instance()->SpawnXP(vFrom.x, vFrom.y, iAmount);
}

void Character::SpawnCoins(int iAmount)
{
	// An amount of -1 asks for coins by level, rounded down: level 3 gives 4 / 5 = 0, level 4
	// gives 1 and level 9 gives 2.
	constexpr int kiLevelsToACoin = 5;
	const Vec2F vFrom = RewardPoint();
	CollectableManager::Instance()->SpawnCoins(
		vFrom.x, vFrom.y,
		iAmount == -1 ? (PlayerStats::Instance()->GetLevel() + 1) / kiLevelsToACoin : iAmount);
}

// ---- Above the head

void Character::SetNameLabel(const std::string& sText) { m_pNameLabel->SetText(sText); }

void Character::ShowLabel() { m_pNameLabel->Show(); }

void Character::HideLabel(bool bOnlyIfRemovable)
{
	// A held label stays only if bOnlyIfRemovable is set; a plain HideLabel takes it away too.
	if (!bOnlyIfRemovable || !m_pNameLabel->IsHeld())
		m_pNameLabel->Hide();
}

void Character::SetNameLabelDisabled(bool bDisabled) { m_pNameLabel->m_bDisabled = bDisabled; }

void Character::SetNeedsIconVisibility(bool bVisible, const NeedsIconOptions& options)
{
	m_pNeedsIcon->SetVisibility(bVisible, options.bTemporary);
}

void Character::SetNeedsIconTempInvisible(uint32_t uiMilliseconds) { m_pNeedsIcon->HideFor(uiMilliseconds); }

void Character::HideTaskIcon(bool bHide) { m_pNeedsIcon->HideTask(bHide); }

void Character::KeepLabelsClearOf(GiveWay& nearer)
{
	m_pNeedsIcon->KeepClearOf(nearer);
	m_pNameLabel->KeepClearOf(nearer);
}
