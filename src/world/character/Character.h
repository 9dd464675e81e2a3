#pragma once

#include "engine/sprite/Sprite.h"
#include "world/character/Appearance.h"
#include "world/character/CharacterConstants.h"

class AIController;
class AnimFsm;
class BabyCarrier;
class BabyFigure;
class Bed;
class CharacterMenu;
class CharacterStats;
class FacialAnimator;
class Figure;
class FurnitureObject;
class Infant;
class GiveWay;
class NameLabel;
class NeedsIcon;
class Person;
class Pixels;
class RandomTask;
class SkeletalSprite;
class Sofa;
class Trimmings;
class Wardrobe;

struct CharacterPositionOptions
{
	bool bUpdateLayer = true;
	int iForcedLayer = -1;
	bool bOnlyX = false;
	bool bAllowBaby = false; // otherwise a baby stays where it lies
};

struct BusyOptions
{
	bool bAllowSleeping = false;
	bool bAllowSitting = false;
	bool bAllowBathing = false;
};

struct NeedsIconOptions
{
	bool bTemporary = false; // hidden until it is shown again, and not just for this frame
};

struct HeadOnlyOptions
{
	bool bTiltHead = true; // as on a pillow
};

struct MugshotOptions
{
	bool bAvatarMode = true; // beaming, whatever the mood
	// Where in the picture all of the head has to be, with its hat; else a large one may be cut off.
	display::Rectangle room{};
};

struct FullBodyShotOptions
{
	bool bWithBackground = false;
	bool bOffset = true; // in the middle of the picture, and not in its corner
	// Where in the picture all of the body has to be, with its hat or its pram; else it is where it falls.
	display::Rectangle room{};
};

struct EndTaskOptions
{
	bool bCancelled = false; // and so not paid
	bool bShowHud = true;
};

// A person's body on screen. It is what everybody talks to; the work is done by its parts (parts/), and what
// it does next is decided by its AIController.
class Character : public Sprite, public CharacterConstants
{
public:
	// In the clothes that everybody of that gender starts with.
	Character(Person* pPerson, int iGender, int iSkinColour);
	// A new person's first place, before they are in any room.
	void Create(double x, double y) { SetPosition({x, y}, {.bUpdateLayer = false, .bAllowBaby = true}); }
	// Once a frame, on the screen or not. With bForce the skeleton moves even off the display.
	void Tick(double fSeconds, bool bForce = false);
	// Catches the needs up after an absence.
	void Progress(double fSeconds);
	void Destroy();
	// A body outlives the layers of the room that it was in.
	void dispose() override { removeFromParent(); }

	Person* GetPerson() const { return m_Person; }
	int GetGender() const { return m_iGender; }
	bool IsOwner() const;
	AIController* GetAIController() const { return m_AIController; }
	FacialAnimator* GetFacialAnimator() const { return m_FacialAnimator; }
	CharacterStats* GetStats() const { return m_pStats.get(); }
	SkeletalSprite* GetSkeleton() const;
	// After an editor or a dialog has borrowed the person.
	void RestoreAIControl();

	// ---- Being seen

	// An active body is dressed, fades in and has a name label. An inactive one gives its clothes back,
	// unless it is static: those are dressed all the time.
	void SetIsActive(bool bActive);
	// Every caller is answered once, when the clothes are on: at once if they are.
	void SetActiveWithCallback(std::function<void(Person*)> onDressed);
	bool GetIsActive() const { return m_bIsActive; }
	bool GetIsStaticCharacer() const { return m_bIsStaticCharacter; }
	void SetVisible(bool bVisible) { setVisible(bVisible); }
	void ReloadAllClothes();
	void reloadAtlas();
	void DestroyAllClothes();

	// ---- Place and movement

