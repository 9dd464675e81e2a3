#pragma once

class AddPersonData;
class FamilyDialogs;
class IntroAnimation;
struct PersonDetails;

// From an empty house to one with an owner: the title, the ghost's introduction, the player's name and looks.
class MovingIn : public Object
{
public:
	explicit MovingIn(FamilyDialogs* pDialogs);
	~MovingIn() override;

	void BeginTitle();
	void BeginIntroduction();
	void AskName();
	void Update(double fSeconds);

	// The person and their room, which is built from the start, up the stairs from the living room.
	static Ref<AddPersonData> AddHouseOwner(const PersonDetails& details);

private:
	void UpdateTitle(double fSeconds);
	void Named(const PersonDetails& details);

	Ref<FamilyDialogs> m_pDialogs;
	Ref<IntroAnimation> m_pTitle;
	bool m_bIntroductionDue = false;
};
