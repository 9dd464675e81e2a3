#pragma once

#include "engine/skeletal/SkeletalSprite.h"
#include "world/character/AIController.h"
#include "world/character/Appearance.h"
#include "world/character/CharacterStats.h"

class CharacterDynamicAtlas;

struct CharacterPositionOptions
{
	bool bUpdateLayer = true;
	int iForcedLayer = -1;
	bool bOnlyX = false;
	bool bAllowBaby = false;
};

struct MugshotOptions
{
	bool bAvatarMode = true; // beaming, whatever the mood
};

// A person's body on screen.
// Not built yet: it has its clothes and knows where it stands, but without a body it is not seen.
class Character : public Sprite
{
public:
	static constexpr int kiNumBones = 19;
	enum Bone
	{
		kiBoneBody,
		kiBoneHead,
		kiBoneLeftHand,
		kiBoneLeftFoot,
		kiBoneLeftLeg,
		kiBoneLeftThigh,
		kiBoneRightFoot,
		kiBoneRightLeg,
		kiBoneRightThigh,
		kiBoneHair,
		kiBoneEyewear,
		kiBoneLeftArm,
		kiBoneRightHand,
		kiBoneRightArm,
		kiBoneLeftShoulder,
		kiBoneRightShoulder,
		kiBoneWaist,
		kiBoneFacialHair,
		kiBoneHeadWear,
	};
	static const std::array<std::string, kiNumBones> kaBoneNames;

	Character(uint32_t uiPerson, int iGender, bool bStatic = false);

	SkeletalSprite* GetSkeleton() const { return m_pSkeleton; }
	bool GetIsActive() const { return m_bActive; }
	// A static character keeps its clothes loaded at all times.
	bool GetIsStaticCharacer() const { return m_bStatic; }
	// An active character is seen: its clothes are loaded and it fades in. An inactive one gives them back.
	void SetIsActive(bool bActive);

	AIController* GetAIController() const { return m_pAI; }
	// Of the feet, in the room's space.
	Vec2F GetPosition() const { return Vec2F(x(), y()); }
	void SetPosition(const Vec2F& vPosition, const CharacterPositionOptions& options = {})
	{
		SetPos(vPosition);
	}
	// A baby that is locked stays in its cot.
	void SetMovementLocked(bool bLocked) { m_bMovementLocked = bLocked; }
	bool isMovementLocked() const { return m_bMovementLocked; }
	int GetRoomRenderLayer() const { return m_iRoomRenderLayer; }
	void SetRoomRenderLayer(int iLayer) { m_iRoomRenderLayer = iLayer; }
	void SetVisible(bool bVisible) { setVisible(bVisible); }
	void ShowLabel() {}
	void HideLabel(bool bOnlyIfRemovable = false) {}

	Ref<Sprite> GetBabyFace() const { return nullptr; }
	void SetNameLabel(const std::string& sName) {}
	void Select() {}
	void Deselect() {}
	void RestoreAIControl() {}
	CharacterStats* GetStats() { return &m_Stats; }
	const CharacterStats* GetStats() const { return &m_Stats; }
	void Tick(double fSeconds) {}
	void Progress(double fSeconds) {}
	void reloadAtlas() {}
	void SetWearingPartyHat(bool bWear) {}
	void CreatePramIfNonExistant() {}
	void LoadMugshot(std::function<void()> onLoaded) { onLoaded(); }
	Ref<Sprite> GetMugshot(int iWidth, int iHeight, const MugshotOptions& options = {}) { return nullptr; }
	void SetIsBaby(bool bBaby) { m_Appearance.bBaby = bBaby; }
	void SetIsToddler(bool bToddler) { m_Appearance.bToddler = bToddler; }
	void SetIsChild(bool bChild) { m_Appearance.bChild = bChild; }
	void SetIsOld(bool bOld) { m_Appearance.bOld = bOld; }
	void SetIsFriend(bool bFriend) { m_Appearance.bFriend = bFriend; }
	bool m_bHasTask = false;

	const Appearance& GetAppearance() const { return m_Appearance; }
	void Dress(const Appearance& looks) { m_Appearance = looks; }
	// The whole figure as a picture, standing and at ease; none of somebody who cannot be drawn.
	Ref<Sprite> GetFullBodyShot(bool bMirror) { return nullptr; }

	bool GetIsNPC() const { return false; }
	bool GetIsBaby() const { return m_Appearance.bBaby; }
	virtual bool GetIsSitting() const { return false; }
	virtual bool GetIsSleeping() const { return false; }
	virtual bool GetIsBathing() const { return false; }
	bool GetIsSwimming() const { return false; }
	virtual bool GetIsIll() const { return false; }
	void SetIsIll(bool bIll) {}
	bool isCarryingBaby() const { return false; }
	void DropBaby(Character* pBaby) {}
	void BurpBaby() {}
	void BurpEnded() {}

	// Each is true when it took the tap.
	virtual bool MouseClickTest(double x, double y) { return false; }
	virtual bool MouseClickTestNeedsIcon(double x, double y) { return false; }
	bool MouseClickTestRandomQuest(double x, double y) { return false; }

private:
	void LoadClothes();
	void ClothesLoaded();

	Appearance m_Appearance;
	CharacterStats m_Stats;
	Ref<SkeletalSprite> m_pSkeleton;
	Weak<CharacterDynamicAtlas> m_characterAtlas;
	std::string m_characterImageID; // in front of the names of this person's own copies of pictures
	Ref<AIController> m_pAI = New<AIController>();
	int m_iLoading = 0, m_iRoomRenderLayer = -1;
	bool m_bActive = false, m_bMovementLocked = false, m_bStatic;
};
