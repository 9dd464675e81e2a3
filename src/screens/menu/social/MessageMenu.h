#pragma once

#include "screens/menu/BaseMenu.h"

// Neighbours write to each other by choosing one of a few set messages. Here one is chosen, sent or read.
class MessageMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Message Menu";
	MessageMenu() : BaseMenu(ksName) {}

	void Create() override;

	// One of these follows the opening: to whom the player writes, or what they have got from whom.
	void SetupUser(std::string sUserID, std::string sName);
	void SetupMessage(int iMessage, std::string sName, std::string sSenderUserID);

private:
	void ShowList(int iPage);
	void ClickedCallback(int iMessage);
	void ShowMessage(int iMessage, const char* sDirection);
	void AddBlueButton(const char* sLabel, double x, Action action);
	void ClearView();
	void sendTouched(int iMessage);

	int m_iFrameChildren = 0; // what comes after them is the view
	std::string m_friendUserID, m_friendName;
};
