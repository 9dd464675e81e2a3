#pragma once

#include "world/house/special/SpecialRoom.h"

class GroundTarget;

// The studio in which the family has its picture taken: people and pets stand on eight marks before a
// backdrop.
class PhotoRoom : public SpecialRoom
{
public:
	PhotoRoom(uint32_t uiID, const std::string& sName, int iType);

	void EnterAtHome() override;
	void Update(double fSeconds) override;
	void Exit() override;
	void ExitAfterFade() override;
	bool MouseUpHandler(const classic::Event& event) override;

protected:
	~PhotoRoom() override;
	void DrawRoom(bool bLoad = false) override;

private:
	std::string BackdropName(const std::string& sKind, const std::string& sExtension) const;
	void ShowBackdrop();
	void FreeBackdrop();

	void FamilyMemberButtonCallback();
	void FamilyMemberOkClicked();
	void CancelCallback();
	void SetPosing(bool bPosing);
	void SetOwnerAside(bool bAside);
	void ReleaseEveryone();

	void TargetClicked(GroundTarget* pTarget);
	void ChangeLayoutCallback();
	void ChangeBGCallback();
	void TakePhotoCallback();
	void BGLoadedCallback();

	std::vector<Ref<GroundTarget>> m_Targets;
	GroundTarget* m_pSelectedTarget = nullptr;
	Ref<Sprite> m_background;
	Ref<Sprite> m_pCanvas; // of the photo whose backdrop is on its way
	int m_iCurrentBG = 0, m_iCurrentLayout = 0;
	bool m_bOpenForPhotos = false; // from entering it at home, unless during a search, until it is left
	bool m_bPosing = false, m_bOwnerExiting = false, m_bCheckForCameraInactive = false;
	bool m_bHudWasFree = true;
};
