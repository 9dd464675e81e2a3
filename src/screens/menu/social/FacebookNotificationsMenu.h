#pragma once

#include "online/facebookUtil/InboxEntry.h"
#include "screens/menu/BaseMenu.h"

class ScrollList;

// The inbox. What the player has accepted and deleted goes to the service when it closes.
class FacebookNotificationsMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Facebook Notifications";
	FacebookNotificationsMenu() : BaseMenu(ksName) {}

	void Create() override;
	void Destroy() override;

private:
	Ref<Sprite> MakeRow(int iRow);
	void AcceptTouched(InboxEntry entry);
	void DeleteTouched(InboxEntry entry);
	void RemoveRow(const InboxEntry& entry);
	void ShowCount();

	void clearCallback();
	void messageCallback();
	void WallTouched();
	void AddNeighboursCallback(int iAnswer);

	// A row goes at once, even when its entry waits for the service.
	std::vector<InboxEntry> m_aRows;
	Weak<ScrollList> m_pList;
	Weak<TextObject> m_pCount;
};
