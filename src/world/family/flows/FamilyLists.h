#pragma once

class FamilyDialogs;

// Two short lists to choose from: how the family shall line up, and where the person whom the view follows
// shall go.
class FamilyLists : public Object
{
public:
	explicit FamilyLists(FamilyDialogs* pDialogs);
	~FamilyLists() override;

	void AskLineUp();
	void AskHelp();

private:
	void LineUp(int iKind);
	void SendToNeed(int iNeed);
	void ToggleFollowing();

	Ref<FamilyDialogs> m_pDialogs;
};