	// Of the feet, in the room's space.
	Vec2F GetPosition() const { return m_vPos; }
	void SetPosition(const Vec2F& vPosition, const CharacterPositionOptions& options = {});
	// These move only the picture, until the next SetPosition.
	void SetBodyOffset(const Vec2F& vOffset) { setPosition(x() - vOffset.x, y() - vOffset.y); }
	void SetSittingOffset(Sofa* pSofa);
	int GetRoomRenderLayer() const { return m_iRoomRenderLayer; }
	void SetRoomRenderLayer(int iLayer) { m_iRoomRenderLayer = iLayer; }
	// A baby that is locked stays in its cot.
	void SetMovementLocked(bool bLocked) { m_bMovementLocked = bLocked; }
	bool isMovementLocked() const { return m_bMovementLocked; }
	// The mark on the photo studio's floor that the person stands on, or none.
	void SetTarget(Object* pGroundTarget) { m_GroundTarget = pGroundTarget; }

	// Shows a state of the AnimFsm.
	void SetCurrentAnimation(int iState);
	// Stands still and faces right, for a picture.
	void SetNoAnim();
	int GetAnimFrame() const;
	int GetDirection() const; // 1 right, -1 left
	void LookTowards(double x);
	int m_iCurrentAnim = 0;

	// ---- Looks. A change shows as soon as its pictures are there; on an inactive body, when it is next
	// seen.

	const Appearance& GetAppearance() const { return m_Appearance; }
	// Everything at once, as from a saved record.
	void Dress(const Appearance& looks);

	void SetIsBaby(bool bBaby);
	void SetIsToddler(bool bToddler);
	void SetIsChild(bool bChild);
	void SetIsOld(bool bOld);
	void SetIsFriend(bool bFriend) { m_Appearance.bFriend = bFriend; }
	void SetIsNPC(bool bNPC);
	bool GetIsBaby() const { return m_Appearance.bBaby; }
	bool GetIsToddler() const { return m_Appearance.bToddler; }
	bool GetIsChild() const { return m_Appearance.bChild; }
	bool GetIsOld() const { return m_Appearance.bOld; }
	bool GetIsFriend() const { return m_Appearance.bFriend; }
	bool GetIsNPC() const { return m_bIsNPC; }

	// The numbers are those of the CostumeManager. Another piece ends a full costume; a top or bottom does so
	// even if it is the same.
	void ChangeUpperBodyCostume(int iRow);
	void ChangeLowerBodyCostume(int iRow);
	void ChangeShoes(int iRow) { ChangePiece(&Appearance::iShoes, iRow); }
	void ChangeHairStyle(int iRow) { ChangePiece(&Appearance::iHairStyle, iRow); }
	void ChangeGlasses(int iNumber) { ChangePiece(&Appearance::iGlasses, iNumber); }
	void ChangeHeadWear(int iNumber) { ChangePiece(&Appearance::iHeadWear, iNumber); }
	void ChangeFacialHairStyle(int iNumber);
	void ChangeFacialHairColour(int iColour);
	void ChangeFullCostume(int iNumber);
	void RemoveFullCostume() { ChangeFullCostume(0); }
	void ChangeSkinColour(int iColour);
	void ChangePram(int iRow);
	// The uniform of one of the staff, in place of all other clothes.
	void SetNPCFilelist(const std::string& sFolder, const std::vector<std::string>& aFiles, int iHairStyle);
	void SetWearingPartyHat(bool bWear);
	// In the editor, where their own hat shows in place of the party's.
	void SetTryingClothesOn(bool bTrying);

	int GetUpperCostume() const { return m_Appearance.iUpperBody; }
	int GetLowerCostume() const { return m_Appearance.iLowerBody; }
	int GetShoesCostume() const { return m_Appearance.iShoes; }
	int GetHairStyle() const { return m_Appearance.iHairStyle; }
	int GetGlassesCostume() const { return m_Appearance.iGlasses; }
	int GetHeadWearCostume() const { return m_Appearance.iHeadWear; }
	int GetFacialHairStyle() const { return m_Appearance.iFacialHairStyle; }
	int GetFacialHairColour() const { return m_Appearance.iFacialHairColour; }
	int GetFullCostume() const { return m_Appearance.iFullCostume; }
	int GetSkinColour() const { return m_Appearance.iSkinColour; }
	int GetPram() const { return m_Appearance.iPram; } // its row plus 1

