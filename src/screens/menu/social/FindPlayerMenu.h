#pragma once

#include "platform/base/ValueFwd.h"
#include "screens/menu/BaseMenu.h"

class NameField;

// Looks another player up by the name of their house, and invites them to be a neighbour.
class FindPlayerMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Find Player";
	FindPlayerMenu() : BaseMenu(ksName) {}

	void Create() override;
	void Show() override;

private:
	void SearchTouched();
	void findCallback(int iSearch, std::string sHouseName, const Value& reply);
	void SearchEnded(int iSearch);
	void Invite(std::string sPlayerID);
	void Conclude(std::string sText);
	void SetWaiting(bool bWaiting);

	Weak<NameField> m_pField;
	Weak<UITextButton> m_pSearchButton;
	int m_iSearch = 0; // what is heard under an older number is ignored
};
