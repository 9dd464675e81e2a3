#pragma once

#include "engine/sprite/Sprite.h"
#include "platform/base/Value.h"

// One place on the friends bar. A tap on it begins a visit, or where nobody lives the search for neighbours.
class HudFriendTile : public Sprite
{
public:
	// Empty, until one of the next four fills it.
	HudFriendTile();
	void SetNeighbour(const Value& record);
	void SetupMe();
	void SetupShowNeightbour();
	void SetAddFriend();

	bool IsNeighbour(const std::string& sUserID) const;
	void SetStats(const Value& stats);
	void UpdateInteractions(int iCount, double fTime);

	// Only a neighbour can be deleted. While the button shows, a tap anywhere on the tile is for it.
	void ShowDeleteButton(bool bShow);
	std::function<void()> onDeletePressed;

private:
	enum class Holds
	{
		Nobody,
		Neighbour,
		Me,
		Showcase
	};

	Sprite* AddPicture(const char* sImage, double x, double y, double fScale = 1);
	void ShowPerson(int iGender);
	void AddHomeIcon(int iHomes);
	void Clicked();
	void AskWhichOwnHome();
	void DeletePressed();

	Holds m_eHolds = Holds::Nobody;
	std::string m_NeighbourID, m_Name;
	Value m_neighbourObject;
	Weak<Sprite> m_Frame, m_LevelBadge, m_TickIcon, m_DeleteButton;
};