	void ChangeEyes(int iEyes, int iBrows = kiBrowsVeryHappy);
	void ChangeMouth(int iMouth);

	// ---- Portraits: of anybody, active or not, standing at ease

	// Calls back once, when GetMugshot has the hair at hand.
	void LoadMugshot(std::function<void()> onLoaded);
	Ref<Sprite> GetMugshot(int iWidth, int iHeight, const MugshotOptions& options = {});
	// 200 by 300, for the screen and as pixels.
	Ref<Sprite> GetFullBodyShot(const FullBodyShotOptions& options = {});
	Ref<Pixels> GetFullBodyPixels(const FullBodyShotOptions& options = {});
	Ref<Sprite> GetBabyFace() const;

	// ---- What floats above the head

	void SetNameLabel(const std::string& sText);
	void ShowLabel();
	void HideLabel(bool bOnlyIfRemovable = false);
	void SetNameLabelDisabled(bool bDisabled);
	void SetNeedsIconVisibility(bool bVisible, const NeedsIconOptions& options = {});
	void SetNeedsIconTempInvisible(uint32_t uiMilliseconds);
	// Otherwise the question mark shows by itself, while m_bHasTask is set and m_bTaskShown is not.
	void HideTaskIcon(bool bHide);
	bool m_bNeedsIconDisabled = false; // hides the question mark too
	// Names and clouds of those who stand behind others.
	void KeepLabelsClearOf(GiveWay& nearer);

	// ---- Taps, in the room's space. Each test is true when it took the tap.

	virtual bool MouseClickTest(double x, double y);
	virtual bool MouseClickTestNeedsIcon(double x, double y);
	bool MouseClickTestRandomQuest(double x, double y);
	// On the figure itself. Its tap area is more generous, and may cover a neighbour.
	bool IsFigureAt(double x, double y) const;
	// The selected person stands still, with a menu beside them.
	void Select();
	void Deselect();
	// Rewards that fly from the body; -1 coins are as many as the player's level earns.
	void SpawnXP(int iAmount);
	void SpawnCoins(int iAmount);

	// ---- Sitting, sleeping, bathing, being ill

	bool IsBusy(const BusyOptions& options = {}) const;
	void SetIsSitting(bool bSitting) { m_bIsSitting = bSitting; }
	bool GetIsSitting() const { return m_bIsSitting; }
	// Falling asleep needs the ground point of the head and the bed; without a bed nothing happens.
	void SetIsSleeping(bool bAsleep, const Vec2F& vHead = {}, Bed* pBed = nullptr);
	bool GetIsSleeping() const { return m_bIsSleeping; }
	void SetIsBathing(bool bBathing, const Vec2F& vInBath = {});
	bool GetIsBathing() const { return m_bIsBathing; }
	// Only the head shows, above the covers or the water.
	void SetSkeletonSleeping(bool bAsleep, const HeadOnlyOptions& options = {});
	void SetProp(int iProp);
	void StartRomanticHug();
	void EndRomanticHug();
	void SetIsIll(bool bIll);
	bool GetIsIll() const { return m_bIll; }
	// Somebody ill gets up for an editor, and goes back to bed after it.
	void ShowIllPersonEditor(bool bShow);

	// ---- The pool and the car

	void ClickedPool(const Vec2F& vPool, const Vec2F& vTap);
	void ExitPool();
	void SetSwimming(bool bSwim);
	bool GetIsSwimming() const { return m_bSwimming; }
	bool GetIsExitingPool() const { return m_bExitingPool; }
	void ClickedCar(const Vec2F& vDoor);
	void SetInCar();
	void ExitCar();

	// ---- A baby's looks

	// None until the body first is a baby. Its cot or pram puts the skeleton on the display.
	BabyFigure* GetBabyFigure() const { return m_pBabyFigure.get(); }
	SkeletalSprite* GetBabySkeleton() const;
	// The picture of this baby in somebody's arms; the phases are those of the burping game.
	std::string GetCarrySpriteName(bool bGameActive, int iPhase) const;

	// ---- Odd jobs

