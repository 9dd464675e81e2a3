#pragma once

#include <set>

#include "online/facebookUtil/InboxEntry.h"
#include "screens/menu/BaseMenu.h"

class ScrollList;

// The inbox: what neighbours and the service have sent, each with a button to take it and one to throw it
// away.
class FacebookNotificationsMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Facebook Notifications";
	FacebookNotificationsMenu() : BaseMenu(ksName) {}

	void Create() override;
	void Update(double fSeconds) override;
	void Destroy() override;

private:
	Ref<Sprite> MakeRow(int iRow);
	void AcceptTouched(InboxEntry entry);
	void DeleteTouched(InboxEntry entry);
	void RemoveRow(const InboxEntry& entry);
	void ListNewEntries();
	void ShowRows();

	void clearCallback();
	void messageCallback();
	void WallTouched();

	// A row goes at once, even when its entry waits for the service.
	std::vector<InboxEntry> m_aRows;
	std::set<std::pair<int, std::string>> m_Listed; // kind and id of all that has had a row
	Weak<ScrollList> m_pList;
	Weak<TextObject> m_pCount, m_pNothing;
};
