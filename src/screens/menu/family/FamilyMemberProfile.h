#pragma once

#include "screens/menu/BaseMenu.h"

// All about one person, and what can be done for them.
// Not built yet: it has only what the tutorial leads to.
class FamilyMemberProfile : public BaseMenu
{
public:
	static constexpr const char* ksName = "Family Profile Menu";
	FamilyMemberProfile() : BaseMenu(ksName) {}

	void Create() override;
	void SetFamilyMember(int iIndex);

	// For the tutorial: two for the next person who is shown, two for the one who is.
	void DisableAllButAddMember() { m_bDisableAllButAddMember = true; }
	void DisableAllButtons() { m_bDisableAllButtons = true; }
	void EnableGoToRoomButton() { m_pGoToRoomButton->SetIsGreyed(false); }
	void EnableBackButton() { m_pExitButton->SetIsGreyed(false); }

private:
	Weak<TouchButton> m_pGoToRoomButton;
	bool m_bDisableAllButAddMember = false, m_bDisableAllButtons = false;
};