	// One of the QuestManager's kinds of random task.
	void AllocateTask(int iKind);
	bool HasOddJob() const { return m_bHasTask; }
	void TaskIconClicked();
	// The player has tapped somebody who hides or is looked for.
	void Found();
	// For the QuestManager, whose EndRandomQuest is the way to end one.
	void EndTask(const EndTaskOptions& options = {});
	// Whoever turns into a baby gives up their task.
	void AbandonTask();
	bool IsSought() const { return m_bIsFindPerson || m_bIsHiding; }
	void SetFindPerson(bool bSought) { m_bIsFindPerson = m_bGoToDisabled = bSought; }
	bool m_bHasTask = false, m_bTaskShown = false, m_bIsFindPerson = false, m_bIsHiding = false;
	bool m_bGoToDisabled = false; // their profile must not give away where they are

	// ---- Being a baby

	void SetBabyState(int iMood);
	int GetBabyState() const;
	void SetCrying() { SetBabyState(kiBabyStateCrying); }
	bool IsCrying() const { return GetBabyState() == kiBabyStateCrying; }
	// For the cot or pram that takes the baby in.
	void SetBabyFurniture(FurnitureObject* pPiece);
	void SetFurnitureObject(int iFurnitureID, bool bSave);
	FurnitureObject* GetBabyFurniture() const;
	int GetBabyFurnitureID() const { return m_Appearance.iBabyFurnitureID; }
	// Lays the baby into the piece of its own room that it was saved in, else into the room's pram.
	void CreatePramIfNonExistant();
	// Lifts it out of its furniture and shows it with a pram of its own, or puts it back.
	void ShowBabyForEditor(bool bShow, double x = 0, double y = 0);

	// ---- Carrying one

	// One that cries starts the burping game.
	void PickUpBaby(Character& baby);
	// Without a piece: back where it was taken from.
	void PutDownBaby(FurnitureObject* pPiece);
	bool isCarryingBaby() const;
	// The one carried last.
	Character* GetBaby() const;
	// The burping game is lost; it is won; the burp has died away.
	void DropBaby(Character* pBaby);
	void BurpBaby();
	void BurpEnded();

protected:
	~Character() override;

private:
	void ChangePiece(int Appearance::*pPiece, int iNumber);
	void ChangeYouth(bool Appearance::*pStage, bool bYoung);
	void ShowAge();
	void PayForDancing(double fSeconds);
	void ChooseMood();
	void Animate();
	bool TapAreaHolds(double x, double y) const;
	bool TapOnStaff();
	bool IsSecondTap();
	void MoveToLayer(int iLayer);
	void LieIn(Bed& bed, const Vec2F& vHead);
	Vec2F RewardPoint() const;

	Weak<Person> m_Person;
	const int m_iGender;
	bool m_bIsStaticCharacter;
	Appearance m_Appearance;

	std::unique_ptr<Figure> m_pFigure;
	std::unique_ptr<BabyFigure> m_pBabyFigure;
	Ref<Wardrobe> m_pWardrobe;
	std::unique_ptr<NameLabel> m_pNameLabel;
	Ref<NeedsIcon> m_pNeedsIcon;
	std::unique_ptr<Trimmings> m_pTrimmings;
	std::unique_ptr<CharacterStats> m_pStats;
	std::unique_ptr<AnimFsm> m_AnimFSM;
	Ref<FacialAnimator> m_FacialAnimator;
	std::unique_ptr<RandomTask> m_pTask;
	std::unique_ptr<Infant> m_pInfant;
	std::unique_ptr<BabyCarrier> m_pArms;
	Ref<AIController> m_AIController;
	Ref<CharacterMenu> m_CharacterMenu; // while selected

	Vec2F m_vPos;
	Weak<Object> m_GroundTarget;
	int m_iRoomRenderLayer = -1;
	double m_fDanceRewardTimer, m_fYawnWaitTime, m_fLastTap = -1;
	bool m_bIsActive = false, m_bIsNPC = false, m_bMovementLocked = false, m_bFrozen = false;
	bool m_bIsSitting = false, m_bIsSleeping = false, m_bIsBathing = false, m_bIll = false;
	bool m_bSwimming = false, m_bExitingPool = false;
};
