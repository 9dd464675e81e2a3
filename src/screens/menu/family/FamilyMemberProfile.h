#pragma once

#include "screens/menu/BaseMenu.h"
#include "screens/menu/family/PosedPerson.h"

class GameFamilyActions;
class ProfileButton;

// All about one person, and what can be done for them. They stand in it themselves for as long as it is open.
class FamilyMemberProfile : public BaseMenu
{
public:
	static constexpr const char* ksName = "Family Profile Menu";

	FamilyMemberProfile();

	// Right after it has opened, with their place among all people.
	void SetFamilyMember(int iIndex);

	// For the tutorial: two for the next person who is shown, two for the one who is.
	void DisableAllButAddMember() { m_bDisableAllButAddMember = true; }
	void DisableAllButtons() { m_bDisableAllButtons = true; }
	void EnableGoToRoomButton();
	void EnableBackButton();

	void Create() override;
	void Update(double fSeconds) override;
	void Destroy() override;

protected:
	~FamilyMemberProfile() override;

private:
	void AddRoomPanel(const std::string& sHeading, double y, const std::string& sHelp);
	void AddRoomPanels();
	void AddActions();
	void GreyWhatCannotBeDone(const Person& person);
	void UpdateStats();
	void SetRoomButtonMode();
	Room* OwnRoom() const;

	// Closes the menus, and then does that with the person's number.
	void LeaveFor(void (GameFamilyActions::*pAction)(int));
	void GoToRoom();
	void GoToLocation();
	void AddRelation();
	void EditAppearance();
	void AskToDelete();
	void AskAgainToDelete();
	void WorkOnRoom();
	void Share();
	void Shared();
	void CloseShareDialog();

	PosedPerson m_Posed;
	int m_iPersonNumber = 0;
	int m_iShownLevel = -1;
	bool m_bDisableAllButAddMember = false, m_bDisableAllButtons = false;

	Weak<ProfileButton> m_pAddRelation, m_pDeleteCharacterButton, m_pGoToLocationButton, m_pGoToRoomButton,
		m_pBuildRoomButton, m_pEditDetails;
	Weak<TextObject> m_RoomLevelName, m_RoomRentalValue;
	std::array<Weak<Sprite>, 3> m_aStars;
	Weak<Sprite> m_pStage, m_pTapArea, m_FacebookShareDialog;
};
